namespace Tessarine.Games.Antistress;

/// <summary>
/// Those whom the player has freed sit in a row beside the toy, and feel with him. Each has a note of its own: a full row
/// sings, and makes room for the next.
/// </summary>
public sealed class Onlookers : Component
{
    const float Flight = .5f, High = 190, Hop = 34, HopTime = .3f, Wave = .06f, Calms = 1.1f;
    const float SingsAfter = .7f, NoteApart = .15f;
    static readonly Clip[] notes = [.. new[] { "C5", "D5", "E5", "G5", "A5", "C6" }.Select((n, i) =>
        new Clip($"OnlookerNote{i}", s => s.Marimba(n, .35f, .6f).At(.07f).Marimba(((Pitch)n).Up(12), .25f, .3f).Level(.5f)))];

    readonly List<(SceneObject Who, Func<Mood, Picture> Look)> row = [];

    /// <summary>Where the first one sits, and how far it is to the next.</summary>
    public Vector2 First { get; set; }
    public Vector2 Apart { get; set; } = new(146, 0);
    public int Seats { get; set; } = 5;
    /// <summary>What lies in the middle of the row parts it by so much.</summary>
    public Vector2 Gap { get; set; }
    public int Count => row.Count;

    Vector2 Seat(int i) => First + i * Apart + (i < Seats / 2 ? default : Gap);

    /// <summary>Whoever sits there is poked, and hops.</summary>
    public bool Poke(Vector2 at)
    {
        int i = row.FindIndex(r => Vector2.Distance(r.Who.WorldPosition, at) < Apart.Length() / 2);
        if (i < 0) return false;
        Sing(i);
        return true;
    }

    /// <summary>One more comes, from that place and that much larger.</summary>
    public void Join(Func<Mood, Picture> look, Vector2 from, float larger)
    {
        if (row.Count == Seats) Leave();
        var (to, order) = (Seat(row.Count), row.Count);
        var who = Object.Add("onlooker", from.X, from.Y, o => { (o.Order, o.Scale) = (Seats, new(larger)); o.Show(look(Mood.Joy)); });
        row.Add((who, look));
        who.ScaleTo(1, Flight).Eased(Eases.InOutQuad);
        who.Change(Flight, t => who.Position = Vector2.Lerp(from, to, t) - new Vector2(0, High * 4 * t * (1 - t))).Eased(Eases.Linear).Then(() =>
        {
            who.Order = order;
            who.Squash(.2f, .25f);
            Session.Play(notes[order % notes.Length]);
            Feel(Mood.Joy);
            if (order == Seats - 1) for (int i = 0; i < Seats; i++) { int singer = i; Call(() => Sing(singer), SingsAfter + NoteApart * i); }
        });
    }

    /// <summary>They hop for joy, or duck, and calm down.</summary>
    public void Feel(Mood mood)
    {
        for (int i = 0; i < row.Count; i++)
        {
            var (who, look) = row[i];
            if (who.Tweens().Any()) continue;
            who.Need<Sprite>().Picture = look(mood);
            if (mood == Mood.Joy) Jump(i, Hop).After(Wave * i);
            else who.Squash(.14f, .3f);
        }
        CancelCalls(Calm);
        Call(Calm, Calms);
    }

    void Sing(int i)
    {
        if (i >= row.Count) return;
        Session.Play(notes[i % notes.Length]);
        row[i].Who.Need<Sprite>().Picture = row[i].Look(Mood.Joy);
        if (!row[i].Who.Tweens().Any()) Jump(i, Hop * 2);
        Object.Sparkle(Seat(i) - new Vector2(0, Hop), 2, null, 140, 16);
        CancelCalls(Calm);
        Call(Calm, Calms);
    }

    Tween Jump(int i, float high)
    {
        var (who, home) = (row[i].Who, Seat(i));
        return who.Change(HopTime, t => who.Position = home - new Vector2(0, high * 4 * t * (1 - t))).Eased(Eases.Linear);
    }

    void Calm() { foreach (var (who, look) in row) who.Need<Sprite>().Picture = look(Mood.Happy); }

    /// <summary>One after the other jumps up and is gone with a sparkle.</summary>
    void Leave()
    {
        for (int i = 0; i < row.Count; i++)
        {
            var (who, home) = (row[i].Who, Seat(i));
            who.KillTweens();
            who.Change(.35f, t => (who.Position, who.Scale) = (home - new Vector2(0, 70 * MathF.Sin(t * MathF.PI)), new(1 - t * t))).Eased(Eases.Linear).After(Wave * i).Then(() =>
            {
                Object.Sparkle(home, 5, null, 160, 22);
                who.Destroy();
            });
        }
        row.Clear();
    }
}
