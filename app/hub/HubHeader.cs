/*
 * Builds the fixed band above the list and keeps it in step with the menu. MainMenuTessarine
 * creates it anew for each layout, and its own Layout must be set before, since OnCreated takes
 * all places from there. Afterwards the menu writes the tokens into TokenTxt and calls Light when
 * the shelf changes; a pressed tab goes back to the menu, which scrolls the list.
 */
using SkiaSharp;
using Tessarine.Common;
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>What stands still above the list of games: the logo, a tab for each shelf, the hint tokens and the way to the settings.</summary>
sealed class HubHeader : Component
{
    /// <summary>So far the list fades into the backdrop where it slides beneath the header.</summary>
    const float Fade = 24;

    readonly Dictionary<int, Button> tabs = [];
    SceneObject edge = null!;
    int lit = -1;

    public required MainMenuTessarine Menu { get; set; }
    public Label TokenTxt { get; private set; } = null!;

    HubLayout Layout => Menu.Layout;

    protected override void OnCreated()
    {
        Object.Order = 10;
        // Covers the whole band, so that a card which has slid beneath the header can't be touched
        // between the buttons.
        Object.Add<Touch>(t => { t.Area = new(0, 0, Layout.View.Width, Layout.List.Top); t.Order = -1; });
        edge = Object.Add("edge");
        edge.Paint(SoftEdge(new(0, Layout.List.Top, Layout.View.Width, Layout.List.Top + Fade)));
        var (x, y) = Layout.Logo;
        Object.Add("logo", x, y, logo =>
        {
            logo.Show(new("logo", new(-20, -110, 660, 90), c => Kit.Logo(c, 0, 0, 113)));
            logo.Add<Touch>(t => t.Area = new(0, -66, 600, 60)).Pressed += _ => { Session.Play(Sounds.Match(2)); logo.Punch(.04f); };
        });
        foreach (int shelf in Layout.Tabs) tabs[shelf] = Tab(shelf);
        Object.IconButton("settings", Layout.Right - 56, Layout.HeaderY, 54, Pal.Sky, Kit.Gear, Menu.OpenSettingPanel);
        Object.Add("tokens", Layout.Right - 134, 96, Tokens);
    }

    /// <summary>
    /// At the top of the list nothing is veiled; at an offset of 12 the edge is half there, from 24
    /// on fully.
    /// </summary>
    protected override void OnStep() => edge.Alpha = Math.Clamp(Menu.List.Offset / Fade, 0, 1);

    public void Light(int shelf)
    {
        if (lit == shelf) return;
        // Must come before the loop, as both Key and the tab's painter read it.
        lit = shelf;
        foreach (var (i, tab) in tabs)
        {
            tab.Key = Key(i);
            tab.Refresh();
        }
    }

    /// <summary>
    /// The lit state is part of the key, so a tab's key changes exactly when its look does.
    /// </summary>
    string Key(int shelf) => $"tab {shelf} {shelf == lit}";

    Button Tab(int shelf)
    {
        var place = Layout.Tab(shelf);
        var area = Kit.Box(0, 0, place.Width, place.Height);
        var tab = Object.Button($"tab {HubArt.Shelves[shelf].Name}", place.MidX, place.MidY, area, Key(shelf),
            (c, press) => HubArt.Tab(c, area, shelf, shelf == lit, press), () => Menu.ContentMovementFunc(shelf));
        tab.Sound = Sounds.WoodTap;
        return tab;
    }

    void Tokens(SceneObject o)
    {
        o.Show(new("token well", new(-190, -60, 20, 70), c =>
        {
            using var well = Kit.Round(new(-168, -44, 0, 44), 44);
            Kit.Well(c, well, Pal.Ink.Body.A(.85f), 7);
            Kit.Hint(c, -160, -4, 56);
        }));
        // Empty until the menu's UpdateTokenStatus fills it, which also hides the label's parent
        // while there are no tokens.
        TokenTxt = o.Label("", -58, 0, 54, SKColors.White);
        TokenTxt.MaxWidth = 92;
        o.Explain(new(-200, -52, 0, 52));
    }

    Action<SKCanvas> SoftEdge(SKRect strip)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, strip.Top), new(0, strip.Bottom), [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        var fading = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        return c =>
        {
            c.Save();
            c.ClipRect(strip);
            // DstIn cuts whatever lies under it by the gradient's alpha. The layer confines that
            // to the backdrop painted here, else the cards already on the canvas would be cut as
            // well.
            c.SaveLayer(strip, null);
            Scene.Ground?.Invoke(c, Layout.View);
            c.DrawRect(strip, fading);
            c.Restore();
            c.Restore();
        };
    }
}
