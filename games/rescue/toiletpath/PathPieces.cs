using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>Something in the way. What lives creeps or runs, a curtain opens and shuts, everything answers a bump.</summary>
public sealed class PathPiece : Component
{
    public required PathThing Thing;
    public required GameManagerSkellion Game;
    /// <summary>Its place in the level's list.</summary>
    public int Number;
    /// <summary>On the floor, beneath the ways.</summary>
    const int Floor = -2100;
    /// <summary>An open curtain is bunched to this share of its length, at its left or upper end.</summary>
    const float Bunched = .16f, Drawn = .3f;
    bool isOpen;

    protected override void OnCreated()
    {
        Object.Show(Picture);
        Object.Add<Touch>(t => t.Area = Box(0, 0, Thing.W, Thing.H)).Pressed += _ => { Object.Squash(.05f, .2f); Session.Play(Thing.Lives ? Sounds.Pop : Sounds.WoodTap); };
        if (Thing.Lives) Object.Change(.7f, t => Object.Scale = new(1 + .03f * t, 1 - .03f * t)).Eased(Eases.InOutSine).Loop();
        if (Thing.Kind == ToiletPath.Thing.Imp && Thing.Goal != Thing.Place) Object.Parent!.Add("track", o => { o.Order = Floor; o.Show(PathArt.Track(Thing)); });
        if (Thing.Kind == ToiletPath.Thing.Curtain)
        {
            Object.Parent!.Add("rail", Thing.Place, o =>
            {
                o.Order = Floor;
                o.Show(new($"path rail {Thing.W:0}x{Thing.H:0} {Thing.Girl}", Box(0, 0, Thing.W, Thing.H), c => PathArt.Rail(c, Thing.W, Thing.H, Hue)));
            });
            isOpen = Thing.Open;
            if (isOpen) (Object.Position, Object.Scale) = (Hung, Bunch);
        }
        if (Thing.Kind == ToiletPath.Thing.Tub) Object.Add("duck", -6, 6, o =>
        {
            o.Show(new("path duck", Box(0, 0, 190, 150), c => PathArt.Duck(c, 0, 0, 1.15f)));
            o.Turn = -3;
            o.TurnTo(3, 1.4f).Eased(Eases.InOutSine).Loop();
        });
    }

    Picture Picture => new($"path {Thing.Kind} {Thing.W:0}x{Thing.H:0} {Thing.Girl}", Box(0, 0, Thing.W, Thing.H), c =>
    {
        switch (Thing.Kind)
        {
            case ToiletPath.Thing.Tub: PathArt.Tub(c, 0, 0, Thing.W, Thing.H); break;
            case ToiletPath.Thing.Basin: PathArt.Basin(c, Thing.W, Thing.H); break;
            case ToiletPath.Thing.Rolls: PathArt.Rolls(c, 0, 0); break;
            case ToiletPath.Thing.Shelf: PathArt.Shelf(c, Thing.W, Thing.H); break;
            case ToiletPath.Thing.Slime: PathArt.Slime(c, 0, 22, Thing.W / 208); break;
            case ToiletPath.Thing.Imp: c.Scale(Thing.W / 124); PathArt.Imp(c); break;
            case ToiletPath.Thing.Curtain: PathArt.Curtain(c, Thing.W, Thing.H, Hue); break;
        }
    });

    protected override void OnStep()
    {
        if (!Thing.Lives) return;
        var to = Game.Walk.PlaceOf(Number, Game.Age);
        (Object.Position, Object.Order) = (to, (int)to.Y);
    }

    Hue Hue => Thing.Girl ? Pal.Guava : Pal.Sky;
    bool Lies => Thing.W > Thing.H;
    Vector2 Bunch => !isOpen ? Vector2.One : Lies ? new(Bunched, 1) : new(1, Bunched);
    Vector2 Hung => Thing.Place - (Vector2.One - Bunch) * new Vector2(Thing.W, Thing.H) / 2;

    /// <summary>A curtain hangs as the switches say.</summary>
    public void Draw()
    {
        if (Thing.Kind != ToiletPath.Thing.Curtain || isOpen == Game.Walk.IsOpen(Thing)) return;
        isOpen = !isOpen;
        Object.MoveTo(Hung, Drawn).Eased(Eases.OutQuad);
        Object.ScaleTo(Bunch, Drawn).Eased(Eases.OutQuad);
    }

    public void Bumped() => Object.Squash(.08f, .3f);
}

/// <summary>A coin on the floor: one point, at once.</summary>
public sealed class CoinsCollectSkellion : Component
{
    protected override void OnCreated() => Object.Show(new("path coin", Box(0, 0, 80, 80), c => Coin(c, 0, 0, 34)) { Margin = 16 });

    public void Take()
    {
        Preferences.Purse.Add(1);
        Session.Play(Sounds.Pop);
        Scene.FlyCoins(Object.Position, TopBar.CounterPlace, 1);
        Object.Destroy();
    }
}

/// <summary>A switch for one kind of child; it works once.</summary>
public sealed class TriggerOnce : Component
{
    public bool isGirl;
    public bool isTriggered { get; private set; }
    Sprite face = null!;

    protected override void OnCreated() => face = Object.Show(Look(false));

    Picture Look(bool on) => new($"path switch {isGirl} {on}", Box(0, 0, 130, 130), c => PathArt.Switch(c, isGirl ? Pal.Guava : Pal.Sky, isGirl ? Cast.Girl : Cast.Boy, on));

    public void OnTriggering()
    {
        isTriggered = true;
        face.Picture = Look(true);
        Session.Play(PathSounds.Switch);
        Object.Squash(.1f, .2f);
        Object.Parent!.Sparkle(Object.Position, 5);
    }
}

static class PathEffects
{
    /// <summary>Above the floor and the ways, below everything that stands.</summary>
    const int Behind = -1000;

    /// <summary>The white star of a bump.</summary>
    public static void Star(this SceneObject board, Vector2 at) => board.Add("bump", at, o =>
    {
        // behind the dizzy ones, so that nobody misses their faces
        (o.Order, o.Scale) = (Behind, new(.2f));
        o.Show(new("path bump", Box(0, 0, 460, 460), c =>
        {
            using var star = StarPath(0, 0, 200, .6f);
            Line(c, star, Pal.Honey.Body, 30);
            Fill(c, star, SKColors.White);
        }));
        o.ScaleTo(1, .12f).Eased(Eases.OutBack);
        o.FadeTo(0, .25f).After(.3f).Then(o.Destroy);
    });
}
