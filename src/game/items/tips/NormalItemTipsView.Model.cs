using DataLibrary;
using static Lantern.TipParts;

namespace Lantern;

/// <summary>What the thing brings stands beside its card; the general of an egg with his skills.</summary>
public sealed partial class NormalItemTipsView
{
    private const int ModelSystem = 3007;
    private const int BesideModel = 196;

    /// <summary>Four legs look best from the side.</summary>
    private const float AnimalTurn = 212;

    // The power makes way for the skills.
    private const int PowerBelow = -214;
    private const int PowerAbove = 214;

    public UI3DModel? ui3DModel;
    public PubPowerData? pubPowerData;
    public ShenJiangSkillTipsView? ShenJiangSkillTipsView;

    public void ShowModel(itemdefDB row)
    {
        var shown = row._avatar_id > 0 && ui3DModel;
        modelPanel_go.SetActive(shown);
        descPanel_tf.QXSetX(shown ? BesideModel : 0);
        if (!shown) return;
        var model = new PlayerSculptParam { centerSprite = model_spr, instanceID = row._avatar_id, systemUId = ModelSystem };
        var egg = InterItemDef.IsPetEgg(row._item_id);
        if (egg) model._modelRotate = new(0, AnimalTurn, 0);
        if (Own is { } own && InterItemDef.ItemTipsIsGender(row._avatar_id)) (model.job, model.gender) = (own.mJob, own.mGender);
        ui3DModel!.LoadOtherModel(model);
        power_tf.SetActive(row._combat_effectiveness > 0);
        if (pubPowerData) pubPowerData.SetPower(row._combat_effectiveness, false);
        else pubPowerData = Global.uiMsgReceive.OrNull()?.AddPubPower(power_tf, row._combat_effectiveness);
        power_tf.QXSetY(egg ? PowerAbove : PowerBelow);
        petSkill_sv.Node.SetActive(egg);
        if (egg) ShowPetSkill(row);
    }

    /// <summary>Each skill as he will first have it.</summary>
    public void ShowPetSkill(itemdefDB row)
    {
        var pet = JsonDB.pet_baseDBDict.Values.FirstOrDefault(pet => pet._egg_id == row._item_id)?._id ?? 0;
        var skills = ModelManager.Instance.Get<ShenJiangSystemViewData>().itemSkill_dic.GetValueOrDefault(pet) ?? [];
        Rows.Fill<ShenJiangSkillItemView, pet_skillDB>(
            petSkill_grid,
            petSkillItem_pre,
            skills.Values.Where(skill => skill._level == 1),
            (cell, skill) => cell.SetInfo(skill, null, ShenJiangSkillItemView.InItemTip));
        petSkill_sv.ResetPosition();
    }

    public void ClickSkillItem(object? payload)
    {
        const int Above = 10;
        if (payload is not ShenJiangSkillItemView { Destroyed: false } cell) return;
        if (!ShenJiangSkillTipsView) ShenJiangSkillTipsView = Global.AddWidget<ShenJiangSkillTipsView>(Node, ShenJiangSkillTips_pre)!;
        ShenJiangSkillTipsView.Node.SetActive(true);
        ShenJiangSkillTipsView.SetInfo(cell);
        ShenJiangSkillTipsView.Node.Need<Panel>().Depth = Node.GetAllBelow<Panel>().First().Depth + Above;
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(ShenJiangSkillItemView.ClickedInTip, ClickSkillItem);
        ui3DModel = UI3DModelMgr.Still(model_spr.Node);
    }
}
