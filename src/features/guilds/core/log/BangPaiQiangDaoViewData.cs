using FuBenDisplayInfo;
using Lantern;

namespace DataLibrary;

/// <summary>How the guild's fight against the bandits went.</summary>
public sealed partial class BangPaiQiangDaoViewData : ModelBase
{
    public const string Guild_BangPaiQiangDaoEnd = "Guild_BangPaiQiangDaoEnd";

    public void Result_QiangDaoEndPanelInfo(S_C_GuildRobbersDisplay? news) => UIManager.OpenPanel("factionbanditrank", news);
}
