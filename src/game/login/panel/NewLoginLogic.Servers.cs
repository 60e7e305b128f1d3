using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>The server that the player will enter.</summary>
public partial class NewLoginLogic
{
    /// <summary>On his way to another server he goes there, else to where he was last, else to the recommended one.</summary>
    public void TryGetServerInfo()
    {
        var wanted = LoginController.crossPlayiMasterCrossServerID;
        var last = Find(Preferences.GetString(LastServer).QXToInt());
        // An address that no server has any more would hide all of them for good.
        if (last is null) Preferences.DeleteKey(LastAddress);
        // Several servers share one for all of them; his characters are on the one that he came from.
        var server = last?.cross_id == wanted ? last : Find(wanted) ?? last ?? GameHttpManager.instance.FindRecommendServer();
        isCrossServer = wanted != 0 && wanted == server?.cross_id;
        Apply(server);
        // Without any, a press on the button says so.
        if (server is null) newLogin.loginPanel.SetActive(true);
    }

    /// <summary>The player has picked it, so it is entered by its own door.</summary>
    public void processServerchange(ServerItem? server)
    {
        if (server is null) return;
        (isCrossServer, typedAddress) = (false, "");
        if (Preferences.HasKey(LastAddress)) Preferences.SetString(LastAddress, newLogin.mIPInput.Value = server.ip);
        Apply(server);
    }

    public void MsgRefreshState()
    {
        if (Find(DisplayMap.mServerId.QXToInt()) is { } server) ServerLight.SetState(newLogin.statePoint, server.flag);
    }

    public IEnumerator DelayEnterGame()
    {
        yield return DelayWaitCache.Delay_2;
        Enter_Game();
        if (newLogin.StartCollider.Enabled) DISCONNECTPanel();
    }

    private static ServerItem? Find(int id) => id == 0 ? null : GameHttpManager.instance.FindServer(id);

    private void Apply(ServerItem? server)
    {
        if (server is null) return;
        mServerData = ServerIsGiven && Find(InterfacePCsdk.GetSDKServerID().QXToInt()) is { } given ? given : server;
        server = mServerData;
        newLogin.CurServer.Text = Global.IsVietnam() ? server.name : ServerNames.Line(server);
        ServerLight.SetState(newLogin.statePoint, server.flag);
        DisplayMap.mServerCrossId = server.cross_id.ToString();
        DisplayMap.mServerId = (isCrossServer ? server.cross_id : server.id).ToString();
        Global.serverPort = isCrossServer ? server.cross_port : server.port;
        (DisplayMap.mServerName, DisplayMap.mGameArea) = (server.name, server.id.ToString());
        (Global.server, config.serverThisID) = (config.serverVerify, server.id);
        SetAddress(isCrossServer ? server.cross_ip : server.ip);
        GameConfigManager.SetServerPath();
        AllowStart();
        var goesOn = LoginController.crossPlayiMasterCrossServerID != 0 || LoginController.limitCreateCharAutoEnter;
        LoginController.limitCreateCharAutoEnter = false;
        if (goesOn) newLogin.StartRoutine(DelayEnterGame());
        else newLogin.loginPanel.SetActive(true);
        if (ServerIsGiven) Enter_Game();
    }

    private void SetAddress(string address)
    {
        if (address.Length == 0) return;
        if (GameConfigManager.IS_QX_DEMO() && typedAddress.Length > 0 && !isCrossServer) return;
        Global.serverIP = address;
    }
}
