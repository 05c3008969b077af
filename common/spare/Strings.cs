using System.Text;

namespace Tessarine.Common;

public static class Strings
{
    /// <summary>Room that a text has before it must grow.</summary>
    public const int charCapacity = 128;

    public static string Build(params string[] parts) => Join("", parts);
    public static string BuildWithSpaces(params string[] parts) => Join(" ", parts);
    static string Join(string between, string[] parts) => new StringBuilder(charCapacity).AppendJoin(between, parts).ToString();
}
