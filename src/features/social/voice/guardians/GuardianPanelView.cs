using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Who gave most to the anchors: today, yesterday and in all time, on this server or on all.</summary>
public sealed partial class GuardianPanelView : Component
{
    public const int Function = Functions.Guardians;

    private const int ThisServer = 0, AllServers = 1;

    public string Selectspr = "";
    public string NoSelectspr = "";
    public string Selectspr1 = "";
    public string NoSelectspr1 = "";
    public Colour selectColor, noSelectColor, selectColor1, noSelectColor1;

    public readonly List<PrRankInfo> selfServer = [];
    public readonly List<PrRankInfo> allServer = [];

    /// <summary>What the game knows of each of them, by his user id.</summary>
    public Dictionary<string, JsonObject> mJson = [];
    public int panelType;
    public string selfStr = "";
    public readonly List<GuardianItemView> guardiansLists = [];
    public FistGuardianItemView? fistGuardian;

    /// <summary>A chart of the game in place of the anchors' ranking, for scripts.</summary>
    public int mID;
    public ChartRow? dic;

    /// <summary>Counts the questions: only the answer to the latest one is shown.</summary>
    private int asked;

    /// <summary>Fills his own line for the scope that is shown, once it is known.</summary>
    private Action? showOwn;

    private List<PrRankInfo> Shown => panelType == AllServers ? allServer : selfServer;

    public void JinriBtnClick() => Ask(PrRankMode.today, 0);

    public void ZuoriBtnClick() => Ask(PrRankMode.yesterday, 1);

    public void LishiBtnClick() => Ask(PrRankMode.history, 2);

    public void BenFuBtnClick() => ShowScope(ThisServer);

    public void QuanFuBtnClick() => ShowScope(AllServers);

    public void OpenPanelInit() => ShowScope(ThisServer);

    public void GuanBiBtnClick() => SystemOpenUtil.ClosePanel(Function);

    public void PlaySound() => Global.OpenCloseSound();

    public void ParseRankInfo(Dictionary<string, PrRankInfo> ranks)
    {
        if (!this) return;
        allServer.Clear();
        selfServer.Clear();
        var question = ++asked;
        GameHttpManager.instance.GetRankInfo((answer, _) =>
        {
            if (this && question == asked) Read(ranks, answer as string);
        }, ranks.Keys);
    }

    public void CreateItem(List<PrRankInfo> rows)
    {
        if (rows.Count == 0)
        {
            SetSelfUI(0, "", 0);
            First().SetNone();
        }
        foreach (var (i, row) in rows.Index())
        {
            var details = mJson[row.UserID];
            if (i == 0) First().SetInfo(row, details, panelType == ThisServer);
            if (i == guardiansLists.Count) guardiansLists.Add(Global.AddWidget<GuardianItemView>(wanjia_grids.Node, guardianItem_pre)!);
            guardiansLists[i].Node.SetActive(true);
            guardiansLists[i].SetInfo(row, details, i + 1, panelType == ThisServer);
        }
        none_tf.SetActive(rows.Count == 0);
        foreach (var surplus in guardiansLists.Skip(rows.Count)) surplus.Node.SetActive(false);
        wanjia_grids.Reposition();
        wanjia_sv.ResetPosition();
    }

    public void SetSelfUI(long score, string loveName, int rank)
    {
        jinriGuardianNum_lbl.Text = Global.GetTip("Guard_Score", selfStr, score);
        jinriLove_lbl.Text = Global.GetTip("Guard_LoveTheAnchor", selfStr, loveName.Length > 0 ? loveName : Global.GetTip("P&U_I&34"));
        jinriRanking_lbl.Text = Global.GetTip("Guard_Rank", selfStr, rank > 0 ? rank : "-");
    }

    public void SelectYemian(int _count)
    {
        Sprite[] marks = [jinriSelectBg_spr, zuoriSelectBg_spr, lishiSelectBg_spr];
        Label[] captions = [jinriTxt_lbl, zuoriTxt_lbl, lishiTxt_lbl];
        if (_count < 0 || _count >= marks.Length) return;
        for (var i = 0; i < marks.Length; i++)
        {
            marks[i].SpriteName = i == _count ? Selectspr1 : NoSelectspr1;
            captions[i].Colour = i == _count ? selectColor : noSelectColor;
        }
        selfStr = Global.GetTip(((string[])["M_D_today", "Yesterday_T", "History_T"])[_count]);
    }

    public void ChangePanelMsg()
    {
        if (panelType is not (ThisServer or AllServers)) return;
        var all = panelType == AllServers;
        serverOrFaction_lbl.Text = Global.GetTip(all ? "Guardian_4" : "C_union");
        (QuanFuShouHuBtn_spr.SpriteName, BenFuShouHuBtn_spr.SpriteName) = all ? (Selectspr, NoSelectspr) : (NoSelectspr, Selectspr);
        (quanFuBtn_lbl.Colour, benFuBtn_lbl.Colour) = all ? (selectColor1, noSelectColor1) : (noSelectColor1, selectColor1);
    }

    /// <summary>Shows a chart of the game, if it is the one that the player has asked for.</summary>
    public void OnGetChartInfo(List<ChartRow> param)
    {
        if (My.Session.mChartType != mID) return;
        if (param.Count == 0) param.Add(new ChartRow(new(), new()));
        CreatItems(param);
    }

    public void CreatItems(List<ChartRow> dicList)
    {
        foreach (var (i, row) in dicList.Index())
        {
            dic = row;
            if (i == 0)
            {
                First().Init(1, panelType, row);
                continue;
            }
            if (i > guardiansLists.Count) guardiansLists.Add(Global.AddWidget<GuardianItemView>(wanjia_grids.Node, guardianItem_pre)!);
            guardiansLists[i - 1].Node.SetActive(true);
            guardiansLists[i - 1].Init(i + 1, panelType, row);
        }
        ChangePanelMsg();
        fistGuardian_grid.Reposition();
        wanjia_grids.Reposition();
    }

    /// <summary>Made-up players of two servers.</summary>
    public static List<string> Test() => [.. Enumerable.Range(50, 100).Select(i => $"dev_{(i < 100 ? 1 : 2)}_{i * 2}")];

    // For scripts.

    public void AddListeners() { }

    public void RemoveListeners() { }

    public void SetFirstRankUI(object? info) { }

    public void ClickTypeItem(object? param) { }

    protected override void OnCreate()
    {
        none_tf.SetActive(false);
        (jinriTxt_lbl.Text, zuoriTxt_lbl.Text, lishiTxt_lbl.Text) =
            (Global.GetTip("Guardian_1"), Global.GetTip("Guardian_2"), Global.GetTip("Guardian_3"));
        Wire(jinriBtn_go, JinriBtnClick);
        Wire(zuoriBtn_go, ZuoriBtnClick);
        Wire(lishiBtn_go, LishiBtnClick);
        Wire(BenFuBtn_go, BenFuBtnClick);
        Wire(QuanFuBtn_go, QuanFuBtnClick);
        Wire(guanBiBtn_go, GuanBiBtnClick);
        JinriBtnClick();
        SetSelfUI(0, "", 0);
    }

    protected override void OnDestroy() => RemoveListeners();

    private void Wire(Node button, Action click) => button.OnClick(() =>
    {
        PlaySound();
        click();
    });

    private void Ask(PrRankMode period, int tab)
    {
        // What still comes belongs to the period before.
        asked++;
        showOwn = null;
        GameVoxManager.instance.GetGiftScoreRank(period, ParseRankInfo);
        SelectYemian(tab);
    }

    private void ShowScope(int scope)
    {
        panelType = scope;
        ChangePanelMsg();
        CreateItem(Shown);
        showOwn?.Invoke();
    }

    private FistGuardianItemView First()
    {
        if (fistGuardian) return fistGuardian!;
        fistGuardian = Global.AddWidget<FistGuardianItemView>(fistGuardian_grid.Node, fistGuardian_pre)!;
        fistGuardian.Node.SetActive(true);
        fistGuardian_grid.Reposition();
        return fistGuardian;
    }

    /// <summary>Only players of whom the game knows something are shown; the others take no place.</summary>
    private void Read(Dictionary<string, PrRankInfo> ranks, string? answer)
    {
        if (string.IsNullOrEmpty(answer)) LoggerHelper.Warning("GetGiftScoreRank查询不到玩家详细信息");
        else if (TryReadDetails(answer)) allServer.AddRange(ranks.Where(rank => mJson.ContainsKey(rank.Key)).Select(rank => rank.Value));
        selfServer.AddRange(allServer.Where(row => row.SvrArea == config.serverThisID.ToString()));

        var me = GameParlasdkConfig.GetUserID();
        if (allServer.Find(row => row.UserID == me) is { } own) ShowOwn(own);
        else SetSelfUI(0, "", 0);
        CreateItem(Shown);
    }

    private bool TryReadDetails(string answer)
    {
        try
        {
            mJson = JsonNode.Parse(answer)!.AsObject().Where(entry => entry.Value is JsonObject)
                .ToDictionary(entry => entry.Key, entry => entry.Value!.AsObject());
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or NullReferenceException or ArgumentException)
        {
            LoggerHelper.Error("GetGiftScoreRank(解析文件失败)--->" + error.Message);
            return false;
        }
    }

    private void ShowOwn(PrRankInfo own)
    {
        var question = asked;
        GameVoxManager.instance.GetAnchorInfo("", own.GetScoreAnchor().AnchorID, anchor =>
        {
            if (!this || question != asked) return;
            showOwn = () => SetSelfUI(own.GiftScore, anchor.Nickname, Shown.IndexOf(own) + 1);
            showOwn();
        });
    }
}
