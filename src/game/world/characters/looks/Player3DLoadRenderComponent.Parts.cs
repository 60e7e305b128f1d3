using System.Numerics;

namespace Lantern;

// What the growth systems unlock to be worn, and when it may be seen.
public partial class Player3DLoadRenderComponent
{
    private readonly List<WornPart> parts = [];
    private WornPart wing = null!;
    private WornPart cloak = null!;
    private WornPart halo = null!;
    private WornPart soulRing = null!;
    private WornPart soulBone = null!;
    private WornPart godPower = null!;
    private WornPart raisedDragon = null!;
    private WornPart equipHarden = null!;
    private WornPart hardenSuit = null!;
    private WornPart housePet = null!;
    private WornPart treasure = null!;

    public int dressingWingId => wing.Id;

    public int dressingCloakId => cloak.Id;

    public int dressingHaloId => halo.Id;

    public int dressingHunHuanId => soulRing.Id;

    public int dressingHunGuId => soulBone.Id;

    public int dressingGodPowerId => godPower.Id;

    public int dressingRaiseDragon => raisedDragon.Id;

    public int dressingEquipHardenID => equipHarden.Id;

    public int dressingHousepetId => housePet.Id;

    public int dressingTreasureId => treasure.Id;

    public Node? objWing => wing.Model;

    public Player3DAnimator? wingAnimator => wing.Animator;

    public Node? objCloak => cloak.Model;

    public Player3DAnimator? cloakAniAnimator => cloak.Animator;

    public Node? objHalo => halo.Model;

    public Node? objHuHuan => soulRing.Model;

    public Node? objHuGu => soulBone.Model;

    public Node? objGodPower => godPower.Model;

    public Node? objRaiseDragon => raisedDragon.Model;

    public Node? objEquipHarden => equipHarden.Model;

    public Node? hardenSuitModel => hardenSuit.Model;

    public Node? objHousePet => housePet.Model;

    public Node? objTreasure => treasure.Model;

    private bool Upright => !mPlayer3d.isHide && !mPlayer3d.isSwim && !mPlayer3d.isDie && !mPlayer3d.IsEscorting;

    private bool Attended => !mPlayer3d.isHide && !mPlayer3d.isSwim && !mPlayer3d.IsLeap && !Setting3DStatic.hideOtherAttendants;

    private bool Souled => playerAnimator && !mPlayer3d.isHide && !mPlayer3d.isSwim && !mPlayer3d.IsEscorting;

    private void MakeParts()
    {
        WornPart Part(Action<Node> hang, Func<bool> fits, bool keeps = false)
        {
            var part = new WornPart(this, hang, fits, keeps);
            parts.Add(part);
            return part;
        }
        wing = Part(model => SetWingTransform(model, playerAnimator), () => playerAnimator && Upright, keeps: true);
        cloak = Part(model => SetCloakTransform(model, playerAnimator), () => playerAnimator && Attended, keeps: true);
        soulRing = Part(model => SetHunHuanTransform(model, playerAnimator), () => Souled);
        soulBone = Part(model => SetHunGuTransform(model, playerAnimator), () => Souled);
        equipHarden = Part(HangHardenEffect, () => playerAnimator && Attended, keeps: true);
        hardenSuit = Part(model => SetHardenSuitModelTransform(model, playerAnimator ? playerAnimator : wingAnimator),
            () => (playerAnimator || wingAnimator) && !mPlayer3d.isHide);
        halo = Part(model => Below(model, playerMountTf), () => playerAnimator && Upright && !mPlayer3d.onMount);
        godPower = Part(model => Below(model, playerMountTf), () => playerAnimator && Upright && !mPlayer3d.onMount);
        raisedDragon = Part(model => Below(model, playerRoot), () => Upright && (Main || !Setting3DStatic.hideOtherRaiseDragonEffect));
        housePet = Part(_ => { }, () => Attended && !mPlayer3d.IsEscorting, keeps: true);
        treasure = Part(_ => { }, () => Attended && !mPlayer3d.IsEscorting, keeps: true);
    }

    public void SetWingTransform(Node wing, Player3DAnimator? body) => OnBody(wing, body, Player3DModelUtil.SetWing);

    public void SetCloakTransform(Node cloak, Player3DAnimator? body) => OnBody(cloak, body, Player3DModelUtil.SetCloak);

    public void SetHunHuanTransform(Node model, Player3DAnimator? body) => OnBody(model, body, Player3DModelUtil.SetHunHuan);

    public void SetHunGuTransform(Node model, Player3DAnimator? body) => OnBody(model, body, Player3DModelUtil.SetHunGu);

    public void SetHardenSuitModelTransform(Node model, Player3DAnimator? body) =>
        OnBody(model, body, Player3DModelUtil.SetHardenSuitModel);

    private void HangHardenEffect(Node model) =>
        OnBody(model, playerAnimator, (part, body, job) => Player3DModelUtil.SetHardenSuitEffect(part, body.OrNull()?.Node, job));

    /// <summary>Without a body it waits below the character.</summary>
    private void OnBody(Node model, Player3DAnimator? body, Action<Node, Player3DAnimator?, int> hang)
    {
        if (body) hang(model, body, Job);
        else Below(model, Node);
    }

    private static void Below(Node model, Node? place)
    {
        model.SetParent(place);
        model.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
    }

    public void DressWing(int id) => wing.Dress(id, OnLoadWingDone);

    public void DressCloak(int id) => cloak.Dress(id, OnLoadCloakDone);

    public void DressHalo(int id) => halo.Dress(id, OnLoadHaloDone);

    public void DressHunHuan(int id)
    {
        LoggerHelper.Debug($"设置外观状态==穿戴魂环==id-->{id}");
        soulRing.Dress(id, OnLoadHunHuanDone);
    }

    public void DressHunGu(int id) => soulBone.Dress(id, OnLoadHunGuDone);

    public void DressGodPower(int id) => godPower.Dress(id, OnGodPowerDone);

    public void DressRaiseDragon(int id) => raisedDragon.Dress(id, OnRaiseDragonDone);

    public void DressEquipHarden(int id) => equipHarden.Dress(id, OnLoadEquipHardenDone);

    public void OnLoadWingDone(Node? template, object? param)
    {
        if (!wing.Arrive(template, param)) return;
        if (wing.Animator)
        {
            Ready(wing.Animator);
            return;
        }
        LoggerHelper.Error($">>>>>翅膀物体:{wing.Model!.Name} 没有设置控制器");
        ShowWing(false);
    }

    public void OnLoadCloakDone(Node? template, object? param)
    {
        if (cloak.Arrive(template, param) && mPlayer3d.onMount && cloak.Animator) cloak.Animator.UpMount();
    }

    public void OnLoadHaloDone(Node? template, object? param) => halo.Arrive(template, param);

    public void OnLoadHunHuanDone(Node? template, object? param) => soulRing.Arrive(template, param);

    public void OnLoadHunGuDone(Node? template, object? param) => soulBone.Arrive(template, param);

    public void OnGodPowerDone(Node? template, object? param) => godPower.Arrive(template, param);

    public void OnRaiseDragonDone(Node? template, object? param) => raisedDragon.Arrive(template, param);

    public void OnLoadEquipHardenDone(Node? template, object? param) => equipHarden.Arrive(template, param);

    /// <summary>For scripts: whoever loads the model of a whole suit hands it over.</summary>
    public void OnLoadHardenSuitEffectDone(Node? template, object? param) => hardenSuit.Arrive(template, null);

    // Each is shown only if its state allows it too

    public void ShowWing(bool isShow) => wing.Show(isShow);

    public void ShowCloak(bool isShow) => cloak.Show(isShow);

    public void ShowHaloEffect(bool isShow) => halo.Show(isShow);

    public void ShowHunHuan(bool isShow)
    {
        soulRing.Show(isShow);
        if (objHuHuan) LoggerHelper.Debug($"设置外观状态==魂环=={(objHuHuan.ActiveSelf ? "显示" : "隐藏")}");
    }

    public void ShowHunGu(bool isShow) => soulBone.Show(isShow);

    public void ShowGodPowerEffect(bool isShow) => godPower.Show(isShow);

    public void ShowRaiseDragonEffect(bool isShow) => raisedDragon.Show(isShow);

    public void ShowEquipHarden(bool isShow)
    {
        LoggerHelper.Debug($"场景穿戴==装备特效==isShow-->{isShow}");
        equipHarden.Show(isShow);
    }
}
