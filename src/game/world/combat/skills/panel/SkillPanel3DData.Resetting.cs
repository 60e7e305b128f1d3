namespace Lantern;

// Takes back everything that was spent on skills.
public sealed partial class SkillPanel3DData
{
    public void Xidian_Btn()
    {
        Global.OpenCloseSound();
        var back = XiDianDataDispos();
        if (back.refundJinengdian > 0 || back.refundYinbi > 0) xiDianPanel.Init(back);
        else Global.Alert(Global.GetTip("Skill3D_Tip_2"));
    }

    public XiDianContent XiDianDataDispos()
    {
        var points = itemDataList.Sum(StatisticsJiNengDian);
        var fee = points * Global.GetGlobalConfig("skill_reset_cost_silver_scale").QXToInt();
        return new XiDianContent(0, points, itemDataList.Sum(StatisticsYinBi), fee);
    }

    public int StatisticsJiNengDian(SkillPanelItem3DData row) => Spent(row).Sum(cost => cost.Points);

    public int StatisticsYinBi(SkillPanelItem3DData row) => Spent(row).Sum(cost => cost.Silver);

    /// <summary>What all its levels have cost.</summary>
    private static IEnumerable<SkillCost> Spent(SkillPanelItem3DData row) => row.isLock || row.skillDefDB is not { } def
        ? []
        : Enumerable.Range(1, Math.Max(0, def._t_grade)).Select(level => SkillCost.Of(SkillUtil.GetDefByIDAndLevel(row.skillId, level)));

    private void Recieve_XiDian() => FreshRows();
}

/// <summary>What a reset gives back, and what it costs.</summary>
public sealed record XiDianContent(int refundYuanbao, int refundJinengdian, int refundYinbi, int Xidianxiaohao);

/// <summary>Asks before the reset.</summary>
public sealed partial class XiDianTanChuang : Component
{
    public void Init(XiDianContent xiDian)
    {
        Node.SetActive(true);
        RefundJiNengDian_lbl.Text = xiDian.refundJinengdian.ToString();
        RefundYinBi_lbl.Text = xiDian.refundYinbi.ToString();
        XiDianHuaFei_lbl.Text = xiDian.Xidianxiaohao.ToString();
    }

    public void ConfirmButton_Click()
    {
        CancelButton_Click();
        ToServer.SkillUpgrade.TakeAllSkillPointsBack();
    }

    public void CancelButton_Click()
    {
        Global.OpenCloseSound();
        Node.SetActive(false);
    }
}
