using Lantern;

namespace LogicLibrary;

/// <summary>The mount among the growth systems. Its own state lies in <see cref="DataLibrary.MountBasePanelViewData"/>.</summary>
public sealed class HorseSystemLogic : GearedSystemLogic
{
    public const string SYSTEM_DATE = "HorseSystemLogic_SYSTEM_DATE";
    public const string AUTO_JJ_STATUS = "HorseSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "HorseSystemLogic_RIGHT_DATE";
    public const string AVATAR = "HorseSystemLogic_AVATAR";
    public const string UPDATE_TIME = "HorseSystemLogic_UPDATE_TIME";
    public const string UPDATE_MEDICAL_INFO = "HorseSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "HorseSystemLogic_MEDICAL_RESULT";
    public const string UPGRADE_EQUIP_RESULT = "HorseSystemLogic_UPGRADE_EQUIP_RESULT";
    public const string CLICK_EQUIP_ITEM = "HorseSystemLogic_CLICK_EQUIP_ITEM";

    public static string GetHorseTitleName(int equipPos) => equipPos switch
    {
        -86 => Global.GetTip("F_S_E_P_5"),
        -84 => Global.GetTip("F_S_E_P_3"),
        -82 => Global.GetTip("F_S_E_P_4"),
        -80 => Global.GetTip("F_S_E_P_6"),
        _ => "",
    };
}
