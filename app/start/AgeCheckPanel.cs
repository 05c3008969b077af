/*
 * Decides at creation how the start goes on. With too little memory it shows NotSupported and
 * leaves the filler inactive; with a stored acceptance it wakes the filler and hides itself;
 * otherwise it grants the first supplies and builds the greeting. Accepting stores the flag and
 * wakes the filler, whose SplashScript loads the hub.
 */
using System.Globalization;
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>Greets the player, once; until he accepts, the hub stays closed. Too small machines stop here.</summary>
public sealed class AgeCheckPanel : Component
{
    const string Accepted = "AgePanelPuzzle";
    const float Rise = 90, RiseTime = .45f, FadeIn = .25f, FadeOut = .14f;
    public required SplashScript filler;

    protected override void OnCreated()
    {
        int memory = Session.Platform.MemoryMegabytes;
        // Rounds to half gigabytes: 1500 MB gives 2.93 halves, so 3, reported as 1.5Gb.
        double gigabytes = Math.Round(memory / 1024.0 * 2, MidpointRounding.ToEven) / 2;
        VADivoderor.inst.ReportEvent("Device RAM", gigabytes.ToString("0.0", CultureInfo.InvariantCulture) + "Gb");
        if (memory <= AdsIds.TooSmallToStart) { NotSupported.Show(Session); return; }

        var common = Session.Store.Common;
        MainMenuTessarine.ResetScrollerValue(common);
        if (common.GetInt(Accepted) == 1) { GoOn(); Object.SetActive(false); return; }
        VADivoderor.inst.ReportEvent("AgePanel");
        // Runs at each start until the player accepts, never after, since it would set his tokens
        // back to 0.
        FirstRun.Grant(common);
        Show();
    }

    void Show()
    {
        // without papers there is nothing to accept
        bool links = PrivacyPolicy.Exists(Session);
        // The text is a line shorter without links, so the board's lower edge and the buttons move
        // up by 90.
        float up = links ? 0 : 90;
        Object.Board(new(90, 640, 990, 1640 - up));
        Tess.Add(Object, 540, 520, 168, Mood.Happy);
        Object.Title("Hello!", 540, 810, 132);
        (string, float)[] lines = links
            ? [("I am 16 or older and", 964), ("I accept the privacy policy", 1040), ("and the terms of use.", 1116)]
            : [("Whatever you play here", 964), ("stays on this machine.", 1040)];
        foreach (var (text, y) in lines) Object.Label(text, 540, y, 56);
        Object.Pill(links ? "I accept" : "Play", 540, 1305 - up, 760, 190, Pal.Fern, accept, size: 98, name: "accept").Shortcut = Key.Enter;
        (Object.Y, Object.Alpha) = (Rise, 0);
        Object.MoveYTo(0, RiseTime).Eased(Eases.OutBack).Unscaled();
        Object.FadeTo(1, FadeIn).Unscaled();
        if (links) Object.Pill("Privacy", 343, 1514, 366, 104, Pal.Sky, pp, size: 46);
        Object.Pill("Exit", links ? 737 : 540, 1514 - up, 366, 104, Pal.Sky, ExitGame, size: 46);
    }

    public void accept()
    {
        // The panel stays active while it fades; a second press ends here.
        if (Session.Store.Common.GetInt(Accepted) == 1) return;
        VADivoderor.inst.ReportEvent("AgePanel", "Accepted");
        Session.Store.Common.Set(Accepted, 1);
        GoOn();
        // An early press may come during the entrance, whose fade to 1 would work against the fade
        // to 0.
        Object.KillTweens();
        Object.FadeTo(0, FadeOut).Unscaled().Then(() => Object.SetActive(false));
    }

    void GoOn() => filler.Object.SetActive(true);

    public void pp() => PrivacyPolicy.Open(Session);
    public void ExitGame() => Session.Platform.Quit();
}
