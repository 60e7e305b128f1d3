/*
 * Holds the nodes, the worn ids and the animators of a character's figure, and offers the calls
 * that dress, show and hide its parts. Init ties it to its character and is the only method here
 * that changes a field; the others have empty bodies.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Puts the figure of a character together: body, weapon, wings, mount and all that it wears.</summary>
public partial class Player3DLoadRenderComponent : Component
{
    /// <summary>
    /// Null until Init has run, though the type does not say so; Init therefore comes before any
    /// use of it.
    /// </summary>
    public Player3D mPlayer3d = null!;

    // Nodes of the character's template

    public Node? playerRoot;
    /// <summary>
    /// May be null. The level-up effect of the player's own character is copied under this node.
    /// </summary>
    public Node? playerModelTransform;
    public Node? playerMountTf;
    public Node? playerMountTf2;

    /// <summary>
    /// All four start at 0, and Dress does not write them here.
    /// </summary>
    public int dressingClothId, dressingWeaponId, dressingWingId, dressingMountId;
    public Player3DAnimator? playerAnimator;
    public Player3DAnimator? mountAnimator;

    public void Init(Player3D player) => mPlayer3d = player;
    public void Dress(int type, int id) { }
    public void ShowModel() { }
    public void HideModel(bool show_substitute) { }
    public void SetNameInfoShow(bool isShow) { }
    public void OnSettingPetActive(bool show) { }
    public void ShowWing(bool isShow) { }
    public void ShowWeaponActive(bool isShow) { }
    public void ShowCloak(bool isShow) { }
    public void ShowHaloEffect(bool isShow) { }
    public void ShowGodPowerEffect(bool isShow) { }
    public void ShowHunHuan(bool isShow) { }
    public void ShowHunGu(bool isShow) { }
    public void ShowHousePet(bool isShow) { }
    public void ShowTreasure(bool isShow) { }
    public void ShowRaiseDragonEffect(bool isShow) { }
    public void ShowEquipHarden(bool isShow) { }
    public void ShowPlantCollectingEffect(bool isShow) { }
    public void SetBossEffectShow(bool isShow) { }
    public void ShowBossGravestone() { }
    public void PlayRefreshMonsterEffect() { }
    public void ShowInjureEffect() { }
    public void Drink(bool drink) { }
    public void ResetModelAnimation() { }
}
