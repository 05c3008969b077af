namespace Tessarine.Games.Arcade.Balloon;

/// <summary>One stretch of sky, in hundredths of a world unit above the lower edge. Two of them are a level.</summary>
public sealed class BackItem
{
    const float NewAt = 950, PassAt = -1200;
    public float Y { get; set; }
    public float Height { get; set; }
    public int Colour { get; set; }
    /// <summary>A level begins on it; the other half of the level follows.</summary>
    public bool isFirstBack { get; set; }
    public bool isHomeBack { get; set; }
    public bool newLevelFired { get; set; }
    public bool passLevelFired { get; set; }

    public void Rearm() => newLevelFired = passLevelFired = false;
    public bool IsNew() => isFirstBack && !newLevelFired && Y < NewAt && (newLevelFired = true);
    public bool IsPassed() => !isFirstBack && !isHomeBack && !passLevelFired && Y < PassAt && (passLevelFired = true);
}

/// <summary>The sky behind the obstacles: it comes down with them, its colours change from level to level.</summary>
public sealed class Sky : Drawer
{
    /// <summary>World units; the middle of the sky is 0,0.</summary>
    public const float HalfWidth = 4.82f, HalfHeight = 8.18f, Speed = 2;
    public const int Colours = 5;
    const float Unit = 100, BACK_HEIGHT = 1560, Overlap = 10, Gone = -1600;
    /// <summary>Soft clouds come down more slowly.</summary>
    const float CloudSpeed = 110, CloudRound = 2100;
    static readonly (float X, float Y, float Size, float Alpha)[] clouds = [(-330, 0, 1.15f, .4f), (360, 430, 1.25f, .42f), (-350, 980, 1.4f, .5f), (340, 1500, 1.7f, .6f)];

    float drift;
    int backCount;

    /// <summary>The three stretches, lowest first.</summary>
    public List<BackItem> backs { get; } = [];
    public BackItem lastBack => backs[^1];
    public int colorIndex { get; private set; }

    protected override void OnCreated() => ResetSky();

    public void ResetSky()
    {
        colorIndex = Random.Next(1, Colours);
        backCount = 0;
        backs.Clear();
        backs.Add(new() { Height = HalfHeight * 2 * Unit, isHomeBack = true });
        backs.Add(new() { Y = backs[0].Height, Height = BACK_HEIGHT, Colour = colorIndex, isFirstBack = true });
        backs.Add(new() { Y = backs[1].Y + BACK_HEIGHT, Height = BACK_HEIGHT, Colour = colorIndex });
    }

    /// <summary>World height at which a group stands that came with this stretch.</summary>
    public static float HeightOf(BackItem back) => back.Y / Unit - HalfHeight;

    public void Scroll(float seconds)
    {
        drift += CloudSpeed * seconds;
        foreach (var b in backs) b.Y -= Speed * Unit * seconds;
    }

    /// <summary>A stretch that is out of sight comes back on top; <paramref name="begins"/> says whether the new level there gets a new colour.</summary>
    public void Recycle(Func<BackItem, bool> begins)
    {
        var b = backs[0];
        if (b.Y > MathF.Min(Gone, -b.Height)) return;
        b.Y = lastBack.Y + BACK_HEIGHT - Overlap;
        backs.RemoveAt(0);
        backs.Add(b);
        b.isFirstBack = backCount == 0 && begins(b);
        if (b.isFirstBack) colorIndex = (colorIndex + 1) % Colours;
        backCount = (backCount + 1) % 2;
        (b.Colour, b.Height, b.isHomeBack) = (colorIndex, BACK_HEIGHT, false);
        b.Rearm();
    }

    protected override void Paint(SKCanvas c)
    {
        var kept = Session.Pictures;
        float floor = HalfHeight * Unit;
        foreach (var b in backs) if (Seen(b)) kept.Draw(c, SkyArt.Stretch(b.Colour, b.isHomeBack ? 2 : b.isFirstBack ? 0 : 1, b.Height), 0, floor - b.Y);
        foreach (var (x, y, size, alpha) in clouds)
        {
            c.Save();
            c.Translate(x, (y + drift) % CloudRound - floor - 200);
            c.Scale(size);
            kept.Draw(c, SkyArt.Cloud, 0, 0, alpha);
            c.Restore();
        }
        // a level's edge is a row of clouds, also behind the last one, where no other begins
        for (int i = 0; i < backs.Count; i++)
            if (backs[i] is { Y: > -200 } b && b.Y < floor * 2 + 200 && (b.isFirstBack || i > 0 && !backs[i - 1].isFirstBack)) kept.Draw(c, SkyArt.CloudRow, 0, floor - b.Y);

        bool Seen(BackItem b) => b.Y < floor * 2 && b.Y + b.Height > 0;
    }
}
