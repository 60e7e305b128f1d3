namespace Lantern;

/// <summary>Where a <see cref="PubPlayerShowData"/> stands, and whom it shows.</summary>
public sealed class PubPlayerShowParam(Node? Parent, bool isMain, InterGhost? ig, int Pos, bool ShowModelBg, bool ShowDown, bool ShowTop)
{
    public Node? parent = Parent;
    public bool isMain = isMain;

    /// <summary>The other player; none for the player himself.</summary>
    public InterGhost? ig = ig;

    /// <summary>0 puts the block into the middle of its parent; anything else leaves it where it is.</summary>
    public int pos = Pos;
    public bool showModelBg = ShowModelBg;
    public bool showTop = ShowTop;
    public bool showEquip = true;

    // Carried for the callers; the block looks the same whatever they say.
    public bool showDown = ShowDown;
    public int downType;
}
