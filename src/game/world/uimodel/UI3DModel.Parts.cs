/*
 * Sends for the things that a figure wears, hangs them on the body and lets them go again. Kinds
 * says for each Part which id the wish names, how the thing is hung and which callback takes it;
 * parts holds the loaded models at the same indexes. Dress hangs what is there and sends for the
 * rest, and the callbacks meet in Arrive, which checks the answer against the present wish. The
 * body must stand first, because Arrive drops what comes without one.
 */
namespace Lantern;

// What a figure wears. Each thing is a model of its own, which comes when it is loaded.
public partial class UI3DModel
{
    /// <summary>
    /// The values serve as indexes into Kinds, parts and the chosen list of ReleaseResModel, so a
    /// new or moved member has to take the same place in all of them.
    /// </summary>
    private enum Part { Weapon, Cloak, Wing, SoulRing, SoulBone, Dragon, Mount, Circle, Footprint, Halo, Harden }

    /// <param name="Id">Which one the panel wants.</param>
    /// <param name="Hang">Puts it onto the body.</param>
    /// <param name="Arrived">Takes the model when it has come.</param>
    private sealed record PartKind(
        Func<PlayerSculptParam, int> Id, Action<Node?, Node?, int> Hang, Func<UI3DModel, LoadModelCallBack> Arrived);

    /// <summary>In the order of <see cref="Part"/>.</summary>
    private static readonly PartKind[] Kinds =
    [
        new(wish => wish.lWeaponID, Player3DModelUtil.SetWeapon, view => view.OnLoadWeapon),
        new(wish => wish.cloakId, Player3DModelUtil.SetCloak, view => view.OnLoadCloakDone),
        new(wish => wish.wingID, Player3DModelUtil.SetWing, view => view.OnLoadWingDone),
        new(wish => wish.hunHuanId, Player3DModelUtil.SetHunHuan, view => view.OnLoadHunHuanDone),
        new(wish => wish.hunGuId, Player3DModelUtil.SetHunGu, view => view.OnLoadHunGuDone),
        new(wish => wish.RaiseDragon, Player3DModelUtil.SetRaiseDragon, view => view.OnLoadRaiseDragonDone),
        new(wish => wish.mountID, Player3DModelUtil.SetMount, view => view.OnLoadMountDone),
        new(wish => wish.magicCircleID, Player3DModelUtil.SetMagicCircle, view => view.OnLoadMagicCircleDone),
        new(wish => wish.footprintID, Player3DModelUtil.SetMagicCircle, view => view.OnLoadFootprintDone),
        new(wish => wish.haloID, Player3DModelUtil.SetMagicCircle, view => view.OnLoadHaloDone),
        new(wish => wish.hardenSuitEffectId, Player3DModelUtil.SetHardenSuitEffect, view => view.OnLoadHardenSuitEffectDone),
    ];

    /// <summary>
    /// Filled by Arrive and emptied by Release; a filled place makes Dress hang the model again
    /// instead of loading it.
    /// </summary>
    private readonly Node?[] parts = new Node?[Kinds.Length];
    /// <summary>
    /// The mount's point for the rider. While it is set, OnLateUpdate moves the body there each
    /// frame.
    /// </summary>
    private Node? saddle;

    public Node? weaponModel => parts[(int)Part.Weapon];
    public Node? cloakModel => parts[(int)Part.Cloak];
    public Node? wingModel => parts[(int)Part.Wing];
    public Node? hunHuanModel => parts[(int)Part.SoulRing];
    public Node? hunGuModel => parts[(int)Part.SoulBone];
    public Node? raiseDragonModel => parts[(int)Part.Dragon];
    public Node? mountModel => parts[(int)Part.Mount];
    public Node? magicCircleModel => parts[(int)Part.Circle];
    public Node? footprintModel => parts[(int)Part.Footprint];
    public Node? haloModel => parts[(int)Part.Halo];
    public Node? hardenSuitModel => parts[(int)Part.Harden];

    public void OnLoadWeapon(Node? model, object? param) => Arrive(Part.Weapon, model, param);
    public void OnLoadCloakDone(Node? model, object? param) => Arrive(Part.Cloak, model, param);
    public void OnLoadWingDone(Node? model, object? param) => Arrive(Part.Wing, model, param);
    public void OnLoadHunHuanDone(Node? model, object? param) => Arrive(Part.SoulRing, model, param);
    public void OnLoadHunGuDone(Node? model, object? param) => Arrive(Part.SoulBone, model, param);
    public void OnLoadRaiseDragonDone(Node? model, object? param) => Arrive(Part.Dragon, model, param);
    public void OnLoadMountDone(Node? model, object? param) => Arrive(Part.Mount, model, param);
    public void OnLoadMagicCircleDone(Node? model, object? param) => Arrive(Part.Circle, model, param);
    public void OnLoadFootprintDone(Node? model, object? param) => Arrive(Part.Footprint, model, param);
    public void OnLoadHaloDone(Node? model, object? param) => Arrive(Part.Halo, model, param);
    public void OnLoadHardenSuitEffectDone(Node? model, object? param) => Arrive(Part.Harden, model, param);

    /// <summary>With the body goes whatever hangs on it.</summary>
    public void ReleaseResModel(
        bool desInstance, bool desWing, bool desWeapon, bool desMount, bool desMagicCircle, bool desFootprint, bool desHalo,
        bool desHardenSuit, bool desHunHuan, bool desRaiseDragon, bool desCloak)
    {
        // In the order of Part, not of the parameters. The soul bone has no parameter of its own
        // and goes with the body, hence desInstance in the fifth place.
        ReadOnlySpan<bool> chosen =
        [
            desWeapon, desCloak, desWing, desHunHuan, desInstance, desRaiseDragon,
            desMount, desMagicCircle, desFootprint, desHalo, desHardenSuit,
        ];
        // The parts go while the body still stands, since letting go of the mount moves the body
        // back and takes the rider down.
        for (var kind = 0; kind < Kinds.Length; kind++)
        {
            if (chosen[kind]) Release((Part)kind);
        }
        if (!desInstance) return;
        if (modelInstance) modelInstance.Destroy();
        modelInstance = null;
    }

    /// <summary>Those that are there are put onto the body, the others sent for.</summary>
    private void Dress(PlayerSculptParam wish)
    {
        // Written back because Arrive compares the loaded id with the wish: if 0 became 501 only
        // for the loader, the weapon would come as 501, be compared with 0 and be dropped.
        wish.lWeaponID = WeaponOf(wish);
        var (loader, source) = (Model3DLoader.Instance, wish.sourceLoderType);
        foreach (var (i, kind) in Kinds.Index())
        {
            if (parts[i])
            {
                // A body that has just been cloned wears nothing yet, and hanging is repeated for
                // one that stayed.
                kind.Hang(parts[i], modelInstance, wish.job);
                continue;
            }
            var (id, arrived) = (kind.Id(wish), kind.Arrived(this));
            // Covers the different ways of saying none, such as 0, -2 and RoleModeChangeData's
            // -1000.
            if (id <= 0) continue;
            if ((Part)i == Part.Weapon) loader.LoadWeapon(id, wish.job, wish.objlayer, arrived, id, sourceLoderType: source);
            else loader.LoadOther(id, wish.objlayer, arrived, id, sourceLoderType: source);
        }
    }

    /// <summary>
    /// Takes a loaded thing only if it is still wanted, a body stands and its place is empty. If
    /// mount 7 is asked for and then mount 9, the late 7 does not equal 9 and is ignored. Both ids
    /// are boxed numbers, which Equals compares by value.
    /// </summary>
    private void Arrive(Part which, Node? template, object? id)
    {
        var kind = Kinds[(int)which];
        // The panel may have changed its mind, or have the thing already.
        if (GetCacheUIModelData is not { } wish || !Equals(id, kind.Id(wish)) || !modelInstance || parts[(int)which]) return;
        if (Model3DLoader.Clone(template, wish.objlayer, null) is not { } part) return;
        parts[(int)which] = part;
        kind.Hang(part, modelInstance, wish.job);
        // Only the sign of objHunHuanLayer counts here; its default of -999 leaves the ring on the
        // layer it was cloned with.
        if (which == Part.SoulRing && wish.objHunHuanLayer >= 0) Global.SetLayer(part, "MASKEFFECT");
        // A hidden mount, or one without an animator, sets no saddle, and the body stays where it
        // is.
        if (which == Part.Mount && part.ActiveSelf) saddle = part.Get<Player3DAnimator>().OrNull()?.mountPoint;
        SetEffectScale(part);
        // Begins the count of frames anew, so that the fitting takes in the part that has just
        // come.
        FitSoon();
    }

    /// <summary>The usual one of the school where none is named, if the settings show it.</summary>
    private static int WeaponOf(PlayerSculptParam wish)
    {
        // Numbers other than -2, -1 and 0 stand as they are. -1 and 0 give the school's usual
        // weapon whatever the setting says; -2 gives it only while the setting is 0. With a
        // setting of 1, -2 stays -2 and no weapon is loaded.
        if (wish.lWeaponID is not (-1 or 0 or -2)) return wish.lWeaponID;
        // Stays 0 when the setting is missing, and TryParse puts 0 there when it can't be read, so
        // in both cases the usual weapon is shown.
        var hidden = 0;
        var setting = JsonDB.Get_global_configDB("IS_SHOW_PLAYER_BASE_WEAPON")?._var;
        if (setting is null) LoggerHelper.Error("杂项表缺少Key为IS_SHOW_PLAYER_BASE_WEAPON的配置");
        else if (!int.TryParse(setting, out hidden)) LoggerHelper.Error("杂项表IS_SHOW_PLAYER_BASE_WEAPON格式错误");
        return wish.lWeaponID == -2 && hidden != 0 ? -2 : UtilPlayer3DHelper.GetBaseWeaponID(wish.job);
    }

    public void SetEffectScale(Node scaleObj)
    {
        if (modelInstance && scaleObj.Get<ParticleEffectControl>() is { } effects) effects.SetScale(finalScale);
    }

    /// <summary>
    /// The parameter hides the field of the same name: the body's effects get the number passed in,
    /// while the overload for a part uses the field.
    /// </summary>
    public void SetEffectScale(float finalScale)
    {
        if (modelInstance && modelInstance.Get<ParticleEffectControl>() is { } effects) effects.SetScale(finalScale);
    }

    private void Release(Part which)
    {
        // An empty place, or a model that is already destroyed, needs no work.
        if (parts[(int)which] is not { Destroyed: false } part) return;
        if (part.Get<Player3DHandPointBase>() is { } pieces) pieces.DestroyWeapons();
        part.Destroy();
        parts[(int)which] = null;
        if (which != Part.Mount) return;
        // Cleared before the body is put back, or OnLateUpdate would go on following the point of
        // a mount that is gone.
        saddle = null;
        if (modelInstance) modelInstance.LocalPosition = default;
        Pose(rider => rider.DownMount());
    }

    private void ReleaseAll() => ReleaseResModel(true, true, true, true, true, true, true, true, true, true, true);
}
