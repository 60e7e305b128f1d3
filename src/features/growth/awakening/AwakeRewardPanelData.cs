using System.Collections;
using AwakeSysSpace;
using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>Shows what the beaten boss has brought, counts down and leads out of his place.</summary>
public sealed partial class AwakeRewardPanelData : CustomBehavior
{
    private const int OutOfMap = 10;
    private const float LayerPause = 0.05f;
    private const string Gain = "[14FF14]";

    public List<Label> list_AttributeLabels = [];

    /// <summary>The button itself counts down.</summary>
    public Label btn_lbl => leave_lbl;

    public override void Init(object? param)
    {
        MsgDispatch.SendMsg("hook", false, true);
        if (param is not null) StartRoutine(CountDown(BusParam.Get<int>(param, "time")));
    }

    public void LeaveClick()
    {
        My.Session.Fly("any", 0, 0, 1, "", OutOfMap);
        InstanceDungeonViewData.InstanceDungeonName = "";
        UIManager.GetInstance().Close("awakerewardpanel");
    }

    protected override void OnCreate()
    {
        this.Listen<AwakeData>(AwakePanelLogic.AwakePanel_Data, Show);
        AwakePanelLogic.Instance.Send_C2S_Get_AwakeData();
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "fbsuccess", true);
        StartRoutine(ComeForward());
    }

    private IEnumerator ComeForward()
    {
        yield return Wait.RealSeconds(LayerPause);
        UIManager.GetInstance().ChangeSpecificLayer(Node, UILayerType.Foreground);
    }

    private IEnumerator CountDown(int seconds)
    {
        for (; seconds >= 1; seconds--)
        {
            leave_lbl.Text = Global.GetTip("U_L_P_D_11774", seconds);
            yield return Wait.Seconds(1);
        }
        LeaveClick();
    }

    private void Show(AwakeData state)
    {
        if (JsonDB.Get_awakenDB(state.nLv) is not { } row) return;
        var lines = AwakePanelLogic.Attributes(row).ConvertAll(pair =>
            $"{Global.GetAttributeNameWithSpace(pair.Id, false, 0, false)} {Gain}+{pair.AttributeValue}[-]");
        foreach (var (place, label) in list_AttributeLabels.Index()) label.Text = lines.ElementAtOrDefault(place) ?? "";
        int[] titles = row._equip.Split(';') is [var title, _, _] ? [title.QXToInt()] : [];
        Rows.Fill<AwakeRewardItemData, int>(itemsParent_grid, AwakeRewardItem_pref, titles, (cell, id) => cell.SetInfo(id));
    }
}
