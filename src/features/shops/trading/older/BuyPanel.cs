/*
 * Lets the player choose a count for one offered item and sends it as the answer in a talk. The
 * text of numLabel is the stored count: buttons and slider compute a new one from the bounds and
 * hand it to Choose, which updates count, total and slider together. InitializeBuy shows the panel
 * if the item's name is found among the known items.
 */
namespace Lantern;

/// <summary>Answers somebody's offer in a talk with a count. Who opens it sets the fields and calls <see cref="InitializeBuy"/>.</summary>
public sealed partial class BuyPanel : Component
{
    private const int Most = 99;

    /// <summary>The state of the mall in which the offer has a limit of its own.</summary>
    private const int Limited = 2;

    public string mname = "";
    public string talkid = "";
    public int npcid;
    public string? price;
    public int moneyType;
    public int _buyLimitCount;
    public string _iconid = "";

    /// <summary>
    /// In the limited state a limit of 150 gives 99, 5 gives 5 and a negative one gives 0; in other
    /// states the limit is ignored.
    /// </summary>
    private int Upper => DisplayMap.mMallState == Limited ? Math.Clamp(_buyLimitCount, 0, Most) : Most;

    /// <summary>
    /// Normally 1, but 0 when the upper bound is 0, so the lower bound does not exceed it.
    /// </summary>
    private int Lower => Math.Min(1, Upper);

    private int Count => numLabel.Text.QXToInt();

    public void InitializeBuy()
    {
        if (!InitializeName()) return;
        InitializePrice();
        InitializeMoneyType();
        Node.SetActive(true);
    }

    public bool InitializeName()
    {
        namelabel.Text = mname;
        if (InterClient.mItemDesp2.Values.FirstOrDefault(item => item._DB?._name == mname)?._DB is not { } known)
        {
            LoggerHelper.Error("Item Info Not Found " + mname);
            return false;
        }
        _iconid = known._icon_id.ToString();
        UITextureManager.Instance.LoadTexture(
            new(icon.Node) { texturePath = AssetsManager.data_GoodIconPath + _iconid, texture = icon }, true);
        return true;
    }

    public void InitializePrice()
    {
        priceLabel.Text = price ?? "";
        Choose(Count);
    }

    public void InitializeMoneyType()
    {
        const int Gold = 0, Jade = 1, BoundJade = 2, LastKnown = 5;
        // An unknown type leaves the coin and the suo node as they were.
        if (moneyType is < Gold or > LastKnown) return;
        money.SpriteName = moneyType is Jade or BoundJade or LastKnown ? "yuanbao" : "jinbi";
        suo.SetActive(moneyType > Jade);
    }

    /// <summary>
    /// Multiplied as long, since 99 pieces at 30,000,000 each would overflow an int.
    /// </summary>
    public void NumChange(int count) => (numLabel.Text, totalLabel.Text) = (count.ToString(), ((long)count * price.QXToInt()).ToString());

    public void Plus() => Choose(Count < Upper ? Count + 1 : Count);

    public void Minus() => Choose(Count > Lower ? Count - 1 : Count);

    public void OnSliderChange() => Choose(BuyPlugs.CountAt(mSlider.Value, Lower, Upper));

    public void SureButton_Click()
    {
        My.Session.NpcTalk(npcid, $"{talkid}||{numLabel.Text}", 0, 0);
        Node.SetActive(false);
    }

    public void CancleButton_Click() => Node.SetActive(false);

    private void Choose(int count)
    {
        NumChange(count);
        // Guards the division when nothing may be bought; otherwise 5 of 20 puts the slider at
        // 0.25.
        mSlider.Value = Upper > 0 ? (float)count / Upper : 0;
    }
}
