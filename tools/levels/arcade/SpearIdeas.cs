/*
 * Couples each numbered room of the spear game with a recipe from which such a room can be built
 * at random and tested. SpearPlan takes one entry of Pieces and one of Hits, flies random throws
 * through the furniture until Does accepts them, and then puts the figures on the ways of those
 * throws. SpearMaker finds the recipe by the room's number and lets the recipe's Easy soften its
 * judgement. Several rooms share one recipe and differ by their seed, so a changed recipe counts
 * for each of them when it is next built, while rooms already stored stay as they are.
 */
namespace Tessarine.Levels;

/// <summary>What one player tells another about a room, and how such a room is looked for.</summary>
/// <param name="Pieces">Sets of furniture, one of which is taken.</param>
/// <param name="Hits">Lists of how many figures each throw hits, besides those who come with the furniture.</param>
/// <param name="Does">What the flights must do before anybody is put in their way.</param>
sealed record SpearIdea(string Tells, string[] Pieces, int[][] Hits, Func<Flight[], bool> Does, int Spears = 1)
{
    /// <summary>So many of the figures walk to and fro.</summary>
    public int Walkers { get; init; }
    /// <summary>Turning the spear and letting go at the fullest line may win it: a room to breathe.</summary>
    public bool Easy { get; init; }
}

/// <summary>
/// Only the position in Rooms ties a name and an idea to a stored room: number 4 is index 3, "End
/// of the row", and SpearMaker writes its room to index 3 of the stored array. Moving or inserting
/// an entry shifts names and ideas against the rooms in the file. A new entry needs a stored room
/// at the same index, since SpearMaker replaces elements and doesn't lengthen the array. The ideas
/// must stay above Rooms, because static fields are set in the order of the text and Rooms would
/// otherwise take nulls.
/// </summary>
static class SpearIdeas
{
    /// <summary>
    /// A set is split at its spaces: "steel roof" is two pieces, "" is none. A word that
    /// SpearPlan.Add has no case for becomes a ring, with its last character as the digit. The
    /// length of an inner list of Hits is the number of throws: [[1], [2]] is one throw at one
    /// figure or at two, [[0, 3]] is two throws, the second at three. Does may therefore index only
    /// flights that every list of its idea has; f[2] needs three entries. Taken in Does can only
    /// mean the figure inside a cell, as no others stand there yet.
    /// </summary>
    static readonly SpearIdea
        simple = new("Turn it and let go", ["", "shelf"], [[1], [2]], _ => true) { Easy = true },
        steel = new("Off the steel", ["steel roof", "roof post", "steel steel roof", "slant steel shelf"], [[3]], f => f[0].Bounces > 0) { Easy = true },
        copy = new("Both spears copy the finger", ["", "shelf"], [[3]], _ => true, 2) { Easy = true },
        between = new("An even ring leaves out the middle", ["ring2", "ring2 shelf", "ring4 shelf"], [[2], [3], [4]], f => f[0].Rings > 0),
        trident = new("A trident has prongs", ["ring3", "ring3 steel", "ring3 roof post"], [[3]], f => f[0].Rings > 0),
        rudder = new("Sideways steers one spear, up and down the other one", ["", "shelf", "steel shelf"], [[3]], _ => true, 2),
        three = new("One finger, three spears", [""], [[4]], _ => true, 3),
        lance = new("Steer a firework and a lance", ["ring2", "ring3", "ring2 ring2"], [[4]], f => f[0].Rings > 0, 2),
        row = new("First stand where the row ends", ["shelf shelf", "shelf"], [[0, 3]], _ => true),
        bent = new("The row bends at the steel", ["steel shelf", "steel"], [[0, 3]], f => f[1].Bounces > 0),
        odd = new("First the odd one, then the row", ["shelf", "steel roof"], [[1, 3]], _ => true),
        door = new("One breaks the door, the other one walks in", ["cell"], [[1], [2]], f => f[0] is { Broke: true, Taken: > 0 }, 2),
        knock = new("Knock, step back, come in", ["cell"], [[0, 1, 1], [1, 0, 1]], f => (f[0].Broke || f[1].Broke) && f[2].Taken > f[1].Taken),
        step = new("The biscuits are a step to throw from", ["tower roof", "tower shelf"], [[1, 2]], f => f[0].Broke),
        moved = new("The steel's honey moves the bounce", ["honeysteel", "honeysteel steel"], [[3]], f => f[0].Bounces > 0),
        seat = new("You always land in honey: which one looks along the row?", ["honey shelf", "honey"], [[0, 3]], f => f[0].Honey),
        twice = new("Make spears, then throw them all with one drag", ["ring2", "ring3"], [[1, 2], [1, 3], [2, 3]], f => f[0].Rings > 0),
        walker = new("Wait until he walks into the line", ["steel", "shelf", "steel shelf"], [[2]], _ => true) { Walkers = 1 },
        rubber = new("Stand between the rubber", ["rubber steel rubber"], [[1, 2]], _ => true),
        chain = new("One ring feeds the next", ["ring2 ring2", "ring3 ring2"], [[3], [4]], f => f[0].Rings > 1),
        shift = new("Two spears, two throws: who takes whom?", ["", "shelf"], [[2, 2]], _ => true, 2) { Easy = true },
        sparkler = new("You always land in honey: which one looks into the ring?", ["honey ring3", "honey ring2 shelf"], [[1, 3], [0, 4]], f => f[0] is { Honey: true, Rings: 0 } && f[1].Rings > 0),
        passing = new("Throw when they pass each other", ["", "shelf", "steel", "roof post"], [[3]], _ => true) { Walkers = 2 },
        burglars = new("One prong knocks, the other one comes in", ["cell ring2", "cell ring3", "cell ring2 steel", "cell ring3 roof"], [[2]], f => f[0] is { Broke: true, Rings: > 0, Taken: > 0 }),
        match = new("Light the firework when he walks by", ["ring2", "ring3", "ring2 shelf"], [[3]], f => f[0].Rings > 0) { Walkers = 1 };

    /// <summary>Every room has a name that nobody sees, and its idea.</summary>
    public static readonly (string Name, SpearIdea Idea)[] Rooms =
    [
        ("Hello", simple), ("Kebab", simple), ("Through the fire", steel), ("End of the row", row), ("Copycats", copy),
        ("Between them", between), ("Over the wall", steel), ("Rudder", rudder), ("Floor and ceiling", copy), ("Firework", between),
        ("Knock knock", door), ("Round the corner", steel), ("Odd one out", odd), ("Three on a string", three), ("Box seat", steel),
        ("Two, then two", twice), ("Trident", trident), ("Sticky steel", moved), ("Nodding", copy), ("Come in", knock),
        ("Here he comes", walker), ("Rudder and steel", rudder), ("Biscuit step", step), ("All the way round", steel), ("Three, then three", twice),
        ("Down the chimney", steel), ("Honey seat", seat), ("Behind each other", between), ("Bent row", bent), ("Crossroads", rudder),
        ("Rudder and ring", lance), ("Blind date", walker), ("Rubber room", rubber), ("Scissors", copy), ("Trident from behind", trident),
        ("Tower", step), ("Leave the row", odd), ("Ring in the sky", trident), ("Down the middle", between), ("Upstairs", door),
        ("Honey zigzag", moved), ("Both ways", twice), ("Passing by", copy), ("Neighbours", knock), ("Stepping stone", step),
        ("Long row", row), ("Marionettes", three), ("Steel detour", odd), ("Honey bench", seat), ("Rubber corner", rubber),
        ("Chain", chain), ("Hydra", twice), ("Double shift", shift), ("Double firework", lance), ("Sparkler", sparkler),
        ("Full house", twice), ("Burglars", burglars), ("Salute", lance), ("Room service", knock), ("Light it now", match),
        ("Hairpin", bent), ("Fountains", lance), ("Rush hour", passing), ("Finale", twice),
    ];
}
