namespace Lantern;

/// <summary>What the player has set on this computer, whoever he plays. The panels change a field and its key together.</summary>
public static partial class Setting3DStatic
{
    public const string KEY_QUALITY_SETTING = "Setting_Quality";
    public const string KEY_MUSIC_SETTING = "Setting_Music";
    public const string KEY_MUSIC_VALUE_SETTING = "Setting_Music_Value";
    public const string KEY_SOUND_SETTING = "Setting_Sound";
    public const string KEY_SOUND_VALUE_SETTING = "Setting_Sound_Value";
    public const string KEY_PLAYER_VALUE_SETTING_BAR = "Setting_Player_Value_BAR";
    public const string KEY_PLAYER_VALUE_SETTING = "Setting_Player_Value";
    public const string KEY_HIDE_OTHER_TITLE = "Setting_Hide_Other_Title";
    public const string KEY_HIDE_OTHER_ATTENDANTS = "Setting_Hide_Other_Attendants";
    public const string KEY_HIDE_OTHER_NAME = "Setting_Hide_Other_Name";
    public const string KEY_HIDE_OTHER_SKILL_EFFECT = "Setting_Hide_Other_Skill_Effect";
    public const string KEY_HIDE_OTHER_BODY_EFFECT = "Setting_Hide_Other_Body_Effect";
    public const string KEY_HIDE_FLOWER_EFFECT = "Setting_Hide_Flower_Effect";
    public const string KEY_HIDE_SELF_TITLE = "Setting_Hide_Self_Title";
    public const string KEY_CAMERA_SIZE = "Setting_CAMERA_SIZE";
    public const string KEY_HIDE_RAISE_DRAGON_EFFECT = "Setting_Raise_Dragon_Effect";
    public const string KEY_PRE_HOOK = "Setting3DHookLogic";
    public const string KEY_PRE_NOTIFY = "Setting3DNotifyLogic";

    private static readonly StaticState Beginning;

    /// <summary>1 low, 2 middle, 3 high.</summary>
    public static int mQualityLevel
    {
        get;
        set
        {
            field = value;
            Fineness.Chosen = value switch { <= 1 => Fineness.Low, 2 => Fineness.Middle, _ => Fineness.High };
        }
    } = 2;

    public static bool openMusic = true;
    public static float musicValue = 0.5f;
    public static bool openSound = true;
    public static float soundValue = 0.5f;

    // Other players

    public static int maxPlayerNumber = 15;

    /// <summary>How many of them have a figure.</summary>
    public static int showPlayerNumber = 15;

    /// <summary>Stands where a name is hidden.</summary>
    public static string? OtherSpecialName;
    public static bool hideOtherTitle;
    public static bool hideOtherCountry;
    public static bool hideOtherName;
    public static bool hideOtherSkillEffect;
    public static bool hideOtherBodyEffect;
    public static bool hideOtherRaiseDragonEffect;
    public static bool hideFlowerEffect;

    /// <summary>Cloaks, pets, treasures and shine of other characters.</summary>
    public static bool hideOtherAttendants;
    public static bool hideSelfTtile;

    /// <summary>Whoever can be attacked is drawn, however many there are.</summary>
    public static bool showCanAttack;
    public static bool hideTitle;

    // For scripts

    public static bool hideOtherPlayer;
    public static bool hideMonster;
    public static bool hidePet;
    public static bool hideOnce;

    static Setting3DStatic()
    {
        Beginning = new StaticState(typeof(Setting3DStatic));
        Scene.Ended += Beginning.Restore;
    }

    /// <summary>Reads everything, before the game looks for updates.</summary>
    public static void LoadData()
    {
        CheckDefaultSetting();
        LoadEffectSetting();
        LoadHookSetting();
    }

    public static int BoolToInt(bool value) => value ? 1 : 0;

    /// <summary>For scripts: all that one hears.</summary>
    public static void UIMusicOpen(bool open)
    {
        openMusic = openSound = open;
        Preferences.SetInt(KEY_MUSIC_SETTING, BoolToInt(open));
        Preferences.SetInt(KEY_SOUND_SETTING, BoolToInt(open));
        if (Global.uiMsgReceive) Global.uiMsgReceive.SoundInit();
    }

    public static void OnUIEnterGame()
    {
        LoadLifeShare();
        TrySetDefaultNotify();
    }

    /// <summary>Once on each computer.</summary>
    public static void TrySetDefaultNotify()
    {
        const string Done = KEY_PRE_NOTIFY + "default";
        if (Preferences.HasKey(Done)) return;
        Preferences.SetString(Done, "1");
        SetDefaultNotify();
    }

    /// <summary>For scripts: reminders that are there from the beginning.</summary>
    public static void SetDefaultNotify() { }

    /// <summary>For scripts.</summary>
    public static void UIPingBi(bool hide) { }

    /// <summary>For scripts: called while the frame rate is poor.</summary>
    public static void HideEffect() { }

    private static bool IsOn(string key) => Preferences.GetInt(key) == 1;

    private static void Read(ref bool field, string key)
    {
        if (Preferences.HasKey(key)) field = IsOn(key);
    }

    /// <summary>What was never set gets a beginning that stays.</summary>
    private static void ReadOrWrite(ref bool field, string key, bool beginning)
    {
        field = Preferences.HasKey(key) ? IsOn(key) : beginning;
        Preferences.SetInt(key, BoolToInt(field));
    }
}
