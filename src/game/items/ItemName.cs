namespace Lantern;

public static class ItemName
{
    /// <summary>In the colour of its quality; empty for a type that does not exist.</summary>
    public static string Of(int typeId) =>
        JsonDB.Get_itemdefDB(typeId) is { } row ? $"{EquipUtil.GetEffectLabelColor(row._quality)}{row._name}[-]" : "";
}
