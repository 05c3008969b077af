namespace Tessarine.Levels;

/// <summary>
/// The hundred screw levels: colours x slots + free posts, then what else is on the board.
/// Waves of ten: a breather with something new first, two more breathers on the way, the hardest at the end.
/// "spread" leaves no post empty: the free slots lie on top of all of them. A "twin" colour fills two posts.
/// In a "figure" a rainbow runs over the posts.
/// </summary>
static class ScrewPlan
{
    public static ScrewWish[] Wishes => [.. lines.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select((line, i) => ScrewWish.Read(i + 1, line.Split("//")[0]))];

    const string lines = """
        1x4+1 easy            // laid by hand
        2x4+1 easy            // a second colour
        3x4+2 easy            // a third
        3x4+2 easy figure
        4x4+2 easy            // a fourth
        4x4+2 easy figure
        3x5+2 easy            // posts of five
        5x4+2                 // a fifth colour
        4x5+2
        5x4+2
        4x4+2 bomb easy       // the first bomb
        5x4+2 bomb easy
        6x4+2                 // a sixth colour
        6x4+2 bomb
        5x5+2 easy figure
        4x4+2 lock easy       // the first lock
        6x4+2 lock
        6x4+2 lock
        6x5+2
        6x4+2 bomb lock hard  // both at once
        5x6+2 easy figure     // posts of six
        7x4+2 bomb            // a seventh colour
        7x4+2 lock
        6x5+2 hard
        5x4+2 lock easy
        4x4+1                 // a single free post
        7x4+2 bomb lock
        7x5+2
        7x4+2 lock2 hard      // one key leads to the next
        7x5+2 bomb lock hard
        6x4+2 twin easy figure // a colour that fills two posts
        8x4+2 bomb            // an eighth colour
        7x5+2 lock
        8x4+2 lock hard
        6x6+2 easy figure
        8x4+2 bomb2           // two bombs
        8x5+2
        5x5+1
        8x4+2 bomb lock2
        8x5+2 bomb lock hard
        6x4+2 spread easy     // no post is empty
        8x4+2 spread bomb
        7x5+2 spread lock
        8x5+2 lock2 hard
        7x4+2 bomb easy
        6x7+2 lock            // posts of seven
        8x5+2 bomb2
        7x6+2 hard
        8x4+2 spread lock2
        8x6+2 bomb lock hard
        7x4+2 twin easy figure
        9x4+2 bomb            // a ninth colour
        9x4+2 lock2
        8x5+2 twin hard
        7x5+2 lock easy
        9x4+2 spread bomb lock
        8x6+2 lock
        5x6+1
        9x5+2 bomb2
        9x5+2 bomb lock2 hard
        5x8+2 easy figure     // posts of eight
        9x4+2 bomb2 lock
        9x5+2 spread
        7x7+2 lock hard
        8x4+2 twin easy figure
        9x5+2 lock3           // three locks in a chain
        7x6+2 twin bomb
        6x8+2 lock hard
        9x5+2 spread bomb lock
        9x5+2 bomb2 lock2 hard
        8x4+2 lock easy
        10x4+2 bomb           // a tenth colour
        10x4+2 lock2
        8x6+2 spread hard
        9x4+2 bomb easy
        10x4+2 twin2 lock
        10x5+2 bomb2
        6x5+1
        10x4+2 spread bomb lock2
        10x5+2 bomb2 lock3 hard
        8x5+2 twin easy figure
        11x4+2 lock           // an eleventh colour
        11x4+2 bomb2
        7x8+2 bomb lock hard
        9x4+2 spread easy
        11x4+2 bomb lock2
        11x5+2 lock2
        8x7+2 lock hard
        11x4+2 spread bomb2
        11x5+2 bomb2 lock2 hard
        9x4+2 twin easy figure
        12x4+2 bomb           // all twelve
        12x4+2 lock2
        12x5+2 hard
        10x4+2 lock easy
        12x4+2 spread bomb lock
        12x5+2 bomb2 lock
        7x8+2 bomb2 lock2 hard
        12x4+2 bomb2 lock3
        12x5+2 bomb3 lock3 hard
        """;
}
