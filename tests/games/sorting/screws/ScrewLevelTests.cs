/*
 * Checks the level documents without opening a scene: that each one is sound and solvable, how
 * broken or incomplete ones are read, and how records are compared. ScrewLevels loads or parses a
 * document into a LevelConfig, and ToStacks turns that into the form which StackCheck and
 * StackBoard work on. Load takes an optional reader, which lets a test supply its own text in
 * place of a shipped level.
 */
using Tessarine.Games.Sorting.Screws;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Tests.Games.Sorting.Screws;

public sealed class ScrewLevelTests
{
    /// <summary>
    /// The test runner makes a new instance for each case, so the log holds only the errors of the
    /// case that is running.
    /// </summary>
    readonly Log log = new(null);

    [Fact]
    public void EveryShippedLevelIsSoundAndWonByItsSolution()
    {
        // Faults are collected rather than asserted one by one, so a single run names all the bad
        // levels.
        var faults = new List<string>();
        for (int n = 1; n <= ScrewLevels.Count; n++)
        {
            var config = ScrewLevels.Load(n, log);
            var level = config.ToStacks();
            // The first fault found is kept: the solution is played only if the level itself is
            // sound, and the later checks fill in a fault only where there is none.
            string? fault = config.id != n ? "is another level" : StackCheck.Fault(level) ?? StackCheck.Fault(level, ScrewLevels.Solution(n));
            if (config.extralsConfig.Any(e => e.type is not (ExtralPlayType.Boom or ExtralPlayType.LockBird))) fault ??= "has an obstacle without behaviour";
            if (config.extralsConfig.Any(e => e.type == ExtralPlayType.LockBird && !KeyFits(config, e.extralValues!))) fault ??= "has a key on another colour";
            if (fault != null) faults.Add($"level {n} {fault}");
        }
        Assert.Empty(faults);
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// The values hold the colour, the place counted from the end of the list, and the post. With
    /// [3, 0, 2] the last screw listed on post 2 must have colour 3; with [3, 1, 2] it is the one
    /// before it.
    /// </summary>
    static bool KeyFits(LevelConfig level, float[] values) =>
        level.standConfig[(int)values[2]].idBirds[^((int)values[1] + 1)] == (int)values[0];

    [Fact]
    public void TheFirstLevelIsTwoHalfFullPostsOfOneColour()
    {
        var piles = ScrewLevels.Load(1, log).standConfig;
        Assert.Equal([PileType.Slot_4, PileType.Slot_4], piles.Select(p => p.standData.type));
        Assert.All(piles, p => Assert.Equal([piles[0].idBirds[0], piles[0].idBirds[0]], p.idBirds));
    }

    /// <summary>
    /// The first four texts give no posts at all. The last two can be read but are refused for what
    /// stands on their post: five screws, or a screw of colour 12.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("{\"standConfig\": [")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("{\"standConfig\": [{\"idBirds\": [0, 0, 0, 0, 0]}]}")]
    [InlineData("{\"standConfig\": [{\"idBirds\": [12]}]}")]
    public void ALevelThatCantBePlayedIsLoggedAndTheFirstOpens(string? text)
    {
        // The reader answers each other name with a good level, so id 1 shows that the first level
        // was opened instead.
        var config = ScrewLevels.Load(7, log, name => name == "LevelTest/Level_7" ? text : """{"id": 1, "standConfig": [{"idBirds": [3]}]}""");
        Assert.Equal(1, config.id);
        Assert.Contains("LevelTest/Level_7", Assert.Single(log.Errors).Text);
    }

    [Theory]
    [InlineData(-3, 1)]
    [InlineData(101, 100)]
    public void LevelNumbersAreHeldWithinTheSeries(int asked, int opened) => Assert.Equal(opened, ScrewLevels.Load(asked, log).id);

    /// <summary>
    /// A null list becomes an empty post, type -1 falls back to a capacity of 4, and 5.9 moves are
    /// cut to 5. Obstacle 0 names post 4 where only two exist, so it stays inactive.
    /// </summary>
    [Fact]
    public void ADocumentMayLackListsAndNameOddKinds()
    {
        var config = ScrewLevels.Parse("""
            {"standConfig": [{"idBirds": [1, 2], "standData": {"type": 7}}, {"idBirds": null, "standData": {"type": -1}}],
             "extralsConfig": [{"type": 1, "positionData": {"indexPile": 4}, "extralValues": [5]}, {"type": 1, "positionData": {"indexScew": 1}, "extralValues": [5.9]}, {"type": 2}]}
            """, out _)!;
        var board = new StackBoard(config.ToStacks());
        Assert.Equal((8, 4), (board.Capacity(0), board.Capacity(1)));
        // an obstacle on no screw has no part, the others keep their numbers
        Assert.Equal([(false, 0), (true, 5), (false, 0)], Enumerable.Range(0, 3).Select(i => (board.IsActive(i), board.MovesLeft(i))));
    }

    [Fact]
    public void RecordsCompareByPilesAndObstacles()
    {
        LevelConfig Level(float moves = 5, int top = 2, int id = 1) => new()
        {
            id = id, min = id, standConfig = [new() { idBirds = [0, top] }],
            extralsConfig = [new() { type = ExtralPlayType.Boom, extralValues = [moves], positionData = new() { localPosition = new() { x = id } } }],
        };
        // Differing ids, minimums and obstacle positions don't count as a difference.
        Assert.True(Level().Equals2(Level(id: 2)));
        Assert.False(Level().Equals2(Level(moves: 6)));
        Assert.False(Level().Equals2(Level(top: 1)));
        var without = Level();
        without.extralsConfig[0].extralValues = null;
        Assert.False(Level().Equals2(without));
        without.extralsConfig = null!;
        // Asked both ways round, because either side may be the one whose list is null.
        Assert.False(Level().Equals2(without) || without.Equals2(Level()));
    }

    /// <summary>
    /// "soon" is no number, so reading stops there and the 3 after it is never taken. Each list
    /// still gets exactly one entry for the row, with 0 where nothing was read.
    /// </summary>
    [Fact]
    public void ASheetRowIsReadUpToItsFirstBadCell()
    {
        var type = new LevelType();
        type.Add(ScanLevel.Read(new Dictionary<string, string> { ["Boom"] = "12", ["CageLevel"] = "soon", ["Sleep Level"] = "3" }));
        Assert.Equal([12, 0, 0, 0, 0], new[] { type.boomLevel, type.cageLevel, type.sleepLevel, type.eggLevel, type.lockStandLevel }.Select(Assert.Single));
    }
}
