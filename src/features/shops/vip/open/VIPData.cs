using System.Numerics;

namespace Lantern;

/// <summary>The VIP time, which the whole game asks, and a panel of VIP whose logic a script brings.</summary>
public sealed partial class VIPData : QXBaseData
{
    public const int VIP_PRICE = 68;

    private const int Endless = int.MaxValue / 2;

    /// <summary>Seconds left, and how many there were at the login.</summary>
    public static int VIPTIME;
    public static int VIPTIMELIMIT;

    /// <summary>Seconds of a trial that are left.</summary>
    internal static int TrialTime;

    /// <summary>Reckons anew what is left: a rank has no end, a trial or time given at the login has.</summary>
    public static void Recount()
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } me) return;
        var elapsed = (int)((Clock.Wall.GetUtcNow().Ticks - TimerManager.LoginTime) / TimeSpan.TicksPerSecond);
        VIPTIME = me.mVipLevel > 0 ? Endless : Math.Max(TrialTime, VIPTIMELIMIT - elapsed - me.mLoadtime);
    }

    public void Buy_Click() => Post("Buy_Click");

    public void Cancel_Click() => Post("Cancel_Click");

    public void LQ_Click() => Post("LQ_Click");

    public void Page1_Click() => Post("Page1_Click");

    public void Page2_Click() => Post("Page2_Click");

    public void OnDragFinished() => Post("OnDragFinished");

    public void PlaySound() => Post("PlaySound");

    protected override void OnCreate()
    {
        LoadLogic("VIPLogic");
        Post("Awake");
    }

    protected override void OnFixed() => Post("FixedUpdate");

    protected override void OnUpdate() => Post("Update");

    protected override void OnDestroy() => Post("OnDestroy");

    private void Post(string operation) => MsgDispatch.SendMsg("vIP_" + operation, this, true);
}

/// <summary>Reminds somebody whose VIP runs out; its logic comes from a script, too.</summary>
public sealed partial class VIPAlertData : QXBaseData
{
    public void xufei() => Post("xufei");

    public void quxiao() => Post("quxiao");

    public void PlaySound() => Post("PlaySound");

    protected override void OnCreate()
    {
        LoadLogic("VIPAlertLogic");
        Post("Awake");
    }

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnDestroy() => Post("OnDestroy");

    private void Post(string operation) => MsgDispatch.SendMsg("vIPAlert_" + operation, this, true);
}

/// <summary>Turns the pages of such a panel.</summary>
public sealed class VipDrag : Component, ITouched
{
    private const float Least = 0.5f;

    public VIPData? mVIP;

    public void OnDrag(Vector2 delta)
    {
        if (!mVIP) mVIP = Node.GetAbove<VIPData>();
        if (delta.X > Least) mVIP.OrNull()?.Page1_Click();
        else if (delta.X < -Least) mVIP.OrNull()?.Page2_Click();
    }
}
