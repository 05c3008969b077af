namespace Tessarine.Games.Emoji.Match;

/// <summary>The faces that the player has kept in the mixer, as cards name them.</summary>
static class KeptFaces
{
    /// <summary>The newest first; damaged entries are left out.</summary>
    public static IEnumerable<string> Of(FamilyProgress progress)
    {
        const int Wanted = 3;
        var (bodies, moods) = (Catalogue.Bodies.Keys.ToArray(), Catalogue.Moods.Keys.ToArray());
        int last = progress.Store.GetInt("totalEmojiSaved") - 1;
        for (int k = last; k >= 0 && k > last - Wanted; k--)
        {
            int body = progress.Store.GetInt($"FavEmoji_1{k}"), mood = progress.Store.GetInt($"FavEmoji_2{k}");
            if (body >= 1 && body <= bodies.Length && mood >= 1 && mood <= moods.Length) yield return $"#{bodies[body - 1]}-{moods[mood - 1]}";
        }
    }
}
