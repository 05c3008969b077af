using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Draw;

/// <summary>All pictures drawn so far live on the grass below the sheet's sky. They watch the pen and are glad about each new friend.</summary>
sealed class Meadow : Component
{
    /// <summary>Half the height of a friend.</summary>
    const float Half = 58, FlyTime = .55f;
    /// <summary>Seconds between two hops of somebody who can't wait.</summary>
    const float Eager = .45f;
    readonly SceneObject?[] friends = new SceneObject?[DrawPictures.All.Length];
    float waited;

    public Pen Pen { get; set; } = null!;
    /// <summary>So many pictures have been drawn before.</summary>
    public int Drawn { get; set; }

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

    protected override void OnStart()
    {
        for (int i = 0; i < Math.Min(Drawn, friends.Length); i++) Stand(i);
    }

    void Stand(int number)
    {
        var at = Place(number);
        friends[number]?.Destroy();
        friends[number] = Object.Add("friend", at, o =>
        {
            o.Order = (int)at.Y;
            o.Show(DrawPictures.Look(DrawPictures.All[number].Name, Half));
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

    /// <summary>All hop, one after the other.</summary>
    public void Cheer()
    {
        for (int i = 0; i < friends.Length; i++) Hop(i, .035f * i);
    }

    protected override void OnStep()
    {
        waited += Pen.IsDrawing ? Time.Delta : 0;
        if (waited < Eager) return;
        waited = 0;
        Hop(Session.Looks.Next(friends.Length), 0);
    }

    void Hop(int number, float after)
    {
        if (friends[number] is { } friend) friend.FlyTo(Place(number), .32f, 44).After(after).Then(() => friend.Squash(.1f, .14f));
    }
}
