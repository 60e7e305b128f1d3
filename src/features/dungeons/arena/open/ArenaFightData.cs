using LogicLibrary;

namespace Lantern;

/// <summary>What the main screen shows during a duel. Its logic drives it in every frame.</summary>
public sealed partial class ArenaFightData : QXBaseData
{
    /// <summary>The player and his opponent.</summary>
    public ArenaVsItem[] ArenaVsItems = [];

    public DataCallLogic? UpdateCameraTween;

    public object? mTypeObj => GetTypeObj();

    public void ClickLeaveButton()
    {
        PlaySound();
        MsgDispatch.SendMsg("littleMap_ClickLeaveButton", null, true);
    }

    /// <summary>The step of a tween that moves the camera.</summary>
    public void OnUpdateValue(float value) => UpdateCameraTween?.Invoke(value);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        ArenaVsItems = [own, rival];
        LoadLogic(nameof(ArenaFightLogic));
        MsgDispatch.SendMsg("ArenaFightLogic_Awake", this, true);
    }

    protected override void OnUpdate() => GetLogic<ArenaFightLogic>()?.UpdateInfo();

    protected override void OnDestroy() => MsgDispatch.SendMsg("ArenaFightLogic_OnDestroy", this, true);
}
