/*
 * Checks scrolling by finger, flick, key and wheel on a list of ten rows. List builds the stage
 * and hands it back with the view; the test owns the stage and disposes it. Offset, the distance
 * scrolled, is what the tests read, and the clicks tell whether a button was hit.
 */
using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Controls;

public class ScrollViewTests
{
    const float Row = 200;

    /// <summary>Ten rows, of which five are seen; each says when it is clicked.</summary>
    static (Stage, ScrollView) List(List<int> clicks, float snap = 0)
    {
        var stage = Stage.Of(s =>
        {
            // The view is 1000 high and the content 2000, so the farthest offset is 1000.
            var list = s.Stage.ScrollView("list", new(0, 400, 1080, 1400));
            (list.Length, list.Snap) = (10 * Row, snap);
            // The copy n is needed: the lambda would otherwise see the loop variable's final
            // value. Row 0 has its middle 100 below the top of the view, at 500 on the stage.
            for (int i = 0; i < 10; i++) { int n = i; list.Content.Pill($"row {n}", 540, (n + .5f) * Row, 900, 160, Pal.Sky, () => clicks.Add(n)); }
        });
        return (stage, stage.Find<ScrollView>());
    }

    [Fact]
    public void AStrokeOverAButtonMovesTheListAndClicksNothing()
    {
        List<int> clicks = [];
        var (stage, list) = List(clicks);
        using (stage)
        {
            stage.Drag((540, 900), (540, 700), .5f, release: false);
            float held = list.Offset;
            // A little of the 200 is lost before the stroke counts as scrolling.
            Assert.InRange(held, 150, 200);
            stage.Run(.5f); // held still: no flick
            stage.Release(540, 700);
            stage.Run(1);
            Assert.Equal(held, list.Offset);
            // With 150 to 200 scrolled, this point is 250 to 300 down the content, which is row 1.
            stage.Press(540, 500);
            Assert.Equal([1], clicks);
        }
    }

    [Fact]
    public void AFlickRunsOnAndTheEndsGiveWayAndComeBack()
    {
        List<int> clicks = [];
        var (stage, list) = List(clicks);
        using (stage)
        {
            stage.Drag((540, 1000), (540, 800), .1f);
            float let = list.Offset;
            stage.Run(.5f);
            Assert.True(list.Offset > let + 100);
            float before = 0;
            // Runs until the list moves less than 1.5 a step but hasn't stopped. In the first step
            // pace is the whole offset, so that can't end the wait too early.
            stage.RunUntil(() => { float pace = list.Offset - before; before = list.Offset; return pace < 1.5f; });
            Assert.True(list.IsMoving);
            // Aims at the middle of a row: at an offset of 430 it presses at 400 + 500 - 30 = 870,
            // which is 900 down the content, the middle of row 4.
            stage.Press(540, 400 + Row * 2.5f - list.Offset % Row); // a tap finds its button although the list still creeps
            Assert.Single(clicks);
            Assert.False(list.IsMoving);
            list.Jump(0);
            stage.Drag((540, 600), (540, 1000), .3f, release: false);
            // Pulled 400 beyond the start, the list gives way by less than the finger moves.
            Assert.InRange(list.Offset, -300, -100);
            stage.Release(540, 1000);
            stage.Run(2);
            Assert.Equal(0, list.Offset);
        }
    }

    [Fact]
    public void KeysMoveTheListThatLiesOpen()
    {
        var (stage, list) = List([]);
        using (stage)
        {
            // Runs for a second after the key is let go, so that the offset returned is one at
            // rest.
            float After(Key k, float held = .1f)
            {
                stage.Session.Input.KeyDown(k);
                stage.Run(held);
                stage.Session.Input.KeyUp(k);
                stage.Run(1);
                return list.Offset;
            }
            float arrow = After(Key.Down);
            Assert.InRange(arrow, 50, 300);
            Assert.InRange(After(Key.PageDown), arrow + 700, list.Last);
            Assert.Equal(list.Last, After(Key.End));
            Assert.InRange(After(Key.Up, .5f), 1, list.Last - 500);
            Assert.Equal(0, After(Key.Home));
            Panel.Show(stage.Scene, "panel", _ => { });
            // With a panel open, the list beneath it gets no keys: End leaves it at the top.
            Assert.Equal(0, After(Key.End));
        }
    }

    [Fact]
    public void APagedListRestsOnPagesByFingerAndWheel()
    {
        // A page is as high as the view, so there are two, at 0 and 1000.
        var (stage, list) = List([], snap: 1000);
        using (stage)
        {
            stage.Drag((540, 1200), (540, 1000), .1f);
            stage.Run(1);
            Assert.Equal(1000, list.Offset);
            stage.Drag((540, 1000), (540, 1200), 1, release: false);
            // Held still before it is let go, the stroke has no pace left; 200 of 1000 is too
            // little to turn back, so the page returns.
            stage.Run(.2f);
            stage.Release(540, 1200);
            stage.Run(1);
            Assert.Equal(1000, list.Offset);
            // The wheel goes to what is under the pointer, so the pointer is placed first.
            stage.Session.Input.Move(0, new Vector2(540, 900));
            stage.Session.Input.Turn(new(0, 1));
            stage.Run(1);
            Assert.Equal(0, list.Offset);
            stage.Session.Input.Move(0, new Vector2(540, 100)); // beside the list
            stage.Session.Input.Turn(new(0, -1));
            stage.Run(1);
            Assert.Equal(0, list.Offset);
        }
    }
}
