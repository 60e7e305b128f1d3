using static InterSource.StaticData;

namespace Lantern;

/// <summary>Effects of blessings and ailments on a character, one for each.</summary>
public partial class Player3DBuffManager
{
    public readonly Dictionary<int, Node> buffDic = [];
    public readonly List<int> buffLoadingList = [];

    /// <summary>Those that he has, whether their effect has come or not.</summary>
    private readonly HashSet<int> wanted = [];
    private Player3D player = null!;

    public void Init(Player3D player) => this.player = player;

    public void AddBuff(int buffID)
    {
        wanted.Add(buffID);
        if (buffDic.ContainsKey(buffID) || buffLoadingList.Contains(buffID)) return;
        if (Global.Get_buff_msgDB(buffID)?._effect_prefab is not { Length: > 0 } effect) return;
        buffLoadingList.Add(buffID);
        LoadBuff(effect, LoadBuffDone, buffID);
    }

    public void RemoveBuff(int buffID)
    {
        wanted.Remove(buffID);
        if (buffDic.Remove(buffID, out var effect)) effect.Destroy();
    }

    public static void LoadBuff(string buffName, LoadCallback? callBack, object? param) =>
        Global.netload.LoadGameAsset(buffName, callBack, param, "buff3d", true, true, SourceLoderType.EFECT, always: true);

    public void LoadBuffDone(object? asset, object? param)
    {
        var id = (int)param!;
        buffLoadingList.Remove(id);
        // It may have ended, or its bearer gone, while the effect was on its way.
        if (asset is not Node { Destroyed: false } template || !wanted.Contains(id) || !player || buffDic.ContainsKey(id)) return;
        var effect = template.Copy(player.buffParent ? player.buffParent : player.Node).QXReset();
        buffDic[id] = effect;
        if (effect.Get<Player3DBuff>() is not { } bond) return;
        bond.SetBodyModel(player.mPlayer3DRenderComponent, player.Record?.mStatus.GetValueOrDefault(id)?.from_id ?? 0);
    }
}
