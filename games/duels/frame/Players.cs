namespace Tessarine.Games.Duels;

/// <summary>The two who play: red, a girl, and blue, a robot. They watch each move and take the end to heart.</summary>
public sealed class Players : Component
{
    public static readonly Dress RedDress = Cast.Girl with { Top = Pal.Cherry, Legs = Pal.Cream, Shoes = Pal.Cherry,
        Head = new("Cocoa", Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .3f), Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .3f), Pal.Wood.Shadow, Pal.Wood.Shadow) };
    public static readonly Dress BlueDress = new(Pal.Blueberry, Pal.Ink, Pal.Blueberry, Pal.Sky, Hair.Hood, Pal.Steel, .45f, 1.06f) { OwnHead = Face };

    /// <summary>The robot as it plays its best.</summary>
    static readonly Dress strongDress = BlueDress with { OwnHead = StrongFace };

    /// <summary>Painted twice as large, so that its lip and light stay fine.</summary>
    static Picture Face(Feel feel) => new($"robot {feel}", new(-92, -118, 92, 76), c => Head(c, feel)) { Margin = 6 };
    static Picture StrongFace(Feel feel) => new($"strong robot {feel}", new(-92, -118, 92, 76), c =>
    {
        Head(c, feel);
        RobotHead.Band(c);
    })
    { Margin = 6 };

    static void Head(SKCanvas c, Feel feel)
    {
        c.Scale(.5f);
        RobotHead.Draw(c, 0, 0, 2, feel);
    }

    public Puppet Red { get; private set; } = null!;
    public Puppet Blue { get; private set; } = null!;

    public static Players Add(SceneObject parent, Vector2 red, Vector2 blue, float redHeight, float blueHeight, bool ground = true) => parent.Add("players").Add<Players>(p =>
    {
        p.Red = p.Object.Add("red", red).Add<Puppet>(u => (u.Dress, u.Height, u.Ground) = (RedDress, redHeight, ground));
        p.Blue = p.Object.Add("blue", blue).Add<Puppet>(u => (u.Dress, u.Height, u.Ground, u.Left) = (BlueDress, blueHeight, ground, false));
        Ticklish(p.Red, 4);
        Ticklish(p.Blue, 2);
    });

    /// <summary>Who is poked giggles, in a voice of his own, unless the end moves him more.</summary>
    static void Ticklish(Puppet who, int voice) => who.Object.Add<Touch>(t =>
    {
        t.Area = Kit.Box(0, -.7f * who.Height, .6f * who.Height, .55f * who.Height);
        t.Pressed += _ =>
        {
            who.Object.Squash(.07f, .3f);
            who.Session.Play(Sounds.Match(voice), .5f);
            if (who.Act != Act.Idle || who.Feel == Common.Feel.Joy) return;
            var before = who.Feel;
            who.Feel = Common.Feel.Joy;
            who.Object.Rest(Giggles).Then(() => { if (who.Feel == Common.Feel.Joy) who.Feel = before; });
        };
    });
    const float Giggles = .7f;

    /// <summary>The robot plays as strongly as the player has earned; it puts on its headband before the player's eyes.</summary>
    public void Meet(Strength strength)
    {
        if (strength.Now != DifficultyEnum.Hard) return;
        if (!strength.TellsRise()) { Blue.Dress = strongDress; return; }
        Blue.Object.Squash(.1f, .3f).After(.3f);
        Blue.Object.Rest(.45f).Then(() =>
        {
            (Blue.Dress, Blue.Feel) = (strongDress, Common.Feel.Sly);
            Session.Play(bands);
            Blue.Object.Rest(1).Then(() => Blue.Feel = Common.Feel.Happy);
        });
    }
    static readonly Clip bands = new("DuelHeadband", s => s.Whoosh(.16f, .5f, 500, 1800).At(.14f).Wood("E4", .06f).At(.2f).Marimba("C4", .2f).At(.28f).Marimba("G4", .3f).Level(.7f));

    /// <summary>Both look towards a place on the stage.</summary>
    public void Watch(float x)
    {
        foreach (var p in new[] { Red, Blue })
        {
            float look = Math.Clamp((x - p.Object.X) / 500, -1, 1);
            p.Bend = pose => pose with { Look = look };
        }
    }

    public void Feel(Feel red, Feel blue) => (Red.Feel, Blue.Feel) = (red, blue);

    /// <summary>The winner jumps, the loser sinks down.</summary>
    public void End(bool redWins)
    {
        var (winner, loser) = redWins ? (Red, Blue) : (Blue, Red);
        winner.Act = Act.Cheer;
        loser.Act = Act.Lose;
    }
}
