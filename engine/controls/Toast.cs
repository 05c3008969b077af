namespace Tessarine.Engine;

/// <summary>A short notice that slides in from above and leaves by itself. A new one takes the place of the old.</summary>
public static class Toast
{
    const float Slide = .25f, Size = 46;

    public static void Show(Scene scene, string text, float stay = 2.2f, float x = Camera.StageWidth / 2, float y = 210)
    {
        Hide(scene);
        var place = scene.Stage.Add("toast", p => { p.Layer = 3000; p.Add<Upright>(); });
        place.Add("notice", x, -120, o =>
        {
            float size = TextPictures.Fit(text, 880, Size), width = Kit.TextWidth(text, size) + 110;
            var area = Kit.Box(0, 0, width, 120);
            o.Show(new($"toast {text}", area, c => { using var p = Kit.Round(area, 50); Kit.Toy(c, p, Pal.Ink, 12); Kit.Text(c, text, 0, 0, size, SKColors.White); }));
            o.MoveYTo(y, Slide).Eased(Eases.OutBack).Unscaled().Then(() =>
                o.MoveYTo(-140, Slide).Eased(Eases.InQuad).After(stay).Unscaled().Then(place.Destroy));
        });
    }

    public static void Hide(Scene scene) => scene.Stage.Child("toast")?.Destroy();
}
