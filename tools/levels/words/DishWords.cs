/*
 * Sorts the words of several list files into asked, accepted and forbidden ones, and judges
 * whether two words are forms of one another. The constructor fills the three lists and then the
 * set of known words, which must be complete before the first question about forms. Such questions
 * go through Stems, which strips endings and keeps only stems that are known words, and through
 * the table of irregular groups. Answers are cached, so even a question changes the object.
 */
namespace Tessarine.Levels;

/// <summary>The words of the letter dish: which are asked for, which are accepted, and which are only forms of one another.</summary>
sealed class DishWords
{
    /// <summary>Forms that no ending explains.</summary>
    const string Irregular = """
        ran run; ate eat eaten; saw see seen; men man; mice mouse; feet foot; teeth tooth; geese goose; got get gotten; won win; sat sit; met meet; led lead; fed feed; bit bite bitten; hid hide hidden; lit light
        dug dig; hung hang; sang sing sung song; sank sink sunk; rang ring rung; swam swim swum; began begin begun; drank drink drunk; went go gone goes; did do done does; was is are were been am be; has have had
        made make; took take taken; gave give given; came come; became become; wore wear worn; tore tear torn; swore swear sworn; bore bear born borne; broke break broken; spoke speak spoken; woke wake woken; stole steal stolen
        froze freeze frozen; chose choose chosen; wrote write written; rode ride ridden; rose rise risen; drove drive driven; flew fly flown flies flied; grew grow; knew know; threw throw; blew blow; drew draw; told tell; sold sell
        held hold; found find; bound bind; wound wind; ground grind; stood stand; lost lose loss; kept keep; slept sleep; swept sweep; crept creep; wept weep; felt feel; left leave; dealt deal; meant mean; sent send; spent spend; lent lend; bent bend
        built build; bought buy; brought bring; caught catch; taught teach; thought think; fought fight; sought seek; said say says; paid pay; laid lay lie lain; heard hear; shot shoot; shone shine; stuck stick; struck strike; spun spin
        swung swing; flung fling; clung cling; stung sting; fell fall; forgot forget; forgave forgive; better best good; worse worst bad; less least little; more most much; elder old older; these this; those that; them they their; him his he; her she hers; our us we; its it; your you; men women woman; ours our; yours your
        wives wife; lives life live; knives knife; leaves leaf leave; loaves loaf; halves half; shelves shelf; selves self; wolves wolf; calves calf; thieves thief; hooves hoof; scarves scarf; dice die; oxen ox; children child; pence penny; sewn sew; shook shake shaken; sped speed; shed sheds; lay lays; fled flee; bred breed; slid slide; dreamt dream; learnt learn; burnt burn; spelt spell; leapt leap; leant lean; smelt smell; spilt spill
        """;
    /// <summary>
    /// Groups don't chain: "lays" shares one with "lay", and "lay" another with "laid", yet that
    /// doesn't join "lays" to "laid".
    /// </summary>
    static readonly string[][] groups = [.. Irregular.Split([';', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(g => g.Split(' '))];

    readonly HashSet<string> known;
    readonly Dictionary<string, HashSet<string>> stems = [];

    public string[] Asked { get; }
    public string[] Accepted { get; }
    public string[] Never { get; }

    public DishWords(string lists)
    {
        string[] Read(string name) => [.. File.ReadAllLines($"{lists}/{name}.txt").Where(w => w != "")];
        Never = Read("never");
        // not for children when somebody types them, but harmless inside longer words
        string[] refused = Read("refused");
        // Words outside three to seven letters are dropped here, but Accepted can still take them
        // up, as it has no limit of length and leaves out only what is asked.
        Asked = [.. Read("scowl-common").Concat(Read("everyday-from-35")).Distinct().Except(Read("accepted-never-asked")).Except(Never).Except(refused).Where(w => w.Length is >= 3 and <= 7)];
        Accepted = [.. Read("scowl-common").Concat(Read("scowl-accepted")).Distinct().Except(Never).Except(refused).Except(Asked)];
        known = [.. Asked, .. Accepted];
    }

    /// <summary>
    /// Needs two letters or more. Verbs count too: "runs" gives "run". "Glass" fails by its double
    /// s, and "gas" because "ga" is too short for a stem.
    /// </summary>
    public bool IsPlural(string word) => word[^1] == 's' && word[^2] != 's' && Stems(word).Any(s => s.Length >= 3 && s != word);

    /// <summary>
    /// Neither word need be the stem of the other: "baker" and "baking" meet in "bake" if that is
    /// known. Only one ending is taken off, so "bakers" reaches "baker" but not "bake".
    /// </summary>
    public bool AreForms(string a, string b) => Stems(a).Overlaps(Stems(b)) || groups.Any(g => g.Contains(a) && g.Contains(b));

    /// <summary>The word itself and all that it may be a form of. A few pairs too many do no harm.</summary>
    HashSet<string> Stems(string word)
    {
        // Callers get the cached set itself, so they must only read it.
        if (stems.TryGetValue(word, out var found)) return found;
        found = [word];
        // Each ending that fits is tried, not just the first: "hoping" yields both "hop" and
        // "hope" when both are known.
        foreach (var (ending, instead) in new[] { ("s", ""), ("es", ""), ("ies", "y"), ("d", "e"), ("ed", ""), ("ied", "y"), ("ing", ""), ("ing", "e"),
            ("er", ""), ("er", "e"), ("ier", "y"), ("est", ""), ("est", "e"), ("iest", "y"), ("ly", ""), ("ily", "y"), ("n", "e"), ("wn", "w"), ("en", ""), ("y", ""), ("y", "e"), ("or", "") })
        {
            if (!word.EndsWith(ending, StringComparison.Ordinal)) continue;
            string stem = word[..^ending.Length];
            // "d" and "n" stand behind an e of the stem: baked, given
            stem = ending is "d" or "n" ? stem.EndsWith('e') ? stem : "" : stem + instead;
            // Also discards the empty stem left by "d" or "n" without an e before it.
            if (stem.Length < 3) continue;
            if (known.Contains(stem)) found.Add(stem);
            // Undoes a doubled last letter: "running" leaves "runn", which becomes "run". Four
            // letters are required so that three remain.
            if (ending is "ed" or "ing" or "er" or "est" or "en" or "y" && stem.Length >= 4 && stem[^1] == stem[^2] && known.Contains(stem[..^1])) found.Add(stem[..^1]);
        }
        return stems[word] = found;
    }
}
