namespace Tessarine.Games.Sorting.Screws;

/// <summary>A service that wants to be told when it is taken up.</summary>
public interface IService { void Init(); }

/// <summary>What happens once, before the first scene, and ways to put lasting things in place.</summary>
public static class ApplicationStart
{
    public static void OnStartBeforeSceneLoad(Session session) => session.Log.Info("Screw Sort is ready for its first scene");

    /// <summary>A component on an object of its own that no scene change takes away.</summary>
    public static T CreateLasting<T>() where T : Component, new() =>
        Session.Current.Lasting.Stage.Add(typeof(T).FullName ?? "").Add<T>();

    public static T RegisterService<T>() where T : class, IService, new()
    {
        var service = SingletonClass<T>.Instance;
        service.Init();
        return service;
    }
}
