namespace Lantern;

/// <summary>About the player's own character, and about those of others.</summary>
public static partial class Global
{
    private static readonly InterCharacter Nobody = new();

    /// <summary>An empty one before the first session.</summary>
    private static InterCharacter Own => mInterClient.OrNull()?.mMainCharacter ?? Nobody;

    public static int GetTotalLevel(InterGhost ig) => ig.mLevel;

    public static int GetReduceLevel(InterGhost ig) => GetReduceLevel(ig.mRebornLevel, ig.mLevel);

    /// <summary>An attribute's name; or how the own character attacks.</summary>
    public static string GetDBAttriTypeName(int type, bool setJobAtkType) => AttackOrAttribute(type, setJobAtkType ? Own : null);

    public static string GetDBAttriTypeNameOtherPlayer(int type, bool setJobAtkType, InterGhost? otherGhost) =>
        AttackOrAttribute(type, setJobAtkType ? otherGhost : null);

    public static string GetCardTypeName(int type) =>
        GetTip("R_DD_6") + (IsAttack(type) ? GetTip("I_R_attack") : GetDBAttriTypeName(type, false));

    public static string GetSelfHeadIconName(bool isMain = false) =>
        GetPlayerHeadIconName(Own.GetAppearanceID(UtilPlayerSystemType.HEAD_ICON), Own.mGender, Own.mJob, isMain);

    public static string GetSelfHeadIconBgName() => GetPlayerHeadIconBgName(Own.GetAppearanceID(UtilPlayerSystemType.HEAD_BACKGROUND));

    public static string GetSelfChatBubbleName() => GetPlayerChatBubbleName(Own.GetAppearanceID(UtilPlayerSystemType.CHAT_BUBBLE));

    /// <summary>Where the player's own setting for invitations to a team is kept.</summary>
    public static string GetTeamSetKey() => "group" + Own.mName;

    /// <summary>Who sends a message or a gift to an anchor, in one text.</summary>
    public static string GetSendAnchorMsg(
        int type, long id, string name, int sex, int job, int headBackground, int chatBubble, int headIcon, int sever) =>
        string.Join('|', type, id, name, sex, job, headBackground, chatBubble, headIcon, $"{GameParlasdkConfig.GetChannelD()}_{sever}");

    public static void DeleteSocialMessage() => Own.mListPrivate.Clear();

    /// <summary>A nation for those who leave it to chance.</summary>
    public static int RondomSelectCountry()
    {
        var nations = Type0CountryList.Count > 0 ? Type0CountryList : [.. Nations.InPlay];
        return nations.Count == 0 ? 0 : nations[Chance.Source.Next(nations.Count)];
    }

    /// <summary>For those who leave their name to chance; none without a list of names.</summary>
    public static string? RandomName(int gender)
    {
        var names = JsonDB.name_libraryDBDict.Values.ToList();
        if (names.Count == 0) return null;
        var (first, last) = (names[Chance.Source.Next(names.Count)], names[Chance.Source.Next(names.Count)]);
        return first._t_first + (gender == RoleOffer.Male ? last._t_malelast : last._t_femalelast);
    }

    private static string AttackOrAttribute(int type, InterGhost? attacker)
    {
        if (attacker is not null) return GetTip(attacker.mGhostJob % 2 == 1 ? "T_P_7" : "P_S_10333");
        return JsonDB.Get_character_attributeDB(type)?._name ?? "";
    }
}
