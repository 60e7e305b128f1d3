using LogicLibrary;

namespace Lantern;

/// <summary>
/// Players with a tick each, to befriend in one step; scripts open it with a map whose <c>msg</c> lists them:
/// <c>name_roleId_school_level</c>, joined by colons.
/// </summary>
public sealed partial class OneKeyAddFriendsData : CustomBehavior
{
    public const string panelName = "onekeyaddfriendspanel", Events = "oneKeyAddFriends";

    private const int Width = 580, Height = 460;

    public override void Init(object? param)
    {
        PopupFrame.Show(ground_go, "", Close, Width, Height);
        MsgDispatch.SendMsg(Events + "_QXUIInit", new Dictionary<string, object?> { ["this"] = this, ["param"] = param }, true);
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    public void ShowRequest() => Post(nameof(ShowRequest));

    public void AddSelectFriend() => Post(nameof(AddSelectFriend));

    public void AgreeRequests() => Post(nameof(AgreeRequests));

    public void RefuseRequests() => Post(nameof(RefuseRequests));

    public void ClearRequests() => Post(nameof(ClearRequests));

    protected override void OnCreate()
    {
        LoadLogic(nameof(OneKeyAddFriendsLogic));
        Post("Awake");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    private void Post(string operation) => MsgDispatch.SendMsg(Events + "_" + operation, this, true);
}

/// <summary>One of the players.</summary>
public sealed partial class Friend : Component
{
    private TickBox box = null!;
    private friendDetail shown;

    public bool IsChosen => box.IsOn;

    /// <summary>What his friend request needs.</summary>
    public string RoleId => long.TryParse(shown.name, out _) ? shown.name : shown.roleId;

    public void DataInject(friendDetail detail)
    {
        shown = detail;
        nameLebel.Text = detail.name;
        level.Text = Global.GetTip("HUD_LEVEL", detail.level);
        SetLabelColorByJobCode(job, detail.job);
    }

    public void SetLabelColorByJobCode(Label label, string code) =>
        (label.Colour, label.Text) = (Global.GetJobColor(code.QXToInt()), StringHelper.GetRoleJobName(code.QXToInt()));

    public void ShowCheck(bool requested) => toggle.SetActive(requested);

    protected override void OnCreate() => box = TickBox.On(toggle, mark.Node);
}

/// <summary>A player as the list of scripts tells him.</summary>
public readonly record struct friendDetail(string name, string roleId, string job, string level);
