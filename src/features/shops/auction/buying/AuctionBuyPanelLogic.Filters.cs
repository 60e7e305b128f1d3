using System.Numerics;
using Lantern;

namespace LogicLibrary;

// The two filter buttons. Slots count from 1; the name of a button's label holds the value that was picked.
public sealed partial class AuctionBuyPanelLogic
{
    private const int PerQuality = 100, PerLevel = 10000;
    private const float TapLock = 0.05f, Reopening = 0.5f;

    private static readonly string[] FilterKinds = [AuctionMatchItemLogic.Quality, AuctionMatchItemLogic.Level];

    /// <summary>The lists of values that the chosen sub-category has, by their kind.</summary>
    public readonly Dictionary<string, string> mMatchMsgDic = [];
    public readonly Dictionary<int, AuctionMatchItemData> mMatchItemDic = [];

    private readonly HashSet<int> lockedSlots = [];
    private int mShowMatchMsgIndex;
    private DelayedCall? waitCor;
    private bool isResetMatchMsgBool;

    /// <summary>The kind of each button that is shown.</summary>
    private List<string> Slots => [.. FilterKinds.Where(mMatchMsgDic.ContainsKey)];

    public void ShowMatch(int select_index)
    {
        if (select_index == mShowMatchMsgIndex || Slots.ElementAtOrDefault(select_index - 1) is not { } kind) return;
        if (!lockedSlots.Add(select_index)) return;
        mData.After(TapLock, () => lockedSlots.Remove(select_index));
        waitCor?.Cancel();
        mShowMatchMsgIndex = select_index;
        mData.mMatchArrowList[select_index - 1].LocalAngles = new Vector3(0, 0, 180);
        if (!mMatchItemDic.TryGetValue(select_index, out var popup))
        {
            popup = Auction.Make<AuctionMatchItemData>(mData.mMatchItemPrefab, mData.mMatchBtnList[select_index - 1]);
            mMatchItemDic[select_index] = popup;
            popup.Node.Need<Panel>().Depth = mData.mItemSV.Panel.Depth + 3;
        }
        popup.Node.SetActive(true);
        var type = kind == AuctionMatchItemLogic.Quality ? AuctionMatchItemLogic.Qualities : AuctionMatchItemLogic.Levels;
        popup.InitData(new Dictionary<string, object?> { ["reqType"] = mReqItemType, ["type"] = type, ["str"] = mMatchMsgDic[kind] });
    }

    public void SelectMatchBtn(object? pick)
    {
        var slots = Slots;
        var slot = slots.IndexOf(BusParam.Get<string>(pick, "type") ?? "");
        if (slot < 0) return;
        isResetMatchMsgBool = false;
        ResetData(false);
        var label = mData.mMatchBtnLabList[slot];
        (label.Text, label.Node.Name) = (BusParam.Get<string>(pick, "text") ?? "", BusParam.Get<int>(pick, "value").ToString());
        mReqParamType = PlainFilter + slots.Zip(mData.mMatchBtnLabList)
            .Sum(button => button.Second.Name.QXToInt() * (button.First == AuctionMatchItemLogic.Quality ? PerQuality : PerLevel));
        AskPage(1);
    }

    public void ReleaseMatchItem()
    {
        if (mShowMatchMsgIndex < 1) return;
        mData.mMatchArrowList[mShowMatchMsgIndex - 1].LocalAngles = Vector3.Zero;
        waitCor?.Cancel();
        waitCor = mData.After(Reopening, () => mShowMatchMsgIndex = 0);
    }

    private void ShowFilters()
    {
        foreach (var (slot, kind) in Slots.Index())
        {
            mData.mMatchBtnList[slot].SetActive(true);
            var label = mData.mMatchBtnLabList[slot];
            label.Text = kind == AuctionMatchItemLogic.Quality ? Global.GetTip("A_B_P_L_10567") : Global.GetTip("A_B_P_L_10568");
            label.Node.Name = "0";
        }
    }

    private void HideFilters()
    {
        foreach (var popup in mMatchItemDic.Values) popup.FinishRelease();
        ReleaseMatchItem();
        foreach (var button in mData.mMatchBtnList) button.SetActive(false);
    }
}
