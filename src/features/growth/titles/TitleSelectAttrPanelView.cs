/*
 * Lets the player name a custom title and pick its attributes, then sends both to the server. Init
 * finds the title by its id or by the item in the bag and makes a line for each attribute. The
 * lines report picks through the messages Selected and Unselected, from which the panel keeps
 * selectAttrKeyList. ActiveClick sends the request, and the window closes when news of a title
 * arrives.
 */
using LogicLibrary;
using TitleSystem;

namespace Lantern;

/// <summary>Asks for the name and the attributes of a custom title. The server judges both.</summary>
public sealed partial class TitleSelectAttrPanelView : CustomBehavior
{
    public const string PanelName = "titleselectattrpanel";
    public const string Selected = "TitleSelectAttrPanelView_SelectAttr", Unselected = "TitleSelectAttrPanelView_UnselectAttr";

    /// <summary>
    /// Marks that no item was used, so ActiveClick sends the title id instead of a place.
    /// </summary>
    private const int NotFromTheBag = -1;

    public int titleId;
    public int itemPosition = NotFromTheBag;
    public readonly List<int> selectAttrKeyList = [];

    public override void Init(object? param)
    {
        if (param is not Dictionary<string, object?> what) return;
        // Set before the title id, because TitleOfItem looks up the item at this place.
        if (what.GetValueOrDefault("itemPos") is int position) itemPosition = position;
        titleId = what.GetValueOrDefault("titleId") as int? ?? TitleOfItem();
        if (JsonDB.Get_titleDB(titleId) is not { } row) return;
        inputName_ip.DefaultText = Global.GetTip("T_D_11229", row._t_param1);
        tips_lbl.Text = row._t_param2 < 1 ? "" : Global.GetTip("T_D_11232", row._t_param2);
        // Emptied before the lines are made: where nothing can be picked, each line reports itself
        // as selected during its Init.
        selectAttrKeyList.Clear();
        Rows.Fill<TitleSelectAttrItemView, DBVector2>(selectAttr_grid, TitleSelectAttrItem_pref, row._attribute,
            (line, pair) => line.Init(pair._key, pair._value, row._t_param2 > 0));
    }

    public void SelectAttr(int kind) => selectAttrKeyList.Add(kind);

    public void UnselectAttr(int kind) => selectAttrKeyList.Remove(kind);

    public void ActiveClick()
    {
        // The request gets its own copy of the list.
        var ask = new C_S_ActCustomTitle { sCustomName = inputName_ip.Value, attrKey = [.. selectAttrKeyList] };
        if (itemPosition == NotFromTheBag) ask.nTitleId = titleId;
        else ask.nItemPosition = itemPosition;
        ToServer.title.ActivateCustomTitle(ask);
    }

    public void SelectAttrCloseClick() => UIManager.GetInstance().Close(PanelName);

    /// <summary>Any news of a title is taken for the server's yes.</summary>
    public void UpdateTitleData() => SelectAttrCloseClick();

    protected override void OnCreate()
    {
        this.Listen<int>(Selected, SelectAttr);
        this.Listen<int>(Unselected, UnselectAttr);
        this.Listen(TitleLogic.upTitle_Data, UpdateTitleData);
    }

    /// <summary>
    /// Finds the custom title whose first cost is this kind of item; 0 if the place is empty or no
    /// title fits.
    /// </summary>
    private int TitleOfItem() => itemPosition >= 0 && My.Character.mItems.TryGetValue(itemPosition, out var item)
        ? JsonDB.titleDBDict.Values
            .FirstOrDefault(row => row is { _t_type: TitleDate.Custom, _consume: [var cost, ..] } && cost._key == item.mTypeID)?._t_id ?? 0
        : 0;
}

/// <summary>One attribute that a custom title can have.</summary>
public sealed partial class TitleSelectAttrItemView : Component
{
    public int attrKey;

    public void Init(int attrKey, int attrValue, bool canSelect)
    {
        this.attrKey = attrKey;
        attrType_lbl.Text = Global.GetAttributeNameWithSpace(attrKey, true, 0, true);
        attrValue_lbl.Text = Global.GetAttributeNum(attrKey, attrValue, true);
        select_go.SetActive(canSelect);
        selectFlag_go.SetActive(false);
        // With no choice to make, every attribute belongs to the title, so the line picks itself
        // and hides its box.
        if (!canSelect) MsgDispatch.SendMsg(TitleSelectAttrPanelView.Selected, attrKey);
    }

    public void SelectClick()
    {
        // Flipped first, as the message sent depends on the new state.
        selectFlag_go.SetActive(!selectFlag_go.ActiveSelf);
        MsgDispatch.SendMsg(selectFlag_go.ActiveSelf ? TitleSelectAttrPanelView.Selected : TitleSelectAttrPanelView.Unselected, attrKey);
    }
}
