namespace Lantern;

public sealed partial class UIMsgReceive
{
    /// <summary>One row of an attribute list; carries a <see cref="CommonSingleAttrItemData"/>.</summary>
    public Node? commonSingleAttrPrefab
    {
        get => BuiltIn(ref field, "Start/CommonSingleAttr");
        set;
    }

    /// <summary>The frames of qualities and their glows.</summary>
    public static SpriteAtlas ItemEffects => Global.AtlasDic.GetValueOrDefault("ItemQuaA1") ?? SpriteAtlas.Common;

    public SpriteAtlas Res_ItemEffect => ItemEffects;

    /// <summary>Effects of the interface hang below it.</summary>
    public Node? uiEffectPanel;

    /// <summary>The same for effects that belong to the scene.</summary>
    public Node? sceneEffectPanel;

    /// <summary>Came with the page that is shown.</summary>
    public UIEffectNode? mUIEffectNode;
}
