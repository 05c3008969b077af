using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Chains a screw until a pile of the key's colour is complete: then the key flies in.</summary>
public sealed class LockExtral : ExtralPlayBase
{
    const float Appearing = .7f, Pause = .6f, KeyUp = 1, KeyIn = .7f, KeySwell = 1.7f, KeyArc = .8f;

    /// <summary>Who waits for it sees it fly faster.</summary>
    const float Hurry = .5f;
    float Pace => Play.playerContain.IsPressKept ? Hurry : 1;

    public int idScewHaskey { get; private set; }
    public ScewBase? scewHaskey { get; private set; }
    public PileBase? pileHaskey { get; private set; }
    SceneObject key = null!, aura = null!, bow = null!;
    public override Picture iconItem => ObstacleArt.LockBody(idScewHaskey);

    public override void Init(ExtralPlayData data, int id, GamePlayController play)
    {
        base.Init(data, id, play);
        var scew = data.scewParent!;
        scew.isLockMove = true;
        scew.View.Hanging++;
        idScewHaskey = Board.Obstacle(id).Value;
        body = Object.Add("lock", o =>
        {
            o.Show(ObstacleArt.Chain);
            aura = o.Add("aura", At(56, 34), a => a.Show(ObstacleArt.Aura));
            bow = o.Add("bow", At(56, 30), b => b.Show(ObstacleArt.LockBow));
            o.Add("body", At(56, 30)).Show(ObstacleArt.LockBody(idScewHaskey), 1);
            o.Scale = new(.001f);
            o.ScaleTo(1, Appearing).Eased(Eases.OutBack);
        });
        scewHaskey = FindKeyScrew();
        (scewHaskey?.Hook ?? Object).Add("key", o =>
        {
            key = o;
            (o.Position, o.Order, o.Scale) = (At(50, 30), 101, new(.001f));
            o.Show(ObstacleArt.Key);
            o.ScaleTo(1, Appearing).Eased(Eases.OutBack);
        });
        if (scewHaskey != null) scewHaskey.View.Hanging++;
    }

    /// <summary>The one the document names; else the first of that colour, pile by pile from the top.</summary>
    ScewBase? FindKeyScrew()
    {
        var piles = Play.playerContain.currentPileInGame;
        if (data.extralValues is { Length: > 2 } v && (int)v[2] is var p && (uint)p < piles.Count && piles[p].scewOnArray.ElementAtOrDefault((int)v[1]) is { } named) return named;
        return piles.SelectMany(q => q.scewOnArray).FirstOrDefault(s => s.id == idScewHaskey);
    }

    protected override void OnStep() => aura.Turn += 1;

    public override void CheckExtralHandle(StackMove move, PileBase stand)
    {
        if (!move.OpenedLocks.Contains(id)) return;
        (pileHaskey, state) = (stand, StateExtral.Success);
        Log.Info("=============== KeyOK ");
        Succeed(ExtralSuccessHandle());
    }

    /// <summary>The key rises over the finished pile, flies into the lock and turns; the screw is free when the chain has dropped.</summary>
    IEnumerator<Wait> ExtralSuccessHandle()
    {
        yield return Wait.Seconds(Pause * Pace);
        float up = KeyUp * Pace;
        var size = key.WorldScale;
        key.MoveTo(Play.playerContain.Object);
        (key.Scale, key.Order) = (size, 450);
        if (scewHaskey != null) scewHaskey.View.Hanging--;
        key.MoveTo(pileHaskey!.firstPost, up).Eased(Eases.InOutSine);
        key.TurnTo(-360, up);
        key.ScaleTo(size * KeySwell, up).Eased(Eases.OutBack);
        yield return Wait.Seconds(up);
        float over = KeyIn * Pace;
        var from = key.Position;
        // the lock may be on its way itself, under a run that moves
        key.Change(over, t => key.Position = Vector2.Lerp(from, bow.WorldPosition, t) + new Vector2(0, KeyArc * 4 * t * (1 - t))).Eased(Eases.InOutBack);
        key.ScaleTo(size, over).Eased(Eases.InQuad);
        yield return Wait.Seconds(over);
        Open();
    }

    void Open()
    {
        Play.Music.PlayOneShot(ScrewSounds.Unlock, MusicManagerGameBase.SourceAudio.Effect);
        bow.MoveBy(At(0, -16), .12f).Eased(Eases.OutQuad);
        bow.TurnTo(-24, .12f);
        Play.playerContain.Object.Burst(Object.WorldPosition, Pal.Honey, 8, 420);
        key.ScaleTo(.001f, .2f).After(.1f).Then(() => key.SetActive(false));
        body.MoveBy(At(0, 60), .35f).After(.14f).Eased(Eases.InQuad);
        body.FadeTo(0, .3f).After(.18f).Then(() => body.SetActive(false));
        Free();
    }

    void Free()
    {
        data.scewParent!.isLockMove = false;
        data.scewParent.View.Hanging--;
    }

    public override void ResetExtral() { if (Board.Remove(id)) data.scewParent!.isLockMove = false; }

    /// <summary>By the booster: lock and key shrink away, then the screw is free.</summary>
    public override void PlayAnimEnd()
    {
        // one whose key is on its way opens by itself
        if (!Board.Remove(id)) return;
        key.ScaleTo(.001f, Appearing).Eased(Eases.InBack).Then(() =>
        {
            key.SetActive(false);
            if (scewHaskey != null) scewHaskey.View.Hanging--;
        });
        body.ScaleTo(.001f, Appearing).Eased(Eases.InBack).Then(() =>
        {
            body.SetActive(false);
            Free();
        });
    }
}
