using Lantern;

namespace LogicLibrary;

public sealed class OneKeyAddFriendsLogic
{
    private const int Pieces = 4;

    private readonly HostMessages<OneKeyAddFriendsData> host = new(OneKeyAddFriendsData.Events);
    private readonly List<Friend> _friends = [];

    public OneKeyAddFriendsLogic()
    {
        host.Hear("QXUIInit", param =>
        {
            InitParam(BusParam.Get(param, "param"));
            ShowAddFriends();
        });
        host.Hear(nameof(ShowRequest), _ => ShowRequest());
        host.Hear(nameof(AddSelectFriend), _ => AddSelectFriend());
        host.Hear(nameof(AgreeRequests), _ => AgreeRequests());
        host.Hear("RefuseRequests", _ => View!.Close());
        host.Hear(nameof(ClearRequests), _ => ClearRequests());
    }

    private OneKeyAddFriendsData? View => host.Host;

    /// <summary>Entries that say too little are left out.</summary>
    public static List<friendDetail> StringToDetailList(string players) =>
    [
        .. players.Split(':', StringSplitOptions.RemoveEmptyEntries).Where(entry => !entry.Contains("||"))
            .Select(entry => entry.Split('_', StringSplitOptions.RemoveEmptyEntries)).Where(pieces => pieces.Length >= Pieces)
            .Select(pieces => new friendDetail(pieces[0], pieces[1], pieces[2], pieces[3])),
    ];

    public void InitParam(object? param)
    {
        if (param is System.Collections.IDictionary) InitFriends(StringToDetailList(BusParam.Get<string>(param, "msg") ?? ""));
    }

    public void InitFriends(List<friendDetail> fdetails)
    {
        foreach (var detail in fdetails)
        {
            var row = View!.friendPrefab.Copy(View.grid.Node);
            row.SetActive(true);
            _friends.Add(row.Get<Friend>()!);
            _friends[^1].DataInject(detail);
        }
        View!.grid.Reposition();
        View.list_sv.ResetPosition();
    }

    public void ShowAddFriends() => Show(false, "yijianzhengyou");

    public void ShowRequest() => Show(true, "jiaoyouqingqiu");

    public void AddSelectFriend()
    {
        foreach (var friend in _friends.Where(friend => friend.IsChosen)) RankingData.AddFriend(friend.RoleId);
        View!.Close();
    }

    public void AddFriendsAndCloseGuide() => AddSelectFriend();

    /// <summary>For a script to answer requests of its own: the panel only closes.</summary>
    public void AgreeRequests() => View!.Close();

    public void ClearRequests()
    {
        foreach (var friend in _friends) friend.Node.Destroy();
        _friends.Clear();
    }

    private void Show(bool isRequest, string title)
    {
        View!.title.SpriteName = title;
        View.oneKeyAdd.SetActive(!isRequest);
        foreach (var button in new[] { View.agree, View.clear, View.refuse }) button.SetActive(isRequest);
    }
}
