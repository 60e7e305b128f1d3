namespace Lantern;

/// <summary>Chooses one of the wheels.</summary>
public sealed partial class BossTargetTreasureTagItemData : Component
{
    public Colour selectLabColor, unSelectLabColor;

    public BossTargetTreasureDB? dbData;

    public void InitData(BossTargetTreasureDB row)
    {
        dbData = row;
        name_lbl.Text = row._typeName;
        CheckRedPoint();
    }

    public BossTargetTreasureDB? GetDB() => dbData;

    public void Select(bool selected)
    {
        bg_spr.Node.SetActive(!selected);
        name_lbl.Colour = selected ? selectLabColor : unSelectLabColor;
        name_lbl.EffectStyle = selected ? TextEdge.Outline : TextEdge.None;
    }

    /// <summary>He has enough for one draw.</summary>
    public void CheckRedPoint()
    {
        var price = dbData?._consume.Split('|')[0].Split(';') ?? [];
        redPoint_go.SetActive(price.Length > 2 && InterItemDef.GetItemNumInBag(price[1].QXToInt()) >= price[2].QXToInt());
    }

    public void ItemClick() => MsgDispatch.SendMsg(BossTargetTreasurePanelData.ClickTag, this);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen((int)InterProtocol.cNotifyItemChange, CheckRedPoint);
}

/// <summary>A prize on the ring.</summary>
public sealed partial class BossTargetTreasureAwardItemData : Component
{
    public PubItemView? pubItemData;

    /// <param name="entry">The thing, its count, two numbers for the server, and 1 for a great one.</param>
    public void InitData(string entry)
    {
        var parts = entry.Split(';');
        if (parts.Length < 5) return;
        pubItemData = ItemCell.Show(itemParent_tf, parts[0].QXToInt(), parts[1].QXToInt());
        jp_go.SetActive(parts[4] == "1");
    }

    public void SetSelectShow(bool lit) => select_go.SetActive(lit);
}

/// <summary>Who won what.</summary>
public sealed partial class BossTargetTreasureLogItemData : Component
{
    public void InitDesc(string playerName, int itemId, int count)
    {
        if (JsonDB.Get_itemdefDB(itemId) is not { } thing) return;
        var colour = ColorFormatHelper.GetHexColorByQuality(thing._quality, false, false);
        desc_lbl.Text = Global.GetTip("P&B_T_T_P&6", StringHelper.GetShortName(playerName), colour, thing._name, count);
    }
}
