using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>The log of the guild: all of it, or what was done with things of the depot.</summary>
public sealed class UnionEventLogic
{
    private const string Panel = "unionevent";
    private const int Width = 767, Height = 495;
    private const int Stored = 18, Destroyed = 20;
    private const int Appointed = 4, UpkeepPaid = 22, Captured = 21;

    /// <summary>As they came: the newest first.</summary>
    public List<UnionEventLog> mLogs = [];

    public UnionEventData UnionEvent = null!;

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    private bool OnlyDepot => UnionEvent.Gou.ActiveSelf;

    public void Awake(UnionEventData view)
    {
        UnionEvent = view;
        PopupFrame.Show(view.mBG, Global.GetTip("G_EVENT_T"), Close_Click, Width, Height);
        view.Listen<InterMsg.cNotifyGuildEventLog.Entry[]?>(InterProtocol.cNotifyGuildEventLog, GetEventList);
        My.Session.ReqGuildEvent();
    }

    public void Start()
    {
        UnionEvent.Gou.SetActive(UnionEvent.mOpener == UnionEventOpener.UnionDepotPanel);
        // The list may have come before.
        CreatObjs();
    }

    public void GetEventList(InterMsg.cNotifyGuildEventLog.Entry[]? news)
    {
        if (news is null) return;
        mLogs = [.. news.Select(one => new UnionEventLog(one.nType, one.nTime, one.szName1, one.szName2, one.nParam1, one.nParam2))];
        CreatObjs();
    }

    public void CreatObjs()
    {
        var shown = OnlyDepot ? mLogs.Where(line => line.nType is >= Stored and <= Destroyed) : mLogs;
        Rows.Fill(UnionEvent.mGrid, UnionEvent.eventObj, shown, (row, line, _) => SetLabel(line, row));
    }

    public void Gou_Click()
    {
        UnionEvent.Gou.SetActive(!OnlyDepot);
        CreatObjs();
    }

    /// <summary>A thing shows its tip; a name is only a name.</summary>
    public void Label_Click(Node sender)
    {
        if (sender.Get<Label>()!.GetUrlAtPosition(Touch.LastWorldPlace) is not { } link || link.QXToInt() is not (> 0 and var type)) return;
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["typeid"] = type }, true);
    }

    public void Close_Click() => UIManager.GetInstance().Close(Panel);

    private static string NameLink(string name)
    {
        if (StringHelper.GetShortName(name) is not { Length: > 0 } shown) return "";
        return $"{ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.green_lihgt_6, true)}[url={name}]{shown}[/url][-]";
    }

    /// <summary>Empty for a kind that this program does not know.</summary>
    private static string TextOf(UnionEventLog line)
    {
        var (one, other, first) = (NameLink(line.szName1), NameLink(line.szName2), (object)line.nParam1);
        return line.nType switch
        {
            1 => Global.GetTip("U_E_L_11090", one),
            2 => Global.GetTip("U_E_L_11091", one),
            3 => Global.GetTip("U_E_L_11092", one),
            Appointed => Global.GetTip("U_E_L_11093", one, other, Hub.GetTitleName(line.nParam1)),
            5 => Global.GetTip("U_E_L_11094", one, first),
            6 => Global.GetTip("U_E_L_11095", one, first),
            7 => Global.GetTip("U_E_L_11096", one, first),
            8 => Global.GetTip("U_E_L_11097", one, first),
            9 => Global.GetTip("U_E_L_11098", one, first),
            10 => Global.GetTip("U_E_L_11099", one, first),
            16 => Global.GetTip("U_E_L_11100", one, other),
            17 => Global.GetTip("U_E_L_11101", one, other),
            18 => ThingText(line, one, "GUILD_LOG_STORED"),
            19 => ThingText(line, one, "GUILD_LOG_TAKEN"),
            20 => ThingText(line, one, "U_D_P_3"),
            Captured => Global.GetTip("U_E_L_110921", one, other, first, line.nParam2),
            UpkeepPaid => Global.GetTip("U_E_L_110922", first),
            _ => "",
        };
    }

    /// <summary>What it was about: the funds, a house, a thing, a battle or people.</summary>
    private static string SignOf(int kind) => kind switch
    {
        8 or UpkeepPaid => "money-guild",
        >= 5 and <= 10 => "ic_forge",
        >= Stored and <= Destroyed => "ic_bag",
        Captured => "ic_guild",
        _ => "ic_team",
    };

    private static string ThingText(UnionEventLog line, string who, string done)
    {
        if (JsonDB.Get_itemdefDB(line.nParam2) is not { } thing) return "";
        var colour = EquipUtil.GetEffectLabelColor(thing._quality);
        return $"{who} {Global.GetTip(done)} {colour}[url={line.nParam2}][{thing._name} x{line.nParam1}][/url][-]";
    }

    private void SetLabel(UnionEventLog line, Node row)
    {
        row.Part("1_Time").Get<Label>()!.Text = TimeFormatHelper.GetDateTimeFrom1970Ticks(line.nTime).ToString("yyyy-MM-dd");
        row.Part("3_Sign").Get<Sprite>()!.SpriteName = SignOf(line.nType);
        var text = row.Part("2_Event");
        text.Get<Label>()!.Text = TextOf(line);
        text.OnClick(UnionEvent.Label_Click);
    }

    /// <param name="nType">What happened; it decides what the numbers mean.</param>
    public sealed record UnionEventLog(int nType, int nTime, string szName1, string szName2, int nParam1, int nParam2);
}
