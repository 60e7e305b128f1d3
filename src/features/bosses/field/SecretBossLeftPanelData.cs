/*
 * Lists bosses of several kinds as rows sorted by key, all through the common FieldBoss form.
 * FreshPanel and FreshCrossServerBossPanel take whole lists, FreshSingleBossInfo one changed boss.
 * The rows themselves hold the state, for each keeps its FieldBoss and is found again by key. A
 * tap, or the fly message with a key, ends in ClickLabel, which hands a link to the parser.
 */
using Lantern.Engine;
using LogicLibrary;
using MountBoss;
using PowerBoss;
using SecretBoss;
using ServerInfoProto;
using SupremeBoss;

namespace Lantern;

/// <summary>
/// The bosses of the map in place of the quests. A tap leads to one of them, and whoever has chosen one on its page is led there.
/// </summary>
public sealed partial class SecretBossLeftPanelData : CustomBehavior, IBossListLeftPanel
{
    /// <summary>
    /// Hidden cells are passed over, so a boss that one of them still holds is neither updated nor
    /// walked to.
    /// </summary>
    private IEnumerable<SecretBossLeftPanelItemData> Items =>
        itemsParent_grid.Node.Children.Where(cell => cell.ActiveSelf).Select(cell => cell.Get<SecretBossLeftPanelItemData>())
            .OfType<SecretBossLeftPanelItemData>();

    public void FreshPanel(ProtoRecord list) => Show(list switch
    {
        Msg_S2C_SecretBoss_LeadPanleInfo secret => secret.leadPanleInfo.Select(FieldBoss.Of),
        Msg_S2C_PowerBoss_LeadPanleInfo power => power.leadPanleInfo.Select(FieldBoss.Of),
        Msg_S2C_MountBoss_LeadPanleInfo mount => mount.leadPanleInfo.Select(FieldBoss.Of),
        s_c_supremeBoss_leadPanleInfo supreme => supreme.leadPanleInfo.Select(FieldBoss.Of),
        _ => [],
    });

    public void FreshSingleBossInfo(ProtoRecord single)
    {
        var changed = single switch
        {
            Msg_S2C_SecretBoss_SingleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            Msg_S2C_PowerBoss_SingleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            Msg_S2C_MountBoss_SingleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            s_c_supremeBoss_singleLeadPanleInfo { singleleadPanleInfo: { } boss } => FieldBoss.Of(boss),
            _ => null,
        };
        // Matched by key alone; a boss that no shown row holds is dropped, not added.
        if (changed is not null) Items.FirstOrDefault(item => item.Boss?.Key == changed.Key).OrNull()?.SetInfo(changed);
    }

    public void FreshCrossServerBossPanel(SC_LeftBossWindow msg, Dictionary<string, DateTimeOffset> dateTimeDic)
    {
        var bosses = msg.LeftBossInfoList.Select(FieldBoss.Of).ToArray();
        // Keys of the shown rows must differ, since ToDictionary throws on a repeat.
        var known = Items.ToDictionary(item => item.Boss?.Key ?? 0);
        // Show resets the scroll position, so rows are updated in place while all keys are known.
        // With rows 1, 2, 3 a message of 2, 3 changes those two and leaves row 1 standing; one
        // that holds 4 fills the list anew.
        if (known.Count == 0 || bosses.Any(boss => !known.ContainsKey(boss.Key))) Show(bosses);
        else foreach (var boss in bosses) known[boss.Key].SetInfo(boss);
    }

    /// <summary>The bosses alone are listed so far.</summary>
    public void ShowNormalMonster(int index) { }

    public void HideSelectEffect() { }

    public void FlyPath(int boss) => Items.FirstOrDefault(item => item.Boss?.Key == boss).OrNull()?.ClickLabel();

    protected override void OnCreate() => this.Listen<int>("SecretBossLeftPanelItemData_Fly", FlyPath);

    private void Show(IEnumerable<FieldBoss?> bosses)
    {
        // OfType also drops the nulls that FieldBoss.Of gives where a boss has no table row.
        Rows.Fill<SecretBossLeftPanelItemData, FieldBoss>(
            itemsParent_grid, SecretBossLeftPanelItem_pref, bosses.OfType<FieldBoss>().OrderBy(boss => boss.Key), (item, boss) =>
                item.SetInfo(boss));
        scrollView_sv.ResetPosition();
    }
}

public sealed partial class SecretBossLeftPanelItemData : Component
{
    public FieldBoss? Boss { get; private set; }

    public void SetInfo(FieldBoss boss)
    {
        Boss = boss;
        name_lbl.Text = JsonDB.Get_mondefDB(boss.Monster)?._name ?? "";
        level_lbl.Text = JsonDB.Get_mondefDB(boss.Monster) is { } row ? Global.GetTotalLevelString(row._lvl, true) : "";
        fresh_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        if (boss.IsUp) ShowUp();
        else Countdown.Start(fresh_lbl, boss.Seconds, ShowUp);
    }

    public void ClickLabel()
    {
        // Place already holds map and point: "12_30_40" with monster 7 gives
        // event:local_goto_12_30_40_7_103.
        if (Boss is { } boss) XmlDataParse.mInstance.OrNull()?.ParseLinkText($"event:local_goto_{boss.Place}_{boss.Monster}_103", "",
            false, 0, false);
    }

    private void ShowUp() => fresh_lbl.Text = Global.GetTip("C_S_B_P_I_D_11590");
}
