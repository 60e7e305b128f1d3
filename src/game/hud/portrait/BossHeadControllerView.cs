using System.Collections;

namespace Lantern;

/// <summary>The bar of the player's target. It holds the widgets; <c>BossHeadControllerLogic</c> fills them.</summary>
public sealed partial class BossHeadControllerView : Component
{
    private const int GodPower = 2213;

    private static readonly Wait BetweenLooks = Wait.Seconds(0.3f);

    /// <summary>It shakes.</summary>
    public bool mBossHead_IsDoingAnim;

    public void InitData(InterGhost? ig)
    {
        if (ig is null) mBossHead_IsDoingAnim = false;
        else MsgDispatch.SendMsg("BossHeadControllerLogic_InitData", ig, true); // Now, or it begins with the target before.
    }

    /// <summary>The shake is over.</summary>
    public void InitData(int param) => mBossHead_IsDoingAnim = false;

    public IEnumerator UpdateBossBlood()
    {
        while (true)
        {
            yield return BetweenLooks;
            MsgDispatch.SendMsg("BossHeadControllerLogic_UpdateBossBlood");
        }
    }

    public void ShowPlayerMsg() => MsgDispatch.SendMsg("BossHeadControllerLogic_ShowPlayerMsg");

    public void GotoGodEquipClick() => SystemOpenUtil.OpenPanel(GodPower);

    protected override void OnCreate()
    {
        HotInterface.InitObject("LogicLibrary.BossHeadControllerLogic");
        MsgDispatch.SendMsg("BossHeadControllerLogic_Awake", this, true);
    }

    protected override void OnDisable() => MsgDispatch.SendMsg("BossHeadControllerLogic_OnDisable", this, true);

    protected override void OnDestroy() => MsgDispatch.SendMsg("BossHeadControllerLogic_Destroy", null, true);
}
