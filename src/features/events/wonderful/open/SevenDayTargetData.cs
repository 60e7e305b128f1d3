namespace Lantern;

/// <summary>Goals of seven days, for scripts to fill: it tells them what happens.</summary>
public sealed partial class SevenDayTargetData() : ScriptedView("SevenDayTargetLogic", "SevenDayTarget_")
{
    public void Click_LButton(SDTButtonData button) => MsgDispatch.SendMsg("SevenDayTarget_Click_LButton", button, true);

    public void Click_TButton(SDTButtonData button) => MsgDispatch.SendMsg("SevenDayTarget_Click_TButton", button, true);

    protected override void OnDestroy() => MsgDispatch.SendMsg("SevenDayTarget_OnDestroy", null, true);
}

/// <summary>A day, a tab or a chest of it.</summary>
public sealed partial class SDTButtonData() : ScriptedView("SDTButtonLogic", "SDTButtonData_", "Init")
{
    public Sprite? mBoxLight;
    public Label? mNumLabel;
    public Node? mLock, mTimeObj;

    public void Button_Click() => Post(nameof(Button_Click));

    public void ButtonSound() => Post(nameof(ButtonSound));
}

/// <summary>One of its goals.</summary>
public sealed partial class SDTDragObjData() : ScriptedView("SDTDragObjLogic", "SDTDragObjData_", "Init")
{
    public ButtonEffectData? mEffect;

    public void Selected_Click(Node obj) => Post(nameof(Selected_Click), ("data", this), ("obj", obj));

    public void LingQu_Click() => Post(nameof(LingQu_Click));

    public void ButtonSound() => Post(nameof(ButtonSound));
}
