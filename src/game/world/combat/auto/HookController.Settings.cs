namespace Lantern;

/// <summary>What he may do by himself, as the player has ticked it.</summary>
public partial class HookController
{
    private const int Switches = 13;
    private const int SearchSwitch = 8;

    private static readonly string[] Colours = ["red", "white", "green", "blue", "purple", "orange"];

    /// <summary>1 for on. The first six are the <see cref="Colours"/> that he picks up, the ninth is that he looks for anybody.</summary>
    public readonly List<int> mHookSelectedList = [.. Enumerable.Repeat(1, Switches)];

    public bool CheckHookFlag(int index) => mHookSelectedList[index] == 1;

    /// <summary>Reads the switches again. What was never set is on.</summary>
    public void GetSettingData()
    {
        var picks = ReadSwitches(Colours);
        for (var i = 0; i < picks.Length; i++) mHookSelectedList[i] = picks[i];
        DisplayMap.mPickUpRed = CheckHookFlag(0);
        DisplayMap.mPickUpWhite = CheckHookFlag(1);
        DisplayMap.mPickUpGreen = CheckHookFlag(2);
        DisplayMap.mPickUpBlue = CheckHookFlag(3);
        DisplayMap.mPickUpPurple = CheckHookFlag(4);
        DisplayMap.mPickUpOrange = CheckHookFlag(5);
        DisplayMap.mPickUpPink = Preferences.GetInt(KEY_PRE + "pink", 1) == 1;

        var skills = ReadSwitches([.. Enumerable.Range(1, 8).Select(slot => "autoskill" + slot)]);
        DisplayMap.mSoulSkill1 = skills[0] == 1;
        DisplayMap.mSoulSkill2 = skills[1] == 1;
        DisplayMap.mSoulSkill3 = skills[2] == 1;
        DisplayMap.mSoulSkill4 = skills[3] == 1;
        DisplayMap.mSoulSkill5 = skills[4] == 1;
        DisplayMap.mSoulSkill6 = skills[5] == 1;
        DisplayMap.mSoulSkill7 = skills[6] == 1;
        DisplayMap.mSoulSkill8 = skills[7] == 1;
        ReadRange();
    }

    /// <summary>For scripts.</summary>
    public void GetSettingDataPickUp(bool haveIs) { }

    public void CloseHookUI() => GetSettingData();

    /// <summary>The first of them tells whether they were ever written.</summary>
    private static int[] ReadSwitches(string[] names)
    {
        if (!Preferences.HasKey(KEY_PRE + names[0]))
        {
            foreach (var name in names) Preferences.SetInt(KEY_PRE + name, 1);
        }
        return [.. names.Select(name => Preferences.GetInt(KEY_PRE + name))];
    }
}
