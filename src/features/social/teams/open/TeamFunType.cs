namespace Lantern;

/// <summary>What a team can be for, as menus hold it.</summary>
public sealed class TeamFunType
{
    public int small_type, big_type, small_type_index;
    public string big_type_name = "", name = "";
    public int min_level, min_compat, min_member, max_member, fb_index;
    public bool isShowSub;
    public int subNum;

    public static TeamFunType Of(Group_configDB row) => new()
    {
        small_type = row._small_type, name = row._name,
        big_type = row._big_type, big_type_name = row._big_type_name,
        small_type_index = row._small_type_index, fb_index = row._fb_index,
        min_level = row._min_level, min_compat = row._min_compat,
        min_member = row._min_member, max_member = row._max_member,
    };
}
