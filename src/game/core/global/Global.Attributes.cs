namespace Lantern;

public static partial class Global
{
    private const int AttackMin = 2;
    private const int AttackMax = 3;

    /// <summary>What an attribute is called. Both ends of the attack are just the attack unless their own names are wanted.</summary>
    public static string GetAttributeName(int type, bool addColor = false, int job = 0, bool jodType = false, bool show_selfName = false)
    {
        if (IsAttack(type) && !show_selfName) return Coloured(GetJobAttackType(job), addColor);
        if (JsonDB.Get_character_attributeDB(type) is { } row) return Coloured(row._name, addColor);
        LoggerHelper.Debug($"Global.GetAttributeNameWithSpace找不到属性，type:{type},job:{job}");
        return "";
    }

    public static string GetAttributeNameWithSpace(int type, bool addColor, int job, bool has_space, bool show_selfName = false)
    {
        var name = GetAttributeName(type, false, job, false, show_selfName);
        return Coloured(has_space ? StringHelper.AddAttributeNameWithSpace(name) : name, addColor);
    }

    /// <summary>The value of an attribute: a whole number, or a percentage that is kept in hundredths.</summary>
    public static string GetAttributeNum(int type, double number, bool addColor = false, int decimalNum = 2)
    {
        if (JsonDB.Get_character_attributeDB(type) is not { } row)
        {
            LoggerHelper.Debug($"1没有找到{type}over");
            return "";
        }
        var text = row._show_percent == 1
            ? (number / 100).ToString(decimalNum == 1 ? "0.0#" : "0.00#") + "%"
            : ((long)Math.Round(number)).ToString();
        return addColor ? ColorFormatHelper.GetAttrValueColorHex() + text + "[-]" : text;
    }

    public static string GetCommonAttrDesc(int attr_key, double attr_value, bool add_color) =>
        GetAttributeNameWithSpace(attr_key, add_color, 0, false) + " " + GetAttributeNum(attr_key, attr_value, add_color);

    public static string GetJobAttackType(int job) => GetTip("I_R_attack");

    /// <summary>What a set of attributes is worth in a fight.</summary>
    public static long ComputeFightByAttri(Dictionary<int, long> attris)
    {
        var power = 0d;
        foreach (var (type, value) in attris) power += value * (JsonDB.Get_character_attributeDB(type)?._rate ?? 0);
        // The server counts in single precision too.
        return (long)(float)power;
    }

    /// <summary>By the order in which attributes are shown; those without a row come first.</summary>
    public static int SorAttriList(DBVectorL2 left, DBVectorL2 right) => SortOf(left._key).CompareTo(SortOf(right._key));

    /// <summary>A node name that sorts by number: 0123_.</summary>
    public static string GetSortName(int index) => $"{index:0000}_";

    public static string GetAttrSortName(int type) => GetSortName(SortOf(type));

    private static bool IsAttack(int type) => type is AttackMin or AttackMax;

    private static int SortOf(int type) => JsonDB.Get_character_attributeDB(type)?._sort ?? 0;

    private static string Coloured(string name, bool wanted) =>
        wanted ? ColorFormatHelper.GetAttrTypeColorHex() + name + "[-]" : name;
}
