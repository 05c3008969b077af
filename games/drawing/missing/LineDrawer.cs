namespace Tessarine.Games.Drawing.Missing;

/// <summary>The pen. A stroke counts that stays on the target area from its first place to its last and has enough points.</summary>
public sealed class LineDrawer : Component
{
    const float IdleTime = 20, FlashTime = .7f, LineWidth = 23, FadeTime = .2f, RestTime = .6f, Tap = 20;
    /// <summary>After so many refused strokes the way flashes up at once, so long after the last one.</summary>
    const int Patience = 3;
    const float FlashAfter = .35f;

    readonly List<Vector2> way = [];
    Line currentLine = null!;
    SceneObject pencil = null!;
    AudioSource scratch = null!;
    Stroke line = null!;
    float _timerForCheck = IdleTime;
    bool isCheckTimer, isHitted, begun;
    int refused;

    public required Level level { get; set; }
    public required GamePlayController Game { get; set; }
    /// <summary>The stroke has left the area, or began outside it.</summary>
    public bool isLineOutSide { get; private set; }
    public bool isDone { get; private set; }

    protected override void OnCreated()
    {
        line = Object.Line(way, LineWidth, new Coat(PictureArt.Lead.A(.92f)));
        line.Round = 10;
        pencil = Object.Add("pencil", o => { o.Order = 2; o.Show(Pencil); o.SetActive(false); });
        scratch = Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.Volume) = (Voices.Scratch, true, 0));
    }

    public static Picture Pencil { get; } = new("pad pencil", new(-70, -370, 190, 20), c => Doodle.Pencil(c, 0, 0, 2.1f, 14, Pal.Blueberry));

    protected override void OnStep()
    {
        if (isDone || !Game.IsPlayable) { Drop(); return; }
        var f = Input.Pointer;
        if (f.Cancelled) Drop();
        if (f.Pressed) Begin();
        if (begun) foreach (var at in f.Stroke) Draw(at);
        if (begun && !f.Held) End();
        Sound();
        Timer();
    }

    void Begin()
    {
        way.Clear();
        (begun, isHitted, isLineOutSide, _timerForCheck) = (true, false, false, IdleTime);
        currentLine = new(level.Part.linePointMinDis);
        level.ShowDemo(false);
    }

    void Draw(Vector2 stage)
    {
        var at = Scene.Camera.ToWorld(stage);
        bool inside = level.Part.Contains(at);
        if (way.Count == 0) isHitted = inside;
        if (!inside) isLineOutSide = true;
        var p = new Vector2(at.X, -at.Y) * MissingPart.Unit;
        if (way.Count == 0 || way[^1] != p) way.Add(p);
        currentLine.AddLinePoints(at);
        pencil.Position = p;
        pencil.SetActive(true);
    }

    void End()
    {
        begun = false;
        pencil.SetActive(false);
        if (isHitted && !isLineOutSide && currentLine.PointCount > level.Part.Few)
        {
            isDone = true;
            Game.SuccessFullDraw(way);
            way.Clear();
            scratch.Stop(.1f);
            return;
        }
        float stays = 0;
        // a tap is no attempt
        if (way.Any(p => Vector2.Distance(p, way[0]) > Tap))
        {
            if (isHitted && !isLineOutSide && level.Part.Rest([.. way.Select(p => new Vector2(p.X, -p.Y) / MissingPart.Unit)]) is { Length: > 1 } rest) { ShowRest(rest); stays = RestTime; }
            else level.Refuse();
            if (++refused % Patience == 0) _timerForCheck = FlashAfter;
        }
        Fade(stays);
    }

    /// <summary>Right, but too short: it stays for a moment, and dots run on from its end.</summary>
    void ShowRest(Vector2[] rest) => Scene.World.Add("rest of the way", o =>
    {
        o.Order = 600;
        o.Line(rest, .16f, Coat.Dots(Pal.Fern)).Speed = 1;
        o.FadeTo(0, FadeTime).After(RestTime).Then(o.Destroy);
        level.Glance();
    });

    /// <summary>What was drawn fades while the next stroke may begin.</summary>
    void Fade(float after = 0)
    {
        // two dotted ways at once would be a riddle
        Call(() => { if (!begun && !isDone) level.ShowDemo(true); }, after);
        Vector2[] old = [.. way];
        way.Clear();
        if (old.Length > 1) Object.Add("old line", o => { o.Line(old, LineWidth, new Coat(PictureArt.Lead.A(.92f))).Round = 10; o.FadeTo(0, FadeTime).After(after).Then(o.Destroy); });
    }

    void Drop()
    {
        if (scratch.IsPlaying) scratch.Stop(.1f);
        if (!begun) return;
        begun = false;
        pencil.SetActive(false);
        Fade();
    }

    void Sound()
    {
        bool moves = begun && Input.Pointer.Stroke.Count > 1;
        scratch.Volume += ((moves ? 1 : 0) - scratch.Volume) * .3f;
        if (moves && !scratch.IsPlaying && !StaticsForEvents.isSoundOnOff) scratch.Play();
        else if (scratch.Volume < .01f && scratch.IsPlaying) scratch.Stop();
    }

    // ------------------------------------------------------------------ who hesitates sees the way for a moment

    void Timer()
    {
        if (isCheckTimer) return;
        _timerForCheck -= Time.Delta;
        if (_timerForCheck >= 0) return;
        (_timerForCheck, isCheckTimer) = (IdleTime, true);
        var hint = Game.hintManager;
        if (!hint.CheckHint()) hint.HintActive_min_Time();
        Call(() =>
        {
            if (hint.ishintCalled || !hint.CheckHint()) return;
            hint.HintInactive();
            isCheckTimer = false;
        }, FlashTime);
    }
}
