/*
 * Builds a fixed trap that throws one blade at the first character, other than the special enemy,
 * to enter its round sensor. SensorEnter picks the victim and UseBlade puts the blade into the
 * world as an object of its own. Whether it hurts is decided by the TriggerManager on the blade,
 * not here. Reach is read once, in OnCreated, so later changes leave the sensor as it is.
 */
using System.Numerics;
using SkiaSharp;
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Throws a blade at the first who comes near; if it misses him, it is gone.</summary>
public sealed class BladeTrap : Component, ISensing
{
    /// <summary>
    /// BladeGone must stay longer than BladeTime, or the blade vanishes before its flight ends.
    /// </summary>
    const float BladeTime = 1, BladeGone = 1.1f;
    static readonly Clip throws = new("RopeBlade", s => s.Whoosh(.5f, .8f, 500, 2200).Strike("B5", .3f, .3f, .01f, new Mode(1, 1, .25f)).Loud(-23));

    public required RopeGameManager Game;
    public float Reach = 1;
    bool once;

    /// <summary>A blade looks out of its mouth.</summary>
    static readonly Picture look = new("rope trap", Box(0, 0, 190, 190), c =>
    {
        using var box = Block(0, 0, 140, 140, 38);
        Line(c, box, Pal.Ink.Shadow, 6);
        Toy(c, box, Pal.Cherry, 13);
        using var mouth = Block(0, 26, 108, 40, 16);
        Well(c, mouth, Pal.Ink.Shadow, 6);
        c.Save();
        c.ClipPath(mouth, SKClipOperation.Intersect, true);
        // The five teeth span -60 to 60 at their base; the clip cuts off what sticks out of the
        // mouth.
        for (int i = -2; i <= 2; i++) { using var tooth = Poly(3, (i * 24 - 12, 50), (i * 24 + 12, 50), (i * 24, 14)); Toy(c, tooth, Pal.Steel, 3, 0, false); }
        c.Restore();
        foreach (int k in new[] { -1, 1 })
        {
            Kit.Ball(c, k * 30, -24, 17, Pal.Cream, false);
            using var pupil = Circle(k * 27, -21, 8);
            Fill(c, pupil, Pal.Ink.Lip);
            // Invariant keeps the minus sign plain in any culture: k = -1 gives M-52 -52 L-14 -40.
            using var brow = Svg(Invariant($"M{k * 52} -52 L{k * 14} -40"));
            Line(c, brow, Pal.Ink.Lip, 10);
        }
    });

    protected override void OnCreated()
    {
        Object.Show(look);
        Object.Add<Body>(b => b.Kind = BodyKind.Static);
        Object.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (Reach, true));
    }

    public void SensorEnter(Collider own, Collider other)
    {
        // Whoever is turned away here does not use up the throw.
        if (once || other.Object.Get<PlayerController>() is not { } who || who.Tag == UsedTags.SpecialEnemy) return;
        once = true;
        UseBlade(who);
    }

    void UseBlade(PlayerController who)
    {
        Game.Startle(BladeGone);
        Session.Play(throws);
        Scene.World.Add("blade", Object.WorldPosition, o =>
        {
            o.Order = 32;
            o.Show(RopeArt.Saw);
            o.Scale = new(.5f);
            o.TurnTo(720, BladeTime).Eased(Eases.Linear);
            o.Add<Body>(b => b.Kind = BodyKind.Moved);
            o.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (.45f, true));
            // As a sensor the blade answers through SensorEnter, where touching the player leads
            // to HitPlayer.
            o.Add(new TriggerManager { usedTags = UsedTags.DamagePoint, Game = Game, Piece = new(Look.Saw, Object.X, Object.Y) });
            // The target is read once, at the throw, so he can step out of its way.
            o.MoveTo(who.Middle, BladeTime).Eased(Eases.OutBounce);
            o.Rest(BladeGone).Then(o.Destroy);
        });
    }
}
