using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Mixer;

/// <summary>
/// A drum with five pictures, seen from the front. It spins from a push or a swipe, runs out, and clicks onto one of them.
/// Pictures that pass its hidden side come back as others.
/// </summary>
public sealed class Wheel : Component
{
    const float Step = 41 * MathF.PI / 180, Radius = 352, Pitch = Radius * Step;
    /// <summary>Share of the speed that is lost in a second; below the slowest it clicks onto a picture.</summary>
    const float Brake = 2.3f, Slowest = 2.2f, Settle = .36f, Fastest = 42;
    const float Middle = 2.04f, Beside = 1.76f, Moving = .85f, Chosen = 1.1f, ChosenTime = .25f;

    readonly SceneObject[] items = new SceneObject[WheelPool.Items];
    readonly int[] rounds = new int[WheelPool.Items];
    float place, speed, from, to, settling = -1, swell = 1, grip, lastClick;
    Finger? finger;
    Vector2 before;
    Sprite frame = null!;

    public required WheelPool Pool { get; set; }
    public required Func<int, float, Picture> Look { get; set; }
    public Func<bool> CanTouch { get; set; } = () => true;
    /// <summary>Whether pictures change behind the drum now.</summary>
    public bool Refills { get; set; } = true;
    public bool Tutorial { get; set; }

    /// <summary>It begins to move; it has come to rest.</summary>
    public Action Changing { get; set; } = () => { };
    public Action Selected { get; set; } = () => { };
    /// <summary>This item has passed the hidden side.</summary>
    public Action<int> Passed { get; set; } = _ => { };

    public bool Rests { get; private set; } = true;
    /// <summary>The item in the middle.</summary>
    public int Current => (int)((MathF.Round(place) % WheelPool.Items + WheelPool.Items) % WheelPool.Items);
    public int Number => Pool[Current];

    protected override void OnCreated()
    {
        Object.Show(MixerArt.Roll);
        var window = Object.Add("window", o => { o.Order = 2; o.Add<Mask>(m => m.Area = Box(0, 0, MixerArt.DrumWide, MixerArt.DrumHalf * 2)); });
        window.Paint(Slats);
        for (int i = 0; i < items.Length; i++) items[i] = window.Add($"item {i}", o => { o.Order = 1; o.Show(Look(Pool[i], 50 * Middle)); });
        Object.Add("shade", o => { o.Order = 4; o.Show(MixerArt.Shade); });
        frame = Object.Add("frame", o => o.Order = 5).Show(MixerArt.Frame(true));
        var touch = Object.Add<Touch>(t => t.Area = Box(0, 0, MixerArt.DrumWide + 36, MixerArt.DrumHalf * 2 + 36));
        touch.Pressed += Hold;
        touch.Moved += Drag;
        touch.Released += f =>
        {
            bool isTap = finger == f && Rests;
            Throw();
            if (isTap) Tap(touch.Local(f.Position).Y);
        };
        touch.Cancelled += _ => Throw();
        Place();
    }

    public void Mark(bool selected) => frame.Picture = MixerArt.Frame(selected);

    // ------------------------------------------------------------------ moving it

    /// <summary>Stage units a second, upwards.</summary>
    public void AddVelocity(float units)
    {
        Begin();
        (speed, settling) = (Math.Clamp(speed + units / Pitch, -Fastest, Fastest), -1);
    }

    /// <summary>Glides to one of its items by the shorter way.</summary>
    public void GoToPanel(int item)
    {
        Begin();
        float way = (item - place) % WheelPool.Items;
        if (way > WheelPool.Items / 2f) way -= WheelPool.Items;
        if (way < -WheelPool.Items / 2f) way += WheelPool.Items;
        SettleOn(place + way);
    }

    void Begin()
    {
        if (!Rests) return;
        Rests = false;
        Changing();
    }

    void Hold(Finger f)
    {
        if (!CanTouch() || finger != null) return;
        (finger, before, grip) = (f, f.Position, 0);
    }

    void Drag(Finger f)
    {
        if (finger != f) return;
        float by = (before.Y - f.Position.Y) / Pitch;
        before = f.Position;
        if (Rests && f.Travel < 12) return;
        Begin();
        (settling, speed) = (-1, 0);
        grip = grip * .6f + by / Time.Delta * .4f;
        place += by;
    }

    void Throw()
    {
        if (finger == null) return;
        finger = null;
        if (!Rests) (speed, settling) = (Math.Clamp(grip, -Fastest, Fastest), -1);
    }

    /// <summary>A picture above or below comes to the middle; the one that is there nods.</summary>
    void Tap(float y)
    {
        int away = (int)MathF.Round(MathF.Asin(Math.Clamp(y / Radius, -1, 1)) / Step);
        if (away != 0) { GoToPanel(Current + away); return; }
        Item.Squash(.12f, .2f);
        Session.Play(MixerSounds.Tick(0));
    }

    void SettleOn(float where) => (from, to, settling, speed) = (place, MathF.Round(where), 0, 0);

    protected override void OnStep()
    {
        if (Rests) return;
        float step = Time.Delta, was = place;
        if (finger != null) grip *= .9f;
        else if (settling >= 0)
        {
            settling += step / Settle;
            place = from + (to - from) * Eases.OutBack(MathF.Min(1, settling));
            if (settling >= 1) Rest();
        }
        else
        {
            speed *= MathF.Exp(-Brake * step);
            place += speed * step;
            if (MathF.Abs(speed) < Slowest) SettleOn(place + speed * .18f);
        }
        Click(was);
        Place();
    }

    void Rest()
    {
        (place, settling) = ((to % WheelPool.Items + WheelPool.Items) % WheelPool.Items, -1);
        // the same items stand where they stood, a whole turn earlier
        for (int i = 0; i < items.Length; i++) rounds[i] = Round(i);
        Rests = true;
        Selected();
    }

    /// <summary>A ratchet, never quicker than the ear.</summary>
    void Click(float was)
    {
        if (MathF.Round(was) == MathF.Round(place) || Time.Now - lastClick < .055) return;
        lastClick = (float)Time.Now;
        Session.Play(MixerSounds.Tick(MathF.Abs(speed) / Fastest), .7f);
    }

    // ------------------------------------------------------------------ what is seen

    /// <summary>How often an item has passed the hidden side.</summary>
    int Round(int item) => (int)MathF.Floor((item - place) / WheelPool.Items + .5f);

    void Place()
    {
        swell += ((Rests ? 1 : Moving) - swell) * .25f;
        for (int i = 0; i < items.Length; i++)
        {
            int round = Round(i);
            if (round != rounds[i])
            {
                rounds[i] = round;
                if (Refills && !Rests) Passed(i);
            }
            float away = i - place - round * WheelPool.Items;
            var (sin, cos) = MathF.SinCos(away * Step);
            float size = (Beside + (Middle - Beside) * MathF.Max(0, 1 - MathF.Abs(away))) / Middle * swell;
            items[i].Position = new(0, sin * Radius);
            items[i].Scale = new(size, size * MathF.Max(.22f, cos) * (Rests ? 1 : 1 + .1f * MathF.Min(1, MathF.Abs(speed) / 12)));
        }
    }

    public void Refill(int item)
    {
        Pool.Refill(item, Tutorial);
        Renew(item);
    }

    void Renew(int item) => items[item].Need<Sprite>().Picture = Look(Pool[item], 50 * Middle);

    /// <summary>That item shows the chosen picture from now on.</summary>
    public void Choose(int item, int number)
    {
        Pool.Choose(item, number);
        for (int i = 0; i < items.Length; i++) Renew(i);
    }

    public SceneObject Item => items[Current];

    /// <summary>The one in the middle pops up a little.</summary>
    public void EnhanceScale()
    {
        swell = 1;
        Place();
        var chosen = Item;
        chosen.ScaleTo(Chosen, ChosenTime).Eased(Eases.OutBack);
    }

    void Slats(SKCanvas c)
    {
        var h = Pal.Sky;
        for (int i = -3; i <= 2; i++)
        {
            float angle = (i + .5f - (place - MathF.Round(place))) * Step;
            // the drum's corners are round, its mask isn't
            if (MathF.Abs(angle) > .95f) continue;
            float y = MathF.Sin(angle) * Radius;
            using var slat = Block(0, y, MixerArt.DrumWide, 8, 0);
            Fill(c, slat, h.Lip.A(.4f));
            using var light = Block(0, y + 7, MixerArt.DrumWide, 5, 0);
            Fill(c, light, SKColors.White.A(.5f));
        }
    }
}
