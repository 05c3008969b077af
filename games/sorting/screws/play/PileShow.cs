using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

// What a pile shows beside its screws: flashes, the stars of a complete one, the cheer of a won board, the signs of the first levels.
partial class PileBase
{
    const float LargestStars = 1.25f, StarsShare = .8f, CheerTime = .7f, CheerHeight = 110, CheerTurn = 480;
    SceneObject? stars;

    /// <summary>The nuts flash from the bottom up, then stars come over the tip.</summary>
    void Celebrate()
    {
        Shine(.75f);
        Music.PlayOneShot(ScrewSounds.Finished(Contain.currentPileInGame.Count(p => p.IsCompleted)), MusicManagerGameBase.SourceAudio.Effect);
        Haptic.Selection();
        ShowStars(true);
    }

    /// <summary>A flash runs up the nuts.</summary>
    void Shine(float strength)
    {
        // before a level's screws appear there are none to light up
        var all = Contain.sumScewCurrent == 0 ? [] : scewOnArray;
        for (int i = 0; i < all.Length; i++)
        {
            var view = all[^(i + 1)].View;
            view.Object.Change(.26f, t => view.Flash = strength * MathF.Sin(t * MathF.PI)).After(i * .04f);
        }
    }

    /// <summary>The level is won: the nuts spin apart along the thread and together again.</summary>
    internal void Cheer(float after)
    {
        var all = scewOnArray;
        for (int i = 0; i < all.Length; i++)
        {
            var s = all[i];
            var seat = lsPost[s.idIndex];
            float way = Units(CheerHeight) * (all.Length - 1 - i) / all.Length;
            s.Object.Change(CheerTime, t =>
            {
                // the rod shows between them while they are apart
                if (t < 1) Unseat(s); else Seat(s);
                s.Object.Position = seat + new Vector2(0, way * MathF.Sin(t * MathF.PI));
                (s.View.IsTurning, s.View.Turn) = (t < 1, CheerTurn * t);
            }).After(after).Eased(Eases.InOutSine);
        }
        stars?.Punch(.2f, CheerTime).After(after);
    }

    /// <summary>The stars show exactly while the pile is complete.</summary>
    public void ShowStars(bool on)
    {
        stars?.Destroy();
        stars = null;
        if (!on) return;
        Object.Add("stars", 0, (-PostArt.TipY(pileData.numSlot) + 42) / Scene.Camera.Unit, o =>
        {
            stars = o;
            o.Order = 90;
            // finished neighbours don't touch, and the huge posts of the first levels keep theirs on the board
            float size = MathF.Min(StarsShare, LargestStars / Object.Scale.X);
            o.Scale = new(.001f);
            o.Show(SignArt.Stars);
            o.ScaleTo(1.25f * size, .14f).After(.2f).Eased(Eases.OutQuad).Then(() => o.ScaleTo(size, .1f));
        });
        var at = Above(-PostArt.TipY(pileData.numSlot) + 30);
        Object.Parent!.Burst(at, StackArt.Hues[Contain.Board.TopColour(Index)], 11, 560);
    }

    // ------------------------------------------------------------------ signs of the first levels

    const int LastLevelWithSigns = 4;
    SceneObject? sign;

    /// <summary>Tells whether the lifted screw may come here.</summary>
    public void HandleOnOffSprite(bool onOff)
    {
        if (UseProfile.CurrentLevel > LastLevelWithSigns) return;
        sign?.Destroy();
        sign = null;
        if (!onOff) return;
        var board = Contain.Board;
        var lifted = Contain.currentPile;
        bool full = board.Room(Index) == 0;
        if (!full && lifted == null) return;
        bool differs = !full && board.TopRun(Index) > 0 && board.TopColour(Index) != board.TopColour(lifted!.Index);
        Object.Add("sign", 0, (-PostArt.TipY(pileData.numSlot) + 66) / Scene.Camera.Unit, o =>
        {
            sign = o;
            o.Order = 95;
            o.Scale = new(.001f);
            o.Show(full ? SignArt.Full : differs ? SignArt.Differs : SignArt.Fits);
            o.ScaleTo(1, .18f).Eased(Eases.OutBack);
        });
    }
}
