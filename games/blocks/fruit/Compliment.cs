using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Words of praise on a few pictures, each with a place of its own. Who finds none free goes without; a chain has one word, which grows.</summary>
public sealed class Compliment : Component
{
    const float Pop = .24f, Stay = .6f, Fade = .16f, Size = 104;
    /// <summary>With each merge of a chain, up to this size.</summary>
    const float Grows = .18f, Largest = 1.25f;
    /// <summary>Of the jar, from the edge of the stage.</summary>
    const float Wall = 70;
    static readonly (Vector2 At, float Turn)[] places = [(new(330, 650), -6), (new(750, 785), 5), (new(370, 920), -3)];
    static readonly (string Word, Hue Hue)[] complimentSprites =
        [("Juicy!", Pal.Tangerine), ("Sweet!", Pal.Guava), ("Yummy!", Pal.Honey), ("Fresh!", Pal.Fern), ("Ripe!", Pal.Cherry), ("Lovely!", Pal.Sky)];

    readonly SceneObject[] images = new SceneObject[places.Length];
    SceneObject? said;
    float saidSize;

    protected override void OnCreated()
    {
        for (int i = 0; i < places.Length; i++)
        {
            var image = images[i] = Object.Add($"compliment {i}", places[i].At, o =>
            {
                o.Turn = places[i].Turn;
                o.Add<Sprite>();
                o.Add<TweenAlphaOnce>(t => (t.duration, t.initialDelay, t.Enabled) = (Fade, Pop + Stay, false));
                o.SetActive(false);
            });
            image.Get<TweenAlphaOnce>()!.CompleteEvent = () => EndCompliment(image);
        }
    }

    /// <param name="size">Of the word, from nothing to 1: small merges are praised in a small voice.</param>
    /// <param name="goesOn">One more merge of the same chain: its word swells and stays longer.</param>
    public void CallCompliment(float size = 1, bool goesOn = false)
    {
        Log.Info("Compliment");
        if (goesOn && said is { ActiveSelf: true } shown) { Swell(shown, MathF.Min(Largest, MathF.Max(size, saidSize + Grows))); return; }
        if (images.FirstOrDefault(o => !o.ActiveSelf) is not { } image) return;
        var (word, hue) = complimentSprites[Session.Looks.Next(complimentSprites.Length)];
        image.Get<Sprite>()!.Picture = new($"compliment {word}", Box(0, 0, TitleWidth(word, Size) + Size * .4f, Size * 1.5f),
            c => Title(c, word, 0, 0, Size, SKColors.White, hue.Light, Deep(hue), rim: .24f));
        // however large it grows, it stays within the jar's walls
        float half = (TitleWidth(word, Size) + Size * .4f) / 2 * Largest;
        image.X = Math.Clamp(places[Array.IndexOf(images, image)].At.X, Wall + half, Camera.StageWidth - Wall - half);
        image.SetActive(true);
        image.Get<TweenAlphaOnce>()!.Enabled = true;
        image.Change(Pop, t => image.Scale = new(.001f + size * (t < .6f ? 1.2f * t / .6f : 1.2f - .2f * (t - .6f) / .4f))).Eased(Eases.Linear);
        (said, saidSize) = (image, size);
    }

    void Swell(SceneObject image, float size)
    {
        saidSize = size;
        image.Get<Sprite>()!.Opacity = 1;
        var fade = image.Get<TweenAlphaOnce>()!;
        fade.Enabled = false;
        fade.Enabled = true;
        image.ScaleTo(size, Pop).Eased(Eases.OutBack);
    }

    /// <summary>Free again, and ready to fade anew.</summary>
    public void EndCompliment(SceneObject image)
    {
        image.Get<TweenAlphaOnce>()!.Enabled = false;
        image.Get<Sprite>()!.Opacity = 1;
        image.SetActive(false);
    }
}
