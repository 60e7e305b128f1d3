/*
 * Checks small calculations of the map screens against tables of examples: places on the picture,
 * texts, lights, links, usable shoes and directions. The tests work on values alone and build no
 * scene, so nothing is cleaned up after them.
 */
using System.Numerics;
using LogicLibrary;

namespace Lantern.Tests.World;

public sealed class MapTests
{
    private static readonly Vector2 Picture = new(600, 480);
    private static readonly MapScale Scale = new(new(1000, 800), new(100, 100));

    /// <summary>
    /// The picture shows the map with 100 added on each side, and up is counted from the top edge,
    /// so it is negative. For z = 0 that is (0 + 100) / 1000 * 480 = 48 above the bottom, and 48 -
    /// 480 = -432.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 50, -432)]
    [InlineData(1000, 800, 550, -48)]
    [InlineData(500, 400, 300, -240)]
    public void Places_of_a_map_lie_on_its_picture(float x, float z, float right, float up)
    {
        var place = Scale.ToPicture(Picture, x, z);
        Assert.Equal((right, up), (MathF.Round(place.X, 3), MathF.Round(place.Y, 3)));
        // ToMap has to undo ToPicture, or a tap on the picture would lead to another place than
        // the one drawn there.
        Assert.True(Vector2.Distance(new(x, z), Scale.ToMap(Picture, place)) < 0.01f);
    }

    /// <summary>
    /// Hours are left out below 3600 seconds and do not roll over into days, so 360000 gives 100
    /// hours.
    /// </summary>
    [Theory]
    [InlineData(3725, "01:02:05")]
    [InlineData(3599, "59:59")]
    [InlineData(360000, "100:00:00")]
    [InlineData(7, "00:07")]
    public void The_rest_of_the_time_is_short(int seconds, string text) => Assert.Equal(text, LittleMapLogic.TimeText(seconds));

    [Theory]
    [InlineData(10, "img_lu")]
    [InlineData(30, "img_huang")]
    [InlineData(80, "img_hong")]
    public void A_full_line_is_red(int people, string light) => Assert.Equal(light, LineItemLogic.LightOf(people));

    [Fact]
    public void A_line_of_the_list_leads_there() =>
        Assert.Equal("event:local_goto_m1_10.5_20_3001_103", NpcMapPanelView.LinkTo("m1", 10.5f, 20, 3001));

    /// <summary>At level 40.</summary>
    [Theory]
    [InlineData(3, 1, 0, false)]
    [InlineData(3, 1, 2, true)]
    [InlineData(3, 1, 1000, false)] // the office that everybody has
    [InlineData(0, 30, 0, true)]
    [InlineData(0, 50, 0, false)]
    public void Shoes_may_be_for_officers_or_for_later(int limit, int level, int office, bool fits) =>
        Assert.Equal(fits, ShoeRules.Usable([new FlyingShoesDB { _nItemId = 1, _officerLimit = limit, _openLevel = level }], 40, office).Any());

    /// <summary>
    /// A code stands for 45 degrees, but the angle runs the other way round: 360 - 45 * code, with
    /// 360 given as 0. Code 3 gives 360 - 135 = 225.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 0, 0)]
    [InlineData(1, -1, 1, 315)]
    [InlineData(1, 0, 2, 270)]
    [InlineData(1, 1, 3, 225)]
    [InlineData(0, 1, 4, 180)]
    [InlineData(-1, 1, 5, 135)]
    [InlineData(-1, 0, 6, 90)]
    [InlineData(-1, -1, 7, 45)]
    public void A_step_has_a_code_and_an_angle(float east, float north, int code, float angle)
    {
        Assert.Equal(code, Player3DMoveUtil.GetDirection(5, 5, 5 + east, 5 + north));
        // GetAngle takes the goal first and the start second, the reverse of GetDirection above.
        Assert.Equal(angle, Player3DMoveUtil.FormatAngle(MathF.Round(Player3DMoveUtil.GetAngle(new(5 + east, 0, 5 + north), new(5, 0, 5)))));
    }
}
