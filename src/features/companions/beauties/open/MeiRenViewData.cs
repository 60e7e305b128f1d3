using BeautySystem;
using Lantern;

namespace DataLibrary;

/// <summary>What the server says of the beauties. The answer to anything done for one of them is told in three ways.</summary>
public sealed class MeiRenViewData : ModelBase
{
    public const string MeiRenPanel_Data = "MeiRenLogic_MeiRenPanel_Data";
    public const string AddIntiMacy = "MeiRenLogic_AddInitMacy_Data";
    public const string ActivationCY = "MeiRenLogic_ActivationCy_Data";
    public const string ActivationMeiRenItem = "MeiRenLogic_ActivationMeiRenItem_Data";
    public const string ZongLanOpen_Data = "MeiRenLogic_ZongLanOpen_Data";

    /// <summary>As the server told it last.</summary>
    public static List<beauty_info> meiren_list = [];

    /// <summary>A result takes the place of what was known of her.</summary>
    public static void Renew(beauty_info told)
    {
        for (var i = 0; i < meiren_list.Count; i++)
        {
            if (meiren_list[i].nBeautyId == told.nBeautyId) meiren_list[i] = told;
        }
    }

    public void UpdateMeiRenPanelData(S_C_OpenBeautyPanel told) => MsgDispatch.SendMsg(MeiRenPanel_Data, told);

    public void UpdateActivationCyData(S_C_reqBeautyMsg told) => MsgDispatch.SendMsg(ActivationCY, told);

    public void UpdateActivationMeiRenItemData(S_C_reqBeautyMsg told) => MsgDispatch.SendMsg(ActivationMeiRenItem, told);

    public void UpdateAddIntiMacyData(S_C_reqBeautyMsg told) => MsgDispatch.SendMsg(AddIntiMacy, told);

    public void UpdateZongLanData(S_C_OpenAllData told) => MsgDispatch.SendMsg(ZongLanOpen_Data, told);
}
