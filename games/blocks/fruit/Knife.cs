/*
 * The knife hangs with its body switched off until DropKnife lets it fall, and destroys itself a
 * fixed time later. On the way its sensor reports what it meets: each fruit is handed to
 * BrokenObject, which throws its halves and juice into the pile, and is then removed through the
 * GameManager.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Falls through the whole jar and cuts every fruit that it touches.</summary>
public sealed class Knife : Component, ISensing
{
    const float Lasts = 3, Heavy = 2, Width = .34f, Length = 1.25f;

    Body body = null!;
    public required GameManager MyGM { get; set; }

    protected override void OnCreated()
    {
        // Disabled, so that gravity can't pull the knife down while it is still held.
        body = Object.Add<Body>(b => (b.Enabled, b.FixedTurn, b.GravityScale) = (false, true, Heavy));
        Object.Add<BoxCollider>(c => (c.Size, c.IsSensor) = (new(Width, Length), true));
        Object.Order = 300;
        Object.Show(new("fruit knife", Box(0, 0, 90, 250), c =>
        {
            using var blade = Svg("M-30 -30 L30 -30 L30 60 Q26 106 0 122 Q-30 96 -30 40 Z");
            using var grip = Block(0, -74, 48, 96, 22);
            Toy(c, grip, Pal.Cherry, 7, 0, false);
            Toy(c, blade, Pal.Steel, 6, 0, false);
            using var shine = Svg("M-14 -12 L-14 58");
            Line(c, shine, SKColors.White, 8);
            foreach (float y in new[] { -94f, -56 }) { using var nail = Circle(0, y, 7); Fill(c, nail, Pal.Honey.Body); }
        }));
        Object.Scale = new(.01f);
        Object.ScaleTo(1, .25f).Eased(Eases.OutBack);
    }

    public void DropKnife()
    {
        // A drop may come while the knife still grows in; stopping the tween can leave it at any
        // size, so full size is set by hand.
        Object.KillTweens();
        Object.Scale = Vector2.One;
        body.Enabled = true;
        Call(DestroyKnife, Lasts);
    }

    public void DestroyKnife() => Object.Destroy();

    public void SensorEnter(Collider own, Collider other)
    {
        if (other.Object.Get<Fruit>() is not { } fruit) return;
        // The break reads the fruit's kind and place, so it comes before the removal.
        BrokenObject.StartBreak(MyGM.Pile, fruit);
        MyGM.audioCaller.PlayCut();
        MyGM.Remove(fruit);
    }
}

/// <summary>What is left of a cut fruit: two halves that fly apart, turn and fade, and its juice.</summary>
public static class BrokenObject
{
    const float Life = 1, Up = 2, Aside = 2, Spin = 115;

    public static void StartBreak(SceneObject pile, Fruit fruit)
    {
        var (data, at) = (ObjectDataSO.GetFruitData(fruit.MyType), fruit.Object.Position);
        for (int i = 0; i < data.pieces.Length; i++)
        {
            var piece = pile.Add("half", at, o => o.Order = 200);
            piece.Show(data.pieces[i]);
            piece.FlyOff(new(i == 0 ? -Aside : Aside, Up), i == 0 ? Spin : -Spin, Life);
        }
        StartParticles(pile, data, at);
    }

    static void StartParticles(SceneObject pile, FruitData data, Vector2 at) => pile.Fling("juice", at, p =>
    {
        p.Order = 250;
        p.Looks.Add(new($"juice {data.color.Name}", Box(0, 0, 26, 26), c => Ball(c, 0, 0, 12, data.color, false)) { Margin = 3 });
    }, p =>
    {
        for (int i = 0; i < 14; i++)
        {
            // Multiplying by 5 modulo 11 scatters the lengths, so that neighbours differ, while
            // the direction goes on by 10 degrees: i = 3 gives length 260 + 30 * 4 = 380 at 230
            // degrees.
            var (x, y) = At(0, 0, 260 + 30 * (i * 5 % 11), 200 + i * 10);
            p.Emit(default, new(x, y), .5f + .03f * (i % 5), .5f + .15f * (i % 5));
        }
    });
}
