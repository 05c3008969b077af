namespace Tessarine.Games.Sorting.Screws;

/// <summary>
/// A dialog of the shell. It is laid out once and then shown and hidden; while it is open it stands on the
/// <see cref="BoxController"/>'s stack, which decides what lies above what.
/// </summary>
public abstract class BaseBox : Component
{
    /// <summary>The room that a box leaves for what belongs to it.</summary>
    const int Room = 40;
    /// <summary>Above the win panel, whose buttons can open a box.</summary>
    const int Lowest = Panel.BaseLayer + 200;

    public Panel mainPanel = null!;
    /// <summary>Of a box that is part of a page: moved to the front of its neighbours.</summary>
    public SceneObject? contentPanel;
    /// <summary>Of a box that is part of a page: takes no presses while the box is open.</summary>
    public SceneObject? canvasGroupPanel;
    public bool isNotStack, isPopup = true, isAnim = true, isBoxSave;
    public string iDPopup = "";
    /// <summary>Runs once, when the box is hidden by whatever road.</summary>
    public Action? OnCloseBox;
    public Action<int>? OnChangeLayer;
    public Action? actionOpenSaveBox;

    /// <summary>Its place in the order of drawing, above the scene.</summary>
    public int sortingOrder { get => Object.Layer - Lowest; private set => Object.Layer = Lowest + value; }

    /// <summary>Puts its things on the panel. Runs once, before anything else.</summary>
    internal virtual void Lay(SceneObject panel) { }

    protected override void OnEnabled()
    {
        if (!isNotStack)
        {
            SetTouchable(false);
            BoxController.Instance.AddNewBackObj(this);
        }
        SetIDPopup();
        DoAppear();
    }

    public virtual void SetIDPopup() => iDPopup = GetType().Name;
    public string GetIDPopup() => iDPopup;
    public virtual void DoAppear() => mainPanel.Open(isAnim);

    public virtual void Show()
    {
        Enabled = true;
        Object.SetActive(true);
    }

    public virtual void Close()
    {
        if (!On) return;
        if (!isNotStack) BoxController.Instance.Remove(this);
        DoClose();
    }

    public virtual void CloseToPoint(Vector2 point)
    {
        if (!On) return;
        if (!isNotStack) BoxController.Instance.Remove(this);
        DoCloseToPoint(point);
    }

    /// <summary>Closed from this moment on; the panel still fades.</summary>
    public virtual void DoClose()
    {
        Enabled = false;
        mainPanel.Close();
        SetTouchable(true);
    }
    public virtual void DoCloseToPoint(Vector2 point) => DoClose();

    protected override void OnDisabled()
    {
        var closed = OnCloseBox;
        OnCloseBox = null;
        closed?.Invoke();
        Session.Find<BoxController>()?.actionOnClosedOneBox?.Invoke();
    }

    public void DestroyBox()
    {
        OnCloseBox?.Invoke();
        OnCloseBox = null;
        Object.Destroy();
    }

    public virtual bool IsActive() => true;

    public void InitBoxSave(bool isBoxSave, Action? actionOpenSaveBox) => (this.isBoxSave, this.actionOpenSaveBox) = (isBoxSave, actionOpenSaveBox);
    public virtual T? SetupBase<T>(bool isSaveBox, Action? actionOpenBoxSave) where T : BaseBox
    {
        InitBoxSave(isSaveBox, actionOpenBoxSave);
        return null;
    }
    public virtual void SaveBox() { if (isBoxSave) BoxController.Instance.AddBoxSave(iDPopup, actionOpenSaveBox); }
    public virtual void RemoveSaveBox() => BoxController.Instance.RemoveBoxSave(iDPopup);

    /// <summary>Takes its place and moves the counter on for the box above it.</summary>
    public void ChangeLayerHandle(ref int index)
    {
        if (!isPopup) { contentPanel?.ToFront(); return; }
        sortingOrder = index + BoxController.BASE_INDEX_LAYER;
        OnChangeLayer?.Invoke(Object.Layer);
        index += Room;
    }

    void SetTouchable(bool on)
    {
        if (!isPopup && canvasGroupPanel != null) foreach (var t in canvasGroupPanel.All<Touch>()) t.Enabled = on;
    }

    /// <summary>An action that only an open box takes: its buttons can still be reached while it fades.</summary>
    protected Action Live(Action act) => () => { if (On) act(); };
}
