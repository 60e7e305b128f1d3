using Lantern;

namespace LogicLibrary;

public sealed class AuctionTagChildItemLogic : AuctionLogic<AuctionTagChildItemData>
{
    private Dictionary<string, object?> mDataDic = [];

    /// <param name="card">Its "strArr" holds label, picture and quality.</param>
    public void InitData(Dictionary<string, object?> card)
    {
        mDataDic = card;
        mData.mTagNameLab.Text = Part(0);
        Auction.ShowIcon(mData.mIteTex, mData.mQuaBg, mData.mQualityAnim, Part(1), Part(2).QXToInt());
        mData.mOnSaleNumLab.Node.SetActive(false);

        string Part(int index) => AuctionTagItemLogic.Part(card, "strArr", index) ?? "";
    }

    public void SetNum(int count)
    {
        mData.mOnSaleNumLab.Node.SetActive(true);
        mData.mOnSaleNumLab.Text = count.ToString();
    }

    public void ClickEvent() => Auction.Post(
        AuctionBuyPanelLogic.Selected, new Dictionary<string, object?>(mDataDic) { ["typeArr"] = new[] { (string)mDataDic["type"]! } });

    protected override void Bind()
    {
        mData.LogicInitData = param => InitData((Dictionary<string, object?>)param!);
        mData.LogicSetNum = count => SetNum((int)count!);
        mData.LogicClickEvent = _ => ClickEvent();
    }
}
