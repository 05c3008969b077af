/*
 * Plays the drawing scene with a simulated finger and checks the picture data behind it. The scene
 * tests fill the store before the scene opens, let time pass with Run, then look at the pen and
 * the saved DrawnPictures. That count links them: a finished picture raises it, friends on the
 * paper stand for it, and at 18 the meadow is full and begins again with none.
 */
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji.Draw;

namespace Tessarine.Tests.Emoji;

public class DrawTests
{
    [Fact]
    public void EveryPictureIsOneUnbrokenLine()
    {
        Assert.True(DrawPictures.All.Length >= 12);
        foreach (var (name, _, _) in DrawPictures.All)
        {
            using var outline = Catalogue.Outline(name);
            var way = DrawPictures.Way(name);
            float size = DrawPictures.Half / 50;
            Assert.Equal(way[0], way[^1]);
            // nothing of the picture lies outside the line
            Assert.Equal(outline.TightBounds.Width * size, way.Max(p => p.X) - way.Min(p => p.X), 8f);
            Assert.Equal(outline.TightBounds.Height * size, way.Max(p => p.Y) - way.Min(p => p.Y), 8f);
        }
    }

    [Fact]
    public void ThePenGoesOnOnlyWhileTheFingerIsDownAndOffersTheNextPicture()
    {
        using var stage = Stage.Open("EmojiPuzzle", "DrawEmoji", s => s.Common.Set("AgePanelPuzzle", 1));
        var pen = stage.Find<Pen>()!;
        // Ten units in a whole second: time held down drives the pen, not distance, so even this
        // almost still finger must leave more than 20 points.
        stage.Stroke([new(300, 900), new(310, 900)], 1);
        var tip = pen.PenToolTip.Position;
        int points = pen.Line.Points.Count;
        Assert.False(pen.HoldToDrawObj.ActiveSelf);
        stage.Run(1.2f);
        Assert.True(pen.HoldToDrawObj.ActiveSelf);
        // Tip and point count were read right after the release, so 1.2 idle seconds must not have
        // moved either.
        Assert.Equal((tip, points), (pen.PenToolTip.Position, pen.Line.Points.Count));
        Assert.True(points > 20);
        stage.Stroke([new(300, 900), new(310, 900)], 7);
        stage.Run(1);
        Assert.Equal(1, stage.Store.Section("EmojiPuzzle").GetInt("DrawnPictures"));
        stage.PressWhenReady("next");
        stage.Run(.2f);
        Assert.True(pen.isDrawable);
        Assert.Single(pen.Line.Points);
    }

    [Fact]
    public void WhoHoldsRightAfterNextDraws()
    {
        using var stage = Stage.Open("EmojiPuzzle", "DrawEmoji", s => s.Common.Set("AgePanelPuzzle", 1));
        stage.Stroke([new(540, 1546), new(545, 1546)], 7);
        stage.PressWhenReady("next");
        stage.Run(.1f);
        stage.Stroke([new(540, 1546), new(545, 1546)], 1, release: false);
        Assert.True(stage.Find<Pen>()!.Line.Points.Count > 20);
    }

    /// <summary>Friends sing when they are poked, but never take a stroke from the pen.</summary>
    [Fact]
    public void ThePenDrawsAlsoWithTheFingerOnAFriend()
    {
        using var stage = Stage.Open("EmojiPuzzle", "DrawEmoji", s => { s.Common.Set("AgePanelPuzzle", 1); s.Section("EmojiPuzzle").Set("DrawnPictures", 5); });
        stage.Run(.2f);
        var friend = stage.Session.Scene.Stage.Child("paper")!.Children.First(c => c.Name == "friend").Position;
        // Both ends are the same point, so the finger rests on the friend for the full 7 seconds;
        // if the friend took the touch, the count would stay at 5.
        stage.Stroke([friend, friend], 7);
        stage.Run(1);
        Assert.Equal(6, stage.Store.Section("EmojiPuzzle").GetInt("DrawnPictures"));
    }

    /// <summary>Also when he went away before he saw it.</summary>
    [Theory]
    [InlineData(17, true)]
    [InlineData(18, false)]
    public void AFullMeadowIsShownOnceAndThenANewOneBegins(int drawn, bool draws)
    {
        // From 17 one more picture fills the meadow; from 18 it is full on opening, so the show
        // must come without a stroke.
        using var stage = Stage.Open("EmojiPuzzle", "DrawEmoji", s => { s.Common.Set("AgePanelPuzzle", 1); s.Section("EmojiPuzzle").Set("DrawnPictures", drawn); });
        stage.Run(.2f);
        if (draws)
        {
            stage.Stroke([new(300, 900), new(310, 900)], 7);
            stage.Run(1);
            stage.PressWhenReady("next");
        }
        stage.Run(4);
        Assert.False(stage.Find<Pen>()!.isDrawable);
        Assert.Equal(18, Friends());
        stage.PressWhenReady("next");
        stage.Run(1);
        Assert.True(stage.Find<Pen>()!.isDrawable);
        Assert.Equal(0, Friends());
        // The scene reads the store anew here; a count still at 18 would bring the full meadow
        // back and block the pen.
        stage.Session.Reload();
        stage.Run(.2f);
        Assert.True(stage.Find<Pen>()!.isDrawable);

        int Friends() => stage.Session.Scene.Stage.Child("paper")!.Children.Count(c => c.Name == "friend");
    }
}
