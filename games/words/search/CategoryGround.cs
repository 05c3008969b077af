namespace Tessarine.Games.Words.Search;

/// <summary>In a wide window shapes of the category's picture sway at both sides of the stage, large and small ones in turn.</summary>
public sealed class CategoryGround : Drawer
{
    const float Radius = 150, Small = .6f, Across = 350, Down = 430, Clear = 190, Pale = .24f, Sway = 12;
    /// <summary>White, the thicker the lighter the picture is there: its dark lines stay open.</summary>
    static readonly SKColorFilter white = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, .35f * Pale, .45f * Pale, .2f * Pale, 0, 0]);

    string icon = "";

    public void Show(string of) => icon = of;

    protected override void Paint(SKCanvas canvas)
    {
        var view = Scene.Frame.View;
        if (icon == "" || view.Left > -Radius) return;
        var picture = Catalogue.Picture(icon, Radius);
        for (float away = Clear; away < Radius - view.Left; away += Across)
            foreach (float x in new[] { -away, Camera.StageWidth + away })
            {
                int column = (int)(away / Across);
                for (float y = view.Top + (column % 2 == 0 ? Down / 2 : Down); y < view.Bottom + Radius; y += Down)
                {
                    canvas.Save();
                    canvas.Translate(x, y);
                    if (column % 2 != 0) canvas.Scale(Small);
                    canvas.RotateDegrees(Sway * MathF.Sin((float)Time.Now * .7f + x + y));
                    Session.Pictures.Draw(canvas, picture, 0, 0, 1, white);
                    canvas.Restore();
                }
            }
    }
}
