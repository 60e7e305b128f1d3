using System.Text.Json.Nodes;
using ChouJiang;
using InterSource;
using Lantern;

namespace LogicLibrary;

/// <summary>The same wheel turned over the web, for scripts.</summary>
public sealed partial class XingYunZhuanPanLogic
{
    private const int Failed = 0, Refused = 1, Done = 2, Listed = 1;

    public ChouJiangHelper mHelper = new();

    /// <summary>Won places, from 0.</summary>
    public readonly List<int> mResultIds = [];
    public readonly List<Node> mItemList = [], mSelectEffectList = [];
    public float mStartRotate, mSpeed, mTotalTime;

    public void PostLotteryResult(int times)
    {
        if (!mData) return;
        mResultIds.Clear();
        (mSpeed, mTotalTime) = (0.3f, 0);
        mData.mMask.SetActive(true);
        foreach (var effect in mSelectEffectList) effect.Destroy();
        mSelectEffectList.Clear();
        var address = ChouJiangHelper.WheelAddress;
        Loader.Instance.Load(new LoadInfo(address, WWWEnum.TEXT, 0)
        {
            Form = mHelper.WheelForm(times), DownloadNow = true, Param = address, Callback = PostLotteryComplete,
        });
    }

    /// <summary>The wheel turns to the last of the won places.</summary>
    public void PostLotteryComplete(object? answer, object? address)
    {
        if (!mData || Read(answer, address, nameof(PostLotteryResult)) is not { } result) return;
        switch (QXJsonUtil.GetInt(result, "code"))
        {
            case Failed or Refused:
                Global.Alert(QXJsonUtil.GetString(result, "description"));
                mData.mMask.SetActive(false);
                break;
            case Done:
                mResultIds.AddRange(QXJsonUtil.GetString(result, "id").Split('|').Select(id => id.QXToInt() - 1).Distinct());
                mStartRotate = mData.mHand.LocalAngles.Z;
                itemId.Clear();
                itemCount.Clear();
                indexs.Clear();
                indexs.AddRange(mResultIds.Select(place => place + 1));
                foreach (var frame in mData.itemsFrame) frame.Node.SetActive(false);
                DoAni(indexs[^1]);
                break;
        }
    }

    public void PostLotteryDataComplete(object? answer, object? address)
    {
        if (!mData) return;
        if (Read(answer, address, nameof(PostLotteryResult)) is { } result)
        {
            if (QXJsonUtil.GetInt(result, "code") == Failed) Global.Alert(QXJsonUtil.GetString(result, "description"));
            else if (QXJsonUtil.GetInt(result, "code") == Listed) ShowRewards(mData, result["jpdef"] as JsonArray ?? []);
        }
        Global.uiMsgReceive.OrNull()?.mNetLoadingIcon.QXHide();
    }

    /// <summary>None, and the mask is gone, when the answer says nothing.</summary>
    private JsonObject? Read(object? answer, object? address, string what)
    {
        if (answer is not string text) LoggerHelper.Error($"!!! www error {what} url: {address}");
        else if (text.Length == 0) LoggerHelper.Error($"!!! www {what} parse text null or empty: {address}");
        else if (QXJsonUtil.ObjectOf(text) is { } read) return read;
        mData!.mMask.SetActive(false);
        return null;
    }

    private void ShowRewards(XingYunZhuanPanData view, JsonArray rewards)
    {
        foreach (var (place, reward) in view.mItemParentList.Zip(rewards))
        {
            var (item, count) = (QXJsonUtil.GetInt(reward, "itemid"), QXJsonUtil.GetInt(reward, "itemnum"));
            ItemCell.Show(place, new UtilItemParam { mTypeID = item, mZipNum = count, mLocalScale = new(1), ShowTag = false });
        }
        mItemList.Clear();
        mItemList.AddRange(view.mItemParentList.Where(place => place.Children.Count > 0).Select(place => place.Children[0]));
        if (mItemList.Count == 0) return;
        view.mMoveEffect.Position = mItemList[0].Position;
        view.mMoveEffect.SetActive(true);
    }
}
