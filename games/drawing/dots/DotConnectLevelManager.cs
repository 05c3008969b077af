/*
 * Gives a level its sounds, its move plate, its effects and its endings. DotConnectLineController
 * decides when a stroke's sounds and results come and calls in here; for the moves left and the
 * share of joined pairs this side reads the controller's Board. That makes dotConectLine a
 * precondition: it must be set, with its Board made, before OnStart. Wins, losses, retries and
 * skips are handed on to Round.
 */
namespace Tessarine.Games.Drawing.Dots;

/// <summary>Counts, sounds and ends of a tray of friends.</summary>
public sealed class DotConnectLevelManager : Component
{
    /// <summary>Each colour has a tone of its own; all go together.</summary>
    static readonly string[] tones = ["C4", "E4", "G4", "A4", "D4", "C5"];
    static readonly Clip[] oh = [.. tones.Select((t, i) => new Clip($"FriendOh{i}", s => s.Plip(t, .16f, .9f, .2f).Felt(.05f, .2f).Dull(1300).Level(.6f)))];
    static readonly Clip[] joined = [.. tones.Select((t, i) => new Clip($"FriendsJoin{i}", s => s.Marimba(t, .4f).Marimba("G4", .4f, .6f).At(.1f).Bell("C6", .5f, .5f).Level(.8f)))];
    static readonly Clip[] flashes = [.. new[] { "C5", "D5", "E5", "G5", "A5", "C6" }.Select((t, i) => new Clip($"FriendsClean{i}", s => s.Bell(t, .35f, .6f).Level(.5f)))];
    static readonly Clip snap = new("FriendsSnap", s => s.Plip("C3", .2f, 1, -.5f).Pop("G3", .08f, .4f).Pop("G4", .1f, .9f).Loud(-22.5f));
    /// <summary>
    /// All three sines are functions of the place in the buffer, not of the rate, so 196, 392 and 6
    /// waves fit whatever its length.
    /// </summary>
    static readonly Clip hum = new("FriendsHum", s => s.Add(1, 1, (sound, rate) =>
    {
        // whole numbers of waves, so that the loop has no seam
        for (int i = 0; i < sound.Length; i++) { float t = (float)i / sound.Length * 2 * MathF.PI; sound[i] = (MathF.Sin(t * 196) + .4f * MathF.Sin(t * 392)) * .25f * (1 + .25f * MathF.Sin(t * 6)); }
    }).Dull(800).Loop(1).Level(.2f));

    /// <summary>The reports have always known this game's skip by that name.</summary>
    public const string SkipPlacement = "Hint";

    public required LevelRun Round;
    public DotConnectLineController dotConectLine = null!;
    SceneObject plate = null!;
    Sprite CountText = null!;
    AudioSource lineDraw = null!;
    SimplePool pool = null!;

    protected override void OnCreated()
    {
        // Added silent; the first Hum(true) starts it.
        lineDraw = Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.Volume) = (hum, true, 0));
        plate = Scene.Stage.Add("moves", 540, 240);
        CountText = plate.Add<Sprite>();
        // Each heart is busy for .7 seconds: its fade waits .42 and takes .28. With all four busy,
        // a further pair joins without one.
        pool = Object.Add<SimplePool>(p => p.pool = [.. Enumerable.Range(0, 4).Select(i => SimplePool.Flash(Scene.World, DotsArt.Hit(i), 60, .7f))]);
    }

    protected override void OnStart() => Show();

    /// <summary>
    /// The plate gets its warning colour with one move left and stays so at none.
    /// </summary>
    void Show() => CountText.Picture = DotsArt.Plate(dotConectLine.Board.totalMoves, dotConectLine.Board.totalMoves <= 1);

    /// <summary>A move is gone: it is seen where the arm was let go, since those that arrive cost nothing.</summary>
    public void UpdateText(Vector2 at)
    {
        // The board has already taken the move off, so this shows the new count.
        Show();
        var place = Scene.Camera.ToStage(at);
        Scene.Stage.Praise("-1", place.X, place.Y, Pal.Cherry, 96, turn: 0).MoveYTo(place.Y - 100, Praising.Seconds);
        plate.Punch(.2f);
        Session.Play(Sounds.Wrong);
    }

    public void Press(int pair) => Session.Play(oh[pair % oh.Length]);
    public void Snap() => Session.Play(snap);

    public void Joined(int pair, Vector2 between)
    {
        Session.Play(joined[pair % joined.Length]);
        pool.GetRandom(between);
    }

    /// <summary>Silent while the hand rests.</summary>
    public void Hum(bool on)
    {
        // Called on each step of a stroke, so it starts the loop only when it isn't playing. Off
        // merely turns the volume down.
        if (on && !lineDraw.IsPlaying) lineDraw.Play();
        lineDraw.Volume = on ? 1 : 0;
    }

    /// <summary>
    /// Tones past the end stay on the highest: the seventh clean arm, tone 6, rings C6 like the
    /// sixth.
    /// </summary>
    public void Flash(int tone) => Session.Play(flashes[Math.Min(tone, flashes.Length - 1)]);

    public void LevelComp(int stars)
    {
        // Confetti and its sound depend on Round's answer; on false they are left out.
        if (!Round.Won(stars, panelAfter: 1.5f, missing: "Can you do it without crossing?")) return;
        Session.Play(Sounds.Confetti);
        Scene.Confetti();
    }

    public void Replay() => Round.Retry();
    public void SkipLevelRewarded() => Rewards.Ask(this, SkipPlacement, SkipLevel);
    public void SkipLevel() => Round.Skip();

    /// <summary>
    /// Progress runs from 0 to 1: two of four pairs joined give .5.
    /// </summary>
    public void LevelLose() => Round.Lost("No moves left", "Somebody is still waiting for a hand", panelAfter: 1, progress: dotConectLine.Board.Joined,
        second: SecondWay.Rewarded(Round, "Skip level", SkipPlacement, Round.Skip));
}
