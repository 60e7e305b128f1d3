using System.Globalization;
using GameActivity2;

namespace Lantern;

/// <summary>Goods that the guild can bargain down. Whoever has just asked for help has to wait a little, also after a new start.</summary>
public sealed partial class guildShopItemData : Component
{
    private const string TimeFormat = "yyyy-MM-dd HH:mm:ss";
    private const int Pause = 30;

    private DelayedCall? pauseEnds;

    public GuildAssistShopItem? info;
    public guild_assistDB? DB;
    public bool canInvite = true;

    /// <summary>Under it stands when the pause ends.</summary>
    public string itemId = "";

    public static long PriceAfter(guild_assistDB row, int helpers) => BargainRules.PriceAfter(row, helpers);

    public void SetData(GuildAssistShopItem goods)
    {
        (info, itemId, DB) = (goods, $"{goods.itemNo}", JsonDB.Get_guild_assistDB(goods.itemNo));
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        if (DB is not { } row || info is not { } goods) return;
        name_lbl.Text = row._name;
        ItemCell.Show(item_tf, row._item_id);
        SetBtn();
        RefreshBar(goods.bargainNum);
        SetInviteBtn();
    }

    public void SetBtn()
    {
        var (row, goods) = (DB!, info!);
        var isLowest = goods.bargainNum >= row._bargain_num;
        var tenths = (int)MathF.Round((float)PriceAfter(row, row._bargain_num) / row._old_price * 10);
        (newPrice_lbl.Text, oldPrice_lbl.Text) = ($"{PriceAfter(row, goods.bargainNum)}", $"{row._old_price}");
        strike_spr.Width = (int)oldPrice_lbl.PrintedSize.X;
        oldType_spr.Node.SetActive(goods.bargainNum > 0);
        oldPrice_lbl.Node.SetActive(goods.bargainNum > 0);
        discound_lbl.Text = Global.GetTip("WishingTree_p_4", tenths);
        discound_lbl.Node.SetActive(isLowest);
        desp_lbl.Text = isLowest ? Global.GetTip("GUILD_HELP_DESP2") : Global.GetTip("GUILD_HELP_DESP", tenths);
        var isSoldOut = goods.remainBuyNum < 1;
        buy_btn.SetActive(!isSoldOut);
        none_go.SetActive(isSoldOut);
        invite_btn.SetActive(!isLowest && !isSoldOut);
    }

    public void RefreshBar(int num)
    {
        var (needed, left) = (DB!._bargain_num, info!.remainBuyNum);
        var done = Math.Min(num, needed);
        (bar_spr.FillAmount, num_lbl.Text) = (needed > 0 ? (float)done / needed : 1, $"{done}/{needed}");
        canBuy_lbl.Text = Global.GetTip("GUILD_BARGAIN_LEFT", $"{(left < 1 ? "[FF0000]" : "[00FF00]")}{left}[-]/{DB._buy_num}");
    }

    public void BuyClick()
    {
        if (info is not { } goods) return;
        if (goods.remainBuyNum < 1)
        {
            Global.Alert("GUILDHELP_NOBUYNUM", true);
            return;
        }
        var price = Global.GetTip("GUILD_PRICE_JADE", newPrice_lbl.Text);
        Confirm.Ask(
            Global.GetTip("TIP_MARRY_BUY_RING_ITEM", price, name_lbl.Text),
            () => ToServer.GameActivity.BuyGuildHelpItem(new() { itemNo = goods.itemNo }));
    }

    public void InviteClick()
    {
        if (!canInvite)
        {
            Global.Alert("HelpBtnTip", true);
            return;
        }
        canInvite = false;
        ToServer.GameActivity.AskGuildForHelpWithItem(new() { itemNo = info!.itemNo });
        var end = Clock.Wall.GetLocalNow().AddSeconds(Pause);
        Preferences.SetString(itemId, end.ToString(TimeFormat, CultureInfo.InvariantCulture));
        SetInviteBtn();
    }

    public void SetInviteBtn()
    {
        pauseEnds?.Cancel();
        var left = SecondsOfPause();
        canInvite = left < 0;
        Global.SetGrey(invite_btn.Get<Sprite>(), !canInvite);
        if (canInvite) return;
        // A clock that was set back does not lock the button for longer.
        pauseEnds = this.After((float)Math.Min(left, Pause) + 0.1f, () =>
        {
            Preferences.DeleteKey(itemId);
            SetInviteBtn();
        });
    }

    /// <summary>Below 0 when there is none.</summary>
    private double SecondsOfPause()
    {
        var kept = Preferences.GetString(itemId);
        if (!DateTime.TryParseExact(kept, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var end)) return -1;
        return (end - Clock.Wall.GetLocalNow().DateTime).TotalSeconds;
    }
}
