using Lantern;
using OnLineMeditation;

namespace DataLibrary;

/// <summary>Wine at the guild's bonfire. The display of meditation opens its panels.</summary>
public sealed partial class DuiJiuDangGeViewData : ModelBase
{
    public const string ProtoName = "onLineMeditation";
    public const string DuiJiuDangGe_StatusBar = "DuiJiuDangGe_StatusBar";

    public void Result_StatusBarData(S_C_StatusBar status) => MsgDispatch.SendMsg(DuiJiuDangGe_StatusBar, status);

    public void Send_Drink(int _id) => ToServer.onLineMeditation.SitDownAndMeditate(new() { nWineItemId = _id });

    public void Send_CancelDrink() => ToServer.onLineMeditation.StopMeditating();

    public void Send_DrinkAddExp() => ToServer.onLineMeditation.OneCupIsFinished();

    /// <summary>The parts of a link after its kind.</summary>
    public string[] DearWithNpcStr(string npcStr) => npcStr[(npcStr.IndexOf(':') + 1)..].Split('_');
}
