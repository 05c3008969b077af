// Stands in until engine/drawing lands; whoever lands it deletes this file.
namespace Tessarine.Engine;
/// <summary>
/// Describes a picture as a paint action with a key and bounds, and paints it by running that
/// action at each Draw, with nothing kept in between; text is measured and drawn by Kit.
/// </summary>
public sealed record Picture(string Key, SKRect Bounds, Action<SKCanvas> Paint);
public sealed class PictureCache : IDisposable { public float Fit(string s, float w, float z) => MathF.Min(z, z * w / Kit.TextWidth(s, z)); public void Text(SKCanvas c, string s, float x, float y, float z, SKColor col, float al, SKColor? o, float alpha) { if (o is { } q) Kit.Title(c, s, x, y, z, col, col, q, al); else Kit.Text(c, s, x, y, z, col, al); } public void Clear() { } public void Dispose() { } public void Draw(SKCanvas c, Picture p, float x, float y, float a = 1, SKColorFilter? t = null) { p.Paint(c); } }
public static partial class KitMore { }
