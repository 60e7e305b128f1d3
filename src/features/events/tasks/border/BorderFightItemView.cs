using NpcContentSpace;

namespace Lantern;

/// <summary>One of the three cards of the border.</summary>
public sealed partial class BorderFightItemView : QXBaseData
{
    private const int Offered = 0, Running = 1, Done = 2;

    private readonly EffectSet effects = new();

    public BorderFightPanelView? panelView { get; private set; }

    public NpcTask? npcTask { get; private set; }

    public static string BuildDismonText(int diamon) => diamon.ToString().PadRight(3);

    public void Refresh(NpcTask npcTask, BorderFightPanelView view)
    {
        (this.npcTask, panelView) = (npcTask, view);
        ShowState(npcTask);
        ShowContent(npcTask);
        ShowReward(npcTask);
    }

    public void ShowState(NpcTask npcTask)
    {
        if (npcTask.iLabelState is not (Offered or Running or Done)) return;
        var both = npcTask.iLabelState == Running;
        buttonA_lbl.Text = Global.GetTip(npcTask.iLabelState switch
        {
            Offered => "C&B_F_P_V&1",
            Running => "A_go_to",
            _ => "R_B_T_P_2",
        });
        buttonA_go.LocalPosition = buttonA_go.LocalPosition with { X = both ? -60 : 0 };
        var ground = buttonA_go.Get<Sprite>()!;
        ground.SpriteName = npcTask.iLabelState == Done ? "button-red" : "button-jade";
        (ground.Width, ground.Height) = both ? (112, 40) : (150, 44);
        buttonB_go.SetActive(both);
        if (!both) return;
        buttonB_lbl.Text = Global.GetTip("C&B_F_P_V&2");
        finishDia_lbl.Text = BuildDismonText(JsonDB.Get_taskdefDB(npcTask.iTaskid)?._t_fast_diamon ?? 0);
    }

    public void ShowContent(NpcTask npcTask)
    {
        if (JsonDB.Get_taskdefDB(npcTask.iTaskid) is { } row)
        {
            taskName_lbl.Text = row._t_task_name;
            taskName_lbl.Colour = ColorFormatHelper.GetRBGColorByQuality(row._t_task_star, true, false);
            StarRow.Show(stars_go, row._t_task_star);
        }
        if (JsonDB.Get_mondefDB(TaskSteps.Of(npcTask.iTaskid, 2).t_target.QXToInt()) is { } foe)
        {
            UI3DModelMgr.Pool(foe_spr.Node).OrNull()?.LoadOtherModel(new PlayerSculptParam { instanceID = foe._res_id.QXToInt() });
        }
        content_lbl.Text = XmlDataParse.mInstance.OrNull()?.mTaskMap.GetValueOrDefault(npcTask.iTaskid) is { } task
            ? "[5F3506]" + task.GetDespFromSecondLine() : "";
    }

    public void ShowReward(NpcTask npcTask)
    {
        if (JsonDB.Get_taskrateDB(GetStar()) is { } row) ItemCell.Fill(reward_grid, Global.ParseAwardMsg(row._t_award_real_front));
        reward_sv.ResetPosition();
    }

    public int GetTaskID() => npcTask?.iTaskid ?? -1;

    public int GetStar() => JsonDB.Get_taskdefDB(GetTaskID())?._t_task_star ?? 0;

    public void PlayRefreshEffect() => LoadEffect("renwu_shanghuipaohuan_effect", effect_tf, true);

    public void LoadEffect(string effectName, Node? parent, bool resetIs) => effects.Play(effectName, parent, resetIs);

    public void HideAllEffect() => effects.HideAll();

    protected override void OnCreate() =>
        Icon.Set(sprite_yuanbao_spr, Global.GetMoneyTypeSpriteName(JsonDB.Get_taskpublicdefDB(1)?._borderFinishMonyId ?? Money.BoundJade));

    protected override void OnDisable() => HideAllEffect();

    private void CloseClick()
    {
        if (npcTask is not null && panelView) panelView.Delete(npcTask.iTaskid);
    }

    private void ButtonAClick()
    {
        if (npcTask is null) return;
        if (npcTask.iLabelState == Running)
        {
            var id = npcTask.iTaskid;
            UIManager.GetInstance().CloseAllQxwindow();
            My.Session.TaskClick(id, "");
        }
        else
        {
            ToServer.npcbjzg.MainActionOfTaskCard(npcTask.iTaskid);
        }
    }

    private void ButtonBClick()
    {
        if (npcTask is not null && panelView) panelView.QuickFinish(npcTask.iTaskid);
    }
}
