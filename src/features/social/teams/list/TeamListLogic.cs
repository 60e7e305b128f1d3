using Lantern;

namespace LogicLibrary;

public sealed class TeamListLogic
{
    /// <summary>A couple's team is never listed.</summary>
    private const int Couple = 20;

    private const int ListPage = 1182;

    /// <summary>What a team has to be for, by the dungeon that companions are looked for.</summary>
    private static readonly Dictionary<int, int> TargetsOfDungeons = new() { [1000] = 19, [1001] = 11, [1002] = 2 };

    /// <summary>The rows that are shown, by their teams.</summary>
    public readonly Dictionary<int, TeamListItemData> mTeamObjs = [];

    /// <summary>All that may be listed, in their order.</summary>
    public List<InterGroup> mTeamList = [];

    public TeamListData TeamList = null!;

    /// <summary>What the page was opened for; 0 for nothing.</summary>
    public int mChangeType;

    public int clickNum;

    private SteppedRows<InterGroup> rows = null!;
    private int target;

    public void Awake(TeamListData host)
    {
        TeamList = host;
        rows = new(host, host.mScroll, host.item_gird, host.ObjPrefab, (row, team, _) =>
        {
            mTeamObjs[team.m_groupId] = row.Get<TeamListItemData>()!;
            mTeamObjs[team.m_groupId].SetData(team);
        });
        host.NullTeam.SetActive(false);
        host.Gou.SetActive(Preferences.GetInt(Global.GetTeamSetKey()) == 1);
        host.Listen<InterGroup[]>(InterProtocol.S_C_Group_Get_Group_List_By_Type, Get_Group_List);
        host.Listen<int>(InterProtocol.S_C_Join_Group, ApplyStateChange);
        host.Listen(InterProtocol.S_C_Create_Group, CreatSc);
        host.Listen(InterProtocol.cNotifyMapLeave, Close);
        host.Listen<TeamFunType?>("TiaoJianChangeMemberList", TermChangeList);
        host.Listen<TeamFunType?>("LevelSortMemberList", SortListToLv);
        My.Session.GetMatchStatus();
    }

    public void QXUIInit(object? type)
    {
        if (type is int given) mChangeType = given;
        My.Session.ReqGroupList(1);
    }

    public void Get_Group_List(InterGroup[] teams)
    {
        mTeamList = [.. teams.Where(team => team.m_groupType != Couple).OrderByDescending(team => team.m_groupLv)];
        LoggerHelper.Debug("组队==队伍列表返回==数量-->" + mTeamList.Count);
        clickNum = 0;
        ShowRows();
        var shell = Global.uiMsgReceive!;
        var fits = TargetsOfDungeons.TryGetValue(shell.mAutoGroupTypeID, out var wanted) && teams.Any(team => team.m_groupType == wanted);
        if (mChangeType < 1 || fits) return;
        // He was sent here to find companions for something, and there are none: they can come to him.
        shell.mAutoGroupChangeType = mChangeType;
        My.Session.CreateGroup(1);
    }

    public void ApplyStateChange(int id)
    {
        if (mTeamList.Find(team => team.m_groupId == id) is not { } team) return;
        team.m_hadApply = 1;
        if (mTeamObjs.GetValueOrDefault(id).OrNull() is { } row) row.SetData(team);
    }

    public void TermChangeList(TeamFunType? type)
    {
        target = type?.small_type ?? 0;
        // The page begins with a choice. Whether there are no teams, only the server's answer can say.
        if (mTeamList.Count > 0) ShowRows();
    }

    /// <summary>The lowest level first, then the highest, and so on.</summary>
    public void SortListToLv(TeamFunType? type)
    {
        if (type is null) return;
        var lowest = clickNum++ % 2 == 0;
        mTeamList = [.. lowest ? mTeamList.OrderBy(team => team.m_groupLv) : mTeamList.OrderByDescending(team => team.m_groupLv)];
        ShowRows();
    }

    /// <summary>The player has founded a team.</summary>
    public void CreatSc()
    {
        SystemOpenUtil.ClosePanel(ListPage);
        SystemOpenUtil.OpenPanel(Functions.Team);
    }

    public void Close() => UIManager.GetInstance().Close(UIManager.WindowName);

    /// <summary>Whether every invitation is accepted at once.</summary>
    public void Gou_Click()
    {
        Global.OpenCloseSound();
        TeamList.Gou.SetActive(!TeamList.Gou.ActiveSelf);
        Preferences.SetInt(Global.GetTeamSetKey(), TeamList.Gou.ActiveSelf ? 1 : 0);
    }

    public void Button1_Click()
    {
        Global.OpenCloseSound();
        My.Session.CreateGroup(1);
    }

    public void Button3_Click()
    {
        Global.OpenCloseSound();
        My.Session.ReqGroupList(1);
    }

    private void ShowRows()
    {
        mTeamObjs.Clear();
        var shown = mTeamList.FindAll(team => target == 0 || team.m_groupType == target);
        LoggerHelper.Debug($"组队队伍==1==FunctionName-->CreatObjs==Count-->{shown.Count}");
        TeamList.NullTeam.SetActive(shown.Count == 0);
        rows.Show(shown);
    }
}
