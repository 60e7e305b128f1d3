using LogicLibrary;

namespace Lantern;

/// <summary>The page of an array: its trigrams in a ring, what is worn there, and the pieces of the bag.</summary>
public abstract partial class TrigramArrayView : CustomBehavior
{
    protected const int Above = 1000;

    private const string OpenGround = "cell-empty", ClosedGround = "img_tipswdk";

    /// <summary>So many pieces of the bag are seen at once.</summary>
    private const int Seen = 20;

    private const int Locked = 0, Open = 1, Lit = 2;

    /// <summary>One effect of a name in each set; a slot has its own.</summary>
    private readonly Dictionary<int, EffectSet> allEffectObjs = [];

    private bool bagChanged;

    protected abstract TrigramArrayLogic Array { get; }

    protected abstract int Help { get; }

    protected abstract string LevelText(bool all);

    protected abstract void ChoosePiece(int slot);

    public override void Init(object? param) => Array.AskState();

    public void SetPower(long powerValue, bool showState)
    {
        mPubPowerData.SetPower(powerValue, false);
        mPubPowerData.Node.SetActive(showState);
    }

    public void Refresh_nCeShow() => SetPower(Array.GetNce, true);

    public void ShowRightPanelInfo()
    {
        var count = Array.GetLianLingItemDataDic().Count;
        none_lbl.Node.SetActive(count == 0);
        emptyCells_go.SetActive(count is > 0 and <= Seen);
        scrollViewR_sv.Node.Get<PaneInfiniteScroll>()!.InitCellData(count, rItem, rItem_grid);
    }

    public void RefreshLeftPanelInfo()
    {
        foreach (var point in MiddleItemRpIcons.Concat(MiddleGuaRpIcons)) point.Node.SetActive(false);
        var worn = Array.GetBaGuaItemDataDic();
        foreach (var (i, entry) in Array.Entries.Take(middleItemBgs.Count).Index())
        {
            ShowSlot(i, entry, worn.GetValueOrDefault(entry.guaItemId));
        }
        var all = Array.GuaIsAllGetToOpenCondition();
        active_go.SetActive(all);
        lv_lbl.Text = LevelText(all);
        if (all) Effects(0).Play(TrigramArrayLogic.effectName_1, middleEffect_tf, true);
        else Effects(0).Hide(TrigramArrayLogic.effectName_1);
    }

    public void RefreshGoToUpLvPanelBtnRpState() => upLvGwBtnRp_spr.Node.SetActive(Array.MainGoToGuaUpLvPanelBtnRpState());

    protected override void OnCreate()
    {
        Effects(0).Play(TrigramArrayLogic.effectName_2, middleEffect_tf, true);
        this.Listen(Array.PowerEvent, Refresh_nCeShow);
        this.Listen(TrigramArrayLogic.operateBack, Refresh);
        this.Listen(InterProtocol.cNotifyLevelChange, Array.AskState);
        this.Listen(TrigramArrayLogic.RefreshMainGoToUpLvPanelBtnRpState, RefreshGoToUpLvPanelBtnRpState);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change => bagChanged |= Array.IsBag(change.position));
    }

    /// <summary>Many pieces may come or go at once.</summary>
    protected override void OnLateUpdate()
    {
        if (!bagChanged) return;
        bagChanged = false;
        Refresh();
    }

    protected override void OnDisable()
    {
        foreach (var effects in allEffectObjs.Values) effects.HideAll();
    }

    protected void Refresh()
    {
        RefreshLeftPanelInfo();
        ShowRightPanelInfo();
    }

    private static string LevelText(TrigramLevel row) => Global.GetTotalLevelString(row.OpenLevel, false, false, false);

    private EffectSet Effects(int slot) => allEffectObjs.TryGetValue(slot, out var set) ? set : allEffectObjs[slot] = new();

    private void ShowSlot(int i, TrigramEntry entry, LianLingItemData? piece)
    {
        var (row, ready) = (Array.RowOf(entry), Array.IsReady(entry));
        var shown = ready ? piece : null;
        var lit = Array.GuaIsActive(shown);
        var bonus = attrDataItem[i].GetBelow<Label>()!;
        attrDataItem[i].SetActive(ready);
        bonus.Text = ready && Array.PercentOf(row!.Bonus) is { } percent ? Global.GetTip("WingLianLing_Tip_14", percent) : "";
        middleItemBgs[i].SpriteName = ready ? OpenGround : ClosedGround;
        middleItemBgs[i].Node.SetActive(shown is null);
        middleAddBtns[i].SetActive(ready && shown is null);
        middleSuoIcons[i].Node.SetActive(!ready);
        middleOpenTipLabs[i].Text = row is null || !entry.IsAwake || Array.IsOpen(row) ? ""
            : Global.GetTip("WingLianLing_Tip_2", LevelText(row));
        middleItemIcons[i].Node.QXSetX(ready || middleOpenTipLabs[i].Text.Length > 0 ? -32 : 0);
        var state = !ready ? Locked : lit ? Lit : Open;
        if (row is not null) middleItemIcons[i].SpriteName = row.Icons.Split(';').ElementAtOrDefault(state) ?? "";
        MiddleItemRpIcons[i].Node.SetActive(ready && !lit && Array.Invites(i + 1));
        ShowPiece(i, shown);
        Effects(i + 1).HideAll();
        if (lit) Effects(i + 1).Play(WingLianLingPanelLogic.effectName_3, MiddleItemEffTfs1[i], true);
        var quality = JsonDB.Get_itemdefDB(shown?.dataItem?.mTypeID ?? 0)?._quality;
        if (quality == 4) Effects(i + 1).Play(WingLianLingPanelLogic.effectName_4, MiddleItemEffTfs[i], true);
        if (quality == 5) Effects(i + 1).Play(WingLianLingPanelLogic.effectName_5, MiddleItemEffTfs[i], true);
    }

    private void ShowPiece(int i, LianLingItemData? piece)
    {
        var holder = middleItemTfs[i];
        holder.SetActive(piece is not null);
        if (piece is null) return;
        var cell = holder.ChildCount > 0 ? holder.Children[0] : rItem.Copy(holder);
        cell.SetActive(true);
        LoggerHelper.Debug($"八卦阵==位置=={piece.dataItem?.mPosition}=={piece.mPosition}");
        cell.Get<WingLianLingRItemView>()!.InitShow(piece, true, null);
    }

    private void MiddleAddBtnEvent(string place) => ChoosePiece(place.QXToInt());

    /// <summary>A sign leads to the level of its trigram.</summary>
    private void BaGuaItemIconOnClick(string place)
    {
        if (Array.GetGwUpPanelItemData(place.QXToInt()) is { } entry) OpenLevels(entry);
    }

    protected virtual void MiddleSuoIconBtnEvent(string weapon)
    {
    }

    private void LockClick(string place)
    {
        if (Array.GetGwUpPanelItemData(place.QXToInt()) is { IsAwake: true } entry && Array.RowOf(entry) is { } row)
        {
            Global.Alert(Global.GetTip("TRIGRAM_OPENS", row.Name, LevelText(row)));
        }
    }

    protected abstract void OpenLevels(TrigramEntry? entry);

    protected abstract void MiddleClick();

    protected abstract void OneKeyFJClick();

    private void UpLvGwClick() => OpenLevels(null);

    private void HelpClick() => Global.ShowHelp(Help);
}
