namespace Lantern;

/// <summary>Ends the marriage, for whoever types that he means it.</summary>
public sealed partial class MarryDivorcePanelDataView : CustomBehavior
{
    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("A_U_G_P_L_10119"), Close);
        if (JsonDB.Get_marriageDB(1) is { } terms && JsonDB.Get_itemdefDB(terms._divorce_need._key) is { } letter)
        {
            tip1_lbl.Text = Global.GetTip("TIP_MARRY_DIVORCE_INFO", $"{terms._divorce_need._value} {letter._name}");
        }
    }

    public void ConfirmClick()
    {
        if (editorInput.Value == Global.GetTip("M_D_P_D_11520"))
        {
            ToServer.marrySystem.Divorce(new() { bLeave = true });
            Close();
        }
        else
        {
            Global.Alert("ALERT_MARRY_DIVORCE_CONFIRM", true);
            editorInput.Value = "";
        }
    }

    public void CacenlClick() => Close();

    public void Close() => UIManager.GetInstance().Close("marrydivorcepanel");
}
