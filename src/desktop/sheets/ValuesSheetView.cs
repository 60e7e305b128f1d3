/*
 * Fills the widgets for amounts with fixed values: power, percentage, attributes, a reward and the
 * hint for an empty list. Some are made through the shell, one by message, the others belong to
 * the sheet.
 */
namespace Lantern;

/// <summary>What shows amounts inside other panels.</summary>
public sealed partial class ValuesSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBYYBGPREFAB, new PubYYbgParam { Parent = Node, TitleName = "word-feast" }, true);
        var shell = UIMsgReceive.instance!;
        var power = shell.AddPubPower(power_tf, 12400)!;
        // Raises the power from 12400 to 13150 only after a pause, so that the change can be seen.
        After(1.5f, () => power.SetPower(13150, true));
        ball.SetPercentageNum(65);
        words.Init("Swipe up to ride", new(0, 12, 0), 1);
        var attributes = new Dictionary<int, long> { [1] = 12400, [2] = 820, [3] = 1240, [4] = 310, [8] = 1250 };
        Global.SetCommonAttributeItem(attributes, null, attributes_grid, null, true);
        pair.InitData(new CommonAttrData(1, 12400), new CommonAttrData(5, 320), true);
        one.SetInfo("1;12400", 0);
        reward.AutoSetData(1217, "250");
        shell.AddNotEnoughTips("Nobody has joined yet.", empty_tf, "");
    }
}
