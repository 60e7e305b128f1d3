using System.Numerics;
using Lantern.Engine;

namespace Lantern;

// What a figure wears. Each thing is a model of its own, which comes when it is loaded.
public partial class UI3DModel
{
    /// <param name="Id">Which one the panel wants.</param>
    /// <param name="Hang">Puts it onto the body.</param>
    private sealed record PartKind(Func<PlayerSculptParam, int> Id, Action<Node?, Node?, int> Hang);

    private static readonly PartKind[] Kinds =
    [
        new(wish => wish.lWeaponID, Player3DModelUtil.SetWeapon),
        new(wish => wish.cloakId, Player3DModelUtil.SetCloak),
        new(wish => wish.wingID, Player3DModelUtil.SetWing),
        new(wish => wish.hunHuanId, Player3DModelUtil.SetHunHuan),
        new(wish => wish.hunGuId, Player3DModelUtil.SetHunGu),
        new(wish => wish.RaiseDragon, Player3DModelUtil.SetRaiseDragon),
        new(wish => wish.mountID, Player3DModelUtil.SetMount),
        new(wish => wish.magicCircleID, Player3DModelUtil.SetMagicCircle),
        new(wish => wish.footprintID, Player3DModelUtil.SetMagicCircle),
        new(wish => wish.haloID, Player3DModelUtil.SetMagicCircle),
        new(wish => wish.hardenSuitEffectId, Player3DModelUtil.SetHardenSuitEffect),
    ];

    private const int WeaponPart = 0;
    private const int SoulRingPart = 3;

    private readonly Node?[] parts = new Node?[Kinds.Length];

    public Node? weaponModel => parts[WeaponPart];

    public Node? cloakModel => parts[1];

    public Node? wingModel => parts[2];

    public Node? hunHuanModel => parts[SoulRingPart];

    public Node? hunGuModel => parts[4];

    public Node? raiseDragonModel => parts[5];

    public Node? mountModel => parts[6];

    public Node? magicCircleModel => parts[7];

    public Node? footprintModel => parts[8];

    public Node? haloModel => parts[9];

    public Node? hardenSuitModel => parts[10];

    /// <summary>Those that are there are put onto the body, the others sent for.</summary>
    private void Dress(PlayerSculptParam wish)
    {
        for (var kind = 0; kind < Kinds.Length; kind++)
        {
            var id = kind == WeaponPart ? wish.lWeaponID = WeaponOf(wish) : Kinds[kind].Id(wish);
            if (parts[kind]) Kinds[kind].Hang(parts[kind], modelInstance, wish.job);
            else if (id <= 0) continue;
            else if (kind == WeaponPart) Model3DLoader.Instance.LoadWeapon(id, wish.job, wish.objlayer, Arrived(kind), id, sourceLoderType: wish.sourceLoderType);
            else Model3DLoader.Instance.LoadOther(id, wish.objlayer, Arrived(kind), id, sourceLoderType: wish.sourceLoderType);
        }
    }

    private LoadModelCallBack Arrived(int kind) => (template, id) =>
    {
        // The panel may have changed its mind, or have the thing already.
        if (GetCacheUIModelData is not { } wish || !Equals(id, Kinds[kind].Id(wish)) || !modelInstance || parts[kind]) return;
        if (Model3DLoader.Clone(template, wish.objlayer, null) is not { } part) return;
        parts[kind] = part;
        Kinds[kind].Hang(part, modelInstance, wish.job);
        if (kind == SoulRingPart && wish.objHunHuanLayer >= 0) Global.SetLayer(part, "MASKEFFECT");
        SetEffectScale(part);
    };

    /// <summary>The usual one of the school where none is named, if the settings show it.</summary>
    private static int WeaponOf(PlayerSculptParam wish)
    {
        if (wish.lWeaponID is not (-1 or 0 or -2)) return wish.lWeaponID;
        var hidden = 0;
        if (JsonDB.Get_global_configDB("IS_SHOW_PLAYER_BASE_WEAPON") is not { } row) LoggerHelper.Error("杂项表缺少Key为IS_SHOW_PLAYER_BASE_WEAPON的配置");
        else if (!int.TryParse(row._var, out hidden)) LoggerHelper.Error("杂项表IS_SHOW_PLAYER_BASE_WEAPON格式错误");
        return wish.lWeaponID == -2 && hidden != 0 ? -2 : UtilPlayer3DHelper.GetBaseWeaponID(wish.job);
    }

    public void SetEffectScale(Node scaleObj)
    {
        if (modelInstance && scaleObj.Get<ParticleEffectControl>() is { } effects) effects.SetScale(finalScale);
    }

    public void SetEffectScale(float finalScale)
    {
        if (modelInstance && modelInstance.Get<ParticleEffectControl>() is { } effects) effects.SetScale(finalScale);
    }

    private void Release(int kind)
    {
        if (parts[kind] is not { Destroyed: false } part) return;
        if (part.Get<Player3DHandPointBase>() is { } pieces) pieces.DestroyWeapons();
        part.Destroy();
        parts[kind] = null;
    }

    private void ReleaseAll()
    {
        for (var kind = 0; kind < Kinds.Length; kind++) Release(kind);
        if (modelInstance) modelInstance.Destroy();
        modelInstance = null;
    }
}
