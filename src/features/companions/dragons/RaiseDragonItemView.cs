using DataLibrary;
using RaiseDragons;

namespace Lantern;

/// <summary>A dragon in the list of a page, with all that the page knows of it. The template <c>dragons-stage</c>.</summary>
public sealed partial class RaiseDragonItemView : Component
{
    private const int FrameSize = 68;

    public readonly UtilRaiseDragonDataParam dataParam = new();

    public RaiseDragonsOverviewDB raiseDragonsOverviewDB = new();
    public RaiseDragonsUpLevelDB? DragonsUpLevelDB;
    public RaiseDragonsUpGradeDB? gradeDB;

    // What the server said; each page has one of these

    public CultureInfo? cultureInfo;
    public WashInfo? washInfo;
    public GradeGradeData? gradeGradeData;

    public int Id => raiseDragonsOverviewDB._id;

    public bool IsActive => (cultureInfo?.nState ?? washInfo?.nState ?? gradeGradeData?.nState ?? 0) != 0;

    /// <summary>It goes with the player, for all to see.</summary>
    public bool IsShown => (cultureInfo?.nHuanHuaState ?? gradeGradeData?.nHuanHuaState ?? 0) != 0;

    public void InitItem(RaiseDragonsOverviewDB row, CultureInfo dragon)
    {
        (raiseDragonsOverviewDB, cultureInfo) = (row, dragon);
        RefreshData();
    }

    public void InitItem(RaiseDragonsOverviewDB row, WashInfo dragon)
    {
        (raiseDragonsOverviewDB, washInfo) = (row, dragon);
        RefreshData();
    }

    public void InitItem(RaiseDragonsOverviewDB row, GradeGradeData dragon)
    {
        (raiseDragonsOverviewDB, gradeGradeData) = (row, dragon);
        RefreshData();
    }

    /// <summary>After a change of what the server said.</summary>
    public void RefreshData()
    {
        if (cultureInfo is { nState: not 0 } trained) dataParam.Take(trained.nLevel, trained.nLevelExp, trained.columnList);
        if (gradeGradeData is { nState: not 0 } raised) dataParam.Take(raised.nLevel, raised.nLevelExp, raised.columnList);
        if (washInfo is { nState: not 0 } washed) dataParam.Take(washed);
        var grade = IsActive ? cultureInfo?.nGrade ?? washInfo?.nGrade ?? gradeGradeData?.nGrade ?? 0 : 0;
        (DragonsUpLevelDB, gradeDB) = (DragonRules.Level(Id, dataParam.level), DragonRules.Grade(Id, grade));
        Draw(gradeDB?._quality ?? 0);
    }

    public void SetHuanHua(int state)
    {
        if (cultureInfo is { } trained) trained.nHuanHuaState = state;
        if (gradeGradeData is { } raised) raised.nHuanHuaState = state;
    }

    /// <summary>One that is not active can be so only where it is activated.</summary>
    public void CheckCapTrainRP(bool show) => redPoint_go.SetActive(show && (IsActive || gradeGradeData is not null));

    public void ClickItem() => MsgDispatch.SendMsg(RaiseDragonViewData.RaiseDragonItemClick, this);

    public void ShowChosen(bool chosen) => chosen_go.SetActive(chosen);

    private void Draw(int quality)
    {
        itemName_lbl.Text = EquipUtil.GetEffectLabelColor(quality) + gradeDB?._name;
        var needs = raiseDragonsOverviewDB._needLevel;
        itemLevel_lbl.Text = IsActive ? Global.GetTip("JiShouHang_LevelTip", dataParam.level)
            : My.Character.mLevel < needs ? ColorFormatHelper.GetEnoughColorHex(false, true) + Global.GetTip("PetTeam_14", needs)
            : Global.GetTip("R_P_10");
        Icon.Set(Icon_spr, raiseDragonsOverviewDB._ItemId);
        EquipUtil.SetItemQua(Que_spr, quality, FrameSize);
        foreach (var part in new[] { Bg_spr, Icon_spr, Que_spr }) Global.SetGrey(part, !IsActive);
    }
}
