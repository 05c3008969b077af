namespace Tessarine.Games.Words.Search;

/// <summary>In a wide window pale shapes of the category's picture float at both sides of the stage, large and small ones in turn.</summary>
public sealed class CategoryGround : Drawer
{
    const float Large = 150, Small = 90, Across = 350, Down = 430, Clear = 190, Floats = 16, Pale = .24f;
    /// <summary>White, the thicker the lighter the picture is there: its dark lines stay open.</summary>
    static readonly SKColorFilter white = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, .35f * Pale, .45f * Pale, .2f * Pale, 0, 0]);

    string icon = "";

    public void Show(string of) => icon = of;

    protected override void Paint(SKCanvas canvas)
    {
        var view = Scene.Frame.View;
        if (icon == "") return;
        bool small = false;
        for (float away = Clear; away < Large - view.Left; away += Across, small = !small)
        {
            var shape = Shape(icon, small ? Small : Large);
            foreach (float x in new[] { -away, Camera.StageWidth + away })
                for (float y = view.Top + (small ? Down : Down / 2); y < view.Bottom + Large; y += Down)
                    // they only rise and sink: turned pictures would cost ten times as much
                    Session.Pictures.Draw(canvas, shape, x, y + Floats * MathF.Sin((float)Time.Now * .8f + x + y));
        }
    }

    static Picture Shape(string icon, float r) => new($"pale {icon} {r}", Kit.Box(0, 0, 2 * r, 2 * r), c =>
    {
        using var paint = new SKPaint { ColorFilter = white };
        c.SaveLayer(paint);
        Catalogue.Draw(c, icon, 0, 0, r);
        c.Restore();
    });
}
