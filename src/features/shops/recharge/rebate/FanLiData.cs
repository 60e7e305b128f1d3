using LogicLibrary;

namespace Lantern;

/// <summary>Two fine things and more for one price. <see cref="FanLiLogic"/> fills it.</summary>
public sealed partial class FanLiData : QXBaseData
{
    public FanLiLogic? Logic => typeObj as FanLiLogic;

    public void LQ_Click() => MsgDispatch.SendMsg("FanLi_LQ_Click", null, true);

    public void Close_Click() => MsgDispatch.SendMsg("FanLi_Close_Click", null, true);

    protected override void OnCreate()
    {
        LoadLogic(nameof(FanLiLogic));
        MsgDispatch.SendMsg("FanLi_Awake", this, true);
        this.ListenRecord<tehui.TeHuiInfo>(FanLiLogic.Window, FanLiLogic.Offer, offer => Logic?.Init(offer));
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("FanLi_OnDestroy", null, true);
}
