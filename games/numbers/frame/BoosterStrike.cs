/*
 * Plays the show of one booster over the table and returns how long it takes to hit. Show picks a
 * branch by type, plays its clip, and adds a passing object whose timed moves end in its own
 * destruction. Delays count from the call, so the moves overlap and run on after the returned
 * time. No brick is touched here: whoever calls has to wait that long before changing the board.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>A booster at work: the hammer swings, the bomb drops, the magnet sinks, light sweeps a line. The board answers when it hits.</summary>
public static class BoosterStrike
{
    /// <summary>
    /// Swing and Sweep drive both the motion and the returned time, so changing one keeps picture
    /// and hit together.
    /// </summary>
    const float Size = 2.6f, Swing = .24f, Gone = .12f, Sweep = .2f, RowLength = 960, ColumnLength = 1320;
    const float MagnetTime = .45f;
    const int Above = 400;
    /// <summary>So high above its target the magnet holds still.</summary>
    public const float MagnetHeight = 130;
    static readonly Clip swing = new("NumberSwing", s => s.Whoosh(.18f, .5f, 500, 1600).Level(.5f));
    static readonly Clip drop = new("NumberBombDrop", s => s.Whoosh(.2f, .5f, 1500, 400).Level(.5f));
    static readonly Clip hum = new("NumberMagnet", s => { for (int i = 0; i < 4; i++) s.At(i * .05f).Marimba(new[] { "C4", "E4", "G4", "C5" }[i], .2f); s.Level(.6f); });
    static readonly Clip sweep = new("NumberSweep", s => s.Whoosh(.25f, .6f, 700, 2400).At(.05f).Bell("C6", .3f, .4f).Level(.6f));

    /// <param name="middle">The middle of the board, which light sweeps from end to end.</param>
    /// <returns>Seconds until it hits.</returns>
    public static float Show(SceneObject table, BoosterType type, Vector2 at, Vector2 middle)
    {
        switch (type)
        {
            case BoosterType.ClearBrick:
                table.Scene.Session.Play(swing);
                // it turns about the end of its handle, which stays on the stage
                float side = at.X > 700 ? -1 : 1;
                // Right of 700 the hammer is mirrored: a target at 800 puts the pivot at 576, one
                // at 500 puts it at 724. Turns are multiplied by side as well, to match the
                // flipped scale.
                var hammer = table.Add("hammer", at + new Vector2(224 * side, -35), o => (o.Order, o.Turn, o.Alpha, o.Scale) = (Above, -15 * side, 0, new(side, 1)));
                hammer.Add("head", 0, -159, o => { o.Turn = -40; o.Show(Tool(Help.Hammer)); });
                hammer.FadeTo(1, .05f);
                hammer.TurnTo(12 * side, Swing * .5f).Eased(Eases.OutQuad);
                // Strikes in the second half of the swing and ends at .24 seconds, the moment that
                // is returned.
                hammer.TurnTo(-75 * side, Swing * .5f).Eased(Eases.InQuad).After(Swing * .5f).Then(() => { table.Shake(6, .14f); table.Sparkle(at); });
                // Stays .06 seconds after the blow, then fades, and is gone at .42.
                hammer.FadeTo(0, Gone).After(Swing + .06f).Then(hammer.Destroy);
                return Swing;
            case BoosterType.Explosion:
                table.Scene.Session.Play(drop);
                var bomb = table.Add("bomb", at - new Vector2(0, 420), o => { (o.Order, o.Alpha) = (Above, 0); o.Show(Tool(Help.Bomb)); });
                bomb.FadeTo(1, .05f);
                bomb.MoveTo(at, Swing).Eased(Eases.InQuad);
                // Swells from .24 to .32 seconds, while .3 is returned: the blast begins just
                // before the bomb vanishes, leaving no empty moment.
                bomb.ScaleTo(1.25f, .08f).After(Swing).Then(bomb.Destroy);
                return Swing + .06f;
            case BoosterType.ClearNumber:
                table.Scene.Session.Play(hum);
                var magnet = table.Add("magnet", at - new Vector2(0, 300), o => { (o.Order, o.Scale) = (Above, new(.3f)); o.Show(Tool(Help.Magnet)); });
                magnet.ScaleTo(1, .14f).Eased(Eases.OutBack);
                magnet.MoveTo(at - new Vector2(0, MagnetHeight), Swing).Eased(Eases.OutQuad);
                // Hangs still from .24 to .69 seconds, so whatever is pulled to it has to arrive
                // within MagnetTime. The rise and the fade below both end at .99.
                magnet.MoveTo(at - new Vector2(0, 420), .3f).Eased(Eases.InQuad).After(Swing + MagnetTime);
                magnet.FadeTo(0, .2f).After(Swing + MagnetTime + .1f).Then(magnet.Destroy);
                return Swing;
            case BoosterType.ClearHorizontalLine or BoosterType.ClearVerticalLine:
                table.Scene.Session.Play(sweep);
                bool row = type == BoosterType.ClearHorizontalLine;
                float length = row ? RowLength : ColumnLength;
                // Begins as a sliver at the struck cell. A column's beam is the same drawing
                // turned by 90 degrees, so growing in width still runs along the line.
                table.Add("sweep", at, o =>
                {
                    (o.Order, o.Turn, o.Scale) = (Above, row ? 0 : 90, new(.05f, 1));
                    // The length is part of the name because row and column beams differ in it.
                    o.Show(new($"number sweep {length:0}", Box(0, 0, length, 110), c =>
                    {
                        using SKPath beam = Block(0, 0, length, 84, 42), core = Block(0, 0, length - 20, 40, 20);
                        Fill(c, beam, Pal.Honey.Body.A(.7f), 14);
                        Fill(c, beam, Pal.Honey.Light);
                        Fill(c, core, SKColors.White);
                    })
                    { Margin = 30 });
                    o.ScaleTo(1, Sweep).Eased(Eases.OutQuad);
                    // Slides along its own line only, to end centred on the board: from (200, 900)
                    // with the middle at (540, 800), a row's beam ends at (540, 900), a column's
                    // at (200, 800).
                    o.MoveTo(row ? new(middle.X, at.Y) : new(at.X, middle.Y), Sweep).Eased(Eases.OutQuad);
                    o.FadeTo(0, .2f).After(Sweep).Then(o.Destroy);
                });
                // Hits at .12 seconds, before the beam has reached its full length at .2.
                return Sweep * .6f;
            // Other types show nothing and leave nothing to wait for.
            default: return 0;
        }
    }

    static Picture Tool(Help help) => new($"number tool {help}", Box(0, 0, 130 * Size, 130 * Size), c => { c.Scale(Size); HelpArt.Draw(c, help, Pal.Ink.Lip); });
}
