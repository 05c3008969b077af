using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks.Fruits;

namespace Tessarine.Tests.Games.Blocks;

/// <summary>Drops fruits without a hand: a sensible player aims at an equal one that lies open, else beside its next larger kin, else at the lowest place.</summary>
static class JarPlayer
{
    public static float Choose(GameManager game)
    {
        var kind = game.currentFriutIndex;
        float r = Fruit.RadiusOf(kind), room = Jar.HalfWidth - r, best = 0, most = float.MinValue;
        for (float x = -room; x <= room; x += .15f)
        {
            float land = Jar.Floor + r;
            Fruit? on = null;
            foreach (var f in game.Released)
            {
                float reach = f.raduis + r, aside = f.Object.X - x;
                if (MathF.Abs(aside) >= reach || f.Object.Y + MathF.Sqrt(reach * reach - aside * aside) is var y && y <= land) continue;
                (land, on) = (y, f);
            }
            float worth = -.8f * land;
            if (on?.MyType == kind) worth += 7;
            else if (on != null) worth -= .5f * Math.Abs(on.MyType - kind) + (on.MyType < kind ? 1.5f : 0);
            // large ones gather at one side
            worth += .05f * (int)kind * -x / room;
            if (worth > most) (most, best) = (worth, x);
        }
        return best;
    }

    /// <summary>Plays a round to its end; gives the largest kind that was made, and the drops.</summary>
    public static (FruitType Largest, int Drops) Play(Stage stage, Func<GameManager, float>? choose = null, int most = 600)
    {
        var game = stage.Find<GameManager>();
        var largest = FruitType.Blueberry;
        int drops = 0;
        while (!game.IsGameOver && drops < most)
        {
            stage.RunUntil(() => game.currentFruit != null || stage.Session.Time.IsHeld, 3);
            if (stage.Session.Time.IsHeld)
            {
                stage.PressWhenReady(stage.CanPress("close") ? "close" : "end");
                stage.Run(.5f);
                continue;
            }
            var at = stage.Scene.Camera.ToStage(new((choose ?? Choose)(game), GameManager.YSpawnPosition));
            stage.Press(at.X, at.Y + 300);
            drops++;
            foreach (var f in game.Released) if (f.MyType > largest) largest = f.MyType;
        }
        return (largest, drops);
    }
}
