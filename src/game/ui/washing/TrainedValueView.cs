namespace Lantern;

/// <summary>One of several values that are trained level by level. Stands around the template <c>trained-value</c>.</summary>
public abstract class TrainedValueView : Component
{
    public Node itemClick_go = null!;
    public Label attr_lbl = null!;
    public Label level_lbl = null!;
    public Sprite progress_spr = null!;
    public Node progressBar_go = null!;
    public Node redPoint_go = null!;
    public Node chosen_go = null!;

    /// <summary>The column, from 1.</summary>
    public int posId;
    public int level;
    public int consumeId;
    public int needNum;

    /// <summary>Sent with the value when it is tapped.</summary>
    protected abstract string ChosenEvent { get; }

    public void ShowChosen(bool chosen) => chosen_go.SetActive(chosen);

    public void ItemClick() => MsgDispatch.SendMsg(ChosenEvent, this);

    protected override void OnCreate() => itemClick_go.OnClick(ItemClick);

    /// <param name="value">Attribute and amount, none without a row.</param>
    /// <param name="trainable">It lights up when there is enough for the next training.</param>
    protected void Show(int column, int level, int most, string? value, DBVector2[]? cost, bool trainable = true)
    {
        (posId, this.level) = (column, level);
        (consumeId, needNum) = cost is [var first, ..] ? (first._key, first._value) : (0, 0);
        redPoint_go.SetActive(trainable && consumeId > 0 && level < most && InterItemDef.GetItemNumInBag(consumeId) >= needNum);
        if (value?.Split(';') is not [var code, var amount, ..]) return;
        attr_lbl.Text = $"{Global.GetAttributeName(code.QXToInt())}: {Global.GetAttributeNum(code.QXToInt(), amount.QXToInt())}";
        level_lbl.Text = $"{level}/{most}";
        progress_spr.FillAmount = (float)level / Math.Max(1, most);
        progressBar_go.QXSetX(progress_spr.FillAmount * progress_spr.Width);
    }
}
