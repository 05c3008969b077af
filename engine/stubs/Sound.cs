// Stands in until engine/sound lands; whoever lands it deletes this file.
namespace Tessarine.Engine;
public sealed class Mixer { public void Tick(float s) { } public void PlayOnce(Clip c, float v = 1) { } }
public sealed class Clip(string n) { public string Name = n; }
public static class Sounds { static Clip C([System.Runtime.CompilerServices.CallerMemberName] string n = "") => new(n); public static Clip Tap => C(); public static Clip Click => C(); public static Clip Wrong => C(); public static Clip PanelOpen => C(); public static Clip PanelClose => C(); }
