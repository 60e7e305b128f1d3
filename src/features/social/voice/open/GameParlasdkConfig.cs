namespace Lantern;

/// <summary>Account of the messaging and voice services, and the ids by which players and rooms are known there.</summary>
public static class GameParlasdkConfig
{
    private static string? anchorChannel, anchorRoom;

    /// <summary>Where the anchor is heard, and where one writes to her.</summary>
    public static string mAnchorChannelID
    {
        get => anchorChannel ?? GameSdkManager.GetSdkInfoByKey("im_anchor_channel");
        set => anchorChannel = value;
    }

    public static string mIMChannelID
    {
        get => anchorRoom ?? GameSdkManager.GetSdkInfoByKey("im_anchor_room");
        set => anchorRoom = value;
    }

    /// <summary>Plays a fixed person.</summary>
    public static bool useTest;
    public static string mTestUserID = "test_5_10000000001";
    public static GiftSender? mTestExtraGifParam;

    // From the channel's settings, never from the code.

    public static int mAppIDbody => GameSdkManager.GetSdkInfoByKey("im_app_id").QXToInt();

    public static string strAppKey => GameSdkManager.GetSdkInfoByKey("im_app_key");

    public static string strSecrect => GameSdkManager.GetSdkInfoByKey("im_app_secret");

    public static string Password => GameSdkManager.GetSdkInfoByKey("im_password");

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>Merged servers share the id of one of them.</summary>
    public static string GetChannelD() =>
        GameHttpManager.instance.merge_spid is { Length: > 0 } merged ? merged : GameSdkManager.instance.GetChannel();

    public static string GetUserID() =>
        useTest ? mTestUserID : $"{GetChannelD()}_{config.serverThisID}_{GameSdkManager.GetRoleID()}";

    public static string GetJoinServerIMChannelID() => $"{GetChannelD()}_im_{config.serverThisID}";

    public static string GetJoinAnchorChannelID() => mAnchorChannelID;

    public static string GetJoinCommandChannelID() => $"{GetChannelD()}_server_{Own?.mFromServerID ?? 0}_{Own?.mNation ?? 0}";

    public static string GetJoinGuildChannelID() =>
        $"{GetChannelD()}_guild_{Own?.mFromServerID ?? 0}_{Own?.mNation ?? 0}_{Own?.mGuildId ?? 0}";

    public static GiftSender? GetGifParam() => useTest ? mTestExtraGifParam : new GiftSender
    {
        NickName = StringHelper.GetShortName(Own?.mName) ?? "",
        SvrArea = config.serverThisID.ToString(),
        Location = (Own?.mNation ?? 0).ToString(),
    };
}

/// <summary>Who sends a gift to an anchor, as the ranking shows him.</summary>
public sealed record GiftSender
{
    public string NickName { get; init; } = "";

    public string SvrArea { get; init; } = "";

    public string Location { get; init; } = "";

    public long Score { get; init; }

    public int Level { get; init; }

    public int VipLevel { get; init; }

    public string Extra { get; init; } = "";
}
