using Lantern;

namespace LogicLibrary;

/// <summary>A tap opens or closes the sub-categories, and the first one also chooses the category.</summary>
public sealed class AuctionTagItemLogic : AuctionLogic<AuctionTagItemData>
{
    public static readonly string[] FilterKeys = ["quality", "phase", "level"];

    private const string selectArrow = "img_phb_bdjt1", unSelectArrow = "img_phb_bdjt2";
    private const string Closed = "0";

    public readonly List<SmallTagItemData> itemList = [];

    private Dictionary<string, object?> mDataDic = [];
    private string curClickName = Closed;

    /// <summary>One entry of a column that was split by sub-category.</summary>
    public static string? Part(Dictionary<string, object?> tag, string key, int index) =>
        (tag.GetValueOrDefault(key) as string[])?.ElementAtOrDefault(index);

    public void InitData(Dictionary<string, object?> tag)
    {
        mDataDic = tag;
        mData.mBtnTextLab.Text = BusParam.Get<string>(tag, "btntext") ?? "";
        Auction.Post("AuctionTagItemLogic_InitData", tag);
        if (tag.GetValueOrDefault("allItem") is true)
        {
            Toggle();
            Select();
        }
        if (tag.GetValueOrDefault("typeArr") is string[] types && tag.GetValueOrDefault("itembtnArr") is string[] entries
            && types.Length == entries.Length)
        {
            for (var i = 0; i < types.Length; i++) AddButton(i, types[i], entries[i].Split('|')[0]);
        }
        mData.menuIndex = BusParam.Get<int>(tag, "menuIndex");
        mData.arrow_spr.Node.SetActive(itemList.Count > 0);
        mData.grid_grid.Reposition();
        mData.grid_grid.Node.SetActive(false);
    }

    public void ClickBtnEvent()
    {
        Toggle();
        if (!Global.Auction_IsSameClick(mData.Name)) Select();
    }

    public void UnSelect()
    {
        foreach (var button in itemList) button.UnSelect();
        Look("btn_jsjm_bq1", mData.unSelectColor, unSelectArrow);
    }

    public void UpdateRedPoint(List<int> marked)
    {
        foreach (var button in itemList) button.SetRedPoint(marked.Contains(button.Name.QXToInt()));
        mData.redpoint_go.SetActive(itemList.Exists(button => button.redPoint_spr.Node.ActiveSelf));
    }

    protected override void Bind()
    {
        mData.LogicInitData = param => InitData((Dictionary<string, object?>)param!);
        mData.LogicUnSelect = _ => UnSelect();
        mData.LogicUpdateRedPoint = marked => UpdateRedPoint(marked as List<int> ?? []);
        mData.LogicClickBtnEvent = _ => ClickBtnEvent();
    }

    private void AddButton(int index, string type, string text)
    {
        var button = Auction.Make<SmallTagItemData>(mData.SmallTagItem_pref, mData.grid_grid.Node);
        button.Node.Name = type;
        button.Setlbl(text);
        button.SettypeArr(type);
        if (Part(mDataDic, "quality", 0) is { } quality) button.Setquality(quality);
        if (Part(mDataDic, "phase", index) is { } phase) button.Setphase(phase);
        if (Part(mDataDic, "level", 0) is { } level) button.Setlevel(level);
        itemList.Add(button);
    }

    private void Toggle()
    {
        foreach (var button in itemList) button.UnSelect();
        var opens = curClickName != mData.Name;
        curClickName = opens ? mData.Name : Closed;
        mData.grid_grid.Node.SetActive(opens);
        Auction.Post(AuctionBuyPanelLogic.TagClicked);
    }

    private void Select()
    {
        Look("btn_jsjm_bq2", mData.selectColor, selectArrow);
        mDataDic["selectobj"] = mData;
        if (mDataDic.ContainsKey("itembtnArr")) Auction.Post(AuctionBuyPanelLogic.Selected, mDataDic);
    }

    private void Look(string ground, Colour edge, string arrow)
    {
        (mData.tag_spr.SpriteName, mData.mBtnTextLab.EffectColour, mData.arrow_spr.SpriteName) = (ground, edge, arrow);
        mData.arrow_spr.MakePixelPerfect();
    }
}
