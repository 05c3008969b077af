/*
 * Checks dragging with a finger: what is a tap, where a held piece hangs, when it goes home and
 * who may take it. The first test does so both in the world and on the stage, with all places
 * turned into stage coordinates. The second holds back permission to lift and grants it later.
 */
using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Controls;

public class DraggableTests
{
    [Theory, InlineData(false), InlineData(true)]
    public void APieceGoesWhereItIsWantedElseHomeAndATapIsNoDrag(bool inWorld)
    {
        int taps = 0;
        bool wanted = false;
        using var stage = Stage.Of(s => (inWorld ? s.World : s.Stage).Add("piece", s.Camera.ToWorld(new(540, 960)), o =>
        {
            if (!inWorld) o.Position = new(540, 960);
            // Dropped answers whether the piece is wanted where it was let go. Raise lifts the
            // held piece above the finger: 1 upwards in the world is -108 on the stage, where y
            // grows downwards.
            o.Add<Draggable>(d => (d.Area, d.Dropped, d.Tapped, d.Raise) = (Kit.Box(0, 0, 160, 160), () => wanted, () => taps++, new(0, inWorld ? 1 : -108)));
        }));
        var piece = stage.Scene.Child("piece")!;
        Vector2 Place() => inWorld ? stage.Scene.Camera.ToStage(piece.Position) : piece.Position;

        stage.Press(560, 970);
        stage.Run(.3f);
        Assert.Equal((1, new(540, 960)), (taps, Place()));

        stage.Drag((560, 970), (360, 770), release: false);
        stage.Run(.4f);
        // The finger went 200 left and 200 up from a point beside the middle, and that offset is
        // kept: 540 - 200 = 340 and 960 - 200 - 108 = 652.
        Assert.True(Vector2.Distance(new(340, 652), Place()) < 1, $"{Place()}");
        Assert.True(piece.Order > 0 && piece.Scale.X > 1);
        stage.Session.Input.Press(1, new(360, 680)); // a second finger on the held piece
        stage.Steps(2);
        Assert.True(Vector2.Distance(new(340, 652), Place()) < 1, $"{Place()}");
        stage.Release(360, 770);
        stage.Session.Input.Release(1, new(360, 680));
        stage.Run(.4f);
        // Not wanted, so it is home again, with order and scale restored and the drag not counted
        // as a tap.
        Assert.Equal((1, new(540, 960), 0, 1f), (taps, Place(), piece.Order, piece.Scale.X));

        wanted = true;
        stage.Drag((560, 970), (360, 770));
        stage.Run(.4f);
        Assert.True(Place().X < 400);
        Assert.Equal(0, piece.Order);
    }

    [Fact]
    public void AFingerThatComesTooEarlyTakesThePieceWhenItCanBeLifted()
    {
        bool free = false;
        int dropped = 0;
        // Counts the drop and accepts it in one expression, as the incremented number is above
        // zero.
        using var stage = Stage.Of(s => s.Stage.Add("piece", 540, 960, o => o.Add<Draggable>(d => (d.Area, d.CanLift, d.Dropped) = (Kit.Box(0, 0, 160, 160), () => free, () => ++dropped > 0))));
        var piece = stage.Scene.Child("piece")!;

        // one that has gone again is forgotten
        stage.Drag((560, 970), (360, 770));
        // The finger has already left, so permission that comes now must not move the piece.
        free = true;
        stage.Run(.4f);
        Assert.Equal((new(540, 960), 0), (piece.Position, dropped));

        free = false;
        stage.Drag((560, 970), (360, 770), release: false);
        Assert.Equal(new(540, 960), piece.Position);
        free = true;
        stage.Run(.1f);
        // No Raise is set here, so the piece is exactly 200 left of and above its home.
        Assert.Equal(new(340, 760), piece.Position);
        stage.Release(360, 770);
        Assert.Equal(1, dropped);
    }
}
