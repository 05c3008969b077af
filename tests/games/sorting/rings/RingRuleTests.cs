/*
 * Checks the rules of the board and the round without a scene: what a drop clears and earns, what
 * a dot takes, how a round ends or is kept alive by a bomb, and how hard the levels are. Fill and
 * Set turn short strings into rings on a board. Whole rounds are played from seeded Random
 * objects, with random drops or with the help of Gain, so a failure can be repeated.
 */
using Tessarine.Games.Sorting.Rings;
using static Tessarine.Games.Sorting.Rings.RingType;

namespace Tessarine.Tests.Games.Sorting.Rings;

public sealed class RingRuleTests
{
    /// <summary>"0:B1 5:N1S2" puts a big ring of colour 1 on dot 0, and a normal and a small one on dot 5; M is many-coloured, X a bomb, Z1 a ring of colour 1 without a size.</summary>
    static void Fill(Board board, string rings)
    {
        // The dot is a single digit and its rings begin after the colon, at index 2. They are laid
        // with Drop, so a pattern that completes a line or fills a dot with one colour would be
        // cleared while it is laid.
        foreach (string dot in rings.Split(' ', StringSplitOptions.RemoveEmptyEntries)) board.Drop(Set(dot[2..]), dot[0] - '0');
    }

    static Ring[] Set(string text)
    {
        List<Ring> rings = [];
        // A letter with a colour also takes the digit behind it through ++i, while X and M stand
        // alone: "XN1" is a bomb and a normal ring of colour 1. Letters without a case of their
        // own become small rings.
        for (int i = 0; i < text.Length; i++)
            rings.Add(text[i] switch
            {
                'X' => Ring.Bomb(),
                'M' => Ring.ManyColored(NORMAL_RING),
                'Z' => Ring.Sizeless(COLOR_5X, text[++i] - '0'),
                var size => Ring.Plain(size == 'B' ? BIG_RING : size == 'N' ? NORMAL_RING : SMALL_RING, text[++i] - '0'),
            });
        return [.. rings];
    }

    /// <summary>
    /// The dots are numbered back and forth: 0 1 2, then 5 4 3, then 6 7 8. So 0, 5 and 6 form a
    /// line, 4 is the centre, and the diagonals are 0 4 8 and 2 4 6. The last two numbers are the
    /// rings cleared and the steps.
    /// </summary>
    [Theory]
    [InlineData("3:B1 4:S1", "N1", 5, 3, 1)]           // a row; sizes play no part
    [InlineData("3:B1 4:S1", "N2", 5, 0, 0)]
    [InlineData("0:B1 2:B1 6:B1 8:B1", "B1", 4, 5, 2)] // both diagonals share the centre
    [InlineData("0:B1N2 1:B1N2", "B1N2", 2, 6, 1)]     // two colours along one line are one step
    [InlineData("0:B1S1 5:B1", "N1", 6, 4, 1)]         // two rings of the colour on one dot both go
    [InlineData("4:B1N1", "S1", 4, 3, 1)]              // a dot full of one colour
    [InlineData("4:B1N1 3:B1 5:N2", "S1", 4, 3, 1)]
    [InlineData("4:B1N2S3", "X", 4, 4, 1)]             // a bomb clears a full dot
    [InlineData("", "X", 4, 1, 1)]
    [InlineData("3:B1 4:B1", "M", 5, 3, 1)]            // many colours match any colour
    [InlineData("3:B1N2 4:B1S2", "M", 5, 5, 1)]        // and two at once
    [InlineData("3:B1 4:B2", "M", 5, 0, 0)]
    [InlineData("4:B1S1", "M", 4, 3, 1)]
    [InlineData("3:Z1 4:B1", "S1", 5, 3, 1)]           // without a size, by its colour
    [InlineData("4:Z1B1", "N1", 4, 3, 1)]
    [InlineData("4:Z1B1", "N2", 4, 0, 0)]
    public void ADropClearsLinesAndFullDots(string before, string set, int dot, int rings, int steps)
    {
        var board = new Board();
        Fill(board, before);
        var dropped = Set(set);
        // Rings before the drop plus those of the set: "3:B1 4:S1" with N1 makes 3, and when 3 are
        // cleared 0 must remain.
        int all = board.Dots.Sum(d => d.Rings.Count) + dropped.Length;
        var foreseen = board.WouldClear(dropped, dot);
        // WouldClear only foresees, so the board must hold as many rings as before.
        Assert.Equal(all - dropped.Length, board.Dots.Sum(d => d.Rings.Count));
        var cleared = board.Drop(dropped, dot);
        // Compared as sets of ring objects, so the order of clearing plays no part.
        Assert.Equal(cleared.Rings.Select(r => r.Ring).ToHashSet(), foreseen);
        Assert.Equal((rings, steps), (cleared.Rings.Count, cleared.Steps));
        Assert.Equal(all - rings, board.Dots.Sum(d => d.Rings.Count));
    }

    /// <summary>
    /// Size decides and not colour: beside B1N2 only a small ring or a bomb fits. A ring without a
    /// size takes any one of the three places, so Z1B2N3 is full and refuses S1. M may join a lone
    /// B1, but a dot that holds M refuses B1 and S1.
    /// </summary>
    [Theory]
    [InlineData("", "B1N1 B1 S1 M X", "")]
    [InlineData("B1", "N1 N1S1 M X", "B1 B1S1")]
    [InlineData("B1N2", "S1 X", "B1 N1 N1S1 M")]
    [InlineData("N1", "B1 B1S1 X", "N1 M B1N1")]
    [InlineData("M", "X", "B1 S1")]
    [InlineData("B1N2S3", "X", "S1 M")]
    [InlineData("Z1", "B1N1 S1 Z2", "")]
    [InlineData("Z1B2N3", "X", "S1")]
    public void ADotTakesEachSizeOnce(string dot, string fits, string refused)
    {
        var board = new Board();
        Fill(board, dot == "" ? "" : "0:" + dot);
        Assert.All(fits.Split(' '), s => Assert.True(board.Dots[0].Takes(Set(s)), s));
        Assert.All(refused.Split(' ', StringSplitOptions.RemoveEmptyEntries), s => Assert.False(board.Dots[0].Takes(Set(s)), s));
    }

    [Fact]
    public void TheTutorialShowsALineThenTwoThenAFullDot()
    {
        var round = new Round(new(1), 6, tutorial: true);
        round.Start();
        // The lesson allows neither a change nor another dot than the centre. Null means that the
        // drop was not taken, and the set is still there for the next one.
        Assert.False(round.CanChange);
        Assert.Null(round.Drop(0));
        // Each step raises the combo: 1, then two lines make it 3, then the full dot 4. The points
        // fit the rings cleared times the combo: 3 times 1, 5 times 3 and 3 times 4, together 30.
        var first = round.Drop(Board.Centre)!;
        Assert.Equal((1, 3, 0), (first.Combo, first.Points, first.Coins));
        var second = round.Drop(Board.Centre)!;
        Assert.Equal((3, 15, 1), (second.Combo, second.Points, second.Coins));
        var third = round.Drop(Board.Centre)!;
        Assert.Equal((4, 12, true), (third.Combo, third.Points, third.Cleared.WholeDot));
        Assert.All(round.Board.Dots, d => Assert.True(d.isEmptyRing));
        Assert.Equal(30, round.Points);
        // A change is allowed again after the lesson, but it costs the combo.
        Assert.True(round.Change());
        Assert.Equal(0, round.combo);
    }

    [Fact]
    public void ARoundEndsOnceWonOrWhenNothingFits()
    {
        int won = 0, lost = 0;
        for (int seed = 0; seed < 40; seed++)
        {
            var random = new Random(seed);
            var round = new Round(random, 7, startColors: 6);
            List<GameState> states = [];
            // Must be added before Start, or the first Playing would be missed.
            round.GameStateChanged += (now, _) => states.Add(now);
            round.Start();
            int points = 0;
            while (round.Offered.Count > 0)
            {
                int[] free = [.. Enumerable.Range(0, 9).Where(round.AllowDrop)];
                Assert.NotEmpty(free);
                Assert.All(round.Offered, r => Assert.InRange(r.colorIndex, 0, 5)); // the seventh colour stays out
                // Even seeds drop at random and odd seeds look one move ahead, which yields both
                // lost and won rounds. A fraction below 1 only breaks ties between gains.
                points += round.Drop(seed % 2 == 0 ? free[random.Next(free.Length)] : free.MaxBy(d => Gain(round, d) + random.NextDouble()))!.Points;
            }
            Assert.Equal(points, round.Points);
            Assert.Equal(points >= Round.PointsToWin, round.Won);
            // A win is not announced as a change of state; only a loss adds GameOver.
            Assert.Equal(round.Won ? [GameState.Playing] : [GameState.Playing, GameState.GameOver], states);
            // After a loss none of the sets may have room anywhere. They are tried in colour 0,
            // since room goes by size.
            if (round.Won) won++;
            else { lost++; Assert.DoesNotContain(Round.Sets, s => round.Board.Fits([.. s.Select(size => Ring.Plain(size, 0))])); }
            // A finished round takes nothing more, not even a bomb.
            Assert.True(Enumerable.Range(0, 9).All(d => round.Drop(d) == null) && !round.Change() && !round.GenerateSpecialRings(BOMB_RING));
        }
        // Keeps the checks above from passing on wins or losses alone.
        Assert.True(won > 10 && lost > 5, $"{won} won, {lost} lost");
    }

    [Fact]
    public void WithABombLeftTheRoundGoesOnWhenNothingFits()
    {
        int bombs = 1;
        for (int seed = 0; bombs > 0; seed++)
        {
            var random = new Random(seed);
            // The round asks through this function, so it learns of the spent bomb as soon as the
            // variable falls to 0. That also ends the outer loop.
            var round = new Round(random, 9, 8) { HasBomb = () => bombs > 0 };
            round.Start();
            while (!round.Won && !round.IsStuck) round.Drop(Enumerable.Range(0, 9).Where(round.AllowDrop).MaxBy(_ => random.Next()));
            if (round.Won) continue;
            // Stuck with a bomb in hand is not lost: the round stays in Playing, but a change and
            // a many-coloured ring are refused because neither would help.
            Assert.Equal((GameState.Playing, false, false), (round.State, round.CanChange, round.GenerateSpecialRings(MULTI_COLOR)));
            Assert.True(round.GenerateSpecialRings(BOMB_RING));
            bombs--;
            Assert.Equal((false, false), (round.IsStuck, round.CanChange)); // what was paid for isn't changed for nothing
            // The bomb empties dot 3, and an empty dot has room for whatever set comes next.
            Assert.NotNull(round.Drop(3));
            Assert.False(round.IsStuck);
            while (round.Offered.Count > 0 && !round.Won) round.Drop(Enumerable.Range(0, 9).First(round.AllowDrop));
            // With the last bomb gone, the next time nothing fits has to end the round.
            Assert.True(round.Won || round.State == GameState.GameOver);
        }
    }

    /// <summary>Whoever drops each set anywhere wins less and less often, and after the tenth level at most one in four.</summary>
    [Fact, Trait("Category", "Levels")]
    public void CarelessPlayWinsEverLess()
    {
        const int rounds = 400;
        // Each level is played with the same 400 seeds, so the shares differ by the level's
        // settings and not by the choice of seeds.
        float[] shares = [.. new[] { 1, 4, 8, 11, 34 }.Select(level => Enumerable.Range(0, rounds).Count(seed =>
        {
            var random = new Random(seed);
            var round = new Round(random, RingArt.ringColors.Count, RingLevels.Colors(level), newColorEvery: RingLevels.NewColorEvery(level));
            round.Start();
            while (round.Offered.Count > 0)
            {
                int[] free = [.. Enumerable.Range(0, 9).Where(round.AllowDrop)];
                round.Drop(free[random.Next(free.Length)]);
            }
            return round.Won;
        }) / (float)rounds)];
        // Equal neighbours pass too. shares[3] belongs to level 11, where at most 100 of the 400
        // rounds may be won.
        Assert.Equal(shares.OrderDescending(), shares);
        Assert.True(shares[3] <= .25f, string.Join(' ', shares));
    }

    /// <summary>What a drop would clear: a player who looks one move ahead.</summary>
    static int Gain(Round round, int dot)
    {
        var copy = new Board();
        // Laying the rings again with Drop gives the same board only because finished lines and
        // full dots of one colour were already cleared by the drop that made them.
        for (int i = 0; i < 9; i++) if (round.Board.Dots[i].Rings.Count > 0) copy.Drop(round.Board.Dots[i].Rings, i);
        return copy.Drop(round.Offered, dot).Rings.Count;
    }

    [Fact]
    public void ASpecialRingIsOfferedOnlyWhereItFits()
    {
        var round = new Round(new(3), 6);
        round.Start();
        // no line of this pattern has one colour
        Fill(round.Board, string.Join(' ', "010110100".Select((c, i) => $"{i}:B{c}N{c - '0' + 2}")));
        // Each dot now holds a big and a normal ring, such as B0N2 or B1N3, which leaves no room
        // for a many-coloured one. A bomb still fits, and once it has emptied dot 7 that is the
        // only dot to take the ring.
        Assert.False(round.GenerateSpecialRings(MULTI_COLOR));
        Assert.True(round.GenerateSpecialRings(BOMB_RING));
        Assert.NotNull(round.Drop(7));
        Assert.True(round.GenerateSpecialRings(MULTI_COLOR));
        Assert.Equal([7], Enumerable.Range(0, 9).Where(round.AllowDrop));
    }
}
