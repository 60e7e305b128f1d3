using Lantern;

namespace LogicLibrary;

/// <summary>Hands a gift code over, unless there is none.</summary>
public sealed class DuiHuanPanelViewDataLogic : ModelBase
{
    public void ConnectPHP(string str)
    {
        if (str.Length == 0) Global.Alert("C_K_input_num", true);
        else CDKeyLogic.Redeem(str);
    }
}
