using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>The list of formations, and the chosen one with its seats and its skill.</summary>
public sealed partial class PubDouZhenPanelView : Component
{
    private const string Glow = "tiansdt_effect";

    public List<Node> itemtf_list = [];
    public readonly List<DouZhenItemView> DouZhenItem_list = [];
    public readonly List<DouZhenZhongItemView> DouZhenZhong_list = [];
    public readonly Dictionary<int, FormationData> formationDatasDict = [];
    public DouZhenItemView? curSelectItem;
    public ShenJiangSkillTipsView? ShenJiangSkillTipsView;

    /// <summary>How many generals sit in the chosen one.</summary>
    public int UpSalveNum;

    public void CreateItem()
    {
        DouZhenItem_list.Clear();
        var known = formationDatasDict.Values.Where(data => JsonDB.Get_pet_embattleDB(data.nId) is not null);
        Rows.Fill<DouZhenItemView, FormationData>(douzhen_grid, DouZhenItem_pre, known, (cell, data) =>
        {
            cell.SetInfo(data, JsonDB.Get_pet_embattleDB(data.nId)!);
            DouZhenItem_list.Add(cell);
        });
        if ((curSelectItem.OrNull() ?? DouZhenItem_list.FirstOrDefault()) is { Destroyed: false } chosen) chosen.ClickDouZhenItem();
    }

    public void CreateZhongItem()
    {
        if (curSelectItem.OrNull() is not { formationData: { } data } cell || cell.GetPet_LevelInfo() is not { } row) return;
        UpSalveNum = data.nSlaveId.Count(general => general > 0);
        for (var i = DouZhenZhong_list.Count; i < Math.Min(data.nSlaveId.Count, itemtf_list.Count); i++)
        {
            DouZhenZhong_list.Add(Global.AddWidget<DouZhenZhongItemView>(itemtf_list[i], DouZhenZhong_pre)!);
        }
        foreach (var (i, seat) in DouZhenZhong_list.Index())
        {
            seat.Node.SetActive(i < data.nSlaveId.Count);
            if (i < data.nSlaveId.Count) seat.SetInfo(data.nSlaveId[i], data.nId, i + 1, data.nLevel);
        }
        var works = data.nLevel > 0 && UpSalveNum >= GeneralRules.SeatsForSkill;
        if (DisplayGround.GetBufftriggerDB(row._skill_id, works ? data.nLevel : 1) is { } skill) Icon.Set(skillIcon_spr, skill._icon);
        Global.SetGrey(skillIcon_spr, !works);
    }

    public void ChangeTex(string name) => CommonTexture.Change(bg_tex, name);

    public void ClickSkillIcon()
    {
        if (curSelectItem.OrNull() is not { } cell || cell.GetPet_LevelInfo() is not { } row) return;
        ShenJiangSkillTipsView.On(this, ref ShenJiangSkillTipsView, ShenJiangSkillTips_pre).SetInfo(row, cell.GetItemLevel());
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_Slave_Embattle_Panel>(ShenJiangSystemViewData.ShenJiang_DouZhenOpenPanel, told => Take(told.list));
        this.Listen<S_C_Slave_Up_Embattle_Level_Succ>(ShenJiangSystemViewData.UPDATE_EMBATTLE_UP_LEVEL_DATA, told => Take(told.list));
        this.Listen<S_C_Slave_Join_Formation_Succ>(ShenJiangSystemViewData.UPDATE_FORMATION_PETJOIN, told => Take(told.list));
        this.Listen<S_C_Slave_Leave_Formation_Succ>(ShenJiangSystemViewData.UPDATE_FORMATION_PETLeave, told => Take(told.list));
        this.Listen<DouZhenItemView>(ShenJiangSystemViewData.ShenJiang_ClickDouZhenItem, ClickItem);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => DouZhenItem_list.ForEach(cell => cell.CheckRed()));
        Global.LoadEffect(Glow, Effect_spr);
        ToServer.slave.BattleFormation();
    }

    private void Take(List<FormationData> told)
    {
        foreach (var data in told) formationDatasDict[data.nId] = data;
        CreateItem();
    }

    private void ClickItem(DouZhenItemView cell)
    {
        curSelectItem.OrNull()?.ChangeItemBg(false);
        curSelectItem = cell;
        cell.ChangeItemBg(true);
        CreateZhongItem();
        ChangeTex(cell.pet_EmbattleDB?._texture ?? "");
    }
}
