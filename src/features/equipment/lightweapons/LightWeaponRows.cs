namespace Lantern;

/// <summary>How the panels show what the tables say about light weapons and their inscriptions.</summary>
internal static class LightWeaponRows
{
    /// <summary>The picture for the player's school; empty without one.</summary>
    public static string Icon(lightWeaponCfgDB row)
    {
        var icons = row._lightWeapon_icon.Split('|').Select(entry => entry.Split(';'));
        return icons.FirstOrDefault(icon => icon.Length > 1 && icon[0].QXToInt() == My.Character.mJob)?[1] ?? "";
    }

    /// <summary>The next step is within reach: its first material is there.</summary>
    public static bool CanStep(int weapon, int step) =>
        LightWeaponRules.Step(weapon, step) is { _next_step: > 0, _consume: [var cost, ..] }
        && InterItemDef.GetItemNumInBag(cost._key) >= cost._value;

    /// <summary>A line for each attribute of an inscription.</summary>
    public static string Lines(lightWeaponInscriptionDB row) => string.Join('\n', row._attr.Select(pair =>
        $"{Global.GetDBAttriTypeName(pair._key, false)} +{Global.GetAttributeNum(pair._key, pair._value)}"));

    /// <summary>In the colour of its quality.</summary>
    public static string? Name(int item) =>
        JsonDB.Get_itemdefDB(item) is { } row ? ColorFormatHelper.GetHexColorByQuality(row._quality, false, true) + row._name : null;
}
