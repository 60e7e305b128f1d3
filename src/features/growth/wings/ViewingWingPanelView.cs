using fashion;

namespace Lantern;

/// <summary>The wings of a player whom one looks at, and the wing looks that he owns.</summary>
public sealed partial class ViewingWingPanelView : CustomBehavior
{
    public const string ViewUpdateShowModel_Wing = "ViewUpdateShowModel_Wing";

    private const int ModelSettings = 123303, nFashionType = 3;
    private const float Whole = 10000;

    public int curShowModelId;

    private UI3DModel? uI3DModel;

    public int GetCurShowModelId { get => curShowModelId; set => curShowModelId = value; }

    public override void Init(object? param)
    {
        var wings = Ranking3DDetailData.viewPlayerWingData;
        wings_go.SetActive(wings is not null);
        noWings_go.SetActive(wings is null);
        power_lbl.Text = (wings?.nCe ?? 0).ToString();
        if (wings is not null)
        {
            if (JsonDB.Get_WingDB(wings.nAttriId) is { } row)
            {
                phase_lbl.Text = row._stepNum.ToString();
                name_lbl.Text = row._wing_name;
                StarRow.Show(star_grid.Node, row._starNum);
                ShowWingAttr(row, 1 + wings.nWingAdd / Whole);
            }
            ShowModel(wings.nWingId);
        }
        ShowActiveItem();
    }

    public void ShowModel(int modelId)
    {
        if (modelId <= 0 || !uI3DModel || modelId == curShowModelId) return;
        curShowModelId = modelId;
        uI3DModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSettings, instanceID = modelId, _defaultAni = 4, centerSprite = model_spr,
        });
    }

    public void SettingNoneTip(string text, bool show)
    {
        none_lbl.Text = show ? text : "";
        none_lbl.Node.SetActive(show);
    }

    protected override void OnCreate()
    {
        uI3DModel = UI3DModelMgr.Pool(model_spr.Node);
        this.Listen<object>(ViewUpdateShowModel_Wing, look =>
        {
            if (JsonDB.Get_fashionsystemDB(look.ToString().QXToInt()) is { } row) ShowModel(row._avata);
        });
    }

    private void ShowWingAttr(WingDB row, float raised)
    {
        var values = CellPair.WholeOf(row._attributecolumn).Select(pair => (pair.Id, (double)(pair.Amount * raised)));
        ViewingAttrItemView.Fill(attrItem_grid, attrItemPre, [.. values]);
    }

    /// <summary>A tap tells of the thing that brings a look.</summary>
    private void ShowActiveItem()
    {
        var looks = ActiveLooks.OfType(Ranking3DDetailData.allActiveFashionData, nFashionType);
        Rows.Fill<RankActiveItemView, FashionInfo>(activeItem_grid, activeFashionItemPre, looks, (cell, look) => cell.InitInfo(look));
        activeItem_sv.ResetPosition();
        SettingNoneTip(Global.GetTip("Ranking_NewAddTip_12"), looks.Count == 0);
    }
}
