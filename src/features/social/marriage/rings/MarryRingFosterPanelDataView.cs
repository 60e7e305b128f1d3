using LogicLibrary;
using MarriageRing;

namespace Lantern;

/// <summary>Feeds the ring with one of three kinds of souls.</summary>
public sealed partial class MarryRingFosterPanelDataView : CustomBehavior
{
    private const int SentByClient = 1;
    private const string Dark = "[A34D2F]", Ink = "[84675D]";

    public MarryRingParam? marryRingParam;

    /// <summary>-1 before the first choice.</summary>
    public int currentRingTypeID = -1;

    public int consumeItemID;

    private Choice tabs = null!;

    private sRingSoul? Soul => marryRingParam?.S_C_Ring_Panel?.listSoulInfo.ElementAtOrDefault(currentRingTypeID);

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("M_R_P_4"), Close, 607, 473);
        marryRingParam = param as MarryRingParam;
        if (marryRingParam is not null) tabs.Choose(marryRingParam.typeID);
    }

    public void ShowRingSoulData(int ringTypeID)
    {
        if (marryRingParam is null) return;
        currentRingTypeID = ringTypeID;
        ShowAll();
    }

    /// <summary>For scripts.</summary>
    public void PowerClick() => tabs.Choose(0);

    /// <summary>For scripts.</summary>
    public void DefenceClick() => tabs.Choose(1);

    /// <summary>For scripts.</summary>
    public void HpClick() => tabs.Choose(2);

    public void UpdateRingData(S_C_Ring_Panel? ring)
    {
        if (marryRingParam is null || ring is null) return;
        marryRingParam.S_C_Ring_Panel = ring;
        ShowAll();
    }

    /// <summary>One soul alone has changed.</summary>
    public void UpdateRingData1(MarriageRing.S_C_Use_Soul_Item? fed)
    {
        if (fed?.SoulInfo is not { } soul || marryRingParam?.S_C_Ring_Panel?.listSoulInfo is not { } souls) return;
        for (var i = 0; i < souls.Count; i++)
        {
            if (souls[i].nSoulID == soul.nSoulID) souls[i] = soul;
        }
        ShowAll();
    }

    public void ChangeRedPoint()
    {
        if (marryRingParam?.S_C_Ring_Panel is not { } ring) return;
        for (var i = 0; i < Math.Min(redPointList.Count, ring.listSoulInfo.Count); i++)
        {
            var soul = ring.listSoulInfo[i];
            redPointList[i].SetActive(RingAttributes.HasRoom(soul) && InterItemDef.GetItemNumInBag(soul.nSoulID) > 0);
        }
    }

    public void ShowConsumeData()
    {
        if (Soul is not { } soul) return;
        consumeItemID = soul.nSoulID;
        ItemCell.Show(consumeItem_tf, consumeItemID);
        if (JsonDB.Get_itemdefDB(consumeItemID) is { } item)
        {
            itemName_lbl.Text = $"{EquipUtil.GetEffectLabelColor(item._quality)}{item._name}[-]";
            bagNum_lbl.Text = Global.GetTip("M_R_F_P_D_11532", InterItemDef.GetItemNumInBag(consumeItemID));
        }
        var words = soul.nNextLevelAdd > 0 ? "M_R_F_P_D_11533" : "MARRY_SOUL_FED";
        useStatus_lbl.Text = Global.GetTip(words, Dark, soul.nNowUse, soul.nCanUse, Dark, soul.nNextLevelAdd);
        ChangeRedPoint();
    }

    /// <summary>What the souls give now, and with all that the player has and the ring takes.</summary>
    public void ShowAttributeData()
    {
        if (Soul is not { } soul) return;
        var gains = RingAttributes.Of(soul.nSoulID).ToArray();
        var more = Math.Max(1, Math.Min(InterItemDef.GetItemNumInBag(soul.nSoulID), soul.nCanUse - soul.nNowUse));
        for (var i = 0; i < currentAttriLabelList.Count; i++)
        {
            var known = i < gains.Length;
            currentAttriLabelList[i].Node.Parent!.SetActive(known);
            nextAttriLabelList[i].Node.Parent!.SetActive(known);
            if (!known) continue;
            var (type, each) = gains[i];
            var name = Global.GetAttributeNameWithSpace(type, false, 0, true);
            currentAttriLabelList[i].Text = $"{Ink}{name}[-]      {Ink}{Global.GetAttributeNum(type, each * soul.nNowUse)}[-]";
            nextAttriLabelList[i].Text = Global.GetAttributeNum(type, each * (soul.nNowUse + more));
        }
    }

    public void CheckFullLevelStatus()
    {
        if (Soul is not { } soul) return;
        var full = !RingAttributes.HasRoom(soul) && soul.nNextLevelAdd < 1;
        full_go.SetActive(full);
        notFull_go.SetActive(!full);
        Global.SetGreyRecursively(use_go, !RingAttributes.HasRoom(soul));
    }

    public void UseClick()
    {
        LoggerHelper.Info("使用戒灵");
        if (Soul is not { } soul) return;
        LoggerHelper.Info($"戒灵ID===={soul.nSoulID}");
        ToServer.MarriageRing.FeedSoulOfRing(new() { nItemId = soul.nSoulID });
    }

    public void Close() => UIManager.GetInstance().Close("marryringfosterpanel");

    protected override void OnCreate()
    {
        tabs = new Choice([power_btn, defence_btn, hp_btn], ShowRingSoulData);
        this.Listen<S_C_Ring_Panel?>(MarrySystemLogic.UPDATE_RING_DATA, UpdateRingData);
        this.Listen<MarriageRing.S_C_Use_Soul_Item?>(MarrySystemLogic.SET_RING_SOUL_STATUS, UpdateRingData1);
        this.Listen<object?>(InterMsg.InterProtocol.cNotifyItemChange, Process_Item_Change);
    }

    private void Process_Item_Change(object? change)
    {
        if (BusParam.Get<int>(change, "clientmsg") == SentByClient || BusParam.Get<int>(change, "typeID") != consumeItemID) return;
        ShowConsumeData();
        ShowAttributeData();
    }

    private void ShowAll()
    {
        ShowConsumeData();
        ShowAttributeData();
        CheckFullLevelStatus();
    }
}
