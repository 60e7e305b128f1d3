namespace Lantern;

/// <summary>A small cell for one reward: icon, count, quality.</summary>
public partial class RewardItem : Component
{
    public string mName = "";
    public int mTypeID;
    public string mUrl = "";

    /// <summary>Nothing lies in it, and nothing is told of it.</summary>
    public bool isEmpty;

    public void AutoSetData(int typeID, string numberStr)
    {
        if (JsonDB.Get_itemdefDB(typeID) is not { } row) return;
        SetData(AssetsManager.data_GoodIconPath + row._icon_id, row._name, numberStr, row._item_id);
    }

    /// <summary>Some lists know the thing only by its name.</summary>
    public void AutoSetData(string url, string name, string numberStr)
    {
        var thing = JsonDB.itemdefDBDict.Values.FirstOrDefault(row => row._name == name);
        if (thing is not null) SetData(url, thing._name, numberStr, thing._item_id);
    }

    public void SetData(string url, string name, string num, int typeID)
    {
        isEmpty = false;
        NumLab.Node.QXShow();
        (mName, mTypeID, mUrl) = (name.ReplaceLineEndings("").Replace("\t", ""), typeID, url);
        Icon.Set(Img, url[(url.LastIndexOf('/') + 1)..]);
        SetNumber(num);
        mEffectSP.SpriteName = EquipUtil.GetQualityBgSprName(JsonDB.Get_itemdefDB(typeID)?._quality ?? 0);
    }

    public void SetNumber(string numberStr) => NumLab.Text = numberStr == "0" ? "" : CountText(numberStr.QXToInt());

    /// <summary>Where the language counts in ten thousands, 25000 is 2.5w and 150 million 1.5e.</summary>
    public static string CountText(int count) => count switch
    {
        < 10_000 => count.ToString(),
        _ when StringHelper.InThousands(count) is { } text => text,
        // From here on it would round to ten thousand times ten thousand.
        < 99_995_000 => FormattableString.Invariant($"{count / 10_000m:0.0}w"),
        _ => FormattableString.Invariant($"{count / 100_000_000m:0.0}e"),
    };

    public void ClearData() => Icon.Clear(Img);

    public void setEmpty()
    {
        isEmpty = true;
        ClearData();
        NumLab.Node.QXHide();
    }

    public void ShowItemTips()
    {
        if (!isEmpty && mTypeID > 0) GetItemEffect.Tell(mTypeID, true);
    }
}
