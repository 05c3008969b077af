/*
 * Sets up the slide game: its record, its layout and the scene with its manager, input, plates,
 * grid and road. Build adds the manager first, because the parts after it are handed to it as they
 * are made. Place is the one rule for where a cell lies, shared by the wells painted here and the
 * tiles that run over them. Road shows the highest value reached and, by a ring, how near the next
 * one is.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Slide;

/// <summary>Four by four cushions that slide together; equal ones become one. Endless, and it waits where it was left.</summary>
public static class SlideScene
{
    public const string Title = "Number Slide";
    /// <summary>
    /// The outer cell centres lie 146 inside each edge of Tray: 186 - 40 on the left, and 1040 -
    /// 894 on the right. Change these numbers together with Tray.
    /// </summary>
    public const float Step = 236, Left = 186, Top = 590;
    static readonly SKRect Tray = new(40, 444, 1040, 1444), Rail = new(40, 1524, 1040, 1860);

    public static GameRecord Record => new()
    {
        Name = GameName.VivevuVeved,
        Title = Title,
        Type = GameType.Puzzle,
        Category = GameCategory.Score,
        Scenes = [("Game Scene", Build)],
        Picture = SlideArt.Card,
        Ground = Pal.Wood,
        EventName = "Game Scene",
    };

    /// <summary>
    /// Cells count along the rows from the top left, as in MergeNumberMc.Board: cell 6 is column 2,
    /// row 1, at 658, 826.
    /// </summary>
    public static Vector2 Place(int cell) => new(Left + cell % 4 * Step, Top + cell / 4 * Step);

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Blocks);
        MergeNumberGm gm = null!;
        scene.Stage.Add("game", game =>
        {
            gm = game.Add<MergeNumberGm>();
            game.Add<MergeNumberUIM>(u => gm.UI = u);
            game.Add<MergeNumberSM>(s => gm.Swipes = s);
            game.Add("grid", o =>
            {
                // Needs gm.UI, so the UI component has to be added before the grid.
                gm.UI.mergeGrid = o;
                o.Add("tray").Show(new("slide tray", Tray, Wood));
                o.Add("tiles", t => t.Order = 10);
            });
            game.Add("road").Add<Road>(r => gm.Road = r);
        });
        // gm is filled in by the callback above, so this has to come after it.
        gm.Bar = TopBar.Add(scene, Title, gear: () => MergeNumberGm.Instance?.UI.ToggleMenu(), tokens: false);
    }

    static void Wood(SKCanvas c)
    {
        using (var tray = Round(Tray, 84)) Frames.Timber(c, tray, Pal.Wood, 0, 4, 26);
        for (int i = 0; i < 16; i++)
        {
            var p = Place(i);
            using var well = Block(p.X, p.Y, 224, 224, 68);
            Well(c, well, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .35f), 14);
        }
    }

    /// <summary>The values on the way to 4096; those that have been reached shine.</summary>
    public sealed class Road : Component
    {
        const int Discs = 12;
        /// <summary>Smaller goals are reached before anybody looks here.</summary>
        const int Ringed = 128;
        /// <summary>
        /// Below any value, so the first Show draws the road without a cheer.
        /// </summary>
        int shown = -1;
        Sprite sprite = null!, ring = null!;

        protected override void OnCreated()
        {
            sprite = Object.Add<Sprite>();
            ring = Object.Add("ring", o => o.Order = 1).Add<Sprite>();
        }

        /// <summary>How near the next value is, with those that lie on the board.</summary>
        public void ShowNext(int highest, IEnumerable<int> values)
        {
            // The shift is done after the subtraction, so the limit is 2 << 11 = 4096. The ring
            // thus shows for goals from 128 to 4096, that is while the highest tile is 64 to 2048.
            int goal = 2 * highest, share = goal < Ringed || goal > 2 << Discs - 1 ? 0 : GoalRing.Share(values, goal);
            if (share == 0) { ring.Picture = null; return; }
            ring.Object.Position = Disc(goal);
            ring.Picture = new($"slide near {share}", Box(0, 0, 160, 160), c => GoalRing.Draw(c, 0, 0, 70, share, Pal.Ink.Body.A(.6f)));
        }

        public static Vector2 Disc(int value)
        {
            // Expects a value of at least 2. 2 gives k = 0, and 128 gives 6, the first disc of the
            // second row; values past 4096 stay on the last disc.
            int k = Math.Min(Discs, (int)MathF.Round(MathF.Log2(value))) - 1;
            return new(130 + k % 6 * 164, 1614 + k / 6 * 156);
        }

        public void Show(int highest)
        {
            if (highest == shown) return;
            // Cheers only for a rise over a value already shown; when the highest falls, as on a
            // fresh board, the road is just redrawn.
            if (shown > 0 && highest > shown) Object.Cheer(Disc(highest), BoardParts.Power(highest), 8);
            shown = highest;
            sprite.Picture = new($"slide road {highest}", Rail, c =>
            {
                using (var rail = Round(Rail, 84)) Well(c, rail, Pal.Mix(Pal.DayPuzzle.Bottom, Pal.Ink.Body, .5f), 12);
                for (int k = 0; k < Discs; k++)
                {
                    int n = 2 << k;
                    var (p, h) = (Disc(n), BoardParts.Power(n));
                    using var disc = Circle(p.X, p.Y, 66);
                    // Values not reached yet are sunk and dim, and skip the shining disc below.
                    if (n > highest) { Well(c, disc, Pal.Ink.Body, 8); Text(c, $"{n}", p.X, p.Y + 2, n > 999 ? 42 : 50, Pal.Ink.Light); continue; }
                    Grade(c, disc, h.Light, h.Body);
                    Bevel(c, disc, 5, SKColors.White.A(.7f), h.Lip.A(.6f));
                    BoardParts.Number(c, $"{n}", p.X, p.Y + 2, n > 999 ? 42 : n > 99 ? 50 : 58, h);
                }
            });
        }
    }
}
