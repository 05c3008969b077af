/*
 * Checks that a drawn figure holds together in its postures and that a change of act runs
 * smoothly. The first test paints poses and halfway blends into a bitmap and has Pieces count the
 * connected heaps of opaque pixels, which must be one. The second runs a Puppet on a stage and
 * follows its right hand step by step after its act is changed.
 */
using SkiaSharp;
using Tessarine.Common;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Common;

public class PuppetTests
{
    /// <summary>
    /// The figure is drawn at (80, 145) in the bitmap. Keep room at its sides: Pieces walks through
    /// a flat array, where the last pixel of a row is next to the first of the following one.
    /// </summary>
    const int Wide = 160, High = 170, Figure = 100;

    [Fact]
    public void InEveryPostureAndBetweenThemTheBodyIsOnePiece()
    {
        Dress[] people = [Cast.Girl, Cast.Enemy, Cast.Thief];
        for (int i = 0; i < Act.All.Count; i++)
            foreach (float phase in (float[])[.1f, .45f, .8f])
            {
                // Pairs an act with the one four places on, wrapping round at the end of the list,
                // so that blends between quite different postures are tried too.
                var (now, next) = (Act.All[i].Pose(phase), Act.All[(i + 4) % Act.All.Count].Pose(phase));
                var who = people[i % people.Length];
                Assert.Equal(1, Pieces(who, now));
                Assert.Equal(1, Pieces(who, Pose.Blend(now, next, .5f)));
            }
    }

    /// <summary>How many separate heaps of pixels a figure is.</summary>
    static int Pieces(Dress who, Pose pose)
    {
        using var picture = new SKBitmap(Wide, High);
        using (var canvas = new SKCanvas(picture)) Cast.Draw(canvas, Wide / 2, High - 25, Figure, who, pose, Feel.Happy, ground: false);
        // The canvas is disposed before the pixels are read. Faint edge pixels count as empty, so
        // limbs that meet merely in their soft edges are separate pieces.
        var full = picture.Pixels.Select(p => p.Alpha > 200).ToArray();
        int pieces = 0;
        for (int start = 0; start < full.Length; start++)
        {
            if (!full[start]) continue;
            // An opaque pixel that is still set belongs to a heap not yet met. The loop below
            // clears that heap, corners included, so no later start finds it again.
            pieces++;
            Stack<int> open = new([start]);
            while (open.TryPop(out int at))
            {
                // A pixel may be pushed by several neighbours; by the second time it is cleared
                // and falls out here, which is what ends the loop.
                if (at < 0 || at >= full.Length || !full[at]) continue;
                full[at] = false;
                foreach (int step in (int[])[1, -1, Wide, -Wide, Wide + 1, Wide - 1, 1 - Wide, -1 - Wide]) open.Push(at + step);
            }
        }
        return pieces;
    }

    [Fact]
    public void TheFaceChangesFirstAndTheBodyFollowsWithoutAJump()
    {
        using var stage = Stage.Of(s => s.Stage.Add("boy", 540, 960).Add<Puppet>(p => p.Act = Act.Lose));
        var boy = stage.Find<Puppet>();
        stage.Run(1);
        float seat = boy.Pose.HandR.Y;
        boy.Act = Act.Cheer;
        stage.Steps(3);
        // After three steps the face has changed while the hand is exactly where it was: the body
        // starts later.
        Assert.Equal((Feel.Joy, seat), (boy.Feel, boy.Pose.HandR.Y));
        float last = seat, widest = 0;
        for (int i = 0; i < 20; i++)
        {
            stage.Steps(1);
            widest = MathF.Max(widest, MathF.Abs(boy.Pose.HandR.Y - last));
            last = boy.Pose.HandR.Y;
        }
        Assert.InRange(last, -200, -190);
        // The lower bound shows that the hand really swung within the 20 steps, the upper one that
        // no single step made a leap.
        Assert.InRange(widest, 10, 50);
        // what it holds is where its hand is
        Assert.Equal(960 + last * boy.Height / 200, boy.Hand(right: true).Y, .01f);
    }
}
