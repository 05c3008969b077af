/*
 * Counts real words that aren't answers and pays rubies for them. ProcessWorld stores a new word,
 * raises the saved counts and lets the word fly to the meter. When the meter is full,
 * ExtraWordDialog.Claim takes the target off the count, credits the rubies and launches one
 * RubyFly for each. CurrencyBallance holds those back from the counter until they land. Button and
 * dialog share no fields: both read Progress and Target from the saved preferences, and so must be
 * refreshed after a change.
 */
using Tessarine.Games.Template;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>Real words that nobody asked for fill a meter; a full one is worth rubies.</summary>
public sealed class ExtraWord : Component
{
    const float Radius = 78, FlyTime = .3f, Bend = .4f, BreathEvery = 2;
    List<string> extraWords = [];
    Button button = null!;
    SceneObject? existMessage;

    /// <summary>
    /// The level's place is part of the key, so a word counts once in a level but can count again
    /// in another.
    /// </summary>
    internal static string Key(LevelPlace level) => $"extra_words_{level}";
    /// <summary>Beyond it nobody has found words, and a count could turn over.</summary>
    const int Most = 99999;
    /// <summary>
    /// Held in range on reading, not on writing: one more word at 99999 stores 100000, which is
    /// read as 99999 again, and a negative number is read as 0.
    /// </summary>
    public static int Progress { get => Math.Clamp(CPlayerPrefs.GetInt("extra_progress"), 0, Most); set => CPlayerPrefs.SetInt("extra_progress", value); }
    /// <summary>Words that a claim needs: 5, later 10.</summary>
    public static int Target { get => CPlayerPrefs.GetInt("extra_target", 5) is 10 ? 10 : 5; set => CPlayerPrefs.SetInt("extra_target", value); }
    /// <summary>
    /// Unlike Progress, it isn't lowered by a claim; it decides when the target grows.
    /// </summary>
    public static int TotalAdded { get => Math.Clamp(CPlayerPrefs.GetInt("total_extra_added"), 0, Most); set => CPlayerPrefs.SetInt("total_extra_added", value); }
    public IReadOnlyList<string> Words => extraWords;

    protected override void OnCreated()
    {
        // Words from an earlier visit to this level come back, so they can't be counted twice.
        extraWords = [.. CryptoPlayerPrefsX.GetStringArray(Key(GameState.Current))];
        // Made with an empty drawing; UpdateUI gives it its real face.
        button = Object.Button("extra words", 0, 0, Box(0, 0, 2 * Radius, 2 * Radius), "", (_, _) => { }, () => DialogController.instance.ShowDialog(DialogType.ExtraWord));
        UpdateUI();
        Repeat(Breathe, BreathEvery, BreathEvery);
    }

    public void UpdateUI()
    {
        float share = Math.Clamp((float)Progress / Target, 0, 1);
        // The share is part of the key, so a meter filled differently has a different key. 3 of 5
        // gives 0.6; 7 of 5 is held at 1.
        button.Key = $"extra words {share:0.##}";
        // The face keeps the share that was worked out above, so a changed count shows only after
        // another UpdateUI.
        button.Face = (c, press) => RoundButton(c, 0, 0, Radius, Pal.Sky, (q, x, y, _, _) =>
        {
            WordParts.Ruby(q, x, y - 18, 38);
            Kit.Progress(q, new(x - 56, y + 24, x + 56, y + 58), share, Pal.Honey);
        }, press);
        button.Refresh();
    }

    public void OnClaimed() => UpdateUI();

    void Breathe() { if (Progress >= Target) Object.Punch(.14f, .5f); }

    /// <summary>A real word that isn't among the answers.</summary>
    public void ProcessWorld(string word)
    {
        // A known word changes no count; the player only gets the notice.
        if (extraWords.Contains(word)) { ShowExists(); return; }
        extraWords.Add(word);
        // Word and counts are stored before the flight begins, so leaving the scene half way loses
        // nothing.
        CryptoPlayerPrefsX.SetStringArray(Key(GameState.Current), extraWords);
        Progress++;
        TotalAdded++;
        Session.Play(DishSounds.Extra);
        Scene.Find<Landscape>()?.Feel(Mood.Wow);
        var plate = Scene.Find<TextPreview>()!;
        // The word leaves the plate, from where its flying copy starts.
        plate.ClearText();
        Vector2 from = plate.Object.WorldPosition, to = Object.WorldPosition, middle = CUtils.GetMiddlePoint(from, to, Bend);
        Scene.Stage.Add("extra word", from, o =>
        {
            o.Layer = 60;
            o.Title(word, 0, 0, 90, Deep(Pal.Guava));
            o.Change(FlyTime, t =>
            {
                // Two blends, blended again, make a curve that bends towards the middle point
                // without touching it: half way it is a quarter from, half middle and a quarter
                // to. The word shrinks to .4 meanwhile.
                o.Position = Vector2.Lerp(Vector2.Lerp(from, middle, t), Vector2.Lerp(middle, to, t), t);
                o.Scale = new(1 - .6f * t);
            }).Eased(Eases.InOutQuad).Then(() =>
            {
                // The count rose at the start of the flight, but the meter shows it only now that
                // the word arrives.
                UpdateUI();
                Object.Sparkle(default, 6);
                if (Progress < Target) Object.TurnTo(-8, .1f).Then(() => Object.TurnTo(0, .2f).Eased(Eases.OutBack)); else Breathe();
                o.FadeTo(0, .3f).Then(o.Destroy);
            });
        });
    }

    void ShowExists()
    {
        Session.Play(WordSoundManager.LetGo);
        // The sound is heard each time, but while one notice is still there no second is laid over
        // it.
        if (existMessage.OrGone() != null) return;
        existMessage = Scene.Stage.Add("already found", 540, 780, o =>
        {
            o.Alpha = 0;
            o.Title("Already found", 0, 0, 56);
            o.FadeTo(1, .3f).Then(() => o.FadeTo(0, .3f).After(.5f).Then(o.Destroy));
        });
    }
}

/// <summary>Tells how full the meter is, and turns a full one into rubies.</summary>
public sealed class ExtraWordDialog : Dialog
{
    /// <summary>
    /// Every 5 words of the target pay 2 rubies, and from 11 words in all the target may grow.
    /// </summary>
    const int Step = 5, Pays = 2, Grown = 11;
    ProgressBar bar = null!;
    Label progressText = null!, missing = null!;
    Button claimButton = null!;
    static readonly Vector2 claimTr = new(540, 820);

    public static Dialog Build(Scene scene) => Make<ExtraWordDialog>(scene, "extra words dialog", (d, o) =>
    {
        o.Board(new(110, 560, 970, 1400), "Extra words", Pal.Sky, 720);
        o.Add("ruby", claimTr.X, claimTr.Y).Show(new("ruby large", Box(0, 0, 220, 220), c => WordParts.Ruby(c, 0, 0, 96)));
        o.Paragraph("Real words that nobody asked for fill the meter.", 540, 1006, 48, 720);
        d.bar = o.Add("meter", 540, 1120).Add<ProgressBar>(b => b.Area = Box(0, 0, 640, 64));
        d.progressText = o.Title("", 540, 1120, 50, Deep(Pal.Honey));
        // The button and the text about the missing words share one place; UpdateUI shows one or
        // the other.
        d.claimButton = o.Pill("Claim", 540, 1270, 520, 150, Pal.Fern, d.Claim, size: 76);
        d.missing = o.Label("", 540, 1270, 52);
        o.IconButton("close", 920, 590, 54, Pal.Cherry, Kit.Close, d.Close);
        d.UpdateUI();
        d.bar.Jump(d.bar.Value);
    });

    public void UpdateUI()
    {
        // Without the cast, whole numbers would be divided, and 3 of 5 would give 0.
        bar.Value = (float)ExtraWord.Progress / ExtraWord.Target;
        progressText.Text = $"{ExtraWord.Progress}/{ExtraWord.Target}";
        int left = ExtraWord.Target - ExtraWord.Progress;
        claimButton.Object.SetActive(left <= 0);
        missing.Text = left > 0 ? $"{left} more for {Worth(ExtraWord.Target)} rubies" : "";
    }

    /// <summary>
    /// A target of 5 is worth 2 rubies, one of 10 is worth 4.
    /// </summary>
    static int Worth(int target) => target / Step * Pays;

    /// <summary>The rubies are the player's at once; their flight only shows it.</summary>
    public void Claim()
    {
        int target = ExtraWord.Target, claimQuantity = Worth(target);
        // A second tap finds the count already lowered and gets nothing unless the rest fills the
        // target again.
        if (!isShowing || ExtraWord.Progress < target) return;
        // Words beyond the target are kept: 7 of 5 leaves 2.
        ExtraWord.Progress -= target;
        // Comes after the worth was worked out, so this claim still pays by the old target.
        // Claimed at 5 and at 10 words, the target stays 5; a claim at 15 raises it to 10.
        if (target == Step && ExtraWord.TotalAdded >= Grown) ExtraWord.Target = 2 * Step;
        // The counter is told to hold back what is credited next. From 10 rubies, a claim of 2
        // makes the balance 12 with 2 flying, so it goes on showing 10 and rises by one with each
        // landing.
        Scene.Find<CurrencyBallance>()?.Await(claimQuantity);
        CurrencyController.CreditBalance(claimQuantity);
        for (int i = 0; i < claimQuantity; i++) RubyFly.Launch(Scene, claimTr, i * .1f);
        UpdateUI();
        Scene.Find<ExtraWord>()?.OnClaimed();
    }
}

/// <summary>A ruby on its way to the counter.</summary>
public sealed class RubyFly : Component
{
    const float FlyTime = .45f, Bend = -.4f;

    public static void Launch(Scene scene, Vector2 from, float after) => scene.Stage.Add("ruby", from, o =>
    {
        Vector2 to = TopBar.CounterPlace, middle = CUtils.GetMiddlePoint(from, to, Bend);
        (o.Layer, o.Scale) = (Engine.Panel.BaseLayer + 500, new(.001f));
        o.Add<RubyFly>();
        o.Show(new("ruby flying", Box(0, 0, 120, 120), c => WordParts.Ruby(c, 0, 0, 54)));
        o.Change(FlyTime, t =>
        {
            o.Position = Vector2.Lerp(Vector2.Lerp(from, middle, t), Vector2.Lerp(middle, to, t), t);
            o.Scale = new(.5f + .3f * t);
        }).After(after).Unscaled().Then(() =>
        {
            // One ruby less in the air, so the counter rises by one. No balance changes here.
            scene.Find<CurrencyBallance>()?.Await(-1);
            scene.Session.Play(DishSounds.Ruby);
            o.ScaleTo(.001f, .15f).Unscaled().Then(o.Destroy);
        });
    });
}

/// <summary>The rubies that the counter shows: those still in the air come later.</summary>
public sealed class CurrencyBallance : Component
{
    /// <summary>
    /// The number in the air isn't saved: a new scene starts with 0 and shows the full balance.
    /// </summary>
    int balance, flying;
    public int Shown => balance - flying;

    /// <summary>
    /// The event is static and outlives the scene, so the handler has to be taken off again on
    /// destruction.
    /// </summary>
    protected override void OnCreated() { Read(); CurrencyController.onBalanceChanged += Read; }
    protected override void OnDestroyed() => CurrencyController.onBalanceChanged -= Read;
    void Read() => balance = CurrencyController.GetBalance();
    /// <summary>
    /// Positive when rubies set off, negative when they land; the two must cancel out, or the
    /// counter stays wrong.
    /// </summary>
    public void Await(int rubies) => flying += rubies;

    public Counter Counter => new("rubies", (c, x, y, r, _) => WordParts.Ruby(c, x + 6, y + 4, r), () => Shown);
}
