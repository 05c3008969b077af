namespace Tessarine.Games.Emoji.Match;

/// <summary>
/// The finger on one option: the whole card takes press and release for its dot. Pulled onto a card of the other side it makes a
/// line; let go where it was pressed, without ever having left, it is a tap.
/// </summary>
sealed class DragDot : Component
{
    /// <summary>Stage units within which the ball stays in its dot.</summary>
    const float Loose = 26;
    const float WhipHome = .12f;

    MatchOption option = null!;
    Touch touch = null!;
    SceneObject? ball;
    RubberBand? band;
    MatchOption? targetDot;
    bool away, pulls;

    public required MiniGameMatch _script { get; set; }
    /// <summary>Runs with each press.</summary>
    public Action? ActionDownEvent { get; set; }

    protected override void OnCreated()
    {
        option = Object.Need<MatchOption>();
        touch = Object.Need<Touch>();
        touch.Pressed += Press;
        touch.Moved += Drag;
        touch.Released += f => Release(f, given: true);
        touch.Cancelled += f => Release(f, given: false);
    }

    internal static bool Over(Touch touch, Vector2 place) => touch.Local(place) is var p && touch.Area.Contains(p.X, p.Y);

    void Press(Finger f)
    {
        if (!_script.Takes(this)) return;
        (away, pulls, targetDot) = (false, true, null);
        ActionDownEvent?.Invoke();
        _script.OffAllRingBoxes();
        option.Light(true);
        option.Touched();
        Session.Play(MatchSounds.Pull);
    }

    void Drag(Finger f)
    {
        if (!pulls) return;
        // a quick stroke may leave the card and be back within one step
        away |= f.Stroke.Any(p => !Over(touch, p));
        if (ball == null && f.Travel < Loose && !away) return;
        if (ball == null)
        {
            band = _script.Bands.Add("pulled band", o => o.Order = 30).Add<RubberBand>(b => (b.From, b.To, b.Hue, b.Width) = (option.Plug, option.Plug, option.Own, 40));
            ball = _script.Bands.Add("pulled ball", option.Plug, o => { o.Order = 50; o.Show(MatchOption.Ball(option.Own, 42)); });
        }
        Follow(f);
        var near = away ? _script.OptionAt(f.Position, option) : null;
        if (near == targetDot) return;
        if (targetDot != null) { targetDot.Await(false); _script.OffAllRingBoxes(); option.Light(true); }
        targetDot = near;
        if (near != null) { near.Await(true); near.Light(true); Session.Play(Sounds.Click, .6f); }
    }

    /// <summary>The ball catches up also with a finger that rests.</summary>
    protected override void OnStep() { if (pulls && touch.Finger is { } f) Follow(f); }

    void Follow(Finger f)
    {
        if (ball == null) return;
        ball.Position = Vector2.Lerp(ball.Position, f.Position, .55f);
        band!.Pull(ball.Position);
    }

    void Release(Finger f, bool given)
    {
        if (!pulls) return;
        // a touch may also end with the scene, when the other cards are gone already
        if (given) Drag(f);
        var target = targetDot;
        (pulls, targetDot) = (false, null);
        _script.LetGo(this);
        target?.Rest();
        option.Rest();
        bool tap = given && !away;
        if (given && target != null) { Drop(); _script.DrawAnswerLine(option, target, from: f.Position); }
        else
        {
            if (ball != null) { Session.Play(MatchSounds.Home); WhipBack(); }
            if (tap) _script.DrawAnswerLineWithTaps(option);
        }
        _script.OffAllRingBoxes();
    }

    void Drop()
    {
        ball?.Destroy();
        band?.Object.Destroy();
        (ball, band) = (null, null);
    }

    void WhipBack()
    {
        var (b, line, from, to) = (ball!, band!, ball!.Position, option.Plug);
        (ball, band) = (null, null);
        b.Change(WhipHome, t => { b.Position = Vector2.Lerp(from, to, t); line.Pull(b.Position); }).Eased(Eases.InQuad).Then(() =>
        {
            b.Destroy();
            line.Object.Destroy();
        });
    }
}
