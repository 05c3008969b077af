using SkiaSharp;

namespace Tessarine.Services;

/// <summary>The house's own short pause before a reward: a panel whose bar fills. Closing it early is a refusal.</summary>
static class RewardPause
{
    const float Length = 2;
    const string Name = "reward pause";
    static readonly SKRect Board = new(110, 600, 970, 1290);

    /// <summary>The game stands still behind it. A second request while it is open changes nothing on the screen.</summary>
    public static void Show(Session session, Action granted, Action refused)
    {
        if (session.Scene.Stage.Child(Name) != null) return;
        // also what isn't a button can ask for it, and a network may have thought about it first
        session.Input.AsPlayer(() => Panel.Show(session.Scene, Name, panel =>
        {
            void End(Action answer) => panel.Close(answer);
            var o = panel.Object;
            o.Board(Board);
            var tess = Tess.Add(o, 540, 800, 130, Mood.Happy).Object;
            tess.Turn = -4;
            tess.TurnTo(4, .5f).Loop().Unscaled();
            o.Label("Your reward is coming", 540, 1030, 58);
            var bar = o.Add("bar").Add<ProgressBar>(b => b.Area = new(210, 1106, 870, 1180));
            o.IconButton("close", 930, 640, 60, Pal.Cherry, Kit.Close, () => End(refused));
            o.Change(Length, bar.Jump).Eased(Eases.Linear).Unscaled().Then(() => End(() =>
            {
                session.Play(Sounds.Coin);
                granted();
            }));
        }).Pause());
    }
}
