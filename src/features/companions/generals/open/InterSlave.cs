namespace InterMsg;

/// <summary>A general that somebody shows in the chat. Each value has its most beside it.</summary>
public partial class InterSlave
{
    public int nIndex;
    public int nLockState;
    public string? strName;
    public int nType;
    public int nScore;
    public int nResID;
    public int nLevel;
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
    public int nIconID;
    public int nKey;

    // What he adds to his master

    public int nAttrHp;
    public int nAttrAttackSpd;
    public int nAttrAttack;
    public int nAttrDefence;
    public int nAttrAccuracy;
    public int nAttrDodge;
    public int nAttrCrit;
    public int nAttrAntiCrit;
    public int nIgnoreDefenceRate;

    public List<InterSlaveSkill> skillList = [];
    public List<InterSlaveFeedInfo> feedList = [];

    /// <summary>The highest number while he stands nowhere.</summary>
    public int nPos = int.MaxValue;

    /// <summary>Skills and feeds are shared with the copy, their lists are not.</summary>
    public InterSlave CopySlave(InterSlave source)
    {
        var copy = (InterSlave)source.MemberwiseClone();
        (copy.skillList, copy.feedList) = ([.. source.skillList], [.. source.feedList]);
        return copy;
    }
}
