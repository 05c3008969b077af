using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Spear;

/// <summary>
/// As many small spears as the room needs throws: each throw makes one pale, and a press begins the room anew. Who wants three
/// stars needs that after every miss.
/// </summary>
public sealed class SpearPar : Component
{
    const float Edge = 1040, Y = 92, High = 96, Apart = 42, Sign = 66, Pale = .28f;

    readonly List<SceneObject> small = [];
    SceneObject again = null!;
    Button button = null!;

    public int Par { get; set; }
    /// <summary>Begins the room anew.</summary>
    public Action Again { get; set; } = () => { };
    /// <summary>Throws so far.</summary>
    public int Thrown { get; private set; }
    /// <summary>Three up to the room's own number of throws, two up to twice as many.</summary>
    public int Stars => Thrown <= Par ? 3 : Thrown <= 2 * Par ? 2 : 1;
    /// <summary>What a missing star wanted.</summary>
    public string Missing => Par == 1 ? "Three stars: 1 throw" : $"Three stars: {Par} throws";

    static readonly Picture spear = new("small spear", Box(0, 0, 60, 96), c =>
    {
        c.RotateDegrees(14);
        c.Scale(.3f);
        c.Translate(0, 132);
        SpearArt.Draw(c, 166);
    }) { Margin = 6 };
    static readonly Picture anew = new("small again", Box(0, 0, 70, 70), c => Retry(c, 0, 0, 24, SKColors.White)) { Margin = 6 };

    protected override void OnCreated()
    {
        float width = Apart * Par + 50 + Sign;
        var area = Box(0, 0, width, High);
        button = Object.Button("throws", Edge - width / 2, Y, area, $"throws {Par}", (c, press) =>
        {
            using var well = Round(area, 44);
            Fill(c, well, Pal.Ink.Body.A(.55f + .2f * press));
        }, Press);
        again = button.Object.Add("again", -width / 2 + 54, 0, o => o.Show(anew));
        again.Alpha = Pale;
        for (int i = 0; i < Par; i++) small.Add(button.Object.Add("small spear", -width / 2 + 54 + Sign - 8 + Apart * (i + .25f), 0, o => o.Show(spear)));
    }

    /// <summary>One release is one throw, however many spears fly.</summary>
    public void Count()
    {
        int n = Thrown++;
        again.FadeTo(1, .2f);
        if (n >= Par) return;
        small[n].FadeTo(Pale, .25f);
        small[n].Punch(.3f, .25f);
    }

    /// <summary>The throws for three stars are used up.</summary>
    public void Beckon() { if (Thrown >= Par) again.Punch(.35f, .4f); }

    public void End() => button.Ready = false;

    void Press()
    {
        if (Thrown > 0) Again();
        else foreach (var s in small) s.Punch(.15f, .2f);
    }
}
