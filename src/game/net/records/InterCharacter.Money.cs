/*
 * Holds the character's balances and scores as plain fields that start at 0; nothing here checks a
 * range or announces a change.
 */
namespace InterMsg;

/// <summary>Currencies and points.</summary>
public partial class InterCharacter
{
    public int mGoldBind;
    public int mDiamond;
    public int mDiamondBind;
    public int mYinzi;
    public int mSkillPotential;
    public int mCourage;
    public int mHonor;
    public int mConsignGameMoney;
    public int mConsignVcoin;
    public int mBangGong;
    public int mHuntingIntegrate;
    public int mGangMoney;
    public int mGangConstruction;
    public int mShengWang;
    public int mGongXun;
    public int mAchievePoint;
    public int mBossTreasureScore;
    public int mGodPowerScore;
    public int mSpiritValue;
    public int mBloodValue;
    public int mRedPacketIntegral;
    public int mDragonSuol;
    public int mDragonCrystal;
    public int mGnosisValue;
    public int mFashionClothCoin;
    public int mAnchorScore;
    public int mBlueDiamond;
    public int mDiamondTreasureHuntScore;
    public int mEquipTreasureHuntScore;
    /// <summary>
    /// The only long among these fields: putting it into an int needs a cast, which cannot hold
    /// values above 2147483647.
    /// </summary>
    public long mDragonGodValue;
    public int FashionTreasureScore;
    public int mCashPoint;
}
