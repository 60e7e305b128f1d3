/*
 * Stores the hook page's ticks and range, then makes the running game read them again.
 */
using Lantern;

namespace LogicLibrary;

public sealed partial class Setting3DHookLogic
{
    public void Save()
    {
        foreach (var (name, tick) in ticks) Preferences.SetInt(KEY_PRE + name, Setting3DStatic.BoolToInt(tick.ActiveSelf));
        Preferences.SetInt(KEY_PRE + STRING_HOOKRANGE, data.selectRange);
        // Tells Load that there are stored choices, so it no longer falls back to the defaults.
        Preferences.SetInt(KEY_PRE + STRING_HASSETFIRST, 1);
        // Comes after the writing, so that it reads the new values.
        Setting3DStatic.LoadHookSetting();
        Setting3DStatic.RefreshAutoBreakDown();
        if (HookController.instance) HookController.instance.GetSettingData();
    }

    public void End()
    {
        Save();
        SkillUtil.RefreshAutoSkillSetting();
    }
}
