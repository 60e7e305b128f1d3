using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class TimeFormatTests : IDisposable
{
    private readonly Texts texts = new(
        ("p_10161", "d"), ("T_F_H_10534", "h"), ("P_S_10284", "m"), ("P_S_10285", "s"), ("l_10117", "{0} {1} {2} {3}"),
        ("T_F_H_10530", "{0}:{1}"));

    public void Dispose() => texts.Dispose();

    [Theory]
    [InlineData(75, "01:15")]
    [InlineData(3675, "01:01:15")]
    [InlineData(0, "00:00")]
    [InlineData(360000, "100:00:00")]
    public void Count_downs_drop_what_is_over(int seconds, string shown) =>
        Assert.Equal(shown, TimeFormatHelper.Second2DisplayNew(seconds));

    [Theory]
    [InlineData(90061, "1d1h")]
    [InlineData(86460, "1d")]
    [InlineData(3720, "1h2m")]
    [InlineData(125, "2m5s")]
    [InlineData(0, "0s")]
    public void Durations_show_their_two_largest_units(int seconds, string shown) =>
        Assert.Equal(shown, TimeFormatHelper.BuildTimeString(seconds));

    [Fact]
    public void Other_forms()
    {
        Assert.Equal("01:02:05", TimeFormatHelper.ConvertTime(3725, false, false));
        Assert.Equal("01h02m", TimeFormatHelper.ConvertTime(3725, true, true));
        Assert.Equal("01 01 01 01", TimeFormatHelper.TimeToString(90061));
        Assert.Equal("0:1", TimeFormatHelper.Second2Display2(30));
        Assert.Equal("1:0", TimeFormatHelper.Second2Display2(3600));
        Assert.Equal("05:", TimeFormatHelper.TimeToDisplay(5, 0, -1, true, false, true));
    }

    [Fact]
    public void Server_times_are_local_in_winter_and_in_summer()
    {
        Clock.Wall = new FixedTime(new DateTime(2024, 7, 1, 12, 0, 0), "Europe/Berlin");
        foreach (var (utc, local) in new[] { (1704106800, 12), (1719828000, 12) })
        {
            var time = TimeFormatHelper.GetDateTime(utc);
            Assert.Equal(local, time.Hour);
            Assert.Equal(utc, TimeFormatHelper.ConvertDateTimeInt(time));
        }
    }

    [Theory]
    [InlineData("20:10", "20:30", 1200)]
    [InlineData("20:10", "12:00|20:30:30|22:00", 1230)]
    [InlineData("06:00", "05:00", 82800)]
    public void Timers_wait_for_the_next_time_of_the_day(string now, string times, double seconds)
    {
        Clock.Wall = new FixedTime(new DateTime(2024, 7, 1) + TimeSpan.Parse(now));
        Assert.Equal(seconds, TimeFormatHelper.SetTimer(times));
    }
}
