using System.Collections;

namespace Lantern;

// The six pieces around the model, and the layers of a break-through.
public abstract partial class GrowthPageView
{
    private const int Break = 107, WindowDepth = 1000;

    private int SystemLevel => My.Character.mPlayerSystemLevelDic.GetValueOrDefault(Kind.System);

    public void FourSystemEquipRefresh()
    {
        if (!Node.Active) return;
        FRESH_RED_POINT();
        for (var slot = 0; slot < Kind.Places.Length; slot++) ShowSlot(slot);
    }

    public void Process_Item_Change(ItemChange change)
    {
        if (change.clientmsg == 1) return;
        ShowBreakNeeds();
        if (def is { consumeID: > 0 })
        {
            var held = InterItemDef.GetItemNumInBag(def.consumeID);
            materialPoint_go.SetActive(!IsFullLevel() && held >= def.consumeNum);
        }
        // A piece in the bag may be better than a worn one, or fill an empty place.
        var inBag = Kind.InGearBag(change.position);
        for (var slot = 0; slot < Kind.Places.Length; slot++)
        {
            if (inBag || Kind.Places[slot] == change.position) ShowSlot(slot);
        }
    }

    public void ZBClick() => ShowFourSystemEquipPanel(null);

    /// <param name="param">The page of the window, and the piece to begin with.</param>
    public void ShowFourSystemEquipPanel(object? param)
    {
        var wanted = GearWindow();
        foreach (var key in new[] { "tag", "clickpos" })
        {
            if ((param as IDictionary)?.Contains(key) == true) wanted[key] = BusParam.Get<int>(param, key);
        }
        UIManager.GetInstance().Open("foursystemequippanel", wanted, WindowDepth);
    }

    /// <summary>Puts on the best piece for a place.</summary>
    /// <param name="go">Lies in the node that bears the number of the place.</param>
    public void DressEquip(Node? go)
    {
        if (!go || go.Parent is not { } holder || def is null) return;
        var place = Kind.Places.ElementAtOrDefault(holder.Name.QXToInt());
        var best = Pieces(place).Where(piece => piece.Row._need_param <= def.grade)
            .OrderByDescending(piece => piece.Row._phase).ThenByDescending(piece => piece.Item.mLevel).FirstOrDefault();
        if (best.Item is { } item) My.Session.BagUseItem(item.mPosition, item.mTypeID, 1, Kind.Notices, 0);
    }

    public void ClickEquipEmpty() => Global.OpenSystemEquipSourceUI(Kind.Source, WindowDepth);

    /// <summary>It shows once layers have to be broken; until then nobody opens it.</summary>
    public void CheckBreakStatus()
    {
        if (!IsFullLevel()) breakShow_go.SetActive(false);
    }

    public void ShowBreakCondition()
    {
        var (needed, item) = (Arrays.GetBreakLayerNum(mTypeID), Arrays.GetBreakItem(mTypeID));
        var layers = Global.GetTip("ID_FAZHEN_BREAK_INFO", needed, $"{currentLayerNum}/{needed}");
        breakCondition_label.Text = Condition(currentLayerNum >= needed, "1. " + layers);
        var known = InterClient.mItemDesp2.TryGetValue((int)item.X, out var thing);
        breakCondition2_label.Node.SetActive(known);
        if (known)
        {
            var held = InterItemDef.GetItemNumInBag((int)item.X);
            breakCondition2_label.Text = Condition(held >= item.Y, $"2. {thing!._DB?._name} ({held}/{(int)item.Y})");
        }
        breakCondition_grid.Reposition();
    }

    public virtual void OnBreakClick()
    {
        if (Arrays.CheckCanBreak(currentLayerNum, mTypeID) == LogicLibrary.FaZhenSystemLogic.EBreakFailType.DupNumFail)
        {
            Global.Alert(Global.GetTip("Function_OpenTip"));
            OpenFuBenPanel();
        }
        else My.Session.LuaMsg(GetLuaName(), Break, NoCurrency);
    }

    public void OnBreakItemClick() => Global.ShowItemTips((int)Arrays.GetBreakItem(mTypeID).X);

    /// <summary>For scripts: layers come from no dungeon yet.</summary>
    public void OpenFuBenPanel()
    {
    }

    /// <summary>What the window with the gear is opened with.</summary>
    protected virtual Dictionary<string, int> GearWindow() => new() { ["modelId"] = curModelId, ["systemId"] = Kind.System };

    /// <summary>What a break-through takes, after a change of the bag.</summary>
    protected virtual void ShowBreakNeeds() => ShowBreakCondition();

    protected static Dictionary<string, int> WithWearer(Dictionary<string, int> wanted)
    {
        var me = My.Character;
        (wanted["jobId"], wanted["genderId"], wanted["clothId"]) = (me.mJob, me.mGender, me.mCloth);
        return wanted;
    }

    private static string Condition(bool met, string text) => $"{ColorFormatHelper.GetEnoughColorHex(met, true)}{text}[-]";

    private void ShowSlot(int slot)
    {
        var place = Kind.Places[slot];
        var worn = My.Character.mItems.GetValueOrDefault(place);
        var phase = worn is null ? -1 : JsonDB.Get_itemdefDB(worn.mTypeID)?._phase ?? int.MaxValue;
        var better = Pieces(place).Any(piece => piece.Row._need_param <= SystemLevel && piece.Row._phase > phase);
        equipParentList[slot].SetActive(worn is not null);
        if (worn is not null)
        {
            ItemCell.Show(equipParentList[slot], new UtilItemParam { mItem = worn, mTypeID = worn.mTypeID, UIType = Kind.Cell });
        }
        equipBetterTagList[slot].SetActive(worn is not null && better);
        equipAddList[slot].SetActive(worn is null && better);
        equipLabList[slot].Node.SetActive(worn is null && !better);
    }

    /// <summary>What the bag of this system has for a place.</summary>
    private IEnumerable<(InterItem Item, itemdefDB Row)> Pieces(int place) =>
        from item in My.Character.mItems.Values
        where Kind.InGearBag(item.mPosition)
        let row = JsonDB.Get_itemdefDB(item.mTypeID)
        where row?._sub_type == -place
        select (item, row);
}
