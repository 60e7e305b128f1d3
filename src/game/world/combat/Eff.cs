namespace Lantern;

/// <summary>One use of a skill, as its effect needs to know it: who, whom, where.</summary>
public sealed class Eff
{
    public int skill_type;
    public int skill_type2;
    public string skill_name = "";

    /// <summary>The ground point that was reported with the use.</summary>
    public float paramX;
    public float paramY;
    public int resID;
    public int turnDir;

    /// <summary>The one it is meant for; 0 for nobody.</summary>
    public uint paramID;
    public uint ownerID;
    public int godSkillAppearType = 1;
    public bool local;

    /// <summary>Where it goes when it is meant for nobody.</summary>
    public float emptyX;
    public float emptyY;
}

/// <summary>One use of a skill on its way through the character's movements to the server.</summary>
public sealed class UtilUseSkillParam
{
    /// <summary>Stands for a leap in place of a skill.</summary>
    public const int Leap = 99999999;

    /// <summary>The server has to be asked; off for what it told us itself.</summary>
    public bool isReq = true;
    public int skillType;

    /// <summary>Somebody pressed the button: the next blows of the row follow by themselves.</summary>
    public bool buttontrigger;

    /// <summary>0 for monsters and summons.</summary>
    public int job;
    public int gender;
    public float targetX;
    public float targetZ;
    public uint targetParam;
    public int angle;
    public bool onMount;
    public Eff? eff;

    /// <summary>Of a leap: "startX", "startY", "endX", "endY" and "type".</summary>
    public object? OtherParam;
}
