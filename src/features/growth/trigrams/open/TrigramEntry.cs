namespace Lantern;

/// <summary>What the server last told of one trigram. Panels hold on to it, so an answer changes what is in it.</summary>
public abstract class TrigramEntry
{
    public int guaItemId;
    public int localPosId;

    /// <summary>2: the bars move to what they show next.</summary>
    public int expRefreshType;

    public abstract int Level { get; }

    /// <summary>Whether the divine weapon that it waits for is awake.</summary>
    public virtual bool IsAwake => true;

    /// <summary>What the level's bar of that number has already.</summary>
    public abstract int ExperienceOf(int bar);
}

/// <summary>A trigram of the wings.</summary>
public sealed class GwUpPanelItemData : TrigramEntry
{
    public Wing.gossipArrayData data = new();

    public override int Level => data.nLevel;

    public override int ExperienceOf(int bar) => data.expList.ElementAtOrDefault(bar)?.nExp ?? 0;
}

/// <summary>A trigram of the divine weapons.</summary>
public sealed class ShenBingGwUpPanelItemData : TrigramEntry
{
    public GodWeapon.gossipArrayData data = new();

    public override int Level => data.nLevel;

    public override bool IsAwake => data.bActiveGodWeapon;

    public override int ExperienceOf(int bar) => data.expList.ElementAtOrDefault(bar)?.nExp ?? 0;
}
