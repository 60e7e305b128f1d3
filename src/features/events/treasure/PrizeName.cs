namespace Lantern;

internal static class PrizeName
{
    /// <summary>In the colour of its quality, which goes on until the text ends it.</summary>
    public static string Of(itemdefDB row) => EquipUtil.GetEffectLabelColor(row._quality) + row._name;
}
