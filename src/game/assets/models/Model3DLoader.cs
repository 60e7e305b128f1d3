using static InterSource.StaticData;

namespace Lantern;

/// <summary>Gets the loaded model, which everybody shares: show a copy of it.</summary>
public delegate void LoadModelCallBack(Node model, object? param);

/// <summary>
/// Loads bodies, weapons and all other models by their numbers, and gives those that move their controller. Who has gone in
/// the meantime is not called.
/// </summary>
public sealed partial class Model3DLoader : Component
{
    private const int Nothing = -2;

    /// <summary>Layer names; usable before there is a loader.</summary>
    public static readonly Dictionary<ModelLayer, string> layerDic =
        Enum.GetValues<ModelLayer>().ToDictionary(layer => layer, layer => layer switch
        {
            ModelLayer.STORY => "Story",
            ModelLayer.NPC => "Npc",
            _ => layer.ToString(),
        });

    public static readonly Dictionary<ModelLayer, int> layerMask =
        layerDic.ToDictionary(layer => layer.Key, layer => Layers.NumberOf(layer.Value));

    private static Model3DLoader? single;

    public static Model3DLoader Instance => single ? single : single = new Node(nameof(Model3DLoader)).Add<Model3DLoader>();

    public static int GetClothResID(int id, int sex, int job) => id * 10000 + job * 10 + (sex == 0 ? 0 : sex % 200 + 1);

    public static int GetWeaponResID(int id, int weaponHand, int job) => id * 10000 + job * 10 + weaponHand;

    public static int GetAniControlKey(int sex, int job) => job * 1000 + sex;

    /// <summary>A body: 0 or -1 for the usual one of the job, -2 for none.</summary>
    public void LoadCloth(
        int id, int job, int gender, ModelLayer layer, LoadModelCallBack? callBack, object? param = null, bool DontDestroy = false,
        int createAniPre = 0, SourceLoderType sourceLoderType = SourceLoderType.QXASSET)
    {
        if (id is 0 or -1)
        {
            if (job < 1) (id, job, gender) = (UtilPlayer3DHelper.GetMonsterBaseClothID(), 0, 0);
            else id = UtilPlayer3DHelper.GetJobBaseClothID(job);
        }
        if (id is 0 or -1 or Nothing) return;
        if (job < 1 || gender < 1) BeginLoadModel(id.ToString(), callBack, layer, param, DontDestroy, 0, sourceLoderType);
        else
        {
            BeginLoadModel(
                GetClothResID(id, gender, 0).ToString(), callBack, layer, param, DontDestroy,
                createAniPre + GetAniControlKey(gender, job), sourceLoderType);
        }
    }

    /// <summary>A weapon: 0 or -1 for the usual one of the job, -2 and -100 for none.</summary>
    public void LoadWeapon(
        int id, int job, ModelLayer layer, LoadModelCallBack? callBack, object? param = null, bool DontDestroy = false,
        SourceLoderType sourceLoderType = SourceLoderType.QXASSET)
    {
        if (id is 0 or -1) id = UtilPlayer3DHelper.GetBaseWeaponID(job);
        if (id is 0 or -100 or Nothing) return;
        var model = job == 0 ? id : GetWeaponResID(id, UtilPlayer3DHelper.GetBaseWeaponHand(job), job);
        BeginLoadModel(model.ToString(), callBack, layer, param, DontDestroy, 0, sourceLoderType);
    }

    /// <summary>Monsters, people, wings, mounts and whatever else has a number of its own.</summary>
    public void LoadOther(
        int id, ModelLayer layer, LoadModelCallBack? callBack, object? param = null, bool DontDestroy = false,
        SourceLoderType sourceLoderType = SourceLoderType.QXASSET)
    {
        if (id == Nothing) return;
        var key = Math.Max(0, UtilGameHelper.CheckNeedAddOtherAnimator(id));
        BeginLoadModel(id.ToString(), callBack, layer, param, DontDestroy, key, sourceLoderType);
    }

    /// <summary>A copy on that layer. Effects on it stay on theirs, except on panels, where nothing else would draw them.</summary>
    public static Node? Clone(Node? cloneSource, ModelLayer layer, Node? parent)
    {
        if (!cloneSource) return null;
        var copy = cloneSource.Copy(parent);
        var onPanel = IsOnPanel(layer);
        copy.Layer = layerMask[layer];
        foreach (var child in copy.Children) Layers.SetAll(child, copy.Layer, kept: onPanel ? -1 : layerMask[ModelLayer.Effect]);
        return copy;
    }

    protected override void OnCreate() => single = this;
}
