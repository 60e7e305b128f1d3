using LogicLibrary;
using ServerInfoProto;

namespace Lantern;

/// <summary>The seven offices of the shared server: a king, two dukes, four earls.</summary>
public sealed partial class InterServiceOfficialPanelData : CustomBehavior
{
    private const int GuildRanking = 1082, Officials = 1190;

    // A place for each office, from the king on

    public List<Label> Role_Names = [], Role_Powers = [];
    public List<Node> Role_KongQueLoges = [], Role_PowerBgs = [], Role_ModeParenst = [];
    public List<TexturePicture> Role_ChengHao = [];
    public List<UI3DModel?> ui3DModels = [];

    public SC_OfficerWnd? mOfficerMsg;

    public void UpdateOfficerWnd(SC_OfficerWnd? record)
    {
        mOfficerMsg = record;
        if (record is null) return;
        CreateGuanYuan(record.aInfo);
        mMyPrestige_lbl.Text = Global.GetTip("I_S_O_P_D_11625", record.iMyPrestige);
        mSumPrestige_lbl.Text = Global.GetTip("I_S_O_P_D_11626", record.iPrestige);
        mMyRank_lbl.Text = Global.GetTip("I_S_O_P_D_11630", Global.GetTip(record.iMyRank switch
        {
            1 => "I_S_O_P_D_11627",
            2 or 3 => "Duke_tip",
            >= 4 and <= 7 => "Earl_tip",
            >= 8 and <= 12 => "I_S_O_P_D_11628",
            >= 13 and <= 100 => "I_S_O_P_D_11629",
            _ => "F_Z_S_P_3",
        }));
    }

    public void CreateGuanYuan(List<SC_OfficerInfo> OfficerInfos)
    {
        foreach (var officer in OfficerInfos)
        {
            var seat = officer.iRank - 1;
            if (seat < 0 || seat >= Role_Names.Count)
            {
                LoggerHelper.Error($"There is no office {officer.iRank}.");
                return;
            }
            Role_PowerBgs[seat].SetActive(true);
            Role_KongQueLoges[seat].SetActive(false);
            Role_Names[seat].Node.SetActive(true);
            Role_Names[seat].Text = StringHelper.GetShortName(officer.strName) ?? "";
            Role_Powers[seat].Text = officer.iCombatE.ToString();
            CreateRole(officer.iCloth, officer.iWeapon, officer.iJob, officer.iGender, seat);
        }
    }

    public void CreateRole(int cloth, int weapon, int job, int gender, int id) =>
        ui3DModels.ElementAtOrDefault(id).OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            job = job, gender = gender, clothID = cloth, lWeaponID = weapon, systemUId = Officials, scale = 0.5f,
            centerSprite = Role_ModeParenst[id].Get<Sprite>(),
        });

    public void AwardClick() => ShowAwrdPanel();

    public void ShowAwrdPanel()
    {
        UIManager.GetInstance().AddInternalPanelLayer(mAwardPanel_go, true, 1000);
        mAwardPanel_go.SetActive(true);
        Rows.Fill(mAwardItemParent_grid, mAwardItem_go, JsonDB.TitleRewardDBDict.Values, (AwardItemData item, TitleRewardDB row) =>
            item.ShowTitleTex(row));
    }

    public void CloseAward()
    {
        mAwardPanel_go.SetActive(false);
        UIManager.GetInstance().RemoveInternalPanelLayer(mAwardPanel_go);
    }

    public void ShengWangButtonClick() => SystemOpenUtil.OpenPanel(GuildRanking);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        foreach (var name in Role_Names) name.Node.SetActive(false);
        ui3DModels = [.. Role_ModeParenst.Select(UI3DModelMgr.Pool)];
        foreach (var model in ui3DModels) model.OrNull()?.SetRotateStatus(false);
        foreach (var (seat, title) in Role_ChengHao.Index()) TitleOf(seat, title);
        tip_lbl.Text = Global.GetTip("TIP_INTERSERVICE_OFFICIAL");
        this.Listen<SC_OfficerWnd?>(InterServicePanelLogic.UPDATEOFFICERWND, UpdateOfficerWnd);
        ToServer.cross_play.CrossServerOfficials();
    }

    /// <summary>The first three titles of the rewards are those of the offices.</summary>
    private static void TitleOf(int seat, TexturePicture title)
    {
        var place = seat switch { 0 => 0, < 3 => 1, _ => 2 };
        if (JsonDB.TitleRewardDBDict.Values.ElementAtOrDefault(place) is { } row) FarTitles.Show(title, row._id);
    }
}
