namespace Lantern.Forge;

/// <summary>What a new character owns and where he stands.</summary>
internal static class StartRules
{
    public static IEnumerable<string> Faults(World world)
    {
        var skills = world.Asset.skilldefDBPairList.Select(pair => pair.Value._skill_id).ToHashSet();
        foreach (var row in world.List("start"))
        {
            var job = row.Whole("job");
            foreach (var fault in world.Point(row.Place, row["map"], row.Number("x"), row.Number("y"))) yield return fault;
            foreach (var fault in world.ItemsOf(row.Place, $"{row["worn"]}|{row["bag"]}|{row["money"]}")) yield return fault;
            foreach (var fault in World.Unknown(row.Place, row["skills"], "skill", skills.Contains)) yield return fault;
            var weapon = world.Items.GetValueOrDefault(row.Whole("worn"));
            if (!world.Jobs.ContainsKey(job)) yield return $"{row.Place}: there is no school {job}";
            else if (weapon?._need_job != job) yield return $"{row.Place}: starts without a weapon of the school";
        }
    }
}
