using System.Numerics;

namespace Lantern;

public partial class Player3DLoadRenderComponent
{
    public void DressCloth(int id)
    {
        if (id == 0) return;
        if (IsKingNPC()) DressKingCloth(id);
        else if (Job < 1 || IsBiaoCheModel(id)) Model3DLoader.Instance.LoadOther(id, ModelLayer.Game, OnLoadClothDone, id, Main);
        else Model3DLoader.Instance.LoadCloth(id, Job, mPlayer3d.mGender, ModelLayer.Game, OnLoadClothDone, id, Main);
    }

    public void OnLoadClothDone(Node? template, object? param)
    {
        // He may have changed his clothes again while these were on their way.
        if (param is int id && id != dressingClothId) return;
        if (Model3DLoader.Clone(template, ModelLayer.Game, playerMountTf) is not { } body) return;
        wornClothId = dressingClothId;
        if (!mPlayer3d.isHide) objSubstitute.QXHide();
        // The old body's movements would have led it to its end.
        if (mPlayer3d.IsLeap) mPlayer3d.BreakOffLeap();
        LeaveBody();
        body.LocalScale *= UtilPlayer3DHelper.GetClothScale(mPlayer3d.mObjectType, mPlayer3d.mParam);
        body.LocalPosition = UtilPlayer3DHelper.GetModelForceHeight(mPlayer3d.mParam);
        mPlayer3d.ClothModleForceAngel = UtilPlayer3DHelper.GetModelForceAngle(mPlayer3d.mParam);
        playerAnimator = body.Get<Player3DAnimator>();
        if (!playerAnimator)
        {
            LoggerHelper.Error($">>>>>衣服外观:{body.Name} 没有设置Player3DAnimator脚本");
            return;
        }
        Ready(playerAnimator);
        // However large those around him are, the player's own figure is never one of the crowd.
        if (Main && playerAnimator.renders is [MeshRenderer { Destroyed: false } figure, ..]) figure.Detail = Detail.Near;
        foreach (var part in parts) part.Hang();
        SetWeaponTransform(playerWeapon, playerAnimator);
        SetBannerPos();
        mPlayer3d.AdjustAngle();
        TakeUpState(playerAnimator);
        RefreshParts();
        OnSettingPlayerActive(null);
        if (mPlayer3d.isHide) SetHidden(true);
    }

    /// <summary>Everything that has to outlive the old body comes off it.</summary>
    private void LeaveBody()
    {
        if (!playerAnimator) return;
        if (playerWeapon) playerWeapon.ResetHand();
        RelycleLeapTrailEffect();
        RelycleSwimEffect();
        ResetSkillBone();
        playerAnimator.Node.Destroy();
        playerAnimator = null;
    }

    /// <summary>The new body goes on with what the old one did.</summary>
    private void TakeUpState(Player3DAnimator body)
    {
        if (mPlayer3d.isDie)
        {
            body.QuickDie();
            body.Die();
            // A boss has a gravestone in place of a corpse.
            if (mPlayer3d.mBossDieCountDown > 0) body.Node.SetActive(false);
            return;
        }
        ResetModelAnimation();
        if (mPlayer3d.isSwim) body.BeginSwim();
        if (mPlayer3d.mObjectType == InterMsg.InterGhost.GHOST_TYPE_SLAVE && Record is { } summon
            && DisplayMap.mLayerMid?.find_object((uint)summon.mOwnerID) is Player3D { Destroyed: false, isSwim: true })
        {
            SetNameInfoShow(false);
            HideModel(false);
        }
    }

    private void Ready(Player3DAnimator model)
    {
        model.Init(mPlayer3d);
        model.SetBodyShadow(true);
        model.SetMainShader(Main, true);
    }

    public bool IsBiaoCheModel(int model_id) => model_id != 0 && JsonDB.EscortCarCfgDBDict.Values.Any(row => row._model == model_id);

    /// <summary>Standing, sitting or in the saddle, whatever he was interrupted in.</summary>
    public void ResetModelAnimation()
    {
        if (mPlayer3d.mSittingState > 0)
        {
            Drink(true);
            return;
        }
        if (playerAnimator) playerAnimator.ResetToIdle();
        if (wing.Animator) wing.Animator.ResetToIdle();
        if (cloak.Animator) cloak.Animator.ResetToIdle();
        if (mountAnimator && mPlayer3d.onMount) ModelUpMount();
    }

    // Where he can be touched

    public void InitCollider()
    {
        capCollider = Node.Need<CapsuleCollider>();
        SetCollider(dressingClothId);
    }

    public void SetCollider(int clothId)
    {
        if (!capCollider) return;
        var row = JsonDB.Get_model_colliderDB(clothId);
        capCollider.Radius = row?._radius / 100f ?? 0.8f;
        capCollider.Height = row?._height / 100f ?? 3;
        capCollider.Centre = new Vector3(0, row?._centerY / 100f ?? 1.5f, 0);
    }

    // Who stands for him until his body comes

    public void InitObjSubstitute()
    {
        objSubstitute = PoolManager.Instance().Spawn("ModelLoadingPool", playerRoot);
        if (!objSubstitute) return;
        Global.SetLayer(objSubstitute, "Game");
        objSubstitute.QXReset();
        if (playerAnimator && !mPlayer3d.isHide || mPlayer3d.isDie) objSubstitute.QXHide();
    }

    public void ShowSubstituteObj(bool on)
    {
        if (objSubstitute) objSubstitute.SetActive(on);
    }

    public void RecycleObjSubstitute()
    {
        GiveBack("ModelLoadingPool", ref objSubstitute);
    }
}
