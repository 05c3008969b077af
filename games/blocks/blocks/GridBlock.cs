using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Placing;

/// <summary>One cell of the board: empty, under the held piece, or filled with a jewel.</summary>
public sealed class GridBlock : Component
{
    public static readonly Hue[] Hues = [Pal.Cherry, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape, Pal.Honey];
    const float Size = 114, ShrinkTime = .2f, GlowTime = .3f;

    Sprite well = null!, jewel = null!, glow = null!;
    /// <summary>Clearings that haven't come by yet; the last one takes the jewel along.</summary>
    int clearing;
    bool shrinks;
    Hue room = Rooms.At(0);
    /// <summary>A jewel lies that much higher than its cell.</summary>
    static readonly Vector2 rest = new(0, -2);

    /// <summary>Row and column.</summary>
    public (int Row, int Column) position { get; set; }
    public bool isFilled { get; private set; }
    public bool isReadyToFill { get; private set; }
    public int colorIndex { get; private set; }
    public int lastIndex { get; private set; }
    /// <summary>Full still, but on its way out: the next piece may count on its place.</summary>
    public bool IsClearing => clearing > 0 || shrinks;

    protected override void OnCreated()
    {
        well = Object.Add("well").Add<Sprite>();
        jewel = Object.Add("jewel", o => (o.Order, o.Position) = (5, rest)).Add<Sprite>();
        glow = Object.Add("glow", o =>
        {
            o.Order = 9;
            o.Alpha = 0;
            o.Show(new("cell glow", Box(0, 0, 130, 130), c => { using var p = Block(0, 0, 112, 112, 26); Fill(c, p, SKColors.White.A(.9f), 8); }));
        }).Need<Sprite>();
        Look();
    }

    void Look()
    {
        bool light = (position.Row / 4 + position.Column / 4) % 2 == 0;
        var gold = Hues[colorIndex];
        bool ready = isReadyToFill && !isFilled;
        var floor = Rooms.Cell(room, light);
        well.Picture = new(ready ? $"ready cell {gold.Name}" : $"cell {light} {room.Name}", Box(0, 0, 112, 112), c =>
        {
            using var p = Block(0, 0, 110, 110, 24);
            Well(c, p, ready ? Pal.Mix(gold.Body, gold.Lip, .5f) : floor, 7);
        });
        if (!isFilled) jewel.Picture = null;
    }

    /// <summary>The well turns over to its new colour.</summary>
    public void Paint(Hue room, float after)
    {
        var o = well.Object;
        o.ScaleTo(.001f, .1f).After(after).Then(() =>
        {
            this.room = room;
            Look();
            o.ScaleTo(1, .22f).Eased(Eases.OutBack);
        });
    }

    void Jewel(Hue hue, bool lit = false) => jewel.Picture = new($"jewel {hue.Name} {lit}", Box(0, 0, Size, Size + 14), c => JewelArt.BlocksJewel(c, 0, 0, Size, hue, lit));

    public void SetReady() { isReadyToFill = true; Look(); }

    public void SetNotReady()
    {
        if (isFilled || !isReadyToFill) return;
        isReadyToFill = false;
        Look();
    }

    /// <summary>A piece has come to lie here.</summary>
    public void ApplyShape()
    {
        isFilled = true;
        lastIndex = colorIndex;
        jewel.Object.Scale = Vector2.One;
        Jewel(Hues[colorIndex]);
        Look();
    }

    public void ResetBlock()
    {
        (isFilled, isReadyToFill) = (false, false);
        jewel.Object.Scale = Vector2.One;
        Look();
    }

    public void SetColorIndex(int i, bool lit = false)
    {
        colorIndex = Math.Clamp(i, 0, Hues.Length - 1);
        if (isFilled) Jewel(Hues[colorIndex], lit);
    }

    public void RevertTolast() => Jewel(Hues[lastIndex]);
    public void TurnGray() => Jewel(Pal.Steel);

    public void PopImage()
    {
        jewel.Object.Scale = new(.001f);
        jewel.Object.ScaleTo(1, .3f).After(.2f).Eased(Eases.OutBack);
    }

    public void GlowPlacing()
    {
        glow.Object.Alpha = 1;
        glow.Object.FadeTo(0, GlowTime).After(.1f).Eased(Eases.InExpo);
        jewel.Object.Squash(.1f, .16f);
    }

    /// <summary>Something has come to lie beside it.</summary>
    public void GiveWay(Vector2 towards) => jewel.Object.Change(.22f, t => jewel.Object.Position = rest + 9 * MathF.Sin(t * MathF.PI) * towards).Eased(Eases.OutQuad);

    /// <summary>A piece has landed so many cells away.</summary>
    public void Ripple(float away) => well.Object.Punch(-.2f / away, .24f).After(.04f * away);

    /// <summary>A light passes: a jewel flashes, a gap shines longer.</summary>
    public void Glint(float after) =>
        glow.Object.Change(isFilled ? .2f : .7f, t => glow.Object.Alpha = (isFilled ? .5f : .42f) * MathF.Sin(t * MathF.PI)).Eased(Eases.Linear).After(after);

    /// <summary>A cell that lies on two full lines is emptied when the last of them has passed it.</summary>
    public void CallDestroyBlock(float delay)
    {
        clearing++;
        Call(() =>
        {
            if (clearing == 0) return;
            Scene.Stage.Burst(Object.WorldPosition, Hues[colorIndex], 6, 520, 24);
            jewel.Object.Punch(.15f, .07f);
            shrinks = --clearing == 0;
            if (shrinks) jewel.Object.ScaleTo(0, ShrinkTime).Eased(Eases.InQuad).Then(Cleared);
        }, delay);
    }

    void Cleared()
    {
        shrinks = false;
        jewel.Object.Position = rest;
        ResetBlock();
    }

    /// <summary>What is on its way out goes at once: the next piece lands here now.</summary>
    public void Vacate()
    {
        if (!IsClearing) return;
        clearing = 0;
        jewel.Object.KillTweens();
        Cleared();
    }
}

/// <summary>The bar of light under a line that is about to clear.</summary>
public sealed class RowEffect : Component
{
    const float Unfold = .08f;
    Sprite rowImage = null!;

    protected override void OnCreated()
    {
        Object.Order = 3;
        rowImage = Object.Add<Sprite>();
        Object.SetActive(false);
    }

    public void ApplyColor(int colour)
    {
        var hue = GridBlock.Hues[colour];
        rowImage.Picture = new($"line light {hue.Name}", Box(0, 0, 1040, 180), c =>
        {
            using var p = Block(0, 0, 972, 128, 34);
            Fill(c, p, hue.Body.A(.75f), 40);
            Fill(c, p, hue.Light);
        });
    }

    public void State(bool on)
    {
        if (Object.ActiveSelf == on) return;
        Object.SetActive(on);
        if (!on) return;
        Object.Scale = new(.2f, 1);
        Object.ScaleTo(1, Unfold).Eased(Eases.OutQuad);
    }
}
