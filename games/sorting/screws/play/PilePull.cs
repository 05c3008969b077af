namespace Tessarine.Games.Sorting.Screws;

// Whoever pulls a screw to another post means the same as with two presses. It hangs on the finger until it is let go.
partial class PileBase
{
    /// <summary>Farther than a finger slips.</summary>
    const float Pulled = 70;
    const float AboveFinger = 60, Follow = .35f, Tilt = .12f, MostTilt = 14, BackTime = .2f;
    Finger? puller;

    void ListenToPulls(Touch touch)
    {
        touch.Moved += f => { if (f.Travel > Pulled) puller = f; };
        touch.Released += f => LetGo(Input.TouchAt(f.Position)?.Get<PileBase>());
        touch.Cancelled += _ => LetGo(null);
    }

    void FollowFinger()
    {
        if (puller == null || Contain.currentPile != this || scewOnArray is not [{ inFirstPost: true, InMotion: false } s, ..]) return;
        float unit = Scene.Camera.Unit;
        var way = puller.World + new Vector2(0, AboveFinger / unit) - s.Object.Position;
        s.Object.Position += way * Follow;
        s.Object.Turn = Math.Clamp(-way.X * unit * Tilt, -MostTilt, MostTilt);
    }

    void LetGo(PileBase? over)
    {
        if (puller == null) return;
        puller = null;
        Drop(over);
    }

    /// <summary>As soon as presses count again. A screw that doesn't fit there goes back to its own post.</summary>
    void Drop(PileBase? over)
    {
        if (Contain.currentPile != this || scewOnArray is not [{ inFirstPost: true } s, ..]) return;
        if (Contain.wasTouchPile || over is { CanTouchMove: false }) Call(() => Drop(over), Clock.StepSeconds);
        else if (over != null && Contain.Board.MoveCount(Index, over.Index) > 0) over.OnPress();
        else s.MoveScew(firstPost, BackTime, () =>
        {
            s.View.Hovers = true;
            if (Contain.currentPile == this) OnPress();
        });
    }
}
