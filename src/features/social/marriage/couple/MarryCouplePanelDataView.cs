using System.Globalization;
using DataLibrary;
using LogicLibrary;
using MarrySystem;

namespace Lantern;

/// <summary>The player and whom he is married to, and what they share.</summary>
public sealed partial class MarryCouplePanelDataView : CustomBehavior
{
    private const int Hall = 1208, Man = 200, Woman = 201;

    private const string Reached = "[8FDC9A]", Ahead = "[9FB3B0]";

    /// <summary>What the server said last.</summary>
    public S_C_MarriagePanel? S_C_MarriagePanel;

    public long reqRoleID;

    /// <summary>The other one, as soon as the server has told of him.</summary>
    public InterGhost? coupleInterGhost;

    public int loveNum;

    private readonly EffectSet effects = new();

    public override void Init(object? param) => ShowMarriageData();

    public void ShowMarriageData()
    {
        var married = My.Character.GetMarriageStatus() == MarrySystemLogic.Married;
        couple_go.SetActive(married);
        nullCouple_go.SetActive(!married);
        condition_lbl.Text = married ? "" : Global.GetTip("TIP_MARRY_COUPLE_PREMISE");
        if (married)
        {
            effects.Play("zhenghun_huayu_effect", effect_spr.Node);
            ToServer.marrySystem.OwnMarriage();
        }
        else effects.Play("xunzhaojiayuan_effect", nullEffect_spr.Node);
    }

    public void UpdateMarriageData(S_C_MarriagePanel? marriage)
    {
        if (marriage is null) return;
        S_C_MarriagePanel = marriage;
        reqRoleID = (marriage.strTargetRoleId ?? "").QXToInt64();
        if (reqRoleID == 0) return;
        My.Session.InfoPlayer(reqRoleID, "");
        loveDates.Node.SetActive(marriage.nMarryDay != 0);
        if (marriage.nMarryDay == 0) time_lbl.Text = Global.GetTip("M_C_P_D_11514");
        else
        {
            var day = TimeFormatHelper.GetDateTimeFrom1970Ticks((long)marriage.nMarryDay);
            time_lbl.Text = day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
            loveDates.Text = Global.GetTip("M_C_P_D_11515", (Clock.Wall.GetLocalNow().DateTime - day).Days);
        }
        loveNum = marriage.nLoveValue;
        loveValue_lbl.Text = Global.GetTip("M_C_P_D_11516", loveNum);
        myRingLevel_lbl.Text = Global.GetTip("M_C_P_D_11517", "[E58B11]", marriage.nMyRingLevel);
        coupleRingLevel_lbl.Text = Global.GetTip("M_C_P_D_11518", "[E58B11]", marriage.nMateRingLevel);
        if (marriage.nWingId > 0) ItemCell.Show(ring_tf, marriage.nWingId);
        InitLoveFunction();
    }

    public void UpdateMarriageStatus(object? mate) => ShowMarriageData();

    /// <summary>What their love does for the rings: the stages they have reached stand out.</summary>
    public void InitLoveFunction() => Rows.Fill(attriGrid, loveEvent_lbl.Node, JsonDB.love_value_addDBDict.Values, (row, stage, _) =>
    {
        var reached = loveNum >= stage._min;
        row.Get<Label>()!.Text = $"{(reached ? Reached : Ahead)}{Global.GetTip("F_S_P_11")}{stage._min}";
        row.Children[0].Get<Label>()!.Text = string.Format(CultureInfo.InvariantCulture, stage._client_ring_add, reached ? Reached : Ahead);
    });

    public void cResInfoPlayer(cResInfoPlayer told)
    {
        if (told.role_id != reqRoleID || Global.GetMiniPlayer(told.player_id) is not { } other) return;
        coupleInterGhost = other;
        if (other.mGhostGender is not (Man or Woman)) return;
        var me = My.Character;
        var (own, mates) = other.mGhostGender == Woman ? (husband, wife) : (wife, husband);
        own.Show(me, me.mJob, me.mGender, other.mName, away: false);
        mates.Show(other, other.mGhostJob, other.mGhostGender, me.mName, away: S_C_MarriagePanel?.nMateOnlineState == 0);
        // A wife reads both of their by-names in yellow.
        if (own != wife) return;
        var yellow = ColorFormatHelper.NewGetPanelColor(NewPanelColor.yellow_light_7);
        husband.nickName_lbl.Colour = wife.nickName_lbl.Colour = yellow;
    }

    public void HallClick() => SystemOpenUtil.OpenPanel(Hall);

    public void GetLoveClick() => SystemOpenUtil.OpenPanel(Functions.Flowers);

    public void FlowerClick()
    {
        if (coupleInterGhost is { } mate) SuitorRow.GiveFlowers(mate.roleID, mate.mName);
    }

    public void DivorceClick() => UIManager.OpenPanel("marrydivorcepanel");

    public void ContactClick()
    {
        if (coupleInterGhost is { } mate) ChatMessage.OpenPrivatePanel(SuitorRow.About(SuitorRow.FaceOf(mate)));
    }

    public void FubenClick() => SystemOpenUtil.OpenPanel(Global.GetGlobalConfig("GOTO_CouplesFuBen").QXToInt());

    protected override void OnCreate()
    {
        this.Listen<S_C_MarriagePanel?>(MarrySystemLogic.UPDATE_MARRIAGE_DATA, UpdateMarriageData);
        this.Listen<object?>(MarrySystemLogic.SET_MARRIAGE_STATUS, UpdateMarriageStatus);
        this.Listen<cResInfoPlayer>(InterProtocol.cResInfoPlayer, cResInfoPlayer);
    }
}

/// <summary>One of the two, on his side of the bridge.</summary>
public sealed partial class SpouseView : Component
{
    /// <summary>Rows of <c>ui_model_setting</c>.</summary>
    private const int Couple = 1207;

    private const int Unarmed = -1000;

    public void Show(InterGhost who, int job, int gender, string other, bool away)
    {
        Node.SetActive(true);
        name_lbl.Text = StringHelper.GetShortName(who.mName) ?? "";
        nickName_lbl.Text = Global.GetTip("M_C_P_D_11519", StringHelper.GetShortName(other) ?? "");
        power_lbl.Text = $"{who.mAllce}";
        countryIcon_spr.SpriteName = Global.GetCountryIconName(who.mNation);
        online_go.SetActive(away);
        ShowTitleData(who.mUsedTitles[0]);
        if (UI3DModelMgr.Still(model_go.Node) is not { Destroyed: false } stage) return;
        stage.LoadClothModel(new PlayerSculptParam
        {
            job = job, gender = gender, clothID = who.mCloth, lWeaponID = Unarmed, systemUId = Couple, centerSprite = model_go,
        });
    }

    public void ShowTitleData(int titleID)
    {
        LoggerHelper.Info($"titleID = {titleID}");
        TitlePlaque.Show(title_tex, titleName_lbl, titleID, "MarryCouplePanelData");
    }
}
