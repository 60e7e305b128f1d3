using System.Collections;
using GameActivity;
using Lantern;

namespace LogicLibrary;

/// <summary>The blow: the hammer comes to the egg, the shell cracks, and the prize is there.</summary>
public sealed partial class EggBreakPanelLogic
{
    private const float HammerX = 80.6f, HammerY = 144.5f, CrackX = 7, CrackY = 63;

    private void DoClickEggAnim(EggBreakPanelData view, Node egg)
    {
        mSelectEggTran = egg;
        Put(view.hammer_ta.Node, egg, HammerX, HammerY);
        view.hammer_ta.Enabled = false;
        view.hammer_ta.ResetToBeginning();
        view.hammerAnim.Play();
        HeldNews.Hold(view.hammer_ta.Node);
    }

    private void ShowCrack(EggBreakPanelData view)
    {
        if (!mSelectEggTran) return;
        Show(mSelectEggTran.Need<Sprite>(), Struck);
        Put(view.liewen_go, mSelectEggTran, CrackX, CrackY);
    }

    private static void Put(Node thing, Node egg, float x, float y)
    {
        thing.SetParent(egg);
        thing.LocalPosition = thing.LocalPosition with { X = x, Y = y };
        thing.SetActive(true);
    }

    /// <summary>The shell is broken; answers where its prize belongs.</summary>
    private Node? Open(EggBreakPanelData view, Sprite egg, S_2_C_SmashGoldEgg_Action_Res result)
    {
        Show(egg, Broken);
        if (mStateDic.ContainsKey(result.nIndex)) mStateDic[result.nIndex] = IsBroken;
        var slot = view.eggAwardParentList.ElementAtOrDefault(view.eggList.IndexOf(egg));
        slot.OrNull()?.SetActive(true);
        return slot;
    }

    /// <summary>A second egg was struck before the first one had opened.</summary>
    private void OpenAtOnce(EggBreakPanelData view)
    {
        if (!mSelectEggTran || mEggAwardRes is not { award: { } award } result) return;
        if (Open(view, mSelectEggTran.Need<Sprite>(), result) is { } slot) ShowAward(slot, award);
    }

    private IEnumerator DelayShowAward(EggBreakPanelData view)
    {
        view.liewen_go.SetActive(false);
        if (mEggAwardRes is { } result && mSelectEggTran is { } struck)
        {
            var egg = struck.Need<Sprite>();
            if (egg.SpriteName == Struck) Global.LoadEffect("eggbreak_effect", egg);
            var slot = Open(view, egg, result);
            yield return Wait.Seconds(0.1f);
            if (slot && result.award is { } award) ShowAward(slot, award);
        }
        HeldNews.Release(view.hammer_ta.Node);
        yield return Wait.Seconds(0.3f);
        view.hammer_ta.ResetToBeginning();
        view.hammer_ta.PlayForward();
        mIsClickingEgg = false;
    }
}
