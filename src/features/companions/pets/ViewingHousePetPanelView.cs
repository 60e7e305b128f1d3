using HousePet;

namespace Lantern;

/// <summary>The house pets of another player: the one in battle, and what all of them give him.</summary>
public sealed partial class ViewingHousePetPanelView : CustomBehavior
{
    public const string ViewUpdateShowModel_HousePet = "ViewUpdateShowModel_HousePet";

    private const int Models = 123304;

    public UI3DModel? uI3DModel;
    public int curShowModelId;

    public int GetCurShowModelId { get => curShowModelId; set => curShowModelId = value; }

    /// <summary>The line that stands in place of a figure.</summary>
    public void SettingNoneTip(string tipStr, bool showState)
    {
        none_lbl.Text = tipStr;
        none_tf.SetActive(showState);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(ViewUpdateShowModel_HousePet, ViewUpdateModel);
        uI3DModel = UI3DModelMgr.Pool(model_spr.Node);
        SettingNoneTip("", false);
    }

    protected override void OnFirstFrame()
    {
        var told = Ranking3DDetailData.viewPlayerHousePetData;
        var hasPets = told is { list.Count: > 0 } or { attr.Count: > 0 };
        pets_go.SetActive(hasPets);
        noPets_go.SetActive(!hasPets);
        if (told is not null) ShowPet(told.nBattlePetId);
        power_lbl.Text = Global.GetTip("ViewingWingPanel_Tip_1", told?.nAllCe ?? 0);
        LoggerHelper.Debug("查看==宠物==attrCount-->" + told?.attr.Count);
        var values = (told?.attr ?? []).OrderBy(value => JsonDB.Get_character_attributeDB(value.key)?._sort ?? 0);
        ViewingAttrItemView.Fill(attrItem_grid, attrItemPrefab, [.. values.Select(value => (value.key, (double)value.value))]);
        told?.list.Sort((one, other) => one.nId.CompareTo(other.nId));
        Rows.Fill<RankActiveItemView, housePetNode>(
            activeItem_grid, activeHousePetItemPre, told?.list ?? [], (cell, pet) => cell.InitLevelInfo(pet));
        attr_sv.ResetPosition();
        activeItem_sv.ResetPosition();
    }

    private void ShowPet(int id)
    {
        var row = JsonDB.Get_housePet_baseDB(id);
        name_lbl.Text = row?._name ?? "";
        model_spr.Node.SetActive(row is not null);
        SettingNoneTip(Global.GetTip("Ranking_NewAddTip_11"), row is null);
        if (row is not null) ShowModel(row._m_id);
    }

    private void ViewUpdateModel(object? pet)
    {
        if (int.TryParse(pet?.ToString(), out var id) && JsonDB.Get_housePet_baseDB(id) is not null) ShowPet(id);
    }

    private void ShowModel(int avata)
    {
        if (avata <= 0 || !uI3DModel || avata == curShowModelId) return;
        curShowModelId = avata;
        uI3DModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = Models, instanceID = avata, _defaultAni = 4, centerSprite = model_spr, _modelRotate = new(0, PetStageView.Turn, 0),
        });
    }
}
