using DataLibrary;
using DragonGodTarget;

namespace Lantern;

/// <summary>A task of a dragon god: what it asks for, how far it is, and the way there or the reward.</summary>
public sealed partial class dragonTargetChapterItmeView : Component
{
    private const int Running = 0, Ready = 1;

    private TaskDataNode task = new();
    private int panel;

    public void SetInfo(TaskDataNode node)
    {
        task = node;
        if (JsonDB.Get_DragonGodTaskDB(node.nTaskId) is not { } row) return;
        panel = row._panel_id;
        name_lbl.Text = row._desc;
        exp_lbl.Text = Global.GetTip("P&D_T_P&10", row._add_exp);
        bar_lbl.Text = $"{node.nProgress}/{row._maxNum}";
        bar_spr.FillAmount = (float)node.nProgress / Math.Max(1, row._maxNum);
        ItemCell.Fill(item_grid, row._awards.Select(award => new CommonAwardInfo { typeId = award._value_x, num = award._value_y }));
        var state = node.nState switch { Running => RewardState.Go, Ready => RewardState.Ready, _ => RewardState.Claimed };
        StateButton.Show(get_go, state, state_go, getRp_go);
    }

    private void GetClick()
    {
        if (task.nState == Ready) ModelManager.Instance.Get<DragonGodTargetViewData>().Send_GetTaskReward(task.nTaskId);
        else
        {
            UIManager.GetInstance().Close(DragonTargetPanelView.panelName);
            SystemOpenUtil.OpenPanel(panel);
        }
        MsgDispatch.SendMsg(DragonGodTargetViewData.DGT_HideFinger);
    }
}
