using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>Chooses a server, keeps the list of them fresh, and lets the player in.</summary>
public partial class NewLoginLogic
{
    private const string LastServer = "lastserver_id";
    private const string LastAddress = "savedip";
    private const string LastName = "login_name";

    public NewLoginData newLogin = null!;

    /// <summary>The server that is shown.</summary>
    public ServerItem? mServerData;
    public bool autoRefreshServerList;

    /// <summary>It is entered through the one that it shares with others.</summary>
    public bool isCrossServer;

    private Routine? refreshServerCor;

    private static UIMsgReceive Shell => UIMsgReceive.instance!;

    /// <summary>On a portal of its own the server is chosen there.</summary>
    private static bool ServerIsGiven => InterfacePCsdk.PCSdkType == PCSdkTypeEnum.PcTarnSDk;

    public void Bind(object? view)
    {
        newLogin = (NewLoginData)view!;
        newLogin.loginPanel.SetActive(false);
        newLogin.Listen<ServerItem>(LocalMsgType.CHAGESERVER, processServerchange);
        newLogin.Listen(LocalMsgType.DISCONNECT, DISCONNECTPanel);
        newLogin.Listen("NewLogin_ResetStartCollider", DISCONNECTPanel);
        newLogin.Listen(LocalMsgType.LGFIN_POINT_STATE_SPRITE, MsgRefreshState);
        CheckIfTarnSDK();
        ShowPictures();
    }

    /// <summary>A portal has a login page of its own.</summary>
    public void CheckIfTarnSDK()
    {
        if (!ServerIsGiven || GameConfigManager.IS_QX_DEMO()) return;
        newLogin.changeServer_tf.SetActive(false);
        newLogin.Node.Need<Panel>().Alpha = 0.01f;
    }

    public void Start()
    {
        (DisplayMap.mGameArea, Global.server, Global.serverIP, DisplayMap.mServerName) = ("", "", "", "");
        if (Shell.loginController.OrNull()?.mRecieve.OrNull() is { } home && home.Get<QXSocket>() is { } old) home.Remove(old);
        ShowChannelWords();
        newLogin.mVer.Text = $"v {GameSdkManager.instance.GetVersion()}_{config.assetsVersion}";
        newLogin.agreement.SetActive(NeedsAgreement);
        TickBox.On(newLogin.agreement, newLogin.agreementSel.Node);
        AllowStart();
        ShowDemoInputs();
        TryGetServerInfo();
        DisplayMap.mIsAutoLogin = false;
        Shell.LoadAssetBundle(UIMsgReceive.ScriptData);
        autoRefreshServerList = true;
        refreshServerCor = newLogin.StartRoutine(BeginRefreshServerList());
        UIMsgReceive.InGameScene = false;
        if (UIMsgReceive.isNetworkOutage) DisconnectAndReconnect("100");
        else if (Shell.mBgState == UIMsgReceive.BgState.STATE_SELECTCHAR)
        {
            // He wants another character, not another server.
            Shell.mBgState = -1;
            Enter_Game();
        }
    }

    public void OnDestroy()
    {
        autoRefreshServerList = false;
        refreshServerCor?.Stop();
    }

    /// <summary>Whoever was to enter by himself has seen no button yet, but the bar that fills on his way to another server.</summary>
    public void DISCONNECTPanel()
    {
        AllowStart();
        newLogin.loginPanel.SetActive(true);
        MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS);
    }

    public void Change_Server()
    {
        Global.OpenCloseSound();
        UIManager.OpenPanel("serverlistpanel", mServerData);
    }

    /// <summary>The connection was lost: nobody needs to press.</summary>
    public void DisconnectAndReconnect(string type) => Enter_Game();

    /// <summary>For scripts: light around the button.</summary>
    public void LoadBtnEffect()
    {
        var light = new UIEffectParam { effectName = "effect_entergamebtn", parentTf = newLogin.mEffectParent };
        UIEffectManager.Instance.LoadUIEffect(light, InterSource.StaticData.SourceLoderType.EFECT);
    }

    public IEnumerator BeginRefreshServerList()
    {
        while (autoRefreshServerList)
        {
            yield return Wait.Seconds(Chance.Source.Next(60, 120));
            if (autoRefreshServerList) GameHttpManager.instance.Get_Http_InitInfoAgain();
        }
    }

    private void AllowStart()
    {
        newLogin.StartCollider.Enabled = true;
        Shell.mNetLoadingIcon.QXHide();
    }

    /// <summary>The name of a channel's picture says whether the picture has the footer in it, or wants another one.</summary>
    private void ShowChannelWords()
    {
        var picture = AssetsManager.instance.GetChannelAssetsConfig("login")?.path ?? "";
        newLogin.DownText.Node.SetActive(!picture.Contains("_edition"));
        newLogin.DownText.Text = Global.GetTip(picture.Contains("_word") ? "L_5" : "L_1");
    }

    /// <summary>Channels may bring a ground and a name of their own.</summary>
    private void ShowPictures()
    {
        Backgrounds.Load("login", newLogin.bgTex, _ => Backgrounds.Cover(newLogin.bgTex));
        if (AssetsManager.instance.GetChannelAssetsConfig("logo") is null) return;
        Backgrounds.Load("logo", newLogin.gameLogoTex, _ =>
        {
            newLogin.gameLogoTex.MakePixelPerfect();
            newLogin.title_go.SetActive(false);
        });
    }
}
