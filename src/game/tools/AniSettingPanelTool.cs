/*
 * Copies the two table rows of a leap into input fields and parses them back into the same row
 * objects, so a change counts in memory at once. GetOrginDataButton and SetAniData both find their
 * rows through JumpRows, and ToText and ToPoint keep the written form of points the same in both
 * directions. Guard runs the steps and turns an exception into an alert, which is why the code
 * inside them may simply throw.
 */
using System.Numerics;

namespace Lantern;

/// <summary>
/// Tries out leaps, shakes of the camera and the places of figures in panels: reads rows of the tables into fields to type
/// in, and writes them back into the tables in memory.
/// </summary>
public sealed partial class AniSettingPanelTool : Component
{
    /// <summary>
    /// Key of the jumpmap row; idAniInput holds the key of the jumpmapdata row, and the two are
    /// looked up independently.
    /// </summary>
    public InputField idInput = null!;
    public InputField idAniInput = null!;
    public InputField targetInput = null!;
    public InputField targetAniInput = null!;
    public InputField jumpaniInput = null!;
    public InputField pathtypeInput = null!;
    public InputField jumphightInput = null!;
    /// <summary>
    /// Points parted by a bar, their coordinates by a semicolon, as in 10;20|30;40.
    /// </summary>
    public InputField jumpMiddlePointDataInput = null!;

    /// <summary>Time and speed of the leap, the flight and the landing.</summary>
    public InputField aniInput1 = null!;
    /// <summary>
    /// Odd numbers hold a time and even ones a speed, so 3 and 4 belong to the flight.
    /// </summary>
    public InputField aniInput2 = null!;
    public InputField aniInput3 = null!;
    public InputField aniInput4 = null!;
    public InputField aniInput5 = null!;
    public InputField aniInput6 = null!;

    public void PlaySound() => Global.OpenCloseSound();

    [TestButton("读取跳跃")]
    public void GetOrginDataButton()
    {
        LoggerHelper.Debug("GetOrginDataButton");
        Guard("settingTool-->", () =>
        {
            var (start, leap) = JumpRows();
            targetInput.Value = ToText(start._donwplot);
            jumpaniInput.Value = leap._jumpani.ToString();
            pathtypeInput.Value = leap._pathtype.ToString();
            jumphightInput.Value = leap._jumphight.ToString();
            targetAniInput.Value = ToText(leap._donwplot);
            jumpMiddlePointDataInput.Value = string.Join('|', leap._jumpMiddlePointData.Select(ToText));
            aniInput1.Value = leap._leaptime.ToString();
            aniInput2.Value = leap._leapspeed.ToString();
            aniInput3.Value = leap._flyingtime.ToString();
            aniInput4.Value = leap._flyingspeed.ToString();
            aniInput5.Value = leap._landingtime.ToString();
            aniInput6.Value = leap._landingspeed.ToString();
        });
    }

    [TestButton("设置跳跃")]
    public void SetAniData()
    {
        LoggerHelper.Debug("SetAniData");
        Guard("settingTool-->", () =>
        {
            var (start, leap) = JumpRows();
            // Both rows have a _donwplot: this one comes from targetInput, that of the leap from
            // targetAniInput.
            start._donwplot = ToPoint(targetInput.Value, float.Parse);
            leap._jumpani = int.Parse(jumpaniInput.Value);
            leap._pathtype = int.Parse(pathtypeInput.Value);
            leap._jumphight = int.Parse(jumphightInput.Value);
            // Coordinates of middle points must be whole numbers, unlike the two targets. The
            // inner lambda is needed because int.Parse itself does not fit a function that returns
            // float.
            leap._jumpMiddlePointData =
                [.. StringHelper.SplitString(jumpMiddlePointDataInput.Value, '|').Select(point => ToPoint(point, text => int.Parse(text)))];
            leap._donwplot = ToPoint(targetAniInput.Value, float.Parse);
            leap._leaptime = int.Parse(aniInput1.Value);
            leap._leapspeed = int.Parse(aniInput2.Value);
            leap._flyingtime = int.Parse(aniInput3.Value);
            leap._flyingspeed = int.Parse(aniInput4.Value);
            leap._landingtime = int.Parse(aniInput5.Value);
            leap._landingspeed = int.Parse(aniInput6.Value);
            // Last in the step, so it appears only when every text could be parsed.
            Global.Alert("设置跳跃数据成功");
        });
    }

    // Out of the way of everything that stands in panels.
    protected override void OnCreate()
    {
        Node.LocalPosition = new Vector3(0, 0, -100000);
        TestForm.Build(this);
    }

    /// <summary>
    /// Gives back both rows or throws, so callers need no check for null; the message names the
    /// table and the missing id.
    /// </summary>
    private (jumpmapDB Start, jumpmapdataDB Leap) JumpRows()
    {
        var (start, leap) = (int.Parse(idInput.Value), int.Parse(idAniInput.Value));
        return (
            JsonDB.Get_jumpmapDB(start) ?? throw new KeyNotFoundException($"jumpmap {start}"),
            JsonDB.Get_jumpmapdataDB(leap) ?? throw new KeyNotFoundException($"jumpmapdata {leap}"));
    }

    private static string ToText(Vector2 point) => $"{point.X};{point.Y}";

    private static Vector2 ToPoint(string text, Func<string, float> read)
    {
        var parts = StringHelper.SplitString(text, ';');
        // Exactly two parts make a point: 3;4 is read as X 3 and Y 4, while 3 or 3;4;5 throws.
        return parts.Length == 2 ? new Vector2(read(parts[0]), read(parts[1])) : throw new FormatException($"'{text}' is no point.");
    }

    /// <summary>
    /// Shows the message of any exception behind the given prefix and then returns normally, so the
    /// caller does not learn that the step failed.
    /// </summary>
    private static void Guard(string failure, Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Global.Alert(failure + error.Message);
        }
    }
}
