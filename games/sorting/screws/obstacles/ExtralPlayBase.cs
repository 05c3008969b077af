using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Created, active, cleared by the player or a booster, set off.</summary>
public enum StateExtral { Appear, Life, Success, Fail }

partial class ExtralPlayData
{
    /// <summary>What carries the obstacle in the running level.</summary>
    internal ScewBase? scewParent;
    internal PileBase? pileParent;
}

/// <summary>An extra piece on a screw or a pile. The board knows what it does to the rules; this shows it.</summary>
public abstract class ExtralPlayBase : Component
{
    const float Rattling = 1, RattleAngle = 9;

    /// <summary>Its place in the level's document and on the board.</summary>
    public int id { get; private set; }
    public ExtralPlayData data { get; private set; } = null!;
    public StateExtral state { get; protected set; }
    public SceneObject body { get; protected set; } = null!;
    public abstract Picture iconItem { get; }
    public bool isReady { get; set; }
    protected Routine? m_ExtralSuccess;
    protected GamePlayController Play { get; private set; } = null!;
    protected StackBoard Board => Play.playerContain.Board;

    public virtual void Init(ExtralPlayData data, int id, GamePlayController play)
    {
        (this.data, this.id, Play, state) = (data, id, play, StateExtral.Appear);
        data.scewParent?.extrals.Add(this);
        data.pileParent?.extrals.Add(this);
    }

    public virtual void ApearExtral() => PlayAnimAppear();
    public virtual void PlayAnimAppear() => state = StateExtral.Life;

    /// <summary>A move has landed.</summary>
    public abstract void CheckExtralHandle(StackMove move, PileBase stand);

    /// <summary>A move was taken back. Bombs give no count back, and opened locks stay open.</summary>
    public virtual void ReturnExtralHandle() { }
    public void ReturnExtral() { if (state == StateExtral.Life) ReturnExtralHandle(); }
    /// <summary>For kinds that can come again, on a screw or a pile.</summary>
    public virtual void ReAppearExtral(int idBird, int idStand) { }

    /// <summary>Each step of its life.</summary>
    protected virtual void OnUpdate() { }
    protected override void OnStep() { if (state == StateExtral.Life) OnUpdate(); }

    public virtual void EndExtral(bool isDone) => state = isDone ? StateExtral.Success : StateExtral.Fail;

    public virtual void DestroyExtrals()
    {
        state = StateExtral.Success;
        PlayAnimEnd();
    }

    /// <summary>Cleared, by the player or a booster.</summary>
    public virtual void PlayAnimEnd() => Play.extralPlayController.CheckAllExtralSuccess();

    /// <summary>No, this holds.</summary>
    public void Rattle()
    {
        body.Turn = 0;
        body.Change(Rattling, t => body.Turn = RattleAngle * (1 - t) * MathF.Sin(t * 10 * MathF.PI)).Eased(Eases.Linear);
    }

    /// <summary>Whatever it held or counted, it no more does: the rules forget it. Its picture stays.</summary>
    public virtual void ResetExtral() => Board.Remove(id);

    protected void Succeed(IEnumerator<Wait> steps)
    {
        m_ExtralSuccess?.Stop();
        m_ExtralSuccess = Run(steps);
    }

    protected override void OnDestroyed() => m_ExtralSuccess?.Stop();

    /// <summary>A place on its carrier, given as in the drawings.</summary>
    protected Vector2 At(float x, float y) => new Vector2(x, -y) / Scene.Camera.Unit;
}
