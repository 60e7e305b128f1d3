using DataLibrary;
using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>What tower, palace and dream share: the ranking, the sweep with its caption, and the question before a challenge.</summary>
public abstract class LadderPage : Component
{
    public LadderRankingView ranking = null!;
    public Node sweep_btn = null!, sweepRedPoint_go = null!, challenge_btn = null!;
    public Label sweepTitle_lbl = null!, sweepLayer_lbl = null!;

    /// <summary>Above 0 a sweep is possible, 0 when there is none left, below 0 before the first floor.</summary>
    public int sweepParam = -1;

    public List<copy.RankRoleInfo>? infoList => ranking.infoList;

    public bool showRank => ranking.showRank;

    public int showRankLength => LadderRankingView.showRankLength;

    public Sprite rankBg => ranking.rankBg;

    public UITableAdapter rankGrid_grid => ranking.rankGrid_tb.Node.Get<UITableAdapter>()!;

    protected static ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    protected abstract int Type { get; }

    protected abstract int Help { get; }

    /// <summary>The highest floor ever, and the highest since the day turned.</summary>
    protected abstract (int Ever, int Today) Best { get; }

    /// <summary>The caption when everything has been swept.</summary>
    protected virtual string SweptCaption => "P_P_D_11353";

    /// <summary>Whether his level allows him to sweep at all.</summary>
    protected virtual bool AllowsSweep => true;

    public void OnRankClick() => ranking.OnRankClick();

    public void SetRankMsg(List<copy.RankRoleInfo>? list, bool reset) => ranking.SetRankMsg(list, reset);

    public virtual void SetSweep(int count)
    {
        sweepTitle_lbl.Text = Global.GetTip(count < 0 ? "P_P_D_11352" : count == 0 ? SweptCaption : "J_Y_P_1");
        Global.SetGreyRecursively(sweep_btn, count <= 0);
        sweepLayer_lbl.Text = count >= 0 && Best.Today < Best.Ever ? Global.GetTip("P_P_D_11354", Best.Today + 1, Best.Ever) : "";
    }

    public abstract void SweepClick();

    /// <summary>Who could sweep first is asked.</summary>
    public void ChallengeClick()
    {
        if (!AllowsSweep || !CanSweep(alert: false)) Enter();
        else Confirm.Show(new TipParam
        {
            Text = Global.GetTip("TIP_EXPERIENCE_CANSWEEPTEXT"),
            LButtonFont = Global.GetTip("T_I_FBT_2"), LCallBack = Enter, RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = SweepClick,
        });
    }

    public void HelpClick() => logic.ShowHelp(Help);

    public void PlaySound() => Global.OpenCloseSound();

    protected static string Floor(int layer) => Global.GetTip("DUNGEON_FLOOR", layer);

    protected static bool HasPower(int advised) => My.Character.mAllce >= advised;

    protected bool CanSweep(bool alert) => logic.CheckCanSweepCopy(Best.Ever, Best.Today, sweepParam, alert);

    /// <summary>The day has turned: a question that stands open names the price of fewer floors.</summary>
    protected void CloseOldQuestion(int today)
    {
        if (today < Best.Today) Confirm.Close();
    }

    protected virtual void Enter() => EnterFloor(Type, Best.Today);

    /// <summary>The floor after the last one.</summary>
    internal static void EnterFloor(int type, int last)
    {
        var floor = logic.GetChallengeLayer(last, type);
        Announce(type, floor);
        logic.EnterCopy(type, floor);
    }

    /// <summary>Its name will stand over the left panel.</summary>
    protected static void Announce(int type, int floor) =>
        InstanceDungeonViewData.InstanceDungeonName = logic.GetCommonCopyConfigDb(type, floor)?._copy_name ?? "";

    /// <summary>A guide that opened this panel goes on at the challenge.</summary>
    protected void GuideToChallenge(Step panel, Step challenge, bool running = false)
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!running && !guide.CheckLastStepIsOpenPanel((int)panel)) return;
        guide.AddGuideAllBtnDic((int)challenge, challenge_btn, ChallengeClick, false);
        guide.DoNextGuideStep();
    }
}
