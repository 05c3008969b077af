/*
 * Shows a bomb's countdown and plays its two endings, while the board keeps the real count. A
 * landed move reaches CheckExtralHandle, which either defuses the bomb or lowers the number shown;
 * at zero the board is told the level is lost, and the bang and the losing screen follow. Init
 * must run first, with the carrying screw already linked. Defusing by a move or by a booster ends
 * in PlayAnimEnd.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>A bomb on a screw: each move counts it down; completing a pile of its colour defuses it.</summary>
public sealed class BoomExtral : ExtralPlayBase
{
    const float Appearing = .7f, FuseTime = .5f, LoseAfter = .6f, DefusePause = .12f, Leaving = .4f;
    const int Hurry = 3;

    public int timeCoolDown { get; private set; }
    public bool wasComplete { get; private set; }
    Label coolDownTxt = null!;
    public override Picture iconItem => ObstacleArt.Bomb;

    public override void Init(ExtralPlayData data, int id, GamePlayController play)
    {
        base.Init(data, id, play);
        timeCoolDown = Board.MovesLeft(id);
        // Taken back once the defused bomb has shrunk away, so the two must stay paired.
        data.scewParent!.View.Hanging++;
        body = Object.Add("bomb", o =>
        {
            o.Position = At(59, 30);
            o.Show(ObstacleArt.Bomb);
            coolDownTxt = o.Title($"{timeCoolDown}", 0, At(0, 4).Y, 58, Pal.Ink.Shadow);
            coolDownTxt.Object.Order = 1;
            o.Scale = new(.001f);
            o.ScaleTo(1, Appearing).Eased(Eases.OutBack);
        });
    }

    public override void CheckExtralHandle(StackMove move, PileBase stand)
    {
        // Defusing is tested first, so a bomb listed in both sets doesn't tick.
        if (move.DefusedBombs.Contains(id)) PlayAnimEnd();
        else if (move.TickedBombs.Contains(id)) ShowCoolDown();
    }

    /// <summary>Counts one move, though none was made.</summary>
    public void ActiveCoolDown() { if (Board.CountDown(id)) ShowCoolDown(); }

    void ShowCoolDown()
    {
        if (wasComplete) return;
        // The board has already counted; this lowers the shown copy, so it must run once per
        // count.
        timeCoolDown--;
        Log.Info("ActiveCoolDown");
        Play.Music.PlayOneShot(ScrewSounds.Tick, MusicManagerGameBase.SourceAudio.Effect);
        coolDownTxt.Text = $"{timeCoolDown}";
        // Back to full size first, or a punch cut short by the next would leave the number scaled.
        coolDownTxt.Object.Scale = System.Numerics.Vector2.One;
        coolDownTxt.Object.Punch(.3f, .16f);
        if (timeCoolDown <= Hurry) Play.tut_RemoveBoom_Booster.StartTut();
        // Equality starts the endless pulse a single time. From 5, the tick to 4 does nothing
        // more, 3 starts the pulse and the tutorial, 2 and 1 call the tutorial again, and 0 sets
        // the bomb off.
        if (timeCoolDown == Hurry) body.ScaleTo(1.1f, .35f).Loop();
        if (timeCoolDown <= 0) EndExtral(false);
    }

    /// <summary>Defused, or set off: then the level is lost at once, and the bang follows.</summary>
    public override void EndExtral(bool isDone)
    {
        if (wasComplete || state == StateExtral.Fail) return;
        if (isDone) { PlayAnimEnd(); return; }
        Board.Lose();
        // The board has the last word: unless it now counts as lost, the bomb keeps its state and
        // nothing explodes.
        if (Board.Outcome != StackOutcome.Lost) return;
        base.EndExtral(isDone);
        Run(ShowVFX());
    }

    IEnumerator<Wait> ShowVFX()
    {
        yield return Wait.Seconds(FuseTime);
        body.KillTweens();
        body.SetActive(false);
        var board = Play.playerContain.Object;
        var at = data.scewParent!.Object.Position;
        // Added to the board because the bomb's own body has just been switched off. The losing
        // screen comes 0.5 + 0.6 = 1.1 seconds after the bomb was set off.
        board.Add("bang", o =>
        {
            (o.Position, o.Order, o.Scale) = (at, 500, new(.3f));
            o.Show(ObstacleArt.Bang);
            o.ScaleTo(1.5f, .22f).Eased(Eases.OutQuad);
            o.FadeTo(0, .35f).After(.16f).Then(o.Destroy);
        });
        board.Burst(at, Pal.Tangerine, 12, 900, 30);
        board.Burst(at, Pal.Ink, 10, 700, 30);
        Scene.Camera.Shake(26, .5f);
        Play.Music.PlayOneShot(ScrewSounds.Explosion, MusicManagerGameBase.SourceAudio.Effect);
        yield return Wait.Seconds(LoseAfter);
        Play.gameScene.ShowLevelLoseFunc();
    }

    public override void PlayAnimEnd()
    {
        // Tests this flag and not the state, because DestroyExtrals sets Success before calling
        // here.
        if (wasComplete) return;
        Board.Remove(id);
        (state, wasComplete) = (StateExtral.Success, true);
        Succeed(ExtralSuccessHandle());
        // Last, since it reads the states of all obstacles and this one must already count as
        // cleared.
        base.PlayAnimEnd();
    }

    IEnumerator<Wait> ExtralSuccessHandle()
    {
        yield return Wait.Seconds(DefusePause);
        // Ends the pulse, which would otherwise work against the shrinking.
        body.KillTweens();
        Play.Music.PlayOneShot(Sounds.Pop, MusicManagerGameBase.SourceAudio.Effect);
        body.ScaleTo(.001f, Leaving).Eased(Eases.InBack).Then(() => { body.SetActive(false); data.scewParent!.View.Hanging--; });
    }
}
