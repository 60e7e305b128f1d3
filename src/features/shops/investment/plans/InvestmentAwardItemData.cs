using GameActivity;

namespace Lantern;

/// <summary>What one day of a plan brings. The name of its node is the number of the activity.</summary>
public sealed partial class InvestmentAwardItemData : Component
{
    public NotifyRewardInfo? mInfo;

    public void InitData(NotifyRewardInfo rewardInfo)
    {
        mInfo = rewardInfo;
        desp_lbl.Text = rewardInfo.despText;
        ItemCell.Fill(award_grid, rewardInfo.rewardList.Select(Investing.Item));
        award_sv.ResetPosition();
        ShowState();
    }

    public void RefreshBtn(NotifyActivityChange change)
    {
        if (mInfo?.changeInfo is not { } own || own.nSubID != change.nSubID) return;
        own.nState = change.nState;
        ShowState();
    }

    public NotifyRewardInfo? GetInfo() => mInfo;

    /// <summary>The server says why there is nothing yet.</summary>
    public void ClickBtn() =>
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = Node.Name.QXToInt(), nSubID = mInfo?.changeInfo?.nSubID ?? 0 });

    public void PlaySound() => Global.OpenCloseSound();

    private void ShowState()
    {
        var state = mInfo?.changeInfo?.nState ?? 0;
        btn_spr.Node.SetActive(state != Investing.Claimed);
        hasGet_go.SetActive(state == Investing.Claimed);
        ready_go.SetActive(state == Investing.Ready);
        Global.SetGrey(btn_spr, btn_lbl, state != Investing.Ready);
        ground_spr.SpriteName = state switch { Investing.Ready => "row-gold", Investing.Claimed => "row-off", _ => "row" };
    }
}
