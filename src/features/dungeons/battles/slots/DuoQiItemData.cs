using GrabFlagWar;

namespace Lantern;

/// <summary>
/// For scripts: the place of a player in the flag war. What it does lies in a <see cref="LogicLibrary.DuoQiItemLogic"/> of its own.
/// </summary>
public sealed partial class DuoQiItemData : Component
{
    public Label mName = null!;
    public Sprite mTitle = null!, mTouXiang = null!;
    public TexturePicture Bg = null!;
    public string mLan_bg = "", mHong_bg = "";
    public Dictionary<int, string> headDic = RoleSlot.Heads();

    public void GetServerData(sSignUpPlayerInfo? PlayerInfo) =>
        Post("GetServerData", new Dictionary<string, object?> { ["this"] = this, ["PlayerInfo"] = PlayerInfo });

    public void SetData(DuoQiPanelData? target, int type) =>
        Post("SetData", new Dictionary<string, object?> { ["this"] = this, ["target"] = target, ["type"] = type });

    protected override void OnCreate()
    {
        HotInterface.InitObject("LogicLibrary.DuoQiItemLogic");
        Post("Awake", this);
    }

    protected override void OnDestroy() => Post("OnDestroy", this);

    private static void Post(string what, object param) => MsgDispatch.SendMsg("DuoQiItemData_" + what, param, true);
}
