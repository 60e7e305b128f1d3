namespace Lantern;

/// <summary>Small icons for what waits for the player: friends, messages, invitations, mail. A tap opens it.</summary>
public sealed partial class MainPanelIconNotify : Component
{
    private const float SettlingSeconds = 0.1f;

    /// <summary>Less than this below its place, and it may stay there.</summary>
    private const int Slack = 8;

    /// <summary>So many have room beside what the character does by himself.</summary>
    private const int Beside = 6;

    private const int RowHeight = 48;

    private float home;
    private int shown;
    private DelayedCall? arranging;

    /// <summary>How far what stands beside them goes up: with them when talk is loud, and over them when they are many.</summary>
    public float Lift => otherGrid.Node.LocalPosition.Y - home + (shown > Beside ? RowHeight : 0);

    /// <summary>Nothing waits any more but applications of friends.</summary>
    public void ReSetAll()
    {
        foreach (var icon in otherGrid.Node.Children) icon.SetActive(false);
        otherGrid.Node.QXSetY(home);
        TeamTipType = NoTeam;
        proposeCo?.Cancel();
        mGMChatParam.Clear();
        HideGMBtnIcon(DialogueClosed);
        ShowFriendIcon(Global.uiMsgReceive is { Destroyed: false, mAllReqFriendInfoDic.Count: > 0 });
    }

    /// <summary>Many may come at once; they are put in order together.</summary>
    public void IconStateChange()
    {
        arranging?.Cancel();
        arranging = After(SettlingSeconds, Reposition);
    }

    public void Reposition()
    {
        otherGrid.Reposition();
        shown = GetActivityNum();
        MsgDispatch.SendMsg("ChangeSittingMsgPos", shown);
    }

    public int GetActivityNum() => otherGrid.Node.Children.Count(icon => icon.ActiveSelf);

    /// <summary>Makes room for loud talk above the chat.</summary>
    public void ChatSizeChange(int change)
    {
        var height = otherGrid.Node.LocalPosition.Y + change;
        otherGrid.Node.QXSetY(height - home + change < -Slack ? home : height);
        MsgDispatch.SendMsg("ChangeSittingMsgPos", GetActivityNum());
    }

    protected override void OnCreate()
    {
        home = otherGrid.Node.LocalPosition.Y;
        this.Listen<int>(LocalMsgType.LITTLECHATSIZECHANGE, ChatSizeChange);
        this.Listen("GamePanelController_btnDownLoad", IconStateChange);
        ListenForPeople();
        ListenForServer();
        ListenForEvents();
        ListenForScripts();
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, ItemChanged);
        this.Listen(InterProtocol.cNotifySlotAdd, RefreshBreakDownIcon);
        this.Listen(LocalMsgType.ENTER_GAME_OVER, OnEnterGameOver);
    }

    protected override void OnEnable() => IconStateChange();

    private void Show(Node icon, bool show)
    {
        if (icon.ActiveSelf == show) return;
        icon.SetActive(show);
        IconStateChange();
    }

    /// <summary>A tap on most of them opens what waited, and then nothing waits.</summary>
    private void Open(Node icon, Action open)
    {
        Global.OpenCloseSound();
        open();
        Show(icon, false);
    }
}
