/*
 * Deals a grid of random tiles and clears them in threes. Each AdTile passes its press to
 * AdMode.Tap, which gathers bordered tiles in chosen until a third alike hides them or a different
 * one empties the choice. Hidden tiles remain in the tiles list.
 */
using System.Numerics;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>A grid of six by six: three alike, tapped one after another, go.</summary>
public sealed class AdMode : Component
{
    const int Side = 6, Kinds = 7, Alike = 3;
    const float Step = 1.75f, Left = -5, Top = 7, Scale = .8f;

    readonly List<AdTile> chosen = [];
    public List<AdTile> tiles { get; } = [];

    protected override void OnStart()
    {
        for (int row = 0; row < Side; row++)
            for (int column = 0; column < Side; column++)
            {
                int type = Random.Next(Kinds);
                Log.Info($"{type}");
                // Rows run downwards as y falls: row 5, column 5 stands at x 3.75, y -1.75.
                tiles.Add(AdTile.Add(Object, new(column * Step + Left, Top - row * Step), Scale, type, this));
            }
    }

    public void Tap(AdTile tile)
    {
        // Without this, tapping one tile three times would count as three alike.
        if (chosen.Contains(tile)) return;
        tile.ShowBorder(true);
        chosen.Add(tile);
        Log.Info($"count {chosen.Count}");
        // The new tile is already in the list, so a mismatch drops it too; it doesn't start the
        // next choice.
        if (chosen.Exists(t => t.type != tile.type))
        {
            foreach (var t in chosen) t.ShowBorder(false);
            chosen.Clear();
        }
        else if (chosen.Count == Alike)
        {
            foreach (var t in chosen) t.Object.SetActive(false);
            chosen.Clear();
        }
    }
}

public sealed class AdTile : Component
{
    Sprite icon = null!;
    SceneObject border = null!;
    public int type { get; private set; }
    public bool HasBorder => border.ActiveSelf;

    internal static AdTile Add(SceneObject parent, Vector2 at, float scale, int type, AdMode mode)
    {
        // Filled while the object is built; the press handler captures the variable and reads it
        // only when pressed.
        AdTile made = null!;
        parent.Add("ad tile", o =>
        {
            (o.Position, o.Scale) = (at, new(scale));
            made = o.Add<AdTile>(t => (t.type, t.icon) = (type, o.Show(TileArt.Tile(type))));
            made.border = o.Add("border", b => { b.Show(TileArt.Border); b.SetActive(false); });
            o.Add<Touch>(t => t.Area = Kit.Box(0, 0, TileArt.Size, TileArt.Size)).Pressed += _ => { o.Scene.Session.Play(Sounds.Tap); mode.Tap(made); };
        });
        return made;
    }

    public void ChangeIcon(Picture sprite) => icon.Picture = sprite;
    public void ShowBorder(bool on) => border.SetActive(on);
}
