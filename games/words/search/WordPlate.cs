using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>The word under way, between list and board. When the player lets go it tells what became of the word.</summary>
public sealed class WordPlate : Component
{
    const float Size = 82, Leaves = .22f, Stays = .28f, Read = 1.3f;
    Sprite? plate;
    string word = "";

    public void Follow(LetterBoard board)
    {
        board.OnSelectedWordChanged += (to, hue) => { if (to != "") Show(to, hue); else Leave(); };
        board.OnReleased += found => Judge(found, backwards: board.IsBackwards(word));
    }

    void Show(string to, Hue hue)
    {
        bool fresh = plate == null;
        word = to;
        // the one before has said enough
        if (fresh) foreach (var old in Object.Children.ToArray()) old.Destroy();
        plate ??= Object.Add("word").Add<Sprite>();
        plate.Picture = Look(to, hue);
        plate.Object.Punch(fresh ? .2f : .05f, .14f);
    }

    static Picture Look(string word, Hue hue) =>
        new($"word {word} {hue.Name}", Box(0, 0, TextWidth(word, Size, .045f) + Size * 1.1f, Size * 1.42f), c => WordParts.Plate(c, word, 0, 0, Size, hue)) { Margin = 30 };

    /// <summary>
    /// A found word swells and rises to its list; one that was drawn from its end is told where it begins; any other turns red and
    /// shakes its head. A single letter was only touched.
    /// </summary>
    void Judge(bool found, bool backwards)
    {
        if (plate?.Object is not { } old) return;
        float stays = found || word.Length < 2 ? 0 : backwards ? Read : Stays;
        if (found)
        {
            old.ScaleTo(1.18f, Leaves).Eased(Eases.OutQuad);
            old.MoveYTo(-46, Leaves).Eased(Eases.OutQuad);
        }
        else if (backwards)
        {
            plate.Picture = Look($"Start at {word[^1]}!", Pal.Honey);
            old.Punch(.1f, .2f);
        }
        else if (word.Length > 1)
        {
            plate.Picture = Look(word, Pal.Cherry);
            old.Shake(16, Stays, 3);
        }
        old.FadeTo(0, Leaves).After(stays).Then(old.Destroy);
        plate = null;
    }

    /// <summary>The word was taken out of the player's hand.</summary>
    void Leave() { plate?.Object.Destroy(); plate = null; }
}
