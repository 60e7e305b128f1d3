using LogicLibrary;
using ServerInfoProto;

namespace Lantern;

/// <summary>A war of the shared server: what it is about, what it brings, and the way there.</summary>
public abstract partial class FarPlayPageView : Component
{
    public int cMasterServerID { get; private set; }

    public int cServerID { get; private set; }

    /// <summary>In <c>kufuconfig</c>.</summary>
    protected abstract int Row { get; }

    protected abstract int Help { get; }

    protected virtual float CellScale => 1;

    public void DoShowRule() => Global.ShowHelp(Help);

    public void ShowDesp(string desp)
    {
        desp_lbl.Text = desp.Replace('#', '\n');
        desp_sv.ResetPosition();
    }

    public void CreateAwards(string data) => ItemCell.Fill(award_grid, CellPair.WholeOf(data)
        .Where(award => My.Session.TryGetItemDesp(award.Id) is not null)
        .Select(award => new UtilItemParam { mTypeID = award.Id, mZipNum = award.Amount, mLocalScale = new(CellScale) }));

    public void LoadJson() => ToServer.cross_play.CrossServerList();

    /// <summary>The first play names the server. While the page is hidden, lists are not for it.</summary>
    public void UpdateServerInfos(ServerInfos? servers)
    {
        if (Node.Active && servers?.PlayInfoNodes is [var play, ..]) (cMasterServerID, cServerID) = (play.iMasterServerID, play.iServerID);
    }

    /// <summary>Before the list has come there is nowhere to go.</summary>
    public void EnterClick()
    {
        if (cServerID == 0) return;
        My.Session.ReqCrossPlay(cMasterServerID, cServerID);
        UIManager.GetInstance().Close(UIManager.WindowName);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<ServerInfos?>(InterServicePanelLogic.UPDATESERVERINFOS, UpdateServerInfos);

    /// <summary>The list passes a page by that was hidden before it came.</summary>
    protected override void OnEnable()
    {
        if (cServerID == 0) LoadJson();
    }

    protected override void OnFirstFrame()
    {
        if (JsonDB.Get_kufuconfigDB(Row) is not { } row) return;
        title_lbl.Text = row._name;
        ShowDesp(row._dialogue);
        CreateAwards(row._awards);
    }
}

public sealed partial class ImmortalWarPanelData : FarPlayPageView
{
    protected override int Row => 2;

    protected override int Help => 182;
}

public sealed partial class ImmortalWorldContendingPanelData : FarPlayPageView
{
    protected override int Row => 1;

    protected override int Help => 181;

    protected override float CellScale => 0.9f;
}
