using Country;
using DataLibrary;

namespace Lantern;

/// <summary>The player's nation: who serves it, what it has, and what its king has to say.</summary>
public sealed partial class NationPanelView : Component
{
    private const int Court = 1313, CourtHelp = 219;
    private const int NationGifts = 1, FreeText = 2;

    /// <summary>Hides the hands' weapon on a figure.</summary>
    private const int Unarmed = -1000;

    /// <summary>Of each office, from 1 on: its holder, its name, and the place of its figure.</summary>
    public List<Label> nameArr = [];
    public List<Label> jobArr = [];
    public List<Node> roleTex_tf = [];

    public country_baseDB? baseDB;
    public Dictionary<int, OfficeRoleData> officDic = [];

    private s_c_country_base_data? info;
    private NationAppointPanelView? appointView;
    private LiftguardPanelView? liftguardView;
    private allyApplyPupupView? allyView;
    private donatePupupView? donateView;

    /// <summary>As it was told last; a new one is drawn at once.</summary>
    public s_c_country_base_data? Info
    {
        get => info;
        set
        {
            info = value;
            if (info is not null) SetUI(info);
        }
    }

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    public void Update_OpenInfo(s_c_country_base_data? news) => Info = news ?? Info;

    public void Result_EditNotice(s_c_country_edit_notice? news)
    {
        if (news is not null) ShowNotice(news.newNotice);
    }

    public void OnEditOver(bool ok, string content)
    {
        if (ok) Hub.Send_EditNotic(content);
    }

    public bool CheckCanAlly() => Hub.IsShowApplyBtn();

    public void SetOffice()
    {
        officDic.Clear();
        foreach (var officer in info!.officeList.OrderBy(officer => (officer.office, officer.roleId))) officDic[officer.office] = officer;
        for (var i = 0; i < nameArr.Count; i++)
        {
            var office = JsonDB.Get_country_officeDB(i + 1);
            jobArr[i].Text = office?._name ?? "";
            var holder = officDic.GetValueOrDefault(i + 1);
            nameArr[i].Text = holder is null ? Global.GetTip("NONE_TEXT") : StringHelper.GetShortName(holder.name) ?? "";
            // A shade over the figure; the king, who comes first, has none.
            if (i > 0) vacantSeats[i - 1].SetActive(holder is null);
            if (holder?.roleId == (ulong)My.Character.roleID) NationSystemPanelViewData.officeDB = office;
        }
        SetSprArr();
    }

    public void SetSprArr()
    {
        for (var i = 0; i < roleTex_tf.Count; i++)
        {
            if (JsonDB.Get_country_officeDB(i + 1) is not { } office) continue;
            var (place, armed) = (roleTex_tf[i], office._avata_IsShowWeapon == 1);
            var who = officDic.GetValueOrDefault(i + 1);
            if (who is null) ShowModel(place, office._avata, office._avata_Sex, office._avata_Job, 0, armed);
            else ShowModel(place, who.cloth, who.gender, who.job, who.weapon, armed);
        }
    }

    public void ShowModel(Node place, int cloth, int gender, int job, int weapon, bool armed)
    {
        var figure = new PlayerSculptParam { systemUId = Court, instanceID = cloth, clothID = cloth, gender = gender, job = job };
        if (!armed) figure.lWeaponID = Unarmed;
        else if (weapon > 0) figure.lWeaponID = weapon;
        if (UI3DModelMgr.Pool(place) is { Destroyed: false } stage) stage.LoadClothModel(figure);
    }

    public void OnClickAppointBtn()
    {
        if (!Hub.IsCanAppoint()) Global.Alert("OFFICE_E", true);
        else if (info is not null) Open(ref appointView, NationAppointPanel_pref).SetInfo(info);
    }

    public void OnClickLiftguardBtn()
    {
        if (info is not null) Open(ref liftguardView, LiftguardPanel_pref).SetInfo(info.soldierList);
    }

    public void OnClickDonateBtn() => UIManager.GetInstance().Open("donatepupup", NationGifts, tfParent: panel_tf, callback: (opened, _) =>
    {
        donateView = opened.Get<donatePupupView>()!;
        if (info is not null) donateView.SetInfo(info);
    });

    public void OnClickEdit()
    {
        if (!Hub.IsCanEdit())
        {
            Global.Alert("OFFICE_E", true);
            return;
        }
        UIManager.OpenPanel("unioneditnotice", new LogicLibrary.InputNoticeLogic.InitParam
        {
            type = FreeText, defaultText = notice_lbl.Text, saveCallBack = OnEditOver,
        });
    }

    protected override void OnCreate()
    {
        nation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)My.Character.mNation);
        this.Listen<s_c_country_base_data?>(NationSystemPanelViewData.Nation_OpneInfo, Update_OpenInfo);
        this.Listen<s_c_country_edit_notice?>(NationSystemPanelViewData.Nation_EditNotic, Result_EditNotice);
        Hub.Send_OpenInfo();
    }

    private void SetUI(s_c_country_base_data data)
    {
        allyRp_go.SetActive(data.applyList.Count > 0);
        baseDB = JsonDB.Get_country_baseDB(data.countryId);
        if (baseDB is null)
        {
            LoggerHelper.Info("国家表不存在Key  -->" + data.countryId);
            return;
        }
        SetOffice();
        lv_lbl.Text = Global.GetTip("P&N_H_P&6") + Global.GetTip("P&B_P_I&1", data.techLevel);
        (power_lbl.Text, treasury_lbl.Text) = (Global.GetTip("NATION_P", data.power), Global.GetTip("NATION_T", data.funds));
        ShowNotice(data.notice);
        var guild = StringHelper.GetShortName(data.guildName);
        guild_lbl.Text = Global.GetTip("NATION_GUILD_N", string.IsNullOrEmpty(guild) ? Global.GetTip("A_H_11413") : guild);
        ally_go.SetActive(CheckCanAlly());
        donateRp_go.SetActive(data.remainDonate > 0);
    }

    private void ShowNotice(string? notice) => notice_lbl.Text = string.IsNullOrEmpty(notice) ? baseDB?._notice_default ?? "" : notice;

    /// <summary>Windows of this page stay where they are once they were made.</summary>
    private T Open<T>(ref T? view, Node template) where T : Component
    {
        if (!view) view = template.Copy(panel_tf).Get<T>()!;
        view!.Node.SetActive(true);
        return view;
    }

    private void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(CourtHelp);
    }

    private void AllyClick()
    {
        Global.OpenCloseSound();
        if (info is not null) Open(ref allyView, allyApplyPupup_pref).SetInfo(info.applyList);
    }

    private void LifeguardClick()
    {
        Global.OpenCloseSound();
        OnClickLiftguardBtn();
    }

    private void AppointClick()
    {
        Global.OpenCloseSound();
        OnClickAppointBtn();
    }

    private void DonateClick()
    {
        Global.OpenCloseSound();
        OnClickDonateBtn();
    }

    private void EditClick()
    {
        Global.OpenCloseSound();
        OnClickEdit();
    }
}
