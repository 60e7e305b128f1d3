namespace Lantern;

// Whether a whole character is seen: by what the player has set, and by what his machine can bear.
public partial class Player3DLoadRenderComponent
{
    private IDisposable[] settingListeners = [];

    private static Dictionary<uint, Player3D>? Shown => DisplayMap.mLayerMid?.showPlayer3D;

    public void AddSettingListener()
    {
        RemoveSettingListener();
        settingListeners =
        [
            this.Listen(LocalMsgType.SETTING_PLAYER_ACTIVE, () => OnSettingPlayerActive(null)),
            this.Listen(LocalMsgType.SETTING_PET_ACTIVE, () => OnSettingPetLingchongActive(null)),
            this.Listen(LocalMsgType.SETTING_EFFECTS_ACTIVE, () => SettingEffectsAvtive(null)),
        ];
    }

    public void RemoveSettingListener()
    {
        foreach (var listener in settingListeners) listener.Dispose();
        settingListeners = [];
    }

    /// <summary>Only so many other players have a figure; those who may be fought are shown beyond that, if that is wanted.</summary>
    public void OnSettingPlayerActive(object? param)
    {
        if (mPlayer3d.mObjectType != InterGhost.GHOST_TYPE_PLAYER || Shown is not { } shown) return;
        var enemy = mPlayer3d.hpBarColor == HPBarColor.Red;
        // The last one has come on top of the number, and stays.
        var most = Setting3DStatic.showPlayerNumber + (shown.ContainsKey(mPlayer3d.mParam) ? 1 : 0);
        if (enemy && Setting3DStatic.showCanAttack && UtilPlayer3DHelper.IsMapSupportShowCanAttack()) ShowModel();
        else if (Setting3DStatic.showPlayerNumber > 0 && shown.Count <= most)
        {
            shown[mPlayer3d.mParam] = mPlayer3d;
            ShowModel();
        }
        else
        {
            shown.Remove(mPlayer3d.mParam);
            HideModel(true);
        }
    }

    public void OnSettingPetLingchongActive(object? param) => RefreshParts();

    public void SettingEffectsAvtive(object? param) => ShowRaiseDragonEffect(true);

    public void ShowModel()
    {
        if (FPSDisplayer.lowFPS && DisplayMap.mTarget.OrNull()?.AttackTarget != mPlayer3d) return;
        SetHidden(false);
        objSubstitute.QXHide();
    }

    public void HideModel(bool show_substitute)
    {
        SetHidden(true);
        ShowSubstituteObj(show_substitute);
    }

    public void OnSettingPlayerActive(bool isShow)
    {
        Show(playerAnimator, isShow);
        OnSettingMirrorPlayerActive();
    }

    public void OnSettingMountActive(bool isShow)
    {
        Show(mountAnimator, isShow);
        OnSettingMirrorWeaponActive();
    }

    public void OnSettingWingActive(bool isShow)
    {
        Show(wing.Animator, isShow);
        OnSettingMirrorWingActive();
    }

    /// <summary>His summon, with its name.</summary>
    public void OnSettingPetActive(bool show)
    {
        if (Record is not { mPetID: not 0 and var id }) return;
        if (DisplayMap.mLayerMid?.find_object(id) is not Player3D { Destroyed: false } summon) return;
        var looks = summon.mPlayer3DRenderComponent;
        looks.SetNameInfoShow(show);
        if (show) looks.ShowModel();
        else looks.HideModel(false);
    }

    public void SetNameInfoShow(bool isShow)
    {
        var param = new Dictionary<string, object> { ["show"] = isShow, ["instanceID"] = Node.InstanceId };
        MsgDispatch.SendMsg(LocalMsgType.SHOW_SCENE_PLAYER_HEAD_INFO, param, true);
    }

    private void SetHidden(bool hidden)
    {
        mPlayer3d.isHide = hidden;
        OnSettingPlayerActive(!hidden);
        OnSettingMountActive(!hidden);
        OnSettingWingActive(!hidden);
        if (playerAnimator)
        {
            foreach (var extra in playerAnimator.needHideObjList) extra.SetActive(!hidden);
        }
        if (sitting is not null) sitting.Hidden = hidden;
        RefreshParts();
    }

    private static void Show(Player3DAnimator? model, bool on)
    {
        if (!model) return;
        if (on) model.ToShow();
        else model.ToHide();
    }
}
