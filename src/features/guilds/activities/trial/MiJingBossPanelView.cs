using GuildActivity;
using LogicLibrary;

namespace Lantern;

/// <summary>The warden of the guild's trial has fallen: who hurt it most, and what that brings.</summary>
public sealed partial class MiJingBossPanelView : CustomBehavior
{
    public const string panelName = "mijingbosspanel";

    public override void Init(object? param)
    {
        if (param is not S_C_GuildSecretPlaceKillBossDisplayer news) return;
        RefreshItemListShow(news);
        RefreshOtherInfoShow(news);
        RefreshGetWinItemShow(news);
    }

    /// <summary>Whoever struck the last blow stands above them all.</summary>
    public void RefreshItemListShow(S_C_GuildSecretPlaceKillBossDisplayer news)
    {
        List<GuildSecretPlaceRankNode> rows = [.. news.rankInfo.OrderBy(one => one.nRank)];
        var killer = news.killerInfo is { sName.Length: > 0 };
        if (killer) rows.Insert(0, news.killerInfo!);
        Rows.Fill(listItem_grid, listItemPrefab, rows, (cell, row, i) =>
            cell.Get<MJBossListItemView>()!.InitShowInfo(listItem_sv, row, killer && i == 0));
        listItem_sv.ResetPosition();
    }

    public void RefreshOtherInfoShow(S_C_GuildSecretPlaceKillBossDisplayer news)
    {
        var own = Took(news) ? news.myInfo : null;
        myDamage_lbl.Text = Global.GetTip("BpAct_MiJing_2", own?.nDmg ?? 0);
        myRank_lbl.Text = Global.GetTip("BpAct_MiJing_3", own?.nRank ?? 0);
    }

    public void RefreshGetWinItemShow(S_C_GuildSecretPlaceKillBossDisplayer news)
    {
        var terms = ModelManager.Instance.Get<BangPaiActivityPanelLogic>().GetGuildSecretPlaceCfgDB(1);
        var award = Took(news) && terms is not null ? AwardText.OfRank(terms._rankAwards, news.myInfo!.nRank) : "";
        rankWinNo_lbl.Text = killWinNo_lbl.Text = award.Length == 0 ? Global.GetTip("BpAct_MiJing_4") : "";
        if (award.Length == 0) return;
        Show(rankWinItem_tf, award);
        Show(killWinItem_tf, terms!._killAwards);
    }

    public void MaskCloseClick() => ClosePanel();

    public void ConfirmClick()
    {
        PlaySound();
        ClosePanel();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    private static bool Took(S_C_GuildSecretPlaceKillBossDisplayer news) => news.myInfo is { sName.Length: > 0, nDmg: > 0 };

    /// <summary>Of several the first counts.</summary>
    private static void Show(Node place, string award)
    {
        if (AwardText.Read(award).FirstOrDefault() is { } first) ItemCell.Show(place, first.typeId, first.num);
    }
}
