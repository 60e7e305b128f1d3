namespace Lantern;

public static partial class Global
{
    /// <summary>A price with its icon: from the sprite's atlas, or as a picture of its own when the atlas has none.</summary>
    public static void SetPrice(string sprName, string price, Sprite spr, TexturePicture tex, Label lbl)
    {
        lbl.Text = price;
        Icon.Set(spr, tex, sprName);
    }

    /// <summary>What a purchase costs in real money, below its button; where the settings want that.</summary>
    public static void AddReallyPayMoneyItem(float money, Node? parent, int pivot)
    {
        if (!parent || !MainPanel.instance || !MainPanel.instance.reallyPayMoneyItem) return;
        if (GetGlobalConfig("Really_Pay_Pro") is "" or "1") return;
        var tag = parent.GetBelow<ReallyPayMoneyItemView>(inactive: false).OrNull()
            ?? AddWidget<ReallyPayMoneyItemView>(parent, MainPanel.instance.reallyPayMoneyItem);
        if (tag) tag.InitData(money, pivot);
    }
}
