/*
 * Lays a card over the finished board with the category's picture and name, and below them either
 * the category's stars or a pill for an earned hint. Build makes the card and keeps the pieces
 * that change; OnShowing fills them at each showing from GameManager's Done, so a board must have
 * been completed before. The data passed to it chooses between pill and stars.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>What the finished board was, how far its category has come, and what it has earned.</summary>
public sealed class UIScreenCompleteOverlay : UIScreen
{
    public const string Id = "complete";
    const int InRow = 8;
    /// <summary>The card has slid in before the new star jumps onto it.</summary>
    const float StarAfter = .32f;
    public override string id => Id;

    Label name = null!, level = null!;
    Sprite icon = null!;
    SceneObject plusOneHintText = null!;
    SceneObject? stars;

    public static void Build(SceneObject o) => o.Add<UIScreenCompleteOverlay>(s =>
    {
        o.Order = 40;
        var card = Box(540, WordSearchScene.BoardY, 800, 700);
        o.Show(new("complete card", card, c =>
        {
            using var p = Round(card, 64);
            Toy(c, p, Pal.Cream, 20);
            using var halo = Circle(540, 940, 128);
            Well(c, halo, Pal.Mix(Pal.Honey.Light, Pal.Cream.Body, .35f), 7);
        }));
        s.icon = o.Add("icon", 540, 940, i => i.Order = 1).Add<Sprite>();
        s.name = o.Label("", 540, 1122, 84);
        s.name.MaxWidth = 680;
        s.level = o.Label("", 540, 1204, 56);
        s.plusOneHintText = o.Add("plus one", 540, 1320, p => p.Show(new("plus one hint", Box(0, 0, 560, 150), c =>
        {
            using var pill = Block(0, 0, 540, 140, 70);
            Toy(c, pill, Pal.Honey, 16);
            Hint(c, -176, 0, 48);
            Title(c, "+1 Hint", 50, 0, 76, SKColors.White, SKColors.White, Deep(Pal.Honey));
        })));
    });

    public override void OnShowing(object? data)
    {
        // Done still names the finished board, while GameManager has by now moved the active level
        // on or cleared it.
        var (category, done) = GameManager.instance!.Done;
        icon.Picture = Catalogue.Picture(category.icon, 110);
        name.Text = category.displayName;
        level.Text = category == WordBoards.Daily ? "" : $"Level {done + 1}";
        plusOneHintText.SetActive(data is true);
        // Stars of an earlier showing go first, or they would lie under the new ones.
        stars?.Destroy();
        stars = data is true ? null : Object.Add("stars", all => Stars(all, category, done));
        icon.Object.Punch(.3f, .4f).After(StarAfter / 2);
        plusOneHintText.Punch(.25f, .4f).After(StarAfter);
    }

    /// <summary>One for each level of the category; the one that has just been earned jumps to its place.</summary>
    static void Stars(SceneObject all, CategoryInfo category, int done)
    {
        // Rounds up: 20 levels give (20 + 7) / 8 = 3 rows.
        int count = category.Boards.Length, rows = (count + InRow - 1) / InRow;
        for (int i = 0; i < count; i++)
        {
            // The last row may be shorter: with 20 levels, row 2 holds 20 - 16 = 4.
            int row = i / InRow, inRow = Math.Min(InRow, count - row * InRow);
            // Each row is centred on 540 by its own length: four stars stand at 414, 498, 582 and
            // 666.
            Vector2 at = new(540 + (i % InRow - (inRow - 1) / 2f) * 84, 1340 + (row - (rows - 1) / 2f) * 82);
            bool earned = GameManager.instance!.IsLevelCompleted(category.name, i);
            // The finished level already counts as completed, so its place is drawn unearned on
            // purpose until the new star covers it.
            all.Add("place", at, p => p.Show(StarOf(earned && i != done)));
            if (i != done) continue;
            var star = all.Add("new star", at, p => { p.Order = 1; p.Show(StarOf(true)); });
            star.Scale = new(.001f);
            star.ScaleTo(1, .3f).Eased(Eases.OutBack).After(StarAfter).Then(() => star.Cheer(default, Pal.Honey, 8));
        }
    }

    static Picture StarOf(bool earned) => new($"level star {earned}", Box(0, 0, 84, 84), c => Kit.Star(c, 0, 0, 36, earned));
}
