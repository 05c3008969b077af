using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Draw;

/// <summary>All pictures drawn so far live on the grass below the sheet's sky. They watch the pen and are glad about each new friend.</summary>
sealed class Meadow : Component
{
    /// <summary>Half the height of a friend.</summary>
    const float Half = 58, FlyTime = .55f;
    /// <summary>Seconds between two hops of somebody who can't wait.</summary>
    const float Eager = .45f;
    /// <summary>On the full meadow: four in a row, so much larger, and so long until all stand there.</summary>
    const int InARow = 4;
    const float Grown = 1.75f, SpreadTime = .7f, LeaveTime = .5f;

    readonly SceneObject?[] friends = new SceneObject?[DrawPictures.All.Length];
    float waited;

    SceneObject? whole;

    public required Pen Pen { get; set; }

    /// <summary>Two rows, those behind between those in front; the first ones already stand all over the grass.</summary>
    static Vector2 Place(int number)
    {
        int place = (number * 7 + 8) % DrawPictures.All.Length;
        return place % 2 == 0 ? new(540 + (place / 2 - 4) * 97 - 24, 1350) : new(540 + (place / 2 - 4) * 97 + 24, 1264);
    }

    public static void Grass(SKCanvas c, SKRect field)
    {
        c.Save();
        using (var round = Round(field, 52)) c.ClipPath(round, SKClipOperation.Intersect, true);
        using (var far = Svg("M40 1280 Q260 1170 560 1242 T1040 1216 V1440 H40 Z")) Toy(c, far, Pal.Pear, 8, 0, false);
        using (var near = Svg("M40 1345 Q340 1275 620 1327 T1040 1309 V1440 H40 Z")) Toy(c, near, Pal.Fern, 8, 0, false);
        c.Restore();
    }

    /// <summary>The first so many already live here.</summary>
    public void Fill(int drawn)
    {
        for (int i = 0; i < drawn; i++) Stand(i);
    }

    // ------------------------------------------------------------------ the full meadow

    /// <summary>Three rows of four and two of three, those behind first.</summary>
    static Vector2 WholePlace(int number)
    {
        int row = 0, left = number;
        while (left >= Row(row)) left -= Row(row++);
        return new(540 + (left - (Row(row) - 1) / 2f) * 226, 512 + row * 196);
        static int Row(int row) => row % 2 == 0 ? InARow : InARow - 1;
    }

    static Picture Hills { get; } = new("draw hills", DrawScene.Field, c =>
    {
        FaceFamily.Field(c, DrawScene.Field, 52, Pal.Sky);
        c.Save();
        using (var round = Round(DrawScene.Field, 52)) c.ClipPath(round, SKClipOperation.Intersect, true);
        Hue[] greens = [Pal.Pear, Pal.Fern, Pal.Pear, Pal.Fern, Pal.Pear];
        for (int i = 0; i < greens.Length; i++)
        {
            float y = 500 + i * 196, d = i % 2 == 0 ? 34 : -34;
            using var hill = Svg(FormattableString.Invariant($"M40 {y + d} Q300 {y - 60} 560 {y} T1040 {y - d} V1440 H40 Z"));
            Toy(c, hill, greens[i], 8, 0, false);
        }
        c.Restore();
    }) { Margin = 0 };

    /// <summary>The hills rise over the whole sheet, and everybody comes forward.</summary>
    public void Open()
    {
        whole = Object.Add("whole", o => { (o.Order, o.Alpha) = (1000, 0); o.Show(Hills); });
        whole.FadeTo(1, .4f);
        Session.Play(DrawSounds.Alive);
        for (int i = 0; i < friends.Length; i++)
        {
            if (friends[i] is not { } friend) continue;
            friend.Order = (int)(1000 + WholePlace(i).Y);
            friend.FlyTo(WholePlace(i), SpreadTime, 120).After(.03f * i);
            friend.ScaleTo(Grown, SpreadTime).Eased(Eases.OutBack).After(.03f * i);
        }
        Call(Dance, SpreadTime + .6f);
        Scene.Confetti();
    }

    void Dance()
    {
        for (int i = 0; whole != null && i < friends.Length; i++) friends[i]?.FlyTo(WholePlace(i), .34f, 60).After(.05f * i);
        if (whole != null) Call(Dance, 1.5f);
    }

    /// <summary>They hop away over the hills, and the grass is free for others.</summary>
    public void Leave()
    {
        var hills = whole!;
        whole = null;
        for (int i = 0; i < friends.Length; i++)
        {
            if (friends[i] is not { } friend) continue;
            friends[i] = null;
            friend.KillTweens();
            friend.FlyTo(WholePlace(i) + new Vector2(WholePlace(i).X < 540 ? -700 : 700, 0), LeaveTime, 120).Eased(Eases.InQuad);
            friend.FadeTo(0, LeaveTime).Then(friend.Destroy);
        }
        hills.FadeTo(0, .3f).After(LeaveTime - .2f).Then(hills.Destroy);
    }

    // ------------------------------------------------------------------ its friends

    void Stand(int number)
    {
        var at = Place(number);
        friends[number]?.Destroy();
        friends[number] = Object.Add("friend", at, o =>
        {
            o.Order = (int)at.Y;
            o.Show(DrawPictures.Look(DrawPictures.All[number].Name, Half));
            // while there is something to draw, the whole sheet belongs to the pen
            o.Add<Touch>(t => t.Shape = p => !Pen.isDrawable && MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y)) < Half).Pressed += _ => Sing(o, number);
        });
    }

    /// <summary>The finished picture flies from the sheet to its place.</summary>
    public void Welcome(int number, SceneObject picture)
    {
        picture.MoveTo(Object);
        picture.Order = 2000;
        picture.ScaleTo(Half / DrawPictures.Half, FlyTime).Eased(Eases.InOutQuad);
        picture.FlyTo(Place(number), FlyTime, 120).Then(() =>
        {
            picture.Destroy();
            Stand(number);
            friends[number]!.Squash(.25f, .25f);
            Session.Play(DrawSounds.Lands);
            Cheer();
        });
    }

    /// <summary>Whoever is poked sings his note.</summary>
    public static void Sing(SceneObject who, int number)
    {
        who.Squash(.22f, .26f);
        who.Parent!.Sparkle(who.Position, 5).Order = 2500;
        who.Scene.Session.Play(DrawSounds.Voice(number));
    }

    /// <summary>All hop, one after the other.</summary>
    public void Cheer()
    {
        for (int i = 0; i < friends.Length; i++) Hop(i, .035f * i);
    }

    protected override void OnStep()
    {
        waited += whole == null && Pen.IsDrawing ? Time.Delta : 0;
        if (waited < Eager) return;
        waited = 0;
        Hop(Session.Looks.Next(friends.Length), 0);
    }

    void Hop(int number, float after)
    {
        if (friends[number] is { } friend) friend.FlyTo(Place(number), .32f, 44).After(after).Then(() => friend.Squash(.1f, .14f));
    }
}
