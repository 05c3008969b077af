using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>One level is one load of its scene. This holds the level's parts and starts them in order.</summary>
public sealed class GamePlayController : Singleton<GamePlayController>
{
    public PlayerContain playerContain = null!;
    public GameScene gameScene = null!;
    public ReturnController returnController = null!;
    public ExtralPlayController extralPlayController = null!;
    public CameraScale cameraScale = null!;
    public TutorialFunController tutLevel_1 = null!, tutLevel_2 = null!, tut_BoosterRedo = null!, tut_BoosterAddPile = null!,
        tut_Extral_Boom = null!, tut_Extral_Lock = null!, tut_RemoveBoom_Booster = null!, tut_RemoveLock_Booster = null!;

    public MusicManagerGameBase Music { get; internal set; } = null!;
    /// <summary>Won or lost: the board decides it with the move itself.</summary>
    public bool isLevelEnd => playerContain.Board.Outcome != StackOutcome.Playing;

    TutorialFunController[] Tutorials => [tutLevel_1, tutLevel_2, tut_BoosterRedo, tut_BoosterAddPile,
        tut_Extral_Boom, tut_Extral_Lock, tut_RemoveBoom_Booster, tut_RemoveLock_Booster];

    /// <summary>It goes with its scene: the next level has its own.</summary>
    public GamePlayController() => m_DontDestroyOnLoad = false;

    protected override void OnAwake() => Init();

    public void Init()
    {
        returnController.Init(playerContain);
        playerContain.Init();
        gameScene.Init();
        extralPlayController.Init();
        cameraScale.Init();
        foreach (var t in Tutorials) t.Init();
    }

#if DEBUG
    /// <summary>Leafs through the levels for whoever checks them.</summary>
    public IEnumerator<Wait> TestLevel()
    {
        yield return Wait.Seconds(3);
        UseProfile.CurrentLevel++;
        Session.Load(ScrewScene.Name);
    }
#endif
}
