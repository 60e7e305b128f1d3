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

/// <summary>The channels that the small chat of the main screen has switches for.</summary>
public enum UtilMainUISoundType
{
    World,
    GroupCountries,
    Country,
    Guild,
    Team,
    Near,
}
