/*
 * Pins down the life cycle of objects and components, scene changes, and what happens when a game
 * throws. Most tests give objects a Diary, which writes its callbacks into a list, and compare
 * that list with the exact order expected. The failure tests use Trouble, a component that throws
 * at a chosen place, in a book of scenes made by Troubled. They open the stage with strict: false
 * and expect the session to carry on and log the error.
 */
using SkiaSharp;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine;

public class SceneTests
{
    /// <summary>
    /// Writes its callbacks into a list shared with the test, so lines from several objects keep
    /// their real order. Steps are not written down; they run Stepping instead. Lines has no usable
    /// default and must be set before the component is created, or Note throws.
    /// </summary>
    sealed class Diary : Component
    {
        public string Who = "";
        public List<string> Lines = null!;
        public Action? Stepping;
        void Note(string what) => Lines.Add($"{Who} {what}");
        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnStart() => Note("start");
        protected override void OnStep() { if (Stepping != null) Stepping(); }
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");
    }

    /// <summary>
    /// Who and Lines are set in the callback handed to Add, which has to run before OnCreated
    /// writes the first line.
    /// </summary>
    static Action<SceneObject> Writer(string who, List<string> lines) => o => o.Add<Diary>(d => (d.Who, d.Lines) = (who, lines));

    [Fact]
    public void AllObjectsOfASceneAreCreatedBeforeAnyStarts()
    {
        List<string> lines = [];
        using var stage = Stage.Of(s => { s.World.Add("a", Writer("a", lines)); s.World.Add("b", Writer("b", lines)); });
        Assert.Equal(["a created", "a enabled", "b created", "b enabled", "a start", "b start"], lines);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(.9f, 1)]
    public void WhatAnOpaqueGroundHidesIsNotPainted(float alpha, int painted)
    {
        int below = 0, above = 0;
        using var stage = Stage.Of(s =>
        {
            s.Stage.Add("below").Paint(_ => below++);
            s.Stage.Add("ground", o => o.Alpha = alpha).Add<Curtain>(c => (c.Ground, c.View) = (new(s.Session.Pictures, Pal.DayCasual), () => s.Frame.View));
            s.Stage.Add("above").Paint(_ => above++);
        });
        using var surface = SKSurface.Create(new SKImageInfo(54, 96));
        stage.Session.Draw(surface.Canvas);
        (below, above) = (0, 0);
        // The counters were reset after the first drawing, so the 1 expected for "above" stands
        // for this drawing alone.
        stage.Session.Draw(surface.Canvas);
        Assert.Equal((painted, 1), (below, above));
    }

    /// <summary>
    /// Guest takes its whole object away, Visit just itself, so the Diary added after Visit on the
    /// same object must still be created.
    /// </summary>
    sealed class Guest : Component { protected override void OnCreated() => Object.Destroy(); }
    sealed class Visit : Component { protected override void OnCreated() => Destroy(); }

    [Fact]
    public void NobodyIsSkippedWhenANeighbourLeavesWhileBeingCreated()
    {
        List<string> lines = [];
        using var stage = Stage.Of(s =>
        {
            s.World.Add("guest").Add<Guest>();
            s.World.Add("a", Writer("a", lines));
            s.World.Add("b", o => { o.Add<Visit>(); Writer("b", lines)(o); });
        });
        // The slice looks at the first four lines and leaves out the starts that follow.
        Assert.Equal(["a created", "a enabled", "b created", "b enabled"], lines[..4]);
    }

    [Fact]
    public void ATemplateRunsItsCallbacksInsideTheCallAndItsStartLater()
    {
        List<string> lines = [];
        using var stage = Stage.Of(_ => { });
        var o = stage.Scene.World.Add("new", o => { Writer("parent", lines)(o); o.Add("child", Writer("child", lines)); });
        Assert.Equal(["parent created", "parent enabled", "child created", "child enabled"], lines);
        lines.Clear();
        // Switched off before its first step, the object must not start in the steps below, so the
        // list holds the two "disabled" lines and nothing else.
        o.SetActive(false);
        stage.Steps(2);
        Assert.Equal(["parent disabled", "child disabled"], lines);
    }

    [Fact]
    public void AnInactiveObjectIsCreatedWhenItIsFirstSwitchedOn()
    {
        List<string> lines = [];
        using var stage = Stage.Of(s => s.World.Add("a", o => { Writer("a", lines)(o); o.SetActive(false); }));
        Assert.Empty(lines);
        // Creation happens inside this call; no step is needed before the check.
        stage.Scene.Child("a")!.SetActive(true);
        Assert.Equal(["a created", "a enabled"], lines);
    }

    sealed class Leaver : Component
    {
        public List<Leaver?> Seen = null!;
        protected override void OnDestroyed() => Seen.Add(Session.Find<Leaver>());
    }

    [Fact]
    public void WhoLeavesIsAbsentForItsOwnLastCallbackToo()
    {
        List<Leaver?> seen = [];
        using var stage = Stage.Of(s => { for (int i = 0; i < 2; i++) s.World.Add("group").Add("child").Add<Leaver>(l => l.Seen = seen); });
        var (first, second) = (stage.All<Leaver>().First(), stage.All<Leaver>().Last());
        Assert.Same(first, stage.Session.Find<Leaver>());
        // Destroying the parent takes the child along. During the child's last callback the search
        // must already find second, and when second goes, nobody.
        first.Object.Parent!.Destroy();
        Assert.Same(second, stage.Session.Find<Leaver>());
        second.Destroy();
        Assert.Equal([second, null], seen);
    }

    [Fact]
    public void WhatIsDestroyedIsAbsentAtOnceEverywhere()
    {
        List<string> lines = [];
        using var stage = Stage.Of(s => s.World.Add("a", Writer("a", lines)));
        var diary = stage.Find<Diary>();
        Assert.Same(diary, stage.Session.Find<Diary>());
        diary.Object.Destroy();
        Assert.Null(stage.Session.Find<Diary>());
        Assert.Null(stage.Scene.Child("a"));
        // The variable still refers to the component; OrGone is what turns a destroyed one into
        // null.
        Assert.Null(diary.OrGone());
        Assert.Equal("a destroyed", lines[^1]);
    }

    [Fact]
    public void ASceneChangeWaitsForTheRunningCallbackAndLeavesNothingBehind()
    {
        List<string> lines = [];
        var book = new SceneBook();
        int ticks = 0;
        book.Add("Game", "One", s => s.World.Add("old", o => o.Add<Diary>(d =>
        {
            (d.Who, d.Lines) = ("old", lines);
            // Load only asks for the change, so the line after it still runs. The timer and the
            // halved time scale are there to show that neither outlives the old scene.
            d.Stepping = () => { d.Repeat(() => ticks++, .02f, .02f); d.Session.Time.Scale = .5f; d.Session.Load("Two"); lines.Add("still here"); };
        })));
        book.Add("Game", "Two", s => s.World.Add("new", Writer("new", lines)));
        using var stage = Stage.Open("Game", "One", program: new(book));
        stage.Steps(1);
        Assert.Equal(["old created", "old enabled", "old start", "still here", "old disabled", "old destroyed", "new created", "new enabled", "new start"], lines);
        Assert.Equal(("Two", 1f), (stage.SceneName, stage.Session.Time.Scale));
        stage.Run(1);
        // The timer was due every .02 seconds, so a full second would have shown it still running.
        Assert.Equal(0, ticks);
    }

    [Fact]
    public void SceneNamesAreLookedUpInTheRunningGameFirst()
    {
        var book = new SceneBook();
        // Game A registers its Menu first, so taking the first scene of that name would end in the
        // wrong game. Play asks for the change while it is still being built.
        foreach (var game in new[] { "A", "B" }) { book.Add(game, "Menu", _ => { }); book.Add(game, "Play", s => s.Session.Load("Menu")); }
        using var stage = Stage.Open("B", "Play", program: new(book));
        stage.Steps(1);
        Assert.Equal(("B", "Menu"), (stage.Scene.Game, stage.SceneName));
    }

    /// <summary>Fails when asked to, and once more when it is switched off for it.</summary>
    sealed class Trouble : Drawer
    {
        public string Where = "";
        /// <summary>
        /// Throws just where the test asked for it, with the place in the message so that the log
        /// can be searched for it.
        /// </summary>
        void Fail(string where) { if (Where == where) throw new InvalidDataException($"broken {where}"); }
        protected override void OnCreated() => Object.Add<Touch>(t =>
        {
            t.Area = new(-50, -50, 50, 50);
            t.Clicked += () => Fail("button");
            if (Where == "hover") t.Shape = _ => throw new InvalidDataException("broken hover");
        });
        /// <summary>
        /// The book has no scene of this name, so Load is what fails, and the logged text is
        /// expected to carry the name.
        /// </summary>
        protected override void OnStep() { Fail("step"); if (Where == "scene") Session.Load("broken scene"); }
        protected internal override void Paint(SKCanvas canvas) => Fail("picture");
        /// <summary>
        /// Throws whatever Where says, so leaving the scene fails as well, on top of the failure
        /// under test.
        /// </summary>
        protected override void OnDisabled() => throw new InvalidDataException("broken end");
    }

    static SceneBook Troubled(string where)
    {
        var book = new SceneBook();
        book.Add("", "Splash", _ => { });
        book.Add("", "Hub", _ => { });
        // The ground fails in the scene's own painter rather than in a component, so it is set
        // here and not in Trouble.
        book.Add("Game", "Play", s =>
        {
            if (where == "ground") s.Ground = (_, _) => throw new InvalidDataException("broken ground");
            s.Stage.Add("a", 500, 500, o => o.Add<Trouble>(t => t.Where = where));
        });
        return book;
    }

    [Theory]
    [InlineData("step"), InlineData("button"), InlineData("hover"), InlineData("picture"), InlineData("ground"), InlineData("scene")]
    public void AGameThatFailsLeadsBackToTheHubWithANotice(string where)
    {
        using var stage = Stage.Open("Game", "Play", program: new(Troubled(where)), strict: false);
        stage.Session.Input.Move(0, new(400, 500));
        stage.Steps(3);
        // Steps set off "step" and "scene", this press "button", and the drawing "picture" and
        // "ground". In cases that failed earlier, the later actions must do no harm.
        stage.Press(500, 500);
        using (var surface = SKSurface.Create(new SKImageInfo(9, 16))) stage.Session.Draw(surface.Canvas);
        stage.Steps(2);
        Assert.Equal("Hub", stage.SceneName);
        Assert.NotNull(stage.Session.TakeNotice());
        // Taking the notice clears it, so the player is told once.
        Assert.Null(stage.Session.TakeNotice());
        // Searches all errors, because the failure in OnDisabled may add entries of its own.
        Assert.Contains(stage.Log.Errors, e => e.Text.Contains($"broken {where}"));
    }

    [Fact]
    public void AFailureOnTheWayOutStopsNeitherTheOthersNorTheNextScene()
    {
        List<string> lines = [];
        // With an empty Where no call of Fail matches, so OnDisabled is the one thing that throws.
        var book = Troubled("");
        book.Add("Game", "Next", _ => { });
        using var stage = Stage.Open("Game", "Play", program: new(book), strict: false);
        stage.Scene.Stage.Add("b", Writer("b", lines));
        stage.Session.Load("Next");
        stage.Steps(2);
        Assert.Equal("Next", stage.SceneName);
        // "b" was added after the failing object, so its last line shows that the clean-up went on
        // past the exception.
        Assert.Equal("b destroyed", lines[^1]);
    }
}
