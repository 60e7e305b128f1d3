/*
 * Carries sound and player-number settings between the page, the stored preferences and the fields
 * the game reads. LoadSound fills the page while loading is true, which holds back the two save
 * methods that the bars call.
 */
using Lantern;
using static Lantern.Setting3DStatic;

namespace LogicLibrary;

public sealed partial class Setting3DEffectLogic
{
    /// <summary>Heard at once.</summary>
    public void SaveMusicSound()
    {
        // Without this, setting the music bar during LoadSound would store the sound bar before
        // its own value had been read.
        if (loading) return;
        Keep(data.objGouMusic, KEY_MUSIC_SETTING, ref openMusic);
        Keep(data.objGouSound, KEY_SOUND_SETTING, ref openSound);
        Keep(data.barMusic, KEY_MUSIC_VALUE_SETTING, ref musicValue);
        Keep(data.barSound, KEY_SOUND_VALUE_SETTING, ref soundValue);
        if (Global.uiMsgReceive) Global.uiMsgReceive.SoundInit();
    }

    public void SavePeopleNum()
    {
        if (loading) return;
        Preferences.SetFloat(KEY_PLAYER_VALUE_SETTING_BAR, data.barPeople.Value);
        // The cast cuts off the fraction: a bar at 0.5 with a maximum of 25 gives 12.
        showPlayerNumber = (int)(data.barPeople.Value * maxPlayerNumber);
        data.PBplayer.Text = Global.GetTip("S_DE_L_11008", showPlayerNumber);
    }

    private void LoadSound()
    {
        // Bars tell when they are set, too.
        loading = true;
        data.objGouMusic.SetActive(Preferences.GetInt(KEY_MUSIC_SETTING, 1) == 1);
        data.objGouSound.SetActive(Preferences.GetInt(KEY_SOUND_SETTING, 1) == 1);
        data.barMusic.Value = Preferences.GetFloat(KEY_MUSIC_VALUE_SETTING, 0.5f);
        data.barSound.Value = Preferences.GetFloat(KEY_SOUND_VALUE_SETTING, 0.5f);
        data.barPeople.Value = Preferences.GetFloat(KEY_PLAYER_VALUE_SETTING_BAR, 1);
        loading = false;
        // Must come after loading is false, or it would return before working out the number and
        // its text.
        SavePeopleNum();
    }

    private static void Keep(Node tick, string key, ref bool field)
    {
        field = tick.ActiveSelf;
        Preferences.SetInt(key, BoolToInt(field));
    }

    private static void Keep(Slider bar, string key, ref float field) => Preferences.SetFloat(key, field = bar.Value);
}
