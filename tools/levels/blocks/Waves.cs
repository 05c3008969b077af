namespace Tessarine.Levels;

/// <summary>What the two games of drawn lines share: fifteen families of ten figures, and the places in each ten that are easy or hard.</summary>
static class Waves
{
    public const char Easy = 'e', Middle = 'm', Hard = 'h', Top = 't';
    const string First = "eeeeeemeem", Usual = "emhemhehmt", Word = "emhehmehmt", Numbers = "emmhehmeht";

    /// <summary>After one or two hard ones comes one to breathe.</summary>
    public static char Place(int level) => (((level - 1) / 10) switch { 0 => First, 4 => Word, 9 => Numbers, _ => Usual })[(level - 1) % 10];

    /// <summary>The ten are the letters of a word, or the numbers.</summary>
    public static bool IsWritten(int level) => (level - 1) / 10 is 4 or 9;

    /// <summary>Their names: a line for each family.</summary>
    public static string[] Figures(Wanted wanted) => [.. File.ReadLines(wanted.Beside("blocks/figures.txt")).SelectMany(l => l.Split(": ")[1].Split(' '))];
}
