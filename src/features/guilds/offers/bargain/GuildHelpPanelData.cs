using GameActivity2;

namespace Lantern;

/// <summary>A shop whose prices fall with every friend who helps, and the list of friends who could use help.</summary>
public sealed partial class GuildHelpPanelData : CustomBehavior
{
    private const int BargainList = 201342;
    private const int Help = 202;
    private const string selectBtnName = "img_smhdbqxz", unSelectBtnName = "img_smhdbq";

    public readonly List<guildShopItemData> shopList = [];
    public readonly List<guildListItemData> helpList = [];
    public s_c_guildAssist_bargain_list? bargainInfo;

    /// <summary>How often the player may still help today.</summary>
    public int canHelp;

    /// <summary>Runs from the first answer on.</summary>
    public Countdown? co;

    public int time => co ? co.SecondsLeft : 0;

    /// <param name="param">201342 begins with the friends, anything else with the shop.</param>
    public override void Init(object? param)
    {
        if (param is null) return;
        if (param is BargainList) ListClick();
        else ShopClick();
    }

    /// <summary>What can be bought comes first, and of that what is cheapest for its kind.</summary>
    public int ComparedItem(GuildAssistShopItem left, GuildAssistShopItem right)
    {
        return Order(left).CompareTo(Order(right));

        (int, float, int) Order(GuildAssistShopItem goods) => (ChangeState(goods.remainBuyNum), -Progress(goods), goods.itemNo);
    }

    public int ChangeState(int remainBuyNum) => remainBuyNum < 1 ? 2 : 1;

    public void ShopClick()
    {
        if (!Choose(shop_btn, shop_go)) return;
        SetHelpDownTip();
        ToServer.GameActivity.GuildHelpShop();
        shopItem_sv.ResetPosition();
    }

    public void ListClick()
    {
        if (!Choose(list_btn, list_go)) return;
        ToServer.GameActivity.OpenHelpRequests();
        listItem_sv.ResetPosition();
    }

    public void SetHelpDownTip() => helpNum_lbl.Text = Global.GetTip("GUILD_HELP_DOWNTIP");

    public void SetHelpCount() => helpNum_lbl.Text = Global.GetTip("GUILD_HELPNUM", canHelp);

    public void HelpClick() => Global.ShowHelp(Help);

    public void CreatLog()
    {
        Rows.Fill(log_grid, logItem_lbl.Node, bargainInfo?.records ?? [], (line, text, _) => line.Get<Label>()!.Text = text);
        noLog_lbl.Node.SetActive(bargainInfo is not { records.Count: > 0 });
        log_sv.ResetPosition();
    }

    protected override void OnCreate()
    {
        this.ListenRecord<s_c_guildAssist_shop_data>(61, 90, ShowShop);
        this.ListenRecord<s_c_guildAssist_invite>(61, 91, asked => LoggerHelper.Debug("邀请成功-------------->" + asked.itemNo));
        this.ListenRecord<s_c_guildAssist_bargain_list>(61, 92, ShowFriends);
    }

    private static float Progress(GuildAssistShopItem goods) =>
        JsonDB.Get_guild_assistDB(goods.itemNo) is { _bargain_num: > 0 } row ? (float)goods.bargainNum / row._bargain_num : 0;

    private bool Choose(Node button, Node content)
    {
        if (button.Get<Sprite>()!.SpriteName == selectBtnName) return false;
        foreach (var (each, part) in ((Node, Node)[])[(shop_btn, shop_go), (list_btn, list_go)])
        {
            each.Get<Sprite>()!.SpriteName = each == button ? selectBtnName : unSelectBtnName;
            part.SetActive(part == content);
        }
        return true;
    }

    private void ShowShop(s_c_guildAssist_shop_data news)
    {
        timer_go.SetActive(true);
        if (!co)
        {
            co = Countdown.Start(
                time_lbl, news.remainTime, null, left => Global.GetTip("EXPER_TIME", TimeFormatHelper.TimeToString(left)));
        }
        news.itemList.Sort(ComparedItem);
        shopList.Clear();
        Rows.Fill<guildShopItemData, GuildAssistShopItem>(shopItem_grid, shopItem, news.itemList, (cell, goods) =>
        {
            cell.SetData(goods);
            shopList.Add(cell);
        });
    }

    private void ShowFriends(s_c_guildAssist_bargain_list news)
    {
        bargainInfo = news;
        if (news.remainBargainNum < canHelp) Global.Alert("HELP_SUCCESS", true);
        canHelp = news.remainBargainNum;
        if (list_go.ActiveSelf) SetHelpCount();
        helpList.Clear();
        Rows.Fill<guildListItemData, AssistData>(listItem_grid, helpItem, news.bargainList, (cell, wish) =>
        {
            cell.SetData(wish, canHelp);
            helpList.Add(cell);
        });
        none_tf.SetActive(news.bargainList.Count == 0);
        CreatLog();
    }
}
