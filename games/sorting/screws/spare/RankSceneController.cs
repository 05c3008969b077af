/*
 * Gives nine invented players random scores and shows them as a ranking, highest first. Init draws
 * a score and a name for each FakeUser, sorts them, then has LableRank.Add build a row and
 * LableRank.Init fill it. The rows hang under the parent set in RankSceneController.Add, so that
 * must come before Init.
 */
using SkiaSharp;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>A toy that plays along.</summary>
public sealed class FakeUser(Picture avatar)
{
    public string name = "";
    public int score;
    public Picture avatar = avatar;
}

/// <summary>The right page: the toys and their scores, drawn anew each time.</summary>
public sealed class RankSceneController : SceneBase
{
    const int Users = 9, LeastScore = 100, MostScore = 10000;
    const float FirstRow = 460, RowStep = 140;

    public List<LableRank> lsLableRank { get; } = [];
    public List<FakeUser> fakeUser = [.. Enumerable.Range(0, Users).Select(i => new FakeUser(FaceArt.Avatar(i)))];
    public List<string> lsName = ["Pip", "Momo", "Bolt", "Tinka", "Rollo", "Fips", "Nutty", "Zuzu", "Krumel", "Dotti", "Wobble", "Pepper", "Knox", "Lulu"];
    SceneObject parent = null!;

    internal static RankSceneController Add(SceneObject page)
    {
        page.Title("Ranking", 540, 268, 124);
        return page.Add<RankSceneController>(r => r.parent = page.Add("rows"));
    }

    public override void Init()
    {
        foreach (var user in fakeUser)
        {
            // The upper bound is exclusive, so scores run from 100 to 9999.
            user.score = Random.Next(LeastScore, MostScore);
            if (lsName.Count == 0) continue;
            int at = Random.Next(lsName.Count);
            user.name = lsName[at];
            // A drawn name leaves the list, so no two toys share an entry; 14 names serve 9 toys.
            // Were the list empty, a toy would keep the name it has.
            lsName.RemoveAt(at);
        }
        int place = 0;
        // The sort is stable: equal scores keep the order of fakeUser and still get different
        // places.
        foreach (var user in fakeUser.OrderByDescending(u => u.score))
        {
            // place counts up after it is used here, so the first row stands at 460 and already
            // reads "1" on the next line; the ninth stands at 460 + 8 * 140 = 1580.
            var row = LableRank.Add(parent, FirstRow + place++ * RowStep);
            row.Init($"{place}", user.name, user.score, user.avatar);
            lsLableRank.Add(row);
        }
    }
}

/// <summary>One row of the ranking.</summary>
public sealed class LableRank : Component
{
    static readonly SKRect Area = Kit.Box(0, 0, 1000, 116);
    public Label tvRank = null!, tvName = null!, tvScore = null!;
    public Sprite avatar = null!;
    public int score { get; private set; }

    internal static LableRank Add(SceneObject parent, float y)
    {
        var made = parent.Add("row", 540, y).Add<LableRank>(r =>
        {
            var o = r.Object;
            r.tvRank = o.Label("", -430, 0, 56);
            r.avatar = o.Add("avatar", -310, -4).Add<Sprite>();
            r.tvName = o.Label("", -220, 0, 56, align: 0);
            r.tvScore = o.Label("", 450, 0, 56, align: 1);
        });
        made.Object.Add<Touch>(t => t.Area = Area).Pressed += _ => made.Hop();
        return made;
    }

    void Hop()
    {
        Session.Play(Sounds.Pop);
        avatar.Object.Punch(.25f);
    }

    public void Init(string paramRank, string paramName, int score, Picture icon)
    {
        this.score = score;
        (tvRank.Text, tvName.Text, tvScore.Text, avatar.Picture) = (paramRank, paramName, $"{score}", icon);
        bool medal = paramRank is "1" or "2" or "3";
        // The medal flag is part of the picture's name because the drawing depends on it: rows
        // with and without a star need different names.
        Object.Show(new($"rank row {medal}", Area, c =>
        {
            Kit.Card(c, Area, 40, 12);
            if (medal) Kit.Star(c, -430, -4, 56);
        }));
    }
}
