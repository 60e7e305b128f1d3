using djlb;
using Lantern;

namespace LogicLibrary;

/// <summary>The gifts for levels. Their states are numbered differently on the way here.</summary>
public sealed class DengJiLiBaoPanelViewDataLogic() : GiftTabData("djlb", "DengJiLiBaoPanelView", FuLiPanelView_ChangeDengJiRed)
{
    public const string FuLiPanelView_ChangeDengJiRed = "FuLiPanelView_ChangeDengJiRed";

    public override void Init() => MsgDispatch.AddListener(InterProtocol.cNotifyLevelChange, OnLevelChange);

    public override void Dipsose() => MsgDispatch.RemoveListener(InterProtocol.cNotifyLevelChange, OnLevelChange);

    public void OnLevelChange(object? go) => InitReset();

    public void LevelStateInfo(LevelStateInfo news)
    {
        foreach (var gift in news.vecStateInfo) gift.nState = Translate(gift.nState);
        if (IsShown)
        {
            var changed = mDic_AllReward.Count == 0;
            foreach (var gift in news.vecStateInfo)
            {
                if (JsonDB.Get_level_rewardDB(gift.nID) is not null) changed |= Take(gift.nID, gift.nState);
            }
            Post("ResetItemData", changed);
        }
        TellRedPoint(news.vecStateInfo);
    }

    public void OneLevelStateInfo(OneLevelStateInfo gift)
    {
        if (!mDic_AllReward.ContainsKey(gift.nID) || !Take(gift.nID, Translate(gift.nState))) return;
        Post("ResetItemData", true);
        TellRedPoint(mDic_AllReward);
    }

    public override void ReqItemMsg(int id)
    {
        base.ReqItemMsg(id);
        TellRedPoint(mDic_AllReward);
    }

    private static int Translate(int state) => state switch { 0 => JiangLiItemView.Ready, 1 => JiangLiItemView.Ahead, _ => state };
}
