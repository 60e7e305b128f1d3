namespace Lantern;

/// <summary>The icon beside the little map that calls for companions.</summary>
public sealed partial class ZuDuiYaoQingData : QXBaseData
{
    public void Button_Click() => MsgDispatch.SendMsg("ZuDuiYaoQingData_Button_Click", this, true);

    protected override void OnCreate()
    {
        LoadLogic("ZuDuiYaoQingLogic");
        MsgDispatch.SendMsg("ZuDuiYaoQingData_Awake", this, true);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("ZuDuiYaoQingData_OnDestroy", this, true);
}
