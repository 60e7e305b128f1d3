/*
 * Holds an object's attributes twice: by code in mAttriDic, and as typed fields for quick reading.
 * SetAttributes is the way in: it merges the two arrays of a message into a new dictionary, puts
 * that in place of the old one, and passes each entry to SetAttribute, which picks the field by
 * code. The current health and mana are not touched here, only their maxima, whose fields stand
 * with the rest of the class. A code without a field stays readable through mAttriDic.
 */
namespace InterMsg;

/// <summary>How strong it is.</summary>
public partial class InterGhost
{
    /// <summary>Every attribute that the server named, by its code; those below are copies.</summary>
    public Dictionary<int, long> mAttriDic = [];

    /// <summary>
    /// SetAttribute has no case for the fields from here to mRealm, so an attribute message leaves
    /// them as they are.
    /// </summary>
    public long mAllce;
    public long mNowExp;
    public long mMaxExp;
    public int mTalismanLevel;
    public int mForceLevel;
    public int mVein;
    public int mRealm;

    /// <summary>
    /// Fields from here to mEResi are copies made by SetAttribute. A value written straight into
    /// one does not reach mAttriDic, and the next message that names its code overwrites it.
    /// </summary>
    public long vitality;
    public long mAttackMin;
    public long mAttackMax;
    public int mAC;
    public int mMAC;
    public int mAccuracy;
    public int mDodge;
    public int mCritRate;
    public int anti_crit_rate;
    public int crit_dmg_rate;
    public int anti_crit_dmg_rate;
    public int dmg_reduce_rate;
    public int mArmor_penetration;
    public int mWalkSpeed_0;
    public int attack_speed_0;
    public int mCrit_rate;
    public int mResist_crit_rate;
    public int mSmite_power;
    public int mSmite_resist;
    public int mHarm_bounce;
    public int mSuck_blood_rate;
    public int mWA;
    public int mWAR;
    public int mFA;
    public int mFAR;
    public int mTA;
    public int mTAR;
    public int sacred_dmg;
    public int mCorrosion_rate;
    public int mAtkAdd;
    public int mAtkMinus;
    public int mAtk;
    public int mEAtk;
    public int mEResi;

    /// <summary>
    /// No code in SetAttribute leads to the fields from here on. Mind the near namesakes: code 14
    /// sets mWalkSpeed_0 and not mWalkSpeed, code 15 sets attack_speed_0 and not attack_speed.
    /// </summary>
    public int mWalkSpeed;
    public int attack_speed;
    public int mLuckyValue;
    public int mAnger;
    public int mAngerMax;
    public int mShenshi;
    public int mZhenqi;
    public int mMagicMax;
    public int mMaxAC;
    public int mMaxMAC;
    public int mMaxDC;
    public int mDC;
    public int mMaxMC;
    public int mMC;
    public int mMaxSC;
    public int mSC;
    public int power;
    public int denfence;
    public int magic_defence;
    public int reduce_defence_rate;
    public int anti_reduce_defence_rate;
    public int sacred_dmg_anti_rate;

    /// <summary>Takes over all attributes of a message and copies those that have a field of their own.</summary>
    public void SetAttributes(IntAttribute[] attributes, LongAttribute[] longAttributes)
    {
        // A fresh dictionary is filled first, so whoever still holds the earlier one does not see
        // it change halfway.
        var all = new Dictionary<int, long>();
        foreach (var attribute in attributes) all[attribute.attrId] = attribute.value;
        // Long values come second and win when both arrays name a code: 1 as int 500 and 1 as long
        // 9000 leaves 9000. Within one array the last entry wins.
        foreach (var attribute in longAttributes) all[attribute.attrId] = attribute.value;
        mAttriDic = all;
        // Only codes in this message are copied. One that is left out is gone from mAttriDic,
        // while its field keeps the value it had.
        foreach (var (code, value) in all) SetAttribute(code, value);
    }

    private void SetAttribute(int code, long value)
    {
        // Clamping keeps a large value at the edge of int where a bare cast would wrap: 3000000000
        // becomes 2147483647 and not -1294967296. The dictionary still holds the full number.
        var number = (int)Math.Clamp(value, int.MinValue, int.MaxValue);
        // An unknown code falls through without an error. A new attribute needs a field and a case
        // here, taking value for a long field and number for an int one.
        switch (code)
        {
            case 1: vitality = value; break;
            case 2: mAttackMin = value; break;
            case 3: mAttackMax = value; break;
            case 4: mAC = number; break;
            case 5: mMAC = number; break;
            case 6: mAccuracy = number; break;
            case 7: mDodge = number; break;
            // Code 8 and code 16 fill two different fields, mCritRate and mCrit_rate, whose names
            // differ only by an underscore and a capital.
            case 8: mCritRate = number; break;
            case 9: anti_crit_rate = number; break;
            case 10: crit_dmg_rate = number; break;
            case 11: anti_crit_dmg_rate = number; break;
            case 12: dmg_reduce_rate = number; break;
            case 13: mArmor_penetration = number; break;
            case 14: mWalkSpeed_0 = number; break;
            case 15: attack_speed_0 = number; break;
            case 16: mCrit_rate = number; break;
            case 17: mResist_crit_rate = number; break;
            case 18: mSmite_power = number; break;
            case 19: mSmite_resist = number; break;
            case 20: mHarm_bounce = number; break;
            case 21: mSuck_blood_rate = number; break;
            case 22: mWA = number; break;
            case 23: mWAR = number; break;
            case 24: mFA = number; break;
            case 25: mFAR = number; break;
            case 26: mTA = number; break;
            case 27: mTAR = number; break;
            case 28: sacred_dmg = number; break;
            case 29: mCorrosion_rate = number; break;
            case 30: mAtkAdd = number; break;
            case 31: mAtkMinus = number; break;
            case 32: mAtk = number; break;
            case 33: mEAtk = number; break;
            case 34: mEResi = number; break;
            // The maxima are long, so they take the unclamped value, as codes 1 to 3 do.
            case 10000: mMaxHp = value; break;
            case 10001: mMaxMp = value; break;
        }
    }
}
