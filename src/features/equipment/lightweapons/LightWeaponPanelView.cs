using DataLibrary;
using LightWeaponSystem;

namespace Lantern;

/// <summary>
/// The window of the light weapons: all of them on the left, and a page each for the weapon itself, for the level that all share, and
/// for their inscriptions. It keeps what the server told, and every answer changes that.
/// </summary>
public sealed partial class LightWeaponPanelView : CustomBehavior
{
    public const string panelName = "lightweaponpanel";

    private const int WeaponPage = 133401, StrengthenPage = 133402, InscriptionPage = 133403;

    /// <summary>Smaller parameters are weapons.</summary>
    private const int FirstFunction = 1000;

    /// <summary>The picture of a page, plain and chosen.</summary>
    private static readonly Dictionary<int, (string Plain, string Chosen)> typeIconDic = new()
    {
        [WeaponPage] = ("img_guagnwuicon1", "img_guagnwuicon2"),
        [StrengthenPage] = ("img_qianghuaicon1", "img_qianghuaicon2"),
        [InscriptionPage] = ("img_mingwenicon1", "img_mingwenicon2"),
    };

    private FunctionTabs tabs = null!;
    private int mPanelId;
    private int helpId;
    private LightWeaponSystemViewData viewData = null!;
    private S_C_LightWeapon_Panel? openInfo;

    /// <param name="param">The function of a page, or the number of a weapon.</param>
    public override void Init(object? param)
    {
        var wish = param?.ToString().QXToInt() ?? 0;
        if (wish < FirstFunction) (mPanelId, selectWeaponId) = (WeaponPage, wish);
        else if (wish == mPanelId) return;
        else mPanelId = wish;
        viewData.Send_OpenInfo();
        SetBtnUI();
        SetShowUI();
    }

    protected override void OnCreate()
    {
        viewData = ModelManager.Instance.Get<LightWeaponSystemViewData>();
        Global.LoadEffect("guangwu_effect", eff_spr);
        ui3DModel = UI3DModelMgr.Still(icon_spr.Node);
        tabs = new FunctionTabs(this, btnItem_tf, OnClickItemBtn);
        this.Listen(LocalMsgType.FRESH_RED_POINT, Process_Item_Change);
        this.Listen<S_C_LightWeapon_Panel>(LightWeaponSystemViewData.LightW_UpdateOpenInfo, Update_OpenInfo);
        this.Listen<S_C_LightWeaponHandleSuccess>(LightWeaponSystemViewData.LightW_SetResult, Result_SetWeapon);
        this.Listen<S_C_InscriptionHandleSuccess>(LightWeaponSystemViewData.LightW_InscriptionSetResult, Result_SetInscription);
        this.Listen<S_C_StrengthenSucc>(LightWeaponSystemViewData.LightW_StrengthenResult, Result_UpLightWeapon);
        this.Listen<S_C_UpSkillSucc>(LightWeaponSystemViewData.LightW_UpSkillResult, Result_UpSkill);
        this.Listen<treasureItemView>(LightWeaponSystemViewData.LightW_SelectItem, SelectItem);
        this.Listen<inscriptionItemView>(LightWeaponSystemViewData.LightW_SelectPos, OnClickPos);
        this.Listen<int>(LightWeaponSystemViewData.LightW_SelectInscriptItem, SelectInscriptItem);
    }

    private void SetBtnUI()
    {
        tabs.Mark(mPanelId);
        foreach (var tab in btnItem_tf.Node.Children)
        {
            var page = tab.Name.QXToInt();
            tab.Part("icon").Get<Sprite>()!.SpriteName = page == mPanelId ? typeIconDic[page].Chosen : typeIconDic[page].Plain;
        }
    }

    private void OnClickItemBtn(int page)
    {
        mPanelId = page;
        // What was looked at before is no longer in reach: the other pages have no arrows.
        Preview(nowStepDb);
        SetBtnUI();
        SetShowUI();
        SetRp();
    }

    private void SetShowUI()
    {
        lightWeaponShowPanel_go.SetActive(mPanelId == WeaponPage);
        intensifyPanel_go.SetActive(mPanelId == StrengthenPage);
        inscriptionPanel_go.SetActive(mPanelId == InscriptionPage);
        skillItem_tf.Node.SetActive(mPanelId == StrengthenPage);
        preview_go.SetActive(mPanelId == WeaponPage);
        weapon_go.SetActive(mPanelId != InscriptionPage);
        stage_go.SetActive(mPanelId != InscriptionPage);
        showAttri_tf.Node.SetActive(mPanelId != InscriptionPage);
        downBg_go.SetActive(mPanelId != WeaponPage);
        upTitle_lbl.Text = Global.GetTip(mPanelId == InscriptionPage ? "LIGHTWEAPONS_INSCRIBED" : "LIGHTWEAPONS_GIVES");
        helpId = mPanelId switch { StrengthenPage => 263, InscriptionPage => 264, _ => 262 };
        // Slots that were never shown have not heard what came into the bag.
        if (mPanelId == InscriptionPage) SetInscriptionRightUI();
        if (selectView) ShowNone();
    }

    /// <summary>Without a weapon there is nothing to strengthen and nothing to write on.</summary>
    private void ShowNone()
    {
        var show = !haveActiveWeapon && mPanelId != WeaponPage;
        none_lbl.Text = Global.GetTip("LW_NONE_TIP", Global.GetTip("P&L_W_P&4"));
        none_tf.SetActive(show);
        upBg_go.SetActive(!show);
        inscriptionShowUI_go.SetActive(!show);
        intensifyShowUI_go.SetActive(!show);
    }

    private void Update_OpenInfo(S_C_LightWeapon_Panel told)
    {
        openInfo = told;
        UpdateItem();
        CreateItem();
        Process_Item_Change();
        SelectAgain();
        SetInscriptionRightUI();
    }

    /// <summary>Draws all pages for the chosen weapon.</summary>
    private void SetUI()
    {
        SetLefUI();
        SetShowRightUI();
        SetIntensifyRightUI();
        ShowNone();
    }

    /// <summary>What the chosen weapon, the shared level and all inscriptions add up to.</summary>
    private Dictionary<int, int> SetAllAttriDic()
    {
        var all = new Dictionary<int, int>();
        Add(all, nowStepDb?._base_attributes);
        Add(all, lvDb?._addAttr);
        foreach (var (type, value) in inscriptAttriDic) all[type] = all.GetValueOrDefault(type) + value;
        return all;
    }

    private static void Add(Dictionary<int, int> sums, IEnumerable<DBVector2>? pairs)
    {
        foreach (var pair in pairs ?? []) sums[pair._key] = sums.GetValueOrDefault(pair._key) + pair._value;
    }

    private void AllClick() => UIManager.GetInstance().Open("lightweaponalltypepanel", SetAllAttriDic(), 2000);

    private void ShowClick() => UIManager.GetInstance().Open("lightweaponuppanel", selectInfo);

    private void GoUpClick() => Global.SetScroll(item_sv, UtilScrollDic.Up, 500);

    private void DownClick() => Global.SetScroll(item_sv, UtilScrollDic.Down, 500);

    private void HelpClick() => Global.ShowHelp(helpId);

    private void CloseClick() => UIManager.GetInstance().Close(panelName);
}
