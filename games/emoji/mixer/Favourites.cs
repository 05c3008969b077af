using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Mixer;

/// <summary>The heart and the album: kept faces, and the list from which a picture is chosen.</summary>
public sealed partial class VadUzuzi
{
    const int Columns = 4;
    /// <summary>Width and height of a picture's place in a list; the list is just six rows high.</summary>
    const float Cell = 196, Row = 190, Edge = 15;
    const int Page = 6 * Columns;
    static readonly Picture free = new("album free", Box(0, 0, Cell, Row), c => { using var p = Circle(0, 0, 72); Well(c, p, Pal.Mix(Pal.Cream.Body, Pal.Cream.Lip, .5f), 7); });
    /// <summary>As many as anybody scrolls through.</summary>
    const int Shown = 400;

    public int totalEmojiSaved { get => Math.Max(0, Progress.Store.GetInt("totalEmojiSaved")); private set => Progress.Store.Set("totalEmojiSaved", value); }

    /// <summary>A face is kept once a merge.</summary>
    bool kept;

    void SetHeart(bool kept)
    {
        this.kept = kept;
        (favBtn.Ready, favBtn.Key) = (true, $"mixer heart {kept}");
        favBtn.Face = (c, press) => RoundButton(c, 0, 0, 56, Pal.Sky, kept ? MixerArt.RedHeart : MixerArt.WhiteHeart, press);
        favBtn.Refresh();
    }

    public void AddToFavourite()
    {
        if (finalEmoji == null || kept) return;
        int k = totalEmojiSaved;
        Progress.Store.Set($"FavEmoji_1{k}", t_1);
        Progress.Store.Set($"FavEmoji_2{k}", t_2);
        totalEmojiSaved = k + 1;
        SetHeart(true);
        Session.Play(MixerSounds.Kept);
        favBtn.Object.Punch(.2f, .3f);
        // a small copy flies into the album
        var copy = Object.Add("copy", meeting, o => { o.Order = 70; o.Show(Faces.Merged(t_1, t_2, 90)); });
        copy.FlyTo(album.Position, .55f, 160);
        copy.ScaleTo(.3f, .55f).Then(() => { copy.Destroy(); album.Punch(.18f, .25f); });
    }

    SceneObject album = null!;
    public SceneObject Album { set => album = value; }

    public void OpenFavDialogue()
    {
        if (merging) return;
        var kept = Faces.Kept(Progress, Shown).ToArray();
        Picture[] faces = [.. kept.Select(f => Faces.Merged(f.Body, f.Mood, 74))];
        var panel = ShowGrid("album", "My faces", faces, null, faces.Length == 0 ? "Press the heart to keep a face" : "");
        // who is poked says something
        for (int i = 0; i < kept.Length; i++)
        {
            var (face, mood) = (panel.Object.Child($"face {i}")!, kept[i].Mood);
            face.Add<Touch>(t => t.Area = Box(0, 0, Cell, Row)).Clicked += () =>
            {
                face.Squash(.16f, .2f).Loop(2).Unscaled();
                Session.Play(MixerSounds.Voice(mood));
            };
        }
    }

    // ------------------------------------------------------------------ choosing a picture

    /// <summary>The lens of a wheel offers all its pictures.</summary>
    public void SearchEmoji(int wheel)
    {
        if (!Takes()) return;
        Picture[] all = [.. Enumerable.Range(1, wheel == 0 ? Faces.Bodies : Faces.Moods).Select(n => wheel == 0 ? Faces.Body(n, 80) : Faces.Mood(n, 80))];
        ShowGrid("search", wheel == 0 ? "Heads" : "Looks", all, wheel == 0 ? LeftScrollFunc : RightScrollFunc, "");
    }

    /// <summary>An entry of the list has been chosen, counted from 0.</summary>
    public void LeftScrollFunc(int entry) => Choose(0, entry + 1);
    public void RightScrollFunc(int entry) => Choose(1, entry + 1);

    /// <summary>The picture changes places with that of one of the wheel's items, and the wheel turns there.</summary>
    void Choose(int wheel, int number)
    {
        foreach (var s in scrolls) s.Refills = false;
        CancelCalls(Refill);
        Call(Refill, RefillPause);
        int item = Random.Next(WheelPool.Items);
        SetSelectedScrollColor(wheel);
        scrolls[wheel].Choose(item, number);
        scrolls[wheel].GoToPanel(item);
    }

    void Refill() { foreach (var s in scrolls) s.Refills = !InTutorial; }

    // ------------------------------------------------------------------ a panel with pictures

    static void Choice(SKCanvas c, float press)
    {
        using (var p = Block(0, 0, Cell - 16, Row - 16, 40)) Toy(c, p, Pal.Sky, 10, press);
        // pale, so that also what is blue stands out
        c.Translate(0, 10 * press);
        FaceFamily.Field(c, Box(0, 0, Cell - 36, Row - 36), 32, Pal.Sky);
    }

    Engine.Panel ShowGrid(string name, string title, IReadOnlyList<Picture> pictures, Action<int>? chosen, string note) => Engine.Panel.Show(Scene, name, panel =>
    {
        var o = panel.Object;
        o.Board(new(90, 300, 990, 1640), title, Pal.Grape);
        o.IconButton("close", 946, 316, 60, Pal.Cherry, Kit.Close, () => panel.Close());
        if (note != "") o.Label(note, 540, 940, 52).MaxWidth = 760;
        var list = o.ScrollView("pictures", new(130, 430, 950, 1600));
        Vector2 Place(int i) => new(16 + Cell / 2 + i % Columns * Cell, Edge + Row / 2 + i / Columns * Row);
        // the album's free places ask to be filled; a note lies in the middle
        if (chosen == null) for (int i = pictures.Count; i < Page; i++) if (note == "" || i / Columns is < 2 or > 3) list.Content.Add("free", Place(i)).Show(free);
        for (int i = 0; i < pictures.Count; i++)
        {
            var (index, picture) = (i, pictures[i]);
            var (x, y) = (Place(i).X, Place(i).Y);
            if (chosen == null) list.Content.Add($"face {i}", x, y).Show(picture);
            else
            {
                var button = list.Content.Button($"choice {i + 1}", x, y, Box(0, 0, Cell - 16, Row - 16), "mixer choice", Choice, () =>
                {
                    if (panel.IsClosing) return;
                    panel.Close();
                    chosen(index);
                });
                button.Object.Add("picture", 0, -2, p => { (p.Order, p.Scale) = (1, new(.86f)); p.Show(picture); });
            }
        }
        list.Length = (pictures.Count + Columns - 1) / Columns * Row + 2 * Edge;
        list.Snap = Row;
    }).Pause();
}
