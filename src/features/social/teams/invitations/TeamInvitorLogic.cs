using Lantern;

namespace LogicLibrary;

public sealed class TeamInvitorLogic
{
    private const int Width = 756, Height = 560;

    /// <summary>The list that is shown: who is nearby, friends, everybody. It changes when the answer comes.</summary>
    public int mType;

    /// <summary>The strongest first.</summary>
    public List<InterOutGroupPlayer> mPlayerList = [];

    public TeamInvitorData TeamInvitor = null!;

    /// <summary>Ticks outlast a change of lists.</summary>
    private readonly HashSet<long> ticked = [];

    private SteppedRows<InterOutGroupPlayer> rows = null!;

    public void Awake(TeamInvitorData host)
    {
        TeamInvitor = host;
        rows = new(host, host.mScroll, host.item_grid, host.playerPrefab, SetPlayerObj);
        host.Listen<S_C_Group_Get_Can_Join_Player>(InterProtocol.S_C_Group_Get_Can_Join_Player, Get_Can_Join_Player);
        host.Listen<long>(InterProtocol.S_C_Invite_Group, InviteStateChange);
        PopupFrame.Show(host.mBG, Global.GetTip("TEAM_INVITE_TITLE"), Close, Width, Height);
        ChangeButton();
        SendMsg(0);
    }

    public void SendMsg(int type) => My.Session.ReqCanJoinGroupPlayer(type);

    public void Button1_Click() => Choose(0);

    public void Button2_Click() => Choose(1);

    public void Button3_Click() => Choose(2);

    public void Get_Can_Join_Player(S_C_Group_Get_Can_Join_Player answer)
    {
        mType = answer.type;
        ChangeButton();
        mPlayerList = [.. answer.list.OrderByDescending(player => player.m_compat)];
        TeamInvitor.none_go.SetActive(mPlayerList.Count == 0);
        rows.Show(mPlayerList);
    }

    /// <summary>The invitation has gone out.</summary>
    public void InviteStateChange(long id)
    {
        if (mPlayerList.Find(player => player.rollid == id) is not { } asked) return;
        asked.m_state = 1;
        if (RowOf(id) is { } row) SetPlayerObj(row, asked, mPlayerList.IndexOf(asked));
    }

    public void SetPlayerObj(Node row, InterOutGroupPlayer player, int index)
    {
        row.Name = player.rollid.ToString();
        var view = row.Get<TeamPlayerRow>()!;
        view.Show(player.name, StringHelper.GetRoleJobName(player.m_job), $"{player.m_level}", $"{player.m_compat}", index);
        view.ShowHead(0, player.m_sex, player.m_job, 0);
        row.Find("country")!.Get<Sprite>()!.SpriteName = CountryIcon(player.m_country);
        row.Find("asked")!.SetActive(player.m_state == 1);
        row.FindDeep("mark")!.SetActive(ticked.Contains(player.rollid));
    }

    public string CountryIcon(int nation) => Global.GetCountryIconName(nation);

    /// <summary>Ticks a player of the own nation.</summary>
    public void Operation_Click(Node? row)
    {
        Global.OpenCloseSound();
        if (!row) return;
        LoggerHelper.Info("人物ID====" + row.Name);
        if (mPlayerList.Find(player => player.rollid.ToString() == row.Name) is not { } player) return;
        LoggerHelper.Info($"人物ID2===={player.rollid}");
        if (player.m_country != My.Character.mNation)
        {
            Global.Alert("Team_NoInvitor", true);
            return;
        }
        if (!ticked.Remove(player.rollid)) ticked.Add(player.rollid);
        row.FindDeep("mark")!.SetActive(ticked.Contains(player.rollid));
    }

    public void YaoQin_Click()
    {
        Global.OpenCloseSound();
        if (ticked.Count == 0) Global.Alert("SelectRole_Txt", true);
        foreach (var id in ticked) My.Session.InviteGroup(id);
    }

    public void Close_Click()
    {
        Global.CloseButtonSound();
        Close();
    }

    public void Close() => UIManager.GetInstance().Close(TeamInvitorData.panelName);

    private void Choose(int type)
    {
        Global.OpenCloseSound();
        if (mType != type) SendMsg(type);
    }

    private void ChangeButton()
    {
        for (var i = 0; i < TeamInvitor.ButtonBGs.Count; i++) TeamInvitor.ButtonBGs[i].SetActive(i == mType);
    }

    private Node? RowOf(long id) => TeamInvitor.item_grid.Node.Children.FirstOrDefault(row => row.ActiveSelf && row.Name == id.ToString());
}
