namespace InterMsg;

/// <summary>The attributes of a player who is looked at, by name.</summary>
public partial class cResInfoPlayer
{
    public long? vitality => Attribute(1);
    public int? mAttackMin => (int?)Attribute(2);
    public int? mAttackMax => (int?)Attribute(3);
    public int? mAC => (int?)Attribute(4);
    public int? mMAC => (int?)Attribute(5);
    public int? mAccuracy => (int?)Attribute(6);
    public int? mDodge => (int?)Attribute(7);
    public int? mCritRate => (int?)Attribute(8);
    public int? anti_crit_rate => (int?)Attribute(9);
    public int? crit_dmg_rate => (int?)Attribute(10);
    public int? anti_crit_dmg_rate => (int?)Attribute(11);
    public int? dmg_reduce_rate => (int?)Attribute(12);
    public int? mArmor_penetration => (int?)Attribute(13);
    public int? mWalkSpeed_0 => (int?)Attribute(14);
    public int? attack_speed_0 => (int?)Attribute(15);
    public int? mCrit_rate => (int?)Attribute(16);
    public int? mResist_crit_rate => (int?)Attribute(17);
    public int? mSmite_power => (int?)Attribute(18);
    public int? mSmite_resist => (int?)Attribute(19);
    public int? mHarm_bounce => (int?)Attribute(20);
    public int? mSuck_blood_rate => (int?)Attribute(21);
    public int? mWA => (int?)Attribute(22);
    public int? mWAR => (int?)Attribute(23);
    public int? mFA => (int?)Attribute(24);
    public int? mFAR => (int?)Attribute(25);
    public int? mTA => (int?)Attribute(26);
    public int? mTAR => (int?)Attribute(27);
    public int? sacred_dmg => (int?)Attribute(28);
    public int? mCorrosion_rate => (int?)Attribute(29);
    public int? mAtkAdd => (int?)Attribute(30);
    public int? mAtkMinus => (int?)Attribute(31);
    public int? mAtk => (int?)Attribute(32);
    public int? mEAtk => (int?)Attribute(33);
    public int? mEResi => (int?)Attribute(34);
    public int? mMaxHp => (int?)Attribute(10000);
    public int? mMaxMp => (int?)Attribute(10001);

    /// <summary>Null when the server did not send it.</summary>
    private long? Attribute(int code) =>
        Array.Find(longAttributes, attribute => attribute.attrId == code)?.value
        ?? Array.Find(attributes, attribute => attribute.attrId == code)?.value;
}
