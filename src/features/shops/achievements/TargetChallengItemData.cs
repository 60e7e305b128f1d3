namespace Lantern;

/// <summary>One achievement: what it asks, how far the player is, and what it pays.</summary>
public sealed partial class TargetChallengItemData : PaneScrollItemBase
{
    public const string Clicked = "TargetChallengItemData_ClickOpterate";
    public const string buttonName = "btn_anniu2";
    public const string buttonName2 = "btn_anniu1";

    private const int LargestPlain = 10000;

    // Titles may be coloured for paper.
    private const string Ink = "[583e2c]";
    private const string White = "[ffffff]";

    public achievementDB? mDB;
    public int Index;
    public int state;

    public bool LeadsSomewhere => mDB?._panel_id >= 1;

    public override void DataConfig(int index)
    {
        Index = index;
        if (TargetPanelData.infos.ElementAtOrDefault(index) is not { } info) return;
        mDB = JsonDB.Get_achievementDB(info.typeid);
        content_go.SetActive(mDB is not null);
        if (mDB is null) return;
        integral_lbl.Text = mDB._t_point + Global.GetTip("M_A_P_4");
        name_lbl.Text = mDB._min_name.Replace(Ink, White);
        var rewards = mDB._t_reward1.Split('|').Select(entry => entry.Split(';')).Where(parts => parts.Length == 2);
        ItemCell.Fill(grid_ItemParent, rewards.Select(parts =>
            new UtilItemParam { mTypeID = parts[0].QXToInt(), mZipNum = parts[1].QXToInt() }));
        SetCondition(info.exp);
        SetStateAndBtn(info.state);
    }

    /// <summary>Shows anew what stands at its place.</summary>
    public void UpDate_Item() => DataConfig(Index);

    public void SetCondition(long exp)
    {
        if (mDB is null) return;
        var target = Amount(mDB._t_task_param1);
        var condition = label_Condition.Text = mDB._t_name.Replace("{0}", target);
        var progress = Global.GetTip("Achieve_Tip_1", Amount(exp), target);
        degree_lbl.Text = condition.Contains(target, StringComparison.Ordinal) ? Global.GetTip("Achieve_Tip_3", progress) : "";
        degree_spr.FillAmount = Math.Min(1, (float)exp / Math.Max(1, mDB._t_task_param1));
    }

    public void SetStateAndBtn(int now)
    {
        state = now;
        if (state is not (AchieveRules.Done or AchieveRules.Open or AchieveRules.Reached)) return;
        var (done, reached) = (state == AchieveRules.Done, state == AchieveRules.Reached);
        ground_spr.SpriteName = done ? "row-off" : reached ? "row-gold" : "row";
        finish_spr.Node.SetActive(done);
        redPoint_go.SetActive(reached);
        btn_Opterate.Node.SetActive(!done);
        label_btnOpterate.Text = Global.GetTip(!reached && LeadsSomewhere ? "A_go_to" : "T_L_P_P_1");
        btn_Opterate.SpriteName = reached ? buttonName2 : buttonName;
        Global.SetGreyRecursively(btn_Opterate.Node, !reached && !LeadsSomewhere);
    }

    public void ClickOpterate() => MsgDispatch.SendMsg(Clicked, this, true);

    private string Amount(long value)
    {
        if (mDB?._isLevelTarget != 1) return value > LargestPlain ? Global.GetTip("Achieve_Tip_2", value / LargestPlain) : $"{value}";
        return Global.GetRebornLevel(value) < 1 ? value.ToString() : Global.GetTotalLevelString(value, true, false, false);
    }
}
