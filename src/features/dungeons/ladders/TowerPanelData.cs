using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The tower, as one of the ladders: the floors around the next one.</summary>
public sealed partial class TowerPanelData : SweptLadderPage
{
    private const int FloorsShown = 3;
    private const string Sealed = "img_fang", Passed = "img_fubenyitongguan1";

    /// <summary>From the lowest up.</summary>
    public List<Label> towerFloorList = [];

    public List<Sprite> floorEffectObj = [];
    public List<Sprite> effectSpr = [], nameSpr = [];
    public List<Node> selectTexArr = [], passedMarks = [];

    /// <summary>What the next floor asks for.</summary>
    public int recommondPower, needLevel;

    /// <summary>One for each floor.</summary>
    private readonly EffectSet[] effects = [new(), new(), new()];

    public Label sweepName_lbl => sweepTitle_lbl;

    protected override int Type => ExperiencePanelLogic.EXPERIENCE_SELF_TOWER;

    protected override int Help => 112;

    public void InitItem() => towerFloorList = [towerFirst_lbl, towerSecond_lbl, towerThird_lbl];

    public void UpdateBirefInfo(copy.S_C_Brief_Info? state)
    {
        if (state is null) return;
        Keep(state);
        SetFloor(todayMaxLayer);
        ranking.Show(state.rank, fill: false);
        SetAward(todayMaxLayer);
        sweepRedPoint_go.SetActive(sweepParam > 0);
        var isBelowTop = logic.GetChallengeLayer(todayMaxLayer, Type) > todayMaxLayer;
        challengeRedPoint_go.SetActive(isBelowTop && HasPower(recommondPower) && My.Character.mLevel >= needLevel);
        SetSweep(sweepParam);
    }

    public void SetFloor(int maxLayer)
    {
        var top = logic.GetCommonCopyConfigDb(Type, 1)?._max_layer ?? FloorsShown;
        var lowest = Math.Clamp(maxLayer, 1, Math.Max(1, top - FloorsShown + 1));
        effect_go.SetActive(false);
        for (var i = 0; i < FloorsShown; i++)
        {
            towerFloorList[i].Text = Floor(lowest + i);
            // That edition has its own picture of the tower.
            if (!Global.IsVietnam()) ShowFloor(i, lowest + i, maxLayer + 1);
        }
    }

    public void SetAward(int maxLayer)
    {
        var floor = logic.GetChallengeLayer(maxLayer, Type);
        awardTitle_lbl.Text = Floor(floor) + Global.GetTip("G_B_L_P_3");
        if (logic.GetCommonCopyConfigDb(Type, floor) is not { } row) return;
        suggestPower_lbl.Text = Global.GetTip("DUNGEON_POWER", GlodPanelView.Advised(My.Character.mAllce, row._recommend_bp));
        (recommondPower, needLevel) = (row._recommend_bp, row._limit_level);
        logic.SetAwardItemList(awardGrid_grid, logic.GetRewardMsg(row, allMaxLayer));
    }

    /// <summary>For scripts.</summary>
    public void OneClick(Node go) { }

    protected override void OnCreate()
    {
        InitItem();
        floorEffectObj = [firstEff_spr, secondtEff_spr, thirdEff_spr];
        foreach (var holder in effectSpr) holder.Node.SetActive(false);
        suggest_lbl.Text = Global.GetTip("P_I_D_11351", Global.GetJobAttackType(My.Character.mJob));
        this.Listen<copy.S_C_Brief_Info?>(ExperiencePanelLogic.Tower_TowerPanelData_UpdateBriefInfo, UpdateBirefInfo);
        GuideToChallenge(Step.GuidePanelTower, Step.GuideExperienceSelfInTowerChallenge);
    }

    private void ShowFloor(int i, int floor, int next)
    {
        var (plate, holder) = (floorEffectObj[i], effectSpr[i].Node);
        plate.SpriteName = floor > next ? Sealed : floor < next ? Passed : "";
        plate.Alpha = floor < next ? 0 : 1;
        nameSpr[i].SpriteName = floor == next ? "img_fbpaibian2" : "img_fbpaibian1";
        passedMarks[i].SetActive(floor < next);
        selectTexArr[i].SetActive(floor == next);
        holder.SetActive(floor >= next);
        effects[i].HideAll();
        if (floor >= next) effects[i].Play(floor == next ? "baotatiaozhan_effect" : "fengyin_effect", holder);
        if (floor != next) return;
        effect_go.SetParent(plate.Node);
        effect_go.LocalPosition = default;
        effect_go.SetActive(true);
    }
}
