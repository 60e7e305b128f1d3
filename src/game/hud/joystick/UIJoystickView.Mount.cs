using System.Numerics;

namespace Lantern;

public sealed partial class UIJoystickView
{
    private const float TipSeconds = 1;
    private const float TipStays = 12;

    public WordsTipsPanelData? wordsTipsPanelData;
    public Node? wordsTipsPanelData_pref;

    public void InitMountTips()
    {
        if (showMountTipsLevel > 0) return;
        var parts = Global.GetGlobalConfig("MOUNT_BUTTON_TIPS").Split('|');
        if (parts.Length < 2) return;
        showMountTipsLevel = parts[0].QXToInt();
        showMountTipsText = parts[1];
        showMountTipsTweenPos = new Vector3(10, 0, 0);
    }

    public void cNotifyLevelChange(object? param)
    {
        var level = Global.mInterClient ? Global.mInterClient.mMainCharacter?.mLevel ?? 0 : 0;
        if (showMountTipsLevel > 0 && showMountTipsLevel == level) ShowTip();
        if (haveMount) return;
        haveMount = SystemOpenUtil.CheckUIDOpen($"{Functions.Riding}");
        if (mountState_spr) mountState_spr.Node.SetActive(haveMount);
    }

    /// <summary>A tap on the stick, not a pull, where riding is possible.</summary>
    public bool CheckMountButtonState()
    {
        if (!haveMount || isDrag || Knob.Length() >= minDragRadius) return false;
        if (DisplayMap.mAutoFightState != 2 && !DisplayMap.mIsSitting && !(DisplayMap.mTarget && DisplayMap.mTarget.isSwim)) return true;
        Global.Alert("ALERT_COMMON_MOUNT_FAUILRE", true);
        return false;
    }

    public void MountStateClick()
    {
        if (!DisplayMap.mTarget || !CheckMountButtonState()) return;
        if (DisplayMap.mTarget.IsOnMount() || Global.mInterClient!.mMainCharacter.HasMountAvata()) ToggleMount();
        else Global.Alert("HUD_NO_MOUNT", true);
    }

    /// <summary>Long ways are ridden; after a leap the mount comes back a little later.</summary>
    public void AutoUpMount3D()
    {
        if (!haveMount || !DisplayMap.mIsCrossAuto || !DisplayMap.mTarget) return;
        if (DisplayMap.mTarget.IsLeap)
        {
            mounting?.Cancel();
            mounting = After(KeepMountedAfterLeap, Delay2UpMount3D);
        }
        else if (mounting is null or { Done: true })
        {
            DisplayMap.mTarget.UpMount3D();
        }
    }

    public void Delay2UpMount3D()
    {
        if (DisplayMap.mTarget) DisplayMap.mTarget.UpMount3D();
    }

    public static void ToggleMount()
    {
        if (UIMsgReceive.instance) UIMsgReceive.instance.isClickHandleCtrlMount = true;
        if (DisplayMap.mTarget!.IsOnMount()) DisplayMap.mTarget.DownMount3D();
        else DisplayMap.mTarget.UpMount3D();
    }

    private void ShowTip()
    {
        if (!tips_tf) return;
        tips_tf.SetActive(true);
        if (!wordsTipsPanelData && wordsTipsPanelData_pref)
        {
            wordsTipsPanelData = Global.AddWidget<WordsTipsPanelData>(tips_tf, wordsTipsPanelData_pref);
            wordsTipsPanelData.OrNull()?.Node.QXShow();
        }
        if (wordsTipsPanelData) wordsTipsPanelData.Init(showMountTipsText, showMountTipsTweenPos, TipSeconds);
        After(TipStays, () => tips_tf.SetActive(false));
    }
}
