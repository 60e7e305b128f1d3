using FuBenDisplayInfo;
using Lantern;

namespace DataLibrary;

/// <summary>Hands the end of a bandit raid to its ranking.</summary>
public sealed class BangPaiQiangDaoViewData : ModelBase
{
    public const string ProtoName = "";
    public const string Guild_BangPaiQiangDaoEnd = "Guild_BangPaiQiangDaoEnd";

    public void Result_QiangDaoEndPanelInfo(S_C_GuildRobbersDisplay? end)
    {
        if (end is not null) UIManager.OpenPanel(FactionBanditRankView.panelName, end);
    }
}
