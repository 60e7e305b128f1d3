using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>A city: who holds it, what it yields, who took it before, and what the player can do about that.</summary>
public sealed partial class CityInfoPanelView : CustomBehavior
{
    public const string panelName = "cityinfopanel";

    private const int Width = 756, Height = 515;
    private const string selectSprName = "img_bb_yqxz1", unSelectSprName = "img_bb_yqxz";

    public bool isMy;
    public bool isOtherNation;
    public cityItemView? selectItem;
    public S_C_DomainInfo? Info;
    public GuildDomainWarCfgDB? DB;
    public GuildDomainDailyExpDB? expDB;

    private Colour selectLblColor, unSelectLblColor;

    private static BangPaiDuiZhanViewData Hub => ModelManager.Instance.Get<BangPaiDuiZhanViewData>();

    public override void Init(object? param)
    {
        if (param is not cityItemView city || city.GetDB() is not { } row) return;
        (selectItem, DB, isMy) = (city, row, city.GetIsMyCity());
        isOtherNation = row._country != My.Character.mNation;
        declareWar_lbl.Text = Global.GetTip(isMy ? "Npc_M_teleporter" : isOtherNation ? "P&U_I&46" : "P&D_P&14");
        tip_lbl.Node.SetActive(row._isKingCity == 1);
        expDB = JsonDB.Get_GuildDomainDailyExpDB(My.Character.mLevel)
            ?? JsonDB.Get_GuildDomainDailyExpDB(JsonDB.GuildDomainDailyExpDBDict.Count);
        Hub.Send_DomainInfoDetails(city.GetId());
    }

    /// <summary>The map of an area asks for details too.</summary>
    public void Result_DomainDetails(S_C_DomainInfo? details)
    {
        if (details is null || DB is null || details.sDomainId != selectItem.OrNull()?.GetId()) return;
        Info = details;
        SetShowUI();
    }

    public void SetShowUI()
    {
        nation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)DB!._country);
        nation_spr.Node.SetActive(true);
        cityName_lbl.Text = Global.GetTip("G_N_T", DB._name);
        var holder = Info!.sCaptureDomainGuildName;
        guildName_lbl.Text = string.IsNullOrEmpty(holder) ? Global.GetTip("N_G_H") : StringHelper.GetShortName(holder)!;
        dayNum_lbl.Text = Info.nCaptureDays.ToString();
        fund_lbl.Text = Global.GetTip("G_P_T", DB._dailyGuildMoney);
        if (DB._dailyOutput.Split(';') is [_, var silver, ..]) money_lbl.Text = Global.GetTip("G_P_T", silver);
        if (expDB is not null) exp_lbl.Text = Global.GetTip("G_P_T", expDB._exp);
        ClickLogItem(Info.capRcd);
    }

    public void ClickLogItem(List<CaptureRecordNode> nodeList)
    {
        Rows.Fill<cityLogItemView, CaptureRecordNode>(item_tf, cityLogItem_pref, nodeList, (line, capture) => line.SetInfo(capture));
        item_sv.ResetPosition();
        none_tf.SetActive(nodeList.Count == 0);
    }

    public void OnClickInfoBtn() => Turn(city_go, war_go, cityInfo_lbl, warInfo_lbl, cityInfo_go, warInfo_go);

    public void OnClickWarBtn() => Turn(war_go, city_go, warInfo_lbl, cityInfo_lbl, warInfo_go, cityInfo_go);

    public void OnClickClose() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        (selectLblColor, unSelectLblColor) = (cityInfo_lbl.Colour, warInfo_lbl.Colour);
        nation_spr.Node.SetActive(false);
        PopupFrame.Show(bg_tf, Global.GetTip("CICTINFOTIP"), OnClickClose, Width, Height);
        this.Listen<S_C_DomainInfo?>(BangPaiDuiZhanViewData.Guild_DomainInfoDetails, Result_DomainDetails);
    }

    private void Turn(Node page, Node other, Label caption, Label otherCaption, Node tab, Node otherTab)
    {
        if (page.ActiveSelf) return;
        page.SetActive(true);
        other.SetActive(false);
        (caption.Colour, otherCaption.Colour) = (selectLblColor, unSelectLblColor);
        (tab.Get<Sprite>()!.SpriteName, otherTab.Get<Sprite>()!.SpriteName) = (selectSprName, unSelectSprName);
    }

    private void CityInfoClick()
    {
        PlaySound();
        OnClickInfoBtn();
    }

    private void WarInfoClick()
    {
        PlaySound();
        OnClickWarBtn();
    }

    private void DecareWarClick()
    {
        PlaySound();
        if (!selectItem) return;
        if (isOtherNation) WalkToFlag();
        else if (!isMy) DeclareWar();
        else AskToTravel();
    }

    private void WalkToFlag()
    {
        if (Info is not { sDomainId: { } city } || JsonDB.Get_task_gcld_monDB(city) is not { } row) return;
        DisplayMap.CrossAutoFindRoad(city, row._flagPos.X, row._flagPos.Y, "", 1, FindCountryType.TargetCountry, false, false);
        UIManager.GetInstance().CloseAll();
    }

    private void DeclareWar()
    {
        if (!GuildUtil.IsInGuild()) Global.Alert("NONE_GUILD", true);
        else if (My.Character.mGuildTitle != GuildUtil.Leader) Global.Alert("OFFICE_E", true);
        else
        {
            UIManager.OpenPanel(declareWarPanelView.panelName, selectItem);
            OnClickClose();
        }
    }

    private void AskToTravel() => Confirm.Show(new TipParam
    {
        Text = Global.GetTip("S_F_C_T", DB!._name),
        RButtonFont = Global.GetTip("Npc_M_teleporter"),
        MButtonFont = Global.GetTip("Sure_tip2"),
        RCallBack = () =>
        {
            Hub.Send_FlyDomain(selectItem!.GetId());
            UIManager.GetInstance().CloseAll();
        },
    });
}
