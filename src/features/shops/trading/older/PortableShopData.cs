/*
 * Passes the events of a portable shop on to scripts and draws its goods. PortableShopData takes
 * no decisions: its methods post an event, some with named values, through ScriptedView.
 * PortableShopBuyItem keeps the data of one item, hands taps to the shop it was given in Init, and
 * runs its loading and shine animations frame by frame.
 */
namespace Lantern;

/// <summary>A shop that sells, buys and repairs, for scripts to fill.</summary>
public sealed partial class PortableShopData() : ScriptedView("PortableShopLogic", "portableShop_")
{
    /// <summary>
    /// Posted under the name Init1, so scripts must listen for that and not for Init.
    /// </summary>
    public override void Init(object? param) => Post("Init1", ("this", this), ("param", param));

    /// <summary>
    /// The event takes its name from the method, here and in the methods below, so renaming one
    /// changes what scripts have to listen for.
    /// </summary>
    public void ItemClick(int ButtonID) => Post(nameof(ItemClick), ("this", this), ("param", ButtonID));

    public void BuyPanel(PortableShopBuyItem goods) => Post(nameof(BuyPanel), ("this", this), ("param", goods));

    public void ItemTip(int itemType, Node? shine) => Post(nameof(ItemTip), ("this", this), ("itemType", itemType), ("shine", shine));

    public void Sell() => Post(nameof(Sell));

    public void DrugToggle() => Post(nameof(DrugToggle));

    public void EquipToggle() => Post(nameof(EquipToggle));

    public void UnEquipToggle() => Post(nameof(UnEquipToggle));

    public void AddBuyNum() => Post(nameof(AddBuyNum));

    public void CutBuyNum() => Post(nameof(CutBuyNum));

    public void BuyItemNumChange() => Post(nameof(BuyItemNumChange));

    public void OnSliderChange() => Post(nameof(OnSliderChange));

    public void Buy() => Post(nameof(Buy));

    public void RepairPanel() => Post(nameof(RepairPanel));

    public void Repair() => Post(nameof(Repair));

    public void CancelRepair() => Post(nameof(CancelRepair));

    public void Tab_SellPanel() => Post(nameof(Tab_SellPanel));

    public void Tab_BuyPanel() => Post(nameof(Tab_BuyPanel));

    public void PlaySound() => Post(nameof(PlaySound));

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnEnable() => Post("OnEnable");

    protected override void OnDisable() => Post("OnDisable");

    protected override void OnUpdate() => Post("Update");
}

/// <summary>One of its goods.</summary>
public sealed partial class PortableShopBuyItem : Component
{
    /// <summary>
    /// Seconds of real time that must add up before the next step of the loading turn and of the
    /// shine.
    /// </summary>
    private const float TurnEvery = 0.01f, ShineEvery = 0.2f;
    private const int Turn = -8, ShineFrames = 4, BestFramed = 5;

    public int mItemID;
    public int mPrice;
    public int mQuality;
    public InterGoods? mGoods;

    private PortableShopData? owner;
    private float turned;
    private float shone;
    private int frame;

    public void Init(int itemID, string itemName, int price, int mquality, InterGoods interGoods, PortableShopData portableShop)
    {
        (mItemID, mPrice, mQuality, mGoods, owner) = (itemID, price, mquality, interGoods, portableShop);
        (mItemName.Text, mItemPrice.Text) = (itemName, price.ToString());
    }

    public void SetItemIcon(Texture picture)
    {
        mItemIcon.MainTexture = picture;
        // Uses the quality stored by Init, so Init has to run before the picture is set.
        SetQuality(mQuality);
    }

    public void SetQuality(int quality)
    {
        itemeffect.SpriteName = EquipUtil.GetEffectColor(quality);
        // Qualities 1 to 5 show the frame if there is a sprite name for them; 0 or 6 hides it.
        itemeffect.Node.SetActive(quality is >= 1 and <= BestFramed && itemeffect.SpriteName is { Length: > 0 });
    }

    /// <summary>
    /// Does nothing before Init has set the shop, or once the shop is destroyed.
    /// </summary>
    public void Buy() => owner.OrNull()?.BuyPanel(this);

    public void IconClick() => owner.OrNull()?.ItemTip(mGoods?.type_id ?? 0, shining.Node);

    protected override void OnUpdate()
    {
        mLoading.SetActive(mItemIcon.MainTexture is null);
        // Time is added just while the picture is missing. Each step turns by -8 degrees, so 45
        // steps make a full round.
        if (mLoading.ActiveSelf && (turned += Clock.RealDelta) >= TurnEvery)
        {
            turned = 0;
            mLoading.QXSetEulerAnglesZ(mLoading.LocalAngles.Z + Turn);
        }
        // While the shine is hidden its time stands still, and the frame is kept for when it is
        // shown again.
        if (!shining.Node.ActiveSelf || (shone += Clock.RealDelta) < ShineEvery) return;
        (shone, frame) = (0, frame % ShineFrames + 1);
        // The frame runs 1, 2, 3, 4 and back to 1, as 4 % 4 + 1 is 1, which gives the names 0001
        // to 0004. More than nine frames would break this four-digit pattern.
        shining.SpriteName = "000" + frame;
    }
}
