namespace Tessarine.Games.Blocks.LineFill;

/// <summary>Five marimba notes in turn, sugar that crunches under the mint, and rubber where no way goes on.</summary>
static class FillSounds
{
    static readonly string[] notes = ["C4", "E4", "G4", "A4", "C5"];

    public static readonly Clip[] clips = [.. notes.Select(n => new Clip($"Fill{n}", s => s.Marimba(n, .5f).Felt(.05f, .25f, 3000).Loud(-23)))];
    /// <summary>The same notes an octave higher: they join in as the board fills.</summary>
    public static readonly Clip[] Bells = [.. notes.Select(n => new Clip($"FillBell{n}", s => s.Bell(((Pitch)n).Up(12), .4f).Bell(((Pitch)n).Up(24), .2f, .3f).Loud(-25)))];
    public static readonly Clip Bump = new("FillBump", s =>
        s.Glide("E3", 90, .16f, .9f).Glide("E4", 180, .14f, .8f).At(.1f).Glide("G3", 150, .12f, .5f).Glide("G4", 300, .1f, .4f).Dull(1200).Loud(-22));
    public static readonly Clip Connect = new("FillConnect", s =>
    {
        for (int i = 0; i < notes.Length; i++) s.At(.06f * i).Marimba(notes[i], .6f, .8f);
        s.At(.32f).Bell("C6", .8f).Bell("G5", .8f, .5f).Reverb(.12f).Loud(-19);
    });
    public static readonly Clip Land = new("FillLand", s => s.Thud("C3", .1f).Bell("E5", .5f).Bell("C6", .6f, .7f).Reverb(.12f).Loud(-21));
}
