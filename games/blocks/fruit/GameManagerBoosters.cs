namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The four boosters: a knife that cuts its way down, a shuffle, three fruits that grow, and a ball that copies what it meets.</summary>
public sealed partial class GameManager
{
    const int Raised = 3;
    const float GivenAfter = .5f, PopApart = .02f, PopTime = .18f;

    public Knife? currentKnife { get; private set; }
    public RainbowBall? currentRainBall { get; private set; }
    /// <summary>Given, and not dropped yet; it appears half a second later.</summary>
    public bool isKnife { get; private set; }
    public bool isRainBall { get; private set; }
    public TockenManagerScript[] tockenManager { get; set; } = [];

    bool HoldsBooster => isKnife || isRainBall;

    public Booster[] Boosters =>
    [
        new("Knife", "Knife", BoosterArt.OnButton(BoosterArt.Knife), () => CanAct(1), GiveKnife),
        new("Shuffle", "Shuffle", BoosterArt.OnButton(BoosterArt.Shuffle), () => CanAct(2), ReshuffleAllFruits),
        new("LevelUps", "LevelUps", BoosterArt.OnButton(BoosterArt.LevelUp), () => CanAct(Raised), () => LevelUpFruits(Raised)),
        new("RainbowBall", "RainbowBall", BoosterArt.OnButton(BoosterArt.RainbowBall), () => CanAct(1), GiveRainbowBall),
    ];

    /// <summary>One that has nothing to act on is refused before it is paid.</summary>
    bool CanAct(int fruits) => !Ended && !HoldsBooster && Released.Count >= fruits;

    // ------------------------------------------------------------------ knife and rainbow ball

    public void GiveKnife() { isKnife = true; Give(KnifeGiven); }
    public void GiveRainbowBall() { isRainBall = true; Give(RainbowBallGiven); }

    /// <summary>The held fruit makes way; the one that was announced comes after the booster.</summary>
    void Give(Action appears)
    {
        EventsManager.BoosterCount++;
        BlockBar(true);
        if (currentFruit is { } held)
        {
            currentFruit = null;
            held.Enabled = false;
            held.Object.ScaleTo(0, .15f).Eased(Eases.InBack).Then(held.Object.Destroy);
        }
        Call(appears, GivenAfter);
    }

    void KnifeGiven() => currentKnife = Object.Add("knife", SpawnLoc).Add(new Knife { MyGM = this });
    void RainbowBallGiven() => currentRainBall = Object.Add("rainbow ball", SpawnLoc).Add(new RainbowBall { MyGM = this });

    /// <summary>Before it has appeared a release drops nothing.</summary>
    bool DropBooster()
    {
        if (currentKnife != null) ReleaseKnife();
        else if (currentRainBall != null) ReleaseRainbowBall();
        else return false;
        BlockBar(false);
        return true;
    }

    public void ReleaseKnife()
    {
        currentKnife?.DropKnife();
        (isKnife, currentKnife) = (false, null);
    }

    public void ReleaseRainbowBall()
    {
        currentRainBall?.DropBall();
        (isRainBall, currentRainBall) = (false, null);
    }

    void BlockBar(bool on) { foreach (var t in tockenManager) t.hintButton.Ready = !on; }

    // ------------------------------------------------------------------ shuffle and level-up

    public void ReshuffleAllFruits()
    {
        Fruit[] all = [.. Released];
        Vector2[] places = [.. all.Select(f => f.Object.Position)];
        Reshuffle(places);
        for (int i = 0; i < all.Length; i++)
        {
            var fruit = all[i];
            Shrink(fruit);
            fruit.MyRigidbody2D.Velocity = default;
            fruit.Object.Position = Jar.Inside(places[i], fruit.raduis);
            fruit.Swell();
            fruit.Look.Grow(PopTime, after: PopTime / 2 + PopApart * i);
        }
        EventsManager.BoosterCount++;
        audioCaller.PlayShuffle();
    }

    void Shrink(Fruit old) => Pile.Add("shrinking", old.Object.Position, o =>
    {
        o.Turn = old.Object.Turn;
        o.ShowTurning(ObjectDataSO.GetFruitData(old.MyType).sprite);
        o.ScaleTo(.01f, PopTime / 2).Eased(Eases.InQuad).Then(o.Destroy);
    });

    public void Reshuffle<T>(T[] array)
    {
        for (int i = 0; i < array.Length; i++)
        {
            int r = chance.Next(i, array.Length);
            (array[i], array[r]) = (array[r], array[i]);
        }
    }

    /// <summary>So many different ones become the next kind; the largest stays what it is.</summary>
    public void LevelUpFruits(int count)
    {
        if (Released.Count < count) return;
        Fruit[] all = [.. Released];
        Reshuffle(all);
        foreach (var old in all[..count])
        {
            var (at, kind) = (old.Object.Position, (FruitType)Math.Min((int)old.MyType + 1, (int)FruitType.WaterMelon));
            Remove(old);
            var made = MakeInJar(kind, at);
            made.Look.Grow(MergeGrows);
            made.Look.Laugh();
            SparkEffect(at, kind);
            Pile.Sparkle(at, 6);
        }
        audioCaller.PlayMerge(FruitType.Apple);
        EventsManager.BoosterCount++;
    }

    // ------------------------------------------------------------------ rewards: one more of it, to be used whenever the player likes

    public void KnifeReward() => tockenManager[0].AddHintBooster(1);
    public void ShuffleReward() => tockenManager[1].AddHintBooster(1);
    public void LevelUpReward() => tockenManager[2].AddHintBooster(1);
    public void RainbowBallReward() => tockenManager[3].AddHintBooster(1);

    public void UpdateTockensUI() { foreach (var t in tockenManager) t.UpdateHintUI(); }
}
