/*
 * Lays the machine out in layers and wires it to VadUzuzi, which runs it afterwards. Build hands
 * the component its bar, stage and question mark, and Buttons adds the controls whose presses come
 * back to it. All this happens in the set-up callback, because VadUzuzi's OnCreated already writes
 * to MergeButton.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Mixer;

/// <summary>Lays out the machine: a stage for the new face, two drums beneath it, and their buttons.</summary>
static class MixerScene
{
    public static void Build(Scene scene)
    {
        var bar = FamilyScene.Lay(scene, FamilyProgress.Of(scene.Session).Title);
        scene.Stage.Add("machine", o =>
        {
            o.Show(MixerArt.Body);
            // The phase grows by 6 a second and starts over at 30, so every 5 seconds; the rays
            // must look alike at both ends, or the wrap shows as a jump.
            var stage = o.Add("stage", s => { s.Order = 1; s.Paint(c => MixerArt.Rays(c, (float)(scene.Session.Time.Now * 6 % 30))); });
            var question = stage.Add("question", 540, 486, q => { q.Order = 2; q.Show(new("mixer question", Box(0, 0, 300, 360), c => FaceFamily.Question(c, 0, 0, 110, 6)), 0); });
            question.Need<Sprite>().Opacity = .4f;
            question.MoveYTo(470, 1.2f).Eased(Eases.InOutSine).Loop();
            o.Add("plus", 540, 1110, p => { p.Order = 40; p.Show(MixerArt.Plus); });
            o.Add<VadUzuzi>(m =>
            {
                (m.Bar, m.Stage, m.FinalEmojiPlaceHolder) = (bar, stage, question);
                Buttons(o, m);
            });
        });
        BottomUIScript.Add(scene, BottomUIScript.Mode.Mix);
    }

    static void Buttons(SceneObject o, VadUzuzi m)
    {
        SceneObject Above(Button b) { b.Object.Order = 50; return b.Object; }
        m.MergeButton = o.Pill("Merge", 540, 1577, 564, 158, Pal.Fern, m.OnClickMerge, size: 92, name: "merge");
        m.NextButton = o.Pill("Next", 540, 1577, 564, 158, Pal.Fern, m.PressNext, Kit.Play, 88, "next");
        // Next lies exactly on Merge, so only one may be active; ShowResult swaps them.
        m.NextButton.Object.SetActive(false);
        m.favBtn = o.IconButton("heart", 940, 668, 56, Pal.Sky, MixerArt.WhiteHeart, m.AddToFavourite);
        Above(m.favBtn).SetActive(false);
        m.Album = Above(o.IconButton("album", 140, 668, 56, Pal.Sky, MixerArt.Album, m.OpenFavDialogue));
        m.randomRotationSymbols = new SceneObject[2];
        for (int i = 0; i < 2; i++)
        {
            // The lambdas need their own copy, since a for loop shares i and both would later see
            // 2. Side is -1 or 1, which puts the dice at 134 and 946.
            int wheel = i, side = i * 2 - 1;
            Above(o.IconButton($"lens {i + 1}", 540 + side * 422, 1392, 54, Pal.Sky, MixerArt.Lens, () => m.SearchEmoji(wheel)));
            // The button paints nothing itself: the die is a child, so that RandomizeEmoji can
            // turn it alone.
            var dice = o.IconButton($"dice {i + 1}", 540 + side * 406, 1580, 74, Pal.Sky, (_, _, _, _, _) => { }, () => m.RandomizeEmoji(wheel));
            m.randomRotationSymbols[i] = dice.Object.Add("die", d => { d.Order = 1; d.Show(MixerArt.Cube); });
        }
    }
}
