namespace InterMsg;

/// <summary>A general. Each value has its most beside it.</summary>
public partial class InterSlave
{
    public int nIndex;
    public int nLockState;
    public int nKey;
    public string strName = "";
    public int nType;
    public int nResID;
    public int nIconID;
    public int nPos;
    public int nLevel;
    public int nScore;
    public int nFSCount;
    public bool bIsBattle;
    public int nAtkType;
    public int nExp, nMaxExp;
    public int nGrowth, nMaxGrowth;

    public int nHp, nMaxHp;
    public int nAttackSpd, nMaxAttackSpd;
    public int nAttack, nMaxAttack;
    public int nDefence, nMaxDefence;
    public int nAccuracy, nMaxAccuracy;
    public int nDodge, nMaxDodge;
    public int nCrit, nMaxCrit;
    public int nAntiCrit, nMaxAntiCrit;
    public int nIgnoreDefenceRate;

    // What he adds to his master

    public int nAttrHp;
    public int nAttrAttackSpd;
    public int nAttrAttack;
    public int nAttrDefence;
    public int nAttrAccuracy;
    public int nAttrDodge;
    public int nAttrCrit;
    public int nAttrAntiCrit;

    public List<InterSlaveSkill> skillList = [];
}
