using DataLibrary;
using QiTianLe;

namespace Lantern;

/// <summary>A task of the seven days.</summary>
public sealed partial class sevenItemView : Component
{
    private const int Open = 0, Reached = 1, Claimed = 2;

    public TaskDataNode? taskNode;
    public QiTianLeDB? dB;

    public void SetInfo(TaskDataNode node)
    {
        (taskNode, dB) = (node, JsonDB.Get_QiTianLeDB(node.nId));
        var row = new RewardRow(goal_go);
        if (dB is not null)
        {
            score_lbl.Text = "+" + Global.GetTip("P&B_T_T_P&1", dB._getProgress);
            row.Show(dB._desc, dB._awawrds.Select(award => new CommonAwardInfo { typeId = award._value_x, num = award._value_y }));
            row.Progress(node.nProgress, dB._param1, dB._needShowProgress == 1 ? null : "");
        }
        row.State(
            node.nState switch { Open => RewardState.Go, Claimed => RewardState.Claimed, _ => RewardState.Ready }, Click,
            Global.GetTip(node.nState == Open ? "P&U_I&46" : "B_P_Get"));
    }

    private void Click()
    {
        Global.OpenCloseSound();
        if (taskNode is null) return;
        if (taskNode.nState != Open)
        {
            ModelManager.Instance.Get<WonderfulActivityViewData>().Send_GetTask(taskNode.nId);
            if (taskNode.nState == Reached) GameSdkManager.instance.CommonUToS("recordGameTask", $"{taskNode.nId};2;{dB?._desc};七天乐");
        }
        else if (dB is not null)
        {
            UIManager.GetInstance().Close(SevenHappyPanelView.PanelName);
            SystemOpenUtil.OpenPanel(dB._panel_id.QXToInt());
        }
    }
}
