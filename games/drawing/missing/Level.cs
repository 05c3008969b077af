namespace Tessarine.Games.Drawing.Missing;

/// <summary>One picture on the pad: first the sketch, whose faces look for what they lack, then the finished one, which plays its joke.</summary>
public sealed class Level : Component
{
    const float GlanceEvery = 3, GlanceTime = .9f, LookedAt = 1.5f;

    SceneObject sketchImage = null!;
    Sprite sketch = null!;
    float age;

    public required DrawnPicture Picture { get; set; }
    public MissingPart Part => part ??= new(Picture);
    MissingPart? part;
    public required GamePlayController gamePlayController { get; set; }
    public KSQAudioCaller audioCaller { get; private set; } = null!;
    /// <summary>Shows the first stroke to who has never drawn one: a dotted way, and a hand that travels it.</summary>
    public SceneObject? demo_Cursor { get; set; }

    protected override void OnCreated()
    {
        audioCaller = Object.Add<KSQAudioCaller>(a => a._audioListing = new(PlayType.PlaySoundOneShot, Voices.Of(Picture.Voice)));
        audioCaller.afterAudioListings.Add(new(PlayType.PlaySoundOneShot, Voices.Flood));
        sketchImage = Object.Add("sketch", o => sketch = o.Show(PictureArt.Sketch(Picture, false)));
        Session.Pictures.Prepare(PictureArt.Sketch(Picture, true));
        Session.Pictures.Prepare(PictureArt.Finished(Picture));
    }

    protected override void OnStart() => Log.Info($"Target area: {Part.count:0.0}");

    protected override void OnDestroyed() => part?.Dispose();

    protected override void OnStep()
    {
        age += Time.Delta;
        if (sketchImage.ActiveSelf) sketch.Picture = PictureArt.Sketch(Picture, age % GlanceEvery > GlanceEvery - GlanceTime);
    }

    /// <summary>The lesson makes room for the player's own stroke, and comes back when that didn't do.</summary>
    public void ShowDemo(bool on)
    {
        if (demo_Cursor is not { } lesson) return;
        lesson.KillTweens();
        lesson.FadeTo(on ? 1 : 0, .2f);
    }

    /// <summary>All eyes look at the gap now.</summary>
    public void Glance() => age = GlanceEvery - GlanceTime + .01f;

    /// <summary>A stroke that didn't do: the sketch shakes its head.</summary>
    public void Refuse()
    {
        Glance();
        sketchImage.Shake(9, .3f, 3);
        Session.Play(Sounds.Wrong, .4f);
    }

    /// <summary>The colour runs out of the stroke.</summary>
    /// <param name="stroke">In stage units round the picture's middle.</param>
    public void SuccessFullDraw(IReadOnlyList<Vector2> stroke)
    {
        foreach (var layer in Enum.GetValues<Layer>()) Session.Pictures.Prepare(PictureArt.Of(Picture, layer));
        var drawImage = Object.Add("finished picture", d =>
        {
            d.Order = 2;
            d.Add(new FullDraw { useTime = true, time = LookedAt, gamePlayController = gamePlayController });
        });
        drawImage.Add("flood", o =>
        {
            o.Order = 2;
            o.Add(new Flood
            {
                Stroke = [.. stroke],
                Width = Part.Width,
                Hue = Picture.Parts.First(p => p.Layer == Layer.Missing).Hue,
                Finished = PictureArt.Finished(Picture),
                Done = () =>
                {
                    sketchImage.SetActive(false);
                    o.SetActive(false);
                    drawImage.Add("finished", d => { d.Order = 1; d.Add<FinishedPicture>(p => p.Picture = Picture); });
                },
            });
        });
    }
}
