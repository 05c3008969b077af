/*
 * Checks how TimeManager writes countdowns and reckons with days, weeks and months. The theory
 * runs one number of seconds through four formats side by side, the calendar test uses fixed days
 * of March 2026, and the last test feeds a label step by step. Results are compared exactly, so
 * cut fractions and the edges of days matter.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class TimeTests
{
    /// <summary>
    /// The formats differ mainly from an hour up: 3605 is one hour and 5 seconds, written with or
    /// without a leading zero. 93600 seconds are 26 hours, which three formats turn into a day and
    /// the last keeps as 26h.
    /// </summary>
    [Theory]
    [InlineData(0, "00:00", "00:00:00", "00:00:00", "0 s")]
    [InlineData(59, "00:59", "00:00:59", "00:00:59", "59 s")]
    [InlineData(60, "01:00", "00:01:00", "00:01:00", "1m:00s")]
    [InlineData(3599, "59:59", "00:59:59", "00:59:59", "59m:59s")]
    [InlineData(3605, "1:00:05", "1:00:05", "01:00:05", "1h:00m:05s")]
    [InlineData(86399, "23:59:59", "23:59:59", "23:59:59", "23h:59m:59s")]
    [InlineData(93600, "1 Day 2 Hour", "1 Day 2 Hour", "1 Days", "26h:00m:00s")]
    public void CountdownsAreWritten(long t, string two, string one, string three, string words) =>
        Assert.Equal((two, one, three, words), (TimeManager.ShowTime2(t), TimeManager.ShowTime(t), TimeManager.ShowTime3(t), TimeManager.ToDateTimeString(t)));

    static DateTime Day(int day, int hour = 0, int minute = 0) => new(2026, 3, day, hour, minute, 0);

    [Fact]
    public void DaysWeeksAndMonths()
    {
        using var stage = Stage.Of(_ => { });
        // What counts is the change of date, not 24 hours: two minutes across midnight are enough,
        // almost a whole day within one date is not.
        Assert.Equal((true, false), (TimeManager.IsPassTheDay(Day(3, 23, 59), Day(4, 0, 1)), TimeManager.IsPassTheDay(Day(4, 0, 1), Day(4, 23, 59))));
        // 4 March 2026 is a Wednesday, the 8th a Sunday
        Assert.Equal((Day(2), Day(9)), (TimeManager.ParseTimeStartWeek(Day(4, 5)), TimeManager.ParseTimeStartWeek(Day(8, 5))));
        // A day ends one millisecond before the next begins.
        Assert.Equal((Day(31), Day(6).AddMilliseconds(-1)), (TimeManager.GetLastDayOfMonth(Day(4)), TimeManager.EndOfDay(Day(5, 12))));
        // Part seconds are cut, so 90.9 gives 90; an end before its start gives 0 instead of a
        // negative time; from 23:00 an hour is left.
        Assert.Equal((90, 0, 3600), (TimeManager.CaculateTime(Day(1), Day(1).AddSeconds(90.9)), TimeManager.CaculateTime(Day(2), Day(1)), TimeManager.TimeLeftPassTheDay(Day(1, 23))));
        // the 1st belongs to the last week of February, whose first Monday was the 2nd
        Assert.Equal((4, 1, 2), (TimeManager.GetWeekNumberOfMonth(Day(1)), TimeManager.GetWeekNumberOfMonth(Day(2)), TimeManager.GetWeekNumberOfMonth(Day(9))));
    }

    [Fact]
    public void ARunningLabelIsWrittenOnceASecond()
    {
        using var stage = Stage.Of(_ => { });
        var label = stage.Scene.Stage.Label("", 0, 0, 40);
        float left = 65, timer = 0;
        int changes = 0;
        // 180 calls make three seconds of sixtieths. The caller keeps left and timer between them,
        // and the text may change only about once a second, not at every call.
        for (int i = 0; i < 180; i++)
        {
            string before = label.Text;
            TimeManager.ShowTimeTextOptimal(ref left, ref timer, label);
            if (before != label.Text) changes++;
        }
        Assert.InRange(changes, 2, 3);
        // 307 is 5 times 60 plus 7; this overload writes the minutes without a leading zero.
        TimeManager.ShowTime(label, 307);
        Assert.Equal("5:07", label.Text);
    }
}
