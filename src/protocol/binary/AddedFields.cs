namespace InterMsg;

// What the receiver adds to a message before others read it. None of it travels.

public partial class cNotifyUseSkill
{
    public string skill_name => "skill" + skill_type;
}

public partial class cNotifyPlayEffect
{
    public string skill_name => "skill" + skill_type;
}

public partial class cNotifyHPMPChange
{
    /// <summary>How much was won or lost; told only of the player and of what is his.</summary>
    public long? hp_change;
}

public partial class cNotifyCountDown
{
    /// <summary>When it began: seconds since the year 1.</summary>
    public long NowTime;
}

public partial class cNotifyVipChange
{
    /// <summary>Seconds of VIP since the login; nobody is given any that way.</summary>
    public int level => 0;
}

public partial class cNotifyDeleteMessages
{
    public int size => index.Length;
}

public partial class InterOutGroupPlayer
{
    public int m_state;
}

public partial class cResWalk
{
    /// <summary>The player himself, when the server moved him without being asked.</summary>
    public uint? srcid;

    public int? moveStep => step < 0 ? null : step;
}

public partial class cNotifyInjury
{
    /// <summary>When it lands, by the clock of the session.</summary>
    public long tttime;
}

public partial class cNotifyDie
{
    /// <summary>What life the dead still had.</summary>
    public long change;

    /// <summary>When the last blow lands, by the clock of the session.</summary>
    public long tttime;
}

public sealed partial class cResFriendChange
{
    /// <summary>He has whispered something that was not read yet.</summary>
    public bool isNew;
}
