namespace Tessarine.Games.Emoji;

/// <summary>The gift: something stirs in it, then the lid flies.</summary>
static class FamilySounds
{
    public static readonly Clip Rattle = new("GiftRattle", s => { for (int i = 0; i < 6; i++) s.At(i * .065f).Wood(new Pitch(i % 2 == 0 ? 262 : 330), .04f); s.Level(.6f); });
    public static readonly Clip GiftOpens = new("GiftOpens", s => s.Pop("G4").At(.04f).Whoosh(.3f, .6f, 400, 1800).At(.1f).Marimba("C5", .3f)
        .At(.2f).Marimba("E5", .3f).At(.3f).Bell("G5", .7f, .6f).Reverb(.12f).Level(.8f));
}
