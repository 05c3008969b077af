namespace Tessarine.Games.Drawing.Glass;

/// <summary>The label over a level: it names the level that is being played.</summary>
static class LevelTextSet
{
    public static string Text(int level) => $"L e v e l  {level}";
}
