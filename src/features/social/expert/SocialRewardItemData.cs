using GameActivity2;

namespace Lantern;

/// <summary>A prize for points.</summary>
public sealed partial class SocialRewardItemData : Component
{
    public SocialTalentAwardNode? data;

    public void SetData(SocialTalentAwardNode award)
    {
        data = award;
        var (state, caption) = award.nState switch
        {
            SocialTaskItemData.InProgress => (RewardState.Waiting, Global.GetTip("BTN_TYPE_1")),
            SocialTaskItemData.Claimable => (RewardState.Ready, Global.GetTip("BTN_TYPE_1")),
            SocialTaskItemData.Claimed => (RewardState.Claimed, Global.GetTip("BTN_TYPE_1")),
            _ => (RewardState.Waiting, ""),
        };
        new RewardRow(award_go).Show(award.sDesc ?? "", Global.ParseAwardMsg(award.awards)).State(state, GoClick, caption);
    }

    public void GoClick()
    {
        Global.OpenCloseSound();
        if (data is { nState: SocialTaskItemData.Claimable }) ToServer.GameActivity.ClaimSocialExpertPointReward(new() { nId = data.nId });
        else if (data is { nState: SocialTaskItemData.InProgress }) Global.Alert("SCORE_TIP", true);
    }
}
