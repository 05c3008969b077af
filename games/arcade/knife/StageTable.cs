using static Tessarine.Games.Arcade.Knives.LerpType;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>How the stages of a range are drawn. Of each pair the upper bound is excluded, unless both are equal.</summary>
/// <param name="MinState">The entry serves stages from here.</param>
/// <param name="MaxState">To here, excluded.</param>
/// <param name="CoinFrequency">The chance that there are coins at all; so for the other two.</param>
public sealed record NormalStateConfig(
    int MinState, int MaxState,
    int MinKnifeNumber, int MaxKnifeNumber,
    int MinTargetRotatingSpeed, int MaxTargetRotatingSpeed,
    float CoinFrequency, int minCoinNumber, int maxCoinNumber,
    float StaticKnifeFrequency, int minStaticKnifeNumber, int maxStaticKnifeNumber,
    float ObstacleFrequency, int minObstacleNumber, int maxObstacleNumber,
    params LerpType[] LerpTypes)
{
    const int Slowest = 80, Fastest = 130;

    public StagePlan Draw(Random chance)
    {
        int Between(int min, int max) => min >= max ? min : chance.Next(min, max);
        int Perhaps(float frequency, int min, int max) => chance.NextSingle() <= frequency ? Between(min, max) : 0;
        int knives = Between(MinKnifeNumber, MaxKnifeNumber), speed = Between(MinTargetRotatingSpeed + Slowest, MaxTargetRotatingSpeed + Fastest);
        return new(knives, speed, LerpTypes, Perhaps(CoinFrequency, minCoinNumber, maxCoinNumber),
            Perhaps(StaticKnifeFrequency, minStaticKnifeNumber, maxStaticKnifeNumber), Perhaps(ObstacleFrequency, minObstacleNumber, maxObstacleNumber));
    }
}

/// <summary>A boss takes the disc's place, with exact numbers.</summary>
/// <param name="Face">Which of the pictures he has.</param>
public sealed record BossStateConfig(string BossName, BossFace Face, int FinishedState, int KnifeNumber, int MinRotatingSpeed, int MaxRotatingSpeed,
    int CoinNumber, int StaticKnifeNumber, int ObstacleNumber, params LerpType[] LerpTypes)
{
    public StagePlan Draw(Random chance) =>
        new(KnifeNumber, MinRotatingSpeed >= MaxRotatingSpeed ? MinRotatingSpeed : chance.Next(MinRotatingSpeed, MaxRotatingSpeed), LerpTypes, CoinNumber, StaticKnifeNumber, ObstacleNumber, this);
}

public enum BossFace { Cheese, Cookie, Melon, Clock, Waffle, Pizza, Orange, Drum, Donut, Moon }

/// <summary>All stages, gentle to wild. A player who only reckons with the disc's present speed passes stage 5 in most runs, stage 20 in few.</summary>
public static class StageTable
{
    public const int BossesApart = 4;
    /// <summary>A run may begin here again.</summary>
    public static readonly int[] listSavedState = [3];

    public static readonly NormalStateConfig[] listNormalStateConfig =
    [
        //  stages     knives  speed        coins         fixed blades    guards
        new(1, 3,       5, 7,  -20, -20,    .9f, 1, 4,     0, 0, 0,        0, 0, 0,      EaseInOutQuad),
        new(3, 5,       6, 8,  -20, -15,    .8f, 1, 4,    .5f, 1, 2,       0, 0, 0,      EaseInOutQuad),
        new(5, 8,       6, 8,  -15, -10,    .7f, 1, 4,    .5f, 1, 3,      .3f, 1, 2,     EaseInOutQuad, EaseOutQuad),
        new(8, 12,      7, 9,  -20, -15,    .7f, 1, 4,    .5f, 1, 2,      .3f, 1, 2,     EaseInOutQuad, EaseOutQuad),
        new(12, 16,     7, 9,  -15, -10,    .6f, 1, 5,    .6f, 1, 2,      .4f, 1, 2,     EaseInOutQuad, EaseOutQuad),
        new(16, 20,     7, 9,  -10, -5,     .6f, 1, 5,    .6f, 1, 3,      .4f, 1, 2,     EaseInOutQuad, EaseOutQuad),
        new(20, 24,     7, 9,  -10, -5,     .6f, 1, 5,    .6f, 1, 3,      .4f, 1, 3,     EaseInOutQuad, EaseOutQuad, EaseOutCubic),
        new(24, 28,     8, 10, -10, -5,     .6f, 2, 5,    .6f, 1, 3,      .4f, 1, 3,     EaseInOutQuad, EaseOutQuad, EaseOutCubic),
        new(28, 32,     8, 10, -10, 0,      .6f, 2, 5,    .6f, 1, 3,      .4f, 1, 3,     EaseInOutQuad, EaseOutQuad, EaseOutCubic, EaseInQuad),
        new(32, 36,     8, 10, -5, 5,       .6f, 2, 5,    .6f, 1, 4,      .4f, 1, 3,     EaseInOutQuad, EaseOutQuad, EaseOutCubic, EaseInQuad),
        new(36, 44,     8, 10, -5, 5,       .6f, 2, 6,    .6f, 1, 4,      .5f, 1, 3,     EaseInOutQuad, EaseOutQuad, EaseOutCubic, EaseInOutCubic, EaseInQuad),
        new(44, int.MaxValue, 8, 11, -5, 10, .6f, 2, 6,   .6f, 1, 4,      .5f, 1, 3,     EaseInOutQuad, EaseInOutCubic, EaseOutCubic, EaseInQuad, Liner),
    ];

    public static readonly BossStateConfig[] listBossStateConfig =
    [
        new("Big Cheese", BossFace.Cheese, 3, 7, 70, 100, 5, 0, 0, EaseInOutQuad),
        new("Captain Crumb", BossFace.Cookie, 7, 8, 70, 110, 5, 0, 0, EaseInOutQuad, EaseOutQuad),
        new("Miss Melon", BossFace.Melon, 11, 8, 75, 105, 5, 1, 0, EaseInOutQuad, EaseOutQuad),
        new("Tick Tock", BossFace.Clock, 15, 8, 80, 115, 6, 0, 1, EaseInOutQuad, EaseOutQuad),
        new("Sir Waffle", BossFace.Waffle, 19, 8, 85, 120, 6, 1, 0, EaseInOutQuad, EaseOutQuad),
        new("Pizza Pete", BossFace.Pizza, 23, 9, 80, 110, 6, 0, 1, EaseInOutQuad, EaseOutQuad),
        new("Lady Orange", BossFace.Orange, 27, 9, 85, 115, 7, 1, 0, EaseInOutQuad, EaseOutQuad, EaseOutCubic),
        new("Boom Boom", BossFace.Drum, 31, 10, 85, 115, 7, 0, 1, EaseInOutQuad, EaseOutQuad),
        new("Don Ut", BossFace.Donut, 35, 10, 80, 110, 8, 1, 0, EaseInOutQuad, EaseInOutCubic, EaseOutQuad),
        new("Old Moon", BossFace.Moon, 39, 10, 80, 115, 8, 1, 1, EaseInOutQuad, EaseInOutCubic, EaseOutQuad),
    ];

    public static NormalStateConfig Normal(int stage) => listNormalStateConfig.First(c => c.MinState <= stage && stage < c.MaxState);

    /// <summary>After the last entry they come again in turn, still every fourth stage.</summary>
    public static BossStateConfig Boss(int stage)
    {
        int number = (stage - listBossStateConfig[0].FinishedState) / BossesApart;
        return listBossStateConfig[Math.Max(0, number) % listBossStateConfig.Length];
    }
}
