namespace Tessarine.Games.Drawing.Shield;

/// <summary>The faces that coins buy. What is stored of a face is its name.</summary>
public static class ShopManager
{
    public static readonly (string Name, int CashValue)[] Faces = [("Plumtuck", 60), ("RainBoy", 120), ("Imposter", 240), ("Tallowin", 360)];

    static Section Here => Session.Current.Store.Section(nameof(GameName.ReraZirUrura));
    public static OwnPurse Coins => Purse.Own("Coin");

    /// <summary>Its place in the shop; -1 is the plain face.</summary>
    public static int CurrentFace => Array.FindIndex(Faces, f => f.Name == Here.GetText("CurrentFace"));
    static bool IsOwned(int face) => Here.GetText(Faces[face].Name) == Faces[face].Name;
    static void Wear(int face) => Here.Set("CurrentFace", face < 0 ? "" : Faces[face].Name);

    public static void ShopMenu(Scene scene, Action changed) => Shelf.Show(scene, new("Faces", [.. Faces.Select((f, i) => new ShelfItem(f.Name, c => ShieldArt.Head(c, i, 78), f.CashValue))],
        IsOwned, i => Here.Set(Faces[i].Name, Faces[i].Name), () => CurrentFace, i => { Wear(i); changed(); })
    {
        Purse = Coins, Columns = 2, TakeOff = () => { Wear(-1); changed(); },
    });
}
