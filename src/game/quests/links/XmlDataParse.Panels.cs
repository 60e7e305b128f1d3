namespace Lantern;

/// <summary>Links that open a feature, by its number or by an old name.</summary>
public partial class XmlDataParse
{
    private const string Panel = "panel";
    private const string GuildWarMap = "ghz";

    /// <summary>Names that stand for a function and nothing more.</summary>
    private static readonly Dictionary<string, int> FunctionNames = new()
    {
        ["ActivityWindows"] = 1072, ["baozang"] = 1032, ["boss"] = 1009, ["border"] = 1111, ["bsxq"] = 1054, ["depot"] = 1042,
        ["djlb"] = 1116, ["fenjie"] = 1045, ["fyboss"] = 1009, ["grab"] = 1019, ["grboss"] = 1009, ["guild"] = 1058,
        ["jyboss"] = 1009, ["king"] = 107206, ["kingkneel"] = 107206, ["meiriqiandao"] = 1117, ["mount"] = 1235, ["mwmk"] = 1018,
        ["peakedness"] = 107218, ["petaptitude"] = 1088, ["petattribute"] = 1087, ["petcompose"] = 1091, ["pettrain"] = 1090,
        ["qrhl"] = 133101, ["rank"] = 1059, ["role"] = 1034, ["sjboss"] = 1009, ["skill"] = 1036, ["sqsj"] = 1097,
        ["takeawayshop"] = 1044, ["upgrade"] = 1048, ["vip"] = Functions.Recharge, ["vipboss"] = 1009, ["wing"] = 1037, ["zbxl"] = 1049,
        ["zdtz"] = 1003,
    };

    /// <summary>
    /// "local_1278_panel" opens a function, with a number for it behind if need be; "local_role_panel" one that has a name.
    /// </summary>
    public void LocalActionParse(string[] link_data, bool openfromdetect)
    {
        // The one function that opens over others.
        const int Overlay = 107207;
        if (link_data is not [_, var name, Panel, .. var given]) return;
        if (int.TryParse(name, out var function))
        {
            if (function != Overlay) UIManager.GetInstance().CloseAll();
            SystemOpenUtil.OpenPanel(function, given.Length > 0 ? given[0].QXToInt() : null);
            return;
        }
        if (FunctionNames.TryGetValue(name, out function)) SystemOpenUtil.OpenPanel(function);
        else OpenByName(name);
        OtherPanel(link_data, openfromdetect);
    }

    /// <summary>"local_openui_role_5" is another way to write "local_role_panel_5".</summary>
    public void Link_local_openui(string[] parts, bool openfromdetect)
    {
        if (parts is [_, _, var panel, .. var given]) LocalActionParse(["local", panel, Panel, .. given.Take(1)], openfromdetect);
    }

    /// <summary>For scripts: more names. It hears of all that are looked up.</summary>
    public void OtherPanel(string[] link_data, bool openfromdetect) { }

    private static void OpenByName(string name)
    {
        switch (name)
        {
            case "chongzhi": SystemOpenUtil.OpenPanel(Functions.Recharge, RechargePage); break;
            case "countdown": MsgDispatch.SendMsg(LocalMsgType.SHOW_FULI_PANEL, 2); break;
            case "ctjq": OpenAlone("jimaoxinchangepanel"); break;
            case "qyzz": OpenAlone("yunshipanel"); break;
            case "escortprincess": OpenAlone("escortprincesspanel"); break;
            case "gcz" when Global.GetMapID().Contains(GuildWarMap): Global.Alert("TIP_DAILYPANEL_INSCENE", true); break;
            case "gcz": SystemOpenUtil.OpenPanel(1017); break;
            case "guildtree": Session.OrNull()?.LuaMsg("guildtree", 200, ""); break;
            case "lxmk": SystemOpenUtil.EnterActivity(107219); break;
            case "zysx": ToServer.jobfirst.GoToJobChampionship(); break;
            default: LoggerHelper.Error("could`t open panel " + name); break;
        }
    }

    private static void OpenAlone(string panel)
    {
        UIManager.GetInstance().CloseAll();
        UIManager.OpenPanel(panel, true);
    }
}
