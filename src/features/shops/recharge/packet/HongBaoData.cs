using LogicLibrary;
using SevenDayPacket;

namespace Lantern;

/// <summary>A part of the jade that is spent in seven days comes back. <see cref="HongBaoLogic"/> fills it.</summary>
public sealed partial class HongBaoData : QXBaseData
{
    public HongBaoLogic? Logic => typeObj as HongBaoLogic;

    public void CloseClick() => MsgDispatch.SendMsg("Qthb_CloseClick", null, true);

    public void Go_BtnClick() => MsgDispatch.SendMsg("Qthb_Go_Click", null, true);

    public void WenhaoClick() => MsgDispatch.SendMsg("Wenhao_Click", null, true);

    public void Close_Click() => MsgDispatch.SendMsg("Qthb_Close_Click", null, true);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadLogic(nameof(HongBaoLogic));
        MsgDispatch.SendMsg("Qthb_Awake", this, true);
        this.ListenRecord<PanelInfo>(HongBaoLogic.Window, 1, info => Change(logic => logic.panelInfo = info));
        this.ListenRecord<ButtonState>(HongBaoLogic.Window, 2, state => Change(logic => logic.btState = state));
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("Qthb_OnDestroy", null, true);

    private void Change(Action<HongBaoLogic> change)
    {
        if (Logic is { } logic) change(logic);
    }
}
