using Lantern.Engine;

namespace Lantern;

public static partial class Global
{
    /// <summary>A price with its icon: from the sprite's atlas, or as a picture of its own when the atlas has none.</summary>
    public static void SetPrice(string sprName, string price, Sprite spr, TexturePicture tex, Label lbl)
    {
        lbl.Text = price;
        var known = spr.Atlas?.Has(sprName) == true;
        // The sprite remembers which picture was asked for last.
        if (!known && (spr.SpriteName != sprName || tex.MainTexture is null)) LoadPriceIcon(sprName, tex);
        spr.SpriteName = sprName;
        spr.Node.SetActive(known);
        tex.Node.SetActive(!known);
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

    private static void LoadPriceIcon(string name, TexturePicture picture)
    {
        UITextureManager.Instance.ClearTexture(picture);
        UITextureManager.Instance.LoadTexture(
            new UITextureParam(picture.Node) { texturePath = AssetsManager.data_GoodIconPath + name, texture = picture }, true);
    }
}
