namespace Lantern;

/// <summary>
/// All configuration data in one object: a list of rows for each table, and tables without row classes in
/// <see cref="newJson"/>. Goes into the store once, at the start.
/// </summary>
public partial class ClientConfigDB
{
    /// <summary>Column names of the tables in <see cref="newJson"/>; a cell is found by the place of its column here.</summary>
    public List<string> newJsonKeysList = [];

    public ClientConfigDBDictSerializableDictionary newJson = [];

    /// <summary>Appends a pair to the table whose pair class has this name.</summary>
    public void AddToList(string name, object param)
    {
        if (JsonDB.Tables.FirstOrDefault(table => table.PairName == name) is { } table) table.Append(this, param);
        else JsonDB.Error("找不到对应的类: " + name);
    }
}

/// <summary>Table, row, column number, text.</summary>
public class ClientConfigDBDictSerializableDictionary : Dictionary<string, ItemDBDictSerializableDictionary>;

public class ItemDBDictSerializableDictionary : Dictionary<string, DetailDBDictSerializableDictionary>;

public class DetailDBDictSerializableDictionary : Dictionary<int, string>;

/// <summary>The same tables by column name.</summary>
public class ClientConfigData
{
    public ClientConfigDictSerializableDictionary data = [];
}

public class ClientConfigDictSerializableDictionary : Dictionary<string, ItemDictSerializableDictionary>;

public class ItemDictSerializableDictionary : Dictionary<string, DetailDictSerializableDictionary>;

public class DetailDictSerializableDictionary : Dictionary<string, string>;
