/*
 * Shows one proposal in a popup, to the one who asked or the one who is asked. Init takes a
 * dictionary with "IsMain" and "Info", picks the buttons for that side, fills in the other person
 * and the ring, and starts the countdown. A button or the end of the countdown sends an answer or
 * a withdrawal to the server and closes the popup. Closing by itself sends nothing, so the
 * proposal stays open.
 */
using System.Globalization;
using MarrySystem;

namespace Lantern;

/// <summary>A proposal that waits for its answer, for the one who is asked and for the one who asked.</summary>
public sealed partial class MarryProposeNotifyPanelDataView : CustomBehavior
{
    private const string ProposalTime = "proposalTime", TimeFormat = "yyyy-MM-dd HH:mm:ss";
    /// <summary>
    /// Must equal the pair that Proposals sends to both sides when a proposal ends.
    /// </summary>
    private const int Window = 102, Over = 16;
    /// <summary>
    /// The server takes 1 as yes and any other number as no.
    /// </summary>
    private const int Accept = 1, Refuse = 0;

    public ProposeInfo? ProposeInfo;

    /// <summary>The player is the one who asked.</summary>
    public bool isMain;

    public string countDownStr = "REFUSE_COUNTDOWN";

    public override void Init(object? param)
    {
        // Comes before the parameter is checked, so that a popup without data can still be closed.
        PopupFrame.Show(Node, Global.GetTip("MARRY_PROPOSAL"), Close, 620, 430);
        if (param is not Dictionary<string, object?> told)
        {
            LoggerHelper.Debug("MarryProposeNotifyPanelData.SetData，param为空");
            return;
        }
        // Anything but true counts as the side that is asked. This runs before the countdown
        // starts, which needs the matching text and side.
        if (told.TryGetValue("IsMain", out var main)) SetShowBtn(isMain = main is true);
        if (told.GetValueOrDefault("Info") is ProposeInfo info)
        {
            ProposeInfo = info;
            notice_lbl.Text = info.strLable ?? "";
            if (info.PlayerInfo is { } other) person.Show(other, info.nIntimacy);
            if (info.nRingID > 0) ItemCell.Show(ring_tf, info.nRingID);
            RefuseCountDown();
        }
    }

    public void SetShowBtn(bool showCancel)
    {
        cancel_go.SetActive(showCancel);
        refuse_go.SetActive(!showCancel);
        countDownStr = showCancel ? "REFUSE_MAIN_COUNTDOWN" : "REFUSE_COUNTDOWN";
    }

    public void AgreesClick() => Answer(Accept);

    public void RefuseClick() => Answer(Refuse);

    public void OnCancelBtnClick()
    {
        ToServer.marrySystem.CancelOwnProposal();
        Close();
    }

    /// <summary>It stays open for an answer; its icon opens it again.</summary>
    public void Close() => UIManager.GetInstance().Close("marryproposenotifypanel");

    public void MaskClick() => Close();

    public void CloseClick() => Close();

    protected override void OnCreate() => this.Listen<object?>(InterMsg.InterProtocol.cResCommonLuaMsg, CommonLuaMsg);

    private void CommonLuaMsg(object? message)
    {
        // Reacts to the end of a proposal whichever side caused it, and also when the server's
        // time ran out.
        if (BusParam.Get<int>(message, "windowid") == Window && BusParam.Get<int>(message, "talkid") == Over) Close();
    }

    private void Answer(int answer)
    {
        if (ProposeInfo is { } info)
        {
            // The server looks for a proposal from this role id to the player, so a late answer
            // does not hit a question from somebody else.
            ToServer.marrySystem.AnswerProposal(new() { strTargetRoleID = info.PlayerInfo?.strRoleID ?? "", nResult = answer });
            MsgDispatch.SendMsg(LocalMsgType.UPDATE_MARRY_PROPOSE_NOTIFY, false);
        }
        Close();
    }

    /// <summary>From when it came; without that time, from now.</summary>
    private void RefuseCountDown()
    {
        var now = Clock.Wall.GetLocalNow().DateTime;
        var kept = Preferences.GetString(ProposalTime);
        var isKnown = DateTime.TryParseExact(kept, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var came);
        var end = (isKnown ? came : now).AddSeconds(ProposeInfo!.nCountDown);
        // With 180 seconds to go and a saved time 30 seconds ago, 150 remain. Both times must be
        // local, since the saved text carries no zone.
        var remaining = (int)(end - now).TotalSeconds;
        // With less than a second left no countdown starts, so TimeIsUp does not run and nothing
        // is sent.
        if (remaining < 1) return;
        Countdown.Start(downTip_lbl, remaining, TimeIsUp,
            seconds => Global.GetTip(countDownStr, TimeFormatHelper.ConvertTime(seconds, true, false)));
    }

    private void TimeIsUp()
    {
        // Removed so that a later proposal cannot count from this old time.
        Preferences.DeleteKey(ProposalTime);
        // The server ends a proposal a second early, so this may come after the end; a refusal
        // that matches no open proposal has no effect there.
        if (isMain) OnCancelBtnClick();
        else RefuseClick();
    }
}
