using LogicLibrary;

namespace Lantern;

/// <summary>An older form of the row: what is done with it goes over the bus to a logic of its own, which scripts can replace.</summary>
public class FriendItemData : FriendItemView
{
    public const string Events = "FriendItemData";

    private const int Resting = 2;

    public override void GetData(FriendPanelView target, cResFriendChange param, int index, ScrollView? uIScrollView) =>
        Post(nameof(GetData), new() { ["this"] = this, ["target"] = target, ["param"] = param, ["index"] = index });

    public override void ChangeInfo(cResFriendChange param) =>
        Post(nameof(ChangeInfo), new() { ["this"] = this, ["param"] = param });

    public override void SeleteFriend() => Post(nameof(SeleteFriend));

    public override void ShowAttributePanel() => Post(nameof(ShowAttributePanel));

    /// <summary>It shows what the relation says.</summary>
    public override void RequestOnlineState()
    {
    }

    internal void Fill(FriendPanelView target, cResFriendChange param, int index) => base.GetData(target, param, index, null);

    internal void Refill(cResFriendChange param) => base.ChangeInfo(param);

    internal void Choose() => base.SeleteFriend();

    internal void ShowPlayer() => base.ShowAttributePanel();

    protected override void OnCreate()
    {
        base.OnCreate();
        HotInterface.InitObject("LogicLibrary." + nameof(FriendItemLogic));
        Post("Awake");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    protected override void Show(cResFriendChange param)
    {
        base.Show(param);
        mLoverIntimacy_lbl.Node.SetActive(param.loveValue >= 0);
        mLoverIntimacy_lbl.Text = $"{param.loveValue}";
        upLine_spr.SpriteName = param.online_state == Resting ? "img_guaji01" : "img_lixian12";
        upLine_spr.Node.SetActive(param.online_state is 0 or Resting);
    }

    private void Post(string operation) => MsgDispatch.SendMsg(Events + "_" + operation, this, true);

    private static void Post(string operation, Dictionary<string, object?> given) =>
        MsgDispatch.SendMsg(Events + "_" + operation, given, true);
}
