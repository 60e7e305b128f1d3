using DataLibrary;
using RaiseDragons;
using Values = System.Collections.Generic.List<(int Type, long Value)>;

namespace Lantern;

/// <summary>A page on which dragons grow: the chosen one with its level, its values, and those that are trained.</summary>
public abstract partial class DragonGrowthView : Component
{
    /// <summary>What a dragon will have once it is active.</summary>
    private static readonly Dictionary<int, int> AtFirst = Enumerable.Range(1, 4).ToDictionary(column => column, _ => DragonRules.First);

    private const int HelpText = 293;

    public DragonStageView stage = null!;

    protected readonly List<RaiseDragonCapeTrainAttrItemView> attrItemList = [];

    /// <summary>One request takes a dragon along and leaves it: a second press on a slow line would take back the first.</summary>
    private ExpectedAnswer changing;

    protected RaiseDragonItemView? Chosen => stage.curSelectItem.OrNull();

    public void HelpClick() => Global.ShowHelp(HelpText);

    public void HuanHuaClick()
    {
        if (changing.IsDue || Chosen is not { } dragon) return;
        changing.Expect();
        ToServer.RaiseDragons.ChangeDragonShape(new() { nDragonId = dragon.Id });
    }

    /// <summary>For the list of dragons: other pages may have changed them meanwhile.</summary>
    protected abstract void Ask();

    /// <summary>What the dragon gives now, and after its next step on this page.</summary>
    protected abstract (Values Now, Values? Next) ValuesOf(RaiseDragonItemView dragon);

    /// <param name="same">It was chosen before.</param>
    protected virtual void Show(RaiseDragonItemView dragon, bool same)
    {
        var (now, next) = ValuesOf(dragon);
        AttributeLines.FillGains(jcsx_grid, now, next);
        ShowLevel(dragon);
        ShowColumns(dragon);
        Global.SetGreyRecursively(huanHua_go, !dragon.IsActive);
        huanHua_lbl.Text = Global.GetTip(dragon.IsShown ? "G_S_M_L_I_D_4" : "G_S_M_L_I_D_3");
    }

    protected abstract void RefreshRedPoint();

    protected override void OnCreate()
    {
        stage.On(same => Show(Chosen!, same));
        this.Listen<S_C_HuanHuaResult>(RaiseDragonViewData.RaiseDragonPanel_HuanHua, UpdateRaiseDragonHuanHua);
        this.Listen(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
    }

    protected override void OnEnable() => Ask();

    private void ShowLevel(RaiseDragonItemView dragon)
    {
        var (level, needed) = (dragon.dataParam.level, dragon.DragonsUpLevelDB?._exp ?? 0);
        capeLevel_lbl.Text =
            dragon.IsActive ? Global.GetTip("P_S_A_P_M_3", level) : Global.GetTip("PET_U_A_T", dragon.raiseDragonsOverviewDB._name);
        var highest = dragon.IsActive && DragonRules.Level(dragon.Id, level + 1) is null;
        progress_lbl.Text = highest ? Global.GetTip("P&E_C_T_P&6") : $"{dragon.dataParam.exp}/{needed}";
        progress_spr.FillAmount = highest ? 1 : (float)dragon.dataParam.exp / Math.Max(1, needed);
    }

    private void ShowColumns(RaiseDragonItemView dragon)
    {
        attrItemList.Clear();
        var columns = dragon.IsActive ? dragon.dataParam.RaiseDragonAttrPosLevel.Where(column => column.Value > 0) : AtFirst;
        var most = dragon.DragonsUpLevelDB?._attrColumnLvMax ?? 0;
        Rows.Fill(attrItem_grid, EquipCapeTrainAttrItem_pre, columns, (row, column, _) =>
        {
            attrItemList.Add(row.Get<RaiseDragonCapeTrainAttrItemView>()!);
            attrItemList[^1].InitData(column.Key, column.Value, most, MayTrain && dragon.IsActive);
        });
    }

    /// <summary>The values can be chosen and trained here.</summary>
    protected virtual bool MayTrain => false;

    private void UpdateRaiseDragonHuanHua(S_C_HuanHuaResult result)
    {
        changing.Came();
        foreach (var dragon in result.drogon) stage.CellOf(dragon.nDragonId).OrNull()?.SetHuanHua(dragon.nHuanHuaState);
        stage.ShowAgain();
    }
}
