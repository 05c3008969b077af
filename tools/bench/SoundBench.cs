using System.Numerics;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

/// <summary>How loud each game is to the ear while somebody plays it, without its music: the tunes are levelled when they are made.</summary>
static class SoundBench
{
    const float Seconds = 60, Thinks = .5f, Between = .3f, Joy = 3;
    const int FirstLevel = 3;
    /// <summary>LUFS. A touch has -24 in its loudest tenth of a second, a success -17; several at once, and the phrase of a won level, are louder.</summary>
    const float Loudest = -12, Silence = -50;

    /// <summary>In play all games lie between these: some hands find more bells than others.</summary>
    const float Softest = -28, Fullest = -19;

    /// <param name="only">One game alone also gets a list of its sounds.</param>
    public static void Run(Judge judge, IReadOnlyList<string> only)
    {
        Console.WriteLine($"{"sounds of",-20}{"in play",9}{"small speaker",15}{"on the whole",14}{"loudest moment",16}{"heard",8}  then");
        foreach (var game in Collection.All.Where(g => only.Count == 0 || only.Contains(g.Key)))
        {
            var ear = new Ear();
            for (int level = FirstLevel; !ear.IsFull; level++)
            {
                int number = game.Proof is { } proof ? (level - 1) % proof.Count + 1 : 0;
                using var stage = number > 0 ? game.OpenLevel(number, program: Collection.Program()) : GameBench.Open(game.Key, game.Scenes[0].Name);
                ear.Listen(stage, number > 0 ? Win(stage.Session, game.Proof!, number) : Touch(stage, game));
            }
            float play = ear.InPlay();
            Console.WriteLine($"{game.Key,-20}{play,9:0.0}{ear.InPlay(small: true),15:0.0}{Loudness.Of([.. ear.All], Mixer.Rate),14:0.0}{ear.Moment.Level,16:0.0}{ear.Heard.Count,8}  {ear.Moment.Names}{judge.Of(ear.Moment.Level <= Loudest && play is >= Softest and <= Fullest)}");
            if (only.Count != 1) continue;
            Console.WriteLine($"{"sound",-30}{"times",6}{"full",8}{"small speaker",15}   each in its loudest tenth of a second");
            foreach (var sound in ear.Heard.GroupBy(s => s.Clip.Name).OrderByDescending(s => s.Count()))
            {
                var clip = sound.First().Clip;
                float decibels = 20 * MathF.Log10(sound.Average(s => s.Volume));
                float Of(bool small) => Loudness.OfMoment(clip.Samples, clip.Channels, clip.Rate, small) + decibels;
                Console.WriteLine($"{clip.Name,-30}{sound.Count(),6}{Of(false),8:0.0}{Of(true),15:0.0}");
            }
        }
    }

    sealed class Ear
    {
        const float Part = .25f;
        readonly List<float> play = [];
        public List<float> All { get; } = [];
        public List<Heard> Heard { get; } = [];
        public (float Level, string Names) Moment { get; private set; } = (float.NegativeInfinity, "");
        public bool IsFull => All.Count >= Seconds * Mixer.Rate * 2;

        /// <summary>The mean of all seconds that have a sound, each by its loudest moment: so it doesn't matter how busy the hand is.</summary>
        public float InPlay(bool small = false) => play.Chunk(Mixer.Rate * 2).Select(c => Loudness.OfMoment(c, 2, Mixer.Rate, small)).Where(l => l > Silence).DefaultIfEmpty(Silence).Average();

        /// <param name="player">Moves before each step; true while the level goes on.</param>
        public void Listen(Stage stage, IEnumerable<bool> player)
        {
            var mixer = stage.Session.Mixer;
            mixer.IsPatient = true;
            int before = mixer.Played.Count, from = All.Count;
            double start = mixer.Time;
            var now = new float[Mixer.Rate / 60 * 2];
            foreach (bool goesOn in player)
            {
                mixer[Bus.Music].Muted = true; // a new scene lets it sound again
                stage.Steps(1);
                mixer.Fill(now);
                All.AddRange(now);
                if (goesOn) play.AddRange(now);
                if (IsFull) break;
            }
            var heard = mixer.Played.Skip(before).Where(h => h.Bus == Bus.Effects).ToList();
            Heard.AddRange(heard);
            var (level, at) = All.Skip(from).Chunk((int)(Part * Mixer.Rate) * 2).Select((c, i) => (Loudness.OfMoment(c, 2, Mixer.Rate), i * Part)).Max();
            if (level > Moment.Level) Moment = (level, string.Join(' ', heard.Where(h => Math.Abs(h.Time - start - at) < Part).Select(h => h.Name)));
        }
    }

    /// <summary>Plays the solution, with a thought before each touch, and stays for the joy.</summary>
    static IEnumerable<bool> Win(Session session, Proof proof, int level)
    {
        int rested = 0;
        var solution = new Replay(session, proof.Solution(session, level), () => proof.Rests == null || proof.Rests(session) && ++rested % (int)(Thinks * 60) == 0);
        while (solution.Next()) yield return proof.Ending(session) == null;
        for (int i = 0; i < proof.Patience * 60 && proof.Ending(session) == null; i++) yield return true;
        for (int i = 0; i < Joy * 60; i++) yield return false;
    }

    /// <summary>Taps, strokes, whatever can be pressed, and pieces drawn from the tray at the foot onto the board.</summary>
    static IEnumerable<bool> Touch(Stage stage, GameRecord game)
    {
        var random = new Random(5);
        Vector2 Anywhere() => new(random.Next(60, 1020), random.Next(300, 1650));
        Vector2 OnControl() => stage.Session.Controls().Select(t => t.Middle()).Where(p => p.Y > 300).ToArray() is { Length: > 0 } all ? all[random.Next(all.Length)] : Anywhere();
        Vector2 OnTray() => new(180 + 360 * random.Next(3), 1580);
        Vector2 OnBoard() => new(random.Next(100, 980), random.Next(450, 1400));
        for (int i = 0; ; i++)
        {
            GameBench.ComeBack(stage, game);
            var touch = new Replay(stage.Session, new((i % 5) switch
            {
                0 => new Gesture(Anywhere()),
                1 => new Gesture(Anywhere(), Anywhere()),
                2 => new Gesture(OnControl()),
                _ => new Gesture(OnTray(), OnBoard()),
            }));
            while (touch.Next()) yield return true;
            for (int wait = 0; wait < Between * 60; wait++) yield return true;
        }
    }
}
