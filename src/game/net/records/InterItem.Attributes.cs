/*
 * Whole-number bonuses of an item, all 0 until filled; nothing here sums or checks them. Clone
 * copies them by value, so changing one on a copy leaves the source alone.
 */
namespace InterMsg;

/// <summary>What an item adds to its wearer.</summary>
public partial class InterItem
{
    public int addPower;
    public int addDefence;
    public int addMDefence;

    /// <summary>
    /// AC, MAC, DC, MC and SC come in pairs, a plain field and one ending in Max; whoever fills one
    /// has to fill the other too.
    /// </summary>
    public int mAddAC;
    public int mAddACMax;
    public int mAddMAC;
    public int mAddMACMax;
    public int mAddDC;
    public int mAddDCMax;
    public int mAddMC;
    public int mAddMCMax;
    public int mAddSC;
    public int mAddSCMax;
    public int mAddHp;
    public int mAddMp;

    public int mUpdAC;
    public int mUpdMAC;
    public int mUpdDC;
    public int mUpdMC;
    public int mUpdSC;

    public int mPAC;
    public int mPMAC;
    public int mPDC;
    public int mPMC;
    public int mPSC;
    public int mPAccuracy;
    public int mPDodge;
    public int mCritRate;

    public int mTalisman_level;
    public int mTalisman_exp;
    public int mTalisman_hp;
    public int mTalisman_ac;
    public int mTalisman_acm;
    public int mTalisman_mac;
    public int mTalisman_macm;
    public int mTalisman_dc;
    public int mTalisman_dcm;
    public int mTalisman_sc;
    public int mTalisman_scm;
    public int mTalisman_mc;
    public int mTalisman_mcm;
}
