namespace Lantern;

/// <summary>Guilds, teams, chat, rankings and the auction house.</summary>
public sealed partial class InterClient
{
    /// <summary>Characters of a chat line; longer ones are cut.</summary>
    public static int chatMaxLength = 2047;

    public Dictionary<string, InterGuild> mGuildList { get; set; } = [];
    public List<string> applyGuildNameList = [];
    public Dictionary<int, Country.king_data_node> countryKingDic = [];

    /// <summary>The player's own team, himself included; always the same list.</summary>
    public List<InterGroupMember> mGroupMemberList { get; set; } = [];

    /// <summary>Lines of all channels, oldest first.</summary>
    public List<ChatLine> mChatHistroy { get; set; } = [];

    /// <summary>What links in chat lines point to.</summary>
    public Dictionary<int, object> ChatShowDic = [];

    public int mChartType;
    public int mChartPage;
    public int mChartMyRank;
    public long mChartMyParam;
    public int mCmpLastRank;
    public List<long> mSubParamRank = [];
    public List<ChartRow> mChartData { get; set; } = [];

    public Dictionary<long, LianLingItemData> LingFuItemData_JiShouHang = [];
    public Dictionary<long, ShenBingLianLingItemData> ShenBing_LingFuItemData_JiShouHang = [];
    public Dictionary<long, ConsignmentAuction.SCMsg_Good> mAuctionItemDataDic = [];
    public List<ConsignmentAuction.SCMsg_Event> mAuctionSaleRecordList = [];
    public List<ConsignmentAuction.SCMsg_Event> mAuctionAucRecordList = [];
    public Dictionary<long, bool> mAuctionAttenIDDic = [];
    public Dictionary<long, InterItem> mConsignEquipInfoMsgTb = [];
    public Dictionary<long, Dictionary<string, int>> mConsignEquipStrongMsgDic = [];
    public Dictionary<long, Dictionary<string, int>> mConsignEquipWashPrayMsgDic = [];

    /// <summary>Which view asked, for every auction request that still waits for its answer.</summary>
    public List<AuctionUIPanelState> mReqAuctionDataPanelState = [];
    public long mShowAuctionMsgConsingId;
}

public enum AuctionUIPanelState
{
    BuyPanel = 0,
    AttentionPanel = 1,
    PublicPanel = 2,
    ShelvePanel = 3,
}
