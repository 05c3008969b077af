using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>The word under way, between list and board. When the player lets go it tells what became of the word.</summary>
public sealed class WordPlate : Component
{
    const float Size = 82, Leaves = .22f, Stays = .28f;
    Sprite? plate;
    string word = "";

    public void Follow(LetterBoard board)
    {
        board.OnSelectedWordChanged += (to, hue) => { if (to != "") Show(to, hue); else Leave(); };
        board.OnReleased += Judge;
    }

    void Show(string to, Hue hue)
    {
        bool fresh = plate == null;
        word = to;
        plate ??= Object.Add("word").Add<Sprite>();
        plate.Picture = Look(to, hue);
        plate.Object.Punch(fresh ? .2f : .05f, .14f);
    }

    static Picture Look(string word, Hue hue) =>
        new($"word {word} {hue.Name}", Box(0, 0, TextWidth(word, Size, .045f) + Size * 1.1f, Size * 1.42f), c => WordParts.Plate(c, word, 0, 0, Size, hue)) { Margin = 30 };

    /// <summary>A found word swells and rises to its list; any other turns red and shakes its head. A single letter was only touched.</summary>
    void Judge(bool found)
    {
        if (plate?.Object is not { } old) return;
        if (found)
        {
            old.ScaleTo(1.18f, Leaves).Eased(Eases.OutQuad);
            old.MoveYTo(-46, Leaves).Eased(Eases.OutQuad);
        }
        else if (word.Length > 1)
        {
            plate.Picture = Look(word, Pal.Cherry);
            old.Shake(16, Stays, 3);
        }
        old.FadeTo(0, Leaves).After(found || word.Length < 2 ? 0 : Stays).Then(old.Destroy);
        plate = null;
    }

    /// <summary>The word was taken out of the player's hand.</summary>
    void Leave() { plate?.Object.Destroy(); plate = null; }
}
