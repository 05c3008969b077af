namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>Cork, wax and bees.</summary>
static class HexagonSounds
{
    static readonly string[] ladder = ["C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5"];

    public static readonly Clip Select = new("HexaSelect", s => s.Pop("D4", .07f).Wood("A3", .05f, .4f).Loud(-24));
    /// <summary>The held piece has found cells that would take it.</summary>
    public static readonly Clip Fits = new("HexaFits", s => s.Wood("E4", .035f, .7f).Felt(.03f, .3f).Loud(-32));
    /// <summary>Firm wax; each piece on the comb lies one tone higher.</summary>
    static readonly Clip[] onBoard = [.. ladder.Select((n, i) => new Clip($"HexaOnBoard{i}", s => s.Thud("C3", .08f, .8f).Wood(n, .11f).Loud(-22)))];
    public static Clip OnBoard(int pieces) => onBoard[Math.Clamp(pieces, 1, onBoard.Length) - 1];
    public static readonly Clip OnBottom = new("HexaOnBottom", s => s.Wood("E3", .08f).Wood("E4", .07f, .6f).Felt(.05f, .3f).Loud(-26));
    public static readonly Clip Beside = new("HexaBeside", s => s.Felt(.05f, .5f).Wood("G3", .05f, .4f).Loud(-28));
    public static readonly Clip Bee = new("HexaBee", s => s.Pad("A3", .16f).Pad("C4", .12f, .4f).Loud(-30));
    /// <summary>The bees hum louder and higher, then the comb shines.</summary>
    public static readonly Clip Complete = new("HexaComplete", s =>
    {
        string[] rising = ["C4", "E4", "G4", "C5"];
        for (int i = 0; i < rising.Length; i++) s.At(i * .2f).Pad(rising[i], .5f, .4f + i * .12f);
        s.At(.85f).Bell("C5", .8f, .8f).Bell("E5", .8f, .6f).Bell("G5", .9f, .6f).Reverb().Loud(-18).Hush(6);
    });
    public static readonly Clip Hint = new("HexaHint", s => s.Whoosh(.25f, .5f, 900, 300).At(.22f).Bell("G5", .3f).Loud(-22));
}
