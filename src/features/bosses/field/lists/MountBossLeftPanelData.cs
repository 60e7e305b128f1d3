using DataLibrary;
using SelfCommonBoss;

namespace Lantern;

/// <summary>A list for the maps of mount bosses, and for those that take god power. A script puts it on the screen.</summary>
public sealed partial class MountBossLeftPanelData : FieldBossListView
{
    private const int HighRow = 50;

    public bool isMaxFatigue;

    private static bool IsGodPowerMap => Global.GetMapID().Contains("shenliboss");

    public void FreshPanel(S_C_LeadPanleInfo? info)
    {
        if (info is null) return;
        SetFatigueData($"{info.nCurWeary};{info.nMaxWeary}");
        FreshBoosUI(info);
    }

    public void FreshSingleBossInfo(S_C_LeadPanleInfo? info)
    {
        if (info is not null) SetFatigueData($"{info.nCurWeary};{info.nMaxWeary}");
    }

    public void SetFatigueData(string text)
    {
        isMaxFatigue = false;
        if (text.Split(';') is not [var first, var second]) return;
        var (current, most) = (first.QXToInt(), second.QXToInt());
        isMaxFatigue = current >= 1 && current >= most;
        fatigue_lbl.Text = Global.GetTip((current < 1, IsGodPowerMap) switch
        {
            (true, true) => "M_B_L_P_D_2",
            (true, false) => "TIP_MOUNTBOSSLEFTPANEL_FATIGUEZERO",
            (false, true) => "M_B_L_P_D_1",
            _ => "TIP_MOUNTBOSSLEFTPANEL_FATIGUEDEFAULT",
        }, current, most);
    }

    public void FreshBoosUI(S_C_LeadPanleInfo info)
    {
        Fill(info.leadPanleInfo.Select(FieldBoss.Of).OrderBy(boss => boss?.Key));
        AutoClickItem();
    }

    public void ShowNormalMonster() => ShowNormalMonster(0);

    public void FlyPath(object? param)
    {
        foreach (var row in cacheItems.Where(row => row.bossId == param as int?)) row.ClickLabel();
    }

    public void ClickFatigue()
    {
        if (IsGodPowerMap) GodPowerPurchase.Ask();
        else if (isMaxFatigue) Global.Alert(Global.GetTip("TIP_MOUNTBOSSLEFTPANEL_MAXFATIGUE"));
        else BossRefreshment.Offer(JsonDB.MountBossDBDict.Values.FirstOrDefault(row => row._map_id == Global.GetMapID())?._fatigue_itemid
            ?? NewBossViewData.MOUNTBOSS_CHALLGE_ITEMID);
    }

    protected override ref int Wanted(BossAttertionNoticeTipData notice) => ref notice.cachedMountBossId;

    protected override string MonsterState() => "";

    protected override bool IsHere(string map) => map == Global.GetMapID();

    protected override void OnCreate()
    {
        this.Listen<object?>("MountBossLeftPanelItemData_ClickLabel", OnClickLabel);
        this.Listen<object?>("SecretBossLeftPanelItemData_Fly", FlyPath);
        if (!IsGodPowerMap) return;
        itemsParent_grid.CellHeight = selectEffect_spr.Height = HighRow;
    }
}

public sealed class MountBossLeftPanelItemData : FieldBossItemView
{
    protected override void ShowUp() => fresh_lbl.Text = Global.GetTip("M_B_L_P_I_D_11593");
}
