/*
 * Fills the popup with the sum of what the won beauties give, as told by the server. OnCreate
 * counts the beauties in the table and listens for the answer; Show then writes the power, the
 * attribute rows and how many of them are won.
 */
using BeautySystem;
using DataLibrary;

namespace Lantern;

/// <summary>What all beauties lend together.</summary>
public sealed partial class ShuXingZongView : Component
{
    public int meirenNum;
    public int nowmeirenNum;
    public List<sAttribute> sAttributes = [];

    /// <summary>The kinds of values that are listed.</summary>
    public List<int> showAtts = [];

    public void GetZhanLi(int _num) => zhanLiValue_lbl.Text = _num.ToString();

    public void CloseUIPanel() => Node.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        meirenNum = JsonDB.BeautyDBDict.Count;
        // Else it would lie among the lines of the next popup.
        CloseOutside.On(Node, null, CloseUIPanel);
        this.Listen<S_C_OpenAllData>(MeiRenViewData.ZongLanOpen_Data, Show);
    }

    private void Show(S_C_OpenAllData told)
    {
        (nowmeirenNum, sAttributes) = (told.unLockAllBeauty, told.attributeList);
        GetZhanLi(told.nAllCE);
        // The kinds come from the last upgrade row, where "1;2;5" would list kinds 1, 2 and 5. An
        // empty cell keeps the kinds listed before. Values of other kinds get no row.
        var listed = JsonDB.Beauty_UpGradeDBDict.Values.LastOrDefault()?._total_att_type;
        if (!string.IsNullOrEmpty(listed)) showAtts = [.. listed.Split(';').Select(type => type.QXToInt())];
        var values = sAttributes.Where(value => showAtts.Contains(value.key));
        Rows.Fill<ZongLanShuxItemView, sAttribute>(Shux_grid, ShuxItem, values, (row, value) => row.Init(value.key, value.value));
        shuXingScrollView.ResetPosition();
        meirenNum_label.Text = $"{nowmeirenNum}/{meirenNum}";
    }
}
