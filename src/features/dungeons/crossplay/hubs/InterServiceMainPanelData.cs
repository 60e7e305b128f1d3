namespace Lantern;

/// <summary>The servers that share one, and what they have beyond the border.</summary>
public sealed partial class InterServiceMainPanelData : BattleHubView
{
    private const int CrossBoss = 1189, Contending = 1290, ImmortalWar = 1291, FairylandBoss = 1292;

    protected override IReadOnlyList<Entry> Entries { get; } =
    [
        new(CrossBoss, "CrossPlay/InterServicePanel", 1),
        new(Contending, "CrossPlay/ImmortalWorldContendingPanel", 11),
        new(ImmortalWar, "CrossPlay/ImmortalWarPanel", 10),
        new(FairylandBoss, "Bosses/FairylandBossPanel", 27),
    ];

    protected override bool ShowsClosed => true;

    // For scripts

    public void CrossBossClick() => Choose(CrossBoss);

    public void ImmortalWorldContendingClick() => Choose(Contending);

    public void ImmortalWarClick() => Choose(ImmortalWar);

    public void FairylandBossClick() => Choose(FairylandBoss);
}
