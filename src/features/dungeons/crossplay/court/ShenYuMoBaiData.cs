using FuBenDisplayInfo;
using LogicLibrary;

namespace Lantern;

/// <summary>The king of the shared server: bowing to him, and his announcement.</summary>
public sealed partial class ShenYuMoBaiData : CustomBehavior
{
    private const string Panel = "shenyumobaipanel";
    private const int Worship = 1162, HelpText = 106, FreeText = 2;

    private UI3DModel? model;
    private MoBaiPanel? last;

    public void MianFeiButtonClick() => ToServer.crossfightwar.WorshipKing(1);

    public void PaidButtonClick() => ToServer.crossfightwar.WorshipKing(2);

    public void QueDingButtonClick(object? text)
    {
        if (text is string words) ToServer.crossfightwar.SetKingAnnouncement(new() { strNotice = words });
    }

    public void EditContent()
    {
        if (last is not { nKingRoleIDSpecified: true } || last.nKingRoleID != My.Character.roleID.ToString())
        {
            Global.Alert(Global.GetTip("ALERT_ONLY_KINGCANEDIT"));
            return;
        }
        var editor = new InputNoticeLogic.InitParam { type = FreeText, defaultText = "", saveCallBack = OnEditOver };
        UIManager.OpenPanel("unioneditnotice", editor);
    }

    public void OnEditOver(bool ok, string text)
    {
        if (ok) ToServer.crossfightwar.SetEditedAnnouncement(new() { strNotice = text });
    }

    public void OnHelp() => Global.ShowHelp(HelpText);

    public void ClosePanel()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close(Panel);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void UpdateTotalData(MoBaiPanel? record)
    {
        tip_lbl.Text = Global.GetTip("TIP_KINGWORSHIP_TIP");
        if (record is null) return;
        last = record;
        title_tex.Node.SetActive(true);
        FarTitles.Show(title_tex, record.nTitleID);
        Global.SetGreyRecursively(free_go, record.nFreeRemainTms < 1);
        Global.SetGreyRecursively(paid_go, record.nDiamRemainTms < 1);
        ShowKing(record);
        if (record.listAwardDes is [var left, ..]) left_lbl.Text = left.strFreeAwardDes;
        if (record.listAwardDes is [_, var right, ..]) right_lbl.Text = right.strFreeAwardDes;
        price_lbl.Text = record.nNeedMoney.ToString();
    }

    public void UpdateAnnouncementData(NoticeInfo? record)
    {
        if (record is not null) Announce(record.strNotice);
    }

    /// <summary>Looks of others come the same way.</summary>
    public void OnResChartPlayerFacade(cResChartPlayerFacade facade)
    {
        if (last?.nKingRoleID == facade.roleid.ToString()) ShowModel(facade.gender, facade.hardenEffecdId);
    }

    public void ShowModel(int gender, int hardenEffectId)
    {
        if (gender == 0 || last is null || JsonDB.Get_cross_fightwar_king_panelDB(last.nJob) is not { } dress) return;
        model.OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            job = last.nJob, gender = gender, clothID = dress._dress, lWeaponID = dress._weapon, hardenSuitEffectId = hardenEffectId,
            scale = 0.8f, systemUId = Worship, centerSprite = model_go.Get<Sprite>(),
        });
    }

    protected override void OnCreate()
    {
        name_lbl.Node.SetActive(false);
        vacant_go.SetActive(false);
        (name_lbl.Text, guild_lbl.Text, left_lbl.Text, right_lbl.Text) = (" ", " ", "", "");
        this.Listen<MoBaiPanel?>(ShenYuMoBaiLogic.Total_Data, UpdateTotalData);
        this.Listen<NoticeInfo?>(ShenYuMoBaiLogic.Announcement_Data, UpdateAnnouncementData);
        this.Listen<object?>("EditorShenYu", QueDingButtonClick);
        this.Listen<cResChartPlayerFacade>((int)InterProtocol.cResChartPlayerFacade, OnResChartPlayerFacade);
        model = UI3DModelMgr.Pool(model_go);
        ToServer.crossfightwar.KingWorshipPanel();
    }

    private void ShowKing(MoBaiPanel record)
    {
        var rules = !string.IsNullOrEmpty(record.strName);
        vacant_go.SetActive(!rules);
        name_lbl.Node.SetActive(rules);
        guild_lbl.Node.SetActive(rules);
        Announce(rules ? record.strNotice?.strNotice : null);
        if (!rules) return;
        name_lbl.Text = StringHelper.GetShortName(record.strName) ?? "";
        var guild = StringHelper.GetShortName(record.strGuildName);
        guild_lbl.Text = string.IsNullOrEmpty(guild) ? "" : Global.GetTip("K_W_L_10815") + guild;
        if (record.nKingRoleIDSpecified && long.TryParse(record.nKingRoleID, out var king)) My.Session.GetChartPlayerFacade(king);
    }

    private void Announce(string? words) =>
        notice_lbl.Text = string.IsNullOrEmpty(words) ? Global.GetTip("DEFAULT_KINGANNOUNCE_TIP") : "[fef4e0]" + words;
}
