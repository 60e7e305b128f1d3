using LogicLibrary;
using static Lantern.Ranking3DUtil;

namespace Lantern;

public sealed partial class RankingPanelView
{
    private UI3DModel? ui3DModel;
    private TouchArea? modelParentBoxCollider;

    /// <summary>The chosen row itself: its cell shows another as soon as the list is scrolled.</summary>
    private ChartRow? chosen;

    public GeRenItemView? curDetaiItemData { get; private set; }

    public int curRank { get; private set; }

    private Sprite chakan_spr => chaKan_go.Get<Sprite>()!;

    private static bool ShowsNations =>
        mLogic.GetCurClickRankType == RankingType.NationalityRank && mLogic.NationalityRankSpecialDealWitch();

    private void SetModel()
    {
        ui3DModel = UI3DModelMgr.Pool(modelParent_tf);
        ui3DModel!.SetRotateStatus(true);
        modelParentBoxCollider = modelParent_tf.Get<TouchArea>();
    }

    private void ClickDetailItem(GeRenItemView? row)
    {
        if (!row || row.dic == chosen) return;
        (curDetaiItemData, chosen, curRank) = (row, row.dic, row.rank);
        foreach (var cell in Cells()) cell.SetSelect(cell == row);
        FreshDetailInfo(row.dic);
        CrossServerSpecialShow();
    }

    private void FreshDetailInfo(ChartRow row)
    {
        var (id, name) = row.Person();
        if (ShowsNations && id < 1)
        {
            HideFigure("NoRankData_Tip");
        }
        else if (row.DDType == CHART_TYPE_PET)
        {
            if (PetOf(row) is not { } pet) return;
            ShowOtherModel(pet._modelID);
            roleName_lbl.Text = pet._name;
        }
        else if (!mLogic.CurIsCrossServer())
        {
            roleName_lbl.Text = ChartRows.Short(name);
            My.Session.GetChartPlayerFacade(id);
        }
    }

    private void OnResChartPlayerFacade(cResChartPlayerFacade facade)
    {
        if (chosen is null) return;
        ShowFigure();
        if (rankType == CHART_TYPE_MATE)
        {
            // There is room for one of the two only.
            RenWuModel.SetActive(false);
            SettingNoneTip(Global.GetTip("RANKING_COUPLES"), true);
        }
        else
        {
            ShowModel(facade.Job, facade.gender, facade.cloth, facade.weapon, facade.wing, facade.hardenEffecdId, facade.cloakId, true);
        }
        CrossServerSpecialShow();
    }

    private void ShowModel(
        int job, int gender, int clothID, int lWeaponID, int wingID, int hardenEffectId, int cloakId, bool needShowWing) =>
        ui3DModel.OrNull()?.LoadClothModel(
            ChartFigure.Dressed(modelParent_tf, job, gender, clothID, lWeaponID, needShowWing ? wingID : null, hardenEffectId, cloakId));

    private void ShowOtherModel(int modelID) => ui3DModel.OrNull()?.LoadOtherModel(ChartFigure.Other(modelID, modelParent_tf));

    /// <summary>People of other servers cannot be shown.</summary>
    private void CrossServerSpecialShow()
    {
        if (mLogic.CurIsCrossServer()) HideFigure("NoRankData_Tip");
    }

    private void ShowFigure()
    {
        SettingNoneTip("", false);
        RenWuModel.SetActive(true);
        chakan_spr.Effect = WidgetEffect.None;
    }

    private void HideFigure(string why)
    {
        SettingNoneTip(Global.GetTip(why), true);
        RenWuModel.SetActive(false);
        (roleName_lbl.Text, chakan_spr.Effect) = ("", WidgetEffect.Grey);
    }

    private void SettingNoneTip(string text, bool show)
    {
        None_tf.SetActive(show);
        none_lbl.Text = text;
    }

    /// <summary>Looks at the player of the chosen row.</summary>
    private void ChaKanClick()
    {
        var me = My.Character.roleID;
        if (chosen is null) Global.Alert(Global.GetTip("UnChaKan"));
        else if (ShowsNations ? chosen.FirstId() == me : chosen.DDRoleID == me) Global.Alert(Global.GetTip("UnChaKan_1"));
        else if (mLogic.CurIsCrossServer() || (ShowsNations && chosen.FirstId() < 1)) Global.Alert(Global.GetTip("UnChaKan_2"));
        else if (chosen.Person() is { Id: not 0 } who) ChartFigure.LookAt(who, curRank);
    }
}
