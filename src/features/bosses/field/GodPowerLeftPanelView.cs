/*
 * Fills a grid with one row for each god-power boss, ordered by its id, and makes a tap on a row a
 * link that leads there. FreshPanel hands each boss to InitData, which keeps the table row for
 * ItemClick and shows either the ready text or a countdown that ends in it.
 */
using GodPowerEquip;
using Lantern.Engine;

namespace Lantern;

/// <summary>The god-power bosses of the map in place of the quests. A tap leads to one of them.</summary>
public sealed partial class GodPowerLeftPanelView : CustomBehavior, IGodPowerLeftPanel
{
    public void SettingSelfPanel(int depth)
    {
        Node.Need<Panel>().Depth = depth + 1;
        item_sv.Node.Need<Panel>().Depth = depth + 2;
    }

    public void FreshPanel(S_C_LeadPanelData data) =>
        Rows.Fill(item_grid, GodPowerLeftItem_pref, data.list.OrderBy(boss => boss.nBossId), (GodPowerLeftItemView row, GodBossStu boss) => row.InitData(boss));
}

public sealed partial class GodPowerLeftItemView : Component
{
    private GodPowerBossDB? bossDB;

    public void InitData(GodBossStu info)
    {
        bossDB = JsonDB.Get_GodPowerBossDB(info.nBossId);
        bossName_lbl.Text = bossDB?._name ?? "";
        // A countdown begun by an earlier call must stop, or it could write over what this one
        // shows.
        time_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        if (info.nIsRefresh < 1) ShowUp();
        else Countdown.Start(time_lbl, info.nReliveTime, ShowUp);
    }

    public void ItemClick()
    {
        if (bossDB is { } row) XmlDataParse.mInstance.OrNull()?.ParseLinkText($"event:local_goto_{row._mapId}_{row._pos._key}_{row._pos._value}_{row._bossId}_103", "", false, 0, false);
    }

    private void ShowUp() => time_lbl.Text = Global.GetTip("C_S_B_P_I_D_11590");
}
