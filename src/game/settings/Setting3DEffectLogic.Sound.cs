using Lantern;

namespace LogicLibrary;

public sealed partial class Setting3DEffectLogic
{
    /// <summary>Heard at once.</summary>
    public void SaveMusicSound()
    {
        if (loading) return;
        Keep(data.objGouMusic, Setting3DStatic.KEY_MUSIC_SETTING, ref Setting3DStatic.openMusic);
        Keep(data.objGouSound, Setting3DStatic.KEY_SOUND_SETTING, ref Setting3DStatic.openSound);
        Keep(data.barMusic, Setting3DStatic.KEY_MUSIC_VALUE_SETTING, ref Setting3DStatic.musicValue);
        Keep(data.barSound, Setting3DStatic.KEY_SOUND_VALUE_SETTING, ref Setting3DStatic.soundValue);
        if (Global.uiMsgReceive) Global.uiMsgReceive.SoundInit();
    }

    public void SavePeopleNum()
    {
        if (loading) return;
        Preferences.SetFloat(Setting3DStatic.KEY_PLAYER_VALUE_SETTING_BAR, data.barPeople.Value);
        Setting3DStatic.showPlayerNumber = (int)(data.barPeople.Value * Setting3DStatic.maxPlayerNumber);
        data.PBplayer.Text = Global.GetTip("S_DE_L_11008", Setting3DStatic.showPlayerNumber);
    }

    private void LoadSound()
    {
        // Bars tell when they are set, too.
        loading = true;
        data.objGouMusic.SetActive(Preferences.GetInt(Setting3DStatic.KEY_MUSIC_SETTING, 1) == 1);
        data.objGouSound.SetActive(Preferences.GetInt(Setting3DStatic.KEY_SOUND_SETTING, 1) == 1);
        data.barMusic.Value = Preferences.GetFloat(Setting3DStatic.KEY_MUSIC_VALUE_SETTING, 0.5f);
        data.barSound.Value = Preferences.GetFloat(Setting3DStatic.KEY_SOUND_VALUE_SETTING, 0.5f);
        data.barPeople.Value = Preferences.GetFloat(Setting3DStatic.KEY_PLAYER_VALUE_SETTING_BAR, 1);
        loading = false;
        SavePeopleNum();
    }

    private static void Keep(Node tick, string key, ref bool field) => Preferences.SetInt(key, Setting3DStatic.BoolToInt(field = tick.ActiveSelf));

    private static void Keep(Slider bar, string key, ref float field) => Preferences.SetFloat(key, field = bar.Value);
}
