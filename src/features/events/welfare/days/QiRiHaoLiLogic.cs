using Lantern;
using qrhl;

namespace LogicLibrary;

/// <summary>Leads through the days: chooses the one that waits, shows its gift, and claims it.</summary>
public sealed class QiRiHaoLiLogic : ModelBase
{
    private const int mWindowid = 50;
    private const string luaName = "qrhl";
    private const int All = 1, One = 2;
    private const int Ahead = 0, Ready = 1, Claimed = 2;
    private const int Models = 13310;
    private const float UntilLaidOut = 0.1f;

    private readonly HostMessages<QiRiHaoLiData> host;
    private readonly EffectSet effects = new();
    private DelayedCall? scrolling;

    public QiRiHaoLiLogic()
    {
        host = new("QiRiHaoLi", Awake);
        host.Hear("Start", _ => SendLuaMsg(100, ""));
        host.Hear("Button_Click", _ => Button_Click());
    }

    public QiRiHaoLiData? QiRiHaoLi => host.Host;

    public List<QiRiHaoLiUpItemLogic> mItemLogicList { get; } = [];

    public QiRiHaoLiUpItemLogic? selectTarget { get; private set; }

    public Dictionary<string, string>? openParamDic { get; private set; }

    public UI3DModel? m_3DModel { get; private set; }

    public Dictionary<int, int> idStateDic { get; } = [];

    public int GetState(int day) => idStateDic.GetValueOrDefault(day);

    public void LogicInit(object? param)
    {
        if (param is not null) openParamDic = param as Dictionary<string, string>;
    }

    public void SendLuaMsg(int msgid, string text)
    {
        if (msgid == 100 && QxWindowCacheMgr.GetInstance().GetCache(luaName) is SevenStateInfo kept) SetDic(kept);
        else My.Session.LuaMsg(luaName, msgid, text);
    }

    public void Button_Click()
    {
        Global.OpenCloseSound();
        if (selectTarget is { } chosen) SendLuaMsg(101, chosen.data.day.ToString());
    }

    public void OnItemClick(QiRiHaoLiUpItemLogic cell)
    {
        if (QiRiHaoLi is not { } page || cell.dic is not { } row) return;
        selectTarget = cell;
        foreach (var other in mItemLogicList) other.SetSelect(other == cell);
        page.rewardname.Text = row._down_text;
        DayShowpiece.Show(row._big_icon, page.textureBig, page.modeTran, m_3DModel, new PlayerSculptParam { systemUId = Models });
        effects.HideAll();
        effects.Play("vip_down_effect", page.quanEffTrans.Node);
        if (row._effect_day != "null") effects.Play(row._effect_day, page.textureEff.Node);
        ItemCell.Fill(page.rewardGrid, GiftList.Awards(row._t_reward));
        FreshButton();
    }

    private void Awake(QiRiHaoLiData page)
    {
        page.LogicInit = LogicInit;
        m_3DModel = UI3DModelMgr.Pool(page.modeTran.Node);
        page.ListenRecord<SevenStateInfo>(mWindowid, All, SetDic);
        page.ListenRecord<OneStateInfo>(mWindowid, One, day =>
        {
            idStateDic[day.nID] = day.nState;
            mItemLogicList.Find(cell => cell.data.day == day.nID)?.FreshButton(day.nState);
            FreshButton();
            SetPage(Next(idStateDic) ?? mItemLogicList.Count);
        });
    }

    private void SetDic(SevenStateInfo list)
    {
        idStateDic.Clear();
        foreach (var day in list.vecStateInfo) idStateDic[day.nID] = day.nState;
        QiRiHaoLi!.objContent.SetActive(true);
        if (mItemLogicList.Count == 0) CreatObjs();
        foreach (var cell in mItemLogicList) cell.FreshButton(GetState(cell.data.day));
        TrySelect();
    }

    private void CreatObjs()
    {
        var page = QiRiHaoLi!;
        Rows.Fill(page.itemGrid, page.day_pref, JsonDB.seven_days_rewardDBDict.Values, (node, row, _) =>
        {
            var cell = node.Get<QiRiHaoLiUpItemData>()!.GetLogic<QiRiHaoLiUpItemLogic>()!;
            mItemLogicList.Add(cell);
            cell.Init(row, this, GetState(row._day));
        });
    }

    private void TrySelect()
    {
        if (openParamDic?.GetValueOrDefault("to_day") is { } wish)
        {
            var day = QXUtil.ParseInt(wish);
            if (day >= 1 && day <= mItemLogicList.Count) OnItemClick(mItemLogicList[day - 1]);
            else LoggerHelper.Error($"TrySelect----->>to_day:{day}   mItemLogicList:{mItemLogicList.Count}");
            return;
        }
        var next = Math.Clamp(Next(idStateDic) ?? 1, 1, Math.Max(1, mItemLogicList.Count));
        if (mItemLogicList.Count > 0) OnItemClick(mItemLogicList[next - 1]);
        SetPage(next);
    }

    /// <summary>The first day that can be claimed, else the first that is still to come.</summary>
    private static int? Next(Dictionary<int, int> states)
    {
        return First(Ready) ?? First(Ahead);

        int? First(int wanted) => states.Where(day => day.Value == wanted).Select(day => (int?)day.Key).Min();
    }

    /// <summary>Brings the day into view, with the one before it.</summary>
    private void SetPage(int day)
    {
        var page = QiRiHaoLi!;
        scrolling?.Cancel();
        scrolling = page.After(UntilLaidOut, () =>
        {
            if (day <= 2 || day > mItemLogicList.Count) return;
            var before = mItemLogicList[day - 2].data.Node;
            page.m_ScrollBar.Value = Global.GetScrollBarValue(page.itemGrid, page.m_ScrollView, before);
        });
    }

    /// <summary>A grey button still takes clicks, and the server says why not.</summary>
    private void FreshButton()
    {
        if (QiRiHaoLi is not { } page || selectTarget is not { } chosen) return;
        var state = GetState(chosen.data.day);
        page.objButtonGet.SetActive(state != Claimed);
        page.taken_go.SetActive(state == Claimed);
        Global.SetGrey(page.buttonBG, state != Ready);
    }
}
