using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>A picture lies beneath the letters. Each found word uncovers a piece of it, the last one joins them.</summary>
public sealed class HiddenPicture : Component
{
    const float Show = .24f, Join = .14f, Hop = .11f, Swell = 1.1f;
    /// <summary>Half the height of the thing on it.</summary>
    const float Reach = 390;
    const float Side = 968, Corner = 50;

    /// <summary>By a category's own picture: what its boards hide, one after the other.</summary>
    static readonly Dictionary<string, string[]> things = new()
    {
        ["fox"] = ["fox", "panda", "frog", "penguin", "lion", "owl", "bunny", "monkey", "elephant", "parrot", "hedgehog", "bear", "squirrel", "camel", "unicorn"],
        ["teapot"] = ["teapot", "cupcake", "pizza", "toaster", "cookie", "burger", "cake", "whisk", "soup", "chef hat", "pan", "fridge", "teacup", "oven", "coffee"],
        ["flower"] = ["flower", "butterfly", "ladybird", "watering can", "snail", "bee", "birdhouse", "mushroom", "caterpillar", "sprout", "nest", "hedgehog", "worm", "rake", "apple"],
        ["strawberry"] = ["strawberry", "banana", "carrot", "watermelon", "pineapple", "cherries", "pumpkin", "avocado", "grapes", "tomato", "melon", "apple", "lettuce", "orange", "peanut"],
        ["ship"] = ["ship", "whale", "octopus", "crab", "fish", "seal", "shell", "beachball", "anchor", "iceberg", "wave", "coral", "castle", "bucket", "palm"],
        ["football"] = ["football", "trophy", "basketball", "medal", "racket", "skis", "bowling ball", "kite", "target", "tennis ball", "goal", "skittle", "dart", "hoop", "beachball"],
        ["drum"] = ["drum", "headphones", "note", "bell", "keyboard", "drumsticks", "parrot", "top hat", "owl", "phone", "star", "robot", "bird", "party hat", "trophy"],
        ["rainbow"] = ["rainbow", "snowman", "sun", "umbrella", "planet", "moon", "storm", "snowflake", "kite", "star", "rocket", "mountain", "bolt", "telescope", "balloon"],
        ["gift"] = ["gift", "dinosaur", "robot", "castle", "unicorn", "rocket", "dragon", "icecream", "ufo", "piggybank", "doughnut", "train", "chick", "balloon", "octopus"],
    };

    static readonly Vector2[] sparks = [new(-330, -290), new(340, -210), new(-260, 330), new(300, 300)];

    /// <summary>The board's frame beneath it.</summary>
    public required Sprite Frame { get; set; }
    string thing = "";
    Hue hue;
    SceneObject? pieces;

    internal static string Of(CategoryInfo category, int level)
    {
        string[] all = things[category.icon];
        return all[Math.Max(0, level) % all.Length];
    }

    /// <summary>All is covered again.</summary>
    public void Hide(CategoryInfo category, int level)
    {
        (thing, hue) = (Of(category, level), category.hue);
        pieces?.Destroy();
        pieces = Object.Add("pieces");
    }

    /// <summary>The place of one letter opens.</summary>
    public void Uncover(int cell, Vector2 at, float size, float after) => pieces?.Add($"piece {cell}", at, o =>
    {
        var paint = All();
        o.Show(new($"hidden {thing} {hue.Name} {cell} {size:0}", Box(0, 3, size, size), c =>
        {
            using var w = Block(0, 3, size, size, size * .27f);
            c.Save();
            c.ClipPath(w, SKClipOperation.Intersect, true);
            c.Translate(-at.X, -at.Y);
            paint(c);
            c.Restore();
            Bevel(c, w, 7, Pal.Ink.Shadow.A(.35f), SKColors.White.A(.3f));
        }));
        o.Alpha = 0;
        o.FadeTo(1, Show).After(after);
    });

    /// <summary>The pieces become one picture, and the thing on it hops. Then it is one with its frame: two large pictures would be dear to tip.</summary>
    public void Complete(float after) => pieces?.Add("whole", o =>
    {
        Picture ground = Whole("ground", Ground(hue)), framed = Framed(ground), finished = Framed(Whole(thing, All()));
        foreach (var picture in new[] { ground, Catalogue.Picture(thing, Reach), framed, finished }) Session.Pictures.Prepare(picture);
        var joining = o.Show(ground);
        o.Alpha = 0;
        o.FadeTo(1, Join).After(after).Then(() =>
        {
            // what it covers need not be painted any more
            foreach (var piece in pieces.Children.Where(p => p != o).ToArray()) piece.Destroy();
            (Frame.Picture, joining.Picture) = (framed, null);
        });
        var hopping = o.Add("thing", q => q.Show(Catalogue.Picture(thing, Reach)));
        hopping.ScaleTo(Swell, Hop).Eased(Eases.OutQuad).Loop(2).After(after + Join / 2).Then(() =>
        {
            Frame.Picture = finished;
            hopping.Destroy();
        });
        foreach (var place in sparks) o.Rest(after + Join).Then(() => o.Sparkle(place, 4, size: 44));
    });

    Picture Framed(Picture inside)
    {
        var frame = Frame.Picture!;
        return new($"{frame.Key} round {inside.Key}", frame.Bounds, c => { frame.Paint(c); inside.Paint(c); });
    }

    Picture Whole(string key, Action<SKCanvas> paint) => new($"hidden {key} {hue.Name}", Box(0, 0, Side, Side), c =>
    {
        using var all = Block(0, 0, Side, Side, Corner);
        c.ClipPath(all, SKClipOperation.Intersect, true);
        paint(c);
    });

    /// <summary>The picture as it is now: a piece may be painted later, when the next board hides another.</summary>
    Action<SKCanvas> All()
    {
        var (ground, shown) = (Ground(hue), thing);
        return c => { ground(c); Catalogue.Draw(c, shown, 0, 0, Reach); };
    }

    static Action<SKCanvas> Ground(Hue hue) => c =>
    {
        using var ground = Block(0, 0, Side, Side, 1);
        Grade(c, ground, Pal.Mix(hue.Light, Pal.Cream.Light, .35f), Pal.Mix(hue.Light, hue.Body, .6f));
        using var halo = Circle(0, 0, Reach);
        Fill(c, halo, SKColors.White.A(.35f), 60);
    };
}
