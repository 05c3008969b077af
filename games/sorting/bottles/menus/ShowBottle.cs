/*
 * Builds a decorative bottle whose liquid sways from the start and which rocks with a sound when
 * touched. Add wires view, component and touch area together; each step then hands the swing's
 * value to the view.
 */
namespace Tessarine.Games.Sorting.Bottles;

/// <summary>A bottle that only stands there, but rocks when it is touched.</summary>
public sealed class ShowBottle : Component
{
    readonly Swing swing = new();
    BottleView view = null!;

    public static void Add(SceneObject parent, float x, float y, float size, int[] colours) => parent.Add("show bottle", x, y, o =>
    {
        (o.Scale, o.Order) = (new(size), 5);
        o.Show(BottleArt.Foot, -1);
        var view = o.Add<BottleView>(v => (v.Colours, v.Amount, v.Marks) = (colours, colours.Length, true));
        // Only a bottle filled to its last layer gets a cork.
        if (colours.Length == BottleLevel.Layers) view.Cork = 0;
        var bottle = o.Add<ShowBottle>(b => b.view = view);
        o.Add<Touch>(t => t.Area = BottleArt.Bounds).Pressed += _ => bottle.Touched();
    });

    void Touched()
    {
        Session.Play(BottleSounds.Lift((int)view.Amount));
        swing.Push(Swing.Strong);
        // A touch during a rock ends the old one and sets the bottle upright, so that two tweens
        // never fight over Turn.
        Object.KillTweens();
        Object.Turn = 0;
        // The factor 1 - t lets the rocking die out from at most 5 degrees to exactly 0.
        Object.Change(.5f, t => Object.Turn = 5 * (1 - t) * MathF.Sin(t * 12)).Eased(Eases.Linear);
    }

    protected override void OnStart() => swing.Push(Swing.Strong);
    protected override void OnStep() => view.Sway = swing.Step();
}
