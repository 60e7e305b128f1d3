/*
 * Runs the potion button: its choice, its count, its list of other potions and its cooldown. Init
 * collects the potions and picks one, on enabling and on ENTER_GAME_OVER; a tap on a row of the
 * list replaces that choice through SelectItemID until Init runs again. A tap on the button
 * drinks, opens the list or gives an alert. BeginCD starts the cooldown, which OnUpdate draws and
 * ends.
 */
namespace Lantern;

/// <summary>Drinks a potion with one tap. It keeps the weakest one that the player has at hand.</summary>
public sealed partial class QuickHPButton : Component
{
    private const int Potion = 7;
    private const int RestAttribute = 1;
    private const int StrengthAttribute = 2;
    private const int Hotkey = 6;
    private const float OpenSeconds = 10;
    private const float RowHeight = 62;

    /// <summary>All potions, the strongest first.</summary>
    public int[] itemIDs = [];

    private int selected;
    private int number;
    private double began;
    private float mCDTime;
    private float mOpenTime = OpenSeconds;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public void Init()
    {
        CollectHpItemID();
        var held = itemIDs.Where(id => InterItemDef.GetItemNumInBag(id) > 0).ToList();
        // The list runs from strong to weak, so the last one held is the weakest. With none held
        // the strongest is shown with a count of zero; without any potions the choice is 0.
        SelectItemID(held.Count > 0 ? held[^1] : itemIDs.FirstOrDefault());
    }

    /// <summary>
    /// An item without a _DB fails the comparison with Potion, which is why the id can be read
    /// without a further check.
    /// </summary>
    public void CollectHpItemID() => itemIDs =
    [
        .. InterClient.mItemDesp2.Values.Where(item => item._DB?._sub_type == Potion).Select(item => item._DB!._item_id)
            .OrderByDescending(id => Global.GetBasicAttributeValue(id, StrengthAttribute)),
    ];

    public void SelectItemID(int itemID)
    {
        selected = itemID;
        HideMoreContent();
        LoadIcon(icon_spr, itemID);
        RefreshNumber();
    }

    public void RefreshNumber()
    {
        number = selected == 0 ? 0 : InterItemDef.GetItemNumInBag(selected);
        labelNumber.Text = CountText(number);
    }

    public static void LoadIcon(Sprite icon, int itemID)
    {
        // An id without a row leaves the icon as it was.
        if (JsonDB.Get_itemdefDB(itemID) is { } row) Icon.Set(icon, row._icon_id.ToString());
    }

    public static string CountText(int number) => (number > 0 ? "[FFFFFF]" : "[FF0000]") + number + "[-]";

    public void OnButtonClick()
    {
        // The cooldown is asked first, so during it even an empty button gives the alert and does
        // not open the list.
        if (mCDTime > 0) Global.Alert("Q_HPB_11432", true);
        else if (number == 0) OnMore();
        else if (Me is { } me && ItemUtil.GetItemInBag(selected) is { } potion) Drink(me, potion);
    }

    public void OnMore()
    {
        if (objMoreContent.ActiveSelf) HideMoreContent();
        else ShowMoreContent();
    }

    public void ShowMoreContent()
    {
        objMoreContent.SetActive(true);
        btnMore.Flip = Flip.Vertical;
        Rows.Fill<QuickHPMoreItem, int>(itemGrid, QuickHPMoreItem_pref, itemIDs, (row, id) => row.Init(id, this));
        // Three potions give 3 * 62 + 16 = 202.
        more_spr.Height = (int)(itemIDs.Length * RowHeight) + 16;
    }

    public void HideMoreContent()
    {
        objMoreContent.SetActive(false);
        btnMore.Flip = Flip.None;
    }

    public void BeginCD(float seconds) => (began, mCDTime) = (Clock.RealNow, seconds);

    protected override void OnCreate()
    {
        CloseOutside.On(objMoreContent, Node, HideMoreContent);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
        {
            // Changes before the game is entered are passed over; Init counts afresh on
            // ENTER_GAME_OVER.
            if (change.clientmsg != 1 && Global.mInterClient is { Destroyed: false, isEnterGameOver: true }) RefreshNumber();
        });
        this.Listen(LocalMsgType.ENTER_GAME_OVER, Init);
        this.Listen<int>(LocalMsgType.VMHotkey_Click, key =>
        {
            if (key == Hotkey) OnButtonClick();
        });
    }

    protected override void OnEnable() => Init();

    protected override void OnUpdate()
    {
        if (objMoreContent.ActiveSelf && (mOpenTime -= Clock.Delta) <= 0)
        {
            mOpenTime = OpenSeconds;
            HideMoreContent();
        }
        if (mCDTime <= 0) return;
        var share = (float)(Clock.RealNow - began) / mCDTime;
        // The mask grows with the time that has passed: 3 of 12 seconds give 0.25. At the end both
        // values become zero, which empties the mask once and lets the check above end later
        // frames early.
        if (share >= 1) share = mCDTime = 0;
        SetCDFillAmount(share);
    }

    private void Drink(InterCharacter me, InterItem potion)
    {
        // Whole entries are compared, so a forbidden 112 does not also forbid 12.
        var forbidden = (Global.MapRow?._di ?? "").Split('|');
        if (me.mHp >= me.mMaxHp) Global.Alert("Q_HPB_11433", true);
        else if (me.mHp < 1) Global.Alert("TIP_USE_ITEM_REBORN_ALERT", true);
        else if (forbidden.Contains($"{selected}"))
        {
            Global.Alert("TIP_USE_ITEM_MAPALERT", true, JsonDB.Get_itemdefDB(selected)?._name);
        }
        else
        {
            ItemUser.UseItem(potion, 1, 1);
            // The attribute is in milliseconds: 5000 gives a cooldown of 5 seconds. The count is
            // not lowered here; it follows with the item change.
            BeginCD(Global.GetBasicAttributeValue(selected, RestAttribute) / 1000f);
        }
    }

    private void SetCDFillAmount(float share) => spriteCD.FillAmount = share;
}
