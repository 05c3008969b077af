namespace Tessarine.Games.Sorting.Screws;

// Whoever pulls a screw to another post means the same as with two presses. It hangs on the finger until it is let go.
partial class PileBase
{
    /// <summary>Farther than a finger slips.</summary>
    const float Pulled = 70;
    const float AboveFinger = 60, Follow = .35f, Tilt = .12f, MostTilt = 14, BackTime = .2f;
    Finger? puller;
    /// <summary>The press lies on a pile whose screw is up already: it puts it back, unless it pulls.</summary>
    bool putsBack;

    void Listen(Touch touch)
    {
        touch.IsHandle = true;
        touch.Pressed += _ =>
        {
            // a pulled screw stays on its finger, whatever another one presses
            bool isPulled = Contain.currentPile?.puller != null;
            putsBack = !isPulled && Contain.currentPile == this && GetIndexScewInFirstPost >= 0 && !Contain.IsPressKept && !Play.isLevelEnd;
            if (isPulled) Feel(); else if (putsBack) Nod(); else OnPress();
        };
        touch.Moved += f => { if (f.Travel > Pulled) puller = f; };
        touch.Released += f =>
        {
            if (puller != null) LetGo(Input.TouchAt(f.Position)?.Get<PileBase>());
            else if (putsBack) OnPress();
            putsBack = false;
        };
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

    /// <summary>A screw that doesn't fit there goes back to its own post.</summary>
    void Drop(PileBase? over)
    {
        if (Contain.currentPile != this || scewOnArray is not [{ inFirstPost: true } s, ..]) return;
        // where it is pulled counts, not what was tapped before
        Contain.Taps.Forget();
        bool fits = over != null && Contain.Board.MoveCount(Index, over.Index) > 0;
        // a quick hand lets go before the screw is up
        if (s.InMotion) { (fits ? over! : this).OnPress(true); return; }
        if (fits && over!.IsOpen) { over.OnPress(); return; }
        // above its own post it waits for the other one, or goes down
        s.MoveScew(firstPost, BackTime, () =>
        {
            s.View.Hovers = true;
            if (!fits && Contain.currentPile == this && !Contain.IsPressKept) OnPress(true);
        });
        if (fits) over!.OnPress(true);
    }
}
