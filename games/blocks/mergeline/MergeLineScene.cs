/*
 * Lays out the game's one scene and holds the geometry and pictures that the sweets and the chain
 * share. Build makes the game master first, hangs frame, sweets, chain and foot on it, and adds
 * the top bar last. Place turns slots into stage positions, so whatever must line up with a sweet
 * goes through it.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>Round sweets with numbers: a chain of equal and doubled ones becomes one. Endless, and it waits where it was left.</summary>
public static class MergeLineScene
{
    public const string Title = "Number Chain";
    /// <summary>
    /// Left and Top are the middle of the top left sweet. Slot 0, at the bottom, lies at 152, 314 +
    /// 6 × 194 = 1478; the last column is at 928, as far from the frame's right edge as the first
    /// from its left.
    /// </summary>
    public const float Step = 194, Left = 152, Top = 314;
    internal static readonly SKRect Board = new(40, 188, 1040, 1614), Foot = new(40, 1668, 1040, 1852);

    public static GameRecord Record => new()
    {
        Name = GameName.MergeByLine,
        Title = Title,
        Type = GameType.Puzzle,
        Category = GameCategory.Score,
        Scenes = [("MergeByLine", Build)],
        Picture = SweetArt.Card,
        Ground = Pal.Grape,
        EventName = "MergeByLine",
        IsDragging = s => s.Find<NMLineGameMaster>()?.ispressing == true,
    };

    /// <summary>The box takes the colour of the highest sweet that was made in it.</summary>
    public static Picture Tin(Hue hue) => new($"chain frame {hue.Name}", Board, c => BoardParts.Frame(c, Board, 110, hue, Pal.Mix(hue.Lip, hue.Shadow, .6f), 16, 22));

    /// <summary>The middle of a slot on the stage; rows above the board are where new sweets wait.</summary>
    public static Vector2 Place(int column, int row) => new(Left + column * Step, Top + (ChainBoard.Rows - 1 - row) * Step);
    /// <summary>
    /// Slot 33 is column 4, row 5, and so lies at 928, 508.
    /// </summary>
    public static Vector2 Place(int slot) => Place(slot / ChainBoard.Rows, slot % ChainBoard.Rows);

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Blocks);
        // Filled inside the callback below, which has to run before the bar is made; the toggle
        // and the bar's actions capture this variable.
        NMLineGameMaster master = null!;
        scene.Stage.Add("game", game =>
        {
            master = game.Add<NMLineGameMaster>();
            master.Frame = game.Add("frame").Add<Sprite>();
            master.Blocks = game.Add("blocks", o =>
            {
                o.Order = 10;
                // new sweets fall in from behind the frame's upper edge
                o.Add<Mask>(m => (m.Area, m.Radius) = (SKRect.Inflate(Board, -14, -14), 96));
            });
            master.Lines = game.Add("chain", o => o.Order = 200).Add<ChainView>();
            game.Add("foot", o =>
            {
                o.Show(new("chain foot", Foot, c =>
                {
                    using var plate = Round(Foot, 64);
                    Toy(c, plate, Pal.Cream, 18);
                    Text(c, "Goal", 92, 1760, 56, Pal.Ink.Lip, 0);
                    Text(c, "Big numbers", 792, 1760, 48, Pal.Ink.Lip, 1);
                }));
                master.Next = o.Add("next", 318, 1752).Add<Sprite>();
                master.toggle = o.Toggle("big numbers", 918, 1762, false, on => master.Switch(on));
            });
        });
        // Score and best stand in lambdas, so they are read when asked for and not frozen at their
        // values during building.
        master.Bar = TopBar.Add(scene, "0", gear: () => PausePanel.Show(scene, master.Again, keeps: master.Score > 0), counter: Counter.Best(() => master.Best));
    }

    /// <summary>
    /// The name holds every parameter that changes the drawing; a new one must go into it too, or
    /// different sweets would share a name.
    /// </summary>
    public static Picture Sweet(int number, bool held = false, bool record = false, NumberFace face = NumberFace.None) => new($"sweet {number} {held} {record} {face}", Box(0, 0, 214, 236), c =>
    {
        if (record)
        {
            using var rim = Block(0, 9, 196, 216, 98);
            Shadow(c, rim, 8, 12, Pal.Ink.Shadow.A(.5f));
            Fill(c, rim, Pal.Honey.Body);
        }
        // Held goes before record in the size: a held record sweet is 168 wide, not 176, but keeps
        // its honey rim and crown.
        SweetArt.MergeLineSweet(c, 0, 0, number, held ? 168 : record ? 176 : 178, held || record, face);
        if (record) Signs.Crown(c, 48, -80, 32, 16);
    });
}
