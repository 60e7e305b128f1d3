using LogicLibrary;

namespace Lantern;

/// <summary>One hall of the palace, with its guardian and what it gives.</summary>
public sealed partial class PalaceItemData : Component
{
    private const int Palace = 1171;

    public int layer, maxLayer, modelId;
    public UI3DModel? ui3DModel;

    private static ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    public void Init(int curLayer, int max)
    {
        (layer, maxLayer) = (curLayer, max);
        floorValue_lbl.Text = Global.GetTip("PalaceItem_Section", curLayer);
        pass_go.SetActive(max >= curLayer);
        awardTitle_lbl.Text = Global.GetTip(max < curLayer ? "P_I_D_11350" : "P_I_D_11349");
        var row = logic.GetCommonCopyConfigDb(ExperiencePanelLogic.EXPERIENCE_SELF_PALACE, layer);
        modelTrans_spr.Node.SetActive(row is not null);
        awardGrid_grid.Node.SetActive(row is not null);
        suggestMsg_lbl.Text = row is null ? "" : Global.GetTip("DUNGEON_POWER", GlodPanelView.Advised(My.Character.mAllce, row._recommend_bp));
        if (row is null)
        {
            LoggerHelper.Error("副本配置表缺少id: " + logic.GetConfigId(ExperiencePanelLogic.EXPERIENCE_SELF_PALACE, layer));
            return;
        }
        if (row._other_param.Length == 5 && row._other_param.All(char.IsAsciiDigit)) SetModel(row._other_param.QXToInt());
        else LoggerHelper.Error("副本配置表other_param配置有误！！！id = " + logic.GetConfigId(ExperiencePanelLogic.EXPERIENCE_SELF_PALACE, layer));
        logic.SetAwardItemList(awardGrid_grid, logic.GetRewardMsg(row, maxLayer));
        type_lbl.Text = Global.GetTip("P_I_D_11351", Global.GetJobAttackType(My.Character.mJob));
    }

    public void SetModel(int modelId)
    {
        if (this.modelId == modelId) return;
        this.modelId = modelId;
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(modelTrans_spr.Node);
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam { systemUId = Palace, instanceID = modelId });
    }

    public void PlaySound() => Global.OpenCloseSound();
}
