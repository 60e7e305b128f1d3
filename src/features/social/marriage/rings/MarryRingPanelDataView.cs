using LogicLibrary;
using MarriageRing;

namespace Lantern;

/// <summary>The wedding ring: raised by thread, fed with souls, made stronger by love.</summary>
public sealed partial class MarryRingPanelDataView : CustomBehavior
{
    private const int SentByClient = 1, Help = 144, Souls = 3;

    /// <summary>Seconds from one step to the next.</summary>
    private const float Pause = 0.1f;

    private const string NameColour = "[FFFDE5]", ValueColour = "[FE9F1F]", GainColour = "[33BF28]", ProgressColour = "[CC8D63]";

    public S_C_Ring_Panel? S_C_Ring_Panel;

    /// <summary>What the ring's item gives, what its souls give, and all of it together.</summary>
    public Dictionary<int, long> sRingAttrInfoDict = [], sFosterAttrInfoDict = [], sTotalAttrInfoDict = [];

    public string currentRingIconID = "";
    public int consumeItemID, consumeItemNum;
    public readonly MarryRingParam marryRingParam = new();

    private AutoRoutine auto = null!;

    public bool AutoLevelUpStatus
    {
        get => auto.IsOn;
        set
        {
            if (value) auto.Start();
            else auto.Stop();
        }
    }

    public override void Init(object? param) => ToServer.MarriageRing.State();

    public void UpdateRingData(S_C_Ring_Panel? ring)
    {
        if (ring is not { nRingID: not 0 }) return;
        S_C_Ring_Panel = ring;
        if (ring.listSoulInfo.Count >= Souls)
        {
            Label[] counts = [powerPercent_lbl, deferencePercent_lbl, hpPercent_lbl];
            for (var i = 0; i < Souls; i++)
            {
                var soul = ring.listSoulInfo[i];
                counts[i].Text = $"{soul.nNowUse}/{soul.nCanUse}";
                soulRedPoints[i].SetActive(soul.nHaveNum > 0 && RingAttributes.HasRoom(soul));
            }
            peiYangRedPoint.SetActive(soulRedPoints.Exists(point => point.ActiveSelf));
        }
        if (JsonDB.Get_marriage_ring_attri_csv_jsonDB(ring.nRingID) is not { } row)
        {
            LoggerHelper.Debug($"MarryRingPanelData.UpdateRingData，婚戒配置表找不到，ringID:{ring.nRingID}");
            return;
        }
        ringName_lbl.Text = row._name;
        level_lbl.Text = Global.GetTip("Level_Num", ring.nRingLevel);
        progress_lbl.Text = row._max_value > 0 ? $"{ProgressColour}{ring.nUpgradeValue}/{row._max_value}" : "";
        progress_spr.FillAmount = row._max_value > 0 ? (float)ring.nUpgradeValue / row._max_value : 1;
        ShowAttributeData(row);
        if (row._next_id != 0) UpdateConsumeItem(row._consume._key, row._consume._value);
        notFull_go.SetActive(row._next_id != 0);
        full_go.SetActive(row._next_id == 0);
        UpdatePowerData(row);
        ShowRingTexData(row);
        CheckRedPoint();
    }

    public void ShowAttributeData(marriage_ring_attri_csv_jsonDB ringDB)
    {
        SetRingAttributeDict();
        SetFosterAttributeDict();
        var next = JsonDB.Get_marriage_ring_attri_csv_jsonDB(ringDB._next_id)?._attributecolumn;
        for (var i = 0; i < basicAttriLabelList.Count; i++)
        {
            var known = i < ringDB._attributecolumn.Length;
            basicAttriLabelList[i].Node.Parent!.SetActive(known);
            if (!known) continue;
            var (type, amount) = (ringDB._attributecolumn[i]._key, ringDB._attributecolumn[i]._value);
            var own = sRingAttrInfoDict.GetValueOrDefault(type);
            var gain = next is not null && i < next.Length ? next[i]._value - amount : 0;
            var name = Global.GetAttributeNameWithSpace(type, false, 0, true);
            basicAttriLabelList[i].Text = $"{NameColour}{name} {ValueColour}{Number(type, amount + own)}[-]";
            basicAttriArrowList[i].SetActive(gain > 0);
            addAttriLabelList[i].Text = gain > 0 ? $"{GainColour}+{Number(type, gain)}[-]" : "";
            loveAttriLabelList[i].Text = Global.GetTip("M_R_P_D_11534", Number(type, Loved(own)));
            fosterAttriLabelList[i].Text = Global.GetTip("M_R_P_D_11535", Number(type, sFosterAttrInfoDict.GetValueOrDefault(type)));
        }
    }

    public void SetRingAttributeDict() => sRingAttrInfoDict = RingAttributes.Of(RingRules.ItemAt(S_C_Ring_Panel!.nRingID));

    public void SetFosterAttributeDict() => sFosterAttrInfoDict = S_C_Ring_Panel!.listSoulInfo
        .SelectMany(soul => RingAttributes.Of(soul.nSoulID).Select(pair => (pair.Key, Value: pair.Value * soul.nNowUse)))
        .GroupBy(pair => pair.Key).ToDictionary(group => group.Key, group => group.Sum(pair => pair.Value));

    public void UpdatePowerData(marriage_ring_attri_csv_jsonDB ringDB)
    {
        sTotalAttrInfoDict = ringDB._attributecolumn.ToDictionary(pair => pair._key, pair =>
        {
            var own = sRingAttrInfoDict.GetValueOrDefault(pair._key);
            return own + Loved(own) + sFosterAttrInfoDict.GetValueOrDefault(pair._key) + pair._value;
        });
        power_lbl.Text = $"{Global.ComputeFightByAttri(sTotalAttrInfoDict)}";
    }

    public void ShowRingTexData(marriage_ring_attri_csv_jsonDB ringDB)
    {
        if (ringDB._icon == currentRingIconID) return;
        currentRingIconID = ringDB._icon;
        CommonTexture.Change(ring_tex, currentRingIconID);
    }

    public void UpdateConsumeItem(int itemID, int itemNum)
    {
        if ((itemID, itemNum) == (consumeItemID, consumeItemNum)) return;
        (consumeItemID, consumeItemNum) = (itemID, itemNum);
        ItemCell.ShowCost(consumeItem_tf, itemID, itemNum);
    }

    public void CheckRedPoint()
    {
        var canRise = notFull_go.ActiveSelf && consumeItemID > 0;
        autoRedPoint.SetActive(canRise && CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(consumeItemID, consumeItemNum, false, false));
    }

    public void UpdateRingLevelUpStatus(S_C_Upgrade_Result? result)
    {
        if (result is { nResult: 0 }) AutoLevelUpStatus = false;
    }

    /// <summary>A better ring takes the place of the old one.</summary>
    public void OnRingItemSelect(int item)
    {
        // Behind another tab, the ring was chosen for a proposal.
        if (!Node.Active || !CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(item, 1, true, true)) return;
        var ring = My.Session.BagItemDic.Values.FirstOrDefault(thing => thing.mTypeID == item);
        if (ring is not null) My.Session.BagUseItem(ring.mPosition, item, 1, 0, 0);
    }

    public void AutoLevelUpClick() => AutoLevelUpStatus = !AutoLevelUpStatus;

    public void ChangeRingClick() => UIManager.OpenPanel(MarrySelectRingPanelDataView.Panel);

    public void PowerRingClick() => OpenFoster(0);

    public void DeferenceRingClick() => OpenFoster(1);

    public void HpRingClick() => OpenFoster(2);

    public void HelpClick() => Global.ShowHelp(Help);

    protected override void OnCreate()
    {
        auto = AutoRoutine.On(this, Pause, () => ToServer.MarriageRing.RaiseRingOnce(), ShowAuto);
        ShowAuto(on: false);
        this.Listen<int>(MarrySystemLogic.CLICK_RING_ITEM, OnRingItemSelect);
        this.Listen<S_C_Ring_Panel?>(MarrySystemLogic.UPDATE_RING_DATA, UpdateRingData);
        this.Listen<S_C_Upgrade_Result?>(MarrySystemLogic.SET_RING_LEVEL_UP_STATUS, UpdateRingLevelUpStatus);
        this.Listen<object?>(InterMsg.InterProtocol.cNotifyItemChange, Process_Item_Change);
    }

    private void ShowAuto(bool on) => autoStatus_lbl.Text = Global.GetTip(on ? "C_cancel2" : "S_V_P_5");

    private static string Number(int type, long value) => Global.GetAttributeNum(type, value);

    private long Loved(long own) => own * S_C_Ring_Panel!.nLoveAdd / 100;

    private void Process_Item_Change(object? change)
    {
        if (BusParam.Get<int>(change, "clientmsg") != SentByClient) CheckRedPoint();
    }

    private void OpenFoster(int soul)
    {
        (marryRingParam.typeID, marryRingParam.S_C_Ring_Panel) = (soul, S_C_Ring_Panel);
        UIManager.OpenPanel("marryringfosterpanel", marryRingParam);
    }
}
