using Lantern;

namespace DataLibrary;

/// <summary>What the voice rooms share: who is on duty, who holds the microphone, and which song plays.</summary>
public sealed partial class AnchorSystemViewData : ModelBase
{
    public const string SendGiftToAnchor = "SendGiftToAnchor";
    public const string SendMsgToAnchor = "SendMsgToAnchor";
    public const string Voice_SelectItem = "Voice_SelectItem";
    public const string Voice_DownloadSucc = "Voice_DownloadSucc";
    public const string Voice_PlayMusic = "Voice_PlayMusic";
    public const string Voice_DeleteMusic = "Voice_DeleteMusic";
    public const string Voice_CallChange = "Voice_CallChange";
    public const string Voice_PlayEndMusic = "Voice_PlayEndMusic";
    public const string Voice_UpdateAnchorName = "Voice_UpdateAnchorName";
    public static readonly string Anchor_InfoChange = "Anchor_InfoChange";

    // What the player does not want to be asked again before the next login
    public static bool todayShowTip = true;
    public static bool todayCallShowTip = true;

    // Whoever is on duty
    public static string anchorName = "";
    public static string anchorId = "";
    public static DateTime AnchorEndTime = Now;
    public static long AnchorGiftScore;

    // The gift that is being given: its note, and what the room reads
    public static int giftTypeId;
    public static string msg = "";
    public static string sendText = "";

    /// <summary>Songs that lie on this computer.</summary>
    public static List<string>? DownloadMicList;

    public static bool playIngMp3;
    public static int playIndex;
    public static List<int> allIndex = [];

    /// <summary>The order of a shuffle: places in <see cref="DownloadMicList"/>.</summary>
    public static List<int> resultIndex = [];

    /// <summary>The player holds the microphone of his nation or guild.</summary>
    public static bool isMineGrabMic;

    /// <summary>Whether a song ends with his word, or only rests.</summary>
    public static bool ResetGrabMic = true;

    private const int AnchorChannel = 1;

    /// <summary>How long after a duty the next anchor is asked for.</summary>
    private const int Grace = 60;

    private static DateTime Now => Clock.Wall.GetLocalNow().DateTime;

    /// <summary>1 when the game's own music may be heard: the player is in no voice room.</summary>
    public static int IsGetPlayMusic() => NationSystemPanelViewData.channelId == 0 ? 1 : 0;

    /// <summary>Once a second. The next anchor is asked for once, a minute after the last one has gone.</summary>
    public static void SetAnchorName()
    {
        if (NationSystemPanelViewData.channelId != AnchorChannel) return;
        if ((Now - AnchorEndTime).TotalSeconds is not (>= Grace and < Grace + 1)) return;
        Room.GetAnchor(duty =>
        {
            if (duty is null) return;
            anchorId = duty.GameID;
            AnchorEndTime = DateTime.Parse(duty.EndTime, System.Globalization.CultureInfo.InvariantCulture);
            Room.GetAnchorInfo(duty.GameID, duty.AnchorID, anchor =>
            {
                anchorName = anchor.Nickname;
                MsgDispatch.SendMsg(Voice_UpdateAnchorName, anchorName);
            });
        });
    }

    public List<string> GetDownloadMp3List()
    {
        DownloadMicList ??= [];
        DownloadMicList.Clear();
        var songs = GamePrMp3Manager._instance.GetAllLocalMp3Info().Values;
        DownloadMicList.AddRange(songs.Where(song => song.s == 1).Select(song => song.n).Distinct());
        return DownloadMicList;
    }

    public void Send_Gift(int nItemId, int nNum) => ToServer.misc.SendGiftToAnchor(new() { nItemId = nItemId, nNum = nNum });

    public void Result_SendSucc(Misc.S_C_SendGift answer) => MsgDispatch.SendMsg(SendGiftToAnchor, answer);

    public void Send_Msg(string msg, string info, RoomChat type)
    {
        if (!UtilGameHelper.CheckMessagesCanBeSent(true)) return;
        GameKeshManager.instance.SendTextMessage(GameParlasdkConfig.mIMChannelID, type, msg, info);
    }

    public void Result_NationCall(string nameStr) => SetTip(nameStr, 0);

    public void Result_GuildCall(string nameStr) => SetTip(nameStr, 2);

    /// <summary>Somebody calls his nation (0) or his guild (2) into its room.</summary>
    public void SetTip(string name, int type)
    {
        if (!todayCallShowTip) return;
        var room = Global.GetTip(type == 0 ? "P&L_T_C&1" : "C_union");
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("DecideToAnswerTheCall", StringHelper.GetShortName(name), room),
            GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
            GCallBack = ticked => todayCallShowTip = !ticked,
            RCallBack = () => MsgDispatch.SendMsg(Voice_CallChange, type),
        });
    }
}
