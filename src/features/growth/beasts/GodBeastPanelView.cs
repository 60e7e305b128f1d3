using DataLibrary;
using GodBeast;

namespace Lantern;

/// <summary>The window of the divine beasts: an overview of what all give, and a page for each with its beads.</summary>
public sealed partial class GodBeastPanelView : CustomBehavior
{
    private const string Wheel = "godbeastrfreshpanel";
    private const int Beasts = 6;
    private const int OutOfSight = 5000;

    private readonly List<godBeastBtnItemView> btnList = [];

    private int stage;
    private int maxStage;

    /// <summary>0 is the overview.</summary>
    private int mType = -1;
    private int showStage;
    private godBeastBtnItemView? selectBtnView;
    private godBeast_typeDB? typeDB;

    private static GodBeastSystemViewData Requests => ModelManager.Instance.Get<GodBeastSystemViewData>();

    public override void Init(object? param)
    {
        maxStage = JsonDB.godBeast_stageDBDict.Count;
        Requests.Sen_GetRpInfo();
        if (!selectBtnView) OnClickBtnItem(btnList[0]);
    }

    protected override void OnCreate()
    {
        Global.LoadEffect("shengshou_shouwang_effect", aeff_spr);
        Global.LoadEffect("shengshou_xuanzhong_effect", select_spr);
        for (var i = 0; i <= Beasts; i++)
        {
            var button = godBeastBtnItem_pref.Copy(btnParent_tf);
            button.LocalPosition = new(i % 2 * 79, i * -82, 0);
            button.SetActive(true);
            btnList.Add(button.Get<godBeastBtnItemView>()!);
            btnList[i].SetType(i);
            btnList[i].UnSelectUI();
        }
        auto = AutoRoutine.On(this, AutoSeconds, DrawUntilGood, ShowAuto);
        this.Listen<s_c_godBeast_redpoint>(GodBeastSystemViewData.Beast_RpInfo, ShowRedPoints);
        this.Listen<s_c_godBeast_summary_data>(GodBeastSystemViewData.Beast_AllInfo, ShowOverview);
        this.Listen<s_c_godBeast_base_data>(GodBeastSystemViewData.Beast_SingleInfo, SetSingleBeastUI);
        this.Listen<object?>(GodBeastSystemViewData.Beast_RefreshFail, _ => SetAutoFalse());
        this.Listen<godBeastBtnItemView>(GodBeastSystemViewData.Beast_SelectItem, OnClickBtnItem);
        this.Listen<godBeadItemView>(GodBeastSystemViewData.Beast_ClickBeadItem, OnClickBeadItem);
        this.Listen<godBeadItemView>(GodBeastSystemViewData.Beast_ClickCloseRefresh, cell => cell.ShowRefreshEff());
        this.Listen((int)InterProtocol.cNotifyItemChange, CountShells);
    }

    private void ShowRedPoints(s_c_godBeast_redpoint told)
    {
        foreach (var entry in told.list) btnList.ElementAtOrDefault(entry.tp).OrNull()?.SetRpInfo(entry);
    }

    private void OnClickBtnItem(godBeastBtnItemView button)
    {
        if (button.Page == mType) return;
        OnResetUI();
        selectBtnView.OrNull()?.UnSelectUI();
        selectBtnView = button;
        button.SelectUI();
        showStage = stage;
        ShowArrows();
        SetUI(button.Page);
    }

    private void OnClickBeastItemInfo(int type) => OnClickBtnItem(btnList[type]);

    private void SetUI(int type)
    {
        mType = type;
        allInfoPanel_go.SetActive(type == 0);
        beastDetails_go.SetActive(type != 0);
        if (type == 0)
        {
            Requests.Send_AllInfo();
            CommonTexture.Change(bg_tex, "img_ss_ditu7");
            return;
        }
        Requests.Send_SingleBeastInfo(type, stage);
        typeDB = JsonDB.Get_godBeast_typeDB(type);
        if (typeDB is { } row)
        {
            CommonTexture.Change(bg_tex, row._bigPic);
            showName_lbl.Text = row._name;
        }
        foreach (var (i, layout) in singleBeastTfArr.Index()) layout.SetActive(i == type - 1);
        emblem_spr.SpriteName = godBeastBtnItemView.Pictures[type];
        effects.HideAll();
        effects.Play(EffectNames[type - 1], eff_spr.Node);
    }

    private void HelpClick() => Global.ShowHelp(244);

    private void CloseClick()
    {
        UIManager.GetInstance().Close("godbeastpanel");
        if (refreshView) UIManager.GetInstance().Close(Wheel);
    }
}
