using LogicLibrary;

namespace Lantern;

/// <summary>Something to try has come or gone. <see cref="PushModeLogic"/> fills it.</summary>
public sealed partial class PushModeData : CustomBehavior
{
    private const int Above = 1000;

    public override void Init(object? param) => MsgDispatch.SendMsg("PushMode_QXUIInit", param);

    public void GetBT_Click() => MsgDispatch.SendMsg("PushMode_GetBT_Click");

    public void LostBT_Click() => MsgDispatch.SendMsg("PushMode_LostBT_Click");

    public void Close_Click() => MsgDispatch.SendMsg("PushMode_Close_Click");

    public void Show_VipPanle() => MsgDispatch.SendMsg("Show_VipPanle");

    public void Show_SzPanel() => MsgDispatch.SendMsg("Show_SzPanel");

    public void Show_LcPanel() => MsgDispatch.SendMsg("Show_LcPanel");

    protected override void OnCreate()
    {
        LoadLogic(nameof(PushModeLogic));
        MsgDispatch.SendMsg("PushMode_Awake", this);
    }

    protected override void OnEnable() => UIManager.GetInstance().AddOtherPanelLayer(Node, false, Above);

    protected override void OnDisable() => UIManager.GetInstance().RemoveOtherPanelLayer(Node);

    protected override void OnDestroy() => MsgDispatch.SendMsg("PushMode_OnDestroy");
}
