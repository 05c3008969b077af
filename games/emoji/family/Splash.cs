/*
 * Holds two timed greetings that share one look. Build lays the scene through Greeting.Lay and
 * attaches the component; when that starts, Greeting.Fill runs the bar and then loads the next
 * scene. Splash goes to matching by name, while SplashScene goes by its own position in the
 * program's list of pages.
 */
using Tessarine.Games.Emoji.Mixer;

namespace Tessarine.Games.Emoji;

/// <summary>The family's greeting. The menu opens matching at once, so nobody has to wait for it.</summary>
public sealed class Splash : Component
{
    public const string Name = "Splash";
    const float Seconds = 9;

    protected override void OnStart()
    {
        var store = FamilyProgress.Of(Session).Store;
        store.Set("ModeTst", 2);
        store.Set("MiniTst", 2);
        Greeting.Fill(Object, Seconds, () => Session.Load(MiniGames.Match));
    }

    internal static void Build(Scene scene) => Greeting.Lay(scene).Add<Splash>();
}

/// <summary>A shorter greeting that leads to whichever scene follows it in the program.</summary>
public sealed class SplashScene : Component
{
    public const string Name = "SplashScene";
    const float Seconds = 5;

    protected override void OnStart() => Greeting.Fill(Object, Seconds, () =>
    {
        var pages = Session.Program.Scenes.Pages;
        // Finds this scene by game and name together and loads the index after it: at index 4 it
        // opens 5. The scene has to be in the list, or First throws, and needs a page behind it.
        Session.Load(Enumerable.Range(0, pages.Count).First(i => (pages[i].Game, pages[i].Name) == (Scene.Game, Scene.Name)) + 1);
    });

    internal static void Build(Scene scene) => Greeting.Lay(scene).Add<SplashScene>();
}

/// <summary>Three faces over a bar that fills.</summary>
static class Greeting
{
    public static SceneObject Lay(Scene scene)
    {
        FamilyScene.Lay(scene, "");
        return scene.Stage.Add("splash", o =>
        {
            o.Title(EmojiGames.Title, 540, 480, 150);
            // The larger the face, the slower it bobs: .64 seconds a stroke for r = 130, .73 for
            // 210, so the star drifts out of step with the others.
            foreach (var (body, mood, x, r) in new[] { ("ghost", "wink", 220f, 130f), ("kitty", "love", 860f, 130f), ("star", "cool", 540f, 210f) })
                o.Add(body, x, 960, f => f.Show(Faces.Merged(Faces.BodyCalled(body), Faces.MoodCalled(mood), r))).MoveYTo(930, .5f + r / 900).Eased(Eases.InOutSine).Loop();
        });
    }

    public static void Fill(SceneObject o, float seconds, Action then)
    {
        var bar = o.Add("bar").Add<Engine.ProgressBar>(b => (b.Area, b.Value) = (new(170, 1400, 910, 1488), 0));
        // Linear and as long as the call below waits, so the bar is full when the next scene
        // opens.
        o.Change(seconds, bar.Jump).Eased(Eases.Linear);
        bar.Call(then, seconds);
    }
}
