using AttributeSpace;

namespace Lantern;

/// <summary>Everything about a character on one sheet: who he is, and every attribute that players may see.</summary>
public abstract class CharacterSheet : CustomBehavior
{
    private const int ValueX = 210, ValueWidth = 170;

    // From the layout.
    public Label job_lbl = null!, sex_lbl = null!, nation_lbl = null!, title_lbl = null!, pkNum_lbl = null!;
    public Label power_lbl = null!, lv_lbl = null!, boundry_lbl = null!, meridians_lbl = null!;
    public Label guild_lbl = null!, marry_lbl = null!, id_lbl = null!;
    public Grid attri_tf = null!;
    public Node attributeItem_pref = null!;

    /// <summary>In the order in which they are listed.</summary>
    public Dictionary<int, character_attributeDB> attriDic = [];

    /// <param name="attack">What his school calls its attack.</param>
    protected void Show(InterGhost who, int job, int sex, int title, string attack)
    {
        var none = Global.GetTip("A_H_11413");
        job_lbl.Text = StringHelper.GetRoleJobName(job);
        (id_lbl.Text, lv_lbl.Text, power_lbl.Text) = (who.roleID.ToString(), who.mLevel.ToString(), who.mAllce.ToString());
        boundry_lbl.Text = who.mRealm < 1 ? none : JsonDB.Get_realmDB(who.mRealm)?._big_realm_name ?? none;
        meridians_lbl.Text = Global.GetTip("VEIN_LV", "", who.mVein);
        title_lbl.Text = JsonDB.Get_titleDB(title)?._t_title ?? none;
        sex_lbl.Text = Global.GetSexString(sex);
        (guild_lbl.Text, marry_lbl.Text) = (AttributeHelper.NameOrNone(who.mGuildName), AttributeHelper.NameOrNone(who.mCoupleName));
        nation_lbl.Text = JsonDB.Get_country_baseDB(who.mNation)?._name ?? none;
        pkNum_lbl.Text = who.mPKValue.ToString();
        ListAttributes(who, attack);
    }

    private static bool IsAttack(int kind) => kind is UtilAttriType.AttackDown or UtilAttriType.AttackUp;

    private static string ValueOf(int kind, InterGhost who) => kind switch
    {
        UtilAttriType.AttackDown or UtilAttriType.AttackUp => AttributeHelper.AttackRange(who),
        UtilAttriType.AttackSpeed => Global.GetAttributeNum(kind, who.attack_speed),
        UtilAttriType.MoveSpeed => AttributeHelper.Speed(who),
        _ => Global.GetAttributeNum(kind, who.mAttriDic.GetValueOrDefault(kind)),
    };

    /// <summary>Both ends of the attack share a line.</summary>
    private void ListAttributes(InterGhost who, string attack)
    {
        attriDic = JsonDB.character_attributeDBDict.Values.OrderBy(row => row._sort).ToDictionary(row => row._id);
        var shown = attriDic.Values.Where(row => row._view != 0).DistinctBy(row => IsAttack(row._id) ? UtilAttriType.AttackDown : row._id);
        Rows.Fill<attributeItemData, character_attributeDB>(attri_tf, attributeItem_pref, shown, (line, row) =>
        {
            line.SetInfo(IsAttack(row._id) ? attack : row._name, ValueOf(row._id, who), 0, ValueWidth);
            line.SetPos(ValueX);
        });
    }
}
