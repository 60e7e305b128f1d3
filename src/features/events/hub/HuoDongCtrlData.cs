using System.Numerics;
using System.Text.RegularExpressions;
using GameActivity;

namespace Lantern;

/// <summary>The page of an event that the server describes. <c>HuoDongCtrlData.Rows.cs</c> has its rows and buttons.</summary>
public sealed partial class HuoDongCtrlData : CustomBehavior
{
    public const string PanelName = "huodongpanel";

    private const int FreeOffer = 9, Thanks = 10, Ranking = 12;

    /// <summary>Where the button of the page stands: in its head beside rows, else below the gift.</summary>
    private static readonly Vector3 InHead = new(422, 132, 0), BelowGift = new(64, -236, 0);

    public string luaKaiFu = "GameActivity";
    public int curID;
    public string mDespStr = "";
    public Countdown? timeCount;

    public readonly List<ZeroBuyItemPos> zeroBuyItemPos = [];
    public readonly Dictionary<int, Vector3> zeroBuyItemPosDic = [];

    /// <summary>Buttons of other events on the left, which only scripts make.</summary>
    public readonly Dictionary<int, Node> btObjs = [], btRedPoints = [];
    public readonly Dictionary<int, string> ButtonName = [], ButtonLua = [];

    /// <summary>What is painted behind the title, by kind.</summary>
    private static readonly Dictionary<int, string> Scenes = new()
    {
        [1] = "war", [4] = "dawn", [5] = "hall", [6] = "forge", [FreeOffer] = "blossom", [Thanks] = "clouds", [Ranking] = "hall",
    };

    private NotifyPanelInfo? info;
    private NotifyActivityInfo? header;

    public NotifyPanelInfo? Info
    {
        get => info;
        set
        {
            info = value;
            ShowPanel();
        }
    }

    public NotifyActivityInfo? totalInfo
    {
        get => header;
        set
        {
            header = value;
            InfoChange();
        }
    }

    public Node mCloseGo => goBG.close_btn;

    private int Kind => info?.nInfo?.nType ?? 0;

    [GeneratedRegex("【(.*?)】")]
    private static partial Regex Bracketed { get; }

    public override void Init(object? param)
    {
        goBG.Node.SetActive(PanelInstanceId == Node.InstanceId);
        var icon = param is int id ? id : param?.ToString().QXToInt() ?? 0;
        title_lbl.Text = UtilGameHelper.GetActIconPic(icon)?.sActName ?? "";
        if (UtilGameHelper.GetActType(icon) is > 0 and var activity) SendMsg(luaKaiFu, 200, activity.ToString());
    }

    public void SendMsg(string system, int id, string text) => My.Session.LuaMsg(system, id, text);

    public void InfoChange()
    {
        mObj.SetActive(header is not null);
        if (timeCount) timeCount.Stop();
        if (header is null) return;
        if (Node.Active) ShowTime(header);
        ruleLabel.Text = mDespStr = header.nDesp ?? "";
        despLabel.Text = header.coinString ?? "";
        despObj.SetActive(despLabel.Text.Length > 0);
        ShowTopButton(header.nType);
        var scene = AssetsManager.data_CommonTexPath + "scene-" + Scenes.GetValueOrDefault(header.nType, "festival");
        UITextureManager.Instance.LoadTexture(new(head_tex.Node) { texturePath = scene, texture = head_tex }, true);
        if (Kind != Thanks && mObj.FindDeep("ganenpanel") is { } thanks) thanks.DestroyNow();
    }

    public string GetNum(string text) => Bracketed.Match(text).Groups[1].Value;

    /// <summary>Room for a picture where the text has brackets.</summary>
    public string AddSpace(string text) =>
        Bracketed.Match(text) is { Success: true } part ? text.Replace(part.Value, GetSpaceLength(part.Groups[1].Length)) : text;

    public string GetSpaceLength(int length) => new(' ', length is 1 or 2 or 3 ? 5 * length : 20);

    public void ShowTitle(string name)
    {
        var (title, path) = (goBG.title_tex, AssetsManager.data_CommonTexPath + name);
        UITextureManager.Instance.ClearTexture(title);
        UITextureManager.Instance.LoadTexture(new(title.Node) { texturePath = path, texture = title }, true);
    }

    public void OnClickHelpBtn() => Global.ShowHelp(mDespStr);

    /// <summary>For scripts.</summary>
    public void OnClickLeftBtn() => Global.OpenCloseSound();

    /// <summary>For scripts.</summary>
    public void OnClickRightBtn() => Global.OpenCloseSound();

    public void Close()
    {
        UIManager.GetInstance().Close(PanelName);
        Global.OpenCloseSound();
    }

    public void Close_Click(object? param) => Close();

    protected override void OnCreate()
    {
        Global.LoadEffect("kaifuhaoli_effect", effSpr);
        foreach (var place in zeroBuyItemPos) zeroBuyItemPosDic.TryAdd(place.actId, place.Pos);
        this.ListenRecord<NotifyPanelInfo>(61, 2, page =>
        {
            Info = page;
            totalInfo = page.nInfo;
        });
        this.ListenRecord<NotifyActivityInfo>(61, 3, news => totalInfo = news);
        this.ListenRecord<NotifyActivityChange>(61, 4, UpdateActiveChange);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPoint);
        this.Listen<object?>(LocalMsgType.HUODONG_RED_POINT, OnUpdateRedPoint);
        this.Listen<object?>(huodongpanelBGData.Closed, Close_Click);
    }

    private void ShowTime(NotifyActivityInfo running)
    {
        timeLabelDi.Node.SetActive(running.nLeftTime > 0);
        if (running.nLeftTime < 1) return;
        timeCount = Countdown.Start(timeLabel, running.nLeftTime, null, left =>
        {
            running.nLeftTime = left;
            return Global.GetTip("H_D_C_D_11387", Spell(left));
        });
    }

    /// <summary>Units that are zero are left out, except the seconds.</summary>
    private static string Spell(int seconds)
    {
        var (days, hours, minutes) = (seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60);
        return Unit(days, "p_10161") + Unit(hours, "T_F_H_10534") + Unit(minutes, "P_S_10284") + seconds % 60;
        static string Unit(int count, string key) => count > 0 ? count + Global.GetTip(key) : "";
    }
}
