using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>A formation in the list. It reckons what the formation gives, and what its generals add to that.</summary>
public sealed partial class DouZhenItemView : Component
{
    private const string Waiting = "[A34D2F]", Active = "[84675D]";

    public FormationData? formationData;
    public pet_embattleDB? pet_EmbattleDB;

    /// <summary>What the formation itself gives at its level.</summary>
    public readonly Dictionary<int, long> eabattleBaseAtt = [];

    /// <summary>What all of its generals add.</summary>
    public readonly Dictionary<int, long> slaveAddAtt = [];

    /// <summary>By seat, from 1: the share of its general's first values that it gives, in ten-thousandths.</summary>
    public readonly Dictionary<int, Dictionary<int, int>> slaveAddDict = [];

    private bool isShowRed;

    public bool IsShowRed
    {
        get => isShowRed;
        set => redPoint_spr.Node.SetActive(isShowRed = value);
    }

    public FormationData? GetFormationData() => formationData;

    public pet_embattleDB? GetPet_EmbattleDB() => pet_EmbattleDB;

    public int GetItemLevel() => formationData?.nLevel ?? 0;

    /// <summary>A formation that is not active is shown as it will be at first.</summary>
    public pet_formationDB? GetPet_LevelInfo() => pet_EmbattleDB is not { _id: var id } ? null
        : GeneralRules.Formation(id, GetItemLevel()) ?? GeneralRules.Formation(id, GetItemLevel() + 1);

    public void SetInfo(FormationData data, pet_embattleDB row)
    {
        (formationData, pet_EmbattleDB) = (data, row);
        itemName_lbl.Text = row._name;
        Icon.Set(icon_spr, row._icon);
        itemLevel_lbl.Text = data.nLevel == 0 ? Waiting + Global.GetTip("R_P_10")
            : Active + Global.GetTip("PetEmbattleItemLua_level_lbl", data.nLevel);
        AddUp();
        CheckRed();
        Global.SetGreyRecursively(icon_spr.Node.Parent!, data.nLevel == 0);
    }

    public void CheckRed() => IsShowRed =
        GetPet_LevelInfo() is { _consume.Length: > 0 } row && (GetItemLevel() > 0 || pet_EmbattleDB!._act_level < 0)
        && GeneralRules.Covers(row._consume, InterItemDef.GetItemNumInBag);

    public void ChangeItemBg(bool chosen) => itemBg_spr.SpriteName = chosen ? "img_tianshen_rwdd_01" : "img_tianshen_rwdd_02";

    public void ClickDouZhenItem() => MsgDispatch.SendMsg(ShenJiangSystemViewData.ShenJiang_ClickDouZhenItem, this);

    private void AddUp()
    {
        eabattleBaseAtt.Clear();
        slaveAddAtt.Clear();
        slaveAddDict.Clear();
        if (GetPet_LevelInfo() is not { } row) return;
        foreach (var (type, value) in CellPair.WholeOf(row._formation_attr)) eabattleBaseAtt[type] = value;
        foreach (var (i, shares) in GeneralRules.Seats(row).Index())
        {
            if (shares.Count == 0) continue;
            var ratios = slaveAddDict[i + 1] = [];
            foreach (var (type, ratio) in shares) ratios[type] = ratios.GetValueOrDefault(type) + ratio;
            var general = formationData!.nSlaveId.ElementAtOrDefault(i);
            foreach (var (type, value) in CellPair.WholeOf(JsonDB.Get_pet_baseDB(general)?._base_attr))
            {
                slaveAddAtt[type] = slaveAddAtt.GetValueOrDefault(type) + GeneralRules.Share(ratios.GetValueOrDefault(type), value);
            }
        }
    }
}
