/*
 * Puts buttons on the log panel that try voice rooms, gifts, test logins and rankings against two
 * shared services, one for rooms and anchors, one for login and messages. OnCreate builds the
 * buttons through the base class, then initialises both services and starts to listen for room
 * messages; OnDestroy ends the listening. AskForAnchor stores the game id of the current anchor in
 * gameid, which the gift buttons read. The ranking buttons hand their result to ParseRankInfo.
 */
namespace Lantern;

/// <summary>Tries out voice rooms, anchors, gifts and their rankings.</summary>
public sealed partial class GameTalkTestDemoUI : VoiceTestPanel
{
    private const string TestText = "发送测试消息111";

    /// <summary>The anchor who gets the gifts.</summary>
    public string gameid = "100001";

    /// <summary>
    /// Takes whatever the dispatcher sends under this message type; a parameter that is not a
    /// RoomText is passed over without a log line.
    /// </summary>
    public void OnRecvPrMessageCallback(object? param)
    {
        if (param is not RoomText text) return;
        var people = $"send={text.Sender}#recv={text.Receiver}";
        LoggerHelper.Debug($"OnRecvPrMessageCallback:text={text.Content}#{people}#AttachParam={text.AttachParam}");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        GameVoxManager.instance.Init();
        GameKeshManager.instance.Init();
        MsgDispatch.AddListener(LocalMsgType.RECV_PR_MESSAGE, OnRecvPrMessageCallback);
    }

    /// <summary>
    /// Removes the same method that OnCreate added, so that the dispatcher does not keep calling a
    /// panel that is gone.
    /// </summary>
    protected override void OnDestroy() => MsgDispatch.RemoveListener(LocalMsgType.RECV_PR_MESSAGE, OnRecvPrMessageCallback);

    protected override void AddButtons()
    {
        var rooms = GameVoxManager.instance;
        Button("登录", "login", GameKeshManager.instance.Login);
        Button("获取当前主播", "GetAnchor", AskForAnchor);
        Button("离开", "LeaveChannelAll", rooms.LeaveChannelAll);
        Button("anchor", "ChangeChannelMode", () => rooms.ChangeChannelMode(PrChannelMode.anchor, true));
        Button("command", "ChangeChannelMode", () => rooms.ChangeChannelMode(PrChannelMode.command, true));
        Button("guild", "ChangeChannelMode", () => rooms.ChangeChannelMode(PrChannelMode.guild, false));
        Button("mute", "ChangeChannelMode", () => rooms.ChangeChannelMode(PrChannelMode.mute, true));
        Gift("999", 1456);
        Gift("99", 1455);
        Gift("9", 1454);
        Gift("1", 1453);
        Person("deng1", "dev_1_10000000005", "测试名6", "1", "1", 1);
        Person("deng2", "dev_1_10000000002", "测试名2", "1", "2", 0);
        Person("deng3", "dev_2_10000000002", "测试名3", "2", "1", 0);
        // The three rankings differ only in the mode; ParseRankInfo receives the entries and
        // fetches the details of the players itself.
        Button("今日排行榜", null, () => rooms.GetGiftScoreRank(PrRankMode.today, ParseRankInfo));
        Button("昨天排行榜", null, () => rooms.GetGiftScoreRank(PrRankMode.yesterday, ParseRankInfo));
        Button("历史排行榜", null, () => rooms.GetGiftScoreRank(PrRankMode.history, ParseRankInfo));
        Button("发送消息", null, SendText);
    }

    /// <summary>
    /// The anchor and the channel are read when the button is pressed, not when it is made, so a
    /// gift goes to the anchor that AskForAnchor found last, or to the preset id before that.
    /// </summary>
    private void Gift(string caption, int gift) => Button(caption, "ChangeChannelMode", () =>
        GameKeshManager.instance.SendGift(gameid, GameParlasdkConfig.mIMChannelID, gift, 1));

    /// <summary>Logs in as somebody who does not exist.</summary>
    private void Person(string caption, string id, string name, string server, string place, int level) => Button(caption, null, () =>
    {
        // The id and the sender's data are shared settings, not arguments of Login, so they are
        // written first. They stay in place after the login, until another person's button
        // replaces both.
        GameParlasdkConfig.mTestUserID = id;
        GameParlasdkConfig.mTestExtraGifParam = new GiftSender
        {
            NickName = name, SvrArea = server, Location = place, Score = level, Level = level, VipLevel = level,
        };
        GameKeshManager.instance.Login();
    });

    private static void SendText()
    {
        var room = GameParlasdkConfig.mIMChannelID;
        GameKeshManager.instance.SendTextMessage(room, RoomChat.Room, TestText, "testparam");
        // Also sends the text through the local dispatcher, so OnRecvPrMessageCallback logs it
        // without waiting for an answer from the service.
        MsgDispatch.SendMsg(LocalMsgType.RECV_PR_MESSAGE, new RoomText(room, "", TestText, "testparam"));
    }

    private void AskForAnchor()
    {
        // The channel is requested before the anchor. What follows is a chain of callbacks: the
        // schedule gives the anchor's id, then come the name and the score, each asked for only
        // when the answer before it has arrived.
        GameVoxManager.instance.GetAnchorChannel();
        GameVoxManager.instance.GetAnchor(schedule =>
        {
            // With nobody on the schedule gameid keeps its old value, so the gift buttons still
            // have a receiver.
            if (schedule is null)
            {
                Log.Plain("当前没有上麦主播");
                return;
            }
            gameid = schedule.GameID;
            Log.Plain("当前上麦主播GameID-->" + gameid);
            GameVoxManager.instance.GetAnchorInfo(gameid, schedule.AnchorID, anchor =>
            {
                Log.Plain("当前上麦主播name-->" + anchor.Nickname);
                GameVoxManager.instance.GetAnchorScoreInfo(schedule.AnchorID, score =>
                {
                    if (score is not null) Log.Plain("主播积分-->" + score.GiftScore);
                });
            });
        });
    }
}
