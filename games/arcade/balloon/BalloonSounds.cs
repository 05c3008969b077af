namespace Tessarine.Games.Arcade.Balloon;

/// <summary>Soft drums for what bounces off, a glass bell for rubies, a rubber pop and a falling whistle.</summary>
static class BalloonSounds
{
    static readonly Clip small = new("ShieldHitSmall", s => s.Thud("G3", .12f).Felt(.05f, .4f, 1800).Loud(-22)), large = new("ShieldHitLarge", s => s.Thud("C3", .16f).Felt(.07f, .5f, 1200).Loud(-21));
    public static Clip Hit(Shape shape) => shape is Shape.Bar or Shape.Wheel ? large : small;
    public static readonly Clip Ruby = new("RubyBell", s => s.Bell("E6", .35f, .8f).At(.06f).Bell("A6", .4f, .6f).Loud(-19));
    public static readonly Clip Break = new("BalloonBreak", s => s.Pop("C4", .09f).Felt(.09f, 1, 4800).Loud(-16));
    public static readonly Clip Die = new("BalloonFall", s => s.Glide("A5", 240, .8f, .6f).Loud(-23));
    public static readonly Clip Shot = new("CannonShot", s => s.Thud("E3", .1f).Pop("E4", .07f, .6f).Loud(-24));
}
