namespace Lantern.Forge;

/// <summary>Whether everything that a row names exists, and what must be filled is filled.</summary>
internal sealed class WorldCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources)
    {
        var world = World.Of(sources);
        return
        [
            .. MapRules.Faults(world),
            .. InhabitantRules.Faults(world),
            .. ItemRules.Faults(world),
            .. SkillRules.Faults(world),
            .. QuestRules.Faults(world),
            .. SettingRules.Faults(world),
            .. StartRules.Faults(world),
            .. ServerRules.Faults(world),
        ];
    }
}
