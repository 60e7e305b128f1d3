namespace Lantern;

/// <summary>A washed value in the colour of its stars, with the lock that keeps it out of the next wash.</summary>
public abstract class WashRowView : Component
{
    public Label attrType_lbl = null!;
    public Label attrValue_lbl = null!;
    public Node lock_go = null!;
    public Sprite lock_spr = null!;

    private bool isClick;

    public UtilCapeWashDataParam? DataParam { get; private set; }

    public bool IsLock { get; private set; }

    /// <summary>Sent with the row when its lock is tapped.</summary>
    protected abstract string LockEvent { get; }

    /// <param name="fresh_data">The same thing is shown again: the player's lock stays unless the value has changed.</param>
    public void InitData(UtilCapeWashDataParam data, bool show_lock, bool fresh_data, bool isClick = true)
    {
        lock_go.SetActive(show_lock);
        if (!fresh_data || DataParam?.attrKey != data.attrKey || DataParam.attrValue != data.attrValue) SetLock(data.lockValue == 1);
        (DataParam, this.isClick) = (data, isClick);
        var colour = ColorFormatHelper.GetHexColorByQuality(EquipUtil.GetCapeAttrQualityByStar(data.washStar), false, true);
        attrType_lbl.Text = colour + Global.GetAttributeName(data.attrKey);
        var stars = Global.GetTip("UIM_R_10506", data.washStar);
        attrValue_lbl.Text = $"{colour}+{Global.GetAttributeNum(data.attrKey, data.attrValue)}  {stars}";
    }

    public void SetLock(bool is_lock) => lock_spr.SpriteName = (IsLock = is_lock) ? "img_suo3" : "img_suo4";

    public void LockClick()
    {
        if (isClick) MsgDispatch.SendMsg(LockEvent, this, true);
    }

    protected override void OnCreate() => lock_go.OnClick(LockClick);
}
