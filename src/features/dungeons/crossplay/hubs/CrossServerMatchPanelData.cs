namespace Lantern;

/// <summary>What several servers fight for together. Opened for the servers themselves, it shows them and nothing else.</summary>
public sealed partial class CrossServerMatchPanelData : BattleHubView
{
    private const int ImmortalWar = 1291, Contending = 1290, FairyMagicHegemony = 1020, Pangu = 1023, StakingClaim = 1018;
    private const int InterService = 2212, ImmortalLink = 1149;

    protected override IReadOnlyList<Entry> Entries { get; } =
    [
        new(ImmortalWar, "CrossPlay/ImmortalWarPanel", 10),
        new(Contending, "CrossPlay/ImmortalWorldContendingPanel", 11),
        new(FairyMagicHegemony, "dianfengpanel", 8),
        new(Pangu, "fracturecavepanel", 5),
        new(StakingClaim, "CrossPlay/StakingClaimPanel", 6),
    ];

    /// <param name="param">One of its functions, the servers, or the number by which links call the immortal war.</param>
    public override void Init(object? param)
    {
        var id = param?.ToString().QXToInt() ?? 0;
        if (id == InterService && SystemOpenUtil.CheckUIDOpen(id.ToString())) InterServiceClick();
        else base.Init(id == ImmortalLink ? ImmortalWar : param);
    }

    /// <summary>For scripts.</summary>
    public void ImmortalWarClick() => Choose(ImmortalWar);

    /// <summary>For scripts.</summary>
    public void ImmortalWorldContendingClick() => Choose(Contending);

    /// <summary>For scripts.</summary>
    public void FairyMagicHegemonyClick() => Choose(FairyMagicHegemony);

    /// <summary>For scripts.</summary>
    public void PanguClick() => Choose(Pangu);

    /// <summary>For scripts.</summary>
    public void StakingClaimClick() => Choose(StakingClaim);

    public void InterServiceClick()
    {
        top_grid.Node.SetActive(false);
        line_spr.Node.SetActive(false);
        if (!allPanelDic.ContainsKey(InterService)) Make(new(InterService, "CrossPlay/InterServicePanel", 0));
    }
}
