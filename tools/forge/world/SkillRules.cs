using System.Text.RegularExpressions;

namespace Lantern.Forge;

/// <summary>Skills of the schools, blessings and ailments.</summary>
internal static class SkillRules
{
    public static IEnumerable<string> Faults(World world) => [.. Skills(world), .. Schools(world), .. Buffs(world)];

    private static IEnumerable<string> Skills(World world)
    {
        var descriptions = World.ByKey(world.Asset.skilldef_descDBPairList);
        foreach (var (id, skill) in World.ByKey(world.Asset.skilldefDBPairList))
        {
            var where = $"{world.PlaceOf("skilldef", id)} ({skill._t_name})";
            if (id != skill._skill_id * 100 + skill._t_grade) yield return $"{where}: the key is skill id x 100 + level";
            if (!world.Icons.Contains(skill._t_icon)) yield return $"{where}: there is no icon {skill._t_icon}";
            if (skill._t_cd % 1000 != 0) yield return $"{where}: t_cd is no whole number of seconds";
            if (!descriptions.TryGetValue(skill._skill_id, out var text)) yield return $"{where}: has no description";
            else if (Regex.Matches(text._desc, @"@\d").DistinctBy(match => match.Value).Count() != skill._t_dec.Split(',').Length)
            {
                yield return $"{where}: description and values differ in number";
            }
        }
    }

    private static IEnumerable<string> Schools(World world)
    {
        var levels = world.Asset.skilldefDBPairList.ToLookup(pair => pair.Value._skill_id, pair => pair.Value);
        foreach (var (id, job) in world.Jobs)
        {
            var where = world.PlaceOf("jobskilldef", id);
            int[] combo = [job._attack1, job._attack2, job._attack3, job._attack4];
            int[] wheel = [job._skill1, job._skill2, job._skill3, job._skill4, job._skill5, job._skill6, job._skill7, job._skill8];
            int[] all = [.. combo, .. wheel];
            if (!all.Select(skill => skill % 100).SequenceEqual(Enumerable.Range(1, 12)) || !job._mount_skills.SequenceEqual(all))
            {
                yield return $"{where}: ids end on 1 to 4 for the combo and 5 to 12 for skills, and mount_skills lists all twelve";
            }
            foreach (var skill in all.Union(job._hookskilllist).Union(job._skill_type.Split(';', '#').Select(int.Parse)))
            {
                var grades = levels[skill].Select(level => level._t_grade).Order().ToList();
                var isWhole = grades.Count > 0 && grades.SequenceEqual(Enumerable.Range(1, grades.Count));
                if (!isWhole) yield return $"{where}: skill {skill} is missing or has gaps in its levels";
                // Skills from books have no movement, and their effects bear only their number.
                var effect = all.Contains(skill) ? $"skillstand{skill}" : $"{skill}";
                var isCast = levels[skill].Any(level => level._t_trigger_type == 1);
                if (isCast && !world.Effects.Contains(effect)) yield return $"{where}: skill {skill} has no effect {effect}";
            }
            var opened = wheel.Select(skill => levels[skill].FirstOrDefault()?._t_upgrade_limit.Split(';')[0]);
            if (opened.Distinct().Count() != wheel.Length) yield return $"{where}: two skills open at the same level";
        }
    }

    private static IEnumerable<string> Buffs(World world)
    {
        foreach (var (id, buff) in world.Buffs)
        {
            var where = world.PlaceOf("buff_msg", id);
            if (buff._name.Length == 0) yield return $"{where}: name is empty";
            if (!world.Icons.Contains(buff._icon.ToString())) yield return $"{where}: there is no icon {buff._icon}";
            var effect = buff._effect_prefab;
            if (effect.Length > 0 && !world.Effects.Contains(effect)) yield return $"{where}: there is no effect {effect}";
        }
        foreach (var (id, word) in World.ByKey(world.Asset.buff_ui_effectDBPairList))
        {
            var where = world.PlaceOf("buff_ui_effect", id);
            if (!world.Buffs.ContainsKey(id)) yield return $"{where}: there is no blessing {id}";
            foreach (var sprite in new[] { word._bg_name, word._fg_name }.Where(sprite => !world.Sprites.Contains(sprite)))
            {
                yield return $"{where}: there is no sprite {sprite}";
            }
        }
    }
}
