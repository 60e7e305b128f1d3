using Lantern;

namespace LogicLibrary;

public sealed class ImmortalWarLogic : ModelBase
{
    /// <summary>What a camp is called; nothing for one that has no name.</summary>
    public static string GetCampName(string? str) => str.QXToInt() switch
    {
        UtilPlayer3DData.CROSS_SERVER_TEAMID_MO => Global.GetTip("UIM_R_10509"),
        UtilPlayer3DData.CROSS_SERVER_TEAMID_YAO => Global.GetTip("UIM_R_10510"),
        UtilPlayer3DData.CROSS_SERVER_TEAMID_SHENG => Global.GetTip("UIM_R_10511"),
        _ => "",
    };
}
