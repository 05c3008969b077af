using System.Globalization;

namespace Tessarine.Games.Tiles;

/// <summary>A moment that is kept, and how much of a span has passed since. A clock that is set back begins the span anew.</summary>
public sealed class DateTimeSave(string timeKey = "LastSavedTime", TimeSpan? span = null)
{
    /// <summary>The same text whatever the machine's language and zone.</summary>
    const string Form = "yyyy-MM-ddTHH:mm:ssZ";

    readonly TimeSpan day = span ?? TimeSpan.FromHours(24);

    static DateTime Now => Session.Current.Time.Date.UtcDateTime;
    static Section Own => Session.Current.Store.Section(nameof(GameName.TileMatch));

    public DateTime GetLastSavedTime()
    {
        string text = Own.GetText(timeKey);
        bool known = DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var saved);
        if (known && saved <= Now) return saved;
        if (!known && text != "") Session.Current.Log.Info("Wrong Format For Saved Time");
        SetLastSavedTime(Now);
        return Now;
    }

    public void SetLastSavedTime(DateTime time) => Own.Set(timeKey, time.ToString(Form, CultureInfo.InvariantCulture));
    public void Forget() => Own.Delete(timeKey);

    public bool IsTimeGreaterThanDay() => GetTimeDifference(Now, GetLastSavedTime()) > day;
    public TimeSpan GetTimeLeft() => GetTimeDifference(day, GetTimeDifference(Now, GetLastSavedTime()));

    public static TimeSpan GetTimeDifference(DateTime first, DateTime second) => first - second;
    public static TimeSpan GetTimeDifference(TimeSpan first, TimeSpan second) => first - second;

    public static string Format(TimeSpan time) => $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
}
