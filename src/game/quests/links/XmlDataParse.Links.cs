namespace Lantern;

/// <summary>
/// Texts of quests, people and notices carry links: "event:", a kind and what it needs, joined by "_". One that does not fit does nothing.
/// </summary>
public partial class XmlDataParse
{
    private const int FlyingShoe = 19067;
    private const int SlaveMine = 1143;
    private const string Greeting = "100";

    private static readonly string[] IntoAFight =
    [
        "event:talk_jrboss1", "event:talk_jrboss33", "event:talk_jrjyfb", "event:itemtalk_jrjyfb", "event:talk_goumai", "event:talk_vipjr",
        "event:talk_151", "event:talk_152", "event:talk_jrtdfb",
    ];

    /// <summary>Whoever offers these talks of things speaks under a name of his own.</summary>
    private static readonly Dictionary<string, string> ThingSpeakers = new()
    {
        ["zzgj"] = "X_D_P_11448", ["boss"] = "X_D_P_11449", ["bsmz"] = "X_D_P_11450", ["qhsj"] = "X_D_P_11451",
    };

    private static bool HasFlyingShoes
    {
        get
        {
            // Those further behind in the bag don't count.
            const int Places = 50;
            return Session.OrNull()?.mMainCharacter.mItems is { } items
                && Enumerable.Range(0, Places).Any(place => items.GetValueOrDefault(place)?.mTypeID == FlyingShoe);
        }
    }

    /// <param name="label_text">The words that the player has tapped.</param>
    /// <param name="seed">The server's mark of a talk between players.</param>
    public void ParseLinkText(string? link_text, string label_text, bool doingtask, int seed, bool openfromdetect)
    {
        if (string.IsNullOrEmpty(link_text)) return;
        var mustWalk = VIPData.VIPTIME < 1 && !HasFlyingShoes;
        if (mustWalk && link_text.Contains("event:autovippop_goto")) MsgDispatch.SendMsg(LocalMsgType.BUYVIPPANEL, 2);
        var link = link_text.Replace("event:autovip_goto", "event:local_goto").Replace("event:autovippop_goto", "event:local_goto");
        if (IntoAFight.Contains(link)) DisplayMap.mFlyToFight = true;
        const string whom = "local_name_";
        var body = Body(link);
        var parts = body.Split('_');
        switch (parts[0])
        {
            case "talk": Link_talk(parts, link); break;
            case "answer": Link_answer(parts); break;
            case "playertalk": Link_playertalk(parts, seed); break;
            case "itemtalk": Link_itemtalk(parts); break;
            case "join": Link_join(parts); break;
            case "open": Link_open(parts); break;
            case "loot": Link_loot(parts); break;
            case "click" or "clienttalk": Link_clienttalk(parts); break;
            case "fly" when DisplayMap.mTarget: Link_fly(parts); break;
            case "fly": break;
            case "shenqi": Link_shenqi(parts); break;
            case "qianghua": Link_qianghua(parts); break;
            case "liveauto": Link_liveauto(parts); break;
            case "local": Link_local(parts, label_text, openfromdetect, body, body.Contains(whom) ? body.Replace(whom, "") : ""); break;
            case "req": Link_req(parts); break;
            case "redpacket": Link_redpacket(parts); break;
            case "urllink": Link_urllink(parts); break;
            case "lua": Link_lua(parts); break;
            default: OtherLink(parts); break;
        }
    }

    /// <summary>For scripts: links of kinds that the client does not know.</summary>
    public void OtherLink(string[] parts) => LoggerHelper.Debug("Nobody follows the link " + string.Join('_', parts));

    /// <param name="text">For scripts.</param>
    public void Link_talk(string[] parts, string text)
    {
        if (parts.Length < 2) return;
        CloseDialogue();
        var (word, quest) = (parts[1], parts.ElementAtOrDefault(2));
        if (word.Contains("gmtm")) DisplayMap.SetmAutoFightState(0);
        var greets = word.Contains("gmtm") || quest is not null && JsonDB.Get_taskdefDB(word.QXToInt())?._t_auto_accept_flag == 1;
        Talk(greets ? Greeting : word, greets ? 0 : quest.QXToInt());
    }

    public void Link_answer(string[] parts)
    {
        if (parts.Length > 1) Talk(parts[1], 0);
    }

    public void Link_playertalk(string[] parts, int seed)
    {
        if (parts.Length > 1) Session.OrNull()?.PlayerTalk(seed, parts[1]);
    }

    public void Link_itemtalk(string[] parts)
    {
        if (parts.Length < 2) return;
        if (ThingSpeakers.TryGetValue(parts[1], out var name)) mTalkNPCName = Global.GetTip(name);
        Session.OrNull()?.ItemTalk(mItemID, mSeed, parts[1]);
        CloseDialogue();
    }

    public void Link_join(string[] parts)
    {
        switch (parts)
        {
            case [_, "group", var team, ..]: ToServer.chatgroup.JoinTeamNamedInChatLink(team); break;
            case [_, "peakedness", ..]: SystemOpenUtil.OpenPanel(107218); break;
            case [_, "grabflag", ..]: SystemOpenUtil.OpenPanel(107223); break;
            case [_, "slavemine", ..]: OpenMine(1153); break;
            case [_, "guildAssist", ..]: Link_JoinLua(parts); break;
        }
    }

    public void Link_open(string[] parts)
    {
        if (parts is [_, "slavemine", ..]) OpenMine(1152);
    }

    public void Link_loot(string[] parts)
    {
        if (parts is [_, "slavemine", ..]) OpenMine(1154);
    }

    /// <summary>Says why the mine is closed.</summary>
    public void SlaveMineLink()
    {
        var row = JsonDB.Get_system_openDB(SlaveMine);
        if (row is null || Session.OrNull()?.nVersion < row._version) Global.Alert("X_D_P_11452", true);
        else if (Session.OrNull()?.mMainCharacter.mLevel < row._t_level_active)
        {
            Global.Alert("X_D_P_11453", true, Global.GetTotalLevelString(row._t_level_active, true, false, false));
        }
    }

    public void Link_clienttalk(string[] parts)
    {
        if (parts.Length < 2) return;
        CloseDialogue();
        Session.OrNull()?.ServerScript(parts[1]);
    }

    public void Link_shenqi(string[] parts)
    {
        if (parts.Length > 1) SystemOpenUtil.OpenPanel(1097); // may be absent
    }

    public void Link_qianghua(string[] parts)
    {
        if (parts.Length > 1) SystemOpenUtil.OpenPanel(1075); // may be absent
    }

    public void Link_req(string[] parts)
    {
        switch (parts)
        {
            case [_, "goto", var place, ..]: Session.OrNull()?.LuaMsg(ThroughServer, 100, place); break;
            case [_, "taskRunBusiness", var role, var errand, ..]:
                // A tap in the chat is soon done, and the goods are gone.
                var help = new TaskRunBusiness.C_S_HelpingOthers { strRoleId = role, nTaskId = errand.QXToInt(), nFlag = 1 };
                Confirm.Ask(Global.GetTip("TRADE_HELP_ASK"), () => ToServer.TaskRunBusiness.HelpAnotherTrader(help));
                break;
        }
    }

    public void Link_redpacket(string[] parts)
    {
        if (parts.Length > 1 && parts[1].QXToInt() is > 0 and var packet) Session.OrNull()?.GrabRedPacket(packet);
    }

    /// <summary>Only pages of the web: the machine would as well start a program that a line of chat names.</summary>
    public void Link_urllink(string[] parts)
    {
        var address = parts.ElementAtOrDefault(1)?.Replace("http//", "http://").Replace("https//", "https://");
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page)) return;
        if (page.Scheme is "http" or "https") Application.Machine.OpenAddress(address);
    }

    public void Link_lua(string[] parts)
    {
        if (parts is [_, var system, var id, .. var text]) Session.OrNull()?.LuaMsg(system, id.QXToInt(), text.FirstOrDefault(""));
    }

    // For others than texts

    public void Link_OpenUIPanel(string[] parts)
    {
        if (parts is [_, var number, ..] && int.TryParse(number, out var function)) SystemOpenUtil.OpenPanel(function);
    }

    public void Link_SubmitTask(string[] parts)
    {
        if (parts is [_, var number, ..] && int.TryParse(number, out var quest))
        {
            ToServer.task.HandInQuestOfLink(new() { nTaskId = quest });
        }
    }

    /// <summary>For scripts.</summary>
    public void Link_JoinLua(string[] parts)
    {
        switch (parts)
        {
            case [_, "slaveExplore", _, var role, ..] when role == Session.OrNull()?.mMainCharacter.roleID.ToString():
                Global.Alert("Discovery_Can_Not_Supprot_Self_Tips", true);
                break;
            case [_, "slaveExplore", var search, _, ..]: SystemOpenUtil.OpenPanel(2102, search, model_z: 1000); break; // may be absent
            case [_, "guildAssist", ..]: UIManager.OpenPanel("guildactivitypanel", 201342); break;
        }
    }

    private static string Body(string link) => link[(link.IndexOf(':') + 1)..];

    private static void CloseDialogue() => MsgDispatch.SendMsg(LocalMsgType.QUITDIALOGPANEL);

    private void Talk(string answer, int quest) => Session.OrNull()?.NpcTalk(mCurNpcID, answer, quest, 0);

    private void OpenMine(int function)
    {
        if (SystemOpenUtil.CheckUIDOpen(SlaveMine.ToString())) SystemOpenUtil.OpenPanel(function);
        else SlaveMineLink();
    }
}
