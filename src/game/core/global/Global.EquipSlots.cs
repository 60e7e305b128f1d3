namespace Lantern;

public static partial class Global
{
    /// <summary>Holds no piece: it shows the talisman of the civil rank.</summary>
    private const int Talisman = -28;

    private static readonly Dictionary<int, (string Sprite, string? NameKey)> EquipSlots = new()
    {
        [UtilEquipPos.Weapon] = ("img_tubiao2", "G_10445"),
        [UtilEquipPos.Cloth] = ("img_tubiao4", "G_10447"),
        [UtilEquipPos.Helmet] = ("img_tubiao1", "G_10446"),
        [UtilEquipPos.Bracelet] = ("img_tubiao5", "G_10449"),
        [UtilEquipPos.Necklace] = ("img_tubiao3", "G_10448"),
        [UtilEquipPos.Belt] = ("img_tubiao6", "G_10450"),
        [UtilEquipPos.Shoe] = ("img_tubiao8", "G_10452"),
        [UtilEquipPos.LegProtection] = ("img_tubiao7", "G_10451"),
        [UtilEquipPos.Ring] = ("img_tubiao9", "G_10453"),
        [UtilEquipPos.JadePendant] = ("img_tubiao6", null),
        [UtilEquipPos.Deputy] = ("img_tubiao11", null),
        [UtilEquipPos.Cape] = ("img_tubiao10", null),
        [UtilEquipPos.HorseReins] = ("220010", null),
        [UtilEquipPos.HorseSaddle] = ("230010", null),
        [UtilEquipPos.HorseStirrup] = ("240010", null),
        [UtilEquipPos.HorseShoe] = ("250010", null),
        [UtilEquipPos.HorseWhip] = ("260010", null),
        [UtilEquipPos.Mask] = ("img_tubiao10", null),
        [Talisman] = ("img_tubiao11", "G_10423"),
    };

    /// <summary>Places that no piece uses any more, though old ones may still lie there.</summary>
    private static readonly Dictionary<int, (string Sprite, string NameKey)> FormerEquipSlots = new()
    {
        [-34] = ("img_tubiao12", "G_10455"),
        [-20] = ("img_tubiao10", "G_10454"),
    };

    private static readonly (int[] Places, string Prefix, int First)[] GrowthSlotNames =
    [
        (EquipUtil.horseEquipPos, "F_S_E_P_", 1),
        (EquipUtil.wingEquipPos, "W_S_P_", 2),
        (EquipUtil.fazhenEquipPos, "P&F_Z_S_P&", 2),
        (EquipUtil.traceEquipPos, "P&T_S_P&", 5),
        (EquipUtil.jadeEquipPos, "P&H_H_S_P&", 2),
        (EquipUtil.cloakEquipPos, "P&H_D_S_P&", 2),
        (EquipUtil.trumpEquipPos, "G_", 10495),
    ];

    /// <summary>The picture of an empty place.</summary>
    public static string GetEquipPosDefaultSpriteName(int Pos)
    {
        if (EquipSlots.TryGetValue(Pos, out var slot)) return slot.Sprite;
        LoggerHelper.Error("不存在pos   --> " + Pos);
        if (FormerEquipSlots.TryGetValue(Pos, out var former)) return former.Sprite;
        LoggerHelper.Error("不存在pos   --> " + Pos);
        return "";
    }

    public static string GetEquipPosDefaultLabelName(int pos)
    {
        var key = FormerEquipSlots.TryGetValue(pos, out var former) ? former.NameKey : EquipSlots.GetValueOrDefault(pos).NameKey;
        return key is null ? "" : GetTip(key);
    }

    /// <summary>The name of a place for the equipment of mounts, wings and the other growth systems.</summary>
    public static string GetFourSystemEquipNameByPos(int pos)
    {
        foreach (var (places, prefix, first) in GrowthSlotNames)
        {
            var index = Array.IndexOf(places, pos);
            if (index >= 0) return GetTip(prefix + (first + index));
        }
        return "";
    }
}
