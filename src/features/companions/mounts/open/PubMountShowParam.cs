namespace Lantern;

/// <summary>Where the block with the player's mount stands. Only place and scene are read here; the rest is for scripts.</summary>
public partial class PubMountShowParam(
    Node? parent, int modelId, string mName, int lv, PlayerSystemDef? def, int pos, bool showModelBg, bool showDown, bool showTop)
{
    public Node? parent = parent;
    public int modelId = modelId;

    /// <summary>0 puts it onto the middle of its parent.</summary>
    public int pos = pos;
    public bool showModelBg = showModelBg;
    public bool showDown = showDown;
    public bool showTop = showTop;
    public bool showEquip = true;
    public int downType;
    public string mName = mName;
    public int lv = lv;
    public PlayerSystemDef? def = def;

    /// <summary>The painting behind it.</summary>
    public string scene = "scene-clouds";
}

/// <summary>The same for the mount of another player.</summary>
public partial class PubViewMountShowParam(
    Node? parent, int modelId, string mName, int lv, PlayerSystemDef? def, int pos, bool showModelBg, bool showDown, bool showTop)
    : PubMountShowParam(parent, modelId, mName, lv, def, pos, showModelBg, showDown, showTop);
