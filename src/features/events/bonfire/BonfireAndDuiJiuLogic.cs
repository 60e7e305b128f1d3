using Lantern;

namespace LogicLibrary;

/// <summary>What the two panels of the bonfire share.</summary>
public sealed class BonfireAndDuiJiuLogic : ModelBase
{
    /// <summary>Wines are numbered by their quality from here on.</summary>
    public const int BeforeFirstWine = 2604;

    /// <summary>The one that was shown last.</summary>
    public static BonfireTwoPanelView? panelTwo;

    /// <summary>Quality of the wine chosen or shown last.</summary>
    public static int index;

    public static string GetQualityBg(int _index) => "img_wupinlan" + _index;

    public static string GetLiquorIcon(int _index) => "img_jiuhu" + _index;

    internal static void ShowWine(TexturePicture picture, int wine)
    {
        if (JsonDB.Get_itemdefDB(wine) is not { } row) return;
        var path = AssetsManager.data_GoodIconPath + row._icon_id;
        UITextureManager.Instance.LoadTexture(new(picture.Node) { texturePath = path, texture = picture }, true);
    }

    /// <summary>He gets off and sits down with a cup.</summary>
    internal static void BeginDrinking()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (player.IsOnMount()) player.DownMount3D();
        player.mPlayer3DRenderComponent.OrNull()?.Drink(true);
        // The bowl is in the same hand.
        player.mPlayer3DRenderComponent.OrNull()?.ShowWeaponActive(false);
    }
}
