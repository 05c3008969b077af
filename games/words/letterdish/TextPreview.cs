/*
 * Shows the word being spelled on a coloured plate, and short praise. Text and hue are kept apart,
 * and a change to either ends in Refresh, which makes the picture from both. Slots are looked up
 * in word, so Pan must fill it before SetIndexes is called and renew it after a shuffle.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>The plate with the word under way; its colour tells what became of it.</summary>
public sealed class TextPreview : Component
{
    const float Size = 96, FadeTime = .4f;
    Sprite sprite = null!;
    Hue hue = Pal.Guava;
    string text = "";

    /// <summary>The letters of the dish, slot by slot.</summary>
    public string word { get; set; } = "";

    protected override void OnCreated() => sprite = Object.Add<Sprite>();

    public void SetIndexes(IEnumerable<int> slots) => SetText(string.Concat(slots.Select(i => word[i])));
    public string GetText() => text;
    public void SetText(string to)
    {
        // Only a further letter gives a punch: "c" to "ca" does, the first letter and a shorter
        // text don't.
        bool grows = to.Length > text.Length && to.Length > 1;
        text = to;
        Refresh();
        if (grows) Object.Punch(.04f);
    }
    public void ClearText() => SetText("");

    public void SetAnswerColor() => Paint(Pal.Fern);
    public void SetValidColor() => Paint(Pal.Sky);
    public void SetExistColor() => Paint(Pal.Honey);
    public void SetWrongColor() { Paint(Pal.Cherry); Object.Shake(); }
    public void SetDefaultColor() => Paint(Pal.Guava);
    void Paint(Hue to) { hue = to; Refresh(); }

    void Refresh()
    {
        var (now, colour) = (text, hue);
        sprite.Picture = now == "" ? null
            : new($"plate {now} {colour.Name}", Box(0, 0, TextWidth(now, Size, .045f) + Size * 1.2f, Size * 1.5f), c => WordParts.Plate(c, now, 0, 0, Size, colour)) { Margin = 50 };
    }

    /// <summary>Where a letter of the word stands on the stage.</summary>
    public Vector2 PlaceOf(int letter)
    {
        // The plate is centred, so half the width is taken off the letter's own middle: 100 before
        // it, 160 with it and 200 in all give 30 to the right. The index must lie within the text
        // now shown, so ask before clearing it. The spacing .045 has to match Refresh.
        float width = TextWidth(text, Size, .045f), before = TextWidth(text[..letter], Size, .045f), with = TextWidth(text[..(letter + 1)], Size, .045f);
        return Object.ToWorld(new((before + with) / 2 - width / 2, 0));
    }

    public void FadeIn()
    {
        // A fade still running would go on lowering the alpha set next.
        Object.KillTweens();
        Object.Alpha = 1;
        SetDefaultColor();
    }
    public void FadeOut() => Object.FadeTo(0, FadeTime).Eased(Eases.InQuad);
}

/// <summary>Short praise, one at a time.</summary>
public sealed class Compliment : Component
{
    static readonly string[] words = ["Super!", "Great!", "Bravo!", "Lovely!", "Wow!", "Clever!"];
    double until;

    /// <param name="after">Seconds until what it praises is to be seen.</param>
    public void ShowRandom(float after = 0) => Show(Session.Looks.Next(words.Length), after);
    public void Show(int index, float after = 0)
    {
        if (index < 0 || index >= words.Length || Time.Now < until) return;
        // Set at once and including the delay, so praise asked for during the wait is dropped too.
        until = Time.Now + after + Praising.Seconds;
        Call(() => Object.Praise(words[index], 0, 0, Pal.Honey, 140), after);
    }
}
