using Country;
using DataLibrary;

namespace Lantern;

/// <summary>What the nation has researched, and how much of it the player has learnt.</summary>
public sealed partial class NationStrategryPanelView : Component
{
    public s_c_country_tech_base_data? Info;

    /// <summary>By strategy, in the order of the table.</summary>
    public readonly Dictionary<int, UtilStrategryParam> ItemDic = [];

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    public void Update_OpenInfo(s_c_country_tech_base_data? news)
    {
        if (news is null) return;
        Info = news;
        foreach (var skill in news.list) ItemDic.GetValueOrDefault(skill.id)?.Take(skill);
        SetUI();
        CreateItem();
    }

    public void Result_LearnInfo(s_c_country_learn_techSkill? news)
    {
        ShowCourage();
        if (news?.newInfo is not { } learnt || !ItemDic.TryGetValue(learnt.id, out var entry)) return;
        entry.Take(learnt);
        CreateItem();
    }

    public void SetUI()
    {
        ShowCourage();
        treasury_lbl.Text = Global.GetTip("TREASURY_N", Info!.funds);
        lv_lbl.Text = Global.GetTip("P_S_A_P_M_3", Info.techLevel);
        var needed = JsonDB.Get_country_techLevelDB(Info.techLevel)?._need_exp ?? 0;
        bar_spr.FillAmount = needed > 0 ? (float)Info.techLevelExp / needed : 1;
        bar_lbl.Text = $"{Info.techLevelExp}/{needed}";
    }

    public void CreateItem()
    {
        var can = Hub.IsCanTech();
        Rows.Fill<strategryItemView, UtilStrategryParam>(
            item_tf, strategryItem_pref, ItemDic.Values, (card, entry) => card.SetInfo(entry, can));
    }

    protected override void OnCreate()
    {
        nation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)My.Character.mNation);
        foreach (var row in JsonDB.country_techSkillDBDict.Values) ItemDic.TryAdd(row._id, new UtilStrategryParam { db = row });
        this.Listen<s_c_country_tech_base_data?>(NationSystemPanelViewData.NationStrategy_OpneInfo, Update_OpenInfo);
        this.Listen<s_c_country_learn_techSkill?>(NationSystemPanelViewData.NationStrategy_Learn, Result_LearnInfo);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, ShowCourage);
        Hub.Send_OpenStrategyInfo();
    }

    private void ShowCourage() => feat_lbl.Text = Global.GetTip("FEAT_N", StringHelper.GetMoneyShortNum(My.Character.mCourage, 0));
}

/// <summary>A strategy: how far nation and player are, and the row for the player's level.</summary>
public sealed class UtilStrategryParam
{
    public TechSkillInfo Info = new();
    public country_techSkillDB db = null!;

    public void Take(TechSkillInfo told)
    {
        Info = told;
        var rows = JsonDB.country_techSkillDBDict.Values.Where(row => row._id == told.id);
        db = rows.FirstOrDefault(row => row._level_min <= told.curLevel && told.curLevel <= row._level_max) ?? db;
    }
}
