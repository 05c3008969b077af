using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

/// <summary>How loud each game is to the ear while somebody plays it, without its music: the tunes are levelled when they are made.</summary>
static class SoundBench
{
    const float Seconds = 40, TouchEvery = .5f;
    /// <summary>LUFS. A touch has -24 in its loudest tenth of a second, a success -17; several at once, and the phrase of a won level, are louder.</summary>
    const float Loudest = -12, Softest = -35;

    public static void Run(Judge judge, IReadOnlyList<string> only)
    {
        Console.WriteLine($"{"sounds of",-20}{"on the whole",14}{"loudest moment",16}{"heard",8}  then");
        foreach (var game in Collection.All.Where(g => only.Count == 0 || only.Contains(g.Key))) Measure(game, judge);
    }

    static void Measure(GameRecord game, Judge judge)
    {
        using var stage = game.Proof is { } proof ? game.OpenLevel(Math.Min(3, proof.Count), program: Collection.Program()) : GameBench.Open(game.Key, game.Scenes[0].Name);
        var mixer = stage.Session.Mixer;
        mixer[Bus.Music].Muted = true;
        mixer.IsPatient = true;
        stage.Run(3);
        var random = new Random(5);
        var solution = game.Proof is { } p ? new Replay(stage.Session, p.Solution(stage.Session, Math.Min(3, p.Count)), () => p.Rests?.Invoke(stage.Session) != false) : null;
        var track = new float[(int)(Seconds * 60) * Mixer.Rate / 60 * 2];
        int before = mixer.Played.Count;
        double start = mixer.Time;
        for (int step = 0, chunk = Mixer.Rate / 60 * 2; step < Seconds * 60; step++)
        {
            if (solution != null) { if (!solution.Next()) solution = null; }
            else if (step % (int)(TouchEvery * 60) == 0 && stage.Scene.Game == game.Key) GameBench.Touch(stage, random);
            stage.Steps(1);
            mixer.Fill(track.AsSpan(step * chunk, chunk));
        }
        double whole = Loudness.Of(track, Mixer.Rate);
        const float part = .25f;
        var (moment, at) = track.Chunk((int)(part * Mixer.Rate) * 2).Select((c, i) => (Loudness.OfMoment(c, 2, Mixer.Rate), i * part)).Max();
        var heard = mixer.Played.Skip(before).ToList();
        var then = heard.Where(h => h.Time - start > at - part && h.Time - start < at + part).Select(h => h.Name);
        Console.WriteLine($"{game.Key,-20}{whole,14:0.0}{moment,16:0.0}{heard.Count,8}  {string.Join(' ', then)}{judge.Of(moment <= Loudest && whole >= Softest)}");
    }
}
