namespace Lantern;

/// <summary>Small questions and requests that features share.</summary>
public static partial class Global
{
    public static bool ChechSytemIdIsOpenOnLV(int systemId, int lv) =>
        JsonDB.Get_system_openDB(systemId) is { } system && lv >= system._t_level_active;

    /// <summary>One of the buffs is never shown.</summary>
    public static buff_msgDB? Get_buff_msgDB(int buffID) => buffID == 250003 ? null : JsonDB.Get_buff_msgDB(buffID);

    public static bool IsDoubleMount(int model_id) => model_id is >= 36400 and <= 36500;

    /// <summary>The number of a server area as players know it.</summary>
    public static int GetServerAreaChange(int area) => area switch
    {
        >= 3301 and <= 3600 => (area - 3301) % 3 + 1,
        >= 3601 and <= 3900 => area - 3600,
        _ => area,
    };

    /// <summary>Whether the same button was clicked as the last time.</summary>
    public static bool Auction_IsSameClick(string name)
    {
        if (name == btnName) return true;
        btnName = name;
        return false;
    }

    public static slave_awakeDB? GetSlaveAwakeDBBySlaveIdAndLv(int slave_id, int level) =>
        InterClient.slaveAwakeDataByIdAndLvDic.GetValueOrDefault($"{slave_id}_{level}");

    public static bool IsVietnam() => GetGlobalConfig("CURRENT_BRANCH_ENVIRONMENT") == "Vietnam";

    public static bool IsHaveWoXinChangDanTask() => HasTask(task => InterTask.IsWoXinChangDanTask(task.mTaskID) && task.mState != 0);

    public static bool IsHaveQiYunZhiZhenTask() => HasTask(task => InterTask.IsQYZZ(task.mTaskID) && task.mState is 2 or 3);

    public static bool IsHaveCiTanJunQingTask() => HasTask(task => InterTask.IsCTJQ(task.mTaskID) && task.mState is 2 or 3);

    public static bool NationIsShow(int countryId) => JsonDB.Get_country_baseDB(countryId)?._country_show == 1;

    public static string GetAgreementURL(string channel_id) => AgreementOf(channel_id)?._agreement_url ?? "";

    public static string GetPrivacyURL(string channel_id) => AgreementOf(channel_id)?._privacy_url ?? "";

    public static bool FashionIsNeedMaterialActive(int fashionId) => JsonDB.Get_fashionsystemDB(fashionId)?._material_id._key > 0;

    /// <summary>Keeps a role id to be pasted, here and elsewhere.</summary>
    public static void CopyRoleID(long _id)
    {
        Alert("Copy_RoleID", true);
        AttributeData.RoleID = _id;
        Ui.Input.Clipboard = _id.ToString();
    }

    public static long PasteRoleID() => AttributeData.RoleID;

    public static void ClearLastLoginData() => Preferences.SetInt("EquipLevelUpPanel_CheckOneKey", -1);

    public static void SendPlayerLimitInfo(int realName, int adult) =>
        ToServer.misc.ReportRealNameState(new() { realName = realName, adult = adult });

    private static bool HasTask(Func<InterTask, bool> isMeant) => Own.mTasks.Values.Any(isMeant);

    private static agreementURLDB? AgreementOf(string channel) =>
        JsonDB.agreementURLDBDict.Values.FirstOrDefault(row => row._channel_id == channel);
}
