namespace Tessarine.Games.Sorting.Screws;

/// <summary>A scene keeps one box of each kind, laid out when it is first asked for.</summary>
static class Popups
{
    /// <param name="first">Told of a new box.</param>
    public static T Keep<T>(bool isSaveBox = false, Action? actionOpenBoxSave = null, Action<T>? first = null) where T : BaseBox, new()
    {
        var box = Session.Current.Scene.Stage.Children.Select(o => o.Get<T>()).FirstOrDefault(b => b?.GetType() == typeof(T));
        if (box == null)
        {
            box = Make<T>();
            first?.Invoke(box);
        }
        box.InitBoxSave(isSaveBox, actionOpenBoxSave);
        return box;
    }

    /// <summary>Lays a box out without showing it.</summary>
    public static T Make<T>() where T : BaseBox, new()
    {
        T box = null!;
        Panel.Keep(Session.Current.Scene, typeof(T).Name, panel =>
        {
            box = panel.Root.Add<T>(b => b.mainPanel = panel);
            box.Lay(panel.Object);
        });
        return box;
    }
}
