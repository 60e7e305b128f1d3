namespace Lantern;

/// <summary>A mail panel whose logic a script brings. The client itself only counts the unread letters here.</summary>
public sealed partial class EmailControllerData : QXBaseData
{
    /// <summary>Unread letters by their number; none until the server has told.</summary>
    public static Dictionary<int, int>? mEmail;

    public bool LeftLoading = true;
    public int mFromID;
    public readonly List<Sprite> mItemSprite = [];

    public void MoveTitle() => Post("MoveTitle");

    public void MoveOver() => Post("MoveTitle");

    public void ShowItemTips(Node sender) => MsgDispatch.SendMsg(
        "emailController_ShowItemTips", new Dictionary<string, object> { ["this"] = this, ["param"] = sender }, true);

    public void Lingqu() => Post("Lingqu");

    public void OnGetAll() => Post("OnGetAll");

    public void ButtonSound() => Post("ButtonSound");

    protected override void OnCreate()
    {
        LoadLogic("EmailControllerLogic");
        Post("Awake");
    }

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnUpdate() => Post("Update");

    protected override void OnDestroy() => Post("OnDestroy");

    private void Post(string operation) => MsgDispatch.SendMsg("emailController_" + operation, this, true);
}
