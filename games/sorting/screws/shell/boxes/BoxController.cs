namespace Tessarine.Games.Sorting.Screws;

/// <summary>The open boxes of a scene, the newest on top. It gives each its place in the order of drawing.</summary>
public sealed class BoxController : Component
{
    /// <summary>The lowest box of a stack.</summary>
    public const int BASE_INDEX_LAYER = 20;

    /// <summary>Boxes that open again when the next scene stands; they outlive the scene that asked for it.</summary>
    sealed class SavedBoxes { public readonly Dictionary<string, Action?> Actions = []; }

    readonly List<BaseBox> boxStack = [];

    /// <summary>The running scene's; made when it is first asked for.</summary>
    public static BoxController Instance =>
        Session.Current.Find<BoxController>() ?? Session.Current.Scene.Stage.Add("BoxController").Add<BoxController>();

    public BaseScene? currentScene;
    /// <summary>Back is ignored: by this game always, its crosses listen to the key themselves.</summary>
    public bool isLoadingShow = true;
    public bool isLockEscape;
    public Action? actionStackEmty, actionOnClosedOneBox;
    public IReadOnlyList<BaseBox> Stack => boxStack;
    public Dictionary<string, Action?> lstActionSaveBox => Session.State<SavedBoxes>().Actions;

    protected override void OnStart()
    {
        currentScene ??= Scene.Find<BaseScene>();
        OpenBoxSave();
    }

    public void AddNewBackObj(BaseBox box)
    {
        boxStack.Remove(box);
        boxStack.Add(box);
        SettingOderLayerPopup();
    }

    /// <summary>Takes the box out, wherever it stands.</summary>
    public void Remove(BaseBox box)
    {
        if (!boxStack.Remove(box)) return;
        if (boxStack.Count == 0) OnStackEmpty();
        SettingOderLayerPopup();
    }

    public void SettingOderLayerPopup()
    {
        int index = 0;
        foreach (var box in boxStack.ToArray()) box.ChangeLayerHandle(ref index);
    }

    public bool IsShowingPopup() => boxStack.Exists(b => b.isPopup);
    public bool IsEmptyStackBox() => boxStack.Count == 0;
    public void OnStackEmpty() => actionStackEmty?.Invoke();

    // ------------------------------------------------------------------ boxes that come again

    public void AddBoxSave(string idPopup, Action? actionOpen) => lstActionSaveBox.TryAdd(idPopup, actionOpen);
    public void RemoveBoxSave(string idPopup) => lstActionSaveBox.Remove(idPopup);

    public bool OpenBoxSave()
    {
        var actions = lstActionSaveBox.Values.OfType<Action>().ToArray();
        foreach (var open in actions) open();
        return actions.Length > 0;
    }

    // ------------------------------------------------------------------ back

    public void ProcessBackBtn()
    {
        if (isLoadingShow || isLockEscape) return;
        if (boxStack.Count > 0) boxStack[^1].Close();
        else if (!OpenBoxSave()) OnPressEscapeStackEmpty();
    }

    public void OnPressEscapeStackEmpty() => (currentScene ??= Scene.Find<BaseScene>())?.OnEscapeWhenStackBoxEmpty();

    // ------------------------------------------------------------------ the rest

    protected override void OnStep() { if (Input.IsPressed(Key.Space)) DebugStack(); }

    public void DebugStack() { foreach (var box in boxStack) Log.Info($" =============== {box.Object.Name} ==============="); }
}

/// <summary>What a scene does when back is pressed and no box is open.</summary>
public abstract class BaseScene : Component
{
    public abstract void OnEscapeWhenStackBoxEmpty();
}

/// <summary>A page of the home screen.</summary>
public abstract class SceneBase : Component
{
    public abstract void Init();
}
