using LogicLibrary;

namespace Lantern;

/// <summary>Skills, shop, wage and what the guild's city yields.</summary>
public sealed partial class BangPaiWelfarePanelView : CustomBehavior
{
    public BangPaiWelfarePanelLogic GetPanelLogic() => ModelManager.Instance.Get<BangPaiWelfarePanelLogic>();

    public void RefreshListItemShow() => Rows.Fill<BpWelfareItemView, GuildWelfareDB>(
        listItem_grid, listItemPrefab, GetPanelLogic().GetGuildWelfareDBs(), (item, row) => item.InitInfoShow(row));

    public void ClosePanel() => UIManager.GetInstance().Close("bangpaiwelfarepanel");

    /// <summary>The answer tells the levels of the buildings, which some entries ask for.</summary>
    protected override void OnCreate()
    {
        ToServer.guild.GuildBuildings();
        RefreshListItemShow();
    }

    private void CloseClick()
    {
        Global.OpenCloseSound();
        ClosePanel();
    }
}
