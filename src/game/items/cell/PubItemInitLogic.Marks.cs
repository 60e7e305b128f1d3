using InterMsg;
using InterSource;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Stars, glow and effects around the icon.</summary>
public sealed partial class PubItemInitLogic
{
    private const string qualityEffName = "quaEff_";

    private readonly Dictionary<string, Node> effectPool = [];
    private readonly Dictionary<string, Node> hardenLvEffectDic = [];

    /// <summary>Plays one of the cell's own effects, again if it is there already.</summary>
    public void PlayEffect()
    {
        if (pubItemInit is not { Destroyed: false } cell || cell.tryPlayEffectName.Length == 0) return;
        cell.effectParent_tf.SetActive(true);
        foreach (var (name, effect) in effectPool) effect.SetActive(name == cell.tryPlayEffectName);
        Load(cell.tryPlayEffectName, cell.effectParent_tf, effectPool);
    }

    /// <summary>On these screens everything is worn, so nothing is marked.</summary>
    private static bool ShowsOnlyWorn(UtilPubItemUIType screen) => screen is UtilPubItemUIType.FazhenSystem
        or UtilPubItemUIType.TraceSystem or UtilPubItemUIType.FourSysWear or UtilPubItemUIType.Jade or UtilPubItemUIType.Cloak;

    private void ShowDressFlag(InterItem? item) =>
        pubItemInit!.dressFlag_go.SetActive(mParam!.IsShowDressFlag && item is { mPosition: < 0 } && !ShowsOnlyWorn(mParam.UIType));

    private void ShowHardening(InterItem? item)
    {
        var cell = pubItemInit!;
        foreach (var effect in hardenLvEffectDic.Values) effect.SetActive(false);
        var foreign = mParam!.otherIg is not null || mParam.playerRoleId >= 1 && mParam.playerRoleId != Me?.roleID;
        var level = item is null ? 0
            : foreign ? EquipUtil.GetOtherPlayerEquipHardenLvAndProgress(item.mPosition)[0]
            : EquipUtil.GetEquipHardenLvAndProgress(item.mPosition)[0];
        InterItemDef.SetHardenLevel(cell.starList, level);
        cell.star_grid.Reposition();
        if (level < 3 || !mParam!.ShowHardenLvEffect) return;
        var name = $"cuilianxingjitubiao_{level - level % 3}_effect";
        if (hardenLvEffectDic.TryGetValue(name, out var known)) known.SetActive(true);
        else Load(name, cell.effect_tf, hardenLvEffectDic);
    }

    /// <summary>Rare things glow, unless their own effect says more.</summary>
    private void ShowQualityEffect(UtilItemParam param)
    {
        var wanted = qualityEffName + (Definition?._DB?._quality ?? 0);
        var allowed = Shown is null || !param.ShowHardenLvEffect;
        foreach (var glow in pubItemInit!.quaEff_tf.Children) glow.SetActive(allowed && glow.Name == wanted);
    }

    private void HideEffects()
    {
        foreach (var effect in hardenLvEffectDic.Values.Concat(effectPool.Values)) effect.SetActive(false);
        foreach (var glow in pubItemInit!.quaEff_tf.Children) glow.SetActive(false);
    }

    /// <summary>Only the first copy of an effect is kept, however often it was asked for meanwhile.</summary>
    private static void Load(string name, Node parent, Dictionary<string, Node> kept)
    {
        if (kept.TryGetValue(name, out var known) && known) return;
        UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
        {
            effectName = name,
            parentTf = parent,
            uiCenterSprite = parent.Get<Sprite>(),
            loadDoneAction = effect =>
            {
                if (!kept.TryAdd(name, effect)) effect.Destroy();
            },
        }, StaticData.SourceLoderType.EFECT);
    }
}
