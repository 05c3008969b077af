using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

// Presses on a pile, and the screws they send about.
partial class PileBase
{
    const float Nodding = .32f, NodAngle = 2;
    const float LiftTime = .3f, SortTime = .5f, GlideTime = .3f, DownTime = .3f;
    /// <summary>A screw follows the one before it after this time, and needs so much longer to come up.</summary>
    const float Between = .02f, UpEach = .2f;
    /// <summary>After the move that wins nobody wants to wait: a long run comes up closer together, but no faster than the eye can follow.</summary>
    const float LastUp = .5f;
    /// <summary>Share of a landing nut's blow that the next one below feels, and how long it takes there.</summary>
    const float BlowLeft = .75f, BlowEach = .03f;

    /// <summary>A press that comes too early is felt at once and counts in its turn.</summary>
    public void OnPress() => OnPress(false);

    /// <param name="twice">Counts also as the second half of a double tap.</param>
    void OnPress(bool twice)
    {
        if (Play.isLevelEnd || !Contain.Taps.Tap(this, twice)) Feel();
    }

    /// <summary>A press counts now. A screw whose lock is still falling off can't be lifted yet.</summary>
    internal bool IsOpen => Contain.allScewInitDone && !Contain.wasTouchPile && CanTouchMove &&
        (Contain.currentPile != null || scewOnArray is not [{ isLockMove: true } top, ..] || Contain.Board.IsLocked(top.Piece));

    void Feel()
    {
        Nod();
        if (Contain.Board.Count(Index) > 0) Shine(.25f);
    }

    internal void Press()
    {
        var c = Contain;
        if (Play.isLevelEnd) return;
        if (IsCompleted)
        {
            Nod();
            Shine(.3f);
            return;
        }
        c.wasTouchPile = true;
        if (c.currentPile is not { } source)
        {
            Log.Info("OnSelect1");
            Choose();
        }
        else
        {
            // the first lesson keeps its screw up
            if (source == this && c.Level == 1) return;
            c.HandleShowTutXV(false);
            if (source != this)
            {
                Log.Info("OnSelect");
                HandleCheckScewChangePile(source);
            }
            else
            {
                Log.Info("OnSelect1");
                bool wasLifted = GetIndexScewInFirstPost >= 0;
                c.HandleCallAllSort();
                c.currentPile = null;
                // a lock had held the screw; by now it may be open
                if (wasLifted) Music.PlayScrewInSound(); else Choose();
            }
        }
        Play.tutLevel_1.NextTut();
        Play.tutLevel_2.NextTut();
    }

    /// <summary>Nothing to take here: the post only shows that it felt the press.</summary>
    void Nod()
    {
        Object.Change(Nodding, t => Object.Turn = NodAngle * (1 - t) * MathF.Sin(t * 4 * MathF.PI)).Eased(Eases.Linear);
        Music.PlayOneShot(Sounds.Click, MusicManagerGameBase.SourceAudio.Effect);
    }

    void Choose()
    {
        if (Contain.Board.Count(Index) == 0) Nod();
        if (!OnChoicePile()) return;
        Contain.HandleShowTutXV(true);
        Music.PlayScrewOutSound();
    }

    /// <summary>Lifts the top screw and selects this pile. A locked one only shakes its lock.</summary>
    public bool OnChoicePile()
    {
        if (GetScewSameEnd(true) is not [var top, ..]) return false;
        if (top.isLockMove)
        {
            top.extrals.FirstOrDefault()?.Rattle();
            Music.PlayOneShot(ScrewSounds.Locked, MusicManagerGameBase.SourceAudio.Effect);
            return false;
        }
        top.inFirstPost = true;
        top.ShowAnim(ScewBase.ROTATE_RIGHT);
        Unseat(top);
        top.SetOrder(true);
        top.LocalMove(this, firstPost, LiftTime, () => (top.View.Hovers, top.View.Post) = (true, null));
        Contain.currentPile = this;
        return true;
    }

    /// <summary>Puts a lifted screw back into its slot.</summary>
    public void HandleSortScew()
    {
        if (GetIndexScewInFirstPost is var i && i < 0) return;
        var s = scewOnArray[i];
        s.inFirstPost = false;
        s.ShowAnim(ScewBase.ROTATE_LEFT);
        s.LocalMove(this, lsPost[s.idIndex], SortTime, () => { Seat(s); s.SetOrder(false); });
    }

    /// <summary>The run on top of the source comes here, if it may; otherwise this pile is selected instead.</summary>
    public void HandleCheckScewChangePile(PileBase source)
    {
        var board = Contain.Board;
        if (board.Room(Index) == 0)
        {
            Log.Info("Move1");
            Contain.HandleCallAllSort();
            HandleErrorSort();
            return;
        }
        Log.Info("Move2");
        Play.tut_BoosterRedo.StartTut();
        Play.tut_RemoveLock_Booster.StartTut();
        bool locked = GetScewSameEnd(true) is [{ isLockMove: true }, ..];
        if (locked) Log.Warn($"A lock holds the screws of post {source.Index}");
        if (board.Move(source.Index, Index) is { } move)
        {
            Contain.currentPile = null;
            // before a lock a screw may have stayed up that isn't part of the move
            foreach (var p in Contain.currentPileInGame) if (p != this) p.HandleSortScew();
            if (move.Outcome == StackOutcome.Won) Contain.Win();
            Send(source, move);
            return;
        }
        if (locked || board.TopRun(source.Index) == 0) Log.Warn($"No screw can leave post {source.Index}");
        // before a lock that stands in the way the lifted screw stays up
        if (!locked) Contain.HandleCallAllSort();
        HandleErrorSort();
    }

    /// <summary>The move failed: this pile is selected, its top screw lifted or its lock shaken.</summary>
    public void HandleErrorSort()
    {
        Contain.currentPile = Contain.Board.Count(Index) > 0 ? this : null;
        Choose();
    }

    void Send(PileBase source, StackMove move)
    {
        int free = Contain.Board.Room(Index);
        float upEach = move.Outcome == StackOutcome.Won ? MathF.Min(UpEach, LastUp / move.Count) : UpEach;
        for (int i = 0; i < move.Count; i++)
        {
            var s = Contain.Scews[move.Pieces[i]];
            int slot = free + move.Count - 1 - i;
            bool last = i == move.Count - 1;
            Travel(s, source, i * Between, i * upEach, slot, () =>
            {
                if (last) Arrived(move);
            });
        }
    }

    /// <summary>Up the old post, over, and down into a slot of this one.</summary>
    void Travel(ScewBase s, PileBase from, float wait, float upTime, int slot, Action landed)
    {
        // no longer lifted: nobody may put it back now
        (s.isMoving, s.inFirstPost) = (true, false);
        s.View.Hovers = false;
        s.ShowAnim(ScewBase.ROTATE_RIGHT);
        s.Object.Rest(wait).Then(() =>
        {
            from.Unseat(s);
            s.SetOrder(true);
            s.LocalMove(from, from.firstPost, upTime, () =>
            {
                Music.PlayOneShot(ScrewSounds.Glide, MusicManagerGameBase.SourceAudio.Effect);
                s.MoveScew(firstPost, GlideTime, () =>
                {
                    Music.PlayScrewInSound();
                    s.ShowAnim(ScewBase.ROTATE_LEFT);
                    s.LocalMove(this, lsPost[slot], DownTime, () =>
                    {
                        (s.idIndex, s.isMoving) = (slot, false);
                        s.SetOrder(false);
                        Seat(s);
                        s.Land();
                        Bear(s);
                        landed();
                    });
                });
            });
        });
    }

    /// <summary>The blow of a nut that lands runs down through those below it.</summary>
    void Bear(ScewBase landed)
    {
        foreach (var s in scewOnArray)
            if (s.idIndex - landed.idIndex is var deep and > 0 && !s.isMoving) s.Squeeze(BlowLeft / deep, deep * BlowEach);
    }

    /// <summary>The whole run has landed: now the player sees what the move did.</summary>
    void Arrived(StackMove move)
    {
        if (move.Completed) Celebrate();
        Contain.HandleCheckWin();
        HandleCheckExtral(move);
        Play.gameScene.RemindWhenStuck();
    }

    public void HandleCheckExtral(StackMove move) => Play.extralPlayController.CheckExtrals(move, this);

    /// <summary>An undone move: its screws come back from the other pile, the one that arrived last first.</summary>
    internal void BackTurn(PileBase pileOld, StackMove move)
    {
        HandleSortScew();
        pileOld.ShowStars(false);
        int slot = Contain.Board.Room(Index);
        for (int i = 0; i < move.Count; i++)
        {
            int last = move.Count - 1 - i;
            Travel(Contain.Scews[move.Pieces[last]], pileOld, i * Between, (i + 1) * UpEach, slot + last, () => { });
        }
    }
}
