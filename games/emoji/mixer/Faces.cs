using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Mixer;

/// <summary>The bodies and expressions by their numbers from 1, and the faces that they make together.</summary>
static class Faces
{
    static readonly KeyValuePair<string, string>[] bodies = [.. Catalogue.Bodies];
    static readonly string[] moods = [.. Catalogue.Moods.Keys];

    public static int Bodies => bodies.Length;
    public static int Moods => moods.Length;

    static string Text(int body, int mood) => $"{bodies[body - 1].Value}; face {moods[mood - 1]}";

    /// <summary>Both drawn in one; <paramref name="r"/> is half the height.</summary>
    public static Picture Merged(int body, int mood, float r) => Show($"merged {body} {mood} {r}", Text(body, mood), r);
    public static void Draw(SKCanvas c, int body, int mood, float x, float y, float r, float turn = 0) => Sketch.Paint(c, Text(body, mood), x, y, r / 50, turn);

    public static Picture Body(int number, float r) => Show($"body {number} {r}", bodies[number - 1].Value, r);
    /// <summary>An expression lies on a cream ball as long as it has no body.</summary>
    public static Picture Mood(int number, float r) => Show($"mood {number} {r}", $"cream o 0 0 46 45; at 0 0 1.12; face {moods[number - 1]}", r);

    /// <summary>The statements of an expression, and the place of the face on that body: all in units of the picture.</summary>
    public static (string Mood, string[] Statements, (float X, float Y, float Size) At) Features(int body, int mood)
    {
        // each body ends with the place of its face
        float[] at = [.. bodies[body - 1].Value.Split("; at ")[^1].Split(' ').Select(n => float.Parse(n, System.Globalization.CultureInfo.InvariantCulture))];
        return (moods[mood - 1], Catalogue.Moods[moods[mood - 1]].Split("; "), (at[0], at[1], at[2]));
    }

    public static int BodyCalled(string name) => Array.FindIndex(bodies, b => b.Key == name) + 1;
    public static int MoodCalled(string name) => Array.IndexOf(moods, name) + 1;

    public static string Name(int body, int mood) => $"{bodies[body - 1].Key}-{moods[mood - 1]}";

    /// <summary>Those that the player has kept, the newest first, looking back over so many; damaged entries are left out.</summary>
    public static IEnumerable<(int Body, int Mood)> Kept(FamilyProgress progress, int last)
    {
        int count = progress.Store.GetInt("totalEmojiSaved");
        for (int k = count - 1; k >= 0 && k >= count - last; k--)
        {
            var face = (Body: progress.Store.GetInt($"FavEmoji_1{k}"), Mood: progress.Store.GetInt($"FavEmoji_2{k}"));
            if (face.Body >= 1 && face.Body <= Bodies && face.Mood >= 1 && face.Mood <= Moods) yield return face;
        }
    }

    static Picture Show(string key, string text, float r) => new(key, Box(0, 0, 2 * r, 2 * r), c => Sketch.Paint(c, text, 0, 0, r / 50)) { Margin = r * .14f };
}
