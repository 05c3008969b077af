namespace Tessarine.Games.Emoji.Quiz;

static class QuizSounds
{
    public static readonly Clip Pen = new("QuizPen", s => s.Felt(.14f, .6f, 2000).At(.1f).Felt(.1f, .4f, 1700).Level(.35f));
    public static readonly Clip Arrives = new("QuizArrives", s => s.Pop("G3", .09f).At(.05f).Plip("C5", .09f, .5f).Level(.8f));
    public static readonly Clip Back = new("QuizBack", s => s.Whoosh(.14f, .7f, 1300, 400).Level(.4f));
    public static readonly Clip Lid = new("QuizLid", s => s.Wood("C3", .08f).Felt(.06f, .7f).At(.16f).Wood("C3", .08f).At(.32f).Wood("E3", .08f).Level(.8f));
    public static readonly Clip Solved = new("QuizSolved", s => s.Bell("C5", .6f, .7f).Bell("E5", .6f, .6f).Bell("G5", .8f, .7f).At(.12f).Bell("C6", .9f, .6f).Reverb(.15f));
    public static readonly Clip Shivers = new("QuizShivers", s => { s.Wood("D3", .07f).At(.07f).Wood("C3", .08f); for (int i = 0; i < 5; i++) s.At(.2f + i * .06f).Glide(57, 185, .05f, .4f); s.Dull(1100).Level(.7f); });
}
