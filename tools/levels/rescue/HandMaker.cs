using System.Text.Json;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>Makes the rooms of the stretchy hand: the first ten are laid out by hand in "hand.json", the others from plans.</summary>
static class HandMaker
{
    [Makes("hand")]
    public static string Make(Wanted w)
    {
        var rooms = JsonSerializer.Deserialize(File.ReadAllText(w.Beside("rescue/hand.json")), HandJson.Default.HandRoomArray)!;
        for (int i = 0; i < rooms.Length; i++)
        {
            var proof = HandProof.Of(rooms[i]);
            Console.WriteLine($"{i + 1,3} {rooms[i].Setting,-10} way {(proof.Way == null ? "NONE" : $"{HandTrial.Length(proof.Way):0.0}")}, straight {proof.Straight}, shortest {proof.Shortest}, hand only {proof.HandOnly}");
            if (proof.Way != null) rooms[i] = rooms[i] with { Way = HandTrial.Write(proof.Way) };
        }
        Write(w.Game("rescue/hand/levels/rooms.json"), rooms);
        return $"{rooms.Length} rooms";
    }

    static void Write(string file, IEnumerable<HandRoom> rooms) =>
        File.WriteAllText(file, "[\n" + string.Join(",\n", rooms.Select(r => JsonSerializer.Serialize(r, HandJson.Default.HandRoom))) + "\n]\n");
}
