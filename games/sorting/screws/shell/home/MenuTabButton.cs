/*
 * A tab whose face depends on whether it is chosen. Add makes the button and its drawing, and Init
 * connects it to the HomeScene. That scene first calls GetBackToNormal on all tabs and then
 * GetSelected on one; both go through Look, which renews the picture.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Leads to a page of the home screen. The chosen one stands out.</summary>
public abstract class MenuTabButton : Component
{
    const float Height = 132, Lip = 13, Rim = 8;

    public ButtonType buttonType;
    public bool isSelected { get; private set; }
    public Button button { get; private set; } = null!;
    HomeScene homeScene = null!;

    internal static T Add<T>(SceneObject parent, float x, float y, float width, ButtonType type, string text, Hue hue, Sign sign) where T : MenuTabButton, new()
    {
        T made = null!;
        var area = Kit.Box(0, 0, width, Height);
        parent.Add($"{type}", x, y, o =>
        {
            made = o.Add<T>(t => t.buttonType = type);
            // The face asks made for its state at each drawing, so made has to be set before the
            // button is first drawn.
            made.button = o.Add<Button>(b => (b.Area, b.Face) = (area, (c, press) => Draw(c, area, text, hue, sign, made.isSelected, press)));
        });
        // Only now is there a button whose key can be set.
        made.Look();
        return made;
    }

    public void Init(HomeScene homeScene)
    {
        this.homeScene = homeScene;
        button.Clicked = () => this.homeScene.HandleClickButton(buttonType);
        // Nothing is redrawn here; HomeScene.Init chooses a tab right after, which renews them
        // all.
        isSelected = false;
    }

    public virtual void GetSelected()
    {
        if (isSelected) return;
        isSelected = true;
        Look();
        Object.Punch(.05f).Unscaled();
        Haptic.MediumImpact();
    }

    public void GetBackToNormal()
    {
        isSelected = false;
        Look();
    }

    void Look()
    {
        // Type and state are both in the key, because each pair of them has a face of its own.
        button.Key = $"home tab {buttonType} {isSelected}";
        button.Refresh();
    }

    static void Draw(SKCanvas c, SKRect area, string text, Hue hue, Sign sign, bool selected, float press)
    {
        // A tab that is not chosen is mixed a quarter towards its darker lip.
        var face = selected ? hue : hue with { Light = Pal.Mix(hue.Light, hue.Lip, .25f), Body = Pal.Mix(hue.Body, hue.Lip, .25f) };
        if (selected)
        {
            // The rim goes round face and lip: for 470 by 132 it is 486 by 161.
            using var rim = Kit.Round(SKRect.Inflate(new(area.Left, area.Top, area.Right, area.Bottom + Lip), Rim, Rim), 44);
            Kit.Fill(c, rim, SKColors.White);
        }
        using var p = Kit.Round(area, 38);
        Kit.Toy(c, p, face, Lip, press, !selected);
        // Sign, gap of 26 and text are centred as one row. For a chosen tab with text 100 wide
        // that is 202, from -101 to 101, with the sign's middle at -63 and the text's at 51.
        float icon = selected ? 38 : 32, size = 48, width = Kit.TitleWidth(text, size), left = -(width + icon * 2 + 26) / 2, sink = Lip * press;
        sign(c, left + icon, sink, icon, Kit.Deep(hue));
        Kit.Title(c, text, left + icon * 2 + 26 + width / 2, sink, size, SKColors.White, SKColors.White, Kit.Deep(hue), rim: .2f, lip: .05f);
    }
}

/// <summary>
/// The two types add nothing; what a tab does follows from buttonType.
/// </summary>
public sealed class HomeTabButton : MenuTabButton;
public sealed class ShopTabButton : MenuTabButton;
