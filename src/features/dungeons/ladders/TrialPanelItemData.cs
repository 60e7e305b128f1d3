using LogicLibrary;

namespace Lantern;

/// <summary>One floor of the trial: won, next or locked.</summary>
public sealed partial class TrialPanelItemData : Component
{
    private const int Trial = 1149;

    public ExperiencePanelLogic? experiencePanelLogic;
    public copy_common_configDB? config;
    public UI3DModel? ui3DModel;

    /// <summary>The highest floor that he has won.</summary>
    public int maxLayer;

    /// <summary>This is the one to fight.</summary>
    public bool isSelfLayer;

    public void SetData(TrialPanelItemDataParam param)
    {
        (config, maxLayer) = (param.config, param.curLayer);
        experiencePanelLogic ??= param.experiencePanelLogic;
        var layer = config._layer;
        isSelfLayer = maxLayer + 1 == layer;
        on_go.SetActive(isSelfLayer);
        Challenge_btn.SetActive(isSelfLayer);
        Pass.SetActive(maxLayer >= layer);
        nonPass.SetActive(maxLayer + 1 < layer);
        IronChain_tex.SetActive(maxLayer < layer);
        level_lbl.Text = Global.GetTip("DUNGEON_FLOOR", layer);
        ChallengeTips_lbl.Text = Global.GetTip("DUNGEON_POWER", GlodPanelView.Advised(My.Character.mAllce, config._recommend_bp));
        experiencePanelLogic.SetAwardItemList(reward_grid, experiencePanelLogic.GetRewardMsg(config, maxLayer));
        var model = config._other_param.Split('|');
        Reward_tex.SetActive(model.Length < 2);
        RewardModel_spr.Node.SetActive(model.Length >= 2);
        if (model.Length >= 2) SetModel(model[1].QXToInt());
    }

    public void SetModel(int avata)
    {
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(RewardModel_spr.Node);
        if (avata != 0) ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam { systemUId = Trial, instanceID = avata });
    }

    public void OnChallengeBtnClick()
    {
        if (experiencePanelLogic is not null) LadderPage.EnterFloor(ExperiencePanelLogic.EXPERIENCE_SELF_TRAIL, maxLayer);
    }
}
