using GameActivity2;

namespace Lantern;

/// <summary>A task of the social expert.</summary>
public sealed partial class SocialTaskItemData : Component
{
    public const int InProgress = 0, Claimable = 1, Claimed = 2;

    private const int FirstFunction = 1000;

    public SocialTalentSingleTask? data;

    /// <summary>Where it is done: a function, or below 1000 a channel of the chat.</summary>
    public int LinkId;

    public void SetData(SocialTalentSingleTask task)
    {
        data = task;
        LinkId = (task.sJump ?? "").QXToInt();
        var done = Math.Min(task.nSchedule, task.nTotalNum);
        // The text ends the colour.
        var colour = done < task.nTotalNum ? ColorFormatHelper.GetUIColorStr(UtilUIColor.Red, true) : "";
        var progress = Global.GetTip("TASK_EXPER", colour + done, task.nTotalNum);
        var title = (task.sDesc ?? "").Replace("%d/%d", progress);
        addScroe_lbl.Text = Global.GetTip("ADD_SCROE", task.nGetPoint);
        var (state, caption) = task.nState switch
        {
            InProgress => (LinkId > 0 ? RewardState.Go : RewardState.Waiting, Global.GetTip("BTN_TYPE_3")),
            Claimable => (RewardState.Ready, Global.GetTip("BTN_TYPE_1")),
            Claimed => (RewardState.Claimed, Global.GetTip("BTN_TYPE_1")),
            _ => (RewardState.Waiting, ""),
        };
        new RewardRow(task_go).Show(title, []).Progress(done, task.nTotalNum).State(state, GoClick, caption);
    }

    public void GoClick()
    {
        Global.OpenCloseSound();
        LoggerHelper.Debug("LinkID----------------->" + LinkId);
        if (data is { nState: Claimable }) ToServer.GameActivity.ClaimSocialExpertTask(new() { nId = data.nId });
        if (data is not { nState: InProgress } || LinkId < 1) return;
        if (LinkId >= FirstFunction) SystemOpenUtil.OpenPanel(LinkId);
        else
        {
            var talk = new Dictionary<string, object> { ["way"] = LinkId.ToString() };
            if (data.sJumpSendDaufInfo is { Length: > 0 } words) talk["text"] = words;
            UIManager.OpenPanel("chatpanel", talk);
        }
        UIManager.GetInstance().Close(SocialExpertPanelData.panelName);
    }
}
