/*
 * Hands out MoneyEffect objects for texts, gains and bursts. The Spawn methods get an inactive
 * effect through GetPool, or a new one if none is free, set its place and then start its
 * animation; that order matters, as a following effect measures its offset from the place. World
 * positions go through the camera in Take, while the UI variant takes a stage position and hangs
 * the effect under the given control. Bursts run as a coroutine that sends out one icon after
 * another.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Lines, icons and bursts of coins over the screen. Each comes from a list of effects that are used again.</summary>
public sealed class MoneyEffectController : Component
{
    /// <summary>
    /// FewestCoins and MostCoins are both possible counts: the upper bound of Next is exclusive,
    /// hence the + 1 in the call.
    /// </summary>
    const int Layer = 2400, FewestCoins = 7, MostCoins = 9;
    const float Apart = .04f, Spread = .3f;

    /// <summary>
    /// Effects in poolEffect stay under parentPool; those in poolEffect_UI move from control to
    /// control, so the two aren't mixed.
    /// </summary>
    readonly List<MoneyEffect> poolEffect = [], poolEffect_UI = [];
    public Vector2 posDestination_Enegry { get; private set; }
    public Vector2 posDestination_Coin { get; private set; }
    public Vector2 posDestination_Gem { get; private set; }
    public int Made => poolEffect.Count + poolEffect_UI.Count;

    SceneObject parentPool = null!;

    protected override void OnCreated() => parentPool = Object.Add("effects", o => o.Layer = Layer);

    public void InitState(Vector2 energy, Vector2 coin, Vector2 gem) => (posDestination_Enegry, posDestination_Coin, posDestination_Gem) = (energy, coin, gem);

    public void SpawnEffectText_FlyUp(Vector2 world, string text, SKColor colour, bool isSpawnItemPlayer, bool isFollowObject, SceneObject? objectFollow) =>
        Say(Take(TypeMoveEffect.FlyUp, world), text, colour, isSpawnItemPlayer, isFollowObject, objectFollow);

    /// <summary>Beneath a control, at a place of the stage.</summary>
    public void SpawnEffectText_FlyUp_UI(SceneObject parent, Vector2 position, string text, SKColor colour, bool isSpawnItemPlayer, bool isFollowObject, SceneObject? objectFollow)
    {
        var e = GetPool(poolEffect_UI, TypeMoveEffect.FlyUp);
        // A reused effect may still hang under its last control. Place, scale and layer are set
        // after the move, to hold under the new parent.
        e.Object.MoveTo(parent);
        (e.Object.WorldPosition, e.Object.Scale, e.Object.Layer) = (position, Vector2.One, 1);
        Say(e, text, colour, isSpawnItemPlayer, isFollowObject, objectFollow);
    }

    static void Say(MoneyEffect e, string text, SKColor colour, bool player, bool follow, SceneObject? target)
    {
        if (player) e.SetMoveTextFlyUpTypePlayer(text, colour, follow, target); else e.SetMoveTextFlyUp(text, colour, follow, target);
    }

    public void SpawnEffect_FlyUp(Vector2 world, GiftType item, int amount, SKColor colour, bool isSpawnItemPlayer, bool isFollowObject, SceneObject? objectFollow)
    {
        var e = Take(TypeMoveEffect.FlyUp, world);
        if (isSpawnItemPlayer) e.SetMoveFlyUpCoinPlayer(item, amount, colour, isFollowObject, objectFollow);
        else e.SetMoveFlyUp(item, amount, colour, isFollowObject, objectFollow);
    }

    /// <summary>A burst that flies to a counter; each one tells when it arrives.</summary>
    public void SpawnEffect_GoDestination(Vector2 from, GiftType item, int amount, Action? actionCome, Vector2 to, bool isFollowObject = false, SceneObject? objectFollow = null) =>
        Run(Burst(Session.Looks.Next(FewestCoins, MostCoins + 1), from, item, _ => actionCome, to, isFollowObject, objectFollow));

    /// <summary>The same with a given number, of which only the first one tells.</summary>
    public void SpawnEffect_GoDestination2(Vector2 from, GiftType item, int amount, Action? actionCome, Vector2 to, int NumSpawn, bool isFollowObject = false, SceneObject? objectFollow = null) =>
        Run(Burst(NumSpawn, from, item, i => i == 0 ? actionCome : null, to, isFollowObject, objectFollow));

    /// <summary>
    /// With 9 icons the last sets out 8 * .04 = .32 s after the first, in unscaled time. A count of
    /// 0 sends nothing, so no callback is made.
    /// </summary>
    IEnumerator<Wait> Burst(int count, Vector2 from, GiftType item, Func<int, Action?> come, Vector2 to, bool follow, SceneObject? target)
    {
        for (int i = 0; i < count; i++)
        {
            var at = from + new Vector2(Session.Looks.NextSingle(), Session.Looks.NextSingle()) * Spread;
            Take(TypeMoveEffect.MoveToCome, at).SetUpMoveCome(to, item, come(i), follow, target);
            yield return Wait.Unscaled(Apart);
        }
    }

    MoneyEffect Take(TypeMoveEffect type, Vector2 world)
    {
        var e = GetPool(poolEffect, type);
        e.Object.WorldPosition = Scene.Camera.ToStage(world);
        return e;
    }

    MoneyEffect GetPool(List<MoneyEffect> pool, TypeMoveEffect type)
    {
        // An effect under a control can be destroyed along with it, so dead ones must leave before
        // the search reads them.
        pool.RemoveAll(e => !e.Alive);
        var free = pool.Find(e => e.typeMoveEffect == type && !e.Object.ActiveSelf);
        if (free == null) pool.Add(free = MoneyEffect.Add(parentPool, type));
        // Being active marks the effect as taken until its animation ends.
        free.Object.SetActive(true);
        return free;
    }
}
