namespace Lantern;

/// <summary>A value of a hidden weapon, and what it would gain or lose.</summary>
public sealed partial class hiddenWeaponAttriItemView : Component
{
    internal const string Better = "img_jiantou3", Worse = "img_jiantou4";

    public string color = "[705446]", gree = "[367B3A]", red = "[B73527]";

    public void SetUI(int type, long value, long add)
    {
        type_lbl.Text = $"{color}{Global.GetDBAttriTypeName(type, false)}  {Global.GetAttributeNum(type, value)}";
        add_lbl.Node.SetActive(add != 0);
        arrow_spr.Node.SetActive(add != 0);
        if (add == 0) return;
        arrow_spr.SpriteName = add > 0 ? Better : Worse;
        add_lbl.Text = add > 0 ? $"{gree}+{add}" : $"{red}{-add}";
    }

    public void SetUI(string str)
    {
        type_lbl.Text = str;
        add_lbl.Node.SetActive(false);
        arrow_spr.Node.SetActive(false);
    }
}

/// <summary>What a set gives with so many weapons.</summary>
public sealed partial class refineAttriItemView : Component
{
    /// <param name="suitNum">0 under a line that names the number already.</param>
    public void SetInfo(int type, int value, int suitNum)
    {
        num_lbl.Text = Prefix(suitNum) + Global.GetDBAttriTypeName(type, false);
        value_lbl.Text = Global.GetAttributeNum(type, value);
    }

    public void SetInfo(int suitNum, string str)
    {
        num_lbl.Text = Prefix(suitNum);
        value_lbl.Text = str;
    }

    public void SetGrey(bool isGrey) => Global.SetGreyRecursively(Node, isGrey);

    public void SetPos(int x) => value_lbl.Node.QXSetX(x);

    private static string Prefix(int suitNum) => suitNum > 0 ? Global.GetTip("HIDDEN_WITH", suitNum) : "";
}

/// <summary>A set, with all that it gives. What he has too few weapons for is grey.</summary>
public sealed partial class refineSuitItemView : Component
{
    private const int Columns = 2, ColumnWidth = 300, LineHeight = 25;

    private int suitType;
    private int maxNum;

    public void SetInfo(int _suitType, Dictionary<int, Dictionary<int, int>> suitDic)
    {
        suitType = _suitType;
        var row = 0;
        foreach (var (weapons, values) in suitDic)
        {
            maxNum = weapons;
            var group = suitNum_go.Copy(refineAttri_tf);
            group.Name = weapons.ToString();
            group.LocalPosition = default;
            group.SetActive(true);
            foreach (var (i, value) in values.Index())
            {
                var line = refineAttriItem_pref.Copy(group);
                line.SetActive(true);
                line.LocalPosition = new(ColumnWidth * (i % Columns), -LineHeight * (row + i / Columns), 0);
                var view = line.Get<refineAttriItemView>()!;
                view.SetInfo(value.Key, value.Value, i == 0 ? weapons : 0);
                view.SetGrey(true);
            }
            row += Math.Max(1, (values.Count + Columns - 1) / Columns);
        }
        ShowName(0);
    }

    public void RefreshActive(int activeNum)
    {
        foreach (var group in refineAttri_tf.Children) Global.SetGreyRecursively(group, activeNum < group.Name.QXToInt());
        ShowName(activeNum);
    }

    private void ShowName(int weapons) => suitName_lbl.Text = $"{HiddenWeaponTexts.SetName(suitType)}{weapons}/{maxNum}";
}
