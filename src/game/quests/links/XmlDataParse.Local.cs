namespace Lantern;

/// <summary>Links that the client follows by itself, without a word to whoever has spoken.</summary>
public partial class XmlDataParse
{
    private const int RechargePage = 2;

    /// <summary>A medal is to be shown in the chat, and its values.</summary>
    public bool isShowItem;
    public string ItemAttr = "";

    private TipParam? pigQuestion;

    private static InterCharacter? Me => Session.OrNull()?.mMainCharacter;

    public void Link_local(string[] parts, string label_text, bool openfromdetect, string body, string chatTarget)
    {
        switch (parts[1..])
        {
            case ["close", ..]: CloseDialogue(); break;
            case ["depotin" or "depotout", ..]: SystemOpenUtil.OpenPanel(1042); break;
            case ["lxjy", ..]: SystemOpenUtil.OpenPanel(1118); break;
            case ["vip", ..]: SystemOpenUtil.OpenPanel(Functions.Recharge); break;
            case ["congzi", ..]: SystemOpenUtil.OpenPanel(Functions.Recharge, RechargePage); break;
            case ["treasuredig", ..]: SystemOpenUtil.OpenPanel(1032); break; // may be absent
            case ["treasurefind", ..]: break;
            case ["vshop", ..]: Session.OrNull()?.VcoinShopList(0, 0); break;
            case ["goto" or "gotopos", ..]: Link_local_goto(parts); break;
            case ["GPS", _, _, _, ..]: Link_local_GPS(body, parts); break;
            case ["xz", var medal, ..]: ShowMedal(medal); break;
            case ["exit", ..]: ConfirmWindow.Instance.OrNull()?.mContent.SetActive(false); break;
            case ["shop", .. var shop]:
                CloseDialogue();
                if (shop.Length > 0) Talk(shop[0], 0);
                else mIsSell = IsSell(label_text);
                break;
            case ["tipitm", var item, ..]: MsgDispatch.SendMsg(LocalMsgType.CHAT_SHOW_ITEM_TIP, item); break;
            case ["name", _, ..] when chatTarget.Length > 0: MsgDispatch.SendMsg(LocalMsgType.CHAT_SHOW_NAME, chatTarget); break;
            case ["tips", var help, ..]: MsgDispatch.SendMsg("PubHelp_ShowHelp", help.QXToInt(), true); break;
            case ["openui", ..]: Link_local_openui(parts, openfromdetect); break;
            case ["goodsTips", ..]: newShowItemTips(parts); break;
            case ["treasuremap", ..]: FeatureCall.Invoke("TreasureMapPanelLogic.DigNextTreasureMap", true); break;
            case ["useitem", var kind, ..]: OfferToUse(kind.QXToInt()); break;
            case ["slavemine", "res", var thing, ..]:
                MsgDispatch.SendMsg(ItemTip, new Dictionary<string, object> { ["typeid"] = thing.QXToInt() });
                break;
            case ["taskp2pos", ..]: GoToPlaceOfQuest(parts); break;
            case ["concern", var role, ..] when IsMe(role): Global.Alert("ALERT_MARRY_NOT_CONCERN_SELF", true); break;
            case ["concern", var role, ..]: FeatureCall.Invoke("MarrySystemLogic.C_S_Attention_Somebody", role); break;
            case ["flower", var role, _, ..] when IsMe(role): Global.Alert("ALERT_FLOWER_NOT_SEND_SELF", true); break;
            case ["flower", var role, var name, ..]:
                var whom = new Ranking3DDetailData.OpenParam { type = 0, roleid = role.QXToInt64(), rank = -1, playerName = name };
                SystemOpenUtil.OpenPanel(1204, whom);
                break;
            case ["crossworship"]: SystemOpenUtil.EnterActivity(26); break;
            case ["openRaisePig", ..]: MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, pigQuestion ??= AskForPig()); break;
            case ["yabiao", var wish, ..]: TalkOfCarts(wish); break;
            default: LocalActionParse(parts, openfromdetect); break;
        }
    }

    private static bool IsMe(string role) => role.QXToInt64() == Me?.roleID;

    /// <summary>The chat asks for its values.</summary>
    private void ShowMedal(string medal)
    {
        DisplayMap.mShowXunzhang = isShowItem = true;
        ItemAttr = $"{medal},0,0,20000,20000,1,{string.Concat(Enumerable.Repeat("0,", 21))}-1";
    }

    /// <summary>The first such thing of his bag offers itself, as if it had just come.</summary>
    private static void OfferToUse(int kind)
    {
        if (Session.OrNull()?.BagItemDic.Values.FirstOrDefault(item => item.mTypeID == kind) is not { } thing) return;
        MsgDispatch.SendMsg(InterProtocol.cNotifyItemChange, new ItemChange(thing.mPosition, kind, 1, InterClient.OwnThings, 1), true);
    }

    /// <summary>A quest may have three places; which one is the player's stands in its second number.</summary>
    private void GoToPlaceOfQuest(string[] parts)
    {
        if (!mTaskMap.TryGetValue(DisplayMap.mIsDoingTaskID, out var task)) return;
        var (x, y, target) = parts.Length switch
        {
            6 => (parts[3], parts[4], parts[5]),
            10 when task.mParam_2 is >= 1 and <= 3 and var place => (parts[2 * place + 1], parts[2 * place + 2], parts[9]),
            _ => ("", "", ""),
        };
        if (parts.Length > 2 && parts[2].Length > 0 && x.Length > 0 && y.Length > 0 && target.Length > 0)
        {
            ParseLinkText($"event:local_goto_{parts[2]}_{x}_{y}_{target}_100", "", false, 0, false);
        }
    }

    private static TipParam AskForPig() => new()
    {
        Title = Global.GetTip("RaiseTip_Tip_7"),
        Text = Global.GetTip("RaiseTip_Tip_6"),
        Width = 550,
        LCallBack = () => { },
        RCallBack = () => ToServer.GuildRaisePigs.TakePigSummoningItem(),
    };

    /// <summary>One escort at a time; whoever carries a load for one is asked about that first.</summary>
    private static void TalkOfCarts(string wish)
    {
        var escorting = Me?.escortCarStatus != 0;
        switch (wish)
        {
            case "task" when escorting: Global.Alert("P&Y_T_P&13", true); break;
            case "task":
                // The list may be absent: then nobody carries a load.
                var loads = Global.GetGlobalConfig("YabiaoItemId").Split('|', StringSplitOptions.RemoveEmptyEntries);
                var carries = loads.Any(load => InterItemDef.GetItemNumInBag(load.QXToInt()) > 0);
                UIManager.OpenPanel(carries ? "yabiaoitemtaskpanel" : "yabiaotaskpanel");
                break;
            case "change" when escorting:
                UIManager.GetInstance().CloseAll();
                UIManager.OpenPanel("yabiaochangepanel");
                break;
            case "change": Global.Alert("P&Y_C_P&8", true); break;
        }
    }
}
