namespace Tessarine.Games.Arcade.PingPong;

/// <summary>Rubber ticks and hollow tocks take turns: they are the music of a match.</summary>
static class PingPongSounds
{
    const int Steps = 8;
    static readonly Clip[] ticks =
        [.. Enumerable.Range(0, Steps).Select(i => new Clip($"PingHit{i}", s => s.Wood(new Pitch(560).Up(i), .05f).Pop(new Pitch(300).Up(i), .05f, .6f).Felt(.018f, .5f, 4200).Loud(-21)))];

    /// <summary>Higher with the ball's speed.</summary>
    public static Clip Hit(float speed) => ticks[Math.Clamp((int)((speed - 12) / 2.4f), 0, Steps - 1)];
    public static readonly Clip Bounce = new("PingBounce", s => s.Wood("E4", .06f).Thud("E3", .05f, .5f).Loud(-24));
    public static readonly Clip Net = new("PingNet", s => s.Felt(.14f, 1, 900).Loud(-27));
    public static readonly Clip Point = new("PingPoint", s => s.Bell("G5", .5f).Loud(-19));
    public static readonly Clip Lost = new("PingLost", s => s.Bell("C5", .5f, .7f).Wood("C4", .06f, .3f).Loud(-21));
    public static readonly Clip Last = new("PingLast", s => s.Bell("C5", .6f).At(.16f).Bell("G5", .8f).Loud(-17));
    /// <summary>Few hands, many hands, a full house; each clap another one.</summary>
    static readonly Clip[] applause = [.. Enumerable.Range(0, 3).Select(size => new Clip($"PingApplause{size}", s =>
    {
        var random = new Random(size);
        for (int i = 0; i < 12 + 16 * size; i++)
        {
            float at = random.NextSingle();
            s.At(.1f + at * (.7f + .3f * size)).Felt(.03f, 1 - .7f * at, 1500 + random.Next(2200));
        }
        s.Loud(-31 + 2.5f * size);
    }))];
    public static Clip Applause(int hands) => applause[Math.Clamp(hands / 9, 0, 2)];
    /// <summary>The bot puts something on.</summary>
    public static readonly Clip Dresses = new("PingDresses", s => s.Whoosh(.14f, .5f, 500, 1800).At(.12f).Wood("E4", .06f).At(.18f).Marimba("G4", .3f).Level(.7f));
    /// <summary>The ball hops while it waits for the serve.</summary>
    public static readonly Clip Hop = new("PingHop", s => s.Wood("E4", .04f).Loud(-32));
}
