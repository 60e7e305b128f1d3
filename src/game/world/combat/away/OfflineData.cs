using LogicLibrary;

namespace Lantern;

/// <summary>The experience that waits for a player who was away, to be claimed once for nothing or twice for a price.</summary>
public sealed partial class OfflineData : CustomBehavior
{
    private OffLineLogic Logic => GetLogic<OffLineLogic>()!;

    public void OnSingleExpClick()
    {
        Logic.Claim("1");
        Post("OnSingleExpClick");
    }

    public void OnDoubleExpClick()
    {
        Logic.Claim("2");
        Post("OnDoubleExpClick");
    }

    protected override void OnCreate()
    {
        LoadLogic(nameof(OffLineLogic));
        Logic.Bind(this);
        Post("Awake");
    }

    protected override void OnEnable()
    {
        Logic.OnEnable();
        Post("OnEnable");
    }

    protected override void OnDisable()
    {
        Logic.OnDisable();
        Post("OnDisable");
    }

    protected override void OnFirstFrame()
    {
        Logic.Start();
        Post("Start");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    /// <summary>For scripts that wait for the page.</summary>
    private void Post(string what) => MsgDispatch.SendMsg("OffLine_" + what, this, true);
}
