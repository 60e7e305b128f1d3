namespace Lantern;

/// <summary>What stands beside a speaker's name; empty where he has none.</summary>
public static class ChatNames
{
    public static string Nation(int id) => JsonDB.Get_country_baseDB(id) is { } nation
        ? ColorFormatHelper.GetCountryNameColor(id.ToString()) + Global.GetTip("Chat_NameTip_1", nation._name) + "[-]" : "";

    public static string Office(int id) =>
        JsonDB.Get_country_officeDB(id) is { } office ? Global.GetTip("Chat_GuanZhiNameTip", office._name) : "";

    public static string GuildTitle(int id) =>
        JsonDB.Get_GuildTitleDB(id) is { } title ? Global.GetTip("Chat_GuidNameTip", title._name) : "";

    public static string Short(string? name) => StringHelper.GetShortName(name) ?? "";
}
