using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>All bonds, and the members, values and cost of the chosen one.</summary>
public sealed partial class PubShenJiangJiBanPanelView : Component
{
    private const int Done = 1;

    /// <summary>What the server last said of each, in the order in which it came.</summary>
    public readonly Dictionary<int, FetterStarNode> fetterStarNodesDict = [];
    public readonly List<ShenJiangJiBanItemView> ItemObj_list = [];
    public ShenJiangJiBanItemView? curSelectData;
    public ShenJiangSkillTipsView? ShenJiangSkillTipsView;

    private static ShenJiangSystemViewData Model => ModelManager.Instance.Get<ShenJiangSystemViewData>();

    public void SendPetFetterCmd() => ToServer.slave.BondsOfGenerals();

    public void CreateItem()
    {
        ItemObj_list.Clear();
        var known = fetterStarNodesDict.Values.Where(bond => RowOf(bond) is not null);
        Rows.Fill<ShenJiangJiBanItemView, FetterStarNode>(item_grid, ShenJiangJiBanItem_pre, known, (cell, bond) =>
        {
            cell.SetInfo(RowOf(bond)!, bond);
            ItemObj_list.Add(cell);
        });
        if ((curSelectData.OrNull() ?? ItemObj_list.FirstOrDefault()) is { } chosen) ClickJiBanItem(chosen);
    }

    public void ClickJiBanItem(ShenJiangJiBanItemView cell)
    {
        curSelectData.OrNull()?.ChangeItemBg(false);
        curSelectData = cell;
        cell.ChangeItemBg(true);
        var row = cell.pet_FetterDB!;
        Icon.Set(jiBanJiNengIcon_spr, row._skill_iconID);
        skill_lbl.Text = row._skill_desc;
        CreateSalve();
        Rows.Fill<JiBanAttrItemView, CellPair>(
            attr_grid, JiBanAttrItem_pre, CellPair.WholeOf(row._attributr), (line, value) => line.SetInfo(value.Id, value.Amount));
        ChangeBtnType();
    }

    public void BtnClick()
    {
        if (!curSelectData) return;
        if (curSelectData.IsComplete) ToServer.slave.RaiseBond(new() { nFetterId = curSelectData.pet_FetterDB!._fetterId });
        else Global.Alert(Global.GetTip("No_Active"));
    }

    public void SkillClickBtn()
    {
        if (!curSelectData) return;
        ShenJiangSkillTipsView.On(this, ref ShenJiangSkillTipsView, ShenJiangSkillTips_pre)
            .SetInfo(curSelectData.pet_FetterDB!, curSelectData.Level);
    }

    protected override void OnCreate()
    {
        btn_go.OnClick(BtnClick);
        this.Listen<S_C_Fetter_Race_Data_Res>(ShenJiangSystemViewData.ShenJiang_PetFetterData, told =>
        {
            foreach (var bond in told.starList) fetterStarNodesDict[bond.nFetterId] = bond;
            CreateItem();
        });
        this.Listen<S_C_Fetter_Upgrade_Res>(ShenJiangSystemViewData.UPDATE_PETFETTERLV, UpgradeFetterInfo);
        this.Listen<ShenJiangJiBanItemView>(ShenJiangSystemViewData.ShenJiang_ClickJiBanItem, ClickJiBanItem);
        this.Listen<S_C_SendSingleSlaveInfo>(ShenJiangSystemViewData.UPDATE_PET_DATA, _ => CreateItem());
        this.Listen<S_C_ResSlaveFeedResult>(ShenJiangSystemViewData.UPDATE_TRAIN_DATA, _ => CreateItem());
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => ChangeBtnType());
    }

    protected override void OnEnable() => SendPetFetterCmd();

    private static pet_fetterDB? RowOf(FetterStarNode bond) => GeneralRules.Bond(bond.nFetterId, bond.nLevel);

    private void UpgradeFetterInfo(S_C_Fetter_Upgrade_Res told)
    {
        if (told.nErrCode == Done)
        {
            if (told.data is { } bond && fetterStarNodesDict.ContainsKey(bond.nFetterId)) fetterStarNodesDict[bond.nFetterId] = bond;
            CreateItem();
        }
        else if (CellPair.WholeOf(curSelectData.OrNull()?.pet_FetterDB?._levelup_cost) is [var cost, ..]) Global.ShowItemTips(cost.Id);
    }

    private void CreateSalve() => Rows.Fill<ShenJiangJiBanInfoItemView, pet_baseDB>(
        slave_grid, ShenJiangJiBanInfoItem_pre, curSelectData!.fetter_Slaves.Values, (card, row) =>
            card.SetInfo(row, curSelectData.fetterStarNode, Model.ShenJiangDataDict.GetValueOrDefault(row._id)?.sSlaveInfo));

    private void ChangeBtnType()
    {
        if (!curSelectData) return;
        var (row, isActive) = (curSelectData.pet_FetterDB!, curSelectData.Level > 0);
        var isTop = isActive && row._next_id < 1;
        Global.SetGreyRecursively(btn_go, !curSelectData.IsComplete);
        Global.SetGreyRecursively(jiBanJiNneg_go, !curSelectData.IsComplete);
        btn_go.SetActive(!isTop);
        Max_go.SetActive(isTop);
        btnName_lbl.Text = Global.GetTip(isActive ? "I_R_upgrade" : "A_Activite_true");
        ChangeTipsInfo(isTop ? null : isActive ? JsonDB.Get_pet_fetterDB(row._next_id) : row);
    }

    /// <summary>What the next step takes: stars of all members, and a thing.</summary>
    private void ChangeTipsInfo(pet_fetterDB? next)
    {
        condition1_lbl.Text = next is { _pet_star: > 0 } ? Global.GetTip("ShenJiang_JiBan_Condition", next._pet_star) : "";
        condition2_lbl.Text = "";
        if (CellPair.WholeOf(next?._levelup_cost) is not [var cost] || JsonDB.Get_itemdefDB(cost.Id) is not { } item) return;
        var held = InterItemDef.GetItemNumInBag(cost.Id);
        condition2_lbl.Text = $"{ColorFormatHelper.GetHexColorByQuality(item._quality, false, false)}{item._name}  "
            + $"{(held >= cost.Amount ? "[367B3A]" : "[CB0A05]")}{held}[84675D]/{cost.Amount}";
    }
}
