/*
 * Draws one boss task as a cell and answers its button. InitTaskData keeps the node and the
 * track's id, fills the cell from the task's row and leaves the button to SetBtnState. GetClick
 * reads the same node again, to claim when it is ready or to open the way to the task while it
 * runs.
 */
using BossTarget;

namespace Lantern;

/// <summary>A task: how far it is, what it brings, and the way there or the claim.</summary>
public sealed partial class BossTargetTaskItemData : Component
{
    public const int Running = 0, Ready = 1, Claimed = 2;

    private static readonly string[] PanelsOnTheWay = ["thisserverbosspanel", "crossserverpagebosspanel"];

    public string readySpriteName = "btn_anniu3", goSpriteName = "btn_anniu1";

    public BossTargetNode? curNode;
    public int privilegeId;

    public int TaskID => curNode?.nTaskId ?? 0;

    public void InitTaskData(BossTargetNode node, int privilegeId)
    {
        (curNode, this.privilegeId) = (node, privilegeId);
        // The node is already stored at this point, so GetClick looks the row up again before it
        // acts.
        if (JsonDB.Get_BossTargetTaskDB(node.nTaskId) is not { } row)
        {
            LoggerHelper.Error("获取boss目标任务失败，id:" + node.nTaskId);
            return;
        }
        Icon.Set(icon_spr, row._task_icon);
        desc_lbl.Text = row._task_desc;
        // Max keeps a target of 0 from dividing by zero; 3 of 12 fills a quarter.
        progress_spr.FillAmount = (float)node.nSchedule / Math.Max(1, row._targetNum);
        progress_lbl.Text = $"{node.nSchedule}/{row._targetNum}";
        ShowAward(row);
        SetBtnState(node.nState);
    }

    public void ShowAward(BossTargetTaskDB row)
    {
        // A lookup gives an empty group for a missing key, so a task may bring marks, things, both
        // or neither.
        var awards = CellPair.WholeOf(row._awards).ToLookup(award => award.Id == Money.TrailMarks);
        foreach (var marks in awards[true]) exp_lbl.Text = marks.Amount.ToString();
        ItemCell.Fill(item_grid, awards[false].Select(thing => new CommonAwardInfo { typeId = thing.Id, num = thing.Amount }));
    }

    public void SetBtnState(int state)
    {
        if (curNode is { } node) node.nState = state;
        // Another state, such as Claimed, is stored in the node but leaves the button as it was.
        if (state is not (Running or Ready)) return;
        getBtn_lbl.Text = Global.GetTip(state == Ready ? "P&B_T_T_I&3" : "P&B_T_T_I&2");
        btnBg_spr.SpriteName = state == Ready ? readySpriteName : goSpriteName;
        redPoint_go.SetActive(state == Ready);
    }

    public void GetClick()
    {
        if (curNode is not { } node || JsonDB.Get_BossTargetTaskDB(node.nTaskId) is not { } row) return;
        // Nothing is changed here on a claim; the state follows when the server answers.
        if (node.nState == Ready) ToServer.BossTarget.ClaimTargetTaskReward(new() { nPrivilegeId = privilegeId, nTaskId = node.nTaskId });
        else if (node.nState == Running) Go(row._open_panel_uid.Split(';'));
    }

    public void PlaySound() => Global.OpenCloseSound();

    private static void Go(string[] way)
    {
        // The way needs two numbers, as in 12;3. With fewer, no panel is opened or closed.
        if (way.Length < 2) return;
        foreach (var panel in PanelsOnTheWay) UIManager.GetInstance().Close(panel);
        SystemOpenUtil.OpenPanel(way[0].QXToInt(), way[1].QXToInt());
        UIManager.GetInstance().Close("bosstargetpanel");
        UIManager.GetInstance().Close("bossprivilegetargetpanel");
    }
}
