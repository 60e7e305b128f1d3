using Lantern;

namespace LogicLibrary;

/// <summary>Stars, glow and effects around the icon.</summary>
public sealed partial class PubItemInitLogic
{
    private const string qualityEffName = "quaEff_";

    /// <summary>The model of a god-hood on the cell. Scripts make it; the cell sees to it that it goes with its item.</summary>
    public Node? mShenHunItem;

    private readonly EffectSet effectPool = new();
    private readonly EffectSet hardenLvEffectDic = new();

    /// <summary>Plays one of the cell's own effects, again if it is there already.</summary>
    public void PlayEffect()
    {
        if (pubItemInit is not { Destroyed: false } cell || cell.tryPlayEffectName.Length == 0) return;
        cell.effectParent_tf.SetActive(true);
        effectPool.HideAll();
        effectPool.Play(cell.tryPlayEffectName, cell.effectParent_tf);
    }

    public void CreateGodHoodEffect()
    {
        if (mShenHunItem && Definition?._DB is { } row && mShenHunItem.Name != row._res_name) ReleaseGodHood();
    }

    private void ReleaseGodHood()
    {
        mShenHunItem.OrNull()?.Destroy();
        mShenHunItem = null;
    }

    /// <summary>On these screens everything is worn, so nothing is marked.</summary>
    private static bool ShowsOnlyWorn(UtilPubItemUIType screen) => screen is UtilPubItemUIType.FazhenSystem
        or UtilPubItemUIType.TraceSystem or UtilPubItemUIType.FourSysWear or UtilPubItemUIType.Jade or UtilPubItemUIType.Cloak;

    public void ShowBind(InterItem? item) => pubItemInit!.bind_go.SetActive(TipParts.IsBound(item));

    public void ShowDressFlag(InterItem? item)
    {
        if (item is not null) LoggerHelper.Debug($"穿戴位置==穿戴标志==mPosition-->{item.mPosition}");
        pubItemInit!.dressFlag_go.SetActive(mParam!.IsShowDressFlag && item is { mPosition: < 0 } && !ShowsOnlyWorn(mParam.UIType));
    }

    private void ShowHardening(InterItem? item)
    {
        var cell = pubItemInit!;
        hardenLvEffectDic.HideAll();
        var foreign = mParam!.otherIg is not null || mParam.playerRoleId >= 1 && mParam.playerRoleId != Me?.roleID;
        var level = item is null ? 0
            : foreign ? EquipUtil.GetOtherPlayerEquipHardenLvAndProgress(item.mPosition)[0]
            : EquipUtil.GetEquipHardenLvAndProgress(item.mPosition)[0];
        InterItemDef.SetHardenLevel(cell.starList, level);
        if (level < 3 || !mParam.ShowHardenLvEffect) return;
        hardenLvEffectDic.Play($"cuilianxingjitubiao_{level - level % 3}_effect", cell.effect_tf);
    }

    /// <summary>Rare things glow, unless their own effect says more.</summary>
    public void ShowQualityEffect(UtilItemParam param)
    {
        var wanted = qualityEffName + (Definition?._DB?._quality ?? 0);
        var allowed = ConfirmIsShowQualityEffect(param);
        foreach (var glow in pubItemInit!.quaEff_tf.Children) glow.SetActive(allowed && glow.Name == wanted);
    }

    public bool ConfirmIsShowQualityEffect(UtilItemParam? param) =>
        param is not { ShowHardenLvEffect: true } || (param.mItem ?? Own(param.mPos)) is null;

    public void HideAllQualityEffObjs()
    {
        foreach (var glow in pubItemInit!.quaEff_tf.Children) glow.SetActive(false);
    }

    private void HideEffects()
    {
        hardenLvEffectDic.HideAll();
        effectPool.HideAll();
        HideAllQualityEffObjs();
    }
}
