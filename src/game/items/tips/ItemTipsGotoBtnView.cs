using DataLibrary;

namespace Lantern;

/// <summary>Leads to a function where the item can be had, or to the shop that sells it.</summary>
public sealed partial class ItemTipsGotoBtnView : Component
{
    private const int NoLimit = 99;

    /// <summary>Function, <c>#</c> and its parameter, or <c>;</c> and an offer of a shop.</summary>
    public string btnName = "";
    public int itemID;
    public int panelUid;
    public string param = "";

    /// <summary>Item and shop with a <c>_</c> between.</summary>
    public string buyDate = "";

    public void InitData(string btn_name, int target_id)
    {
        (btnName, buyDate) = (btn_name, "");
        if (btn_name.Length == 0) return;
        var hash = btn_name.Split('#');
        var offer = hash[0].Split(';');
        panelUid = offer[0].QXToInt();
        buyDate = offer.ElementAtOrDefault(1) ?? "";
        param = hash.ElementAtOrDefault(1) ?? "";
        if (JsonDB.Get_system_openDB(panelUid) is not { } row)
        {
            LoggerHelper.Debug("功能开启表没有id为：" + panelUid);
            return;
        }
        // Without an icon for this, that of the main screen will do.
        var usual = SpriteAtlas.Common.Has("hdicon_" + panelUid) ? "hdicon_" + panelUid : "ic_map";
        SetIconShow(row._goto_IconName.Length > 0 ? row._goto_IconName : usual);
        itemID = row._t_type;
        if (panelUid == Functions.Merging) param = target_id.ToString();
        var chapter = panelUid == Functions.Chapters && param.QXToInt() > 0 ? JsonDB.Get_checkpoints_copyDB(param.QXToInt()) : null;
        name_lbl.Text = chapter?._chapter_name ?? row._t_system_name;
    }

    public void SetIconShow(string iconName) => Icon.Set(icon_spr, icon_tex, iconName);

    /// <summary>How many the shop sells to one player.</summary>
    public int GetBuyLimit(string buydate)
    {
        var (item, shop) = Offer(buydate);
        return JsonDB.shop_itemDBDict.Values.FirstOrDefault(row => row._itemid == item && row._shopid == shop)?._maxbuycount ?? NoLimit;
    }

    public void BgClick(Node? go)
    {
        PlaySound();
        if (buyDate.Length == 0 || !SystemOpenUtil.CheckUIDOpen(panelUid.ToString())) Go();
        else AskWhatIsLeft();
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => bg_go.OnClick(BgClick);

    private void Go()
    {
        var panels = UIManager.GetInstance();
        // To be had out in the world.
        if (panelUid < 1)
        {
            panels.CloseAll();
            return;
        }
        if (panelUid == Functions.Merging)
        {
            // It may be open with another recipe.
            if (panels.IsPanelDisplay("itemcomposepanel")) panels.Close("itemcomposepanel");
            UIManager.OpenPanel("itemcomposepanel", param.QXToInt());
            return;
        }
        if (DisplayMap.mTarget && !panels.IsPanelDisplay("bonfireonepanel")) panels.CloseAll();
        if (!btnName.Contains('#')) SystemOpenUtil.OpenPanel(panelUid, buyDate.Length > 0 ? buyDate : null);
        else if (panelUid == Functions.Goods) SystemOpenUtil.OpenPanel(Functions.Shop);
        else SystemOpenUtil.OpenPanel(panelUid, param);
    }

    /// <summary>The shop opens with the answer: how many more he may buy.</summary>
    private void AskWhatIsLeft()
    {
        var (item, shop) = Offer(buyDate);
        ToServer.shop.PurchasesLeftOfGood(new() { shopid = shop, itemid = item });
    }

    private static (int Item, int Shop) Offer(string text)
    {
        var parts = text.Split('_');
        return (parts[0].QXToInt(), (parts.ElementAtOrDefault(1) ?? "").QXToInt());
    }
}
