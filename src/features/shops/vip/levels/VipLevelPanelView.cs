using Vipwindow;

namespace Lantern;

/// <summary>What one VIP level brings: its privileges, its gift, and the gift that it may buy.</summary>
public sealed partial class VipLevelPanelView : Component
{
    private const int UsualMost = 21;
    private const int LinesInSight = 7;

    public int vipLv;
    public int itemNum;
    public int getfreeState;
    public int buyState;
    public VipLevelsView? panelData;
    public vipuiDB? vipLvDb;

    public void Init(int lv, int num, int buystate, int getstate, VipLevelsView panelData)
    {
        (vipLv, itemNum, buyState, getfreeState, this.panelData) = (lv, num, buystate, getstate, panelData);
        vipLvDb = VipRows.Of(vipLv);
        CreatGiftItem();
        IsShowRedPont();
    }

    public void CreatGiftItem()
    {
        Rows.Fill<TequanGiftItemView, int>(itemgrid_grid, tequanItem_pre, Enumerable.Range(0, itemNum), (gift, i) =>
            gift.Init(i == 0 ? TequanGiftItemView.Free : TequanGiftItemView.ForSale, i == 0 ? getfreeState : buyState, vipLv, this));
        lastBtn_go.SetActive(vipLv > 1);
        nextBtn_go.SetActive(vipLv < (Global.GetGlobalConfig("VIP_MAXLEVEL") is { Length: > 0 } most ? most.QXToInt() : UsualMost));
        viplv_lbl.Text = Global.GetTip("VIP_VipLeveTeQuan", vipLv);
        level_lbl.Text = vipLv.ToString();
        var lines = TeQuanStrSplit(vipLvDb?._vip_des ?? "");
        Rows.Fill(teQuanGrid_grid, tequanTxtItem_pre, lines, (cell, line, _) => cell.Get<TeQuanItemView>()!.Init(line));
        teQuanTxt_sv.ResetPosition();
        teQuanTxt_sv.Enabled = lines.Length > LinesInSight;
    }

    public void IsShowRedPont()
    {
        var waiting = panelData!.viplvInfo_list.Where(state => state.freeState == 1).ToArray();
        nextRedPoint.SetActive(waiting.Any(state => state.level > vipLv));
        lastRedPoint.SetActive(waiting.Any(state => state.level < vipLv));
    }

    public string[] TeQuanStrSplit(string text) => text.Split('#');

    public void ChangeVipLvFree(LevelAwardState levInfo)
    {
        panelData!.VipLvChangeInfo(levInfo);
        IsShowRedPont();
    }

    public void LastBtnClick() => panelData.OrNull()?.ChangeVIPLevelPanel(vipLv - 1);

    public void NextBtnClick() => panelData.OrNull()?.ChangeVIPLevelPanel(vipLv + 1);

    public void PlaySound() => Global.OpenCloseSound();
}

/// <summary>One line of the privileges.</summary>
public sealed partial class TeQuanItemView : Component
{
    public void Init(string str) => tequn_lbl.Text = str;
}
