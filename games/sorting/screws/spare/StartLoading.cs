/*
 * Shows a loading screen with tiles to ring, then loads the game scene. Build lays out the parts
 * and hands the bar and the text to StartLoading, whose Init starts two routines side by side. One
 * counts seconds by starting itself anew each round and ends in ChangeScene; the other only moves
 * the dots. The load comes about six seconds after Init: five rounds and one more second.
 */
using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>A bar that creeps for five seconds, and then the next scene.</summary>
public sealed class StartLoading : Component
{
    const int Seconds = 5;

    Routine? waiting;
    public required Label txtLoading;
    public required ProgressBar progressBar;
    public int countSecond { get; private set; }
    public bool wasCoolDown { get; private set; }

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle, .07f);
        GameController.Add(scene);
        TopBar.Add(scene, "", home: () => scene.Session.Load(HomeScreen.Name), tokens: false);
        scene.Stage.Add("loading", o =>
        {
            o.Title("Tile Bar", 540, 330, 156);
            Chimes(o, 540, 1010);
            var tess = Tess.Add(o, 540, 700, 120, Mood.Joy);
            tess.Object.MoveYTo(654, .34f).Eased(Eases.OutQuad).Loop();
            var bar = o.Add("bar").Add<ProgressBar>(b => b.Area = new(170, 1440, 910, 1528));
            var text = o.Title("", 540, 1616, 58);
            o.Add(new StartLoading { progressBar = bar, txtLoading = text });
        });
    }

    /// <summary>Something to play with in the meantime: a pyramid of tiles, each with its bell, the lowest at the bottom left.</summary>
    static void Chimes(SceneObject parent, float x, float y)
    {
        // The first bell of each row, top to bottom. The rows hold 2, 3 and 4 tiles, so they ring
        // 8-9, 5-7 and 1-4: nine bells without a gap.
        int[] firstBells = [8, 5, 1];
        for (int row = 0, kind = 0; row < firstBells.Length; row++)
            for (int i = 0; i < row + 2; i++)
            {
                // Both are declared inside the loop so that each tile's handlers keep their own
                // values. With seven kinds, the eighth and ninth tiles look like the first two.
                int bell = firstBells[row] + i, look = kind++ % TileArt.Kinds;
                // Half the row's width is taken off to centre it: the top row stands at x - 85 and
                // x + 85, the bottom one starts at x - 255.
                parent.Add("tile", x + (i - (row + 1) / 2f) * 170, y + (row - 1) * 166, o =>
                {
                    o.Scale = new(1.12f);
                    o.Show(TileArt.Tile(look));
                    o.Add<Touch>(t => t.Area = Kit.Box(0, 0, TileArt.Size, TileArt.Size)).Pressed += _ =>
                    {
                        o.Scene.Session.Play(Sounds.Match(bell));
                        o.Punch(.14f);
                    };
                });
            }
    }

    protected override void OnStart() => Init();

    public void Init()
    {
        (wasCoolDown, countSecond) = (true, 0);
        progressBar.Jump(0);
        waiting = Run(LoadAdsToChangeScene());
        Run(LoadingText());
    }

    /// <summary>One second; the next one is a round of its own.</summary>
    public IEnumerator<Wait> LoadAdsToChangeScene()
    {
        yield return Wait.Seconds(1);
        countSecond++;
        // The steps shrink: 0, .5, .67, .75 and .8 after seconds one to five. The count must go up
        // first, or the first round would divide by zero.
        progressBar.Value = 1 - 1f / countSecond;
        if (countSecond >= Seconds) wasCoolDown = false;
        else if (wasCoolDown)
        {
            waiting = Run(LoadAdsToChangeScene());
            yield break;
        }
        if (waiting == null) yield break;
        // Cleared before the change starts, so the check above lets no second round through.
        waiting = null;
        Run(ChangeScene());
    }

    /// <summary>Scenes stand at once here, so the bar has nothing more to follow.</summary>
    public IEnumerator<Wait> ChangeScene()
    {
        yield return Wait.Seconds(1);
        progressBar.Jump(0);
        Session.Load(SceneName.GAME_PLAY);
    }

    public IEnumerator<Wait> LoadingText()
    {
        // dots runs 0, 1, 2 and over again, which shows one to three dots. The loop has no end of
        // its own, so nothing may wait for it to finish.
        for (int dots = 0; ; dots = (dots + 1) % 3)
        {
            txtLoading.Text = "LOADING " + new string('.', dots + 1);
            yield return Wait.Seconds(1);
        }
    }
}
