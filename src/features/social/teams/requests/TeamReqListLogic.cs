using Lantern;

namespace LogicLibrary;

public sealed class TeamReqListLogic
{
    private const int Pass = 0, Refuse = 1;
    private const int Width = 756, Height = 515;

    public TeamReqListData TeamReqList = null!;

    /// <summary>The latest first.</summary>
    public List<InterApplyGroupPlayerInfo> mPlayerList = [];

    private SteppedRows<InterApplyGroupPlayerInfo> rows = null!;

    public void Awake(TeamReqListData host)
    {
        TeamReqList = host;
        rows = new(host, host.mScroll, host.item_grid, host.playerPrefab, Fill);
        host.Listen<InterApplyGroupPlayerInfo[]>(InterProtocol.S_C_Want_To_Join_List_Group, ListArrived);
        host.Listen<long>(InterProtocol.S_C_Agree_Join_Group, Answered);
        PopupFrame.Show(host.mBG, Global.GetTip("m_8"), Close, Width, Height);
        My.Session.ReqGroupList();
    }

    public void Pass_Click(Node? row) => Answer(row, Pass);

    public void Refuse_Click(Node? row) => Answer(row, Refuse);

    public void Button_Click()
    {
        Global.OpenCloseSound();
        My.Session.ClearReqList();
        Close();
    }

    public void Close_Click()
    {
        Global.OpenCloseSound();
        Close();
    }

    private static void Close() => InterGroupMember.CloseTeam(TeamReqListData.panelName);

    private static void Answer(Node? row, int answer)
    {
        Global.OpenCloseSound();
        if (row && long.TryParse(row.Name, out var id) && id > 0) My.Session.AgreeJoinGroup(id, answer);
    }

    private static void Fill(Node row, InterApplyGroupPlayerInfo player, int index)
    {
        // One press too many would answer whoever has this row now.
        if (long.TryParse(row.Name, out var before) && before != player.rollid) row.GetBelow<ReadFirst>()!.Begin();
        row.Name = player.rollid.ToString();
        var view = row.Get<TeamPlayerRow>()!;
        view.Show(player.m_name, StringHelper.GetRoleJobName(player.m_job), $"{player.m_level}", $"{player.m_compat}", index);
        view.ShowSchool(player.m_job);
    }

    private void ListArrived(InterApplyGroupPlayerInfo[] players)
    {
        mPlayerList = [.. players.OrderByDescending(player => player.m_createTime)];
        TeamReqList.none_go.SetActive(players.Length == 0);
        rows.Show(mPlayerList);
    }

    private void Answered(long id)
    {
        mPlayerList.RemoveAll(player => player.rollid == id);
        if (mPlayerList.Count == 0) Close();
        else rows.Show(mPlayerList);
    }
}
