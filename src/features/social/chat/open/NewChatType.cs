namespace Lantern;

/// <summary>The channels of the chat.</summary>
public enum NewChatType
{
    None = -1,
    /// <summary>All of them together.</summary>
    Normal = 0,
    WORLD = 1,
    GUILD = 2,
    TEAM = 3,
    /// <summary>Everybody near.</summary>
    FUJIN = 4,
    /// <summary>The room of the anchor.</summary>
    ZHUBO = 5,
    SYSTEM = 6,
    /// <summary>Heard on every server.</summary>
    HORN = 7,
    Country = 9,
    CountryAlly = 10,
    Social = 100,
}

/// <summary>The channels that the voice button of the main screen speaks to.</summary>
public enum UtilMainUISoundType
{
    World,
    GroupCountries,
    Country,
    Guild,
    Team,
    Near,
}

/// <summary>An older numbering of the channels.</summary>
public static class GameChatType
{
    public const int INVALID = -1, PERSONAL = 0, WORLD = 1, GUILD = 2, TEAM = 3, FUJIN = 4, ZHUBO = 5, SYSTEM = 6, NOTICE = 7;
    public const int ALLCHANEL = 100, TRUMPET = 101, COMMON = 102;
}
