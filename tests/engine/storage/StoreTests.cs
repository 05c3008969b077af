/*
 * Checks what survives on disk when files are damaged, emptied, locked or half written, for the
 * store of values, a game's own files, the settings, the log and the lock on the user's folder.
 * Most tests write through one Store, spoil the file behind its back and open another on the same
 * folder, which stands for a new start of the program. Changes stay in memory until Flush or
 * enough Ticks write them. Opening a good file also keeps a spare copy, which later starts fall
 * back on, so a bare Open() in a test is there for that effect.
 */
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Storage;

public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each has a folder of its own, which
    /// Dispose removes.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("store").FullName;
    readonly Log log = new(null);
    string Preferences => Path.Combine(folder, Store.FileName);

    public void Dispose() => Directory.Delete(folder, true);

    Store Open() => Store.Open(folder, log);

    [Fact]
    public void ValuesComeBackAsTheKindTheyWere()
    {
        var s = Open().Section("Game");
        s.Set("whole", 3); s.Set("number", 3f); s.Set("text", "3");
        // A value is only given back as the kind it was set as: 3f isn't read as the whole number
        // 3, nor 3 as a text. Another kind yields the default.
        Assert.Equal((7, 7f, "7"), (s.GetInt("number", 7), s.GetFloat("whole", 7), s.GetText("whole", "7")));

        var store = Open();
        store.Section("Game").Set("whole", 3); store.Section("Game").Set("number", 3f); store.Section("Game").Set("text", "3");
        store.Flush();
        var back = Open().Section("Game");
        Assert.Equal((3, 3f, "3"), (back.GetInt("whole"), back.GetFloat("number"), back.GetText("text")));
        Assert.Equal((7, 7f, 7, "7"), (back.GetInt("number", 7), back.GetFloat("whole", 7), back.GetInt("text", 7), back.GetText("absent", "7")));
    }

    [Fact]
    public void OddNumbersAndTextsSurviveAnyCulture()
    {
        float[] numbers = [.1f, -0f, 1e-40f, 1.17549435e-38f, float.MaxValue, 16777217f, float.PositiveInfinity, float.NegativeInfinity, float.NaN];
        // The fourth text holds half of a surrogate pair, which can't be written as UTF-8.
        string[] texts = ["", "\"\\\n\0", "żółć 🎲", "half \ud83c pair", "1,5"];
        var before = System.Globalization.CultureInfo.CurrentCulture;
        // a comma for the decimal point and a minus sign of its own
        System.Globalization.CultureInfo.CurrentCulture = new("") { NumberFormat = { NumberDecimalSeparator = ",", NegativeSign = "−" } };
        try
        {
            var store = Open();
            for (int i = 0; i < numbers.Length; i++) store.Common.Set($"n{i}", numbers[i]);
            for (int i = 0; i < texts.Length; i++) store.Common.Set($"t{i}", texts[i]);
            store.Common.Set("least", int.MinValue);
            store.Flush();
            var back = Open().Common;
            Assert.Equal(numbers, numbers.Select((_, i) => back.GetFloat($"n{i}", 5)));
            // A lone half comes back as the replacement character. The first Replace also breaks
            // the dice, whose first half is the same, so the second puts that pair together again.
            Assert.Equal(texts.Select(t => t.Replace('\ud83c', '\ufffd').Replace("\ufffd\udfb2", "🎲")), texts.Select((_, i) => back.GetText($"t{i}", "?")));
            Assert.Equal(int.MinValue, back.GetInt("least"));
        }
        finally { System.Globalization.CultureInfo.CurrentCulture = before; }
    }

    [Theory]
    [InlineData("half")]
    [InlineData("")]
    [InlineData("[1, 2]")]
    [InlineData("{\"Game\": 5}")]
    [InlineData("{\"Game\": {\"a\": [1]}}")]
    public void ADamagedFileIsSetAsideAndPlayGoesOn(string damage)
    {
        // The file is opened only once before the damage, when nothing was in it yet. So there is
        // no spare with level 12, and the level falls back to its default.
        var first = Open();
        first.Section("Game").Set("level", 12);
        first.Flush();
        // "half" is a mark for cutting the real file in two; other cases are written as they
        // stand. The last two parse as JSON but have the wrong shape.
        string whole = File.ReadAllText(Preferences), damaged = damage == "half" ? whole[..(whole.Length / 2)] : damage;
        File.WriteAllText(Preferences, damaged);

        var store = Open();
        Assert.Equal(1, store.Section("Game").GetInt("level", 1));
        store.Section("Game").Set("level", 2);
        store.Flush();
        Assert.Equal(2, Open().Section("Game").GetInt("level"));
        Assert.Equal(damaged, File.ReadAllText(Assert.Single(Directory.GetFiles(folder, "*damaged*"))));
        Assert.Contains(log.Entries, e => e.Level == LogLevel.Warn && e.Text.Contains("set aside"));
    }

    [Fact]
    public void AfterADamageEverythingIsAsAtTheLastGoodStart()
    {
        var first = Open();
        first.Section("Game").Set("level", 12);
        first.Flush();
        // Finds a good file and so keeps the spare from which level 12 comes back below.
        Open();
        File.WriteAllText(Preferences, "{\"Game\": {\"lev");
        Open().Flush();
        Assert.Equal(12, Open().Section("Game").GetInt("level"));

        // Clearing must empty the spare too, or the damage in the next line would bring the old
        // level back.
        Open().Clear();
        File.WriteAllText(Preferences, "");
        Assert.False(Open().Section("Game").Has("level"));
    }

    [Fact]
    public void AnAbsurdlyLargeFileIsADamagedOne()
    {
        var first = Open();
        first.Common.Set("level", 12);
        first.Flush();
        Open();
        // More than 17 million characters of valid JSON: only its size makes it a damaged file.
        File.WriteAllText(Preferences, $"{{\"common\": {{\"name\": \"{new string('x', 17 << 20)}\"}}}}");
        Assert.Equal(12, Open().Common.GetInt("level"));
        Assert.Single(Directory.GetFiles(folder, "*damaged*"));
    }

    /// <summary>It parses, but holds nothing: the good values are those of the spare.</summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("{\"common\": {\"coins\": null}, \"Game\": {\"level\": null}}")]
    public void AnEmptiedFileDoesntCostTheSpare(string emptied)
    {
        var first = Open();
        first.Common.Set("coins", 40);
        first.Section("Game").Set("level", 12);
        first.Flush();
        Open();
        File.WriteAllText(Preferences, emptied);
        // The second start shows that the first didn't replace the spare with the emptied file.
        for (int start = 0; start < 2; start++) Assert.Equal((40, 12), (Open().Common.GetInt("coins"), Open().Section("Game").GetInt("level")));
    }

    [Fact]
    public void AKillInTheMiddleOfAWriteLeavesTheOldValues()
    {
        var store = Open();
        store.Common.Set("coins", 40);
        store.Flush();
        // What a write cut short leaves behind: the new text goes to a file beside the old one
        // first. The leftover must neither be read nor keep the next write from succeeding.
        File.WriteAllText(Preferences + ".new", "{\"common\": {\"coi");
        var after = Open();
        Assert.Equal(40, after.Common.GetInt("coins"));
        after.Common.Set("coins", 41);
        after.Flush();
        Assert.Equal(41, Open().Common.GetInt("coins"));
    }

    [Fact]
    public void ARefusedWriteIsTriedAgain()
    {
        var store = Open();
        Directory.CreateDirectory(Preferences);     // in the way of the file, also for root
        store.Common.Set("coins", 1);
        store.Flush();
        Assert.True(store.IsRefused);
        Directory.Delete(Preferences);
        // Nothing has been set since the refusal, so the store itself must remember that the value
        // is still unwritten.
        store.Flush();
        Assert.False(store.IsRefused);
        Assert.Equal(1, Open().Common.GetInt("coins"));
    }

    [Fact]
    public void ChangesReachTheDiskByThemselvesAndSectionsNeverMix()
    {
        var store = Open();
        Parallel.For(0, 8, n =>
        {
            var s = store.Section($"Game{n}");
            // Eight threads write at once, each to its own section. The last level of section n is
            // n * 1000 + 500, for instance 3500 in Game3, and any mixing would show in it.
            for (int i = 0; i <= 500; i++) { s.Set("level", n * 1000 + i); s.Set($"k{i % 50}", i); if (i % 7 == 0) s.Delete($"k{i % 50}"); }
        });
        Assert.False(File.Exists(Preferences));
        for (int i = 0; i < 60; i++) store.Tick(1f / 60);
        // A second of ticks starts the write, which may end later on another thread, hence the
        // wait. The file is read as soon as it exists, so it has to be complete when it appears.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Preferences), 30_000));
        var back = Open();
        Assert.All(Enumerable.Range(0, 8), n => Assert.Equal(n * 1000 + 500, back.Section($"Game{n}").GetInt("level")));
        back.Section("Game1").Clear();
        Assert.False(back.Section("Game1").Has("level"));
        Assert.True(back.Section("Game2").Has("level"));
    }

    [Fact]
    public void WhatWasWonIsStoredWhileTheNextSceneIsBuilt()
    {
        var book = new SceneBook();
        bool stored = false;
        book.Add("Test", "Won", _ => { });
        // Building this scene blocks the step until the file is there. A write that waited for the
        // scene to be finished, or for further ticks, would let the 10 s run out.
        book.Add("Test", "Next", _ => stored = SpinWait.SpinUntil(() => File.Exists(Preferences), 10_000));
        using var stage = Stage.Open("Test", "Won", program: new(book), folder: folder);
        stage.Store.Common.Set("coins", 3);
        stage.Session.Load("Next");
        stage.Steps(1);
        Assert.True(stored);
    }

    [Theory]
    [InlineData("../out.json"), InlineData("/etc/x"), InlineData("a/../../x"), InlineData("a\\..\\x"), InlineData("C:x"), InlineData("")]
    [InlineData("Preferences.json"), InlineData("settings.json")]
    public void AGamesFileStaysInTheFolder(string name)
    {
        var store = Open();
        Assert.Throws<ArgumentException>(() => store.File(name));
        // a list of files that somebody has tampered with keeps nobody from starting over
        store.Section("documents").Set(name, 1);
        store.Common.Set("level", 3);
        store.Clear();
        Assert.False(store.Common.Has("level"));
    }

    [Fact]
    public void AGamesOwnFileIsKept()
    {
        // A store without a folder must behave the same, but keeps its files in memory only.
        foreach (var at in new[] { folder, null })
        {
            var store = Store.Open(at);
            Assert.Null(store.File("Sudoku/board.json").Read());
            for (int i = 0; i <= 50; i++) store.File("Sudoku/board.json").Save($"{i}");
            Assert.Equal("50", store.File("Sudoku/board.json").Read());
            store.Flush();
            if (at != null) Assert.Equal("50", Store.Open(at).File("Sudoku/board.json").Read());
            // what is written at once outlives what was saved before
            store.File("Sudoku/board.json").Save("51");
            Assert.True(store.File("Sudoku/board.json").Write("52"));
            store.Flush();
            Assert.Equal("52", store.File("Sudoku/board.json").Read());
            // Without a folder a new store would be empty, so the same one goes on. With one, a
            // freshly opened store must still know which files to delete.
            store = at == null ? store : Store.Open(at);
            store.Clear();
            Assert.False(store.File("Sudoku/board.json").Exists);
        }
    }

    [Fact]
    public void SettingsHaveDefaultsWhenTheFileIsMissingOrDamaged()
    {
        string path = Path.Combine(folder, Settings.FileName);
        Assert.Equal("none", Settings.Open(folder, log).GetText("ads.key", "none"));
        // Written by hand, so a comma at the end and a comment are allowed. A dot in a key leads
        // into a nested object, and a text asked for as a number gives the default.
        File.WriteAllText(path, "{\"ads\": {\"key\": \"abc\", \"gap\": 30, \"test\": true}, // by hand\n }");
        var s = Settings.Open(folder, log);
        Assert.Equal(("abc", 30, true, 2), (s.GetText("ads.key"), s.GetInt("ads.gap"), s.GetFlag("ads.test"), s.GetInt("ads.key", 2)));
        File.WriteAllText(path, "{\"ads\": {\"key\": ");
        Assert.Equal("none", Settings.Open(folder, log).GetText("ads.key", "none"));
        Assert.Contains(log.Entries, e => e.Level == LogLevel.Warn && e.Text.Contains(Settings.FileName));
    }

    [Fact]
    public void TheLogIsReadableAndRolledWhenLarge()
    {
        using var written = new Log(folder);
        written.Error("Level 3 failed", new InvalidOperationException("no bottle"));
        string path = Path.Combine(folder, Log.FileName), text = File.ReadAllText(path);
        Assert.Contains("ERROR Level 3 failed", text);
        Assert.Contains("no bottle", text);
        // About 2.5 million characters, more than the 2 MiB (2,097,152 bytes) allowed, so the file
        // has to be rolled. In memory only the last 2000 entries remain.
        for (int i = 0; i < 2500; i++) written.Info(new string('x', 1000));
        Assert.InRange(new FileInfo(path).Length, 1, 2 << 20);
        Assert.True(File.Exists(Path.Combine(folder, Log.OlderFileName)));
        Assert.Equal(2000, written.Entries.Count);
    }

    [Fact]
    public void OnlyOneCopyOfTheProgramHasTheFolder()
    {
        string folder = Directory.CreateTempSubdirectory("alone").FullName;
        try
        {
            // The second Take finds the folder in use and returns null. Leaving the using gives it
            // back, so the next one succeeds.
            using (UserFolder.Take(folder)) Assert.Null(UserFolder.Take(folder));
            using (var later = UserFolder.Take(folder)) Assert.NotNull(later);
            // a lock that nobody holds: it leads nowhere, or can't be opened
            string held = Path.Combine(folder, "tessarine.lock");
            File.Delete(held);
            // The link points into a folder that doesn't exist, so the lock can't be created
            // through it. The program must still start, as it must with a directory in its place
            // below.
            if (!OperatingSystem.IsWindows()) File.CreateSymbolicLink(held, Path.Combine(folder, "gone", "lock"));
            using (var past = UserFolder.Take(folder)) Assert.NotNull(past);
            File.Delete(held);
            Directory.CreateDirectory(held);
            using (var past = UserFolder.Take(folder)) Assert.NotNull(past);
        }
        finally { Directory.Delete(folder, true); }
    }

    [Fact]
    public void ARescueIsOnTheDiskAtOnce()
    {
        var first = Open();
        first.Common.Set("level", 12);
        first.Flush();
        Open();
        File.WriteAllText(Preferences, "{\"common\": {\"lev");
        // twice, as when the program is killed before its first writing
        for (int start = 0; start < 2; start++) Assert.Equal(12, Open().Common.GetInt("level"));
        // A missing file is rescued as well: the spare alone still gives 12.
        File.Delete(Preferences);
        Assert.Equal(12, Open().Common.GetInt("level"));
    }
}
