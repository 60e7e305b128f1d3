using System.Numerics;
using static Lantern.ChartRows;

namespace Lantern;

public sealed partial class Ranking3DPanelData
{
    /// <summary>Rows of <c>ui_model_setting</c> for the two of a couple.</summary>
    private const int FirstOfCouple = 3008, SecondOfCouple = 3009;
    private const float SingleScale = 0.9f, CoupleScale = 0.8f;

    private static readonly Stand Single = new(new(-168, -295, 0), new(-16, -284, 0), [152, 296, 430.5f], Room: (520, 360));
    private static readonly Stand Couple = new(new(-247, -290, 0), new(-100, -226, 0), [150, 310, 430], Room: (240, 290));

    private UI3DModel? ui3DModel, ui3DModel2;
    private long husbandRoleID = -1, wifeRoleID = -1;

    public NewRanking3DItemData? curDetaiItemData { get; private set; }

    private bool IsCouple => rankType == Ranking3DUtil.CHART_TYPE_MATE;

    private Label[] Titles => [label_param1Title_lbl, label_param2Title_lbl, label_pararm3Title_lbl];

    public static string GetRebornName(int level) => level == 0 ? "" : Global.GetTip("R_DP_D_11682", level);

    public void ClickDetailItem(object? row)
    {
        curDetaiItemData = row as NewRanking3DItemData;
        if (curDetaiItemData) FreshDetailInfo();
    }

    /// <summary>Moves the mark to the chosen row.</summary>
    public void ChanageItemSelectState()
    {
        if (!curDetaiItemData) return;
        centergrid_selectspr_tf.SetParent(curDetaiItemData.Node);
        centergrid_selectspr_tf.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
    }

    public void FreshDetailInfo()
    {
        ChanageItemSelectState();
        var row = curDetaiItemData!.dic;
        // A nation may be without a king.
        modelParent_tf.SetActive(row.Person().Id > 0);
        if (IsCouple)
        {
            SetMateRankInfo();
            return;
        }
        label_rebornLevel_lbl.Text = GetRebornName(Global.GetRebornLevel(row.DDLevel));
        label_rebornLevelBg.SetActive(label_rebornLevel_lbl.Text.Length > 0);
        label_name_lbl.Text = Short(row.Person().Name);
        My.Session.GetChartPlayerFacade(row.Person().Id);
    }

    public void SetMateRankInfo()
    {
        var row = curDetaiItemData!.dic;
        (mateName1_lbl.Text, mateName2_lbl.Text) = (Short(row.DDName), Short(row.Partner().Name));
        mateLevel1_lbl.Text = GetRebornName(Global.GetRebornLevel(row.DDLevel));
        mateLevel2_lbl.Text = GetRebornName(Global.GetRebornLevel(row.DDWifeLevel));
        (husbandRoleID, wifeRoleID) = (row.DDRoleID, row.Partner().Id);
        My.Session.GetChartPlayerFacade(husbandRoleID);
        My.Session.GetChartPlayerFacade(wifeRoleID);
    }

    public void SetMateTypeObjectsPos(bool isMate)
    {
        foreach (var node in (Node[])[modelParent2_tf, btn_look2_spr, mateNames_go, BGTex2.Node]) node.SetActive(isMate);
        pubNameObjs_go.SetActive(!isMate);
        BGTex1.Node.SetActive(!isMate);
        var (stand, room) = (isMate ? Couple : Single, modelParent_tf.Get<Sprite>()!);
        (btn_look1_spr.LocalPosition, modelParent_tf.LocalPosition, (room.Width, room.Height)) = (stand.Look, stand.Model, stand.Room);
        foreach (var (title, x) in Titles.Zip(stand.Titles)) title.Node.LocalPosition = title.Node.LocalPosition with { X = x };
        modelParent_tf.Need<TouchArea>().Enabled = !isMate;
    }

    public void OnResChartPlayerFacade(cResChartPlayerFacade facade)
    {
        if (!curDetaiItemData) return;
        var row = curDetaiItemData.dic;
        if (!IsCouple || facade.roleid == husbandRoleID) Dress(ShowModel, row.DDJob != 0 ? row.DDJob : facade.Job);
        if (IsCouple && facade.roleid == wifeRoleID) Dress(ShowModel2, row.DDWifeJob);

        void Dress(Action<int, int, int, int, int, int, int, bool> show, int job) =>
            show(job, facade.gender, facade.cloth, facade.weapon, facade.wing, facade.hardenEffecdId, facade.cloakId, !IsCouple);
    }

    public void ShowModel(int job, int gender, int clothID, int lWeaponID, int wingID, int hardenEffectId, int cloakId, bool needShowWing)
    {
        var figure = ChartFigure.Dressed(
            modelParent_tf, job, gender, clothID, lWeaponID, needShowWing ? wingID : null, hardenEffectId, cloakId);
        (figure.scale, figure.systemUId) = IsCouple ? (CoupleScale, FirstOfCouple) : (SingleScale, Functions.Rankings);
        ui3DModel.OrNull()?.LoadClothModel(figure);
    }

    public void ShowModel2(int job, int gender, int clothID, int lWeaponID, int wingID, int hardenEffectId, int cloakId, bool needShowWing)
    {
        var figure = ChartFigure.Dressed(
            modelParent2_tf, job, gender, clothID, lWeaponID, needShowWing ? wingID : null, hardenEffectId, cloakId);
        if (IsCouple) (figure.scale, figure.systemUId) = (CoupleScale, SecondOfCouple);
        ui3DModel2.OrNull()?.LoadClothModel(figure);
    }

    public void ShowOtherModel(int modelID) => ui3DModel.OrNull()?.LoadOtherModel(ChartFigure.Other(modelID, modelParent_tf));

    public void ClickLook()
    {
        if (!curDetaiItemData || !curTypeItemData) return;
        var who = curDetaiItemData.dic.Person();
        if (who.Id == My.Character.roleID) Global.Alert(Global.GetTip("M_H_I_D_1"));
        else if (who.Id == 0) Global.Alert(Global.GetTip("UnChaKan_2"));
        else ChartFigure.LookAt(who, curDetaiItemData.rank, curTypeItemData.mID);
    }

    public void ClickLook2()
    {
        if (!IsCouple || !curDetaiItemData || !curTypeItemData) return;
        ChartFigure.LookAt(curDetaiItemData.dic.Partner(), curDetaiItemData.rank, curTypeItemData.mID);
    }

    /// <summary>Where things stand for one figure, and for two.</summary>
    private sealed record Stand(Vector3 Look, Vector3 Model, float[] Titles, (int Width, int Height) Room);
}
