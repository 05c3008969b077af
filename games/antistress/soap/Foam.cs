namespace Tessarine.Games.Antistress.Soap;

/// <summary>The blade polishes on its way back, and fingers are wet: bubbles rise and burst.</summary>
public sealed class Foam : Component
{
    const int Most = 16;
    /// <summary>Depth that the blade covers from one bubble to the next.</summary>
    const float Apart = .16f;
    const float Rise = 420, Wobble = 16;
    static readonly Clip burst = new("SoapBubble", s => s.Plip("E5", .06f, .5f).Level(.43f)), glide = new("SoapGlide", s => s.Felt(.12f, .5f, 900).Level(.57f));

    float way;

    /// <summary>The blade has moved over soap at that height, on its way back.</summary>
    public void Polish(float from, float to, float height)
    {
        way += MathF.Abs(to - from);
        if (way < Apart) return;
        way = 0;
        Session.Play(glide, .7f);
        var at = SoapScene.Place.Point(new(Session.Looks.Next(-190, 191), height + 14, Soap.Along(to)));
        Blow(new(at.X, at.Y));
    }

    /// <summary>A bubble rises from there.</summary>
    public void Blow(Vector2 at)
    {
        if (Object.Children.Count(c => c.Name == "bubble") >= Most) return;
        int size = Session.Looks.Next(3);
        float radius = 20 + 13 * size, far = Rise * (.5f + .5f * Session.Looks.NextSingle()), phase = Session.Looks.NextSingle() * MathF.Tau;
        Object.Add("bubble", at.X, at.Y, o =>
        {
            o.Show(new($"soap foam {size}", Kit.Box(0, 0, 2 * radius, 2 * radius), c => SoapArt.SoapBubble(c, 0, 0, radius)) { Margin = 14 });
            o.Scale = new(.01f);
            o.ScaleTo(1, .2f).Eased(Eases.OutBack);
            o.Change(.9f + far / Rise, t => o.Position = at + new Vector2(Wobble * MathF.Sin(phase + 7 * t), -far * t)).Eased(Eases.OutSine).Then(() =>
            {
                Object.Sparkle(o.Position, 3, null, 160, 14);
                Session.Play(burst, .4f + .2f * size);
                o.Destroy();
            });
        });
    }
}
