/*
 * Lends two effect nodes to a swimmer and takes them back. BindBone comes first: it hangs both on
 * the animator's node and fetches the hand point of the wake. ToShow then switches between rest
 * and motion, and Relycle ends the loan.
 */
namespace Lantern;

/// <summary>Rings on the water around a swimmer, and his wake.</summary>
public partial class SwimEffectControl : Component
{
    public Node? _idleEffect;
    public Node? _runEffect;
    public Player3DHandPointBase? Player3DHandPointRunl;

    public void BindBone(Player3DAnimator player3DAnimator)
    {
        if (_idleEffect)
        {
            _idleEffect.SetParent(player3DAnimator.Node);
            _idleEffect.QXReset();
        }
        if (!_runEffect) return;
        // Kept because ToShow, ToHide and Relycle drive the hand point along with the node.
        Player3DHandPointRunl = _runEffect.Get<Player3DHandPointBase>();
        _runEffect.SetParent(player3DAnimator.Node);
        _runEffect.QXReset();
        Player3DModelUtil.SetSwimRunEffect(_runEffect, player3DAnimator);
    }

    /// <param name="aniIndex">0 at rest, 1 under way.</param>
    public void ToShow(int aniIndex)
    {
        // Another index leaves what is showing as it is.
        if (aniIndex is not (0 or 1)) return;
        if (_idleEffect) _idleEffect.SetActive(aniIndex == 0);
        if (_runEffect) _runEffect.SetActive(aniIndex == 1);
        if (!Player3DHandPointRunl) return;
        if (aniIndex == 1) Player3DHandPointRunl.ToShow();
        else Player3DHandPointRunl.ToHide();
    }

    public void ToHide()
    {
        _idleEffect.QXHide();
        _runEffect.QXHide();
        if (Player3DHandPointRunl) Player3DHandPointRunl.ToHide();
    }

    /// <summary>Comes off the swimmer, for the next one.</summary>
    public void Relycle()
    {
        if (Player3DHandPointRunl) Player3DHandPointRunl.ResetHand();
        // Both parts hang on the swimmer until now; they must return before the pool takes this
        // node, or it would go in without them.
        if (_idleEffect) _idleEffect.SetParent(Node);
        if (_runEffect) _runEffect.SetParent(Node);
        if (PoolManager.Instance().ContainsKey("SwimEffectPool")) PoolManager.Instance().Recycle("SwimEffectPool", Node);
    }
}
