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

    /// <summary>One large star for six levels, a middle one for three, a small one for each that is left.</summary>
    public static IEnumerable<string> StarsOf(int level)
    {
        for (; level >= 6; level -= 6) yield return "img_xingji3";
        if (level >= 3) yield return "img_xingji2";
        for (var left = level % 3; left > 0; left--) yield return "img_xingji1";
    }

    /// <summary>Plays one of the cell's own effects, again if it is there already.</summary>
    public void PlayEffect()
    {
        if (pubItemInit is not { Destroyed: false } cell || cell.tryPlayEffectName.Length == 0) return;
        cell.effectParent_tf.SetActive(true);
        foreach (var (name, effect) in effectPool) effect.SetActive(name == cell.tryPlayEffectName);
        Load(cell.tryPlayEffectName, cell.effectParent_tf, effectPool);
    }

    private void ShowDressFlag(InterItem? item)
    {
        var worn = item is { mPosition: < 0 } && mParam!.UIType is not (UtilPubItemUIType.FazhenSystem
            or UtilPubItemUIType.TraceSystem or UtilPubItemUIType.FourSysWear or UtilPubItemUIType.Jade or UtilPubItemUIType.Cloak);
        pubItemInit!.dressFlag_go.SetActive(worn);
    }

    private void ShowHardening(InterItem? item)
    {
        var cell = pubItemInit!;
        foreach (var effect in hardenLvEffectDic.Values) effect.SetActive(false);
        var level = item is null ? 0 : EquipUtil.HardenLevelOf(item, mParam!.playerRoleId, mParam.otherIg);
        var stars = StarsOf(level).ToArray();
        for (var i = 0; i < cell.star_grid.Node.ChildCount; i++)
        {
            var star = cell.star_grid.Node.Children[i];
            star.SetActive(i < stars.Length);
            if (i < stars.Length) star.Get<Sprite>()!.SpriteName = stars[i];
        }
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
