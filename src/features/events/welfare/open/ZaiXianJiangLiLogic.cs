using System.Numerics;
using Lantern;
using OnLineReward;

namespace LogicLibrary;

/// <summary>Counts down to the next gift for time online, shows it, and claims it.</summary>
public sealed class ZaiXianJiangLiLogic
{
    private const int Window = 56, All = 1;
    private const int Ready = 1, Claimed = 2, Counting = 3;
    private const int OnlineGifts = 1116;
    private const int FirstEntry = 100;
    private const float Unseen = 0.001f, FadeSpeed = 3, SlideTime = 0.4f;
    private const int Minute = 60;

    private readonly HostMessages<ZaiXianJiangLiData> host;
    private int _Time;
    private int _ID;
    private bool claims;

    public ZaiXianJiangLiLogic()
    {
        host = new("ZaiXianJiangLi", Awake);
        host.Listen("ICON_Click", _ => ICON_Click());
        host.Listen("Button_Click", _ => Button_Click());
        host.Listen("Close_Click", _ => Close_Click());
    }

    public ZaiXianJiangLiData? ZaiXianJiangLi => host.Host is { Destroyed: false } known ? known : null;

    /// <summary>Seconds that are left.</summary>
    public int mTime
    {
        get => _Time;
        set
        {
            _Time = value;
            SetTimeLabel();
        }
    }

    /// <summary>The gift behind the icon.</summary>
    public int mID
    {
        get => _ID;
        set
        {
            if (_ID == value) return;
            _ID = value;
            SetReward();
        }
    }

    public static void SendLuaMsg(int msgid, string text) => My.Session.LuaMsg("OnLineReward", msgid, text);

    public void Update()
    {
        if (mTime > 0) mTime--;
    }

    public void ICON_Click()
    {
        if (ZaiXianJiangLi is not { } data) return;
        Global.OpenCloseSound();
        SendLuaMsg(100, "");
        data.PanelObj.SetActive(true);
        data.ItemGrid.Reposition();
    }

    public void Button_Click()
    {
        Global.OpenCloseSound();
        SendLuaMsg(101, mID.ToString());
        claims = mTime <= 0;
        if (mTime > 0) ClosePanel();
    }

    public void Close_Click()
    {
        if (ZaiXianJiangLi is { PanelObj.ActiveSelf: true }) Global.CloseButtonSound();
        ClosePanel();
    }

    public void Close()
    {
        mTime = 0;
        StopPulse();
        ClosePanel();
    }

    public void ClosePanel() => ZaiXianJiangLi.OrNull()?.PanelObj.SetActive(false);

    public void DisConnect(int state)
    {
        if (state != 0) Close();
    }

    public void WindowIcon()
    {
        if (!SystemOpenUtil.CheckUIDOpen("1120")) ClosePanel();
    }

    /// <summary>The first gift that waits, else the one that comes next; the icon goes when all are claimed.</summary>
    public void CommonLuaMsg(Msg_S2C_OnLine_SendOnLineRewardAllInfo news)
    {
        if (ZaiXianJiangLi is not { } data) return;
        var next = news.OnLineRewardAllInfo.Where(entry => entry.nState != Claimed && JsonDB.Get_online_rewardDB(entry.nIndex) is not null)
            .OrderBy(entry => entry.nState == Counting ? entry.nCountTime : 0).ThenBy(entry => entry.nIndex).FirstOrDefault();
        var shows = next is not null && SystemOpenUtil.CheckUIDOpen(OnlineGifts.ToString());
        if (shows && !data.ICONObj.ActiveSelf)
        {
            data.ICONObj.SetActive(true);
            Process_ENTER_GAME(FirstEntry);
            CloseNewPlayerTip();
        }
        data.ICONObj.SetActive(shows);
        if (next is null || !shows)
        {
            Close();
            return;
        }
        mID = next.nIndex;
        mTime = next.nState == Counting ? next.nCountTime : 0;
        data.BeginSecond();
        SetButton(next.nState);
        // There is nothing more to do here until the next one is due.
        if (claims && next.nState == Counting) ClosePanel();
        claims = false;
    }

    /// <summary>A new character does not see the icon at once.</summary>
    public void Process_ENTER_GAME(object? value)
    {
        if (value is FirstEntry && ZaiXianJiangLi is { } data) data.ICONWidget.Alpha = DisplayMap.mIsFirstInGame ? Unseen : 1;
    }

    public void CloseNewPlayerTip()
    {
        if (ZaiXianJiangLi is { ICONObj.Active: true } data) data.StartRoutine(addAlpha(data.ICONWidget));
    }

    public void SetButton(int state)
    {
        if (ZaiXianJiangLi is not { } data) return;
        StateButton.Show(data.ButtonBG.Node, state switch
        {
            Claimed => RewardState.Claimed,
            Counting => RewardState.Waiting,
            _ => RewardState.Ready,
        });
    }

    private static System.Collections.IEnumerator addAlpha(Widget icon)
    {
        while (icon.Alpha < 1)
        {
            icon.Alpha = Math.Min(1, icon.Alpha + FadeSpeed * Clock.Delta);
            yield return null;
        }
    }

    private void Awake(ZaiXianJiangLiData data)
    {
        Process_ENTER_GAME(null);
        CloseOutside.On(data.PanelObj, data.ICONObj, ClosePanel);
        data.ListenRecord<Msg_S2C_OnLine_SendOnLineRewardAllInfo>(Window, All, CommonLuaMsg);
        data.Listen(InterProtocol.cNotifyWindowIcon, WindowIcon);
        data.Listen<int>(InterProtocol.cResConnetSta, DisConnect);
        EventId[] ends = [InterProtocol.cNotifySessionClosed, LocalMsgType.BACKLOGIN, LocalMsgType.BACKSELECTCHAR];
        foreach (var end in ends) data.Listen(end, Close);
        // Whose gifts are not open yet hears nothing of them.
        data.Listen(LocalMsgType.ResetGameData, () => data.ICONObj.SetActive(false));
        data.Listen<bool>("IconsManager_ShowStateChange", GoWithTheIcons);
        foreach (var away in new EventId[] { LocalMsgType.ON_NPC_TALK_SHOW, InterProtocol.cNotifyMapLeave }) data.Listen(away, ClosePanel);
    }

    /// <summary>It stands in a row with those of functions.</summary>
    private void GoWithTheIcons(bool shown)
    {
        if (ZaiXianJiangLi is not { } data) return;
        Motion.Move(data.ICONObj, shown ? Vector3.Zero : IconsManagerLogic.TuckedAway, SlideTime).With(shown ? Ease.OutBack : Ease.InBack);
    }

    private void SetTimeLabel()
    {
        if (ZaiXianJiangLi is not { } data) return;
        var (minutes, seconds) = Math.DivRem(mTime, Minute);
        data.TimeLabel.Text = mTime < 1 ? Global.GetTip("B_X_I_2") : Global.GetTip("Z_X_J_L_L_10708", $"{minutes:00}", $"{seconds:00}");
        data.TimeLabel.Colour = ColorFormatHelper.GetColor(mTime < 1 ? "white" : "red");
        if (mTime > 0) StopPulse();
        else if (data.iconTween is { Enabled: false } pulse) pulse.PlayForward();
    }

    private void StopPulse()
    {
        if (ZaiXianJiangLi.OrNull()?.iconTween is not { } pulse) return;
        pulse.Enabled = false;
        pulse.Node.LocalScale = Vector3.One;
    }

    private void SetReward()
    {
        if (ZaiXianJiangLi is not { } data) return;
        if (JsonDB.Get_online_rewardDB(mID) is not { } row)
        {
            LoggerHelper.Error("在线奖励报错：" + mID);
            return;
        }
        data.DespLabel.Text = (row._time / Minute).ToString();
        ItemCell.Fill(data.ItemGrid, row._reward.Split('|').Select(gift => gift.Split(';')).Where(gift => gift.Length > 1)
            .Select(gift => new UtilItemParam { mTypeID = QXUtil.ParseInt(gift[0]), mZipNum = QXUtil.ParseInt(gift[1]) }));
    }
}
