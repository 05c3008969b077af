namespace Tessarine.Games.Antistress;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class AntistressGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Bubbles.BubbleScene.Record,
        Crocodile.CrocodileScene.Record,
        Candy.CandyScene.Record,
        Vegetables.VegetableScene.Record,
        Guns.GunsScene.Record,
        Sequins.SequinScene.Record,
        Keyboards.KeyboardScene.Record,
        Needle.NeedleScene.Record,
        Soap.SoapScene.Record,
    ];
}
