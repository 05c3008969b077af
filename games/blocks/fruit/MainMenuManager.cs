/*
 * Build sets up the scene, with the drawn table, the walls that hold the toys and the component
 * itself, whose OnCreated drops one MenuFruit of each kind and adds title, best score and buttons.
 * From then on physics moves the toys; touches and hard contacts make them react.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The opening screen: all eleven kinds tumble onto a table and can be teased; play, or choose another look.</summary>
public sealed class MainMenuManager : Component
{
    const float Table = 1364, TitleSize = 190;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, FruitScene.Day(Static.theme));
        scene.Camera.Unit = Jar.Unit;
        scene.Physics().SubSteps = 2;
        GameSound.Add(scene, Tunes.Blocks, SettingsManager.Music, SettingsManager.Sound);
        scene.Behind.Add("table").Show(new("menu table", new(10, 1280, 1070, 1500), c => JarArt.Plank(c, 10, 1070, Table - 22, 60, 60)));
        scene.World.Add("walls", o =>
        {
            float floor = Jar.Height(Table + 18), side = 4.15f;
            // The floor lies 40 stage units below the height given to the plank, so the toys
            // overlap the table's picture. The walls reach up to 30 because the last toy starts at
            // 5 + 10 * 1.5 = 20.
            o.Add<WallCollider>(w => w.Points = [new(-side, 30), new(-side, floor), new(side, floor), new(side, 30)]);
        });
        scene.World.Add("menu").Add<MainMenuManager>();
        TopBar.Add(scene, "", tokens: false);
    }

    protected override void OnCreated()
    {
        Heap();
        var title = Scene.Stage.Add("title", 540, 330);
        title.Show(new("fruit jar title", Box(0, 0, 980, 460), c =>
        {
            Title(c, "Fruit", -30, -84, TitleSize, SKColors.White, Pal.Honey.Light, Deep(Pal.Tangerine), rim: .24f);
            Title(c, "Jar", 60, 104, TitleSize, SKColors.White, Pal.Guava.Light, Deep(Pal.Guava), rim: .24f);
        }));
        title.Scale = new(.7f);
        title.ScaleTo(1, .4f).Eased(Eases.OutBack);
        // A stored number below zero counts as no score, and without a score the line is left out.
        int best = Math.Max(0, Session.Progress.GetInt(FruitScene.BestKey));
        if (best > 0) Scene.Stage.Title($"Best {best:N0}", 540, 604, 60);
        Scene.Stage.Pill("Play", 540, 1612, 640, 190, Pal.Fern, () => Session.Load(FruitScene.Play), Play, 98, "play").Shortcuts(Key.Enter);
        Scene.Stage.Pill("Looks", 540, 1806, 440, 130, Pal.Guava, () => ShopManager.Show(Scene), size: 64, name: "looks");
    }

    /// <summary>The largest fall first.</summary>
    void Heap()
    {
        for (int i = 0; i < ObjectDataSO.Kinds; i++)
        {
            var kind = (FruitType)(ObjectDataSO.Kinds - 1 - i);
            // Three columns at -2.1, 0 and 2.1, each toy shifted by up to .4 at random. Kind has
            // to be set here, since OnCreated takes the radius from it.
            Object.Add($"toy {kind}", (i % 3 - 1) * 2.1f + .4f * Session.Looks.NextSingle(), 5 + i * 1.5f).Add<MenuFruit>(f => f.Kind = kind);
        }
    }
}

/// <summary>Lies on the table of the opening screen; who is touched hops and sings its note.</summary>
public sealed class MenuFruit : Component, IContacts
{
    const float Hop = 6;
    Body body = null!;
    FruitLook look = null!;

    public FruitType Kind { get; set; }

    protected override void OnCreated()
    {
        body = Object.Add<Body>(b => (b.GravityScale, b.SpinDamping) = (2, 2));
        Object.Add<CircleCollider>(c => (c.Radius, c.Friction, c.Bounce) = (Fruit.RadiusOf(Kind), .3f, .2f));
        // While no pointer is seen they look at 540, 1600, close to the Play button.
        look = Object.Add<FruitLook>(l => (l.Kind, l.LooksAt) = (Kind, () => Scene.Camera.ToWorld(Input.Pointer.Seen ? Input.Pointer.Position : new(540, 1600))));
        float r = ObjectDataSO.Radius(Kind);
        Object.Add<Touch>(t => t.Shape = p => p.Length() < r).Pressed += _ => Tease();
    }

    void Tease()
    {
        // Velocity is replaced, not added to, so quick taps can't pile up speed.
        body.Velocity = new((Session.Looks.NextSingle() - .5f) * 3, Hop);
        body.Spin = Session.Looks.Next(-200, 200);
        look.Laugh();
        Session.Play(AudioCaller.NoteOf(Kind));
    }

    /// <summary>
    /// Slow contacts are ignored, so a toy at rest doesn't quiver. A speed of 5 squashes by .06;
    /// from about 8.3 on it stays at .1.
    /// </summary>
    public void ContactEnter(Contact contact) { if (contact.Speed > 1.5f) look.Squash(MathF.Min(.1f, contact.Speed * .012f)); }
}
