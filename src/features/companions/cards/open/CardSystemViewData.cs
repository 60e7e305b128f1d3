/*
 * Stands between the card panels and the server, and keeps lookup tables from cards and chapters
 * to fates. A panel calls a Send method, which only passes the question to ToServer and returns
 * nothing; the answer comes in through an Update or Result method, which sends it on unchanged
 * through MsgDispatch under one of the message names below. Panels therefore meet the answers by
 * message name and not by return value. The fate tables are built from JsonDB when they are first
 * asked for and then kept.
 */
using CardSystem;
using Lantern;
using shopsystem;

namespace DataLibrary;

/// <summary>Asks for all that concerns cards, tells their panels the answers, and knows which fates a card belongs to.</summary>
public sealed class CardSystemViewData : ModelBase
{
    public const string ProtoName = "CardSystem";
    public const string ProtoName_Shop = "shop";

    // Answers

    public const string CardCollect_OpenInfo = "CardCollect_OpnelInfo";
    public const string CardFate_OpenInfo = "CardFate_OpenInfo";
    public const string CardFate_ActiveResult = "CardFate_ActiveResult";
    public const string CardBag_OpenItemInfo = "CardBag_OpenItemInfo";
    public const string Card_DecompositionInfo = "Card_DecompositionInfo";
    public const string Card_CompoundInfo = "Card_CompoundInfo";
    public const string CardTravel_OpenInfo = "CardTravel_OpenInfo";
    public const string CardTravel_PlayInfo = "CardTravel_PlayInfo";
    public const string CardShop_OpenInfo = "CardShop_OpenInfo";
    public const string CardShop_BuyInfo = "CardShop_BuyInfo";
    public const string Card_OneKeyResolve = "Card_OneKeyResolve";

    // What the panels tell each other

    public const string Card_RefreshGouAnimState = "Card_RefreshGouAnimState";
    public const string CardSelectFateItem = "CardSelectFateItem";
    public const string CardSelectCardItem = "CardSelectCardItem";
    /// <summary>
    /// SolvePanelView sends it after a request as well as on a plain close, so it does not tell
    /// whether anything was asked for.
    /// </summary>
    public const string CardResolveCloseBtn = "CardResolveCloseBtn";
    /// <summary>
    /// GetTheCardPanelView sends it from both its sure and its close button, once the reveal has
    /// been ended.
    /// </summary>
    public const string CardGetCardCloseBtn = "CardGetCardCloseBtn";

    /// <summary>The fates of the chapter that is open, in the order in which they are listed.</summary>
    public static readonly List<UtilCardFateParam> paramList = [];

    /// <summary>
    /// An empty dictionary means not built yet in all three of these. This one and dbDic are filled
    /// together by SetFateDic, the beauties' one by SetJhFateDbDic alone.
    /// </summary>
    private readonly Dictionary<int, List<int>> cardFateDbDic = [];
    private readonly Dictionary<int, List<int>> cardJhFateDbDic = [];
    private readonly Dictionary<int, List<card_fateDB>> dbDic = [];

    private bool gouAnimState;

    /// <summary>Drawn cards are shown at once.</summary>
    public bool GetGouAnimState
    {
        get => gouAnimState;
        set
        {
            // Stored before the message goes out, so that a listener that reads the property gets
            // the new value. The message is sent even if the value is the same as before.
            gouAnimState = value;
            MsgDispatch.SendMsg(Card_RefreshGouAnimState);
        }
    }

    public static string GetLetterName(int quality) => QualityLetter.Alone(quality);

    // Fates

    /// <summary>By chapter.</summary>
    public Dictionary<int, List<card_fateDB>> GetDBDic()
    {
        // Whichever of this getter and GetCardFateDbDic comes first builds both tables. The caller
        // gets the kept dictionary itself, so changing it changes what later callers see.
        if (dbDic.Count == 0) SetFateDic();
        return dbDic;
    }

    /// <summary>The keys of its fates by card.</summary>
    public Dictionary<int, List<int>> GetCardFateDbDic()
    {
        if (cardFateDbDic.Count == 0) SetFateDic();
        return cardFateDbDic;
    }

    /// <summary>The keys of the beauties' fates by card.</summary>
    public Dictionary<int, List<int>> GetJhFateDbDic()
    {
        if (cardJhFateDbDic.Count == 0) SetJhFateDbDic();
        return cardJhFateDbDic;
    }

    public void SetFateDic()
    {
        // File only appends, so without clearing, a second call would list each fate twice. The
        // dictionaries are emptied and not replaced, so references handed out earlier show the
        // rebuilt content.
        cardFateDbDic.Clear();
        dbDic.Clear();
        foreach (var (key, row) in JsonDB.card_fateDBDict)
        {
            // A fate with key 7 that needs "11;12" is filed under card 11 and under card 12, each
            // time as 7.
            foreach (var card in StringHelper.SplitString(row._active_need_card, ';')) File(cardFateDbDic, card.QXToInt(), key);
            File(dbDic, row._chapter_id, row);
        }
    }

    public void SetJhFateDbDic()
    {
        // Unlike SetFateDic, a second call does not rebuild: once something is filed it returns,
        // which also keeps the keys from being appended twice.
        if (cardJhFateDbDic.Count > 0) return;
        foreach (var (key, row) in JsonDB.Beauty_FateDBDict)
        {
            // Entries are parted by '|', and only what stands before the first ';' of an entry is
            // the card. From "31;2|32;1" the fate is filed under 31 and 32, and the rest is not
            // used here.
            foreach (var card in StringHelper.SplitString(row._cy_card, '|')) File(cardJhFateDbDic, card.Split(';')[0].QXToInt(), key);
        }
    }

    // Requests

    public void Send_CollectOpenPanel() => ToServer.CardSystem.CardCollection();

    public void Send_FateOpenPanel(int chapterId) =>
        ToServer.CardSystem.FatesOfChapter(new() { chapterId = chapterId });

    public void Send_FateActiveBtn(int chapterId, int fateId) =>
        ToServer.CardSystem.ActivateFate(new() { chapterId = chapterId, fateId = fateId });

    public void Send_BagItemOpenPanel(int cardItemId) =>
        ToServer.CardSystem.DetailsOfCardItem(new() { cardItemId = cardItemId });

    /// <summary>
    /// SolvePanelView calls this with its itemId and the chosen Num when its type is Resolve, and
    /// Send_CardCompound otherwise.
    /// </summary>
    public void Send_CardDecompositionBtn(int cardItemId, int num) =>
        ToServer.CardSystem.DecomposeCards(new() { cardItemId = cardItemId, num = num });

    public void Send_CardCompound(int cardItemId, int num) =>
        ToServer.CardSystem.ComposeCard(new() { cardItemId = cardItemId, num = num });

    public void Send_CardTravelOpenPanel() => ToServer.CardSystem.CardTravelState();

    /// <summary>
    /// GetTheCardPanelView repeats a draw by sending the tp and subTp of the answer it is showing.
    /// </summary>
    public void Send_CardTravelPlay(int tp, int subTp) =>
        ToServer.CardSystem.PlayCardTravel(new() { tp = tp, subTp = subTp });

    public void Send_OneKeyResolveCard() => ToServer.CardSystem.DecomposeAllSpareCards();

    public void Send_CardShopOpenPanel(int shopType) =>
        ToServer.shop.GoodsOfPersonalShop(new() { shopType = shopType });

    public void Send_CardShopBuy(int shopType, int itemIndex) =>
        ToServer.shop.BuyPersonalShopGoods(new() { shopType = shopType, itemIndex = itemIndex });

    public void Send_CardShopRefresh(int shopType) => ToServer.shop.NewGoodsInPersonalShop(new() { shopType = shopType });

    // Answers

    public void Update_CollectOpenInfo(s_c_card_base_data told) => MsgDispatch.SendMsg(CardCollect_OpenInfo, told);

    public void Update_FateOpenInfo(s_c_card_fate_data told) => MsgDispatch.SendMsg(CardFate_OpenInfo, told);

    public void Result_FateActiveInfo(s_c_card_active_fate told) => MsgDispatch.SendMsg(CardFate_ActiveResult, told);

    public void Result_BagItemInfo(s_c_card_tips_info told) => MsgDispatch.SendMsg(CardBag_OpenItemInfo, told);

    public void Result_CardDecompositionInfo(s_c_card_decompose told) => MsgDispatch.SendMsg(Card_DecompositionInfo, told);

    public void Result_CardCompound(s_c_card_fusion told) => MsgDispatch.SendMsg(Card_CompoundInfo, told);

    public void Update_CardTravelOpenInfo(s_c_card_jhTrain_data told) => MsgDispatch.SendMsg(CardTravel_OpenInfo, told);

    public void Result_CardTravelPlayInfo(s_c_card_jhTrain_lottery told) => MsgDispatch.SendMsg(CardTravel_PlayInfo, told);

    /// <summary>
    /// This answer carries no data, so listeners learn only that it has happened.
    /// </summary>
    public void Result_OneKeyResolve() => MsgDispatch.SendMsg(Card_OneKeyResolve);

    public void Update_CardShopOpenInfo(s_c_pShop_base_data told) => MsgDispatch.SendMsg(CardShop_OpenInfo, told);

    public void Result_CardBuyInfo(s_c_pShop_buy told) => MsgDispatch.SendMsg(CardShop_BuyInfo, told);

    private static void File<T>(Dictionary<int, List<T>> lists, int key, T entry)
    {
        // The new list is put into the dictionary and into the local variable at once, so the Add
        // below reaches the stored list whether it was there before or not.
        if (!lists.TryGetValue(key, out var list)) lists[key] = list = [];
        list.Add(entry);
    }
}
