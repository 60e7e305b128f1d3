using GuildActivity;
using LogicLibrary;

namespace Lantern;

/// <summary>What a guild does together, a card for each.</summary>
public sealed partial class BangPaiActivityPanelView : CustomBehavior
{
    public const string panelName = "bangpaiactivitypanel";
    public const string guildMainPanelName = "unionhallpanel";
    public const int panelUID = 1079;

    private const int TerritoryWar = 1;
    private const float Page = 0.1f;

    /// <summary>Ten steps do not sum up to exactly 1.</summary>
    private const float Inaccuracy = 0.001f;

    /// <param name="param">How far the activities are; without it the cards show only what the tables say.</param>
    public void RefreshPanelInfoShow(S_C_PanelInfo? param) => RefreshListItemShow(param);

    public void RefreshListItemShow(S_C_PanelInfo? param)
    {
        Rows.Fill(listItem_grid, listItemPrefab, JsonDB.GuildActCfgDBDict.Values.OrderBy(row => row._id), (cell, row, _) =>
            cell.Get<BpActivetyItemView>()!.InitInfoShow(listItem_sv, row, row._id == TerritoryWar ? param : null));
    }

    public void ClickLeftBtn()
    {
        if (scrollBar.Value >= Page - Inaccuracy) scrollBar.Value = MathF.Max(0, scrollBar.Value - Page);
    }

    public void ClickRightBtn()
    {
        if (scrollBar.Value <= 1 - Page + Inaccuracy) scrollBar.Value = MathF.Min(1, scrollBar.Value + Page);
    }

    public void CloseClick()
    {
        PlaySound();
        ClosePanel();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<S_C_PanelInfo>(BangPaiActivityPanelLogic.BpAct_RefreshPanel, RefreshPanelInfoShow);
        RefreshListItemShow(null);
        ToServer.GuildActivity.GuildActivityPanel();
    }
}
