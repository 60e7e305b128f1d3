using System.Collections;
using LogicLibrary;
using ServerInfoProto;

namespace Lantern;

/// <summary>The servers that share one: which are open, and the way across.</summary>
public sealed partial class InterServicePanelData : Component
{
    private const int Row = 4, HelpText = 192, NextPlay = 1145, Flight = 16;

    private static readonly Colour Dimmed = QXUtil.BuildColor(60, 60, 60);

    /// <summary>The places for servers, the first for number 1.</summary>
    public List<Node> mServerList = [];

    public ServerInfos? msg;
    public int cMasterServerID, cServerID;

    /// <summary>Which of the three pictures is lit next, and in how many seconds.</summary>
    public int flashId;
    public float flashTime, flashChangeTime = 2;
    public List<TexturePicture> texList = [];
    public List<Node> effList = [];

    public void HelpClick() => Global.ShowHelp(HelpText);

    /// <summary>For scripts.</summary>
    public void AwardClick() { }

    public void GotoClick()
    {
        if (!Global.IsInCrossServer())
        {
            // Nothing is known of a way before the list has come.
            if (cServerID == 0) return;
            ToServer.cross_play.AskForTransferToCrossServer();
            EtnerBtn();
        }
        else if (JsonDB.Get_mapinfoDB(Maps.FarCourt) is { } map)
        {
            My.Session.Fly(Maps.FarCourt, map._trans_x, map._trans_y, map._need_level, "", Flight);
        }
    }

    public void EtnerBtn() => Cross(cMasterServerID, cServerID);

    public void ZpBtn()
    {
        if (SystemOpenUtil.CheckUIDOpen(NextPlay.ToString())) SystemOpenUtil.OpenPanel(NextPlay);
        else Global.Alert(Global.GetTip("TIP_INTERSERVICEPANEL_UPLEVELTIPS"));
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void LoadJson() => ToServer.cross_play.CrossServerList();

    public void CreateReward(string rewarddata)
    {
        ItemCell.Fill(reward_grid, CellPair.WholeOf(rewarddata).Select(award =>
            new UtilItemParam { mTypeID = award.Id, mZipNum = award.Amount }));
        reward_sv.ResetPosition();
    }

    public void ShowFlash(int id)
    {
        foreach (var (i, picture) in texList.Index())
        {
            picture.Colour = i == id ? Colour.White : Dimmed;
            effList[i].SetActive(i == id);
        }
        ChangeFlashId();
    }

    public void ChangeFlashId() => flashId = (flashId + 1) % 3;

    public void UpdateServerInfos(ServerInfos? servers)
    {
        msg = servers;
        if (servers is null) return;
        foreach (var node in servers.ServerInfoNodes.Take(mServerList.Count))
        {
            if (mServerList.ElementAtOrDefault(node.iIndex - 1) is not { } place)
            {
                LoggerHelper.Error($"There is no place {node.iIndex} for the server {node.strServerName}.");
                continue;
            }
            place.Get<ServerInfoData>()!.GetServerData(node, this);
            if (node.iBelongFlag == 1) (cMasterServerID, cServerID) = (node.iMasterServerID, node.iServerID);
        }
        foreach (var (i, place) in mServerList.Index())
        {
            if (place.Get<ServerInfoData>() is { mServerName.Text: "" } unnamed) unnamed.SetDefault(i);
        }
    }

    /// <summary>Counts down on the label of a server, and opens it at the end.</summary>
    /// <param name="tip">Stands behind each time.</param>
    public IEnumerator UpdateOpenTime(string tip, int countdown, Label label, ServerInfoData row)
    {
        var (start, shown) = (Clock.RealNow, -1);
        for (var left = countdown; left > 0; left = countdown - (int)(Clock.RealNow - start))
        {
            if (left != shown) label.Text = TimeLeft(left, tip);
            shown = left;
            yield return null;
        }
        label.Text = Global.GetTip("I_S_P_D_11619");
        row.isOpen = true;
    }

    internal static void Cross(int master, int server)
    {
        My.Session.ReqCrossPlay(master, server);
        UIManager.GetInstance().Close(UIManager.WindowName);
    }

    protected override void OnCreate()
    {
        this.Listen<ServerInfos?>(InterServicePanelLogic.UPDATESERVERINFOS, servers =>
        {
            if (Node.Active) UpdateServerInfos(servers);
        });
        flashTime = flashChangeTime;
        ShowFlash(flashId);
    }

    /// <summary>Behind another tab the clocks of the servers stand still, and a new list sets them going again.</summary>
    protected override void OnEnable() => LoadJson();

    protected override void OnFirstFrame()
    {
        if (JsonDB.Get_kufuconfigDB(Row) is { } row) CreateReward(row._awards);
    }

    protected override void OnUpdate()
    {
        if ((flashTime -= Clock.Delta) >= 0) return;
        ShowFlash(flashId);
        flashTime = flashChangeTime;
    }

    private static string TimeLeft(int left, string tip)
    {
        var (days, hours, minutes, seconds) = (left / 86400, $"{left % 86400 / 3600:00}", $"{left % 3600 / 60:00}", $"{left % 60:00}");
        return days > 0 ? Global.GetTip("I_S_P_D_11616", days, hours, minutes, tip)
            : hours != "00" ? Global.GetTip("I_S_P_D_11617", hours, minutes, tip)
            : Global.GetTip("I_S_P_D_11618", minutes, seconds, tip);
    }
}
