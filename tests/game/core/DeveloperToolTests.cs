/*
 * Drives AniSettingPanelTool as a developer would: fill its input fields, call the method of a
 * button, then look at the JsonDB tables or at the fields. The tables are static, so Dispose
 * empties the three used here and clears the scene.
 */
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class DeveloperToolTests : IDisposable
{
    public void Dispose()
    {
        JsonDB.camera_shake_eff_configDBDict.Clear();
        JsonDB.jumpmapDBDict.Clear();
        JsonDB.jumpmapdataDBDict.Clear();
        Scene.Clear();
    }

    [Fact]
    public void Typed_values_reach_the_tables_and_come_back()
    {
        var tool = new Node("tool").Add<AniSettingPanelTool>();
        tool.id_ip.Value = "12";
        tool.vertical_count_ip.Value = "3";
        tool.scale_delay_ip.Value = "0.5";
        tool.SetShakeClick();
        var row = JsonDB.Get_camera_shake_eff_configDB(12)!;
        // The strength was never typed and is stored as 0.
        Assert.Equal((3, 0.5f, 0f), (row._vertical_count, row._scale_delay, row._vertical_strength));

        // Emptied first, so that the 3 can only come from the table.
        tool.vertical_count_ip.Value = "";
        tool.GetShakeClick();
        Assert.Equal("3", tool.vertical_count_ip.Value);
    }

    [Fact]
    public void A_damaged_leap_is_told_and_not_lost()
    {
        JsonDB.jumpmapDBDict[1] = new() { _donwplot = new(1, 2) };
        JsonDB.jumpmapdataDBDict[2] = new() { _jumpMiddlePointData = [new(1, 2), new(3, 4)] };
        var tool = new Node("tool").Add<AniSettingPanelTool>();
        (tool.idInput.Value, tool.idAniInput.Value) = ("1", "2");
        tool.GetOrginDataButton();
        Assert.Equal("1;2|3;4", tool.jumpMiddlePointDataInput.Value);

        var told = "";
        MsgDispatch.AddListener(LocalMsgType.ADDTASKTIPS, param => told = BusParam.Get<string>(param, "msg")!);
        // One point in place of the two stored. The length of 2 at the end shows that the refused
        // text did not overwrite the row.
        tool.jumpMiddlePointDataInput.Value = "1.5;2";
        tool.SetAniData();
        // The message is queued, so the listener hears it only once a frame has run.
        Scene.Frame(0.02f);
        Assert.StartsWith("settingTool-->", told);
        Assert.Equal(2, JsonDB.Get_jumpmapdataDB(2)!._jumpMiddlePointData.Length);
    }
}
