/*
 * Checks the merge-three game, mostly through MergeRules alone. A text board and the numbers of
 * the next piece go in through Read, Place puts the piece on given cells, and ChainTests.Seen
 * turns the field back into text for comparison. The lesson tests start with Begin instead and
 * follow what the rules ask for or throw the piece away. The last test plays on a Stage, where
 * turning and dragging a piece must end in the right cells.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.MergeThree;

namespace Tessarine.Tests.Games.Numbers;

public class MergeThreeTests
{
    /// <summary>
    /// The first row written is the top one, y = 4, and the number at index i of the piece goes to
    /// the cell at index i given to Place.
    /// </summary>
    static MergeRules Rules(string board, params int[] piece)
    {
        MergeRules rules = new(new(1));
        Assert.True(rules.Read(new() { Field = ChainTests.Of(board.Split(' ')).ToArray(), NextBricks = piece }));
        return rules;
    }

    /// <summary>
    /// Each number made adds itself to the score. In the second case three 2s make 3, which joins
    /// two 3s to make 4, so 3 + 4 = 7. In the last, three 6s make 7 and three 7s would make 8, so 7
    /// + 8 = 15 points are given and the nine cells around (2, 2) are emptied, while the 1 at (4,
    /// 3) stays.
    /// </summary>
    [Theory]
    [InlineData("..... ..... 22... ..... .....", "..... ..... ..3.. ..... .....", 3, 2)]
    [InlineData("..... ..... 22... ..33. .....", "..... ..... ..4.. ..... .....", 7, 2)]
    // two are not enough, and corners don't touch
    [InlineData("..... .2... ..... .2... .....", "..... .2... ..2.. .2... .....", 0, 2)]
    // what rises above seven takes all around it along
    [InlineData("5.... .16.1 77... ..6.. ....5", "5.... ....1 ..... ..... ....5", 15, 6)]
    public void ThreeThatTouchBecomeOne(string before, string after, int score, int brick)
    {
        var rules = Rules(before, brick);
        Assert.NotNull(rules.Place([new(2, 2)]));
        Assert.Equal((after, score), (ChainTests.Seen(rules.Field), rules.Score));
    }

    [Fact]
    public void TheSmallerOfAPieceMergesFirstAndJoinsTheOther()
    {
        var rules = Rules("..... .3... 22... ..... .....", 2, 3);
        // The 4 has to appear at (2, 3), the cell of the piece's 3. Taken alone that 3 has one
        // equal neighbour, so its group is big enough only after the 2s have merged.
        rules.Place([new(2, 2), new(2, 3)]);
        // the twos make a three, which then belongs to the second brick's group
        Assert.Equal(("..... ..4.. ..... ..... .....", 7), (ChainTests.Seen(rules.Field), rules.Score));
    }

    [Fact]
    public void APieceOfTwoComesOnlyWhileTwoFit()
    {
        for (int seed = 0; seed < 40; seed++)
        {
            MergeRules rules = new(new(seed));
            // Free cells are (4, 3), (0, 1) and (2, 0). The 6 fills the first without merging, and
            // the two left don't touch, so a piece of two would have no place; forty seeds make a
            // chance pass unlikely.
            rules.Read(new() { Field = ChainTests.Of("12345", "2345.", "34512", ".5123", "51.34").ToArray(), NextBricks = [6] });
            rules.Place([new(4, 3)]);
            Assert.Single(rules.Next);
        }
    }

    [Fact]
    public void TheLessonLeadsToAThreeAndAFour()
    {
        MergeRules rules = new(new(1)) { IsLesson = true };
        rules.Begin();
        // One cell is given per turn, so the lesson must deal single bricks; the score of 7 is the
        // 3 and the 4 that they make.
        for (int i = 0; i < 5; i++) rules.Place([rules.Wanted()[0]]);
        Assert.Equal((7, 4, false), (rules.Score, rules.Field.Highest, rules.IsLesson));
    }

    [Fact]
    public void WhoThrowsTheLessonsPieceAwayGetsAnyOther()
    {
        MergeRules rules = new(new(1)) { IsLesson = true };
        rules.Begin();
        // The query is lazy: the two hundred throws happen while the assertion below enumerates
        // it.
        var dealt = Enumerable.Range(0, 200).SelectMany(_ => { rules.Boost(BoosterType.RemoveFigure, default); return rules.Next; });
        Assert.Equal([1, 2, 3, 4, 5, 6], dealt.Distinct().Order());
    }

    [Fact]
    public void APressTurnsThePieceAndADragPlacesIt()
    {
        using var stage = Stage.Open("MergeNumber", "MergeNumber", s => s.Section("Numbers").Set("MergeNumberLearnt", 1));
        var game = stage.Find<GameControllerMergeThree>();
        var piece = stage.Find<MergedFigureController>();
        // Deals again until a piece of two comes. The undo takes the placed piece off the board,
        // and the bin may need a target first, in which case the piece itself is pressed.
        while (game.Rules.Next.Length < 2)
        {
            stage.Drag((540, 1504), (540, 900), .1f);
            stage.RunUntil(() => game.IsOpen, 5);
            stage.Press("Undo");
            stage.Press("Bin");
            if (game.Aimed != null) stage.Press(540, 1504);
            stage.Run(.5f);
        }
        stage.Press(540, 1504);
        stage.Run(.3f);
        // A press without movement adds a quarter turn and must not place anything.
        Assert.Equal((1, 0), (piece.Quarters, game.Rules.Field.Bricks.Count()));
        int[] numbers = game.Rules.Next;
        stage.Drag((540, 1504), (540, 812 + 95 + 185), .2f);
        stage.Run(1);
        // a quarter with the clock: the left brick is the upper one now
        Assert.Equal((numbers[0], numbers[1]), (game.Rules.Field[new(2, 2)], game.Rules.Field[new(2, 1)]));
    }
}
