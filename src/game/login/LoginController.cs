namespace Lantern;

/// <summary>
/// Leads from the start button to the character in the world: connects, proves the account, asks for its characters, enters with one
/// of them. Whatever is refused on the way ends where the player can press start again.
/// </summary>
public partial class LoginController : Component
{
    private const float Patience = 8;
    private const string MayStartAgain = "NewLogin_ResetStartCollider";

    /// <summary>0 a new world, 1 on to another server, 2 back from there; -1 for none of them.</summary>
    public static int serverType = -1;

    /// <summary>Whom to enter without asking after the change to another server; empty for nobody.</summary>
    public static string crossPlayName = "";

    /// <summary>The server to change to; 0 for none.</summary>
    public static int crossPlayiMasterCrossServerID;

    /// <summary>The player took the server that was recommended: enter there without another press.</summary>
    public static bool limitCreateCharAutoEnter;

    public static readonly string[] bgNames = ["bg_01", "bg_02", "bg_03", "bg_04"];

    private static readonly StaticState Beginning;

    public ProgressUIPanel? progressUIPanel;

    /// <summary>The session lives here.</summary>
    public Node? mRecieve;

    private DelayedCall? timeOut;

    static LoginController()
    {
        Beginning = new StaticState(typeof(LoginController));
        Scene.Ended += Beginning.Restore;
    }

    /// <summary>Role ids of the account's characters, in the order of their list.</summary>
    public static List<long> ullRoleIDList => Session is { } session ? session.mCharList.ConvertAll(character => character.roleId) : [];

    private static InterClient? Session => Global.mInterClient.OrNull();

    private static UIMsgReceive Shell => UIMsgReceive.instance!;

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        mRecieve = Scene.Find("QX_Recieve");
        this.Listen(LocalMsgType.CONNECTSERVER, () => connectServer(null));
        this.Listen<int>(InterProtocol.cResConnetSta, Process_CONNECT);
        this.Listen<int>(InterProtocol.cResAuthenticate, checkLogin);
        this.Listen<int>(InterProtocol.cResListCharacter, Process_LIST_CHARACTER);
        this.Listen<object>(LocalMsgType.USERENTERGAME, userEntergame);
        this.Listen(LocalMsgType.ENTERGAME, () => processEnterOK(null));
        this.Listen<int>(InterProtocol.cResEnterGame, Process_ENTER_GAME);
        this.Listen<string>(LocalMsgType.PLAY_GAME_MOVIE, PLAY_GAME_MOVIE);
        this.Listen<string>(LocalMsgType.PLAY_MOVIE_OVER, PLAY_MOVIE_OVER);
        this.Listen<object>(LocalMsgType.UPDATE_PROGRESS, UpdateProgress);
        this.Listen<object>(LocalMsgType.UPDATE_PROGRESS_TEXT, UpdateProgressText);
        this.Listen<object>(LocalMsgType.HIDE_PROGRESS, HIDE_PROGRESS);
        this.Listen<object>(LocalMsgType.SHOWBG, ShowStaticBG);
        this.Listen<object>(LocalMsgType.HIDEBG, HideStaticBG);
        this.Listen<object>(LocalMsgType.OPENMAINBULLENTIN, Open_BullentinPanel);
        this.Listen<object>(LocalMsgType.UPDATE_CHECK_COMPLETE, OnUpdateCheckComplete);
        MsgDispatch.SendMsg(LocalMsgType.CLEARSOCKET);
    }

    protected override void OnFirstFrame() => ShowStaticBG(0);

    /// <summary>Whoever doesn't answer in time never will.</summary>
    private void Await()
    {
        timeOut?.Cancel();
        timeOut = After(Patience, connectTimeout);
    }

    private void Answered()
    {
        timeOut?.Cancel();
        ShowWaiting(false);
    }

    private void connectTimeout()
    {
        GameSdkManager.instance.GiveUpVerifying();
        LetStartAgain();
        MsgDispatch.SendMsg(LocalMsgType.SHOWNONETWORKTIPS, NoNetworkTipsType.CONNECT_TIME_OUT);
        MsgDispatch.SendMsg(LocalMsgType.CLEARSOCKET);
        HIDE_PROGRESS(null);
    }

    private static void LetStartAgain()
    {
        ShowWaiting(false);
        MsgDispatch.SendMsg(MayStartAgain);
    }

    private static void ShowWaiting(bool on) => Shell.mNetLoadingIcon.OrNull()?.SetActive(on);

    /// <summary>A notice with one button.</summary>
    private static void Tell(string text, Action? pressed = null) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        isSystemTip = true, Width = 640, Height = 360, Title = Global.GetTip("A_U_G_P_L_10119"), Text = text,
        isOneButton = true, MButtonFont = Global.GetTip("Sure_tip2"), MCallBack = () => pressed?.Invoke(),
    });
}
