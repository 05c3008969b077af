/*
 * Chooses and paints the ground behind a scene, and opens the shelves for themes and tile packs.
 * Apply hands the chosen theme to SetBG, which replaces the scene's ground and fades out the theme
 * seen last. That one is kept in the session, so the fade also works from one scene to the next.
 * Picking a theme stores its index and applies it at once, while picking a pack only stores the
 * index.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>The ground behind the pile: the player's choice, or else another one every ten levels.</summary>
public sealed record Theme(string Name, SKColor Top, SKColor Bottom)
{
    /// <summary>
    /// The saved choice is an index into this list, so reordering it would change what players have
    /// chosen.
    /// </summary>
    public static readonly IReadOnlyList<Theme> All =
    [
        new("Evening", Pal.DayPuzzle.Top, Pal.DayPuzzle.Bottom),
        new("Lake", Pal.DayCasual.Top, Pal.DayCasual.Bottom),
        new("Meadow", Pal.DayCalm.Top, Pal.DayCalm.Bottom),
        Of("Rose", Pal.Guava),
        Of("Plum", Pal.Grape),
        Of("Wood", Pal.Wood),
    ];

    static Theme Of(string name, Hue hue) => new(name, Pal.Mix(hue.Light, hue.Body, .55f), Pal.Mix(hue.Lip, hue.Body, .15f));

    /// <summary>
    /// A stored index outside the list is clamped: 9 gives the last theme, 5.
    /// </summary>
    public static Theme Chosen => Preferences.HasTheme ? All[Math.Clamp(Preferences.Theme, 0, All.Count - 1)] : Scenery.At(Preferences.Level + 1, All);

    const float FadeTime = .4f;
    /// <summary>What was seen last, also in the scene before.</summary>
    sealed class Seen { public Theme? Theme; }

    public static void Apply(Scene scene) => Chosen.SetBG(scene);

    public void SetBG(Scene scene)
    {
        var seen = scene.Session.State<Seen>();
        var (before, now) = (seen.Theme, Ground.Of(scene, (Top, Bottom)));
        (seen.Theme, scene.Ground) = (this, now);
        // With nothing seen before, or the same theme again, the new ground already stands and
        // needs no fade.
        if (before == null || before == this) return;
        var old = new Ground(scene.Session.Pictures, (before.Top, before.Bottom));
        float left = 1;
        // The new ground is painted first and the old one over it, at .75 after a quarter of the
        // fade, and no more once left reaches 0.
        scene.Ground = (canvas, view) => { now(canvas, view); if (left > 0) old.Paint(canvas, view, left); };
        scene.Stage.Change(FadeTime, t => left = 1 - t).Eased(Eases.Linear).Unscaled();
    }

    /// <summary>Another one than the chosen, until the scene is left.</summary>
    public static void ChangeBGRandom(Scene scene) => All.Where(t => t != Chosen).ToArray().RandomElement().SetBG(scene);

    public static void ShowThemes(Scene scene) => Shelf.Show(scene, new("Themes", [.. All.Select(t => new ShelfItem(t.Name, c =>
    {
        using var p = Block(0, 0, 200, 200, 30);
        Grade(c, p, t.Top, t.Bottom);
        c.Scale(.72f);
        TileArt.Draw(c, new(0, TileType.Field));
    }))], _ => true, _ => { }, () => All.ToList().IndexOf(Chosen), i => { Preferences.Theme = i; Apply(scene); }));

    public static void ShowPacks(Scene scene) => Shelf.Show(scene, new("Tiles", [.. TilePacks.All.Select((pack, i) => new ShelfItem(pack.Name, c =>
    {
        foreach (var (x, y, face) in new[] { (-46f, -48f, TileType.Flower1), (46f, -48f, TileType.Fire), (-46f, 44f, TileType.Compass), (46f, 44f, TileType.Crown) })
        {
            // Without saving and restoring, each tile's shift and scale would add to those of the
            // one before.
            c.Save();
            c.Translate(x, y);
            c.Scale(.54f);
            TileArt.Draw(c, new(i, face));
            c.Restore();
        }
    }))], _ => true, _ => { }, () => TilePacks.Chosen, i => Preferences.TilePack = i)
    { Columns = 2 });
}
