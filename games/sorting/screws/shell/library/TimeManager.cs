using System.Globalization;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Days, weeks and countdowns. It keeps no time of its own: moments are handed in.</summary>
public static class TimeManager
{
    const long Minute = 60, Hour = 3600, Day = 86400;

    public static DateTime GetCurrentRealTime() => Session.Current.Time.Date.LocalDateTime;
    public static bool IsPassTheDay(DateTime oldTime, DateTime currentTime) => currentTime.Date > oldTime.Date;
    public static DateTime ParseTimeStartDay(DateTime time) => time.Date;

    /// <summary>The Monday of the week; a Sunday belongs to the week that follows.</summary>
    public static DateTime ParseTimeStartWeek(DateTime time)
    {
        Session.Current.Log.Info($"time.DayOfWeek {time.DayOfWeek}");
        return time.Date.AddDays(1 - (int)time.DayOfWeek);
    }

    public static DateTime GetLastDayOfMonth(DateTime time) => new(time.Year, time.Month, DateTime.DaysInMonth(time.Year, time.Month));
    public static DateTime EndOfDay(DateTime time) => time.Date.AddDays(1).AddMilliseconds(-1);
    public static long TimeLeftPassTheDay(DateTime currentTime) => CaculateTime(currentTime, currentTime.Date.AddDays(1));
    /// <summary>Whole seconds, none for a moment that has passed.</summary>
    public static long CaculateTime(DateTime oldTime, DateTime newTime) => Math.Max(0, (newTime - oldTime).Ticks / TimeSpan.TicksPerSecond);
    /// <summary>Only the thousandths beyond the whole seconds.</summary>
    public static int CaculatePing(DateTime oldTime, DateTime newTime) => (newTime - oldTime).Milliseconds;

    /// <summary>Counted from the month's first Monday; days before it belong to the last week of the month before.</summary>
    public static int GetWeekNumberOfMonth(DateTime date)
    {
        var monday = FirstMonday(date);
        if (monday > date.Date) monday = FirstMonday(date.AddMonths(-1));
        return (date.Date - monday).Days / 7 + 1;
    }

    static DateTime FirstMonday(DateTime month)
    {
        var first = new DateTime(month.Year, month.Month, 1);
        return first.AddDays((8 - (int)first.DayOfWeek) % 7);
    }

    // ------------------------------------------------------------------ countdowns

    static (long D, long H, long M, long S) Parts(long t) => (t / Day, t % Day / Hour, t % Hour / Minute, t % Minute);
    static string Say(FormattableString s) => s.ToString(CultureInfo.InvariantCulture);

    public static string ShowTime2(long t)
    {
        var (d, h, m, s) = Parts(t);
        return t >= Day ? Say($"{d} Day {h} Hour") : t >= Hour ? Say($"{h}:{m:00}:{s:00}") : Say($"{m:00}:{s:00}");
    }

    public static string ShowTime(long t) => t >= Hour ? ShowTime2(t) : "00:" + ShowTime2(t);

    public static string ShowTime3(long t)
    {
        var (d, h, m, s) = Parts(t);
        return t >= Day ? Say($"{d} Days") : Say($"{h:00}:{m:00}:{s:00}");
    }

    /// <summary>Writes a label; a day and more leaves it as it is.</summary>
    public static void ShowTime(Label label, long t)
    {
        var (_, _, m, s) = Parts(t);
        if (t < Day) label.Text = t >= Hour ? ShowTime2(t) : t >= Minute ? Say($"{m}:{s:00}") : Say($"{s}");
    }

    public static string ShowMinutesTime(long t) => t < Minute ? Say($"00:{t:00}") : "00:00";

    public static string ToDateTimeString(long t)
    {
        var (_, _, m, s) = Parts(t);
        return t >= Hour ? Say($"{t / Hour}h:{m:00}m:{s:00}s") : t >= Minute ? Say($"{m}m:{s:00}s") : Say($"{s} s");
    }

    /// <summary>For a label that is looked at in each step: written once a second, and once an hour while more than a day is left.</summary>
    public static void ShowTimeTextOptimal(ref float remaining, ref float timer, Label label)
    {
        remaining -= Clock.StepSeconds;
        timer += Clock.StepSeconds;
        // sums of sixtieths are never exact
        if (timer < (remaining > Day ? Hour : 1) - 1e-3f) return;
        label.Text = ShowTime((long)remaining);
        timer = 0;
    }
}
