/*
 * Runs the settings page for quality, camera, sound and hidden players. Bind must come first, as
 * it ties the page's ticks to their keys, and Load then shows the stored state. LogicOnCheck
 * mostly flips ticks, and Save later reads them back into preferences and game fields and
 * announces the change. Camera steps are stored at once, and the shields change only when
 * ShowShield is called with the server's state.
 */
using Lantern;
using static Lantern.Setting3DStatic;

namespace LogicLibrary;

public sealed partial class Setting3DEffectLogic : SettingPageLogic
{
    private const int Qualities = 3;

    private Setting3DEffectView data = null!;
    private bool loading;

    // In the order of their steps

    private Node[] qualityMarks = [];
    private Node[] cameraMarks = [];

    /// <summary>By their kind, counted from 1.</summary>
    private Node[] shields = [];

    /// <summary>What of other players is hidden: the tick, its key, and where the game looks it up.</summary>
    private Dictionary<string, (Node Tick, string Key, Action<bool> Keep)> hides = [];

    public void Bind(Setting3DEffectView view)
    {
        data = view;
        qualityMarks = [view.objGouEffect1, view.objGouEffect2, view.objGouEffect3];
        // Index i belongs to QXDragRota.mSize[i], which both Load and SetCamera rely on.
        cameraMarks = [view.objGouCamera1, view.objGouCamera2, view.objGouCamera3];
        // The same order as the names in LogicOnCheck, and one below the kind that ShowShield
        // receives; change them together.
        shields = [view.zuduiFlag_go, view.haoyouFlag_go, view.bangpaiFlag_go, view.privateChatFlag_go];
        hides = new()
        {
            ["otherskilleff"] = (view.objGouOtherSkillEffect, KEY_HIDE_OTHER_SKILL_EFFECT, on => hideOtherSkillEffect = on),
            ["otherplayereff"] = (view.objGouOtherPlayerEff, KEY_HIDE_OTHER_BODY_EFFECT, on => hideOtherBodyEffect = on),
            ["otherraisedragoneff"] = (view.objRaiseDragon, KEY_HIDE_RAISE_DRAGON_EFFECT, on => hideOtherRaiseDragonEffect = on),
            ["otherflowereff"] = (view.objGouFlowerEff, KEY_HIDE_FLOWER_EFFECT, on => hideFlowerEffect = on),
            ["othersuicong"] = (view.objGouOtherSuiCong, KEY_HIDE_OTHER_ATTENDANTS, on => hideOtherAttendants = on),
        };
        ShowMode(view.model_spr);
    }

    public void Load()
    {
        // Must come before the hide ticks are read: it sets four of them by quality, and the
        // player's stored choices then replace these.
        SetQuality(mQualityLevel);
        LoadSound();
        foreach (var (tick, key, _) in hides.Values) tick.SetActive(Preferences.GetInt(key) == 1);
        var size = Preferences.GetFloat(KEY_CAMERA_SIZE, QXDragRota.mSize[1]);
        // Comparing floats exactly works because SetCamera stores a number out of this same table.
        // A size that is not in it leaves all marks off.
        for (var i = 0; i < cameraMarks.Length; i++) cameraMarks[i].SetActive(size == QXDragRota.mSize[i]);
    }

    public void OnEffect1() => SetQuality(1);

    public void OnEffect2() => SetQuality(2);

    public void OnEffect3() => SetQuality(3);

    public void OnCamera1() => SetCamera(1);

    public void OnCamera2() => SetCamera(2);

    public void OnCamera3() => SetCamera(3);

    public void LogicOnCheck(string name)
    {
        Global.OpenCloseSound();
        switch (name)
        {
            case "effect1": OnEffect1(); break;
            case "effect2": OnEffect2(); break;
            case "effect3": OnEffect3(); break;
            case "camera1": OnCamera1(); break;
            case "camera2": OnCamera2(); break;
            case "camera3": OnCamera3(); break;
            case "music": Flip(data.objGouMusic); break;
            case "sound": Flip(data.objGouSound); break;
            default:
                var shield = Array.IndexOf(["zudui", "haoyou", "bangpai", "privateChat"], name);
                // "haoyou" stands at index 1 and is sent as 2. The tick is not flipped here; it
                // waits for ShowShield.
                if (shield >= 0) ToServer.misc.SwitchShieldSetting(new() { nType = shield + 1 });
                else if (hides.TryGetValue(name, out var hide)) Flip(hide.Tick);
                break;
        }
    }

    /// <summary>The server keeps these.</summary>
    public void ShowShield(int kind, bool on)
    {
        if (kind >= 1 && kind <= shields.Length) shields[kind - 1].SetActive(on);
    }

    /// <param name="param">All as it was at first; false only reads what is stored.</param>
    public void LogicOnReset(bool param)
    {
        // With false these five values are kept, but the quality ticks, the camera and Save below
        // still run.
        if (param)
        {
            Preferences.SetInt(KEY_MUSIC_SETTING, 1);
            Preferences.SetInt(KEY_SOUND_SETTING, 1);
            Preferences.SetFloat(KEY_MUSIC_VALUE_SETTING, 0.5f);
            Preferences.SetFloat(KEY_SOUND_VALUE_SETTING, 0.5f);
            Preferences.SetFloat(KEY_PLAYER_VALUE_SETTING_BAR, 1);
        }
        LoadSound();
        DefauleSetting(true);
        SetQuality(mQualityLevel);
        // Step 2 is mSize[1], the size Load also takes when none is stored.
        SetCamera(2);
        Save();
    }

    public void Save()
    {
        SaveMusicSound();
        SavePeopleNum();
        // With the second mark lit the index is 1 and the quality 2. With none lit, -1 becomes 0
        // and the next line stores 1.
        var quality = Array.FindLastIndex(qualityMarks, mark => mark.ActiveSelf) + 1;
        Preferences.SetInt(KEY_QUALITY_SETTING, Math.Max(1, quality));
        Preferences.SetInt(KEY_PLAYER_VALUE_SETTING, showPlayerNumber);
        foreach (var (tick, key, keep) in hides.Values)
        {
            Preferences.SetInt(key, BoolToInt(tick.ActiveSelf));
            keep(tick.ActiveSelf);
        }
        // Sent last, so that listeners find the new values in the fields.
        foreach (var change in new[]
        {
            LocalMsgType.SETTING_PLAYER_ACTIVE, LocalMsgType.SETTING_TITLE_ACTIVE, LocalMsgType.SETTING_OTHER_NAME_ACTIVE,
            LocalMsgType.SETTING_PET_ACTIVE, LocalMsgType.SETTING_EFFECTS_ACTIVE, LocalMsgType.REFRESH_LITTLE_MAP_UI_SETTING,
        })
        {
            MsgDispatch.SendMsg(change);
        }
    }

    protected override void Forget()
    {
        base.Forget();
        GameVoxManager.instance.ChangeChannelMode(PrChannelMode.mute, true);
    }

    private static void Flip(Node tick) => tick.SetActive(!tick.ActiveSelf);

    /// <summary>A lower quality hides more of the others; flowers are left to the player.</summary>
    private void SetQuality(int level)
    {
        // Any other level leaves the marks and mQualityLevel as they are.
        if (level is < 1 or > Qualities) return;
        mQualityLevel = level;
        for (var i = 0; i < qualityMarks.Length; i++) qualityMarks[i].SetActive(i + 1 == level);
        // Level 1 ticks all four, level 2 only these two, level 3 none. Only ticks change here;
        // the fields follow in Save.
        hides["otherskilleff"].Tick.SetActive(level < 3);
        hides["othersuicong"].Tick.SetActive(level < 3);
        hides["otherplayereff"].Tick.SetActive(level == 1);
        hides["otherraisedragoneff"].Tick.SetActive(level == 1);
    }

    private void SetCamera(int step)
    {
        if (step < 1 || step > cameraMarks.Length) return;
        for (var i = 0; i < cameraMarks.Length; i++) cameraMarks[i].SetActive(i + 1 == step);
        var size = QXDragRota.mSize[step - 1];
        Preferences.SetFloat(KEY_CAMERA_SIZE, size);
        DisplayMap.GameCameraSize = size;
        // The camera may be missing or without a zoom; the size is by then already stored and set
        // in DisplayMap.
        if (CameraManager.MainCamera.OrNull()?.Node.Get<QXDragRota>() is { Destroyed: false } zoom) zoom.SetCurSize(size, step - 1);
    }
}
