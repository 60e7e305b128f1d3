using Lantern;

namespace GodPowerEquip;

/// <summary>Whose gear the panel shows.</summary>
public enum GodPowerUIType
{
    Main = 1,
    Other = 2,
}

/// <summary>The name of a suit of all ten parts, and how many of them it takes.</summary>
public sealed record PhaseGradeSuitData(int pahseGrade, string suitName, int needNum);

/// <summary>A place for a piece in the panel.</summary>
public sealed class GodPowerEquipPosData(Node place)
{
    public Node itemParent = place;
    public PubItemView? pubItemData;
    public Label posNameLbl = place.Part("posName").Get<Label>()!;
    public Label strLvLbl = place.Part("strLv").Get<Label>()!;
    public Node dressBtn = place.Part("dressBtn");
    public Node betterBtn = place.Part("betterBtn");

    /// <summary>The piece that is worn there; 0 for none.</summary>
    public int itemID;
    public int strLevel;

    /// <summary>The best piece in the bag that fits here.</summary>
    public InterItem? betterEquipItem;

    public itemdefDB? Row => itemID == 0 ? null : JsonDB.Get_itemdefDB(itemID);
}
