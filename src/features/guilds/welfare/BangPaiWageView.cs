using DataLibrary;
using guildpack;

namespace Lantern;

/// <summary>What the guild pays the player for the week before.</summary>
public sealed partial class BangPaiWageView : CustomBehavior
{
    private const int Help = 207;
    private const int Width = 633, Height = 377;

    /// <summary>None until the first answer.</summary>
    public S_C_GuildBonusPanel? panelData;

    public void UpdataPanel(S_C_GuildBonusPanel? news)
    {
        if (news is null) return;
        panelData = news;
        SetData();
    }

    public void UpdataWage(S_C_GetBonusSucc? news)
    {
        if (panelData is null || news is null) return;
        panelData.nBonus = news.nBonus;
        SetData();
    }

    public void SetData()
    {
        if (panelData is not { } wage) return;
        canGetWage_lbl.Text = $"{Math.Max(0, wage.nBonus)}";
        Global.SetGrey(getWage_go.Get<Sprite>(), wage.nBonus < 1);
        bangPaiAllWage_lbl.Text = $"{wage.nLastWeekTotalBonus}";
        weekcontribute_lbl.Text = $"{wage.nLastWeekDonation}";
        oldContribute_lbl.Text = $"{wage.nHistoryDonation}";
    }

    public void HelpBtnClick() => Global.ShowHelp(Help);

    /// <summary>The server says why there is nothing.</summary>
    public void GetWageClick() => ToServer.guild.CollectGuildWage();

    public void Close() => UIManager.GetInstance().Close("bangpaiwage");

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("B_P_G_Z"), Close, Width, Height);
        this.Listen<S_C_GuildBonusPanel?>(GuildSystemViewData.Guild_WagePanel, UpdataPanel);
        this.Listen<S_C_GetBonusSucc?>(GuildSystemViewData.Guild_GetWage, UpdataWage);
        ToServer.guild.GuildWage();
    }
}
