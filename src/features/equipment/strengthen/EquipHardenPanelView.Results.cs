using EquipSystem;
using static InterSource.StaticData;

namespace Lantern;

// What the player sees of a blow: the bar fills, and a new level lights its star.
public sealed partial class EquipHardenPanelView
{
    private const float SegmentSeconds = 0.1f;

    private readonly EffectSet effects = new();

    private bool doAnim;

    /// <summary>Which picture of the row a level ends with, and what that is: 0 a star, 1 a moon for three, 2 a sun for six.</summary>
    public static (int Index, int Variant) StarOf(int level) =>
        (level / 6 + level % 6 / 3 + level % 3 - 1, level % 3 != 0 ? 0 : level % 6 == 3 ? 1 : 2);

    private void EquipHardenResult(S_C_HardenResult result)
    {
        if (result.hardenData is not { } node) return;
        if (result.nResult <= HardenRules.Failed)
        {
            if (node.nPos == Piece?.mPosition) ShowLevel(node);
            SetTips(Global.GetTip("P&E_H_P&9"));
            ShowFailedEffect();
        }
        else
        {
            if (node.nPos == Piece?.mPosition) ProAnim(node);
            ShowSuccessEffect();
            if (node.nProgress == 0) CancelAutoHarden();
            if (result.nResult == HardenRules.NewLevel) SetTips(Global.GetTip("P&E_H_P&10"));
        }
        RefillCell(node.nPos);
        LoadHardenStone();
    }

    private void ShowLevel(HardenDataNode place)
    {
        InterItemDef.SetHardenLevelBigIcon(starList, place.nLevel, true);
        SetProgressValue(place.nProgress);
        level_lbl.Text = $"+{place.nLevel}";
    }

    private void SetProgressValue(int progress)
    {
        for (var i = 0; i < proSprList.Count; i++) proSprList[i].Node.SetActive(i < progress);
    }

    /// <summary>Fills the new segments one after the other; a new level fills all of them, and begins an empty bar.</summary>
    private void ProAnim(HardenDataNode reached)
    {
        var lit = reached.nProgress == 0 ? proSprList.Count : reached.nProgress;
        var segment = proSprList.Take(lit).FirstOrDefault(segment => !segment.Node.ActiveSelf);
        doAnim = segment && reached.nPos == Piece?.mPosition;
        if (doAnim)
        {
            segment!.FillAmount = 0;
            segment.Node.SetActive(true);
            Motion.Value(segment, 0, 1, SegmentSeconds, fill => segment.FillAmount = fill).Then(() => ProAnim(reached));
            return;
        }
        ShowAgain();
        if (reached.nProgress == 0 && reached.nPos == Piece?.mPosition) ShowSuccessEffect(reached.nLevel);
    }

    private void ShowFailedEffect() => effects.Play("zhuangbei_shengxing_shibai_effect", centerEffect_spr.Node);

    private void ShowSuccessEffect() => effects.Play("zhuangbei_shengxing_chenggong_effect", centerEffect_spr.Node);

    /// <summary>On the star that this level has lit.</summary>
    private void ShowSuccessEffect(int level)
    {
        var (index, variant) = StarOf(level);
        if (starList.ElementAtOrDefault(index) is { } star) effect_spr.Node.QXSetX(star.Node.LocalPosition.X);
        foreach (var old in effect_spr.Node.Children.ToArray()) old.Destroy();
        UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
        {
            effectName = "cuilianchenggong_effect",
            parentTf = effect_spr.Node,
            uiCenterSprite = effect_spr,
            loadDoneAction = effect => effect.Need<MateGetOffset>().SetEffect(variant),
        }, SourceLoderType.EFECT);
    }

    private void SetTips(string text)
    {
        hardenResult_lbl.Text = text;
        hardenResult_go.SetActive(true);
        foreach (var tween in hardenResult_go.GetAllBelow<Tween>())
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }
}
