using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

/// <summary>The browser of the auction house: which list it shows, and what it does with the answers.</summary>
public sealed partial class AuctionBuyPanelLogic : AuctionLogic<AuctionBuyPanelData>
{
    public const string GoodChosen = "AuctionBuyPanelLogic_ShowItemMsgPanel";
    public const string GoodGone = "AuctionBuyPanelLogic_DeleteItem";
    public const string Selected = "AuctionBuyPanelLogic_TagItemClickEvent";
    public const string TagClicked = "AuctionBuyPanel_Reset";
    public const string SubTagClicked = "AuctionBuyPanel_XZ";
    public const string FilterPicked = "AuctionBuyPanelLogic_SelectMatchBtn";
    public const string FilterClosed = "AuctionBuyPanelLogic_ReleaseMatchItem";

    /// <summary>Values of <see cref="CurState"/>.</summary>
    private const int AllGoods = 1, Category = 2, SubCategory = 3;

    /// <summary>Filters without level and quality.</summary>
    private const int OnSaleFilter = 10000001, OnShowFilter = 10000002;
    private const float EmptyCheck = 2;

    public int mReqItemType;
    public int mReqParamType;
    public int CurState = AllGoods;

    /// <summary>False while a whole category is shown: its pages are asked for by <see cref="TypeArr"/>.</summary>
    public bool isclick = true;
    public string[] TypeArr = [];
    public Node? mRetrivePanel;

    private NotEnoughTipsData? noItemTipsData;

    private AuctionUIPanelState State => mData.uiPanelState;

    private bool IsFollowedList => State == AuctionUIPanelState.AttentionPanel;

    private int PlainFilter => State == AuctionUIPanelState.BuyPanel ? OnSaleFilter : OnShowFilter;

    private static string SearchPrompt => Global.GetTip("TIP_AUCTIONBUYPANEL_DEFAULTTEXT");

    public void Start()
    {
        if (State == AuctionUIPanelState.ShelvePanel)
        {
            mData.mNoItemTips.SetActive(false);
            noItemTipsData = Global.uiMsgReceive.OrNull()?.AddNotEnoughTips("", mData.mNoItemTips).OrNull()?.Get<NotEnoughTipsData>();
        }
        ToServer.consign.AuctionHouseOpened();
        Auction.Owners.Add(State);
        mData.mSearchInput.DefaultText = SearchPrompt;
        mData.mItemScrollBar.Changed = ItemScrollBarOnChange;
        InitData(true);
        Auction.Frame(Global.GetTip("Buy_tip"), mData.mBgParent, mData.CloseItemMsgPanel, 614, 354, atOnce: false);
        if (!IsFollowedList) mData.Every(EmptyCheck, EmptyCheck, CheckRefreshItem);
        UIManager.GetInstance().ChangeInternalLayer(mData.mItemMsgPanel, 20, -500);
        mData.readFirst.Node.OnClick(HoldPlace);
    }

    public void OnDestroy()
    {
        if (My.HasSession) ToServer.consign.AuctionHouseClosed();
        Auction.Post(Auction.CloseMaterialTip);
        Global.Auction_IsSameClick("");
    }

    /// <summary>Asks for the list that the panel begins with.</summary>
    public void InitData(bool InitBool)
    {
        if (InitBool && State is AuctionUIPanelState.BuyPanel or AuctionUIPanelState.PublicPanel) BuildTags();
        mData.Atten_go.SetActive(IsFollowedList);
        var list = State == AuctionUIPanelState.BuyPanel ? Auction.BuyList : Auction.ShownList;
        var request = new CSMsg_Get_Goods_Req { iType = list, iPage = 1 };
        if (IsFollowedList)
        {
            mData.mSearchInput.Node.Parent!.SetActive(false);
            mData.mNoItemTips.SetActive(true);
            (request.iType, request.iTypeParam) = (Auction.FollowedList, OnShowFilter);
        }
        noItemTipsData.OrNull()?.SetTips(Global.GetTip("TIP_AUCTIONBUYPANEL_NOPUBLICITYITEMS"), "");
        mData.mHelpBtn.SetActive(true);
        (mReqItemType, mReqParamType) = (request.iType, 0);
        Auction.AskGoods(State, request);
        mData.table_go.Reposition();
        mData.mTagScrollView.ResetPosition();
    }

    public void ClickRefreshBtn()
    {
        if (mReqItemType <= 0 || !mData.mItemSV.Node.ActiveSelf) return;
        ResetData(false);
        LoggerHelper.Debug("市场==刷新==state==" + CurState);
        AskPage(1);
    }

    /// <summary>For scripts. An empty box shows its prompt by itself, once nobody types into it.</summary>
    public void SearchInputSubmit() { }

    public void StartSearch()
    {
        var name = mData.mSearchInput.Value;
        if (name.Length == 0 || name == SearchPrompt) Global.Alert(Global.GetTip("TIP_AUCTIONBUYPANEL_SEARCHFORTIPS"));
        else if (Named(name) is not { } row) Global.Alert(Global.GetTip("TIP_AUCTIONBUYPANEL_NOITEMSTIPS"));
        else if (row._tag_items_type == 0) Global.Alert(Global.GetTip("TIP_AUCTIONBUYPANEL_CANNOTSELLTIPS"));
        else
        {
            ResetData(true);
            HideFilters();
            // The category that was chosen before has no say in later pages, and can be chosen again.
            (mReqItemType, mReqParamType, isclick, CurState) = (row._item_id, 0, true, SubCategory);
            Global.Auction_IsSameClick("");
            AskPage(1);
        }
    }

    public void ShowRetrievePanel()
    {
        if (mRetrivePanel) return;
        ShowBrowser(false);
        mRetrivePanel = Auction.Make<AuctionRetrievePanelData>(mData.mAuctionRetrievePrefab, mData.Node).Node;
        mRetrivePanel.Need<Panel>().Depth = mData.Node.Need<Panel>().Depth + 10;
    }

    public void CloseRetrievePanel()
    {
        if (!mRetrivePanel) return;
        ShowBrowser(true);
        mRetrivePanel.Destroy();
        mRetrivePanel = null;
        ClickRefreshBtn();
    }

    public string[] GetArr() => TypeArr;

    /// <summary>Later pages are those of these sub-categories together.</summary>
    public void SetArr(string[] types) => (TypeArr, isclick) = ([.. types], false);

    public int Rstate() => CurState;

    public void SetState(int state) => CurState = state;

    public bool RClickState() => isclick;

    public void ShowHelpPanel() => Global.ShowHelp(Auction.Help);

    public void CommonLuaMsg(object? answer)
    {
        var talk = Auction.TalkOf(answer);
        var page = talk == AuctionTalk.Page ? Auction.Read<SCMsg_Goods_Ntfy>(answer) : null;
        if (talk == AuctionTalk.Followed) Auction.ClaimFollowed();
        else if (!Auction.Claim(State))
        {
            if (mItemDic.Count == 0 && mData.mMainPanel.Active)
            {
                LoggerHelper.Debug("刷新数据");
                ClickRefreshBtn();
            }
        }
        else if (page is not null) TakePage(page);
        else Take(talk, answer);

        if (talk == AuctionTalk.Wanted) MarkWanted(Auction.Read<SCMsg_RunBusinessRedPoint>(answer));
        if (page is not null) ShowEmpty(page is { iPage: 1, goods: [] } && mPageIdDic.Count == 0);
    }

    protected override void Bind()
    {
        mData.LogicStart = _ => Start();
        mData.LogicOnDestroy = _ => OnDestroy();
        mData.LogicClickRefreshBtn = _ => ClickRefreshBtn();
        mData.LogicStartSearch = _ => StartSearch();
        mData.LogicSearchInputSubmit = _ => SearchInputSubmit();
        mData.LogicShowRetrievePanel = _ => ShowRetrievePanel();
        mData.LogicCloseRetrievePanel = _ => CloseRetrievePanel();
        mData.LogicReqMaxPriceGet = _ => ReqMaxPriceGet();
        mData.LogicCloseItemMsgPanel = _ => CloseItemMsgPanel();
        mData.LogicShowOneMatch = _ => ShowMatch(1);
        mData.LogicShowTwoMatch = _ => ShowMatch(2);
        mData.LogicShowHelp = _ => ShowHelpPanel();
        mData.LogicShowItemTips = _ => ShowBuyItemTips();
        mData.Listen<object?>(Auction.Answer, CommonLuaMsg);
        mData.Listen<SCMsg_Good?>(GoodChosen, ShowItemMsgPanel);
        mData.Listen("AuctionBuyPanelLogic_CloseItemMsgPanel", OthernCloseItemMsgPanel);
        mData.Listen<long>(GoodGone, DeleteItem);
        mData.Listen<Dictionary<string, object?>>(Selected, TagItemClickEvent);
        mData.Listen(TagClicked, AuctionBuyPanel_Reset);
        mData.Listen<object?>(SubTagClicked, SetXZ_Parent);
        mData.Listen<object?>(FilterPicked, SelectMatchBtn);
        mData.Listen(FilterClosed, ReleaseMatchItem);
        // Cards keep their places while pages come and go, so the grid only gives their size.
        mData.mItemParent.Enabled = false;
        if (!Global.IsVietnam()) return;
        mData.mSearchInput.CharacterLimit = 30;
        if (mData.mSearchInput.Label is { } label) (label.Overflow, label.Width, label.Height) = (Overflow.ShrinkContent, 180, 16);
    }

    /// <summary>The box takes 15 letters, so a full box also finds the longer name that begins with them.</summary>
    private static itemdefDB? Named(string name) =>
        JsonDB.itemdefDBDict.Values.FirstOrDefault(row => row._name == name)
        ?? JsonDB.itemdefDBDict.Values.FirstOrDefault(row =>
            name.Length == AuctionBuyPanelData.LongestSearch && row._name.StartsWith(name, StringComparison.Ordinal));

    private void Take(AuctionTalk talk, object? answer)
    {
        switch (talk)
        {
            case AuctionTalk.Changed or AuctionTalk.FollowedChanged:
                CloseItemMsgPanel();
                CellOf(Auction.Read<SCMsg_Good>(answer).Id()).OrNull()?.RefreshData();
                break;
            case AuctionTalk.Counts:
                ShowCounts(Auction.Read<SCMsg_Goods_Putaway_Num>(answer));
                break;
            case AuctionTalk.Following or AuctionTalk.NotFollowing:
                var id = (long)Auction.Read<CSMsg_Attention>(answer).dConsignmentItemID;
                CellOf(id).OrNull()?.SetAttentionState(talk == AuctionTalk.Following);
                break;
            case AuctionTalk.Details:
                TakeDetails((long)Auction.Read<CSMsg_Get_Item_Info>(answer).dConsignmentItemID);
                break;
        }
    }

    /// <summary>Any page of the list that is shown, with its filter.</summary>
    private void AskPage(int page)
    {
        if (!isclick) mReqItemType = Auction.CategoriesList;
        if (mReqParamType == 0) mReqParamType = PlainFilter;
        var request = new CSMsg_Get_Goods_Req { iType = mReqItemType, iPage = page, iTypeParam = mReqParamType };
        if (!isclick) request.aConsignmentItemID.AddRange(TypeArr.Select(id => id.QXToDouble()));
        Auction.AskGoods(State, request);
    }

    private void CheckRefreshItem()
    {
        if (mItemDic.Count == 0 && mData.mItemSV.Node.Active) ClickRefreshBtn();
    }

    private void ShowEmpty(bool empty)
    {
        mData.mNoItemTips.SetActive(empty);
        mData.NoItem_go.SetActive(empty && State != AuctionUIPanelState.ShelvePanel);
        if (empty) noItemTipsData.OrNull()?.SetTips(Global.GetTip("TIP_AUCTIONBUYPANEL_NOATTENTIONITEMS"), "");
    }

    private void ShowBrowser(bool shown)
    {
        mData.mMainPanel.SetActive(shown);
        mData.mShowRetrieveBtn.SetActive(shown);
        mData.mRetrieveBackBtn.SetActive(!shown);
    }
}
