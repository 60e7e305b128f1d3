using DataLibrary;
using Mount;

namespace Lantern;

/// <summary>Raises the bloodlines of a mount and breaks them through; one of them leads.</summary>
public sealed partial class MountBloodlinesView : MountPageView
{
    private const int HelpText = 230;
    private const float BetweenTries = 0.3f;
    private const string Flash = "zuoqi_jindutiaoshanguang_effect";

    /// <summary>What it takes to make each the main one, by attribute.</summary>
    public readonly SortedDictionary<int, string> changeItemdic = [];
    public readonly List<mountBloodItemView> bloodItemList = [];
    public S_C_BloodlinePanel? bloodInfo;
    public mountBloodItemView? selectItem;

    /// <summary>1 buys what is missing.</summary>
    public int isAutoBuy;

    private readonly EffectSet effects = new();
    private AutoRoutine auto = null!;

    protected override string Scene => "scene-cave";

    public void HelpClick() => Global.ShowHelp(HelpText);

    public void OnClickUp()
    {
        auto.Stop();
        SendUp();
    }

    public void OnClickAutoUp() => auto.Toggle();

    public void OnClickGou(bool on)
    {
        auto.Stop();
        isAutoBuy = on ? 1 : 0;
    }

    public void BreakClick()
    {
        if (selectItem) logic.Send_BloodBreakBtn(selectItem.Line.nAttrType, isAutoBuy);
    }

    public void ChangeClick()
    {
        auto.Stop();
        var list = new SkillBookDate
        {
            bookType = UtilBookType.MountBlood, titleName = Global.GetTip("S_M_B_T"), DownTip = Global.GetTip("P&N_I_T&6"),
            btnName = Global.GetTip(MountInfo?.mainBlooblineInfo is { nAttrType: > 0 } ? "BTN_TYPE_6" : "BTN_TYPE_4"),
            buyBtnCallBack = OnClickChangeItem,
        };
        foreach (var (attribute, cost) in changeItemdic.OrderByDescending(entry => IsInBag(entry.Value)))
        {
            list.itemDic[attribute] = cost;
            if (bloodItemList.Find(row => row.Line.nAttrType == attribute) is { } row) list.names[attribute] = NameOf(row.Line);
        }
        UIManager.GetInstance().Open(MountBasePanelViewData.SkillBookPupUp, list, 0, popup_tf);

        static bool IsInBag(string cost) => InterItemDef.GetItemNumInBag(CellPair.Of(cost).Id) > 0;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        auto = AutoRoutine.On(this, BetweenTries, AutoSendMsg, on => auto_lbl.Text = WordOfAutomatic(on));
        materials.Turned = auto.Stop;
        TickBox.On(gou_go, gouFlag_go, OnClickGou);
        this.Listen<S_C_BloodlinePanel>(MountBasePanelViewData.MountBlood_OpenInfo, UpdateBloodPanelInfo);
        this.Listen<S_C_SmeltResult>(MountBasePanelViewData.MountBlood_UpResult, ResultUpInfo);
        this.Listen<S_C_BloodlineBreakResult>(MountBasePanelViewData.MountBlood_BreakResult, ResultBreakInfo);
        this.Listen<object?>(MountBasePanelViewData.MountBlood_SetMainResult, ResultSetMainInfo);
        this.Listen<mountBloodItemView>(MountBasePanelViewData.MountBlood_SelectItem, UpdateSelectItem);
        this.Listen(LocalMsgType.FRESH_RED_POINT, SetRedPoint);
        SetName();
        logic.Send_BloodOpenPanel();
    }

    protected override void OnDisable() => effects.HideAll();

    private static string NameOf(BloodlineNode? line)
    {
        if (MountValues.RowOf(line) is not { } row) return Global.GetTip("N_B_T");
        var quality = EquipUtil.GetEffectLabelColor(row._quality) + MountValues.QualityOf(row._quality) + "[-]";
        return Global.GetTip("BLOOD_NAME", quality, row._name);
    }

    private void UpdateBloodPanelInfo(S_C_BloodlinePanel page)
    {
        bloodInfo = page;
        page.list.Sort((one, other) => (one.nAttrType, one.nQuality).CompareTo((other.nAttrType, other.nQuality)));
        bloodItemList.Clear();
        Rows.Fill<mountBloodItemView, BloodlineNode>(blood_grid, blood_pref, page.list, (row, line) =>
        {
            bloodItemList.Add(row);
            row.SetInfo(line);
            if (row.DB is { } db) changeItemdic[line.nAttrType] = db._setMainConsume;
        });
        SetName();
        var main = MountInfo?.mainBlooblineInfo?.nAttrType ?? 0;
        var chosen = bloodItemList.Find(row => row.Line.nAttrType == main);
        if (!chosen && !selectItem) chosen = bloodItemList.FirstOrDefault();
        if (chosen) MsgDispatch.SendMsg(MountBasePanelViewData.MountBlood_SelectItem, chosen);
    }

    private void UpdateSelectItem(mountBloodItemView row)
    {
        if (selectItem == row || !bloodItemList.Contains(row)) return;
        auto.Stop();
        selectItem.OrNull()?.SetChosen(false);
        selectItem = row;
        row.SetChosen(true);
        UpdateItemInfo(row.upIdex);
        SetRedPoint();
    }

    /// <summary>What the chosen bloodline takes now.</summary>
    private void UpdateItemInfo(int? index = null)
    {
        if (!selectItem || selectItem.DB is not { } row) return;
        var (complete, ready) = (row._next_id == 0, selectItem.Line.nExp >= row._exp);
        full_go.SetActive(complete);
        work_go.SetActive(!complete);
        if (complete) return;
        if (ready) auto.Stop();
        up_go.SetActive(!ready);
        break_go.SetActive(ready);
        var needed = ready ? selectItem.breakItem is { } one ? [one] : [] : selectItem.upItemList;
        materials.Show(needed.Select(item => (item.mTypeID, (int)item.mZipNum)));
        if (index is { } first) materials.Choose(first);
    }

    private void SendUp()
    {
        if (selectItem) logic.Send_BloodUpBtn(selectItem.Line.nAttrType, isAutoBuy, materials.Item);
    }

    private void AutoSendMsg()
    {
        var isThere = InterItemDef.GetItemNumInBag(materials.Item) > 0;
        if (!isThere && (isAutoBuy == 0 || !MountAdvancePanelView.CanBuy(materials.Item, 1))) auto.Stop();
        SendUp();
    }

    private void ResultUpInfo(S_C_SmeltResult result)
    {
        if (result.nSucc == 0) auto.Stop();
        else Renew(result.info);
    }

    private void ResultBreakInfo(S_C_BloodlineBreakResult result) => Renew(result.info);

    private void ResultSetMainInfo(object? result) => SetName();

    private void Renew(BloodlineNode? line)
    {
        ShowPower();
        if (line is null || bloodItemList.Find(row => row.Line.nAttrType == line.nAttrType) is not { } row) return;
        row.SetInfo(line);
        if (row.DB is { } db) changeItemdic[line.nAttrType] = db._setMainConsume;
        effects.Play(Flash, row.effect_spr.Node);
        SetName();
        UpdateItemInfo();
        SetRedPoint();
    }

    private void OnClickChangeItem(BookItemView row)
    {
        logic.Send_BloodSetMainBtn(row.Node.Name.QXToInt());
        UIManager.GetInstance().Close(MountBasePanelViewData.SkillBookPupUp);
    }

    private void SetName()
    {
        ShowPower();
        main_lbl.Text = NameOf(MountInfo?.mainBlooblineInfo);
    }

    private void SetRedPoint()
    {
        foreach (var row in bloodItemList) row.rp_go.SetActive(row.CheckRedPoint());
        if (selectItem)
        {
            upRp_go.SetActive(selectItem.isUpRp);
            autoRp_go.SetActive(selectItem.isUpRp);
            breakRp_go.SetActive(selectItem.isBreakRp);
        }
        changeRp_go.SetActive(MountInfo?.mainBlooblineInfo is not { nQuality: > 0 } && bloodItemList.Exists(CanLead));
    }

    private bool CanLead(mountBloodItemView row) => row.Line.nQuality > 0
        && CellPair.WholeOf(changeItemdic.GetValueOrDefault(row.Line.nAttrType)) is [var cost, ..]
        && InterItemDef.GetItemNum(cost.Id) >= cost.Amount;
}
