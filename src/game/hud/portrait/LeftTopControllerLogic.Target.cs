using Lantern;

namespace LogicLibrary;

/// <summary>The bar of whoever the player fights.</summary>
public sealed partial class LeftTopControllerLogic
{
    private const float ShowAfter = 0.2f;

    public static BossHeadControllerView? m_bossHeadController;

    /// <summary>Waits for its bar, or has it.</summary>
    public InterGhost? m_Ig;

    private DelayedCall? DelayShowBossHeadCor;

    private static Player3DMain? Player => DisplayMap.mTarget is { Destroyed: false } player ? player : null;

    public static bool GetHeadActive() => m_bossHeadController && m_bossHeadController.Node.Active;

    public void ListenForTargets()
    {
        data.Listen<object?>("LeftTopController_ShowBossHead", ShowBossHead);
        data.Listen<object?>("LeftTopController_BossHeadActive", BossHeadActive);
        data.Listen<object?>("LeftTopController_CloseBossHead", CloseBossHead);
    }

    public void NewBossPlayerHeadController()
    {
        var bar = MainPanel.Put(data.BossHeadPanel_pref, data.rolePanel_go);
        m_bossHeadController = bar.OrNull()?.Get<BossHeadControllerView>();
        bar.QXHide();
    }

    /// <summary>Shortly after the choice, so that running through several targets flickers nothing.</summary>
    public void ShowBossHead(object? param)
    {
        m_Ig = null;
        if (Player is not { AttackTarget: { Destroyed: false } target } || param is not InterGhost record) return;
        if (target.mObjectType == InterGhost.GHOST_TYPE_PLAYER && !Global.mInterClient!.mMap.mIsShowPlayerHead) return;
        m_Ig = record;
        DelayShowBossHeadCor?.Cancel();
        DelayShowBossHeadCor = data.After(ShowAfter, DelayShowBossHead);
    }

    public void BossHeadActive(object? param)
    {
        DelayShowBossHeadCor?.Cancel();
        if (m_Ig is null) return;
        m_Ig = Global.mInterClient!.mMap.Ghost(m_Ig.mID);
        if (m_Ig is null || !m_bossHeadController) return;
        if (DisplayMap.mLayerMid?.find_object(m_Ig.mID) is not Player3D { Destroyed: false, isDie: false }) return;
        m_bossHeadController.Node.SetActive(true);
        m_bossHeadController.InitData(m_Ig);
    }

    public void CloseBossHead(object? param)
    {
        DelayShowBossHeadCor?.Cancel();
        if (m_bossHeadController) m_bossHeadController.Node.SetActive(false);
        if (!Player.OrNull()?.AttackTarget) m_Ig = null;
    }

    private void DelayShowBossHead() => BossHeadActive(null);
}
