/*
 * Checks how text breaks into lines, how a field takes typing, and how a snapping list reports its
 * resting row. The line breaking is a plain call; the other two run on a stage with keys and
 * fingers.
 */
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Controls;

public class TextTests
{
    [Fact]
    public void TextBreaksAtBlanksWhereALineIsFull()
    {
        // One more than the three words need, so that they fit and the fourth doesn't. An empty
        // line is kept, and a word wider than the line stands uncut on its own.
        float width = Kit.TextWidth("one two three", 50) + 1;
        Assert.Equal(["one two three", "four", "", "immeasurablylong", "five"], Paragraph.Broken("one two three four\n\nimmeasurablylong five", 50, width));
    }

    [Fact]
    public void AFieldTakesKeysOnlyBetweenAPressOnItAndOneElsewhere()
    {
        using var stage = Stage.Of(s =>
        {
            var field = s.Stage.TextField("name", new(100, 400, 900, 520));
            (field.Most, field.Takes) = (5, char.IsLetter);
        });
        var field = stage.Find<TextField>();
        void Type(string text) { stage.Session.Input.Type(text); stage.Steps(1); }
        Type("no");
        stage.Press(500, 460);
        // The digit is refused and the fifth letter is the last that fits, which leaves Tessa; the
        // back key then takes one away.
        Type("Te1ssarine");
        stage.Session.Input.KeyDown(Key.Back);
        stage.Steps(1);
        Assert.Equal("Tess", field.Text);
        stage.Press(500, 1500);
        Type("a");
        Assert.Equal(("Tess", false), (field.Text, stage.Session.Input.WantsText));
    }

    [Fact]
    public void AWheelTellsWhichRowRests()
    {
        List<int> rested = [];
        using var stage = Stage.Of(s =>
        {
            var wheel = s.Stage.ScrollView("wheel", new(0, 400, 1080, 700));
            (wheel.Length, wheel.Snap) = (3000, 300);
            wheel.Rested += rested.Add;
        });
        // Scrolls by about 400 of rows that are 300 high. Held still and then let go, the list
        // settles on row 1 and says so once, when it rests and not at the release.
        stage.Drag((540, 600), (540, 190), .5f, release: false);
        stage.Run(.3f);
        stage.Release(540, 190);
        Assert.Empty(rested);
        stage.Run(2);
        Assert.Equal([1], rested);
    }
}
