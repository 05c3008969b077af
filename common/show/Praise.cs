using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>What a good move earns: a word, chips and sparks. They only show; the sound is the game's own.</summary>
public static class Praising
{
    const float Pop = .22f, Stay = .38f, Go = .14f, Swell = 1.25f;
    /// <summary>How long a word is to be seen.</summary>
    public const float Seconds = Pop + Stay + Go;
    const float Edge = 20, Lean = -6;
    const int Above = 700;
    const float RingTime = .26f, RingFrom = 40, RingTo = 150;

    /// <summary>
    /// A word that pops up, stays for a moment and goes. On the stage it keeps off the edges. A second one in the same place
    /// waits <see cref="Seconds"/> with <paramref name="after"/>.
    /// </summary>
    public static SceneObject Praise(this SceneObject parent, string text, float x, float y, Hue? hue = null, float size = 150,
        float turn = Lean, float after = 0)
    {
        var h = hue ?? Pal.Honey;
        float width = TitleWidth(text, size);
        if (!parent.InWorld)
        {
            // a long word is as large as the stage lets it be
            float most = (Camera.StageWidth - 2 * Edge) / Swell;
            if (width > most) (size, width) = (size * most / width, most);
            float room = MathF.Min(width / 2 * Swell + Edge, Camera.StageWidth / 2), stage = parent.ToWorld(new(x, y)).X;
            x += Math.Clamp(stage, room, Camera.StageWidth - room) - stage;
        }
        return parent.Add("praise", x, y, o =>
        {
            (o.Order, o.Scale) = (Above, new(.001f));
            // painted as it leans: without a graphics card a picture that is turned afterwards costs five times as much
            var lean = SKMatrix.CreateRotationDegrees(turn);
            o.Show(new($"praise {text} {h} {size} {turn}", lean.MapRect(Box(0, 0, width + size * .5f, size * 1.6f)), c =>
            {
                c.Concat(lean);
                Title(c, text, 0, 0, size, SKColors.White, h.Light, Deep(h), rim: .25f);
            }));
            o.Change(Pop, t => o.Scale = new(t < .6f ? .001f + Swell * t / .6f : Swell - (Swell - 1) * (t - .6f) / .4f)).Eased(Eases.Linear).After(after);
            o.ScaleTo(.001f, Go).Eased(Eases.InBack).After(after + Pop + Stay).Then(o.Destroy);
        });
    }

    /// <summary>
    /// A word for what a move has done to a board: beneath its lower edge, where it covers no piece, and once the last piece has
    /// burst, <paramref name="after"/> so many seconds. There is one at a time; for two lines in one move it is said once, larger.
    /// </summary>
    public static SceneObject PraiseMove(this SceneObject parent, string text, SKRect board, float after, Hue? hue = null, float size = 110)
    {
        long now = parent.Scene.Session.Time.Steps;
        var last = parent.Children.LastOrDefault(o => o.Name == "praise" && o.Get<Said>() != null);
        if (last?.Get<Said>() is { } said && said.Step == now) { size = MathF.Min(said.Size * 1.3f, 190); last.Destroy(); }
        else parent.EndPraise();
        var word = parent.Praise(text, board.MidX, board.Bottom + 38, hue, size, after: after);
        word.Add<Said>(s => (s.Step, s.Size) = (now, size));
        return word;
    }
    sealed class Said : Component { public long Step; public float Size; }

    /// <summary>Words still to be seen make way for the next.</summary>
    public static void EndPraise(this SceneObject parent)
    {
        foreach (var word in parent.Children.Where(o => o.Name == "praise").ToArray())
        {
            word.KillTweens();
            word.ScaleTo(.001f, Go / 2).Then(word.Destroy);
        }
    }

    /// <summary>Something has succeeded just here: a ring of light, chips in its hue and a few sparks.</summary>
    public static void Cheer(this SceneObject parent, Vector2 at, Hue hue, int chips = 12)
    {
        parent.Add("ring", at.X, at.Y, o =>
        {
            o.Order = Above - 1;
            o.Show(new($"cheer ring {hue}", Box(0, 0, 2 * RingTo, 2 * RingTo), c =>
            {
                using var ring = Circle(0, 0, RingTo - 12);
                Line(c, ring, hue.Light.A(.5f), 24);
                Line(c, ring, SKColors.White, 10);
            })
            { Margin = 4 });
            o.Scale = new(RingFrom / RingTo);
            o.ScaleTo(1, RingTime).Eased(Eases.OutQuad);
            o.FadeTo(0, RingTime).Eased(Eases.InQuad).Then(o.Destroy);
        });
        parent.Burst(at, hue, chips, 760, 28);
        parent.Sparkle(at, chips / 3 + 2);
    }

    /// <summary>Sparks of light that fly a little way and go out.</summary>
    public static Particles Sparkle(this SceneObject parent, Vector2 at, int count = 5, Hue? hue = null, float reach = 420, float size = 26) =>
        parent.Fling("sparks", at, p =>
        {
            p.Looks.Add(new($"spark {hue} {size}", Box(0, 0, 2 * size, 2 * size), c => Signs.Spark(c, 0, 0, size, hue?.Light)) { Margin = size * .5f });
            (p.Gravity, p.Drag) = (300, .9f);
        }, p =>
        {
            for (int i = 0; i < count; i++)
            {
                var (x, y) = At(0, 0, reach * (1.2f + .5f * (i * 7 % 5) / 4), 360f * i / count + 25 + 37 * i % 20);
                p.Emit(default, new(x, y), .45f + .1f * (i % 3), .7f + .2f * (i * 3 % 4), 90);
            }
        });
}
