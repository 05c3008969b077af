using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Tessarine.Games.Template;

/// <summary>
/// The running game's values, enciphered, so that nobody gives himself coins with a text editor. Keys stay readable, and
/// <c>Session.Progress</c> can test and delete them. What can't be deciphered reads as the default.
/// </summary>
public static class CPlayerPrefs
{
    static Section Store => Session.Current.Progress;

    public static bool HasKey(string key) => Store.Has(key);
    public static void DeleteKey(string key) => Store.Delete(key);
    public static void DeleteAll() => Store.Clear();
    /// <summary>Returns when all is on the disk. It gets there by itself within a second, too.</summary>
    public static void Save() => Session.Current.Store.Flush();

    public static void SetString(string key, string value) => Store.Set(key, Cipher.Hide(value));
    public static string GetString(string key, string otherwise = "") => Cipher.Read(Store.GetText(key)) ?? otherwise;

    public static void SetInt(string key, int value) => Put(key, value);
    public static int GetInt(string key, int otherwise = 0) => Get(key, otherwise);
    public static void SetLong(string key, long value) => Put(key, value);
    public static long GetLong(string key, long otherwise = 0) => Get(key, otherwise);
    public static void SetFloat(string key, float value) => Put(key, value);
    public static float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);
    public static void SetDouble(string key, double value) => Put(key, value);
    public static double GetDouble(string key, double otherwise = 0) => Get(key, otherwise);
    public static void SetBool(string key, bool value) => Put(key, value ? 1 : 0);
    public static bool GetBool(string key, bool otherwise = false) => Get(key, otherwise ? 1 : 0) == 1;

    static void Put<T>(string key, T value) where T : IFormattable => SetString(key, value.ToString(null, CultureInfo.InvariantCulture));
    static T Get<T>(string key, T otherwise) where T : IParsable<T> => T.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
}

/// <summary>Lists of texts in the enciphered store.</summary>
public static class CryptoPlayerPrefsX
{
    public static bool SetStringArray(string key, IReadOnlyList<string> entries) => TextList.Write(key, entries, CPlayerPrefs.SetString);
    public static string[] GetStringArray(string key) => TextList.Read(key, CPlayerPrefs.GetString(key));
}

/// <summary>A list as one text: one byte for the kind and one for each length, then the entries themselves.</summary>
static class TextList
{
    const byte Texts = 3;
    const int Longest = 255;

    public static bool Write(string key, IReadOnlyList<string> entries, Action<string, string> keep)
    {
        string? fault = entries.Count == 0 ? $"The string array cannot have 0 entries when setting {key}"
            : entries.Any(e => e is null) ? $"Can't save null entries in the string array when setting {key}"
            : entries.Any(e => e.Length > Longest) ? $"Strings cannot be longer than 255 characters when setting {key}" : null;
        if (fault != null) { Session.Current.Log.Error(fault); return false; }
        keep(key, $"{Convert.ToBase64String([Texts, .. entries.Select(e => (byte)e.Length)])}|{string.Concat(entries)}");
        return true;
    }

    public static string[] Read(string key, string text)
    {
        if (text == "") return [];
        int bar = text.IndexOf('|'), at = bar + 1;
        var lengths = new byte[text.Length];
        if (bar < 0 || !Convert.TryFromBase64String(text[..bar], lengths, out int count) || count < 1 || lengths.Take(count).Skip(1).Sum(l => l) != text.Length - at)
        {
            Session.Current.Log.Error($"Corrupt preference file for {key} is not a string array");
            return [];
        }
        return [.. lengths.Take(count).Skip(1).Select(length => text.Substring((at += length) - length, length))];
    }
}

/// <summary>A random key is made once and lies in the store's common part, so that file and key stay together.</summary>
static class Cipher
{
    const string KeyName = "template_cipher_key";
    const int KeySize = 32, Nonce = 12, Tag = 16;
    sealed class Made { public byte[]? Key; }

    static byte[] Key()
    {
        var made = Session.Current.State<Made>();
        var common = Session.Current.Store.Common;
        var stored = new byte[KeySize];
        if (Convert.TryFromBase64String(common.GetText(KeyName), stored, out int size) && size == KeySize) return made.Key = stored;
        made.Key ??= RandomNumberGenerator.GetBytes(KeySize);
        common.Set(KeyName, Convert.ToBase64String(made.Key));
        return made.Key;
    }

    public static string Hide(string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text), all = new byte[Nonce + Tag + plain.Length];
        RandomNumberGenerator.Fill(all.AsSpan(0, Nonce));
        using var aes = new AesGcm(Key(), Tag);
        aes.Encrypt(all.AsSpan(0, Nonce), plain, all.AsSpan(Nonce + Tag), all.AsSpan(Nonce, Tag));
        return Convert.ToBase64String(all);
    }

    /// <summary>Nothing when it isn't one of our texts.</summary>
    public static string? Read(string hidden)
    {
        var all = new byte[hidden.Length];
        if (!Convert.TryFromBase64String(hidden, all, out int size) || size < Nonce + Tag) return null;
        var plain = new byte[size - Nonce - Tag];
        using var aes = new AesGcm(Key(), Tag);
        try { aes.Decrypt(all.AsSpan(0, Nonce), all.AsSpan(Nonce + Tag, plain.Length), all.AsSpan(Nonce, Tag), plain); }
        catch (AuthenticationTagMismatchException) { return null; }
        return Encoding.UTF8.GetString(plain);
    }
}
