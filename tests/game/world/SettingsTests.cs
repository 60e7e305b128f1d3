/*
 * Loads the 3D settings through Setting3DStatic and compares its static fields with what lies in
 * the preferences. Store and machine are static too, so the constructor begins with an empty store
 * and Dispose puts the old machine back. A test first stores its preferences and then calls Start,
 * because LoadData is what carries them into the fields.
 */
using Lantern.Engine;

namespace Lantern.Tests.World;

public sealed class SettingsTests : IDisposable
{
    /// <summary>
    /// Remembered before a test begins, because Start replaces the machine for the whole process.
    /// </summary>
    private readonly IMachine machine = Application.Machine;

    public SettingsTests() => Preferences.Store = new MemoryPreferences();

    public void Dispose()
    {
        Scene.Clear();
        Application.Machine = machine;
        JsonDB.global_configDBDict.Clear();
        Preferences.Store = new MemoryPreferences();
    }

    [Theory]
    [InlineData(900, 1, true, true)]
    [InlineData(1500, 2, true, false)]
    [InlineData(2000, 3, false, false)]
    public void The_first_start_suits_the_computer(int memory, int quality, bool plainOthers, bool plainBodies)
    {
        Start(memory);
        Assert.Equal(quality, Setting3DStatic.mQualityLevel);
        Assert.Equal(
            (plainOthers, plainOthers, plainBodies, plainBodies),
            (Setting3DStatic.hideOtherName, Setting3DStatic.hideOtherSkillEffect, Setting3DStatic.hideOtherBodyEffect, Setting3DStatic.hideFlowerEffect));
        // The store was empty before, so LoadData itself must have written these defaults into it.
        Assert.Equal((1, 15, 1f), (Preferences.GetInt("Setting_Music"), Preferences.GetInt("Setting_Player_Value"), Preferences.GetFloat("Setting_Player_Value_BAR")));
    }

    [Fact]
    public void What_was_chosen_stays()
    {
        Preferences.SetInt("Setting_Quality", 1);
        Preferences.SetFloat("Setting_Music_Value", 0.2f);
        Preferences.SetInt("Setting_Raise_Dragon_Effect", 1);
        Preferences.SetInt("Setting3DHookLogicautoeathp", 0);
        Preferences.SetInt("Setting3DHookLogichookrange", 3);
        // With 2000 the first start already picks quality 3, so the 1 expected below can only come
        // from the store.
        Start(8000);
        Assert.Equal((1, 0.2f), (Setting3DStatic.mQualityLevel, Setting3DStatic.musicValue));
        Assert.Equal((true, false, true), (Setting3DStatic.hideOtherRaiseDragonEffect, Setting3DStatic.autoEatHP, Setting3DStatic.rangeMap));
    }

    [Theory]
    [InlineData(new[] { 0 }, "00000")]
    [InlineData(new[] { 1, 3 }, "10100")]
    [InlineData(new[] { 1, 2, 14 }, "11001")]
    public void The_server_keeps_what_is_broken_down(int[] kinds, string expected)
    {
        Setting3DStatic.ServerSetBreakdown([.. kinds]);
        var keys = new[] { "", "greenblue", "purple", "purplehufu", "orangehufu" };
        // The default of 9 would betray a key that was not written. Kind 1 sets the key without an
        // ending, 2 greenblue, 3 purple and 14 orangehufu, so 1, 2 and 14 give 11001.
        Assert.Equal(expected, string.Concat(keys.Select(key => Preferences.GetInt("Setting3DHookLogicbreakdown" + key, 9))));
        Setting3DStatic.LoadHookSetting();
        // Kind 1 comes back only when greenblue, the second digit, is on: 1 and 3 return as 3
        // alone, while 1, 2 and 14 return whole.
        Assert.Equal(kinds.Where(kind => kind != 1 || expected[1] == '1'), Setting3DStatic.RefreshAutoBreakDown());
    }

    private static void Start(int memory)
    {
        Application.Machine = new Desktop { Memory = memory };
        Setting3DStatic.LoadData();
    }
}
