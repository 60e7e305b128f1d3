using System.Numerics;

namespace Lantern;

/// <summary>A light that beats around a button: here is something to do.</summary>
public sealed class ButtonEffectData : QXBaseData
{
    public Widget? spriteTarget;

    /// <summary>The pictures of the light fit around their button, so that it needs none.</summary>
    public Vector3 offset;

    public void SetActive(bool active) => Tell("SetActive", active);

    public void ChangeColor(ButtonColor buttonColor) => Tell("ChangeColor", buttonColor);

    protected override void OnCreate()
    {
        LoadLogic("ButtonEffectLogic");
        MsgDispatch.SendMsg("buttonEffect_Awake", this, true);
    }

    protected override void OnEnable() => MsgDispatch.SendMsg("buttonEffect_OnEnable", this, true);

    protected override void OnDestroy() => MsgDispatch.SendMsg("buttonEffect_OnDestroy", this, true);

    private void Tell(string what, object value) =>
        MsgDispatch.SendMsg("buttonEffect_" + what, new Dictionary<string, object> { ["this"] = this, ["param"] = value }, true);
}

public enum ButtonColor
{
    GREEN,
    RED,
}
