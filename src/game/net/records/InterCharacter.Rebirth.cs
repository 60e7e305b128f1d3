/*
 * Holds the rebirth state, the points placed on each attribute and what one point adds. SetRebirth
 * overwrites nearly all of it by array index, so the order of the numbers is fixed. A shorter
 * array throws partway, with the earlier groups already set: with 20 numbers, the fields up to
 * index 17 are changed and the gains are not.
 */
namespace InterMsg;

/// <summary>Rebirth, and the points that it brings.</summary>
public partial class InterCharacter
{
    public int mRebornPropsPoint;
    public int mDCReb;
    public int mMCReb;
    public int mSCReb;
    public int mACReb;
    public int mMACReb;
    public int mAccuracyReb;
    public int mDodgeReb;
    public int mHPMAXReb;
    public int mMPMAXReb;
    public int mRebornSuccessProb;
    public int mGiftRebornTimes;
    public int mRemainRebornTimes;
    public int mRebornNeedGameMoney;
    public int mRebornNeedVCoin;
    /// <summary>
    /// This and mSpecialDead are not part of the 27 numbers; SetRebirth leaves them as they are.
    /// </summary>
    public int mRemainAliveTimes;
    public int mSpecialDead;
    public int mNeedLevel;
    public int mDownLevel;
    public int mAddAttrPoint;

    // What one point adds.
    public int IncrDCPoint = 17;
    public int IncrMCPoint = 20;
    public int IncrSCPoint = 20;
    public int IncrACPoint = 40;
    public int IncrMACPoint = 40;
    /// <summary>
    /// Starting values, good until SetRebirth. In its array, accuracy and dodge come after the two
    /// maxima, at 25 and 26, unlike the order here.
    /// </summary>
    public int IncrAccuracyPoint = 400;
    public int IncrDodgePoint = 1000;
    public int IncrHPMAXPoint = 10;
    public int IncrMPMAXPoint = 20;

    /// <summary>The 27 numbers of the server's notice, in its order.</summary>
    public void SetRebirth(int[] values)
    {
        (mRebornPropsPoint, mDCReb, mMCReb, mSCReb, mACReb, mMACReb) = (values[0], values[1], values[2], values[3], values[4], values[5]);
        (mAccuracyReb, mDodgeReb, mHPMAXReb, mMPMAXReb) = (values[6], values[7], values[8], values[9]);
        (mRebornSuccessProb, mGiftRebornTimes, mRemainRebornTimes) = (values[10], values[11], values[12]);
        (mRebornNeedGameMoney, mRebornNeedVCoin) = (values[13], values[14]);
        (mNeedLevel, mDownLevel, mAddAttrPoint) = (values[15], values[16], values[17]);
        (IncrDCPoint, IncrMCPoint, IncrSCPoint, IncrACPoint, IncrMACPoint) = (values[18], values[19], values[20], values[21], values[22]);
        (IncrHPMAXPoint, IncrMPMAXPoint, IncrAccuracyPoint, IncrDodgePoint) = (values[23], values[24], values[25], values[26]);
    }
}
