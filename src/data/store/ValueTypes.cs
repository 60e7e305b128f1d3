namespace Lantern;

/// <summary>A pair of whole numbers: a cost, an attribute, a range or a place, as the column says.</summary>
public struct DBVector2(int key, int value)
{
    public int _key = key;
    public int _value = value;
}

/// <summary>An attribute id with a large amount.</summary>
public struct DBVectorL2(int key, long value)
{
    public int _key = key;
    public long _value = value;
}

/// <summary>A point on the ground of a map, x and z, or a size along them.</summary>
public struct DBVectorF2(float key, float value)
{
    public float _key = key;
    public float _value = value;
}

/// <summary>A threshold and its text.</summary>
public struct DBVector2S(int key, string value)
{
    public int _key = key;
    public string _value = value;
}

/// <summary>Often an item: id, count, and more than 0 for bound.</summary>
public struct DBVector3(int value_x, int value_y, int value_z)
{
    public int _value_x = value_x;
    public int _value_y = value_y;
    public int _value_z = value_z;
}

/// <summary>What a character gets or pays from one level to another, both included.</summary>
public class DBReward(int min_level, int max_level, DBVector3[] value)
{
    public int _min_level = min_level;
    public int _max_level = max_level;
    public DBVector3[] _value = value;
}

/// <summary>
/// Something that stands on a map: x, z and height (0: on the ground) in whole units, turned by whole degrees.
/// </summary>
public struct DBTfData(string name, DBVector3 pos, DBVector3 rot)
{
    public string _name = name;
    public DBVector3 _pos = pos;
    public DBVector3 _rot = rot;
}
