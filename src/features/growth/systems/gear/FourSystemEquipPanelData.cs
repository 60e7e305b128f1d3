/*
 * Drives the window for the gear of one growth system, with tabs for the bag, strengthening and
 * suits. Init reads the system from its parameter, turns it into the places in mCurPos and opens a
 * tab through ClickTag, which ends in Open. A slot is an index into mCurPos, and the entry lists
 * and the names of their nodes use the same numbers. Listeners registered in OnCreate bring in
 * clicks, item changes and server answers, and the tab that is open decides what an item change
 * refreshes. OnCreate has to run before Init, because it builds the tabs.
 */
namespace Lantern;

/// <summary>The gear of a growth system: what is worn, feeding it, and its suits.</summary>
public sealed partial class FourSystemEquipPanelData : CustomBehavior
{
    public const int maxBagItem = 120;

    private const int BagTab = 0, StrongTab = 1, SuitTab = 2;
    /// <summary>
    /// Results is the window id that marks answers for this panel; Fed and Made are the talk ids
    /// that tell feeding from forging.
    /// </summary>
    private const int Results = 2015, Fed = 1, Made = 2;
    private const int SoulRing = 410, MagicArray = 300, Shield = 408, Footprint = 401;

    public int mSystemID;
    /// <summary>
    /// Empty for an unknown system, so loops over the slots then do nothing.
    /// </summary>
    public int[] mCurPos = [];

    /// <summary>The tier of the system, on which it depends what may be worn.</summary>
    public int mLevel;

    private readonly EffectSet effects = new();
    private Choice tabs = null!;
    /// <summary>
    /// Carries the wanted place through tabs.Choose into Open, which has no parameter for it; 0
    /// means none.
    /// </summary>
    private int wantedPos;
    private UI3DModel? ui3DModel;

    private GearSystem? System => GearSystem.Of(mSystemID);

    private int Tab => tabs.Chosen;

    public override void Init(object? param)
    {
        if (param is null) return;
        mSystemID = BusParam.Get<int>(param, "systemId");
        mCurPos = System?.Places ?? [];
        // A system that the character does not have yet counts as tier 0.
        mLevel = My.Character.mPlayerSystemLevelDic.GetValueOrDefault(mSystemID);
        PopupFrame.Around(this, System is { } system ? Global.GetTip(system.Title) : "", 1142, 620);
        ShowModel(param);
        // Zip stops at the shorter list, so labels beyond the number of places keep their text.
        foreach (var (label, place) in bagLabList.Zip(mCurPos)) label.Text = Global.GetFourSystemEquipNameByPos(place);
        // Has to follow the places and the tier, since opening a tab reads both.
        ClickTag(BusParam.Get<int>(param, "tag"), BusParam.Get<int>(param, "clickpos"));
        FRESH_RED_POINT();
    }

    /// <summary>Does nothing when the tab is open already.</summary>
    public void ClickTag(int tab, int position)
    {
        wantedPos = position;
        tabs.Choose(tab);
        // Cleared so that a later click on a tab does not jump to an old place.
        wantedPos = 0;
    }

    /// <summary>
    /// Anything but an int, null included, counts as 0 and so asks for no particular place.
    /// </summary>
    public void GotoShowStrongTag(object? position) => ClickTag(StrongTab, position as int? ?? 0);

    public void GotoShowShowSuitTag(object? position) => ClickTag(SuitTab, position as int? ?? 0);

    public void Process_Item_Change(ItemChange change)
    {
        // A change is either in a place of this system, in its bag, or elsewhere. The last kind
        // can still be material for a suit, so it refreshes the red points of that tab.
        var slot = Array.IndexOf(mCurPos, change.position);
        if (slot >= 0)
        {
            // Null when the piece was taken off.
            var worn = My.Character.mItems.GetValueOrDefault(change.position);
            if (Tab == BagTab)
            {
                ShowWorn();
                // What is better than before now, and what no longer is.
                MsgDispatch.SendMsg("pubItemInit_RefreshTag", null, true);
            }
            else if (Tab == StrongTab) RefreshStrong(slot, worn);
            else if (Tab == SuitTab) RefreshSuit(slot, worn);
            // Comes after the refresh, because refilling an entry switches its add button off.
            CheckAddBtnState();
        }
        else if (IsInBagPos(change.position))
        {
            PlaceInBag(change.position);
            CheckAddBtnState();
        }
        else if (Tab == SuitTab && change.clientmsg != 1) CheckSuitTagRedPoint();
    }

    public void FRESH_RED_POINT()
    {
        var first = System?.Points ?? 0;
        // Red points of the tabs have consecutive ids: wings start at 1244, so strengthening is
        // 1245 and suits 1246. A start of 0 keeps them all dark.
        foreach (var (i, point) in tagRedPointList.Index()) point.SetActive(first > 0 && RedPointTipsData.HasRedPoint(first + i));
    }

    /// <summary>Puts the best that fits into a place, whose number is the name of the node around the button.</summary>
    public void ClickAddBtn(Node? go)
    {
        // FillEntries names each entry after its slot, which is how the button finds its place. A
        // missing parent or a number past the last place ends the call.
        if (go.OrNull()?.Parent.OrNull()?.Name.QXToInt() is not { } slot || slot >= mCurPos.Length) return;
        // Read from the character at the moment of the click, not from the value that Init stored
        // in mLevel.
        var tier = My.Character.mPlayerSystemLevelDic.GetValueOrDefault(mSystemID);
        // A piece fits where its sub type is the negated position. Phase outranks level, so phase
        // 5 at +0 goes before phase 3 at +5; with nothing fitting, nothing is sent.
        var best = Fitting(tier).Where(piece => piece.Row._sub_type == -mCurPos[slot])
            .OrderByDescending(piece => piece.Row._phase).ThenByDescending(piece => piece.Item.mLevel).FirstOrDefault().Item;
        if (best is not null) My.Session.BagUseItem(best.mPosition, best.mTypeID, 1, mSystemID, 0);
    }

    protected override void OnCreate()
    {
        // Choice calls Open when another tab is chosen, so it must exist before Init reaches
        // ClickTag.
        tabs = new Choice(tagList, Open);
        ui3DModel = UI3DModelMgr.Pool(model_tf.Node);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        PrepareStrong();
        this.Listen<object?>("FourSystemEquipPanelData_StrongTag", GotoShowStrongTag);
        this.Listen<object?>("FourSystemEquipPanelData_SuitTag", GotoShowShowSuitTag);
        this.Listen<FourStrongEquipItemData>("FourSystemEquipPanelData_SelectStrongItem", SelectStrongItem);
        this.Listen<FourSystemBagItemData>("FourSystemEquipPanelData_SelectBagItem", SelectBagItem);
        this.Listen<FourSuitEquipItemData>("FourSystemEquipPanelData_SelectSuitItem", SelectSuitItem);
        this.Listen<Node?>("FourSystemEquipPanelData_ClickAddBtn", ClickAddBtn);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        this.Listen(LocalMsgType.FRESH_RED_POINT, FRESH_RED_POINT);
    }

    protected override void OnDisable() => MsgDispatch.SendMsg("FourSystemEquip_Refresh", null, true);

    private void CommonLuaMsg(object? answer)
    {
        // Other windows use the same message, so the window id is checked before the record is
        // read.
        if (BusParam.Get<int>(answer, "windowid") != Results || BusParam.Get<Stream>(answer, "msg") is not { } record) return;
        var talk = BusParam.Get<int>(answer, "talkid");
        // Success is a result of exactly 1; any other number, or a record that yields null, is
        // passed on as false.
        if (talk == Fed) ShowFed(Global.ProtoDeserialize<player_sys_eqp.S_C_StrengthenResult>(record) is { iResult: 1 });
        else if (talk == Made) ShowMade(Global.ProtoDeserialize<player_sys_eqp.S_C_SuitForgeResult>(record) is { iResult: 1 });
    }

    private void Open(int tab)
    {
        bag_go.SetActive(tab == BagTab);
        strong_go.SetActive(tab == StrongTab);
        suit_go.SetActive(tab == SuitTab);
        // Effects of the tab that was left would otherwise play on over the new one.
        effects.HideAll();
        if (tab == BagTab) ShowBagTag();
        else if (tab == StrongTab) ShowStrongTag(wantedPos);
        else ShowSuitTag(wantedPos);
        // Needs the entries that the calls above created, as it indexes them by slot.
        CheckAddBtnState();
    }

    private void ShowModel(object param)
    {
        var look = BusParam.Get<int>(param, "modelId");
        if (look == 0 || !ui3DModel) return;
        var shown = new PlayerSculptParam { systemUId = 3015, instanceID = look, centerSprite = model_tf };
        // The soul ring is shown on a dressed character, so it needs job, gender and clothes and
        // takes another loader than the rest.
        if (mSystemID == SoulRing)
        {
            shown.job = BusParam.Get<int>(param, "jobId");
            shown.gender = BusParam.Get<int>(param, "genderId");
            shown.clothID = BusParam.Get<int>(param, "clothId");
            shown.hunHuanId = look;
            ui3DModel.LoadClothModel(shown);
            return;
        }
        // It would be seen from its edge.
        if (mSystemID == MagicArray) (shown.scale, shown._modelRotate) = (0.8f, new(90, 0, 0));
        ui3DModel.LoadOtherModel(shown);
        wearer_go.SetActive(mSystemID is Shield or Footprint);
    }

    /// <summary>Pieces for any growth system that may be worn at this tier.</summary>
    private static IEnumerable<(InterItem Item, itemdefDB Row)> Fitting(int tier) =>
        from item in My.Character.mItems.Values
        where EquipUtil.IsInFourSysEquipBag(item.mPosition)
        let row = JsonDB.Get_itemdefDB(item.mTypeID)
        where row?._need_param <= tier
        select (item, row);

    /// <summary>Marks the empty places for which there is something.</summary>
    private void CheckAddBtnState()
    {
        // Sub types with at least one wearable piece in a bag, gathered once for all slots. An
        // item without a table row drops out in Fitting, because comparing null with the tier is
        // false.
        var kinds = Fitting(mLevel).Select(piece => piece.Row._sub_type).ToHashSet();
        for (var slot = 0; slot < mCurPos.Length; slot++)
        {
            // Both must hold: the place is empty, and something in a bag fits it.
            var add = !My.Character.mItems.ContainsKey(mCurPos[slot]) && kinds.Contains(-mCurPos[slot]);
            if (Tab == BagTab)
            {
                bagAddBtnList[slot].SetActive(add);
                // The name of the place shows just when there is neither a piece nor an add button
                // to show there.
                bagLabList[slot].Node.SetActive(!add && !My.Character.mItems.ContainsKey(mCurPos[slot]));
            }
            else if (Tab == StrongTab) mStrongEqpItemDataList[slot].ShowAdd(add);
            else if (Tab == SuitTab) mSuitEqpItemDataList[slot].ShowAdd(add);
        }
    }

    /// <summary>The list on the left, one entry for each place.</summary>
    private void FillEntries<T>(Grid grid, Node template, List<T> entries, Action<T, int, InterItem?> fill) where T : GearEntryView
    {
        while (entries.Count < mCurPos.Length) entries.Add(Global.AddWidget<T>(grid.Node, template)!);
        for (var i = 0; i < entries.Count; i++)
        {
            // Entries beyond the number of places are hidden, not removed, and can serve again
            // later.
            entries[i].Node.SetActive(i < mCurPos.Length);
            if (i >= mCurPos.Length) continue;
            // ClickAddBtn turns this name back into the slot, so it has to stay the plain index.
            entries[i].Node.Name = i.ToString();
            fill(entries[i], mCurPos[i], My.Character.mItems.GetValueOrDefault(mCurPos[i]));
        }
        // Follows the loop, so that the layout sees which entries are shown.
        grid.Reposition();
    }
}
