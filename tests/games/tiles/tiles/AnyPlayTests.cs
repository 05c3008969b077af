/*
 * Plays random games on the rules alone, without a stage, and looks for broken states after each
 * step. For each level and seed, Act makes one random step and describes it, then Fault inspects
 * board and tray and returns the first thing wrong, or null. A lost game is revived and goes on,
 * so a game ends only by a win or after Acts steps.
 */
using Tessarine.Games.Tiles;

namespace Tessarine.Tests.Games.Tiles;

/// <summary>Games by chance, with every booster and many chances: the board stays sound, and nobody is ever stuck.</summary>
public class AnyPlayTests
{
    const int Games = 4, Acts = 260;

    [Fact]
    public void EveryLevelStaysSoundWhateverIsDone()
    {
        var set = SaveLoadManager.Read(new(null));
        // Daily levels follow the usual ones in the numbering, so a number in a failure message
        // above the count of usual levels means a daily one.
        Parallel.ForEach(set.levelDatas.Concat(set.dailyChallengeLevels).Select((level, i) => (level, i)), new() { MaxDegreeOfParallelism = 3 }, x =>
        {
            for (int seed = 0; seed < Games; seed++)
            {
                // The same seed deals the board and drives the choices, so the level and game
                // named in a failure are enough to repeat it.
                var (play, chance, said) = (x.level.Begin(seed), new Random(seed), new List<string>());
                for (int i = 0; i < Acts && play.Outcome != Outcome.Won; i++)
                {
                    said.Add(Act(play, chance));
                    if (Fault(play) is { } fault) Assert.Fail($"level {x.i + 1}, game {seed}: {fault} after {string.Join(' ', said.TakeLast(8))}");
                }
            }
        });
    }

    static string Act(LevelManager play, Random chance)
    {
        if (play.Outcome != Outcome.Playing)
        {
            play.Revive();
            // Takes moves back until one tile is left in the tray or nothing more can be undone.
            while (play.holder.holdTiles.Count > 1 && play.UndoLastMove()) { }
            return "revive";
        }
        // Of 100 draws, 12 are an undo, 4 a shuffle, 4 a magic and 80 a pick.
        int way = chance.Next(100);
        if (way < 12) return $"undo {play.UndoLastMove()}";
        if (way < 16) return $"shuffle {play.CallShuffle()}";
        if (way < 20) return $"magic {play.MagicPowerup()}";
        var free = play.generator.readyTiles.Where(t => t.CanBeTaken).ToArray();
        // some sense, or no game would get far
        var tile = free.OrderByDescending(t => play.holder.holdTiles.Count(h => h.type == t.type) + 2 * chance.NextSingle()).First();
        return $"{tile.type} {tile.special} {play.Pick(tile)}";
    }

    static string? Fault(LevelManager play)
    {
        var board = play.generator;
        // Drop tiles not yet collected are added from allTiles. One that also stood in
        // presentTiles would show up as a double.
        var there = board.presentTiles.Concat(board.allTiles.Where(t => t is { special: SpecialTile.TileDrop, isCollected: false })).ToArray();
        if (there.Distinct().Count() != there.Length) return "a tile lies there twice";
        foreach (var tile in there)
        {
            if (tile.spot.Tile != tile) return $"{tile.type} has lost its place";
            // A tile must be ready exactly when nothing on a higher layer overlaps it. Equal
            // values are therefore the fault: both true means free though covered, both false
            // means blocked by nothing.
            if (tile.isReady == there.Any(o => o.layer > tile.layer && o.spot.Overlaps(tile.spot))) return $"{tile.type} is {(tile.isReady ? "free though covered" : "covered by nothing")}";
            if (tile.isTaken) return $"{tile.type} is taken and there";
        }
        if (play.holder.holdTiles.Exists(t => !t.isTaken || there.Contains(t))) return "a tile of the tray is on the board";
        // Counts the faces on the board, in the tray and still waiting in the drops, where index
        // tells how many have already come out. Tiles go in threes, so each face must be left in a
        // multiple of three.
        var faces = board.presentTiles.Concat(play.holder.holdTiles).Select(t => t.type).Concat(board.dropData.drops.SelectMany(d => d.types.Skip(d.index)));
        // When no face is odd, the default pair has the value 0 and the pattern does not match.
        // Four tiles of one face leave a remainder of 1 and are reported.
        if (faces.CountBy(f => f).FirstOrDefault(f => f.Value % 3 != 0) is { Value: > 0 } odd) return $"{odd.Value} {odd.Key} are left";
        if (play.Outcome == Outcome.Playing && !board.readyTiles.Exists(t => t.CanBeTaken)) return "nothing can be taken";
        return null;
    }
}
