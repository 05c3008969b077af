using Tessarine.Games.Drawing.Drop;

namespace Tessarine.Levels;

/// <summary>Shelters with a trick: what one thing does only helps once another has done its part.</summary>
sealed partial class DropPlan
{
    /// <summary>The slope's lower end is at this place; a ball can roll down from <paramref name="up"/> of its length.</summary>
    (float X, float Y) Slope(float footX, float footY, float lean, float length, float up)
    {
        float a = lean * MathF.PI / 180;
        Stone(footX - MathF.Cos(a) * length / 2, footY + MathF.Sin(a) * length / 2, length, .45f, -lean);
        return (footX - MathF.Cos(a) * length * up, footY + MathF.Sin(a) * length * up);
    }

    /// <summary>Two pits in a row: the roof of the first is the road to the second.</summary>
    void Overpass(bool acid)
    {
        const float inner = 1.8f, last = 3.95f, middle = last - inner - Pillar, first = middle - inner - Pillar;
        float h = Any(2.1f, 2.4f), step = Any(.3f, .5f);
        Post(first, h);
        Post(middle, h - step);
        Post(last, h + Any(.9f, 1.3f));
        var (x, y) = Slope(first, Floor + h + .2f, Any(22, 30), 2.9f, .5f);
        float pit = (first + middle) / 2;
        int one = Ball(pit + Any(-.1f, .1f), Any(-1, -.7f)), two = Ball(x + Any(0, .3f), y + Any(1.3f, 1.7f));
        int road = Block(pit + .17f, Any(.7f, 1.3f), inner + .8f, .4f);
        int plug = Block((middle + last) / 2, Any(2, 2.9f), inner - .2f, Any(.9f, 1.1f));
        if (acid) { Pool((middle + last) / 2, inner); Then(Block((middle + last) / 2, Any(0, .2f), inner - .2f, 1.48f)); }
        Then(one, road, two, plug);
    }

    /// <summary>A tall crate stands beside the pit until another one slides down and knocks it over: there is the roof.</summary>
    void Domino(bool acid)
    {
        const float inner = 1.75f, wide = .8f;
        float h = Any(1.7f, 1.9f), near = Any(-1, -.5f), far = near + (wide + Pillar) / 2 + inner, pit = near + (wide + inner) / 2;
        if (acid) { Pool(pit, inner); Then(Block(pit, Any(-.6f, -.2f), inner - .2f, 1.48f)); }
        Post(near, h, wide);
        Post(far, h + Any(0, .7f));
        var (x, y) = Slope(near - .5f, Floor + h + .05f, Any(36, 42), 3.6f, .3f);
        int ball = Ball(x + Any(-.1f, .2f), y + Any(1.4f, 1.8f));
        int tall = Block(near + Any(.05f, .15f), Any(1.8f, 2.1f), Any(.5f, .6f), Any(2.4f, 2.7f));
        int ram = Block(x - Any(.9f, 1.2f), Any(1.6f, 2.6f), Any(.8f, 1.1f), Any(.8f, 1.1f));
        Then(ball, tall, ram);
    }

    /// <summary>A lake with pillars: crates make a road of them, and over there is a cave without a door, and with a hole in its roof.</summary>
    void Lake()
    {
        const float back = 4.05f, shore = 1.3f, crate = 1.12f, height = 2.1f;
        float road = Any(-3.2f, -2.6f), thick = Any(.7f, .9f), h = road - Floor, left = shore - 2 * crate - .15f;
        Pool((left + shore) / 2, shore - left);
        Stone((shore + 4.4f) / 2, Floor + h / 2, 4.4f - shore, h);
        Stone(back, road + height / 2 + .2f, Pillar, height + .4f);
        // the hole in its roof is wide enough for a bee
        Stone(2.55f, road + height + .2f, .4f, .4f);
        Stone(4.03f, road + height + .2f, .75f, .4f);
        int[] crates = new int[2];
        for (int i = 0; i < 2; i++)
        {
            float x = left + .05f + crate / 2 + i * (crate + .05f), top = road - thick;
            Stone(x, (top - 6.4f) / 2, .7f, top + 6.4f);
            crates[i] = Block(x, road + Any(2.1f, 2.3f) + i * 1.3f, crate, thick);
        }
        Post(left - .35f, h - .3f);
        var (bx, by) = Slope(left - .1f, road - .1f, Any(25, 40), 2.9f, Any(.5f, .75f));
        Then(crates);
        Then(Ball(bx, by + Any(1.1f, 1.5f)), Block(3.25f, Any(1, 1.8f), 1.7f, .85f), Block(shore + .55f, Any(1.8f, 2.6f), .75f, 1.9f));
    }

    /// <summary>Two caves with one door for both, which falls between them; so does the way in.</summary>
    void Hall()
    {
        float gap = Any(1.9f, 2.1f), height = Any(1.75f, 1.9f), lean = Any(14, 20);
        Pool(0, 1.5f);
        int floor = Block(0, Any(-1.4f, -1), 1.34f, 1.48f);
        var balls = new int[2];
        for (int i = 0; i < 2; i++)
        {
            int d = 2 * i - 1;
            float a = lean * MathF.PI / 180, length = (4.4f - gap / 2) / MathF.Cos(a), y = Floor + height + .25f;
            Stone(d * (gap / 2 + MathF.Cos(a) * length / 2), y + MathF.Sin(a) * length / 2, length, .45f, d * lean);
            balls[i] = Ball(d * Any(2.2f, 3), Any(.2f, 1.2f));
        }
        Then(floor);
        Then(balls);
        Then(Block(0, Any(1.4f, 2.2f), gap - .15f, Any(1.9f, 2.3f)));
    }

    /// <summary>A board on a stone: the ball sits down on one end, a crate falls on the other, and it flies over the wall into its pit.</summary>
    void Catapult()
    {
        float wall = Any(-2.1f, -1.8f), high = Any(1.5f, 1.65f), end = wall + Any(1.15f, 1.4f), length = Any(4.1f, 4.6f), middle = end + length / 2;
        Post(wall, high, .4f);
        Post(-4.2f, high, .4f);
        // keeps the ball on the board
        Post(end - .1f, Any(.52f, .64f), .3f);
        Post(middle, Any(.72f, .98f));
        int board = Block(middle, Any(-2.6f, -2), length, .35f), ball = Ball(end + Any(.65f, .9f), Any(-.9f, -.3f));
        int crate = Block(Any(2.7f, 3.3f), Any(1.8f, 2.6f), Any(1.65f, 2.05f), Any(1.7f, 2.1f));
        Then(board, ball, crate, Block((wall - 4.2f) / 2, Any(2.6f, 3), wall + 4.2f + .35f, .5f));
    }
}
