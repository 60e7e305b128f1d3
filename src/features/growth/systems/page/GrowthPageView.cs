using funcsystem;
using LogicLibrary;

namespace Lantern;

/// <summary>
/// The page of a growth system: its look on a stage, its values, skills and gear, and the blessing that becomes stars. The page of
/// each system derives from it and says what it has of its own.
/// </summary>
public abstract partial class GrowthPageView : CustomBehavior
{
    private const int State = 100, Once = 101, Automatic = 102, DirectStar = 110;
    private const int Refreshed = 0, StarGained = 2, GradeGained = 3;
    private const float AutoSeconds = 0.1f;
    private const string NoCurrency = "0", WithCurrency = "1";

    /// <summary>The system behind a tab, for requests and in notices.</summary>
    private static readonly Dictionary<string, (string Name, int Id)> Systems = new()
    {
        ["1234"] = ("wing", 100), ["1235"] = ("mount", 200), ["1039"] = ("matrix", 300), ["1040"] = ("totems", 400),
        ["1146"] = ("step", 401), ["1270"] = ("jade", 407), ["1271"] = ("cloak", 408),
    };

    private readonly EffectSet effects = new();
    private AutoRoutine auto = null!;

    protected abstract GrowthPageKind Kind { get; }

    /// <summary>The attributes that the server gave last.</summary>
    protected virtual Dictionary<int, long> Attributes => Arrays.attriDict;

    /// <summary>Break-throughs of all systems are judged here.</summary>
    protected static FaZhenSystemLogic Arrays => ModelManager.Instance.Get<FaZhenSystemLogic>();

    /// <summary>It advances by itself.</summary>
    public bool AutoJJ
    {
        get => auto.IsOn;
        set
        {
            if (value) auto.Start();
            else auto.Stop();
        }
    }

    private bool PaysMissing => UseVcoinGou.ActiveSelf;

    public string GetLuaName() => NameOf(mType);

    /// <summary>What requests for the system behind a tab are called.</summary>
    public static string NameOf(string function) => Systems.GetValueOrDefault(function).Name ?? "";

    public int GetIntType() => Systems.GetValueOrDefault(mType).Id;

    public override void Init(object? param)
    {
        if (param is int open) OpenBag = open;
    }

    public override void Requestor(FullShieldWindowMsg menu)
    {
        InitDefault();
        mType = menu.menuUid;
        FRESH_RED_POINT();
        FourSystemEquipRefresh();
        SendMsg(State);
    }

    /// <summary>An advance says whether missing material is paid for, and whether it is one of many.</summary>
    public void SendMsg(int msgid, string data = "")
    {
        if (msgid == Once) (msgid, data) = (AutoJJ ? Automatic : Once, PaysMissing ? WithCurrency : NoCurrency);
        My.Session.LuaMsg(GetLuaName(), msgid, data);
    }

    public PlayerSystemDef? GetPlayerSystemMattri(int id) => DisplayGround.playerSystemDefDic.GetValueOrDefault(id);

    public bool IsFullLevel() => def is null || GetPlayerSystemMattri(def.next_id) is null;

    public int GetCurFeature(int id) => GetPlayerSystemMattri(id)?.features ?? 0;

    public int GetNextFeature(int id) => GetCurFeature(id / 100 * 100 + 100);

    public void HelpClick() => Global.ShowHelp(Kind.Help);

    public void UpdateSystemDate(funcsystem.funcsystem? state)
    {
        if (state is { upgradeLvParam: [var layers, ..] })
        {
            currentLayerNum = layers;
            if (state.nOpenType is StarGained or GradeGained && PaysMissing) AutoJJ = false;
            if (state.nOpenType == GradeGained) effects.HideAll();
            SetSystemDate(state);
            SetCountDownDate(state);
            CheckBreakStatus();
            if (state.nOpenType is Refreshed or StarGained or GradeGained && def is not null)
            {
                ShowCostItem(def.consumeID, def.consumeNum);
                ShowGradeAwardItem(def);
            }
            if (state.nOpenType is StarGained or GradeGained) MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "upgradequality", true);
            PlayCritEffect(state.nCrit);
        }
        if (OpenBag != 1) return;
        OpenBag = 0;
        ZBClick();
    }

    public void SetSystemDate(funcsystem.funcsystem state)
    {
        if (state.windowparam is not [var step, ..]) return;
        var (blessing, needed) = state.windowparam is [_, _, var has, var needs, ..] ? (has, needs) : (-1, -1);
        if (step != mTypeID || state.nDressFashion != nDressFashion) ShowStep(step, state);
        Global.SetGreyRecursively(ZZButtonBG.Node, def?.grade < ziZhiOpenLv);
        (NeedTypeID1, NeedTypeID2) = (def?.item1ID ?? NeedTypeID1, def?.item2ID ?? NeedTypeID2);
        var full = IsFullLevel();
        StarBarObj.SetActive(!full);
        FullLevelObj.SetActive(full);
        nullAward_go.SetActive(full);
        gradeAwardItem1_transform.SetActive(!full);
        gradeAwardItem2_transform.SetActive(!full);
        if (full)
        {
            SetStar(mStars.Count);
            StopBar(1);
            if (needed >= 0) mPoint.Text = $"{needed}/{needed}";
            ShowDirectStar(false);
            return;
        }
        if (needed >= 0) ShowBlessing(state.nOpenType, blessing, needed);
        SetStar(def!.star + (needed >= 0 && blessing >= needed ? 1 : 0), state.nOpenType == StarGained);
        SetUpOneLevelDate(state);
    }

    public virtual void FRESH_RED_POINT() => gearPoint_go.SetActive(Enumerable.Range(Kind.Gear, 3).Any(RedPointTipsData.HasRedPoint));

    public void UpdatePanelRedPointState(S_C_PanelRedPoint? points)
    {
        if (points?.nSystemID != Kind.Notices) return;
        if (points.nMaterialsSpecified || !Kind.KeepsMaterials) materialPoint_go.SetActive(points.nMaterials > 0);
        if (points.nLowMedicalSpecified || !Kind.KeepsPills) LowNum = points.nLowMedical;
        if (points.nHighMedicalSpecified || !Kind.KeepsPills) HighNum = points.nHighMedical;
        pillPoint_go.SetActive(LowNum > 0 || HighNum > 0);
    }

    /// <summary>Empties the page before the first answer.</summary>
    public void InitDefault()
    {
        (mTypeID, showingTypeid, NeedTypeID1, NeedTypeID2, def, mType) = (0, 0, 0, 0, null, "");
        AutoJJ = false;
        foreach (var label in new[] { mLevel, mName, mPoint, countDown_lbl, breakCondition_label }) label.Text = "";
        SettingPowerShow("0");
        StopBar(0);
        foreach (var node in YellowTips.Concat([UseVcoinGou, FullLevelObj, CritObj, breakShow_go])) node.SetActive(false);
        StarBarObj.SetActive(true);
        SetStar(0);
        ShowDirectStar(false);
    }

    protected override void OnCreate()
    {
        auto = AutoRoutine.On(this, AutoSeconds, () => SendMsg(Once), ChangeAutoState);
        critPlace = CritObj.LocalPosition;
        this.Listen<funcsystem.funcsystem?>(Kind.Events + "_SYSTEM_DATE", UpdateSystemDate);
        this.Listen(Kind.Events + "_AUTO_JJ_STATUS", UpdateAutoStatus);
        this.Listen<SystemAttNtfy?>(Kind.Events + "_RIGHT_DATE", UpdateRightDate);
        this.Listen<S_C_SystemSkillInfo?>(Kind.Events + "_UPDATE_SKILL_LIST", UpdateSkillList);
        this.Listen<S_C_PanelRedPoint?>(FaZhenSystemLogic.UPDATE_PANEL_REDPOINT, UpdatePanelRedPointState);
        this.Listen<ItemChange>((int)InterMsg.InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen(LocalMsgType.FRESH_RED_POINT, FRESH_RED_POINT);
        this.Listen<object?>("ShowFourSystemEquipPanel", ShowFourSystemEquipPanel);
        this.Listen("FourSystemEquip_Refresh", FourSystemEquipRefresh);
        this.Listen("UpGradLevelEffectMsg300", UpGradeEffectPlay);
        InitAvataDic();
        InitShow();
        pills.SetSystem(Kind.System);
    }

    protected override void OnEnable() => SendMsg(State);

    protected override void OnDisable()
    {
        skillTipData.OnCloseClick();
        countdown?.Cancel();
        refresh?.Cancel();
    }

    private void ShowStep(int step, funcsystem.funcsystem state)
    {
        // An answer to the tab before may still arrive: the look is that of another grade then, too.
        var isOtherGrade = step / 100 != mTypeID / 100;
        (mTypeID, def) = (step, GetPlayerSystemMattri(step));
        showingTypeid = def?.id ?? showingTypeid;
        if (state.nDressFashion != nDressFashion || isOtherGrade)
        {
            var worn = state.nDressFashion == 0 ? null : JsonDB.Get_fashionsystemDB(state.nDressFashion);
            (curModelId, curIndex) = (state.nDressFashion == 0 ? def?.avata ?? 0 : worn?._avata ?? 0, 0);
            mName.Text = (state.nDressFashion == 0 ? def?.name : worn?._name) ?? "";
            ShowModel(curModelId);
        }
        if (def is not null && curIndex == 0) ShowGrade(def.grade);
        nDressFashion = state.nDressFashion;
        SetUseButton();
    }

    private void ShowGrade(int grade) => mLevel.Text = grade.ToString();
}
