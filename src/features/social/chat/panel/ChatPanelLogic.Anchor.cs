using DataLibrary;
using Lantern;

namespace LogicLibrary;

// The header of the anchor's tab: who is on duty, and what she was given.
public sealed partial class ChatPanelLogic
{
    private const float resetAnchorTime = 60;
    private const string GiftPanel = "sendgiftspanel";

    private DelayedCall? anchorRefresh;

    public void SetAnchorNameAndScore() => GameVoxManager.instance.GetAnchor(duty =>
    {
        if (duty is null)
        {
            AnchorSystemViewData.anchorName = "";
            Update_AnchoorInfo();
            return;
        }
        AnchorSystemViewData.anchorId = duty.GameID;
        GameVoxManager.instance.GetAnchorInfo(duty.GameID, duty.AnchorID, anchor =>
        {
            AnchorSystemViewData.anchorName = anchor.Nickname;
            Update_AnchoorInfo();
            GameVoxManager.instance.GetAnchorScoreInfo(duty.AnchorID, score =>
            {
                if (score is not null) AnchorSystemViewData.AnchorGiftScore = score.GiftScore;
                Update_AnchoorInfo();
            });
        });
    });

    /// <summary>The provider may answer after the panel has closed.</summary>
    public void Update_AnchoorInfo()
    {
        if (!mData) return;
        var name = AnchorSystemViewData.anchorName;
        mData.zhuBoNameLab.Text = name.Length == 0 ? Global.GetTip("P&C_P&11") : $"{Global.GetTip("P&C_P&19")}: {name}";
        mData.giftNumLab.Text = name.Length == 0 ? "" : AnchorSystemViewData.AnchorGiftScore.ToString();
        mData.gift_go.SetActive(name.Length > 0 && PanelTemplates.Has(GiftPanel));
    }

    public void GiftClick() => UIManager.OpenPanel(GiftPanel);

    public void ClickZhuBoRankBtn() => SystemOpenUtil.OpenPanel(Functions.Guardians);

    private void BindAnchor()
    {
        mData.gift_go.OnClick(GiftClick);
        mData.rank_go.SetActive(SystemOpenUtil.Exists(Functions.Guardians));
        mData.rank_go.OnClick(ClickZhuBoRankBtn);
        mData.Listen(AnchorSystemViewData.Anchor_InfoChange, Update_AnchoorInfo);
    }

    private void WatchAnchor()
    {
        Update_AnchoorInfo();
        anchorRefresh?.Cancel();
        anchorRefresh = mData.Every(0, resetAnchorTime, SetAnchorNameAndScore);
    }
}
