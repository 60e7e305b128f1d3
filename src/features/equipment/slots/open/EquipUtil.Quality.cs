namespace Lantern;

// How things look by their quality.
public partial class EquipUtil
{
    private const string GlowName = "(clone)qua_sprite";
    private const int FirstGlowing = 4;
    private const int LastGlowFrame = 11;
    private const float GlowFrameTime = 0.1f;
    private const int LoneGlowSide = 79;
    private const int GlowSide = 82;
    private const int GlowDepth = 400;

    /// <summary>Qualities 1 to 7 have frames of their own, everything else the plain one.</summary>
    public static string GetQualityBgSprName(int quality) => "img_wupinlan" + (quality is >= 1 and <= 7 ? quality + 1 : 1);

    /// <summary>The same frame, unless its colour is switched off.</summary>
    public static string GetEffectColor(int quality)
    {
        var coloured = quality switch
        {
            1 => DisplayMap.mBlueEffectFlag,
            2 => DisplayMap.mPurpleEffectFlag,
            3 => DisplayMap.mGoldenEffectFlag,
            4 => DisplayMap.mOrangeEffectFlag,
            _ => DisplayMap.mRedEffectFlag,
        };
        return GetQualityBgSprName(coloured ? quality : 0);
    }

    public static void SetItemQua(Sprite? Qua, int quality, int size)
    {
        if (Qua) (Qua.Width, Qua.Height, Qua.SpriteName) = (size, size, GetEffectColor(quality));
    }

    /// <summary>Makes the sprite itself the glow of a rare thing, and hides it for any other.</summary>
    public static void SetItemEffect(Sprite? ItemEffect, int quality)
    {
        if (!ItemEffect) return;
        ItemEffect.Node.SetActive(quality >= FirstGlowing);
        if (quality >= FirstGlowing) Glow(ItemEffect, quality, LoneGlowSide);
    }

    /// <summary>The frame, and a glow on it.</summary>
    public static void AddItemEffect(Sprite? ItemEffect, int quality, int wid)
    {
        if (!ItemEffect) return;
        ItemEffect.Node.SetActive(true);
        SetItemQua(ItemEffect, quality, wid);
        AddQuaEffect(ItemEffect, quality);
    }

    /// <summary>For a thing that does not glow, everything below the frame is destroyed: hang nothing else there.</summary>
    public static void AddQuaEffect(Sprite? parent, int quality)
    {
        if (!parent) return;
        if (quality < FirstGlowing)
        {
            while (parent.Node.ChildCount > 0) parent.Node.Children[^1].DestroyNow();
            return;
        }
        var glow = (parent.Node.Find(GlowName).OrNull() ?? new Node(GlowName, parent.Node) { Layer = parent.Node.Layer }).Need<Sprite>();
        glow.Depth = GlowDepth;
        Glow(glow, quality, GlowSide);
    }

    /// <summary>The ground of a card.</summary>
    public static string GetQualityBg(int quality) => quality switch
    {
        1 => "img_sj_kpzxcd_lv",
        2 => "img_sj_kpzxcd_lan",
        3 => "img_sj_kpzxcd_huang",
        4 => "img_sj_kpzxcd_hong",
        _ => "",
    };

    /// <summary>The quality in which a kind of reward is shown.</summary>
    public static int type2qua(int type) => type switch { 1 or 3 => 1, 2 or 6 => 3, 4 or 5 => 5, _ => 0 };

    /// <summary>The quality back from the prefix of a glow's frames.</summary>
    public static int GetItemQuality(string effect) => char.IsAsciiDigit(effect[^2]) ? effect[^2] - '1' : 1;

    public static Colour GetLabelColor(int quality, bool light) => ColorFormatHelper.GetRBGColorByQuality(quality, light, false);

    public static string GetEffectLabelColor(int quality) => ColorFormatHelper.GetHexColorByQuality(quality, false, false);

    public static string GetEffectItemLabelColor(int quality) => ColorFormatHelper.GetItemHexColorByQuality(quality, false, false);

    public static int GetEffectLabelColorInt(int quality) => SceneNameColour.Read(Global.GetGlobalConfig("ITEM_NAME_COLOR_" + quality));

    /// <summary>For scripts that still ask.</summary>
    public string GetQualityEffectColor() => "";

    private static void Glow(Sprite sprite, int quality, int side)
    {
        (sprite.Atlas, sprite.Width, sprite.Height) = (UIMsgReceive.ItemEffects, side, side);
        sprite.Node.Need<QXFrameAnimation>().ChangeAnimation(GetEffectColor(quality) + "_", 0, LastGlowFrame, GlowFrameTime);
    }
}
