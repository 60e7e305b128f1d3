using System.Collections;
using Lantern;
using Lantern.Engine;
using MarloEngine;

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

    private static UIMsgReceive Shell => UIMsgReceive.instance!;

    /// <summary>On a portal of its own the server is chosen there.</summary>
    private static bool ServerIsGiven => InterfacePCsdk.PCSdkType == PCSdkTypeEnum.PcTarnSDk;

    public void Bind(object? view)
    {
        newLogin = (NewLoginData)view!;
        newLogin.loginPanel.SetActive(false);
        newLogin.Listen<ServerItem>(LocalMsgType.CHAGESERVER, processServerchange);
        newLogin.Listen(LocalMsgType.DISCONNECT, AllowStart);
        newLogin.Listen("NewLogin_ResetStartCollider", AllowStart);
        newLogin.Listen(LocalMsgType.LGFIN_POINT_STATE_SPRITE, MsgRefreshState);
        if (ServerIsGiven && !GameConfigManager.IS_QX_DEMO())
        {
            newLogin.changeServer_tf.SetActive(false);
            if (newLogin.Node.Get<Panel>() is { } panel) panel.Alpha = 0.01f;
        }
        ShowChannelPictures();
    }

    public void Start()
    {
        (DisplayMap.mGameArea, Global.server, Global.serverIP, DisplayMap.mServerName) = ("", "", "", "");
        if (Shell.loginController.OrNull()?.mRecieve.OrNull() is { } home && home.Get<QXSocket>() is { } old) home.Remove(old);
        newLogin.DownText.Text = Global.GetTip("L_1");
        newLogin.mVer.Text = $"v {GameSdkManager.instance.GetVersion()}_{config.assetsVersion}";
        newLogin.agreement.SetActive(NeedsAgreement);
        TickBox.On(newLogin.agreement, newLogin.agreementSel.Node);
        AllowStart();
        ShowDemoInputs();
        TryGetServerInfo();
        DisplayMap.mIsAutoLogin = false;
        autoRefreshServerList = true;
        newLogin.StartRoutine(BeginRefreshServerList());
        UIMsgReceive.InGameScene = false;
        if (UIMsgReceive.isNetworkOutage) DisconnectAndReconnect("100");
        else if (Shell.mBgState == UIMsgReceive.BgState.STATE_SELECTCHAR)
        {
            // He wants another character, not another server.
            Shell.mBgState = -1;
            Enter_Game();
        }
    }

    public void OnDestroy() => autoRefreshServerList = false;

    public void Change_Server()
    {
        Global.OpenCloseSound();
        UIManager.OpenPanel("serverlistpanel", mServerData);
    }

    /// <summary>The connection was lost: nobody needs to press.</summary>
    public void DisconnectAndReconnect(string type) => Enter_Game();

    /// <summary>For scripts: light around the button.</summary>
    public void LoadBtnEffect() => UIEffectManager.Instance.LoadUIEffect(
        new UIEffectParam { effectName = "effect_entergamebtn", parentTf = newLogin.mEffectParent }, InterSource.StaticData.SourceLoderType.EFECT);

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

    /// <summary>Channels may bring a ground and a name of their own.</summary>
    private void ShowChannelPictures()
    {
        Show("login", newLogin.bgTex, texture =>
        {
            var byHeight = Ui.Pixels.X / Ui.Pixels.Y <= (float)texture.Width / texture.Height;
            newLogin.bgTex.MakePixelPerfect();
            Global.ComputeAndSetUIScale(newLogin.bgTex.Node, byHeight, texture.Width, texture.Height);
        });
        Show("logo", newLogin.gameLogoTex, _ =>
        {
            newLogin.gameLogoTex.MakePixelPerfect();
            newLogin.title_go.SetActive(false);
        });
    }

    private static void Show(string name, TexturePicture target, Action<Texture> shown)
    {
        if (AssetsManager.instance.GetChannelAssetsConfig(name) is not { } own) return;
        Global.netload.LoadTextureNoBytes(own.GetPath(), (picture, _) =>
        {
            if (picture is not Texture texture || !target) return;
            target.MainTexture = texture;
            shown(texture);
        });
    }
}
