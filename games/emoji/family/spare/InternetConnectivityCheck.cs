/*
 * Asks the platform at regular intervals whether it is online and shows or hides a dialogue
 * accordingly. Watch and the button both end in Close, and isNoNetwrokDialogueOpen is the state
 * they share: it changes at once, while the dialogue itself stays active until its closing
 * movement is over.
 */
namespace Tessarine.Games.Emoji;

/// <summary>Says when there is no network, and leaves when it is back. No scene has it: nothing of the family needs a network.</summary>
public sealed class InternetConnectivityCheck : Component
{
    const float Every = 3, Beat = .25f;

    SceneObject NoNetworkDialogue = null!, box = null!;

    public bool isNoNetwrokDialogueOpen { get; private set; }
    public bool IsShown => NoNetworkDialogue.ActiveSelf;

    protected override void OnCreated()
    {
        NoNetworkDialogue = Object.Add("no network", o =>
        {
            o.Layer = 900;
            // Each point counts as inside this touch, so the active dialogue covers the whole
            // stage.
            o.Add<Touch>(t => (t.Shape, t.Order) = (_ => true, -1));
            box = o.Add("box", 540, 960, b =>
            {
                b.Board(new(-400, -260, 400, 260), "No network", Pal.Sky, 620);
                b.Pill("Check again", 0, 100, 560, 150, Pal.Fern, OnClickOKtoCheckConnection, size: 64);
            });
        });
        NoNetworkDialogue.SetActive(false);
    }

    protected override void OnStart() => Run(Watch());

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            bool online = Session.Platform.Online();
            // Close returns at once when nothing is open, and the flag keeps Open from starting
            // its movement again in each round.
            if (online) Close(); else if (!isNoNetwrokDialogueOpen) Open();
            yield return Wait.Seconds(Every);
        }
    }

    void Open()
    {
        Log.Info("OPEN");
        isNoNetwrokDialogueOpen = true;
        NoNetworkDialogue.SetActive(true);
        box.ScaleTo(1.2f, Beat).Then(() => box.ScaleTo(1, Beat));
    }

    void Close()
    {
        if (!isNoNetwrokDialogueOpen) return;
        isNoNetwrokDialogueOpen = false;
        // The flag is read when the movement ends, not when it starts: if the network fails again
        // within that half second, Open has set it and the dialogue stays active.
        box.ScaleTo(1.2f, Beat).Then(() => box.ScaleTo(.3f, Beat).Then(() => NoNetworkDialogue.SetActive(isNoNetwrokDialogueOpen)));
    }

    public void OnClickOKtoCheckConnection() { if (Session.Platform.Online()) Close(); }
}
