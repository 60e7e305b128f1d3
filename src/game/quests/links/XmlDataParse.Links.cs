using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Texts of quests, people and notices carry links: "event:", a kind and what it needs, joined by "_". One that does not fit does nothing.
/// </summary>
public partial class XmlDataParse
{
    private const int FlyingShoe = 19067;
    private const string Greeting = "100";

    private static readonly string[] IntoAFight =
    [
        "event:talk_jrboss1", "event:talk_jrboss33", "event:talk_jrjyfb", "event:itemtalk_jrjyfb", "event:talk_goumai", "event:talk_vipjr",
        "event:talk_151", "event:talk_152", "event:talk_jrtdfb",
    ];

    /// <param name="label_text">The words that the player has tapped.</param>
    /// <param name="seed">The server's mark of a talk between players.</param>
    public void ParseLinkText(string? link_text, string label_text, bool doingtask, int seed, bool openfromdetect)
    {
        if (string.IsNullOrEmpty(link_text)) return;
        if (link_text.Contains("event:autovippop_goto") && VIPData.VIPTIME < 1 && InterMsg.InterItemDef.GetItemNumInBag(FlyingShoe) == 0)
        {
            MsgDispatch.SendMsg(LocalMsgType.BUYVIPPANEL, 2);
        }
        var link = link_text.Replace("event:autovip_goto", "event:local_goto").Replace("event:autovippop_goto", "event:local_goto");
        if (IntoAFight.Contains(link)) DisplayMap.mFlyToFight = true;
        var parts = Body(link).Split('_');
        switch (parts)
        {
            case ["local", _, ..]: Link_local(parts, label_text, openfromdetect); break;
            case ["talk", _, ..]: Link_talk(parts); break;
            case ["answer", var answer, ..]: Session.OrNull()?.NpcTalk(mCurNpcID, answer, 0, 0); break;
            case ["playertalk", var answer, ..]: Session.OrNull()?.PlayerTalk(seed, answer); break;
            case ["itemtalk", var answer, ..]:
                Session.OrNull()?.ItemTalk(mItemID, mSeed, answer);
                CloseDialogue();
                break;
            case ["click" or "clienttalk", var script, ..]:
                CloseDialogue();
                Session.OrNull()?.ServerScript(script);
                break;
            case ["fly", _, _, _, ..]: Link_fly(parts); break;
            case ["liveauto", _, var map, var x, var y, _, var target, ..]: SetOutFor(map, x.QXToFloat(), y.QXToFloat(), target); break;
            case ["req", "goto", var place, ..]: Session.OrNull()?.LuaMsg("ClientOperThroughServer", 100, place); break;
            case ["lua", var system, var id, .. var text]: Session.OrNull()?.LuaMsg(system, id.QXToInt(), text.FirstOrDefault("")); break;
            case ["join", "group", var team, ..]: Session.OrNull()?.LuaMsg("chatgroup", 100, team); break;
            case ["redpacket", var packet, ..] when packet.QXToInt() > 0: Session.OrNull()?.GrabRedPacket(packet.QXToInt()); break;
            case ["urllink", var address, ..]: Link_urllink(address); break;
            default: OtherLink(parts); break;
        }
    }

    /// <summary>For scripts: links of kinds that the client does not know.</summary>
    public void OtherLink(string[] parts) => LoggerHelper.Debug("Nobody follows the link " + string.Join('_', parts));

    public void Link_OpenUIPanel(string[] parts)
    {
        if (parts is [_, var number, ..] && int.TryParse(number, out var function)) SystemOpenUtil.OpenPanel(function);
    }

    public void Link_SubmitTask(string[] parts)
    {
        if (parts is [_, var number, ..] && int.TryParse(number, out var quest))
        {
            Global.SendLuaMsg("task", 200, new TaskInfo.C_S_ClickTaskGetReward { nTaskId = quest });
        }
    }

    private static string Body(string link) => link[(link.IndexOf(':') + 1)..];

    private static void CloseDialogue() => MsgDispatch.SendMsg(LocalMsgType.QUITDIALOGPANEL);

    private void Link_talk(string[] parts)
    {
        CloseDialogue();
        var (word, quest) = (parts[1], parts.ElementAtOrDefault(2));
        if (word.Contains("gmtm")) DisplayMap.SetmAutoFightState(0);
        var greets = word.Contains("gmtm") || quest is not null && JsonDB.Get_taskdefDB(word.QXToInt())?._t_auto_accept_flag == 1;
        Session.OrNull()?.NpcTalk(mCurNpcID, greets ? Greeting : word, greets ? 0 : quest.QXToInt(), 0);
    }

    /// <summary>Only pages of the web: the machine would as well start a program that a line of chat names.</summary>
    private static void Link_urllink(string address)
    {
        address = address.Replace("http//", "http://").Replace("https//", "https://");
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https") Application.Machine.OpenAddress(address);
    }

    /// <summary>What the client does without asking the server.</summary>
    private void Link_local(string[] parts, string label_text, bool openfromdetect)
    {
        switch (parts[1..])
        {
            case ["goto" or "gotopos", ..]: Link_local_goto(parts); break;
            case ["GPS", _, _, _, ..]: Link_local_GPS(parts); break;
            case ["close", ..]: CloseDialogue(); break;
            case ["exit", ..]: ConfirmWindow.Instance.OrNull()?.mContent.SetActive(false); break;
            case ["shop", .. var shop]:
                CloseDialogue();
                if (shop.Length > 0) Session.OrNull()?.NpcTalk(mCurNpcID, shop[0], 0, 0);
                else mIsSell = IsSell(label_text);
                break;
            case ["goodsTips", ..]: newShowItemTips(parts); break;
            case ["tipitm", var item, ..]: MsgDispatch.SendMsg(LocalMsgType.CHAT_SHOW_ITEM_TIP, item); break;
            case ["name", { Length: > 0 }, ..]: MsgDispatch.SendMsg(LocalMsgType.CHAT_SHOW_NAME, string.Join('_', parts[2..])); break;
            case ["tips", var help, ..]: MsgDispatch.SendMsg("PubHelp_ShowHelp", help.QXToInt(), true); break;
            case ["openui", var panel, .. var given]: LocalActionParse(["local", panel, "panel", .. given], openfromdetect); break;
            default: LocalActionParse(parts, openfromdetect); break;
        }
    }

    /// <summary>"local_1278_panel" opens a function, with a number for it behind if need be.</summary>
    public void LocalActionParse(string[] link_data, bool openfromdetect)
    {
        // The one function that opens over others.
        const int Overlay = 107207;
        if (link_data is not [_, var name, "panel", .. var given] || !int.TryParse(name, out var function))
        {
            OtherLink(link_data);
            return;
        }
        if (function != Overlay) UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(function, given.Length > 0 ? given[0].QXToInt() : null);
    }
}
