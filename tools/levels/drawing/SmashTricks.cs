using System.Numerics;
using Tessarine.Engine;
using Tessarine.Games.Drawing.Smash;
using static Tessarine.Games.Drawing.Smash.SmashField;

namespace Tessarine.Levels;

/// <summary>Kinds in which the line doesn't smash the fruit itself, but sets off what does.</summary>
sealed partial class SmashPlan
{
    /// <summary>A row of bombs under a roof: whoever lights the first one, which lies below the slit, has lit them all.</summary>
    void Fuse(int bombs)
    {
        float slit = -Edge + Any(1.3f, 1.6f), gap = Any(1.35f, 1.5f), top = Floor + 2.5f;
        ShelfFrom(-Edge, slit - gap / 2, top, Lid);
        ShelfFrom(slit + gap / 2, Edge, top, Lid);
        float x = slit;
        for (int i = 0; i < bombs; i++, x += Any(2, 2.2f)) Put(SmashKind.Bomb, x, Floor + SmashField.Bomb);
        FruitOn(Math.Min(x - .1f, Edge - Fruit - .05f), Floor);
        // keeps the first one from rolling away
        Post(slit - SmashField.Bomb - .35f, Floor + 1, .5f);
        // too high for the blast
        float friend = slit + gap / 2 + Any(2.9f, 3.3f), ground = top + Any(.7f, 1);
        Post(friend, ground, 1.6f, top);
        GoodOn(friend, ground);
        if (bombs < 3) { Post(friend + 2.4f, ground, 1.6f, top); GoodOn(friend + 2.4f, ground); }
        Line((slit, 6.3f), (slit, Any(3.6f, 4.2f)));
    }

    /// <summary>An iron ball lies beside a wall; a wedge between them, and it rolls down to the fruit.</summary>
    void Bowling(int fruit)
    {
        float x = Any(-2.6f, -2.1f), top = Any(-1.6f, -.9f), lean = Any(13, 18), a = lean * MathF.PI / 180, length = Any(2.6f, 3);
        Post(x, top, 1.3f);
        Put(SmashKind.Weight, x, top + Weight);
        // between the wall and the ball there is less room than the line needs
        float slot = Any(.42f, .52f), wall = x - Weight - slot;
        Post(wall - .3f, top + Any(1.9f, 2.3f), .6f);
        Put(SmashKind.Plank, x + .8f + MathF.Cos(a) * length / 2, top - .25f - MathF.Sin(a) * length / 2, length, .36f, -lean);
        for (int i = 0; i < fruit; i++) FruitOn(Edge - Fruit - .05f - i * (FruitHigh + .1f), Floor);
        float cover = top + Any(.8f, 1.1f);
        ShelfFrom(Edge - 1.1f - fruit * 1.4f, Edge, cover + Lid, Lid);
        GoodOn(Edge - 1.1f, cover + Lid);
        float wedge = wall + Any(.32f, .5f);
        Line((wedge, 6.2f), (wedge, Any(3.4f, 4)));
    }

    /// <summary>First the bridge, then the rope: without the line the iron ball falls into the gap.</summary>
    void Bridge(bool good)
    {
        float gap = Any(2, 2.4f), left = Any(-1.5f, -1.1f), right = left + gap, road = Any(-2.3f, -1.7f), lean = Any(13, 18), a = lean * MathF.PI / 180;
        const float ledge = .7f;
        // the line lies a step lower than the slope, and a step higher than what comes behind it
        Post(left - ledge / 2, road, ledge);
        Post(right + ledge / 2, road - .3f, ledge);
        float foot = left - ledge, length = (foot + Edge) / MathF.Cos(a);
        Put(SmashKind.Plank, foot - MathF.Cos(a) * length / 2, road + 2 * Iron - .05f + MathF.Sin(a) * length / 2, length, .4f, -lean);
        float x = -3.3f, hang = road + 2 * Iron + (foot - x) * MathF.Tan(a) + Weight + Any(.5f, .9f), roof = hang + Weight + 1.65f;
        things.Add(new(SmashKind.Weight, x, hang) { Tied = true });
        ShelfFrom(-Edge, x + 1.1f, roof + Thick / 2, Lid);
        FruitOn(Edge - Fruit - .05f, Floor);
        float cover = road + Any(1.9f, 2.2f);
        ShelfFrom(right + ledge + .3f, Edge, cover + Lid, Lid);
        if (good) GoodOn(Edge - Good - .1f, cover + Lid);
        Line((left - .3f, 4), (right + .3f, 4));
        last = new(new Vector2(x, hang + Weight + .75f)) { Pause = 1.8f };
    }

    /// <summary>A friend goes to and fro over the slit: wait until he has passed.</summary>
    void Ferry(bool bomb)
    {
        float slit = bomb ? Any(-2.1f, -1.8f) : Any(-2.8f, -2.1f), gap = Any(1.15f, 1.35f), top = Any(-2.3f, -1.5f), way = Any(4.4f, 5);
        ShelfFrom(-Edge, slit - gap / 2, top);
        ShelfFrom(slit + gap / 2, Edge, top);
        if (bomb) { Put(SmashKind.Bomb, slit, Floor + SmashField.Bomb); foreach (int d in new[] { -1, 1 }) FruitOn(slit + d * 1.5f, Floor); }
        else FruitOn(slit, Floor);
        things.Add(new(SmashKind.Lift, slit, top + .3f, 1.8f, .44f) { To = new(way, 0), Speed = Any(1.3f, 1.7f) });
        things.Add(new(SmashKind.Good, slit, top + .52f + Good) { Rides = true });
        wait = 1.2f;
        Line((slit, 6.2f), (slit, 3.4f));
    }
}
