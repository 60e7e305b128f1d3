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
        var id = logic.GetConfigId(ExperiencePanelLogic.EXPERIENCE_SELF_PALACE, layer);
        var row = JsonDB.Get_copy_common_configDB(id);
        modelTrans_spr.Node.SetActive(row is not null);
        awardGrid_grid.Node.SetActive(row is not null);
        if (row is null)
        {
            suggestMsg_lbl.Text = "";
            LoggerHelper.Error("副本配置表缺少id: " + id);
            return;
        }
        suggestMsg_lbl.Text = Global.GetTip("DUNGEON_POWER", GlodPanelView.Advised(My.Character.mAllce, row._recommend_bp));
        if (row._other_param is { Length: 5 } guardian && guardian.All(char.IsAsciiDigit)) SetModel(guardian.QXToInt());
        else LoggerHelper.Error("副本配置表other_param配置有误！！！id = " + id);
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
