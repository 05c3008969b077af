namespace Tessarine.Games.Sorting.Screws;

/// <summary>The number of the level below its word.</summary>
public sealed class LevelLabel : Drawer
{
    const float WordSize = 40, NumberSize = 78, WordY = 52, NumberY = 116;
    string text = "", word = "", number = "";

    /// <summary>Word and number, with a line break between them.</summary>
    public string Text
    {
        get => text;
        set
        {
            text = value;
            var lines = value.Split('\n');
            (word, number) = (lines[0].Trim(), lines.Length > 1 ? lines[1] : "");
        }
    }

    protected override bool FadesItself => true;
    protected override void Paint(SKCanvas canvas)
    {
        Session.Pictures.Text(canvas, word, 0, WordY, WordSize, SKColors.White, .5f, Pal.Ink.Lip, Alpha);
        if (number != "") Session.Pictures.Text(canvas, number, 0, NumberY, NumberSize, SKColors.White, .5f, Pal.Ink.Lip, Alpha);
    }
}
