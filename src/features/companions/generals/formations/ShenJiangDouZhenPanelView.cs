using DataLibrary;

namespace Lantern;

/// <summary>The chosen formation: what it gives, and what it takes to activate or raise it.</summary>
public sealed partial class ShenJiangDouZhenPanelView : CustomBehavior
{
    public PubDouZhenPanelView? pubDouZhen;
    public DouZhenItemView? curSelectData_DouZhen;

    public override void Init(object? param)
    {
        if (!pubDouZhen) pubDouZhen = Global.AddWidget<PubDouZhenPanelView>(leftPanel_tf, pubDouZhenPanel_pre)!;
        pubDouZhen.Node.SetActive(true);
    }

    public void ClickDouZhenItem(DouZhenItemView cell)
    {
        curSelectData_DouZhen = cell;
        SetDouZhenPanelInfo();
    }

    public void SetDouZhenPanelInfo()
    {
        if (curSelectData_DouZhen.OrNull() is not { pet_EmbattleDB: { } formation } cell || cell.GetPet_LevelInfo() is not { } row) return;
        var isActive = cell.GetItemLevel() > 0;
        var isSold = isActive ? JsonDB.Get_pet_formationDB(row._id + 1) is not null : formation._act_level < 0;
        douzhenName_lbl.Text = formation._name;
        DouZhenAttr();
        NextBtn_go.SetActive(isActive);
        douzhenbtnName_lbl.Text = Global.GetTip(isActive ? "I_R_upgrade" : "P_F_S_I_D_11782");
        douzhenActTips_lbl.Text = Global.GetTip("shenjiangDouZhen_tips", formation._act_level);
        douRight1_go.SetActive(!isActive && !isSold);
        douzhenRight3_go.SetActive(isSold);
        douzhenMax_go.SetActive(isActive && !isSold);
        if (isSold) DouZhenActItem();
    }

    /// <summary>An active formation also says what its generals add.</summary>
    public void DouZhenAttr()
    {
        var cell = curSelectData_DouZhen!;
        var isActive = cell.GetItemLevel() > 0;
        Rows.Fill<ShenJiangAttrItemView, KeyValuePair<int, long>>(
            douzhenRight_grid, ShenJiangAtt_pre, cell.eabattleBaseAtt, (line, value) =>
                line.SetInfo(value.Key, value.Value, isActive ? cell.slaveAddAtt.GetValueOrDefault(value.Key) : 0));
    }

    public void DouZhenActItem()
    {
        var cost = CellPair.WholeOf(curSelectData_DouZhen!.GetPet_LevelInfo()?._consume);
        redPoint_spr.Node.SetActive(cost.Exists(need => InterItemDef.GetItemNumInBag(need.Id) > 0));
        ItemCell.Fill(douzhenItem_tf, cost.Select(need =>
            new UtilItemParam { mTypeID = need.Id, mZipNum = need.Amount, ShowNumInBag = true, freshNum = true }));
    }

    public void DouZhenActiveClick()
    {
        if (curSelectData_DouZhen.OrNull()?.pet_EmbattleDB is not { } formation) return;
        ToServer.slave.RaiseOrActivateFormation(new() { nFormationId = formation._id });
    }

    public void ClickNextBtn()
    {
        if (curSelectData_DouZhen.OrNull()?.GetPet_LevelInfo() is { } row) UIManager.GetInstance().Open("petembattlepreviewpanel", row);
    }

    protected override void OnCreate() =>
        this.Listen<DouZhenItemView>(ShenJiangSystemViewData.ShenJiang_ClickDouZhenItem, ClickDouZhenItem);
}
