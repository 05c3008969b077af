using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>Finger, chain, collapse, records and the end.</summary>
public sealed class NMLineGameMaster : Component
{
    const float LinkTime = .08f, RecordAfter = .3f, ShakeAfter = .6f, ShakeTime = 2;
    /// <summary>Share of the pitch in which a sweet is touched: a slanting stroke catches no neighbour.</summary>
    const float TouchShare = .7f;
    const string BestKey = "bestscorevarade", LevelKey = "VaradeLevel", BoardKey = "board", ScoreKey = "score", BigKey = "big", MaxKey = "maxValue", SetKey = "maxvalue_set";

    ChainBoard board = null!;
    EndlessRun run = null!;
    readonly NMLineBlockController[] block = new NMLineBlockController[ChainBoard.Count];
    int maxValue = 32, maxvalue_set = 32, lastRefused = -1, shownScore;
    bool collapsing, over;
    readonly List<(int Slot, NMLineBlockController Sweet)> early = [];
    ChainLesson lesson = null!;

    /// <summary>What a chain of that length earns.</summary>
    static readonly (int Length, string[] Words)[] praise = [(8, ["Delicious!", "Heavenly!", "Divine!"]), (Feast, ["Yummy!", "Tasty!", "Mmmh!"]), (4, ["Sweet!", "Nice!", "Lovely!", "Crunchy!"])];
    int praised;
    /// <summary>Praise is for who does better than just before: whoever always finds long chains isn't told so each time.</summary>
    int hoped;
    int shownGoal, shownNear;
    /// <summary>From this length on a chain is an event: the whole box feels it.</summary>
    const int Feast = 6;
    /// <summary>Confetti falls, and bells ring out, for a longer chain than any before: good players make a feast of each.</summary>
    int longest;
    /// <summary>Smaller records come one after another in the first minute: their celebration is short.</summary>
    const int GreatRecord = 256;
    /// <summary>The wave that runs out from a merged sweet, in seconds for each unit.</summary>
    const float WavePace = .00035f;

    public Sprite Frame { get; set; } = null!;
    public SceneObject Blocks { get; set; } = null!;
    public ChainView Lines { get; set; } = null!;
    public TopBar Bar { get; set; } = null!;
    public Sprite Next { get; set; } = null!;
    public Toggle toggle { get; set; } = null!;

    public int Best => run?.Best ?? 0;
    public int Score => run?.Score ?? 0;
    public ChainBoard Board => board;
    /// <summary>A finger leads a chain; a celebration is open.</summary>
    public bool ispressing { get; private set; }
    public bool isPanelOpen { get; private set; }

    protected override void OnStart()
    {
        var p = Session.Progress;
        p.Set(LevelKey, p.GetInt(LevelKey) + 1);
        run = EndlessRun.Begin(Scene, new("Varade") { BestKey = BestKey, Level = p.GetInt(LevelKey), ReportsStart = false, Pause = ShakeAfter + ShakeTime });
        run.CheerBest(300);
        board = new(new Random(Random.Next()));
        board.Big = p.GetInt(BigKey) == 1;
        toggle.Set(board.Big);
        if (board.Read(p.GetText(BoardKey)) && !board.CheckEndgame())
        {
            run.Resume(Math.Max(0, p.GetInt(ScoreKey)));
            maxValue = Power(p.GetInt(MaxKey, 32));
            maxvalue_set = Power(p.GetInt(SetKey, 32));
        }
        else do board.Fill(); while (board.CheckEndgame());
        for (int i = 0; i < ChainBoard.Count; i++)
        {
            block[i] = Blocks.Add($"block {i}").Add<NMLineBlockController>();
            block[i].SetNum(board.Numbers[i]);
            block[i].SetPosition(i / ChainBoard.Rows, i % ChainBoard.Rows + 4);
            block[i].MoveDown(i, .03f * (i / ChainBoard.Rows));
        }
        Call(() => Session.Play(NMLineAudioManager.Lands), .42f);
        shownScore = run.Score;
        ShowRecords();
        lesson = Object.Add(new ChainLesson { Board = board, Block = i => block[i] });
        Call(Teach, .7f);
    }

    void Teach() { if (!ispressing && !over) lesson.Teach(); }

    static int Power(int value) => Math.Clamp(ChainBoard.Merged(Math.Max(32, value)), 32, 1 << 29);

    // ------------------------------------------------------------------ the finger

    protected override void OnStep()
    {
        Count();
        var f = Input.Pointer;
        // a panel has taken the chain out of the hand
        if (f.Cancelled) { early.Clear(); Drop(); return; }
        // nothing is drawn behind a panel, also when it opened above a chain that still runs together
        if (isPanelOpen || over || Time.IsHeld) { early.Clear(); if (board.Chain.Count > 0) Drop(); return; }
        if (collapsing) { Remember(f); return; }
        lesson.Wait();
        // as far as the same sweets still lie there
        foreach (var (slot, sweet) in early.TakeWhile(e => block[e.Slot] == e.Sweet)) Touch(slot);
        early.Clear();
        if (f.Held || f.Released || f.Pressed)
        {
            lesson.Rest();
            ispressing = f.Held;
            foreach (var at in f.Stroke) if (At(at) is { } slot) Touch(slot);
        }
        if (!f.Held && board.Chain.Count > 0) Release();
    }

    /// <summary>A quick hand draws the next chain while the last one still runs together: its sweets answer, and join when the board opens.</summary>
    void Remember(Finger f)
    {
        if (f.Pressed) early.Clear();
        foreach (var at in f.Stroke)
        {
            if (At(at) is not { } slot || early.Count > 0 && early[^1].Slot == slot) continue;
            early.Add((slot, block[slot]));
            block[slot].Object.Squash(.06f, .12f);
        }
    }

    /// <summary>The slot at a place of the stage.</summary>
    internal static int? At(Vector2 p)
    {
        float x = (p.X - MergeLineScene.Left) / MergeLineScene.Step, y = (p.Y - MergeLineScene.Top) / MergeLineScene.Step;
        int c = (int)MathF.Round(x), r = (int)MathF.Round(y);
        if (c is < 0 or >= ChainBoard.Columns || r is < 0 or >= ChainBoard.Rows || MathF.Max(MathF.Abs(x - c), MathF.Abs(y - r)) > TouchShare / 2) return null;
        return c * ChainBoard.Rows + ChainBoard.Rows - 1 - r;
    }

    void Touch(int slot)
    {
        int last = board.Chain.Count > 0 ? board.Chain[^1] : -1;
        if (slot == last) return;
        switch (board.Touch(slot))
        {
            case ChainBoard.Step.Joined:
                block[slot].Click();
                Session.PianoSound(board.Chain.Count - 1);
                Lines.Join(board.Chain, board.Numbers[slot]);
                break;
            case ChainBoard.Step.Back:
                block[last].Unclick();
                Session.Play(NMLineAudioManager.Turn);
                Lines.Back();
                break;
            default:
                if (lastRefused != slot && !board.Chain.Contains(slot)) block[slot].Refuse();
                lastRefused = slot;
                return;
        }
        lastRefused = -1;
        int least = board.Chain.Count > 0 ? board.Numbers[board.Chain[^1]] : 0;
        for (int i = 0; i < block.Length; i++) if (board.Numbers[i] < least) block[i].Recede(); else block[i].Swell();
        Lines.Preview(board.Chain, ChainBoard.Merged(board.Sum), Enumerable.Range(0, ChainBoard.Count).Where(board.Joins));
    }

    /// <summary>A chain in hand goes back unmerged.</summary>
    void Drop()
    {
        foreach (int i in board.Chain) block[i].Unclick();
        if (!collapsing) foreach (var b in block) b.Swell();
        board.Chain.Clear();
        Lines.Clear();
        ispressing = false;
    }

    void Release()
    {
        ispressing = false;
        if (board.Chain.Count < 2) { Drop(); Teach(); return; }
        lesson.Learn(board.Chain);
        collapsing = true;
        Session.Play(NMLineAudioManager.Delete);
        Run(Collapse([.. board.Chain]));
    }

    // ------------------------------------------------------------------ a chain becomes one

    IEnumerator<Wait> Collapse(int[] chain)
    {
        // decided now, whatever the player sees meanwhile
        var (sum, slot, falls) = board.Collapse();
        int made = board.Numbers[slot];
        run.Score += sum;
        bool record = made >= maxValue;
        if (record) (maxvalue_set, maxValue) = (made, made * 2);
        Save();
        Lines.Clear();
        float each = MathF.Min(LinkTime, .6f / chain.Length);
        for (int k = 1; k < chain.Length; k++)
        {
            var to = MergeLineScene.Place(chain[k]);
            for (int i = 0; i < k; i++) block[chain[i]].Object.MoveTo(to, each).Eased(Eases.Linear);
            block[chain[^1]].Object.Scale = new(.94f + .03f * k);
            yield return Wait.Seconds(each);
        }
        Fall(chain, slot, made, falls);
        Session.Merge(made);
        var middle = MergeLineScene.Place(chain[^1]);
        foreach (var b in block) b.Swell(.03f + WavePace * Vector2.Distance(b.Object.Position, middle));
        if (chain.Length >= Feast) Celebrate(chain.Length, made, middle);
        if (!record) Praise(chain, made);
        yield return Wait.Seconds(.06f);
        collapsing = false;
        yield return Wait.Seconds(.36f);
        Session.Play(NMLineAudioManager.Lands);
        // the last column has landed, too
        if (record) yield return Wait.Seconds(.14f);
        // a quick hand has made a higher one meanwhile: that one is celebrated
        record &= made == maxvalue_set;
        if (record) LvlUpEnable(made, slot); else ShowRecords();
        if (board.CheckEndgame()) Ended();
        else if (!record) Teach();
    }

    void Praise(int[] chain, int made)
    {
        if (chain.Length < hoped) { hoped--; return; }
        if (praise.FirstOrDefault(p => chain.Length >= p.Length).Words is not { } words) return;
        hoped = chain.Length + 2;
        Scene.Stage.PraiseMove(words[praised++ % words.Length], MergeLineScene.Board, 0, BoardParts.Power(made), 100 + 8 * Math.Min(6, chain.Length - 4));
    }

    /// <summary>Light bursts from the merged sweet, and the others hop as its wave reaches them.</summary>
    void Celebrate(int length, int made, Vector2 middle)
    {
        bool isLongest = length > longest;
        Session.Play(NMLineAudioManager.Feast, isLongest ? 1 : .5f);
        Blocks.Parent!.Cheer(middle, BoardParts.Power(made), 2 * length);
        foreach (var b in block) if (b.Object.Position != middle) b.Object.Punch(.1f, .3f).After(.05f + 2 * WavePace * Vector2.Distance(b.Object.Position, middle));
        Frame.Object.Squash(-.02f, .3f);
        if (!isLongest) return;
        longest = length;
        Scene.Confetti(12 * (length - Feast + 1));
    }

    void Fall(int[] chain, int slot, int made, IReadOnlyList<Fall> falls)
    {
        var merged = block[chain[^1]];
        merged.Unclick();
        merged.CoChangeNum(made);
        Blocks.Parent!.Burst(merged.Object.Position, BoardParts.Power(made), 10, 620, 24, 350);
        Queue<NMLineBlockController> free = new(chain.SkipLast(1).Select(i => block[i]));
        var before = (NMLineBlockController[])block.Clone();
        foreach (var f in falls)
        {
            var b = f.OldSlot >= 0 ? before[f.OldSlot] : free.Dequeue();
            block[f.Slot] = b;
            if (f.OldSlot < 0)
            {
                b.Unclick();
                b.Object.KillTweens();
                b.Object.Scale = Vector2.One;
                b.SetNum(f.Number);
                b.SetPosition(f.Slot / ChainBoard.Rows, f.From);
            }
            b.MoveDown(f.Slot, .03f * (f.Slot / ChainBoard.Rows));
        }
    }

    void Count()
    {
        if (run == null || shownScore == run.Score && Bar.Title != "0") return;
        shownScore = Math.Min(run.Score, shownScore + Math.Max(1, (run.Score - shownScore) / 8));
        Bar.Title = shownScore.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
    }

    // ------------------------------------------------------------------ records

    void ShowRecords()
    {
        // the first goal is the first record, too
        bool any = maxValue > maxvalue_set;
        foreach (var b in block) b.Record(any && b.num == maxvalue_set);
        Frame.Picture = MergeLineScene.Tin(any ? BoardParts.Power(maxvalue_set) : Pal.Lagoon);
        // painted later, when the goal may have moved on
        int goal = maxValue, near = GoalRing.Share(board.Numbers, goal);
        if (near > shownNear && goal == shownGoal) Next.Object.Punch(.1f, .3f);
        (shownGoal, shownNear) = (goal, near);
        Next.Picture = new($"next {goal} {near}", Box(0, 0, 164, 172), c =>
        {
            GoalRing.Draw(c, 0, 4, 74, near, Pal.Cream.Lip.A(.6f));
            SweetArt.MergeLineSweet(c, 0, 0, goal, 118);
        });
    }

    /// <summary>The record sweet rises on a turning star, then the next goal turns up and stays until a press.</summary>
    void LvlUpEnable(int number, int slot)
    {
        Drop();
        isPanelOpen = true;
        ShowRecords();
        Session.Play(NMLineAudioManager.MaxValue);
        Engine.Panel.Show(Scene, "record", panel =>
        {
            var o = panel.Object;
            o.Add("rays", 540, 860, r =>
            {
                r.Show(new("record rays", Box(0, 0, 1000, 1000), c => BoardParts.Rays(c, 0, 0, 150, 480, Pal.Honey.Light.A(.5f), 14)));
                r.TurnTo(360, 14).Eased(Eases.Linear).Loop(-1, LoopKind.Onwards).Unscaled();
            });
            var title = o.Title("New record!", 540, 420, 132);
            var sweet = o.Add("sweet", 540, 860, s => { s.Scale = new(.4f); s.Add<Sprite>().Picture = MergeLineScene.Sweet(number, record: true); });
            sweet.ScaleTo(2.4f, .4f).Eased(Eases.OutBack).Unscaled();
            o.Rest(number < GreatRecord ? .9f : 1.5f).Unscaled().Then(() =>
            {
                AdCaller._inst.Callads();
                title.Text = "Next goal";
                sweet.Squash(-.5f, .2f).Unscaled();
                sweet.Need<Sprite>().Picture = MergeLineScene.Sweet(maxValue);
                Session.Play(Sounds.Match(5));
                o.Add("anywhere").Add<Touch>(t => t.Shape = _ => true).Clicked += () => panel.Close();
                o.Pill("Go on", 540, 1480, 560, 170, Pal.Fern, () => panel.Close(), Kit.Play, 84, "go on").Shortcut = Key.Escape;
            });
            panel.Closed = () => { isPanelOpen = false; Teach(); };
        }).Pause();
        Scene.Confetti(60);
    }

    // ------------------------------------------------------------------ the end, and keeping the board

    void Ended()
    {
        if (over) return;
        over = true;
        Save();
        Call(() => { foreach (var b in block) b.Object.Shake(6, ShakeTime, 20); }, ShakeAfter);
        run.End("No pairs left", board.Example().Length > 0 ? "Diagonal pairs alone don't count" : null);
    }

    public void Switch(bool big)
    {
        board.Big = big;
        Session.Progress.Set(BigKey, big ? 1 : 0);
        // nothing changes on the board before the next merge
        Toast.Show(Scene, big ? "New sweets: 16 to 1024" : "New sweets: 2 to 16");
    }

    /// <summary>An ended game isn't taken up again.</summary>
    void Save()
    {
        var p = Session.Progress;
        p.Set(BoardKey, board.CheckEndgame() ? "" : board.Write());
        p.Set(ScoreKey, run.Score);
        p.Set(MaxKey, maxValue);
        p.Set(SetKey, maxvalue_set);
    }

    public void Again()
    {
        Session.Progress.Set(BoardKey, "");
        Session.Reload();
    }
}
