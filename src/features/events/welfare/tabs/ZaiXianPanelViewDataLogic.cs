using OnLineReward;

namespace LogicLibrary;

/// <summary>The gifts for time online.</summary>
public sealed class ZaiXianPanelViewDataLogic() : GiftTabData("OnLineReward", "ZaiXianPanelView", FuLiPanelView_ChangeZaiXianRed)
{
    public const string FuLiPanelView_ChangeZaiXianRed = "FuLiPanelView_ChangeZaiXianRed";

    private const int Counting = 3;

    public void UpdataItemMsg() => InitReset();

    public void SendOnLineRewardAllInfo(Msg_S2C_OnLine_SendOnLineRewardAllInfo news)
    {
        if (IsShown)
        {
            Post("TimesClear", null, now: true);
            var changed = mDic_AllReward.Count == 0;
            foreach (var gift in news.OnLineRewardAllInfo)
            {
                changed |= Take(gift.nIndex, gift.nState);
                if (gift is not { nState: Counting, nCountTime: > 0 }) continue;
                Post("mDic_AddTimes", new KeyValuePair<int, int>(gift.nIndex, gift.nCountTime));
            }
            Post("ResetItemData", changed);
        }
        TellRedPoint(news.OnLineRewardAllInfo);
    }
}
