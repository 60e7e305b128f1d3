using DataLibrary;

namespace Lantern;

/// <summary>All dragons, and the chosen one with its master. The template <c>dragons-stage</c>.</summary>
public sealed partial class DragonStageView : Component
{
    private const int Models = 2225;

    public readonly List<RaiseDragonItemView> raiseDragonItemList = [];
    public RaiseDragonItemView? curSelectItem;

    private Action<bool>? show;
    private UI3DModel? ui3DModel;
    private int lastModelId;

    /// <param name="show">Called when a dragon is chosen, with true when it was so before.</param>
    public void On(Action<bool> show) => this.show = show;

    /// <summary>The chosen one stays; at first it is the first one.</summary>
    public void Fill<T>(IEnumerable<T> dragons, Func<T, int> id, Action<RaiseDragonItemView, RaiseDragonsOverviewDB, T> fill)
    {
        raiseDragonItemList.Clear();
        var known = dragons.OrderBy(id).Where(dragon => JsonDB.Get_RaiseDragonsOverviewDB(id(dragon)) is not null);
        Rows.Fill<RaiseDragonItemView, T>(itemGrid_grid, RaiseDragonItem_pre, known, (cell, dragon) =>
        {
            fill(cell, JsonDB.Get_RaiseDragonsOverviewDB(id(dragon))!, dragon);
            raiseDragonItemList.Add(cell);
        });
        var chosen = curSelectItem.OrNull() ?? raiseDragonItemList.FirstOrDefault();
        if (chosen) chosen.ClickItem();
    }

    public RaiseDragonItemView? CellOf(int dragon) => raiseDragonItemList.Find(cell => cell.Id == dragon);

    /// <summary>Something about a dragon has changed; he may have chosen another one meanwhile.</summary>
    public void ShowAgain()
    {
        raiseDragonItemList.ForEach(cell => cell.RefreshData());
        if (curSelectItem is { } chosen) ChangeSelectItem(chosen);
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        this.Listen<RaiseDragonItemView>(RaiseDragonViewData.RaiseDragonItemClick, ChangeSelectItem);
    }

    /// <summary>The other pages of the window have dragons of their own.</summary>
    private void ChangeSelectItem(RaiseDragonItemView cell)
    {
        if (!raiseDragonItemList.Contains(cell)) return;
        var same = curSelectItem == cell;
        curSelectItem = cell;
        raiseDragonItemList.ForEach(each => each.ShowChosen(each == cell));
        itemName_lbl.Text = EquipUtil.GetEffectLabelColor(cell.gradeDB?._quality ?? 0) + cell.gradeDB?._name;
        ShowModel(cell.gradeDB?._model ?? 0);
        show?.Invoke(same);
    }

    private void ShowModel(int model)
    {
        if (model == 0 || model == lastModelId) return;
        lastModelId = model;
        var me = My.Character;
        ui3DModel.OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            job = me.mJob, gender = me.mGender, clothID = me.mCloth, lWeaponID = me.mWeapon,
            RaiseDragon = model, systemUId = Models, centerSprite = model_spr,
        });
    }
}
