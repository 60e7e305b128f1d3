/*
 * Shows the result of a bandit raid: totals on top and a sortable list of members below. OnCreate
 * builds the table and gives it CreatItem as the way to draw its rows, so it must run before Init,
 * which takes the server's message, writes the totals and hands the list to the table.
 */
using FuBenDisplayInfo;

namespace Lantern;

/// <summary>Who drove off how many bandits, and what it brought him.</summary>
public sealed partial class FactionBanditRankView : CustomBehavior
{
    public const string panelName = "factionbanditrank";

    private const int Width = 725, Height = 558;

    public S_C_GuildRobbersDisplay? panelData { get; private set; }

    private SortedTable<GuildRobbersDisplayNode> table = null!;

    public override void Init(object? param)
    {
        // Any other parameter, null included, leaves the panel as it is.
        if (param is not S_C_GuildRobbersDisplay end) return;
        panelData = end;
        LoggerHelper.Debug("帮派强盗==nCostTime-->" + end.nCostTime);
        SetData(end);
        table.Show(end.list);
        // Guild contribution is the order the list opens with.
        table.SortBy(bangGongSort_go);
    }

    public void SetData(S_C_GuildRobbersDisplay end)
    {
        allJiSha_lbl.Text = end.nKillNum.ToString();
        // Seconds are split into hours, minutes and seconds: 3725 gives 1, 2 and 5.
        timeNum_lbl.Text = TimeFormatHelper.TimeToDisplay(end.nCostTime / 3600, end.nCostTime % 3600 / 60, end.nCostTime % 60);
    }

    public void CreatItem(IReadOnlyList<GuildRobbersDisplayNode> rows)
    {
        Rows.Fill(itemGrid_grid, rankItem_pre, rows, (cell, row, i) =>
        {
            var line = cell.Get<JiShaRankItemView>()!;
            line.Init(row.sName ?? "", row.nKillNum, row.nAddExp, row.nAddGuildDonate);
            // The place is asked of the table, since the index i only tells where the row is drawn
            // under the current sorting.
            RankPlace.Show(line.place_go, table.PlaceOf(i));
        });
        item_sv.ResetPosition();
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("FactionBandit_Title_Tip"), Width, Height);
        table = new SortedTable<GuildRobbersDisplayNode>(CreatItem)
            .Column(jiShaSort_go, row => row.nKillNum, greatestFirst: false)
            .Column(expSort_go, row => row.nAddExp, greatestFirst: false)
            .Column(bangGongSort_go, row => row.nAddGuildDonate);
    }

    private void GuanBiClick()
    {
        PlaySound();
        Close();
    }
}
