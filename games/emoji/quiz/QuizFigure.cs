namespace Tessarine.Games.Emoji.Quiz;

/// <summary>
/// The figure in trouble. It tries on whatever is brought: what helps it keeps on, with the rest it plays a joke and flings it
/// away. A new thing ends the joke before it.
/// </summary>
sealed class QuizFigure : Component
{
    const float Feet = 210, FlightTime = .22f;
    /// <summary>What is flung off flies away from the thought bubble.</summary>
    static readonly Vector2 flung = new(-420, -760);

    SceneObject body = null!;
    SceneObject? joke;
    double pleadsUntil;
    Sprite look = null!;
    readonly List<SceneObject> worn = [];

    public required Picture Trouble { get; set; }

    protected override void OnCreated()
    {
        // however wild it gets, it stays in its picture
        Object.Add<Mask>(m => (m.Area, m.Radius, m.Still) = (QuizArt.View, 52, true));
        // it stands on its feet, so that it can fall over
        body = Object.Add("feet", 0, Feet).Add("body", o => o.Add("look", 0, -Feet, l => look = l.Show(Trouble)));
        Object.ScaleTo(new Vector2(1.012f, .985f), .9f).Eased(Eases.InOutSine).Loop();
    }

    /// <summary>A thing flies from a place of the stage onto the figure.</summary>
    public void TryOn(Thing thing, Vector2 from, float after, bool helps)
    {
        var place = thing.Place * QuizArt.FigureScale - new Vector2(0, Feet);
        Object.Parent!.Add($"brought {thing.Picture}", from, o =>
        {
            (o.Order, o.Alpha, o.Scale) = (40, 0, new(.7f));
            o.Show(thing.Worn(QuizArt.FigureScale));
            o.FadeTo(1, .04f).After(after);
            o.ScaleTo(1, FlightTime).After(after);
            o.FlyTo(body.ToWorld(place), FlightTime, 60).Eased(Eases.InOutQuad).After(after).Then(() =>
            {
                Calm();
                o.MoveTo(body);
                (o.Position, o.Turn, o.Scale, o.Order) = (place, 0, Vector2.One, 1 + worn.Count);
                if (helps) { worn.Add(o); Session.Play(QuizSounds.Fits); body.Squash(.08f, .2f); }
                else Play(o, thing);
            });
        });
    }

    void Play(SceneObject thing, Thing what)
    {
        joke = thing;
        thing.Order = 20;
        if (what.Puff != null) Puff(what.Puff);
        Antics.Play(body, what.Antic!).Then(() => { if (joke == thing) FlingOff(); });
    }

    void FlingOff()
    {
        if (joke is not { Alive: true } thing) return;
        joke = null;
        thing.MoveTo(Object.Parent!);
        thing.Order = 40;
        thing.FlyOff(flung, -420);
        Session.Play(QuizSounds.Back);
    }

    /// <summary>Whatever it does ends here, and it stands as it did.</summary>
    void Calm()
    {
        body.KillTweens();
        (body.Position, body.Turn, body.Scale) = (default, 0, Vector2.One);
        FlingOff();
    }

    /// <summary>Four small pictures fly out round it.</summary>
    public void Puff(string picture, float after = 0)
    {
        foreach (float angle in (float[])[-165, -120, -60, -15])
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            Vector2 way = new(cos, sin);
            Object.Add("puff", way * 130, o =>
            {
                (o.Order, o.Scale) = (30, new(.01f));
                o.Show(Catalogue.Picture(picture, 42));
                o.ScaleTo(1, .2f).Eased(Eases.OutBack).After(after);
                o.MoveTo(way * 250 + new Vector2(0, -30), .7f).Eased(Eases.OutQuad).After(after);
                o.FadeTo(0, .25f).After(after + .5f).Then(o.Destroy);
            });
        }
    }

    /// <summary>Shows once more what it lacks.</summary>
    public void Plead()
    {
        if (joke != null || Time.Now < pleadsUntil) return;
        pleadsUntil = Time.Now + Antics.Seconds;
        Antics.Play(body, "shiver");
    }

    /// <summary>All is well: it celebrates in its own way, and hops twice.</summary>
    public void Rejoice(Picture happy, string antic, string puff)
    {
        Calm();
        worn.ForEach(w => w.Destroy());
        worn.Clear();
        look.Picture = happy;
        Puff(puff);
        Puff(puff, Antics.Seconds / 2);
        Antics.Play(body, antic).Then(() => body.MoveYTo(-44, .16f).Eased(Eases.OutQuad).Loop(4));
    }
}
