namespace Lantern;

public static partial class NationSystemPanelViewData
{
    // Who speaks for the guild and for the nation
    public static ulong GuildMcId;
    public static string GuildMcName = "";
    public static ulong NationMcId;
    public static string NationMcName = "";
}
