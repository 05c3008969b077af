namespace Tessarine.Games.Words.LetterDish;

/// <summary>
/// The last level of each part, its hardest, won by drawing its answers. That every other level can be spelt from its dish
/// needs no hand: it stands in its letters.
/// </summary>
static class DishProof
{
    public static Proof Proof => new(Utils.Worlds * Utils.NUM_SUBWORLD, Open,
        (session, _) => new([.. session.Find<WordRegion>()!.gameLevel.answers.Select(a => new Gesture(Way(session, a)) { Pause = .05f })]),
        session => session.Find<LevelRun>()?.Outcome);

    static string Open(Store store, int number)
    {
        var section = store.Section(nameof(GameName.RuruVoverav));
        int world = (number - 1) / Utils.NUM_SUBWORLD, part = (number - 1) % Utils.NUM_SUBWORLD;
        section.Set("wcurWorld", world);
        section.Set("wcurSubWorld", part);
        section.Set("wcurLevel", Utils.GetNumLevels(world, part) - 1);
        return DishScenes.Game;
    }

    /// <summary>The middles of a word's letters, on the stage.</summary>
    public static Vector2[] Way(Session session, string word)
    {
        var pan = session.Find<Pan>()!;
        return [.. pan.WayOf(word).Select(i => pan.Object.ToWorld(pan.Slot(i)))];
    }
}
