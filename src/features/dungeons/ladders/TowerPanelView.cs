using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>The tower among the dungeons for one: the next two floors, and beginning anew from below.</summary>
public sealed partial class TowerPanelView : Component
{
    private const int Type = ExperiencePanelLogic.EXPERIENCE_SELF_TOWER, Help = 112, SingleReward = 10;
    private const int TowerChart = 111;

    public copy.S_C_Brief_Info? info;
    public int allMaxLayer, todayMaxLayer, sweepParam, needLevel;
    public List<Label> towerFloorList = [];
    public List<Node> taPicArr = [], passedMarks = [];
    public Grid award_tf = null!;

    private readonly EffectSet effects = new();

    private static ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    private static InstanceDungeonViewData Data => InstanceDungeonViewData.Instance;

    public void Update_OpenInfo(copy.S_C_Brief_Info? state)
    {
        if (state is null) return;
        info = state;
        (allMaxLayer, todayMaxLayer, sweepParam) = (state.nFinishMaxLayer, state.nDailyFinishMaxLayer, state.nSweepParam);
        reset_go.SetActive(state.nResetNum >= 0);
        resetCount_lbl.Text = Global.GetTip("M_P_L_10797", state.nResetNum);
        Global.SetGreyRecursively(reset_go, state.nResetNum == 0);
        SetAward(todayMaxLayer);
        SetFloor(todayMaxLayer);
        SetSweep(sweepParam);
    }

    public void SetFloor(int maxLayer)
    {
        var next = logic.GetChallengeLayer(maxLayer, Type);
        // Above the highest floor is none to show.
        var lower = logic.GetCommonCopyConfigDb(Type, next + 1) is null ? next - 1 : next;
        challengeRp_go.SetActive(next == 1);
        lock_go.SetActive(false);
        challageTx_go.SetActive(next != maxLayer);
        for (var i = 0; i < towerFloorList.Count; i++)
        {
            var floor = lower + i;
            towerFloorList[i].Text = Global.GetTip("DUNGEON_FLOOR", floor);
            passedMarks[i].SetActive(floor <= maxLayer);
            if (floor <= maxLayer) continue;
            var marker = floor == maxLayer + 1 ? challageTx_go : lock_go;
            marker.SetParent(taPicArr[i]);
            marker.PlaceLocally(default, default, System.Numerics.Vector3.One);
            marker.SetActive(true);
        }
    }

    public void SetAward(int maxLayer)
    {
        if (logic.GetCommonCopyConfigDb(Type, logic.GetChallengeLayer(maxLayer, Type)) is not { } row) return;
        needLevel = row._limit_level;
        lv_lbl.Text = Global.GetTip("DUNGEON_FROM", Global.GetTotalLevelString(needLevel, true));
        record_lbl.Text = Global.GetTip("RECORD_TIP", allMaxLayer);
        power_lbl.Text = Global.GetTip("DUNGEON_POWER", GlodPanelView.Advised(My.Character.mAllce, row._recommend_bp));
        logic.SetAwardItemList(award_tf, logic.GetRewardMsg(row, allMaxLayer));
        restRp_go.SetActive(info?.nResetNum >= 1 && row._success_next_id == 0);
    }

    public void SetSweep(int count)
    {
        Global.SetGreyRecursively(one_go, count < 1);
        oneRp_go.SetActive(count > 0);
    }

    public void HelpClick(Node go) => logic.ShowHelp(Help);

    public void OneClick(Node go)
    {
        if (logic.CheckCanSweepCopy(allMaxLayer, todayMaxLayer, sweepParam, needAlert: true)) Data.Send_OneTower(Type, SingleReward);
    }

    public void ChallengeClick(Node go) => LadderPage.EnterFloor(Type, todayMaxLayer);

    public void RankClick(Node go) => SystemOpenUtil.OpenPanel(Functions.Rankings, TowerChart);

    public void ResetClick(Node go) => Data.Send_Reset_Tower(Type);

    // For scripts.

    public void Result_OneCount(object? payload) { }

    public void Result_Reset(object? payload) { }

    protected override void OnCreate()
    {
        towerFloorList = [name_lbl, name2_lbl];
        effects.Play("fuben_guoguanzhanjiang_feng_effect", lockEff_spr.Node);
        effects.Play("fuben_guoguanzhanjiang_tiaozhan_effect", challageEff_spr.Node);
        this.Listen<copy.S_C_Brief_Info?>(InstanceDungeonViewData.Open_Tower, Update_OpenInfo);
        Data.Send_OpenTower(Type);
    }
}
