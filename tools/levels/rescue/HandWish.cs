using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>What one room shall have.</summary>
/// <param name="Main">Gives the room its character; what else lies there comes from its setting.</param>
/// <param name="Pair">Two things have to be taken, in an order that the player finds.</param>
sealed record HandWish(int Number, Setting Setting, Stand Stand, TrapKind Main, LootKind Loot, string Thing, bool Covered, int WayBack, bool Pair)
{
    /// <summary>The second room of a kind, and one after every three.</summary>
    public bool IsEasy => Number == Collects + 1 || Number % HandOrder.Easy == 0 && !BringsNew(Number);

    /// <summary>New things come one at a time, each in a room of its own; later rooms mix them.</summary>
    static readonly (int From, TrapKind Kind)[] kinds =
        [(1, TrapKind.Dog), (1, TrapKind.Guard), (1, TrapKind.Barrier), (1, TrapKind.Bomb), (15, TrapKind.Beam), (19, TrapKind.Water), (27, TrapKind.Walker)];
    const int Covers = 11, Collects = 23, Pairs = 43;
    static readonly (int From, LootKind Kind, string Thing)[] touched = [(31, LootKind.Locker, "key"), (35, LootKind.Hole, "mud"), (39, LootKind.Balloon, "balloon"), (47, LootKind.Touch, "switch")];

    /// <summary>The numbers from which on there is what this room has.</summary>
    public static int[] News(HandRoom room) =>
    [
        .. kinds.Where(k => room.Traps.Any(t => t.Kind == k.Kind)).Select(k => k.From),
        .. touched.Where(k => room.Loot.Any(l => l.Kind == k.Kind)).Select(k => k.From),
        .. room.Traps.Any(t => t.Covered) ? [Covers] : Array.Empty<int>(),
        .. room.WayBack.Length > 0 ? [Collects] : Array.Empty<int>(),
        .. room.Loot.Length > 1 ? [Pairs] : Array.Empty<int>(),
    ];
    public static bool BringsNew(int number) => number is Covers or Collects or Pairs || kinds.Any(k => k.From == number) || touched.Any(k => k.From == number);

    /// <summary>The number of what a room shows for the first time, or lets try once more.</summary>
    public static int? Shows(int number) => BringsNew(number) ? number : number == Collects + 1 ? Collects : null;

    /// <summary>What lies in wait there: each room has one of the first, and a few of the others.</summary>
    static readonly Dictionary<Setting, (TrapKind[] Main, TrapKind[] More)> mixes = new()
    {
        [Setting.Museum] = ([TrapKind.Guard, TrapKind.Barrier, TrapKind.Guard, TrapKind.Beam], [TrapKind.Barrier, TrapKind.Beam]),
        [Setting.Kitchen] = ([TrapKind.Water, TrapKind.Walker, TrapKind.Water], [TrapKind.Dog, TrapKind.Bomb]),
        [Setting.Street] = ([TrapKind.Walker, TrapKind.Walker, TrapKind.Dog], [TrapKind.Dog, TrapKind.Barrier]),
        [Setting.Prison] = ([TrapKind.Guard, TrapKind.Guard, TrapKind.Barrier], [TrapKind.Barrier, TrapKind.Barrier, TrapKind.Dog]),
        [Setting.Pond] = ([TrapKind.Water, TrapKind.Water, TrapKind.Water, TrapKind.Walker], [TrapKind.Dog, TrapKind.Bomb]),
        [Setting.Office] = ([TrapKind.Guard, TrapKind.Guard, TrapKind.Beam], [TrapKind.Dog, TrapKind.Beam]),
        [Setting.Ship] = ([TrapKind.Water, TrapKind.Walker, TrapKind.Water, TrapKind.Bomb], [TrapKind.Bomb, TrapKind.Beam]),
        [Setting.Bank] = ([TrapKind.Beam, TrapKind.Guard, TrapKind.Barrier], [TrapKind.Barrier, TrapKind.Beam]),
        [Setting.Farm] = ([TrapKind.Dog, TrapKind.Dog, TrapKind.Walker], [TrapKind.Dog, TrapKind.Barrier]),
        [Setting.Laboratory] = ([TrapKind.Beam, TrapKind.Bomb, TrapKind.Walker], [TrapKind.Beam, TrapKind.Bomb]),
        [Setting.Attic] = ([TrapKind.Walker, TrapKind.Guard], [TrapKind.Bomb, TrapKind.Beam]),
        [Setting.Garden] = ([TrapKind.Water, TrapKind.Walker, TrapKind.Water], [TrapKind.Dog, TrapKind.Barrier]),
    };
    static TrapKind[] Known(IEnumerable<TrapKind> some, int number) => [.. some.Where(s => kinds.First(k => k.Kind == s).From <= number)];

    /// <summary>What may lie in wait in a room, in the order in which places are sought for it: the main one first, bombs last, since they find a place anywhere.</summary>
    public static TrapKind[] Kinds(HandWish wish, Random chance)
    {
        var (main, more) = mixes[wish.Setting];
        TrapKind[] all = Known([.. main.Concat(more).Distinct()], wish.Number);
        chance.Shuffle(all);
        return [.. all.OrderBy(k => k == wish.Main ? 0 : k == TrapKind.Bomb ? 2 : 1)];
    }

    /// <summary>What a switch switches on: lights all along the wall.</summary>
    public static Loot[] Lights => [.. Enumerable.Range(0, 5).Select(i => new Loot("bulb", -3.4f + 1.7f * i, 5.75f))];

    /// <summary>What is worth stealing, and what stands about.</summary>
    static readonly Dictionary<Setting, (string[] Loot, string[] On)> things = new()
    {
        [Setting.Museum] = (["gem", "trophy", "ring", "medal"], ["vase", "cup", "vase", "dinosaur"]),
        [Setting.Kitchen] = (["cake", "pizza", "cookie", "burger", "doughnut", "cupcake", "icecream"], ["teapot", "teacup", "toaster", "jar", "jam", "coffee", "ketchup"]),
        [Setting.Street] = (["piggybank", "football", "shoe", "headphones"], ["postbox", "cactus", "traffic light", "letter", "flower"]),
        [Setting.Prison] = (["key", "cake", "spoon"], ["book", "padlock", "toilet paper", "soap", "teacup"]),
        [Setting.Pond] = (["fish", "bucket", "egg", "shell"], ["lilypad", "flower", "snail", "mushroom", "leaf"]),
        [Setting.Office] = (["phone", "coin", "headphones", "camera"], ["screen", "book", "coffee", "notebook", "cactus", "clock"]),
        [Setting.Ship] = (["chest", "map", "gem", "shell"], ["anchor", "bucket", "parrot", "telescope", "drum", "bell"]),
        [Setting.Bank] = (["piggybank", "coin", "gem", "ring"], ["coin", "padlock", "clock", "letter", "bell"]),
        [Setting.Farm] = (["pumpkin", "egg", "cheese", "honey", "carrot"], ["hen", "carrot", "lettuce", "milk", "bell", "egg"]),
        [Setting.Laboratory] = (["ufo", "battery", "rocket", "bulb"], ["battery", "bulb", "stethoscope", "rocket", "cactus", "bowl"]),
        [Setting.Attic] = (["wand", "top hat", "chest", "drum"], ["book", "dice", "top hat", "clock", "candle", "photo"]),
        [Setting.Garden] = (["strawberry", "melon", "apple", "honey", "cherries"], ["flower", "watering can", "mushroom", "cactus", "birdhouse"]),
    };
    public static string[] On(Setting s) => things[s].On;
    public static string[] Worth(Setting s) => things[s].Loot;

    public static HandWish Of(int n, int seed)
    {
        var chance = new Random(seed * 1000 + n);
        // the twelve settings in rounds, each round in another order; after a few seeds another one gets its turn
        var order = Enum.GetValues<Setting>();
        new Random(seed / 5 + n / 12).Shuffle(order);
        var setting = order[n % 12];
        // what is new shows where it is at home
        setting = n switch { Covers => Setting.Attic, 15 => Setting.Laboratory, 19 => Setting.Pond, Collects + 1 => Setting.Garden, 27 => Setting.Street, _ => setting };

        TrapKind[] mains = Known(mixes[setting].Main, n);
        var news = kinds.Where(k => k.From == n && n > 1).Select(k => k.Kind).ToArray();
        var main = news.Length > 0 ? news[0] : n == Collects + 1 ? TrapKind.Water : mains.Length > 0 ? mains[chance.Next(mains.Length)] : mixes[setting].More[0];
        var loot = touched.FirstOrDefault(t => t.From == n || t.From < n && n % 9 == t.From % 9 && chance.Next(2) == 0);
        bool pair = n == Pairs || n > Pairs && loot.Thing == null && n % 5 == 1;
        int back = n is Collects or Collects + 1 ? 1 : n > Collects && !pair && loot.Thing == null && n % 5 == 3 ? 1 + chance.Next(n > 70 ? 2 : 1) : 0;
        string thing = loot.Thing ?? things[setting].Loot[chance.Next(things[setting].Loot.Length)];
        // the thief stands elsewhere from the second dozen on
        var stand = n < 13 ? Stand.Up : (Stand)((n + n / 12) % 4);
        return new(n, setting, stand, main, loot.Kind, thing, n == Covers || n > Covers && chance.Next(8) == 0, back, pair);
    }
}
