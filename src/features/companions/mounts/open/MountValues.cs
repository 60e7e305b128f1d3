using Mount;

namespace Lantern;

/// <summary>What a mount has, as the own page and that about another player's mount show it.</summary>
public static class MountValues
{
    public const int Speed = 1006;

    /// <summary>A line for each attribute: what the mount has, what each level adds, and how much its owner gets.</summary>
    public static void Show(Grid grid, S_C_MountData mount)
    {
        var (growth, rates, extra) = (ByKey(mount.growthValList), ByKey(mount.conversionRateList), ByKey(mount.extraConversionRateList));
        var own = mount.attrList.Where(value => value.nKey != Speed && rates.ContainsKey(value.nKey)).OrderBy(value => value.nKey);
        Rows.Fill<MountValueView, attrKeyValue>(grid, grid.Node.Children[0], own, (line, value) =>
        {
            line.name_lbl.Text = Global.GetDBAttriTypeName(value.nKey, false);
            line.value_lbl.Text = Global.GetAttributeNum(value.nKey, value.nValue);
            line.growth_lbl.Text = growth.GetValueOrDefault(value.nKey).ToString();
            var more = extra.GetValueOrDefault(value.nKey);
            line.rate_lbl.Text = $"[E58B11]{Rate(rates[value.nKey])}[-]" + (more > 0 ? $"[5BA938] +{Rate(more)}[-]" : "");
        });
    }

    public static string SpeedOf(S_C_MountData mount)
    {
        var speed = mount.attrList.Find(value => value.nKey == Speed);
        return Global.GetAttributeNum(Speed, speed?.nValue ?? 0);
    }

    /// <summary>Hundredths of a percent.</summary>
    public static string Rate(long rate) => (rate / 100d).ToString("0.00#", System.Globalization.CultureInfo.InvariantCulture) + "%";

    /// <summary>How many stars the rates are worth.</summary>
    public static int RateStars(S_C_MountData mount)
    {
        var all = mount.conversionRateList.Aggregate(0L, (sum, rate) => sum + rate.nValue);
        return Global.SetMountRateStar(all) + 1;
    }

    public static int GrowthStars(S_C_MountData mount) => JsonDB.Get_MountAdvancedCfgDB(mount.nGrade * 1000 + mount.nStar)?._starNum ?? 2;

    /// <summary>The main bloodline; "none" while there is none.</summary>
    public static string MainLine(S_C_MountData mount)
    {
        if (mount.mainBlooblineInfo is not { nAttrType: > 0 } line) return Global.GetTip("F_A_P_L_10957");
        return RowOf(line) is { } row ? $"{row._name} · {QualityOf(line.nQuality)}" : "";
    }

    /// <summary>How pure a bloodline is.</summary>
    public static string QualityOf(int quality) => Global.GetTip(quality < 1 ? "p_10176" : "MOUNT_Q_" + quality);

    /// <summary>The row of a bloodline: its attribute and its quality, written one after the other.</summary>
    public static MountBloodlineCfgDB? RowOf(BloodlineNode? line) =>
        line is { nAttrType: > 0 } ? JsonDB.Get_MountBloodlineCfgDB($"{line.nAttrType}{line.nQuality}".QXToInt()) : null;

    private static Dictionary<int, long> ByKey(IEnumerable<attrKeyValue> values)
    {
        var byKey = new Dictionary<int, long>();
        foreach (var value in values) byKey[value.nKey] = value.nValue;
        return byKey;
    }
}

public sealed partial class MountValueView : Engine.Component;
