namespace Lantern;

/// <summary>One step of a growth system: what it costs, what it gives, and which step comes next.</summary>
public sealed class PlayerSystemDef(int key)
{
    public int key = key;
    public int id;
    public string name = "";

    /// <summary>All steps of a grade share <c>key / 100</c>.</summary>
    public int grade;
    public int star;
    public int avata;
    public int modeid;

    /// <summary>Without a step of that key the system is complete.</summary>
    public int next_id;
    public int uplevel;
    public int reach_bless;
    public int max_bless;
    public int counttime;
    public int upgrade_rate;
    public int siglevalue;
    public int features;

    // Pills that may be taken, and how many of them
    public int item1ID;
    public int item1Max;
    public int item2ID;
    public int item2Max;

    /// <summary>Spent on one advance.</summary>
    public int consumeID;
    public int consumeNum;

    // What reaching the grade gives
    public int gradeAwardItem1ID;
    public int gradeAwardItem1Num;
    public int gradeAwardItem2ID;
    public int gradeAwardItem2Num;

    /// <summary>Attribute to amount; none without a row of attributes.</summary>
    public Dictionary<int, int>? attributecolumn;

    public void SetJsonData(playersystem_lua_jsonDB row)
    {
        id = row._id;
        name = row._name;
        grade = id % 10000 / 100;
        star = row._star;
        avata = row._avata;
        modeid = row._modeid;
        next_id = row._next_id;
        uplevel = row._uplevel;
        reach_bless = row._reach_bless;
        max_bless = row._max_bless;
        counttime = row._counttime;
        upgrade_rate = row._upgrade_rate;
        siglevalue = row._siglevalue;
        SetDanUse(row._danuse);
        Setconsume(row._consume);
        SetGradeAwardItemInfo(row._award);
    }

    public void SetDanUse(string text)
    {
        if (CellPair.AllOf(text).ToArray() is not [var first, var second, ..]) return;
        (item1ID, item1Max) = first;
        (item2ID, item2Max) = second;
    }

    public void Setconsume(string text)
    {
        if (StringHelper.SplitString(text, ';') is [var item, var count, ..]) (consumeID, consumeNum) = (item.QXToInt(), count.QXToInt());
    }

    public void SetGradeAwardItemInfo(string text)
    {
        if (CellPair.AllOf(text).ToArray() is not [var first, var second, ..]) return;
        (gradeAwardItem1ID, gradeAwardItem1Num) = first;
        (gradeAwardItem2ID, gradeAwardItem2Num) = second;
    }

    public void SetPlayerSystemDef2(playersystem_attri_csv_jsonDB row)
    {
        if (row._attributecolumn.Length > 0) Setcolumn(row._attributecolumn);
        features = row._features;
    }

    public void Setcolumn(string text)
    {
        attributecolumn = [];
        foreach (var part in StringHelper.SplitString(text, '|'))
        {
            if (StringHelper.SplitString(part, ';') is [var code, var value, ..]) attributecolumn[code.QXToInt()] = value.QXToInt();
            else LoggerHelper.Error("属性配置格式出错: " + part);
        }
    }
}
