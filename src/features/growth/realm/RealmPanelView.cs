using DataLibrary;

namespace Lantern;

/// <summary>The realm: practice fills a bar, step by step; at the end of ten steps waits a breakthrough or a challenge.</summary>
public sealed partial class RealmPanelView : CustomBehavior
{
    private const int Help = 209, RealmChart = 103;
    private const int Levels = 10, SmallRealms = 5;
    private const float AutoPause = 0.5f;

    public Realm.S_C_OpenPanel? mInfo;
    public realmDB? curLevelDB;
    public RoleModeChangeData? mModelPanel;
    public bool isPlayAnim = true;

    /// <summary>A press was answered: the points light up when they are drawn next.</summary>
    public bool isShowEff;

    /// <summary>The press that is being answered led into the next small realm.</summary>
    public bool IsShowBaoEff;

    private readonly EffectSet effects = new();
    private AutoRoutine auto = null!;

    public bool AutoSJ => auto.IsOn;

    private static RealmPanelViewData Data => ModelManager.Instance.Get<RealmPanelViewData>();

    public static int KeyOf(int big, int small, int level) => big * 10000 + small * 100 + Math.Min(level, Levels);

    public static int KeyAfter(int big, int small, int level) =>
        level < Levels ? KeyOf(big, small, level + 1) : small < SmallRealms ? KeyOf(big, small + 1, 1) : KeyOf(big + 1, 1, 1);

    public void OnUpdatePanelData(Realm.S_C_OpenPanel info)
    {
        mInfo = info;
        IsShowBaoEff = curLevelDB?._small_realm_id < info.nSmallRealm;
        if (info.clickButtonReult is { } result) UpResultInfo(result);
        IsShowBaoEff = false;
        var key = KeyOf(info.nBigRealm, info.nSmallRealm, info.nSmallRealmLevel);
        curLevelDB = JsonDB.realmDBDict.GetValueOrDefault(key);
        if (curLevelDB is null) LoggerHelper.Info("realmDB 不存在key :   -> " + key);
        else ResInfo(info, curLevelDB);
    }

    public void HelpClick() => Global.ShowHelp(Help);

    public void GouClick()
    {
        isPlayAnim = !isPlayAnim;
        gouSpr_go.SetActive(!isPlayAnim);
    }

    public void GetClick() => Global.ShowItemTips(Money.Insight);

    public void RevoltClick() => auto.Toggle();

    public void ChangeClick()
    {
        SendUp();
        auto.Stop();
    }

    public void RankClick()
    {
        auto.Stop();
        SystemOpenUtil.OpenPanel(Functions.Rankings, RealmChart);
    }

    public void BreakClick()
    {
        if (curLevelDB is not { } row) return;
        if (row._can_instance < 1)
        {
            Data.SendUpBtn(RealmPanelViewData.BreakThrough);
            return;
        }
        InstanceDungeonViewData.InstanceDungeonName = JsonDB.Get_copy_common_configDB(row._instance_id)?._copy_name ?? "";
        Data.Send_ChallengeBtn();
    }

    /// <summary>The essence is left to the server, which says when it is lacking.</summary>
    public void SendUp()
    {
        var paid = CellPair.WholeOf(curLevelDB?._practice_item) is [var (money, price), ..]
            && CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(money, price, true, true);
        if (paid) Data.SendUpBtn(RealmPanelViewData.Advance);
        else auto.Stop();
    }

    /// <summary>One that is there already begins anew.</summary>
    public void CreateEffect(Sprite sprite, string name) => effects.Play(name, sprite.Node);

    protected override void OnCreate()
    {
        auto = AutoRoutine.On(this, AutoPause, SendUp, ShowAuto);
        ShowAuto(false);
        this.Listen<Realm.S_C_OpenPanel>(RealmPanelViewData.RealmPaneOpenlInfo, OnUpdatePanelData);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, SetUpMoney);
        Data.Send_OpenInfo();
        InstanceDungeonViewData.InstanceDungeonName = "";
        if (!mModelPanel) return;
        (mModelPanel.systemPanelUID, mModelPanel.showWing, mModelPanel.showDefault) = (RoleFunction.Realm, false, true);
    }

    protected override void OnFirstFrame()
    {
        CreateEffect(barEff_spr, "jingjie_jindutiao_chixu_effect");
        CreateEffect(bgEff_spr, "jingjie_beijing_effect");
    }

    private void UpResultInfo(Realm.clickResult result)
    {
        isShowEff = isPlayAnim;
        if (!result.bContinue) auto.Stop();
        if (!result.bSuccess || !isPlayAnim) return;
        var flash = $"jingjie_jindutiao_shanguang_effect{mInfo!.curPracticeState}";
        CreateEffect(lightEff_spr, IsShowBaoEff ? "jingjie_tupo_effect" : flash);
    }

    private void ShowAuto(bool on)
    {
        stop_go.SetActive(!on);
        revolt_lbl.Text = Global.GetTip(on ? "T_T_P_L_10223" : "P&R_P&4");
    }
}
