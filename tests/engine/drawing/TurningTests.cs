/*
 * Checks pictures of things that turn or are drawn in numbers, by reading pixels from a bitmap or
 * by noting which angles get painted. The lip tests turn a piece and look around it while frames
 * and steps alternate. The order test lets a slow painter record its angles, and the last one
 * draws a whole sheet in a single call with and without HasCard.
 */
using SkiaSharp;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Drawing;

public class TurningTests
{
    /// <summary>
    /// Draws the session as it stands without stepping it, so time moves on only where a test asks.
    /// The caller owns the bitmap and has to dispose it.
    /// </summary>
    static SKBitmap Picture(Stage stage)
    {
        var picture = new SKBitmap(new SKImageInfo(1080, 1920));
        using var canvas = new SKCanvas(picture);
        stage.Session.Draw(canvas);
        return picture;
    }

    static readonly SKPath square = Kit.Block(0, 0, 100, 100, 4);

    /// <summary>
    /// The same piece shown in two ways, through a Turning and through a ToyPiece, so that both
    /// must keep the lip in the same place.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>> Pieces => new()
    {
        { "by angle", o => o.ShowTurning(Turning.Toy("piece", square, Pal.Sky, 20)) },
        { "anew", o => o.Add<ToyPiece>(p => (p.Shape, p.Hue, p.Lip) = (square, Pal.Sky, 20)) },
    };

    [Theory, MemberData(nameof(Pieces))]
    public void TheLipOfATurnedPieceStaysBelowIt(string how, Action<SceneObject> show)
    {
        SceneObject piece = null!;
        using var stage = Stage.Of(s => piece = s.Stage.Add("piece", 500, 500, show));
        // back at the first angle its picture is painted once more
        foreach (float turn in (float[])[0, 90, 180, 270, 0])
        {
            piece.Turn = turn;
            // The check runs on every one of the 40 frames, not just the last, so a wrong picture
            // shown briefly after a turn fails too.
            for (int i = 0; i < 40; i++) { using var moving = Picture(stage); Check(moving); stage.Steps(1); }
        }
        void Check(SKBitmap picture)
        {
            bool Shows(SKColor colour, int x, int y) => picture.GetPixel(x, y) is var p && Math.Abs(p.Red - colour.Red) + Math.Abs(p.Green - colour.Green) + Math.Abs(p.Blue - colour.Blue) < 12;
            // The square is centred on 500 and ends at 550, and its lip of 20 reaches 570, so 560
            // lies in the lip. A lip that turned along would come out at 440 above or beside,
            // where the Ink background is expected.
            Assert.True(Shows(Pal.Sky.Lip, 500, 560), $"{how}: no lip below at {piece.Turn}");
            Assert.True(Shows(Pal.Ink.Lip, 500, 440) && Shows(Pal.Ink.Lip, 440, 480), $"{how}: something above or beside at {piece.Turn}");
        }
    }

    [Fact]
    public void TheAngleThatIsSeenIsPaintedBeforeThoseThatOnlyMayBe()
    {
        // Painting may happen on another thread while the test looks through the angles, hence a
        // concurrent queue.
        System.Collections.Concurrent.ConcurrentQueue<float> painted = new();
        Turning look = new("slow", Kit.Box(0, 0, 40, 40), (_, turn) => { painted.Enqueue(turn); Thread.Sleep(1); }, 1);
        SceneObject piece = null!;
        using var stage = Stage.Of(s => piece = s.Stage.Add("piece", 500, 500, o => o.ShowTurning(look)));
        stage.Session.Strict = false;
        using (Picture(stage)) look.Prepare(stage.Session.Pictures);
        piece.Turn = 180;
        // A new frame is drawn in every round, so the angle in view keeps being asked for while
        // the test waits, for at most 30 seconds.
        Assert.True(SpinWait.SpinUntil(() => { using (Picture(stage)) return painted.Contains(180); }, 30_000));
        // With a sleep in every painting the prepared angles form a queue. Had 180 waited for its
        // turn behind them, far more than 40 would have been painted by now.
        Assert.InRange(painted.Count, 1, 40);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EachSmallThingShowsItsOwnLookAtItsPlace(bool atOnce)
    {
        SKColor[] colours = [Pal.Cherry.Body, Pal.Fern.Body, Pal.Honey.Body, Pal.Sky.Body, Pal.Grape.Body];
        var sheet = new Sheet("dots", colours.Length, Kit.Box(0, 0, 30, 30), (c, i) => { using var p = Kit.Block(0, 0, 30, 30, 0); Kit.Fill(c, p, colours[i]); });
        using var pictures = new PictureCache { HasCard = atOnce };
        using var picture = new SKBitmap(new SKImageInfo(400, 200));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.White);
        canvas.Scale(1.3f);
        // The fourth thing is turned by 45 degrees and the fifth is 1.2 times as large, so the
        // batch mixes plain and changed placements.
        sheet.Draw(canvas, pictures, [.. colours.Select((_, i) => new Placed(i, 30 + 50 * i, 40, i == 4 ? 1.2f : 1, i == 3 ? 45 : 0))]);
        for (int i = 0; i < colours.Length; i++)
        {
            Assert.Equal(colours[i], picture.GetPixel((int)((30 + 50 * i) * 1.3f), 52));
            // This point is 25 from the centres on both sides. Even the turned square reaches just
            // 15 · √2 ≈ 21 and the enlarged one 18, so the gap must stay white.
            Assert.Equal(SKColors.White, picture.GetPixel((int)((55 + 50 * i) * 1.3f), 52));
        }
    }
}
