using fashion;
using LogicLibrary;
using static LogicLibrary.FashionSurfacePanelLogic;

namespace Lantern;

/// <summary>
/// A tab with the looks of one part: a list, the chosen one as it looks, what it gives, and what it takes to activate or
/// raise it. Derived tabs add their preview.
/// </summary>
public abstract partial class FashionTab : CustomBehavior
{
    public const string fashionallattrpanelName = "fashionallattrpanel";
    public const string uIEffect_1 = "shizhuang_saoguang_effect";
    public const int tipId = 73;

    private const int Missing = 0;

    /// <summary>The looks of this tab in their order.</summary>
    public List<FashionData> FashionDataList_RoleFashion = [];

    public List<fashionsystemDB> fashionsystemDBList_RoleFashion = [];

    /// <summary>The chosen look.</summary>
    public fashionsystemDB? curFashionsystemDB;
    public int curShowFashionId = -1;

    /// <summary>The look to choose first.</summary>
    public int selectId = -1;

    public float scrollValueCur;

    /// <summary>False while only marks in the list change.</summary>
    public bool refreshRightFashionShow = true;

    /// <summary>The next answer is celebrated.</summary>
    public bool activeIsFashion;

    /// <summary>Seconds left of looks that run out.</summary>
    public readonly Dictionary<int, float> fashionDurTime = [];

    /// <summary>The last lit star.</summary>
    public Node? curUIEffTran;

    private readonly EffectSet allEffectObjs = new();
    private float durTimer;

    /// <summary>One request activates, puts on and takes off: a second press on a slow line would go one step too far.</summary>
    private ExpectedAnswer dressing;

    /// <summary>A row of <c>fashionpart</c>.</summary>
    protected abstract int Part { get; }

    protected static FashionSurfacePanelLogic panelLogic => ModelManager.Instance.Get<FashionSurfacePanelLogic>();

    private FashionData? Shown => GetFashionData(curShowFashionId);

    /// <summary>What a tab hears when one of its looks is chosen.</summary>
    public static string? SelectionOf(int part) => part switch
    {
        FashionSystemPanelLogic.fashionClothIndex => FashionSurfacePanelView.refreshItemClickState_RoleFashion,
        FashionSystemPanelLogic.fashionWingIndex => FashionChiBangPanelView.refreshItemClickState_ChiBang,
        FashionSystemPanelLogic.fashionMountIndex => FashionZuoQiPanelView.refreshItemClickState_ZuoQi,
        FashionSystemPanelLogic.headIconBgIndex => FashionTouXiangPanelView.refreshItemClickState_TouXiang,
        FashionSystemPanelLogic.chatBubbleIndex => FashionLiaoTianPanelView.refreshItemClickState_LiaoTianKuang,
        _ => null,
    };

    /// <param name="param">A look, or what <see cref="FashionSystemPanelLogic.GetPartOpenParam"/> makes of it.</param>
    public override void Init(object? param)
    {
        if (param is not null) selectId = param.ToString().QXToInt() % FashionSystemPanelLogic.IdsOfAType is > 0 and var look ? look : -1;
    }

    public FashionData? GetFashionData(int id) => FashionDataList_RoleFashion.Find(look => look.nID == id);

    public fashionsystemDB? GetFashionsystemDB(int id) => fashionsystemDBList_RoleFashion.Find(row => row._id == id);

    /// <summary>100 the looks, 101 their red points, 102 activates, puts on or takes off, 105 all attributes, 106 a star.</summary>
    public void SendMassage(int msgId, int fashionId)
    {
        if (msgId == msgId_1) panelLogic.SendMsg(msgId, 1, Part);
        else if (msgId == msgId_2) panelLogic.SendMsg(msgId, 1);
        else panelLogic.SendMsg(msgId, fashionId);
    }

    /// <summary>All tabs hear the answer to each.</summary>
    public void ReceiveServerData_Panel(S_C_ResHuanHuaZhuangBanInfo answer)
    {
        var own = FashionSystemPanelLogic.FashionSortShow(answer.fashionList, Part);
        if (own.Count == 0) return;
        FashionDataList_RoleFashion = own;
        fashionsystemDBList_RoleFashion = [.. own.Select(look => JsonDB.Get_fashionsystemDB(look.nID)).OfType<fashionsystemDB>()];
        curFashionsystemDB ??= fashionsystemDBList_RoleFashion.FirstOrDefault();
        fashionDurTime.Clear();
        foreach (var row in fashionsystemDBList_RoleFashion)
        {
            if (row._time > 0) fashionDurTime[row._id] = GetFashionData(row._id)!.nTime;
        }
        ReceiveServerData_RefreshPanel(true);
        refreshRightFashionShow = true;
    }

    public void ReceiveServerData_UpdateFashionInfo(S_C_UpdateFashionInfo answer)
    {
        dressing.Came();
        foreach (var look in answer.fashionList)
        {
            var place = FashionDataList_RoleFashion.FindIndex(one => one.nID == look.nID);
            if (place < 0) continue;
            FashionDataList_RoleFashion[place] = look;
            if (fashionDurTime.ContainsKey(look.nID)) fashionDurTime[look.nID] = look.nTime;
        }
        FashionDataList_RoleFashion = FashionSystemPanelLogic.FashionSortShow(FashionDataList_RoleFashion, Part);
        ReceiveServerData_RefreshPanel(false);
        refreshRightFashionShow = true;
        if (activeIsFashion) OpenActivePanel();
        if (answer.nType == 1) LoadEffect(uIEffect_1, effectParent_tf);
        if (answer.nType != 0) AutoSelectRpFashion();
    }

    public void ReceiveServerData_ResRedPointInfo(S_C_ResRedPointInfo answer)
    {
        if (answer.nRedPointType == 1) fashionScrollView.RefeshRedPointState(answer.redPointList);
    }

    /// <summary>Stars of another tab's looks are nothing to this one.</summary>
    public void RefreshFashionInfoStars(S_C_FashionInfo answer)
    {
        foreach (var star in answer.FashionList)
        {
            if (GetFashionData(star.nFashionID) is not { } look) return;
            look.nStar = star.nStar;
        }
        if (Shown is { } shown) UpDateXinXinShow(shown);
        AutoSelectRpFashion();
    }

    public void ReceiveServerData_RefreshPanel(bool resetIs) => RefreshShowRoleFashion(resetIs);

    public void RefreshShowRoleFashion(bool resetIs)
    {
        if (refreshRightFashionShow)
        {
            scrollValueCur = fashionScrollViewBar_sbar.Value;
            fashionScrollView.InitShow(
                FashionDataList_RoleFashion, fashionsystemDBList_RoleFashion, fashionItem, Part, resetIs ? selectId : curShowFashionId,
                fashionScrollViewBar_sbar, scrollValueCur, resetIs);
        }
        else
        {
            fashionScrollView.RefreshWearState(FashionDataList_RoleFashion);
        }
        if (GetFashionData(curFashionsystemDB?._id ?? 0) is { } look) UpdateFashionAttrInfos(look, look.nStar);
    }

    /// <summary>A tap tells it twice.</summary>
    public void RefreshItemClickState(FashionData fashionData)
    {
        if (fashionData.nID != curShowFashionId)
        {
            (curShowFashionId, curFashionsystemDB) = (fashionData.nID, JsonDB.Get_fashionsystemDB(fashionData.nID));
            if (curFashionsystemDB is not { } row) return;
            fashionName_lbl.Text = row._name;
            Preview(row);
            UpdateWearIcon(row);
        }
        FashionGrade.Show(quality_spr, curFashionsystemDB?._quality ?? 0);
    }

    /// <summary>As long as the chosen look has something to do it stays; else the first that has is chosen.</summary>
    public void AutoSelectRpFashion()
    {
        if (fashionScrollView.Cell(curShowFashionId) is not { } shown || shown.redPoint_go.ActiveSelf) return;
        if (fashionScrollView.Cells().FirstOrDefault(cell => cell.redPoint_go.ActiveSelf) is not { } next) return;
        next.ClickItem();
        // One press too many would raise the look that takes its place.
        readFirst.Begin();
        fashionScrollView.SettingScrollBarValue();
    }

    public void ActiveClick()
    {
        if (Shown is not { } look || curFashionsystemDB is not { } row) return;
        if (look.nState == Missing)
        {
            if (!Covers(row._material_id)) Global.Alert(Global.GetTip("fashion_activeTip_103501"));
            else if (!dressing.IsDue)
            {
                dressing.Expect();
                activeIsFashion = true;
                SendMassage(msgId_3, look.nID);
            }
        }
        else if (StarRowOf(look) is { } star)
        {
            if (Covers(star._add_star_consume)) SendMassage(msgId_5, look.nID);
            else Global.Alert(Global.GetTip("fashion_upStarTip_103502"));
        }
    }

    public void WearClick()
    {
        if (dressing.IsDue || curFashionsystemDB is not { } row) return;
        dressing.Expect();
        refreshRightFashionShow = false;
        SendMassage(msgId_3, row._id);
    }

    /// <summary>For scripts.</summary>
    public void ActiveIconOnClick(Node go)
    {
        if (Shown is not { } look || curFashionsystemDB is not { } row) return;
        var material = look.nState == Missing ? row._material_id : StarRowOf(look)?._add_star_consume;
        if (material is { _key: > 0 and var item }) Global.ShowItemTips(item);
    }

    public void Zhuong1Click() => UIManager.GetInstance().Open(fashionallattrpanelName);

    public void Tanhao1Click() => Global.ShowHelp(tipId);

    public void PlaySound() => Global.OpenCloseSound();

    public void OpenActivePanel()
    {
        if (curFashionsystemDB is not { } row) return;
        activeIsFashion = false;
        SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam { configID = row._unlock_id });
    }

    public void LoadEffect(string effectName, Node? effTran)
    {
        if (effTran) allEffectObjs.Play(effectName, curUIEffTran.OrNull() ?? effTran);
    }

    public void HideAllEffect() => allEffectObjs.HideAll();

    protected static bool Covers(DBVector2 material) => InterItemDef.GetItemNumInBag(material._key) >= material._value;

    protected static fashionsystem_attri_csv_jsonDB? StarRowOf(FashionData look) =>
        JsonDB.Get_fashionsystem_attri_csv_jsonDB(FashionSystemPanelLogic.FashionGetAttrConfigId(look.nID, look.nStar));

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cNotifyItemChange, NotifyItemChange);
        this.Listen<S_C_ResHuanHuaZhuangBanInfo>(FashionSurfacePanel_ResPartInfo, ReceiveServerData_Panel);
        this.Listen<FashionData>(SelectionOf(Part)!, RefreshItemClickState);
        this.Listen<S_C_ResRedPointInfo>(FashionSurfacePanel_ResRedPointInfo, ReceiveServerData_ResRedPointInfo);
        this.Listen<S_C_UpdateFashionInfo>(FashionSurfacePanel_UpdateFashionInfo, ReceiveServerData_UpdateFashionInfo);
        this.Listen<S_C_FashionInfo>(FashionSurfacePanel_RefreshFashionInfoStars, RefreshFashionInfoStars);
        SendMassage(msgId_1, 0);
        SendMassage(msgId_2, 0);
    }

    protected override void OnUpdate() => RefreshFashionDurTime();

    protected override void OnDisable() => HideAllEffect();

    /// <summary>Shows how the look looks.</summary>
    protected abstract void Preview(fashionsystemDB row);
}
