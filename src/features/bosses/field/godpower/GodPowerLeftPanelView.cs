/*
 * Keeps the list of god-power bosses, the chosen one and the energy display in step with the
 * server's data. FreshPanel sorts and fills the rows, then restores the choice or takes the target
 * noted in the panel logic. Taps arrive as a message from the row and end in
 * SelectGodPowerBossLeftItem, which moves the marker and starts the walk. Energy comes with the
 * list or alone in an update message, and a countdown runs to the next point while it is not full.
 */
using DataLibrary;
using GodPowerEquip;

namespace Lantern;

/// <summary>The bosses of god power on the player's map, and the energy that they take.</summary>
public sealed partial class GodPowerLeftPanelView : CustomBehavior, IGodPowerLeftPanel
{
    private const int Walking = 1, Public = 1;
    private const int NewsBeside = 50;

    public S_C_LeadPanelData? panelData;
    public GodPowerLeftItemView? selectItem;
    public readonly List<GodPowerLeftItemView> itemList = [];

    private static GodPowerEquipPanelLogic Logic => ModelManager.Instance.Get<GodPowerEquipPanelLogic>();

    /// <param name="depth">Of the panel around it.</param>
    public void SettingSelfPanel(int depth)
    {
        if (Node.Get<Panel>() is { } own) own.Depth = depth + 1;
        item_sv.Panel.Depth = depth + 2;
    }

    public void FreshPanel(S_C_LeadPanelData panel_data)
    {
        panelData = panel_data;
        mapName_lbl.Text = Global.MapRow?._mapname ?? "";
        // Needs at least two parts: "30;100" shows 30/100, anything shorter leaves the old number.
        if (panel_data.sEnergyData?.Split(';') is [var energy, var most, ..]) ShowEnergy(energy, most);
        panel_data.list.Sort(SortItem);
        // Read before the fill, since InitData may give the same row another boss; the choice
        // follows the id, not the row.
        var chosen = selectItem.OrNull()?.GetBossDB()?._bossId;
        Rows.Fill(item_grid, GodPowerLeftItem_pref, panel_data.list, (row, boss, index) =>
        {
            var item = row.Get<GodPowerLeftItemView>()!;
            // Adds a row only when its index is first reached: with 3 kept, index 3 is added, 0 to
            // 2 are not. This relies on Rows.Fill reusing rows in order.
            if (index == itemList.Count) itemList.Add(item);
            item.InitData(boss);
        });
        var again = chosen is null ? null : Row(chosen.Value);
        // Selecting also sets out, so a refresh with a remembered boss walks there again.
        if (again) SelectGodPowerBossLeftItem(again);
        else if (Logic.lastSelectTargetBossId is not 0 and var target && Row(target) is { } wanted)
        {
            SelectGodPowerBossLeftItem(wanted);
            item_sbar.Value = Global.GetScrollBarValue(item_grid, item_sv, wanted.Node);
        }
        ShowNextEnergy(panel_data);
    }

    /// <summary>Marks a boss and walks there.</summary>
    public void SelectGodPowerBossLeftItem(object? param)
    {
        // The item comes through a message as a plain object, so its type is checked here, and a
        // destroyed row is ignored.
        if (param is not GodPowerLeftItemView { Destroyed: false } item) return;
        selectItem = item;
        itemSelect_tf.SetParent(item.Node);
        (itemSelect_tf.LocalPosition, itemSelect_tf.LocalScale) = (default, new(1));
        itemSelect_tf.SetActive(true);
        GotoTarget();
    }

    public void GotoTarget()
    {
        if (selectItem.OrNull()?.GetBossDB() is not { } boss) return;
        DisplayMap.CrossAutoFindRoad(
            boss._mapId, boss._pos._key, boss._pos._value, boss._bossId.ToString(), Walking, FindCountryType.None, false, false);
    }

    public static int SortItem(GodBossStu left, GodBossStu right) => left.nBossId.CompareTo(right.nBossId);

    public void AddEnergyClick() => GodPowerPurchase.Ask();

    protected override void OnCreate()
    {
        this.Listen<object?>(GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSLEFTITEM, SelectGodPowerBossLeftItem);
        // A purchase brings no new list.
        this.Listen<S_C_RefreshEnergyData>(GodPowerEquipPanelLogic.UPDATE_ENERGY_DATA, energy =>
        {
            // The maximum is taken from the logic's own data; without that the display stays as it
            // is.
            if (Logic.godPowerEquipData is not { } own) return;
            ShowEnergy(energy.nEnergy.ToString(), own.nEnergyMax.ToString());
            if (energy.nEnergy >= own.nEnergyMax) StopWaiting();
        });
        LeftTopControllerView.Instance.OrNull()?.notice_go.QXSetX(NewsBeside);
    }

    protected override void OnDestroy() => LeftTopControllerView.Instance.OrNull()?.notice_go.QXSetX(0);

    /// <summary>
    /// Hidden rows stay in itemList with their last boss, so only active ones may match.
    /// </summary>
    private GodPowerLeftItemView? Row(int boss) => itemList.Find(item => item.Node.ActiveSelf && item.GetBossDB()?._bossId == boss);

    private void ShowEnergy(string energy, string most) => energyNum_lbl.Text = $"[CC8D63]{energy}[FFFEEF]/{most}";

    private void StopWaiting()
    {
        getEnergyTime_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        getEnergyTime_lbl.Text = "";
    }

    /// <summary>Until the next point of energy; whoever has all of it waits for nothing.</summary>
    private void ShowNextEnergy(S_C_LeadPanelData data)
    {
        StopWaiting();
        if (Logic.godPowerEquipData is not { } own || own.nEnergy >= own.nEnergyMax || data.nGap <= 0
            || JsonDB.Get_GodPowerEquipPublicDB(Public) is null) return;
        Countdown.Start(getEnergyTime_lbl, data.nGap, () => getEnergyTime_lbl.Text = "",
            left => $"({TimeFormatHelper.Second2Display(left, false)})");
    }
}
