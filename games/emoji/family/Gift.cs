/*
 * Runs one chain of steps: OnCreated builds box and lid, a press or the timer in OnStep calls
 * Open, Open rattles and hands over to Out, and Out throws the lid and brings up the card. The
 * flag opened keeps the chain from starting twice. Card and Inside pick what the card shows from
 * the stored progress, and their choice has to agree with the one MiniGames makes when it loads
 * the next game.
 */
using Tessarine.Games.Emoji.Mixer;
using Tessarine.Games.Emoji.Quiz;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji;

/// <summary>The gift after each pair of levels: it shakes, its lid flies off, and out hops a card that shows which game comes next.</summary>
sealed class Gift : Component
{
    const float Waits = 1.1f, ShakeTime = .4f, Hop = .34f, Half = 176, Below = 40, CardSize = 1.16f;
    const string Box = "guava b 0 18 74 54 9; honey1 b 0 18 15 70 0",
        Lid = "guava b 0 -10 86 21 8; honey1 b 0 -10 17 40 0; *honey M2 -20 C6 -48 36 -52 36 -34 C36 -22 16 -18 2 -20 Z; *honey2 M8 -24 C12 -38 28 -42 28 -33 C28 -26 16 -23 8 -24 Z; honey b 0 -22 15 14 5";

    SceneObject box = null!, lid = null!;
    float seen;
    bool opened;

    protected override void OnCreated()
    {
        Object.Y += Below;
        box = Object.Add("box", o => { o.Order = 1; o.Show(Part("box", Box)); });
        // The lid is a child of the box, so it shakes and shrinks along with it.
        lid = box.Add("lid", o => { o.Order = 3; o.Show(Part("lid", Lid)); });
        box.Squash(.05f, .9f).Loop().Unscaled();
        Object.Add<Touch>(t => t.Area = Kit.Box(0, 0, 2 * Half, 2 * Half)).Pressed += _ => Open();
    }

    /// <summary>The clock runs from the first sight of the panel on.</summary>
    protected override void OnStep()
    {
        // Without a parent, or while the parent is still fully transparent, no time is counted, so
        // the gift can't open unseen.
        if (Object.Parent is not { Alpha: > 0 }) return;
        seen += Clock.StepSeconds;
        if (seen >= Waits) Open();
    }

    void Open()
    {
        // A press and the timer can both get here, and OnStep keeps calling once the time is up;
        // the first call wins.
        if (opened) return;
        opened = true;
        // Ends the endless squash from OnCreated, which would otherwise go on during the shake.
        box.KillTweens();
        box.Shake(12, ShakeTime, 4).Unscaled();
        Session.Play(FamilySounds.Rattle);
        box.Rest(ShakeTime).Unscaled().Then(Out);
    }

    void Out()
    {
        Session.Play(FamilySounds.GiftOpens);
        lid.MoveBy(new(430, -560), .55f).Eased(Eases.OutQuad).Unscaled();
        lid.TurnTo(130, .55f).Unscaled();
        // Starts at .35 and takes .2, so the lid is gone at .55, just as its flight ends.
        lid.FadeTo(0, .2f).After(.35f).Unscaled();
        Object.Burst(new(0, -20), Pal.Honey, 14, 900, 26, order: 1);
        var card = Object.Add("card", 0, 10, o => { (o.Order, o.Scale, o.Turn) = (2, new(.25f), -14); o.Show(Card(FamilyProgress.Of(Session))); });
        card.ScaleTo(CardSize, Hop).Eased(Eases.OutBack).Unscaled();
        card.TurnTo(5, Hop).Unscaled();
        // The card rises for .34 seconds; when it is up, the box shrinks away and the card drops
        // to its resting place, where it lands with a squash and then sways on.
        card.MoveYTo(-190, Hop).Eased(Eases.OutQuad).Unscaled().Then(() =>
        {
            box.ScaleTo(.01f, .2f).Eased(Eases.InBack).Unscaled().Then(() => box.SetActive(false));
            card.TurnTo(-3, .3f).Unscaled();
            card.MoveYTo(-12, .3f).Eased(Eases.InQuad).Unscaled().Then(() =>
            {
                card.Squash(.08f, .25f).Unscaled();
                card.TurnTo(3, 1.1f).Eased(Eases.InOutSine).Loop().Unscaled();
            });
        });
    }

    /// <summary>
    /// Sketches measure 50 to each side, so Half / 50 = 3.52 brings them to the size of the gift.
    /// </summary>
    static Picture Part(string name, string text) => new($"gift {name}", Kit.Box(0, 0, 2.1f * Half, 2.1f * Half), c => Sketch.Paint(c, text, 0, 0, Half / 50));

    // ------------------------------------------------------------------ who waits

    static Picture Card(FamilyProgress progress)
    {
        var (text, hue, paint) = Inside(progress);
        // The name carries both level numbers, since the same title, such as "Quiz!", can stand
        // over different drawings.
        return new($"gift card {text} {progress.Level1SubLevel} {progress.ConnectImageLevel}", Kit.Box(0, 0, 350, 370), c =>
        {
            using (var card = Block(0, 0, 290, 310, 50)) { Shadow(c, card, 22, 24, Pal.Ink.Shadow.A(.35f)); Toy(c, card, Pal.Cream, 14, 0, false); }
            FaceFamily.Field(c, new(-131, -141, 131, 78), 38, hue);
            paint(c);
            // TitleWidth at size 1 gives the width per unit of size: a text 5 wide gets 250 / 5 =
            // 50, one 3 wide would get 83 and is held at 60.
            Title(c, text, 0, 108, MathF.Min(60, 250 / TitleWidth(text, 1)), SKColors.White, SKColors.White, Deep(hue), rim: .2f, lip: .05f);
        });
    }

    /// <summary>
    /// The order of the cases matters. A due picture goes before the quiz, as in
    /// MiniGames.LoadMiniGames, and the quiz is looked up before the scene, because SceneOf also
    /// finds a scene for quiz places. Place 29 has neither and falls through to the last line,
    /// where LoadPlace starts over.
    /// </summary>
    static (string Text, Hue Hue, Action<SKCanvas> Paint) Inside(FamilyProgress progress)
    {
        if (progress.IsImageDue) return ("Picture!", Pal.Grape, c =>
        {
            using var dark = Connect.Levels.All[Connect.Levels.Valid(progress.ConnectImageLevel)].Outline();
            var b = dark.TightBounds;
            // The longer side becomes 186: an outline of 310 by 200 is scaled by .6 to 186 by 120.
            // The move after it uses the scaled bounds to bring the middle to 0, -32.
            using var small = Scaled(dark, 186 / MathF.Max(b.Width, b.Height));
            using var placed = Moved(small, -small.TightBounds.MidX, -32 - small.TightBounds.MidY);
            Line(c, placed, SKColors.White, 12);
            Grade(c, placed, Pal.Ink.Lip, Pal.Ink.Shadow);
        });
        if (Game1Sublevels.All.TryGetValue(progress.Level1SubLevel, out var quiz)) return ("Quiz!", Pal.Sky, c => Drawing.Paint(c, quiz().Trouble, 0, -28, 1.75f));
        if (MiniGames.SceneOf(progress.Level1SubLevel) != null) return ("Tic-tac-toe!", Pal.Fern, c =>
        {
            Faces.Draw(c, Faces.BodyCalled("tooth"), Faces.MoodCalled("grin"), 52, -52, 58, 8);
            Faces.Draw(c, Faces.BodyCalled("star"), Faces.MoodCalled("cool"), -46, -10, 66, -8);
        });
        // past the last place all begins anew
        return ("Level 1!", Pal.Guava, c => Catalogue.Draw(c, "happy", 0, -32, 84));
    }
}
