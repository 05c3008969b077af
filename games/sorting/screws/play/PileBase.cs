namespace Tessarine.Games.Sorting.Screws;

/// <summary>
/// A post with its screws. The player presses one pile to lift its top screw and another to send the run of that colour there.
/// What may move, and whether a pile is complete, the board's rules say; this shows it.
/// </summary>
public sealed partial class PileBase : Component
{
    const float EntryPause = .3f, DropTime = .22f, DropLoudness = .5f;
    /// <summary>The top screw grows longest; the others are as many times as fast as they lie deep.</summary>
    const float GrowTime = .28f;
    /// <summary>The pressed area reaches a little over the tip and down to the shelf's edge.</summary>
    const float TouchAbove = 90, TouchBelow = 70;

    ScewBase?[] seats = [];
    Picture[] rods = null!;
    Sprite rod = null!;
    float thread;
    bool pointed;

    public PlayerContain Contain { get; internal set; } = null!;
    /// <summary>Its number on the board and in the level's document.</summary>
    public int Index { get; internal set; }
    public PileData pileData { get; internal set; } = new();

    /// <summary>Where a lifted screw waits.</summary>
    public Vector2 firstPost { get; private set; }
    /// <summary>Where screws rest; 0 is the top slot.</summary>
    public Vector2[] lsPost { get; private set; } = [];
    public float SlotHeight => Units(NutArt.Step);
    internal Picture Rod => rods[(int)(thread * PostArt.Stages / 60) % PostArt.Stages];

    /// <summary>Obstacles on the post itself.</summary>
    public List<ExtralPlayBase> extrals { get; } = [];

    GamePlayController Play => Contain.Play;
    MusicManagerGameBase Music => Play.Music;

    /// <summary>A length of the drawing in the world.</summary>
    float Units(float drawn) => drawn * Object.Scale.Y / Scene.Camera.Unit;
    Vector2 Above(float drawn) => Home + new Vector2(0, Units(drawn));
    /// <summary>Where it stands, or will in a moment.</summary>
    internal Vector2 Home { get; private set; }

    protected override void OnCreated()
    {
        int slots = pileData.numSlot;
        seats = new ScewBase?[slots];
        rods = PostArt.Rods(slots);
        Object.Show(PostArt.Foot);
        rod = Object.Show(rods[0], 1);
        float tip = -PostArt.TipY(slots);
        SetHome(Object.Position);
        float reach = Contain.Layout.Reach / Contain.Layout.Size;
        var touch = Object.Add<Touch>(t => t.Area = new(-reach, -tip - TouchAbove, reach, TouchBelow));
        Listen(touch);
        touch.Pointed += on => pointed = on;
    }

    void SetHome(Vector2 place)
    {
        int slots = pileData.numSlot;
        Home = place;
        firstPost = Above(-PostArt.TipY(slots) + 80);
        lsPost = [.. Enumerable.Range(0, slots).Select(i => Above(5 + (slots - 1 - i) * NutArt.Step + NutArt.Height / 2))];
    }

    /// <summary>Slides along the shelf with all it holds.</summary>
    internal void Shift(Vector2 place, float time)
    {
        var from = Object.Position;
        if (from == place) return;
        SetHome(place);
        Object.Change(time, t =>
        {
            Object.Position = Vector2.Lerp(from, place, t);
            // those in motion find the post by themselves
            foreach (var s in scewOnArray)
                if (!s.InMotion) s.Object.Position = (s.inFirstPost ? firstPost : lsPost[s.idIndex]) + Object.Position - Home;
        });
    }

    protected override void OnStep()
    {
        rod.Picture = Rod;
        FollowFinger();
    }

    /// <summary>The thread runs as a screw turns on it.</summary>
    internal void RunThread(float degrees) => thread = ((thread + degrees) % 60 + 60) % 60;

    /// <summary>The mouse is on it, and a press would lift its top screw.</summary>
    internal bool Invites => pointed && Contain.currentPile == null && Contain.Board.CanLift(Index);

    /// <summary>A screw rests in its slot, or has left it.</summary>
    internal void Seat(ScewBase s) => seats[s.idIndex] = s;
    internal void Unseat(ScewBase s) { if (seats[s.idIndex] == s) seats[s.idIndex] = null; }
    /// <summary>Another screw sits right on this one, so no rod shows between them.</summary>
    internal bool Covers(ScewBase s) => s.idIndex > 0 && seats[s.idIndex] == s && seats[s.idIndex - 1] != null;

    // ------------------------------------------------------------------ what it holds

    /// <summary>The top one first.</summary>
    public ScewBase[] scewOnArray
    {
        get
        {
            var pieces = Contain.Board.Pieces(Index);
            var scews = new ScewBase[pieces.Length];
            for (int i = 0; i < scews.Length; i++) scews[i] = Contain.Scews[pieces[^(i + 1)]];
            return scews;
        }
    }

    /// <summary>Where the lifted screw stands among the pile's, from the top, or -1.</summary>
    public int GetIndexScewInFirstPost => Array.FindIndex(scewOnArray, s => s.inFirstPost);
    public bool CanTouchMove => !scewOnArray.Any(s => s.isMoving);
    public bool IsCompleted => Contain.Board.IsComplete(Index);
    /// <summary>Nothing on it, or all it can hold in one colour.</summary>
    public bool GetScewComplete => Contain.Board.Count(Index) == 0 || IsCompleted;

    /// <summary>The top screw and those of its colour below it; unless locks don't count, only as far as they are free.</summary>
    public List<ScewBase> GetScewSameEnd(bool isGetLockMove)
    {
        var all = scewOnArray;
        return [.. all.TakeWhile(s => s.id == all[0].id && (isGetLockMove || !s.isLockMove))];
    }

    // ------------------------------------------------------------------ the level begins

    /// <summary>Screws grow over the post, the lowest fastest, and turn down into their slots.</summary>
    public IEnumerator<Wait> Init(List<int> idScew)
    {
        // an added post is played at once: what lies on it after the pause has come by a move
        if (idScew.Count == 0) yield break;
        yield return Wait.Seconds(EntryPause);
        var pieces = Contain.Board.Pieces(Index).ToArray();
        for (int i = 0; i < idScew.Count; i++) Contain.CreateScew(pieces[i], idScew[i], this, pileData.numSlot - 1 - i);
        var all = scewOnArray;
        for (int i = 0; i < all.Length; i++)
        {
            var s = all[i];
            var behind = i > 0 ? all[i - 1] : null;
            // whoever drops first hides those still growing behind it
            s.Object.Order = 200 + i;
            s.Object.Alpha = i == all.Length - 1 ? 1 : 0;
            s.Scale(GrowTime / (i + 1), () =>
            {
                if (behind != null) behind.Object.Alpha = 1;
                Music.PlayScrewInSound(DropLoudness);
                s.LocalMove(this, lsPost[s.idIndex], DropTime, () =>
                {
                    Seat(s);
                    s.SetOrder(false);
                    Contain.CheckScewWasInit();
                });
            });
        }
    }
}
