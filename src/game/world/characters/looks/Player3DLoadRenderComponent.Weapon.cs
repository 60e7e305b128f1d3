namespace Lantern;

public partial class Player3DLoadRenderComponent
{
    private const int NoWeapon = -100;

    private bool HandsFree => !mPlayer3d.isHide && !mPlayer3d.mIsSitting && !mPlayer3d.isDie && !mPlayer3d.onMount;

    public void DressWeapon(int id)
    {
        if (id == -1 && mPlayer3d.mObjectType == InterGhost.GHOST_TYPE_MONSTER) return;
        if (id == NoWeapon)
        {
            ShowWeaponActive(false);
            return;
        }
        ShowWeaponActive(true);
        Model3DLoader.Instance.LoadWeapon(id, Job, ModelLayer.Game, OnLoadWeaponDone, id, Main);
    }

    public void OnLoadWeaponDone(Node? template, object? param)
    {
        if (param is int id && id != dressingWeaponId) return;
        if (Model3DLoader.Clone(template, ModelLayer.Game, playerRoot) is not { } weapon) return;
        wornWeaponId = dressingWeaponId;
        Drop(playerWeapon);
        playerWeapon = weapon.Get<Player3DWeapon>();
        if (!playerWeapon)
        {
            LoggerHelper.Error($">>>>>武器物体:{weapon.Name} 没有设置Player3DWeapon脚本");
            weapon.Destroy();
            return;
        }
        playerWeapon.SetMainShader(Main);
        playerWeapon.SetBodyShadow(true);
        playerWeapon.InitSetIsMain(Main);
        SetWeaponTransform(playerWeapon, playerAnimator);
        ShowWeaponActive(true);
    }

    public void SetWeaponTransform(Player3DWeapon? weapon, Player3DAnimator? body)
    {
        if (!weapon) return;
        if (body && (body.weaponLPoint || body.weaponRPoint))
        {
            Player3DModelUtil.SetWeapon(weapon.Node, body, Job);
            return;
        }
        weapon.Node.SetParent(playerRoot);
        weapon.Node.QXReset();
        weapon.Node.QXHide();
    }

    public void ShowWeaponActive(bool isShow)
    {
        var holds = HandsFree && !mPlayer3d.isSwim && !mPlayer3d.IsLeap && !mPlayer3d.IsEscorting;
        ShowWeapon(playerWeapon, isShow && holds && dressingWeaponId != NoWeapon);
    }

    private static void ShowWeapon(Player3DWeapon? weapon, bool on)
    {
        if (!weapon) return;
        weapon.SetShow(on);
        if (on) weapon.ToShow();
        else weapon.ToHide();
    }

    /// <summary>Its pieces hang on the body and would stay there.</summary>
    private static void Drop(Player3DWeapon? weapon)
    {
        if (!weapon) return;
        weapon.DestroyWeapons();
        weapon.Node.Destroy();
    }
}
