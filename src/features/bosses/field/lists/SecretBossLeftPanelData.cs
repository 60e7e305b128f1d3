using Bosswindow;
using DataLibrary;
using MountBoss;
using PowerBoss;
using SecretBoss;
using SelfCommonBoss;
using ServerInfoProto;
using SupremeBoss;

namespace Lantern;

/// <summary>The list in the lairs of all kinds, with the strength that is left for more.</summary>
public sealed partial class SecretBossLeftPanelData : FieldBossListView, IBossListLeftPanel
{
    /// <summary>Nothing can be won back.</summary>
    public bool isMaxFatigue;

    public bool isInSecretBossScene;

    protected override FieldBossItemView? Usual => cacheItems.FirstOrDefault();

    public void FreshPanel(ProtoRecord? list)
    {
        if (list is null) return;
        if (!isInSecretBossScene) AskForStrength();
        isInSecretBossScene = true;
        Fill(Read(list).OrderBy(boss => boss?.Key));
        LuaCall();
        AutoClickItem();
        scrollView_sv.ResetPosition();
    }

    public void FreshSingleBossInfo(ProtoRecord? single)
    {
        var changed = single switch
        {
            Msg_S2C_SecretBoss_SingleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            Msg_S2C_PowerBoss_SingleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            Msg_S2C_MountBoss_SingleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            s_c_supremeBoss_singleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            _ => null,
        };
        if (changed is null) return;
        foreach (var row in cacheItems.Where(row => row.Boss is { } boss && (boss.Kind, boss.Key) == (changed.Kind, changed.Key)))
        {
            row.SetInfo(changed);
        }
    }

    public void FreshCrossServerBossPanel(SC_LeftBossWindow msg, Dictionary<string, DateTimeOffset> dateTimeDic)
    {
        isInSecretBossScene = false;
        FillFar(msg, dateTimeDic);
        itemsParent_grid.Reposition();
        scrollView_sv.ResetPosition();
    }

    /// <summary>Who came from a page is led to the boss that he chose there; a notice names it by its monster.</summary>
    public void FlyPath(object? param)
    {
        if (param is not int boss) return;
        var rows = cacheItems.FindAll(row => row.bossId == boss);
        if (rows.Count == 0) rows = cacheItems.FindAll(row => row.Boss?.Monster == boss);
        foreach (var row in rows) row.ClickLabel();
    }

    public void UpdateWorldFatigueData(object? param)
    {
        var told = (param as Msg_S2C_WorldBoss_PanelListInfo)?.nWearyValue;
        if (told?.Split('/') is not [var left, var most, ..]) return;
        fatigue_go.SetActive(true);
        var strength = left.QXToInt();
        isMaxFatigue = strength >= most.QXToInt();
        var colour = ColorFormatHelper.GetEnoughColorHex(strength > 0, false);
        fatigue_lbl.Text = Global.GetTip("BOSS_STRENGTH_LEFT", $"{colour}{strength}[-]", most);
    }

    public void ClickFatigue()
    {
        if (isMaxFatigue) Global.Alert(Global.GetTip("TIP_MOUNTBOSSLEFTPANEL_MAXFATIGUE"));
        else BossRefreshment.Offer(NewBossViewData.BOSS_CHALLGE_ITEMID);
    }

    protected override ref int Wanted(BossAttertionNoticeTipData notice) => ref notice.cachedSecretBossId;

    protected override string MonsterState() => $"[39C2FF]{Global.GetTip("TIP_SECRETBOSSLEFTPANEL_NORAMALMONSTER")}[-]";

    protected override void OnCreate()
    {
        this.Listen<object?>("SecretBossLeftPanelItemData_ClickLabel", OnClickLabel);
        this.Listen<object?>("SecretBossLeftPanelItemData_Fly", FlyPath);
        this.Listen<object?>(NewBossViewData.World_Boss_Fatigue_Msg, UpdateWorldFatigueData);
    }

    protected override void OnEnable()
    {
        if (isInSecretBossScene) AskForStrength();
    }

    private static IEnumerable<FieldBoss?> Read(ProtoRecord list) => list switch
    {
        Msg_S2C_SecretBoss_LeadPanleInfo secret => secret.leadPanleInfo.Select(FieldBoss.Of),
        Msg_S2C_PowerBoss_LeadPanleInfo power => power.leadPanleInfo.Select(FieldBoss.Of),
        Msg_S2C_MountBoss_LeadPanleInfo mount => mount.leadPanleInfo.Select(FieldBoss.Of),
        s_c_supremeBoss_leadPanleInfo supreme => supreme.leadPanleInfo.Select(FieldBoss.Of),
        S_C_LeadPanleInfo own => own.leadPanleInfo.Select(FieldBoss.Of),
        _ => [],
    };

    private static void AskForStrength() => ToServer.SecretBoss.BossesOfSecretScene();
}

/// <summary>One that fell below the thrones can be woken from here.</summary>
public sealed partial class SecretBossLeftPanelItemData : FieldBossItemView
{
    private const int NameAlone = 174, NameBesideButton = 132;

    public void OnClickResurgenceBtn()
    {
        if (Boss is { Kind: NewBossViewData.TYPE_SupremeBoss } boss) UIManager.OpenPanel("resurgencebosspanel", boss.Monster);
    }

    protected override void FreshLabel(FieldBoss boss)
    {
        base.FreshLabel(boss);
        ShowWaking(boss is { Kind: NewBossViewData.TYPE_SupremeBoss, IsUp: false });
    }

    protected override void FreshStaticLabel(string state)
    {
        base.FreshStaticLabel(state);
        ShowWaking(false);
    }

    protected override void ShowUp()
    {
        base.ShowUp();
        ShowWaking(false);
    }

    /// <summary>The name makes way for the button.</summary>
    private void ShowWaking(bool can)
    {
        resurgence_go.SetActive(can);
        name_lbl.Width = can ? NameBesideButton : NameAlone;
    }
}
