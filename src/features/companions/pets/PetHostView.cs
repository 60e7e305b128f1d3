using System.Collections;
using DataLibrary;
using HousePet;
using static DataLibrary.PetSystemViewData;

namespace Lantern;

/// <summary>
/// All house pets in a list, the chosen one on its stage, and what they give together. What the server tells is written into
/// the entries; then the list is built anew and keeps its choice.
/// </summary>
public abstract class PetHostView : CustomBehavior
{
    protected const int InBattle = 1, Resting = 2;

    /// <summary>So many entries are built in one frame.</summary>
    private const int Burst = 10;

    /// <summary>Feeding is worth a red point from here on.</summary>
    private const int ManyFeeds = 5;

    public delegate void ClickBtn();

    public PetStageView stage = null!;
    public PetTotalsView totals = null!;
    public Grid petItem_grid = null!;
    public Node PetBaseItem_pref = null!;
    public Node select_tf = null!;

    public int HelpId = 227;

    public readonly List<UtilPetParam> paramList = [.. JsonDB.housePet_baseDBDict.Values.Select(UtilPetParam.Of)];
    public readonly List<PetBaseItemView> itemList = [];

    /// <summary>The cell of each pet.</summary>
    public readonly Dictionary<int, PetBaseItemView> baseItemDic = [];

    /// <summary>Those that the player owns.</summary>
    public readonly Dictionary<int, UtilPetParam> itemDic = [];

    /// <summary>What all of these give together.</summary>
    public readonly Dictionary<int, long> allAttriDic = [];

    public s_c_housePet_base_data? info;
    public PetBaseItemView? SelectPetItem;
    public int selectId;
    public long ce;

    /// <summary>What the pet in battle adds on top.</summary>
    public string talentStr = "";

    /// <summary>What the main button does.</summary>
    public ClickBtn? fun;

    private Routine? co;

    protected static PetSystemViewData Data => ModelManager.Instance.Get<PetSystemViewData>();

    protected UtilPetParam? Chosen => SelectPetItem.OrNull()?.param;

    public PetBaseItemView? GetSelectItem() => SelectPetItem;

    public long GetPower() => ce;

    public void SetPower(long power) => stage.mPubPowerData.SetPower(power, false);

    /// <summary>Everything that a pet gives, by attribute.</summary>
    public Dictionary<int, long> SetAllInfo(UtilPetParam pet)
    {
        if (pet.db is null) return [];
        if (PetRules.StarRow(pet.id, pet.starNum) is null) LoggerHelper.Info($"星级列表不存在key-->{pet.starNum}");
        return PetRules.Total(
            pet.db, pet.lv, pet.starNum, pet.info.tab, itemDic.GetValueOrDefault(pet.db._fate_id)?.starNum ?? 0, Fated(pet.db));
    }

    public void StartCreateItem()
    {
        co?.Stop();
        co = StartRoutine(CreateItems());
    }

    public void MBtnClick() => fun?.Invoke();

    public void HelpClick() => Global.ShowHelp(HelpId);

    public void AllClick()
    {
        SetAllShow();
        totals.Toggle(stage.all_go);
    }

    public void SetAllShow()
    {
        allAttriDic.Clear();
        foreach (var (type, value) in itemDic.Values.SelectMany(SetAllInfo))
        {
            allAttriDic[type] = allAttriDic.GetValueOrDefault(type) + value;
        }
        totals.Show(itemDic.Count, allAttriDic, talentStr);
    }

    /// <summary>The partner of the chosen pet, if it is listed.</summary>
    public void SetFade()
    {
        if (Chosen?.db is { } pet && baseItemDic.TryGetValue(pet._fate_id, out var partner)) SetFate(partner);
    }

    /// <summary>The attributes that the partner of fate raises.</summary>
    protected abstract string Fated(housePet_baseDB pet);

    protected abstract void SetFate(PetBaseItemView partner);

    /// <summary>The list is there: choose this one again, or for the first time.</summary>
    protected abstract void Choose(PetBaseItemView cell);

    /// <summary>Another pet is on the stage, or the same one has changed.</summary>
    protected abstract void ShowChosen(UtilPetParam pet, Dictionary<int, long> values);

    protected abstract void CheckHints();

    protected virtual void RefrestInfo(HousePetInfo? pet)
    {
        if (pet is not null) paramList.Find(entry => entry.id == pet.id)?.Take(pet);
        StartCreateItem();
    }

    /// <summary>The player may have chosen another one since he asked.</summary>
    protected void OpenUnlock(HousePetInfo? pet)
    {
        if (paramList.Find(entry => entry.id == pet?.id)?.db is not { } row) return;
        SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam { configID = row._unlock_id });
    }

    protected override void OnCreate()
    {
        stage.mBtn_go.OnClick(MBtnClick);
        stage.all_go.OnClick(AllClick);
        stage.help_go.OnClick(HelpClick);
        this.Listen<object?>(Pet_OpenInfo, told => Update_OpenInfo(told as s_c_housePet_base_data));
        this.Listen<PetBaseItemView>(Pet_SelectItem, OnSelectPetItem);
        this.Listen<s_c_housePet_active>(Pet_ActiveInfo, Result_Active);
        this.Listen<s_c_housePet_battle>(Pet_StateChange, Result_ChangeState);
        this.Listen<s_c_housePet_levelup>(Pet_LvUpInfo, Result_lvUpInfo);
        this.Listen<s_c_housePet_upgrade_star>(Pet_StarUpInfo, Result_StarUp);
        this.Listen<s_c_housePet_refine_save>(Pet_SaveWashInfo, Result_SaveWashInfo);
        this.Listen<object?>((int)InterProtocol.cNotifyItemChange, Process_Item_Change);
        Data.Send_OpneInfo();
    }

    protected virtual void Result_Active(s_c_housePet_active answer)
    {
        OpenUnlock(answer.newInfo);
        RefrestInfo(answer.newInfo);
    }

    protected virtual void Result_lvUpInfo(s_c_housePet_levelup answer) => RefrestInfo(answer.newInfo);

    protected virtual void Result_StarUp(s_c_housePet_upgrade_star answer) => RefrestInfo(answer.newInfo);

    protected virtual void Result_SaveWashInfo(s_c_housePet_refine_save answer)
    {
        if (answer.newInfo is not { } told || paramList.Find(entry => entry.id == told.id) is not { } pet) return;
        foreach (var aptitude in told.tab)
        {
            if (pet.info.tab.Find(own => own.attrId == aptitude.attrId) is { } own) own.value = aptitude.value;
        }
        pet.CheckWashed();
    }

    protected static bool HasFood()
    {
        var foods = CellPair.AllOf(JsonDB.Get_housePet_levelDB(1)?._upgrade_cost);
        return foods.Sum(food => InterItemDef.GetItemNumInBag(food.Id)) >= ManyFeeds;
    }

    /// <summary>Cells of another panel are none of this one's.</summary>
    protected void OnSelectPetItem(PetBaseItemView cell)
    {
        if (!itemList.Contains(cell)) return;
        (SelectPetItem, selectId) = (cell, cell.param.id);
        select_tf.SetParent(cell.Node);
        select_tf.LocalPosition = default;
        select_tf.QXHideShow();
        var pet = cell.param;
        stage.Show(pet);
        stage.ShowButton(pet, haveFight);
        fun = !pet.IsOwned ? () => Data.Send_Active(pet.id) : () => Data.Send_PetState(pet.id, pet.IsInBattle ? Resting : InBattle);
        var values = SetAllInfo(pet);
        SetPower(ce = Global.ComputeFightByAttri(values));
        ShowChosen(pet, values);
    }

    private void Update_OpenInfo(s_c_housePet_base_data? told)
    {
        info = told;
        foreach (var pet in told?.list ?? [])
        {
            if (paramList.Find(entry => entry.id == pet.id) is not { } entry) continue;
            entry.Take(pet);
            entry.CheckWashed();
        }
        StartCreateItem();
    }

    private void Result_ChangeState(s_c_housePet_battle answer)
    {
        if (paramList.Find(entry => entry.id == answer.id) is { } pet) pet.info.battle = answer.tp == InBattle ? InBattle : 0;
        StartCreateItem();
    }

    private void Process_Item_Change(object? change)
    {
        if (BusParam.Get<int>(change, "clientmsg") == 1) return;
        foreach (var cell in itemList.Where(cell => !cell.param.IsOwned))
        {
            cell.param.CheckCost();
            cell.SetRp(cell.param.IsActive > 0);
        }
        if (Chosen is { IsOwned: false } pet)
        {
            stage.SetBar(pet);
            stage.ShowButton(pet, haveFight);
        }
        CheckHints();
    }

    private IEnumerator CreateItems()
    {
        paramList.Sort(UtilPetParam.Order);
        itemDic.Clear();
        foreach (var pet in paramList.Where(pet => pet.IsOwned)) itemDic[pet.id] = pet;
        var fighter = paramList.Find(pet => pet.IsOwned && pet.IsInBattle);
        (haveFight, talentStr) = (fighter is not null, fighter?.db?._talent_attr ?? "");
        for (var i = 0; i < paramList.Count; i++)
        {
            if (i > 0 && i % Burst == 0) yield return null;
            if (i == itemList.Count)
            {
                itemList.Add(Global.AddWidget<PetBaseItemView>(petItem_grid.Node, PetBaseItem_pref)!);
                itemList[i].Node.SetActive(true);
                petItem_grid.Reposition();
            }
            itemList[i].SetInfo(paramList[i]);
            baseItemDic[paramList[i].id] = itemList[i];
        }
        if (itemList.Count > 0) Choose(baseItemDic.TryGetValue(selectId, out var chosen) ? chosen : itemList[0]);
        CheckHints();
    }
}
