using Mount;

namespace Lantern.Practice;

// Fed, advanced and named.
public sealed partial class Mounts
{
    private const int Feeding = 123505, Advance = 123501, LongestName = 12;

    /// <summary>The first steps never fail; later ones succeed so many times in a hundred.</summary>
    private const int SureSteps = 3, Success = 60;

    private static MountPublicCfgDB Common => JsonDB.Get_MountPublicCfgDB(1) ?? new();

    /// <summary>What can be fed, and the experience of each.</summary>
    private static IEnumerable<Pile> Food => Parse.Piles(Common._expItemAddExp);

    private static IEnumerable<Pile> AdvanceCost(OwnMount mount) => Parse.Piles(StepOf(mount)._consume);

    private static int MostLevel(Player player, OwnMount mount) =>
        Math.Max(mount.Level, Math.Min(JsonDB.MountLevelCfgDBDict.Count, player.Level + Common._levelLimit));

    private static int ExperienceOf(int level) => Math.Max(1, JsonDB.Get_MountLevelCfgDB(level)?._exp ?? 1);

    [Answer("mount", 300)]
    private void Feed(Player player, C_S_UpLevel ask)
    {
        if (player.Needs(Feeding) && ask.nCount > 0) Feed(player, Food.Where(food => food.Item == ask.nItemId), ask.nCount);
    }

    [Answer("mount", 313)]
    private void FeedAll(Player player)
    {
        if (player.Needs(Feeding)) Feed(player, Food, int.MaxValue);
    }

    /// <summary>It eats no more than it needs for the highest level that it may reach.</summary>
    private void Feed(Player player, IEnumerable<Pile> foods, int most)
    {
        var mount = player.Keep<OwnMount>();
        var (highest, before) = (MostLevel(player, mount), mount.Level);
        if (before >= highest)
        {
            player.Refuse(highest >= JsonDB.MountLevelCfgDBDict.Count ? "MOUNTS_GROWN_UP" : "MOUNTS_GROW_WITH_IT", highest);
            return;
        }
        var gained = 0;
        foreach (var food in foods.ToArray())
        {
            var missing = Enumerable.Range(mount.Level, highest - mount.Level).Sum(ExperienceOf) - mount.Experience;
            var count = Math.Min(Math.Min(most, player.Count(food.Item)), (missing + food.Count - 1) / food.Count);
            if (count < 1 || !player.Pay(new Pile(food.Item, count))) continue;
            gained += count * food.Count;
            Grow(mount, count * food.Count, highest);
        }
        if (gained == 0)
        {
            player.Refuse("MOUNTS_NO_FOOD");
            return;
        }
        player.Renew();
        player.Did(Deed.Played, Feeding);
        if (mount.Level > before) player.Did(Deed.Reached, Feeding, mount.Level);
        player.Tell(new S_C_UpLevelResult
        {
            nLevel = mount.Level, nExp = mount.Experience, nCE = PowerOf(player), nAddExp = gained, attrList = [.. Values(Strength(mount))],
        });
    }

    private static void Grow(OwnMount mount, int experience, int highest)
    {
        mount.Experience += experience;
        while (mount.Level < highest && mount.Experience >= ExperienceOf(mount.Level)) mount.Experience -= ExperienceOf(mount.Level++);
        if (mount.Level == highest) mount.Experience = Math.Min(mount.Experience, ExperienceOf(highest) - 1);
    }

    [Answer("mount", 301)]
    private void TellAdvance(Player player)
    {
        var mount = player.Keep<OwnMount>();
        player.Tell(new S_C_UpGradePanel
        {
            nExp = mount.Effort, beforeUpGradeAttrList = [.. Values(Strength(mount))], afterUpGradeAttrList = [.. AfterNext(mount)],
        });
    }

    /// <summary>None at the last step.</summary>
    private IEnumerable<attrKeyValue> AfterNext(OwnMount mount) =>
        JsonDB.Get_MountAdvancedCfgDB(StepOf(mount)._next_id) is { } next ? Values(Strength(mount, next)) : [];

    [Answer("mount", 302)]
    private void TryAdvance(Player player, C_S_Cultivate ask)
    {
        var mount = player.Keep<OwnMount>();
        if (MayAdvance(player, mount) && player.Pay(AdvanceCost(mount), ask.nAutoBuy == 1)) Tell(player, mount, Attempt(mount));
    }

    /// <summary>Goes on until the next grade, or as long as the material lasts.</summary>
    [Answer("mount", 314)]
    private void AdvanceFar(Player player)
    {
        var mount = player.Keep<OwnMount>();
        var grade = mount.Grade;
        if (!MayAdvance(player, mount) || !player.Pay(AdvanceCost(mount))) return;
        var succeeded = Attempt(mount);
        while (mount.Grade == grade && StepOf(mount)._next_id > 0 && player.Has(AdvanceCost(mount)))
        {
            player.Pay(AdvanceCost(mount));
            succeeded |= Attempt(mount);
        }
        Tell(player, mount, succeeded);
    }

    private static bool MayAdvance(Player player, OwnMount mount) =>
        player.Needs(Advance) && (StepOf(mount)._next_id > 0 || player.Refuse("MOUNTS_BEST_GRADE"));

    private bool Attempt(OwnMount mount)
    {
        var step = StepOf(mount);
        mount.Effort += step._failedExp;
        if (mount is not { Grade: 1, Star: < SureSteps } && mount.Effort < step._needExp && !World.Happens(Success)) return false;
        (mount.Grade, mount.Star, mount.Effort) = (step._next_id / 1000, step._next_id % 1000, 0);
        return true;
    }

    private void Tell(Player player, OwnMount mount, bool succeeded)
    {
        player.Did(Deed.Played, Advance);
        if (succeeded)
        {
            player.Renew();
            player.ShowLooks();
            player.Did(Deed.Reached, Advance, mount.Grade);
        }
        if (succeeded) TellLook(player);
        player.Tell(new S_C_CultivateResult
        {
            nUpGradeSucc = succeeded ? 1 : 0, nGrade = mount.Grade, nStar = mount.Star, nExp = mount.Effort, nCE = PowerOf(player),
            nFacadeId = ModelOf(player),
            attrList = [.. Values(Strength(mount))],
            beforeUpGradeAttrList = [.. Values(Strength(mount))],
            afterUpGradeAttrList = [.. AfterNext(mount)],
            growthValList = [.. Growth(mount)],
        });
    }

    [Answer("mount", 311)]
    private void Rename(Player player, C_S_MountRename ask)
    {
        var (mount, name) = (player.Keep<OwnMount>(), ask.sName?.Trim() ?? "");
        if (!player.Needs(Feeding)) return;
        if (name.Length == 0) player.Refuse("PET_N_T");
        else if (name.Length > LongestName) player.Refuse("Mount_CHANGE_N");
        else if (name == mount.Name) player.Refuse("PET_N_T1");
        else if (player.Pay(Parse.Piles(Common._renameConsume))) player.Tell(new S_C_MountRenameResult { sName = mount.Name = name });
    }
}
