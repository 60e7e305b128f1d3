using GameActivity2;

namespace Lantern;

/// <summary>A prize for points.</summary>
public sealed partial class SocialRewardItemData : Component
{
    public SocialTalentAwardNode? data;

    public void SetData(SocialTalentAwardNode award)
    {
        data = award;
        new RewardRow(award_go).Show(award.sDesc ?? "", Global.ParseAwardMsg(award.awards)).State(
            award.nState switch
            {
                SocialTaskItemData.Claimable => RewardState.Ready,
                SocialTaskItemData.Claimed => RewardState.Claimed,
                _ => RewardState.Waiting,
            },
            GoClick, award.nState is >= SocialTaskItemData.InProgress and <= SocialTaskItemData.Claimed ? Global.GetTip("BTN_TYPE_1") : "");
    }

    public void GoClick()
    {
        Global.OpenCloseSound();
        if (data is { nState: SocialTaskItemData.Claimable }) ToServer.GameActivity.ClaimSocialExpertPointReward(new() { nId = data.nId });
        else if (data is { nState: SocialTaskItemData.InProgress }) Global.Alert("SCORE_TIP", true);
    }
}
