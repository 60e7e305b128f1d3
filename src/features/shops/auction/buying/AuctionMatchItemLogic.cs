using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Fills the values of a filter, lets them rise from the button and sink back into it.</summary>
public sealed class AuctionMatchItemLogic : AuctionLogic<AuctionMatchItemData>
{
    public const string Quality = "quality", Level = "level";

    /// <summary>Kinds of list.</summary>
    public const int Qualities = 1, Phases = 2, Levels = 3;

    private const float Glide = 0.12f;
    private const int RowsInSight = 4, Margin = 60, Highest = 373;

    private static readonly Colour AnyQuality = QXUtil.BuildColor(56, 20, 20);

    /// <summary>The next opening fills the buttons anew.</summary>
    public bool mIsInit = true;

    private readonly List<Node> mItemList = [];
    private bool mClickReqData;
    private bool mIsRelease;
    private DelayedCall? mCloseMatchCor;

    private List<Node> Shown => mItemList.FindAll(button => button.ActiveSelf);

    public void InitData(object? param)
    {
        if (param is null || mClickReqData) return;
        if (mIsRelease)
        {
            mCloseMatchCor?.Cancel();
            mIsRelease = false;
        }
        else if (mIsInit)
        {
            mIsInit = false;
            Fill(BusParam.Get<int>(param, "type"), BusParam.Get<string>(param, "str") ?? "");
        }
        else
        {
            Release();
            return;
        }
        Animate(open: true);
    }

    public void Release()
    {
        if (mIsRelease) return;
        mIsRelease = true;
        Animate(open: false);
        mCloseMatchCor = mData.After(Glide, FinishRelease);
        Auction.Post(AuctionBuyPanelLogic.FilterClosed);
    }

    public void FinishRelease()
    {
        mCloseMatchCor?.Cancel();
        (mClickReqData, mIsRelease) = (false, false);
        mData.Node.SetActive(false);
    }

    protected override void Bind()
    {
        mData.LogicInitData = param => InitData(param);
        mData.LogicOnDisable = _ => mIsInit = true;
        mData.LogicRelease = _ => Release();
        mData.LogicFinishRelease = _ => FinishRelease();
        mData.mItemGrid.Enabled = false;
        CloseOutside.On(mData.Node, null, Release);
    }

    /// <summary>"0|1&amp;All|Green" for qualities; "1|10|20" or "1_5" for the others.</summary>
    private static IEnumerable<(int Value, string Text)> Values(int kind, string list)
    {
        var parts = list.Split('&');
        var values = parts[0].Split('|').Select(value => value.QXToInt()).ToList();
        if (kind == Qualities) return values.Zip(parts[^1].Split('|'));
        if (kind is not (Phases or Levels)) return [];
        var isRange = values.Count == 1;
        if (isRange)
        {
            var ends = Array.ConvertAll(list.Split('_'), end => end.QXToInt());
            values = [.. Enumerable.Range(ends[0], Math.Max(0, ends[^1] - ends[0] + 1))];
        }
        return values.Select(value => (value,
            kind == Phases ? Global.WithUnit(value, "p_10181")
            : isRange ? value + Global.GetTip("G_10437")
            : Global.GetTotalLevelString(value, true, false, false)));
    }

    private void Fill(int kind, string list)
    {
        mData.mItemSV.Panel.Depth = mData.Node.Need<Panel>().Depth + 1;
        var values = Values(kind, list).ToList();
        while (mItemList.Count < values.Count) mItemList.Add(mData.mBtnItemPrefab.Copy(mData.mItemGrid.Node));
        foreach (var (i, button) in mItemList.Index())
        {
            button.SetActive(i < values.Count);
            if (i >= values.Count) continue;
            var (value, text) = values[i];
            var label = button.GetBelow<Label>()!;
            (button.Name, label.Text, button.LocalPosition) = (value.ToString(), text, PlaceOf(i));
            label.Colour = kind == Qualities && value >= 1 ? ColorFormatHelper.GetRBGColorByQuality(value, false, true) : AnyQuality;
            button.OnClick(() => Pick(kind == Qualities ? Quality : Level, value, text));
        }
        // The view is set by where the buttons will stand.
        mData.mItemSV.ResetPosition();
        foreach (var button in mItemList) button.LocalPosition = Vector3.Zero;
        mData.mBgTH.Height = 0;
    }

    private void Pick(string kind, int value, string text)
    {
        if (mIsRelease) return;
        mClickReqData = true;
        var pick = new Dictionary<string, object?> { ["type"] = kind, ["value"] = value, ["text"] = text };
        Auction.Post(AuctionBuyPanelLogic.FilterPicked, pick);
        Release();
    }

    private Vector3 PlaceOf(int index) => new(0, mData.mItemGrid.CellHeight * (index + 1), 0);

    private void Animate(bool open)
    {
        var (buttons, ground) = (Shown, mData.mBgTH);
        foreach (var (i, button) in buttons.Index()) TweenPosition.Begin(button, Glide, open ? PlaceOf(i) : Vector3.Zero);
        var height = open ? Math.Min(mData.mItemGrid.CellHeight * Math.Min(buttons.Count, RowsInSight) + Margin, Highest) : 0;
        Motion.Kill(ground);
        Motion.Value(ground, ground.Height, height, Glide, now => ground.Height = (int)now);
    }
}
