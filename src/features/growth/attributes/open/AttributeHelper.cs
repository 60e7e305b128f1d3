using Lantern;

namespace AttributeSpace;

/// <summary>Fills the lines of an <see cref="AttributeData"/>; those that its layout lacks are passed over.</summary>
public sealed class AttributeHelper(AttributeData attribute)
{
    public readonly AttributeData attribute = attribute;

    /// <summary>From the weakest blow to the hardest.</summary>
    public static string AttackRange(InterGhost who) => $"{who.mAttackMin + who.mAtk}-{who.mAttackMax + who.mAtk}";

    public static string Speed(InterGhost who) => ((int)Player3DMoveUtil.ConvertMainMoveSpeed(who.mWalkSpeed)).ToString();

    public static string NameOf(int kind) => Global.GetAttributeNameWithSpace(kind, false, 0, false);

    /// <summary>A guild or a mate, or the word for having none.</summary>
    public static string NameOrNone(string? name) =>
        string.IsNullOrEmpty(name) ? Global.GetTip("A_H_11413") : StringHelper.GetShortName(name)!;

    public void UpdateAttribute()
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } me) return;
        var page = attribute;
        var (nameColour, valueColour) = (ColorFormatHelper.GetAttrTypeColorHex(), ColorFormatHelper.GetAttrValueColorHex());
        ShowCommon(me, StringHelper.AddAttributeNameWithSpace(Global.GetJobAttackType(me.mJob)), Line);
        Line(page.dodgeType, NameOf(UtilAttriType.DodgeRate), page.dodgeLabel, me.mDodge.ToString());
        Kind(page.critAddType, UtilAttriType.CriticalHit, page.critAddLabel, me.crit_dmg_rate);
        Kind(page.critCutType, UtilAttriType.CriticalDef, page.critCutLabel, me.anti_crit_dmg_rate);
        ShowIdentity(me);

        void Line(Label? type, string name, Label? label, string value) => Plain(type, nameColour + name, label, valueColour + value);

        void Kind(Label? type, int kind, Label? label, int value) => Line(type, NameOf(kind), label, Global.GetAttributeNum(kind, value));
    }

    public void UpdateOtherAttribute(InterGhost? ig)
    {
        if (ig is not null) ShowCommon(ig, Global.GetDBAttriTypeNameOtherPlayer(UtilAttriType.BasicAttack, true, ig), Plain);
    }

    private static void Plain(Label? type, string name, Label? label, string value)
    {
        Write(type, name);
        Write(label, value);
    }

    private static void Write(Label? label, string? text)
    {
        if (label) label.Text = text ?? "";
    }

    private void ShowCommon(InterGhost who, string attack, Action<Label?, string, Label?, string> line)
    {
        var page = attribute;
        page.playerShowData.OrNull()?.SetPower(who.mAllce);
        line(page.atkType, attack, page.atkLabel, AttackRange(who));
        line(page.defenceType, NameOf(UtilAttriType.PhysicalDefense), page.defenceLabel, who.mAC.ToString());
        line(page.magicDefenceType, NameOf(UtilAttriType.MagicDefense), page.magicDefenceLabel, who.mMAC.ToString());
        line(page.hpType, NameOf(UtilAttriType.Life), page.hpLabel, who.mMaxHp.ToString());
        line(page.speedType, NameOf(UtilAttriType.MoveSpeed), page.speedLabel, Speed(who));
    }

    private void ShowIdentity(InterCharacter me)
    {
        var page = attribute;
        Write(page.nameLabel, StringHelper.GetShortName(me.mName));
        Write(page.levelLabel, Global.GetTotalLevelString(me.mLevel, false, false, false));
        Write(page.guildLabel, NameOrNone(me.mGuildName));
        Write(page.roleCountry_lbl, JsonDB.Get_country_baseDB(me.mNation)?._name);
        Write(page.roleJob_lbl, StringHelper.GetRoleJobName(me.mJob));
        Write(page.roleID_lbl, me.roleID.ToString());
        if (page.icon) Icon.Set(page.icon, Global.GetSelfHeadIconName(false));
    }
}
