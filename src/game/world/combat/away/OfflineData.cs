using LogicLibrary;

namespace Lantern;

/// <summary>The experience that waits for a player who was away, to be claimed once for nothing or twice for a price.</summary>
public sealed partial class OfflineData : CustomBehavior
{
    private OffLineLogic Logic => GetLogic<OffLineLogic>()!;

    public void OnSingleExpClick() => Logic.Claim("1");

    public void OnDoubleExpClick() => Logic.Claim("2");

    protected override void OnCreate()
    {
        LoadLogic(nameof(OffLineLogic));
        Logic.Bind(this);
    }

    protected override void OnEnable() => Logic.OnEnable();

    protected override void OnDisable() => Logic.OnDisable();

    protected override void OnFirstFrame() => Logic.Start();
}
