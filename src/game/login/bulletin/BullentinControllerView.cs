using Lantern.Engine;

namespace Lantern;

/// <summary>Notices of the publisher. What it does lies in <see cref="LogicLibrary.BullentinControllerLogic"/>.</summary>
public sealed partial class BullentinControllerView : CustomBehavior
{
    private const string Logic = "BullentinControllerLogic";

    public override void Init(object? param) => CallMethodOneParam("Init", param);

    public void ShowDetail_Click(int id) => CallMethodOneParam("ShowDetail_Click", id);

    public void PlaySound() => Global.OpenCloseSound();

    public void Close() => UIManager.GetInstance().Close("bullentinpanel");

    protected override void OnCreate()
    {
        LoadLogic(Logic);
        CallMethodOneParam("Bind", this);
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("LOGIN_NOTICES"), pubParent, Close, PubBgPrefabType.BgType1, 960, 570);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
    }

    private void ClickLabel() => CallMethodNoParam("ClickLabel");
}

/// <summary>One notice in the list.</summary>
public sealed partial class BullebtinItemView : Component
{
    private Action? pressed;

    public void SetData(BullentinData notice, Action onPress)
    {
        pressed = onPress;
        name_lbl.Text = notice.Title;
        var known = notice.Tpye is "1" or "2" or "3" or "4";
        state_spr.Node.SetActive(known);
        if (!known) return;
        state_spr.SpriteName = "img_gg_xbq" + notice.Tpye;
        state_spr.MakePixelPerfect();
    }

    public void CheckDetail_Click() => pressed?.Invoke();
}
