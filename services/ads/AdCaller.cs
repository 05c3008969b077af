namespace Tessarine.Services;

public sealed class AdCaller : Component
{
    public static AdCaller _inst => AdServices.The<AdCaller>();

    public string current_scene_name = "";
    public float time;

    /// <summary>Every game calls it with its own key when a level ends.</summary>
    public void callInterLevels(string key) { }
    public void Callads() { }
    public void resetTimer() { }
    public bool isProgression_Active() => false;
}
