using System.Globalization;
using System.Numerics;

namespace Tessarine.Services;

/// <summary>
/// Plays the running program by a file that TESSARINE_PLAY names, then ends it: so machines can try the real window.
/// <code>
/// accept            presses the control of that name as soon as it can be pressed
/// open WaterSort 3  opens a game by its card in the menu; with a number, at that level
/// solve             plays the level's own solution, which has to win
/// home              goes home
/// all 2/4           opens every fourth game from the second on, touches it at random for a while, and goes home
/// 0.5 540,900       pauses and touches, as solutions have them
/// </code>
/// What doesn't happen in time is an error in the log.
/// </summary>
public sealed class PlayFile : Component
{
    const string Variable = "TESSARINE_PLAY";
    /// <summary>Seconds for anything that has to happen.</summary>
    const float Patience = 20, Arrival = 1.5f, Stay = 4;

    IEnumerator<bool> course = null!;
    GameRecord? game;
    int level = 1;

    /// <summary>Only when the variable names a file.</summary>
    public static void Install(Session session)
    {
        if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } file) Play(session, File.ReadAllLines(file));
    }

    public static PlayFile Play(Session session, IReadOnlyList<string> lines) =>
        session.Lasting.Stage.Add("player").Add<PlayFile>(p => p.course = p.Course(lines).GetEnumerator());

    protected override void OnStep()
    {
        try { if (course.MoveNext()) return; }
        catch (TimeoutException e) { Log.Error(e.Message); }
        Log.Info("Played to the end");
        Object.Destroy();
        Session.Platform.Quit();
    }

    /// <summary>One item a step.</summary>
    IEnumerable<bool> Course(IReadOnlyList<string> lines)
    {
        foreach (string line in lines.Select(l => l.Trim()).Where(l => l != "" && l[0] != '#'))
        {
            Log.Info($"Plays: {line}");
            var words = line.Split(' ');
            var steps = words[0] switch
            {
                "open" => Open(words[1], words.Length > 2 ? int.Parse(words[2], CultureInfo.InvariantCulture) : null),
                "solve" => Solve(),
                "home" => Home(),
                "all" => All(words[1].Split('/')),
                _ when char.IsDigit(line[0]) => Touch(Solution.Read(line)),
                _ => Press(line),
            };
            foreach (bool step in steps) yield return step;
        }
    }

    IEnumerable<bool> Until(Func<bool> test, string what, float seconds = Patience)
    {
        for (int i = (int)(seconds * 60); !test(); i--)
        {
            if (i == 0) throw new TimeoutException($"Never came: {what}");
            yield return true;
        }
    }

    IEnumerable<bool> Touch(Solution touches, Func<bool>? rests = null)
    {
        for (var replay = new Replay(Session, touches, rests); replay.Next();) yield return true;
    }

    IEnumerable<bool> Press(string name)
    {
        foreach (bool step in Until(() => Session.Control(name) is { } t && Session.CanPress(t), name)) yield return step;
        foreach (bool step in Touch(new(new Gesture(Session.Control(name)!.Middle())))) yield return step;
    }

    IEnumerable<bool> Open(string key, int? at)
    {
        game = GameTable.Of(Session).Games.First(g => g.Key == key);
        level = at ?? 1;
        string? scene = at == null ? null : game.Proof!.Open(Session.Store, level);
        Button? Card() => Session.Scene.Name == GameProgram.Hub ? Session.Scene.All<Button>().FirstOrDefault(b => b.Object.Name == key) : null;
        foreach (bool step in Until(() => Card() != null, $"the card of {key}")) yield return step;
        // it may lie below the window's edge
        Card()!.Clicked();
        foreach (bool step in Until(() => Session.Scene.Game == key, key)) yield return step;
        // some games lead through a scene of their own first
        for (int i = 0; i < Arrival * 60; i++) yield return true;
        if (scene != null && Session.Scene.Name != scene) Session.Load(scene, key);
        yield return true;
    }

    IEnumerable<bool> Solve()
    {
        if (game?.Proof is not { } proof) throw new TimeoutException("There is no level to solve");
        bool Rests() => proof.Rests?.Invoke(Session) != false;
        foreach (bool step in Until(Rests, "a board that rests")) yield return step;
        foreach (bool step in Touch(proof.Solution(Session, level), Rests)) yield return step;
        foreach (bool step in Until(() => proof.Ending(Session) == LevelStatus.Win, $"the win of level {level} of {game.Key}")) yield return step;
    }

    IEnumerable<bool> All(string[] share)
    {
        int first = int.Parse(share[0], CultureInfo.InvariantCulture) - 1, every = int.Parse(share[1], CultureInfo.InvariantCulture);
        var games = GameTable.Of(Session).Games;
        for (int i = first; i < games.Count; i += every)
        {
            foreach (bool step in Open(games[i].Key, null)) yield return step;
            foreach (bool step in Visit(new Random(i))) yield return step;
            foreach (bool step in Home()) yield return step;
        }
    }

    /// <summary>Taps and strokes anywhere but on the way home; they may lead out of the game all the same.</summary>
    IEnumerable<bool> Visit(Random chance)
    {
        Vector2 Place() => new(chance.Next(20, 1060), chance.Next(170, 1880));
        for (double until = Session.Time.Unscaled + Stay; Session.Time.Unscaled < until && Session.Scene.Game == game!.Key;)
            foreach (bool step in Touch(new(chance.Next(3) == 0 ? new Gesture(Place(), Place()) : new Gesture(Place())))) yield return step;
    }

    IEnumerable<bool> Home()
    {
        HomeBtnScript.Home();
        return Until(() => Session.Scene.Name == GameProgram.Hub, "the menu");
    }
}
