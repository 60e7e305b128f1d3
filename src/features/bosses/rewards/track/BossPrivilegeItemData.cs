/*
 * Draws one level of the track, with its free prize and its paid ones, and sends the claims for
 * them. InitData draws the prizes and then calls SetState, which works out what can be claimed and
 * sets masks, buttons and marks to match. SetState can also be called alone after a claim, without
 * drawing the prizes again. The click handlers rely on the two flags it leaves behind.
 */
namespace Lantern;

/// <summary>A level of the track: its prize for everybody, and those of the licence.</summary>
public sealed partial class BossPrivilegeItemData : Component
{
    /// <summary>
    /// These go to the server as nAwardsType.
    /// </summary>
    private const int Free = 1, Paid = 2;

    public int privilegeLevel;
    public bool canGetFreeAward;
    public bool canGetPayAward;

    /// <summary>
    /// Signs for paid prizes already taken, one to a cell by place. The list grows but does not
    /// shrink, and paidCount tells how many are in use.
    /// </summary>
    private readonly List<Node> marks = [];
    private TrackAwards? paidAwards;
    private int paidCount;

    public void InitData(
        int level, int cur_level, int buy_flag, int free_state, int pay_state, string free_award, string pay_award, ScrollView second_sv)
    {
        privilegeLevel = level;
        level_lbl.Text = Global.GetTip("P&B_P_I&1", level);
        if (TrackAward.Read(free_award) is { } free)
        {
            ShowFree(free);
            ShowPaid(pay_award, second_sv);
        }
        // The state comes last, since it switches the marks that ShowPaid makes and counts.
        SetState(cur_level, free_state, pay_state, buy_flag);
    }

    public void SetState(int level, int free_state, int pay_state, int buy_flag)
    {
        // At track level 6 without the licence, the entry of level 5 is reached but not bought:
        // its free prize can be claimed if its state is 0, and the paid side stays masked.
        var (reached, bought) = (level >= privilegeLevel, buy_flag == 1);
        canGetFreeAward = reached && free_state == 0;
        canGetPayAward = reached && bought && pay_state == 0;
        normalMask_go.SetActive(!reached);
        normalGetTips_go.SetActive(reached && free_state != 0);
        getNormalAward_btn.SetActive(canGetFreeAward);
        normalRP_go.SetActive(canGetFreeAward);
        specialMask_go.SetActive(!reached || !bought);
        getSpecialAward_btn.SetActive(canGetPayAward);
        specialRP_go.SetActive(canGetPayAward);
        // Marks from paidCount on are left from a longer set of prizes and stay off.
        for (var i = 0; i < marks.Count; i++) marks[i].SetActive(i < paidCount && reached && bought && pay_state != 0);
    }

    public void GetNormalAwardClick()
    {
        if (canGetFreeAward) Claim(Free);
    }

    public void GetSpecialAwardClick()
    {
        if (canGetPayAward) Claim(Paid);
    }

    public void PlaySound() => Global.OpenCloseSound();

    private static void Explain(CommonSkillTipsData blessing) => MsgDispatch.SendMsg(BossPrivilegePanelData.ShowSkillTips, blessing);

    /// <summary>
    /// This only sends; the flags and buttons stay until SetState is called with the new state.
    /// </summary>
    private void Claim(int kind) => ToServer.BossTarget.ClaimPrivilegeTrackReward(new() { nAwardsType = kind, nLevel = privilegeLevel });

    private void ShowFree(TrackAward award)
    {
        normalItem_go.SetActive(!award.IsBlessing);
        skillIcon_go.SetActive(award.IsBlessing);
        if (award.IsBlessing) award.ShowBlessing(skillIcon_go, Explain);
        else ItemCell.Show(normalItem_go, award.Id, award.Count);
    }

    private void ShowPaid(string awards, ScrollView list)
    {
        // Made at the first fill and kept, so later calls go on using the scroll view given then.
        paidAwards ??= new TrackAwards(specialItem_grid, skillIcon_go, Explain, list);
        var cells = paidAwards.Fill(TrackAward.ReadAll(awards).Select(one => ($"{one.Place}_{one.Award.Id}", one.Award)));
        paidCount = cells.Count;
        for (var i = 0; i < cells.Count; i++)
        {
            // A cell at a new place gets its own copy of the sign used for the free prize.
            if (i == marks.Count) marks.Add(normalGetTips_go.Copy(cells[i]));
            // A mark made earlier moves to the cell that now has its place, and is set back to
            // that cell's origin.
            marks[i].SetParent(cells[i]);
            marks[i].LocalPosition = default;
        }
        specialItem_sv.ResetPosition();
    }
}
