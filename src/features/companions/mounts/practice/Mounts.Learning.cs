using Mount;

namespace Lantern.Practice;

// Skills, and what its ancestors left it.
public sealed partial class Mounts
{
    private const int Learning = 123502, Blood = 123503, Places = 5;

    /// <summary>Without a book it understands so many times in a hundred.</summary>
    private const int Understanding = 60;

    /// <summary>Bloodroot, and the old blood that is worth three of it.</summary>
    private static readonly Dictionary<int, int> RootExperience = new() { [4604] = 10, [4605] = 30 };

    [Answer("mount", 303)]
    private void Learn(Player player, C_S_LearnSkill ask)
    {
        var (mount, book) = (player.Keep<OwnMount>(), ask.nSkillBookId);
        if (!player.Needs(Learning)) return;
        var taught = JsonDB.MountSkillCfgDBDict.Values.Where(skill => book == 0 ? skill._level == 1 : IsIn(book, skill)).ToArray();
        if (taught.Length == 0) return;
        if (JsonDB.Get_itemdefDB(book) is { } row && row._need_level > mount.Level)
        {
            player.Refuse("MOUNTS_BOOK_TOO_HARD", row._need_level);
            return;
        }
        var news = taught.Where(skill => PlaceFor(mount, skill) >= 0).ToArray();
        if (news.Length == 0)
        {
            player.Refuse("MOUNTS_KNOWS_IT_ALL");
            return;
        }
        var cost = Parse.Piles(book == 0 ? Common._comprehendComsume : taught[0]._currency);
        if (!player.Pay(book == 0 ? cost : cost.Append(new Pile(book, 1)))) return;
        player.Did(Deed.Played, Learning);
        var result = new S_C_LearnSkillResutl();
        if (book != 0 || World.Happens(Understanding))
        {
            var skill = news[World.Chance.Next(news.Length)];
            var place = PlaceFor(mount, skill);
            if (place == mount.Skills.Count) mount.Skills.Add(skill._skillId);
            else mount.Skills[place] = skill._skillId;
            player.Renew();
            (result.nResult, result.nSkillId, result.nPos, result.nCE) = (1, skill._skillId, place + 1, PowerOf(player));
            result.skillList.AddRange(Skills(mount));
            result.attrList.AddRange(Values(Strength(mount)));
        }
        else player.Refuse("MOUNTS_DID_NOT_LISTEN");
        player.Tell(result);
    }

    private static bool IsIn(int book, MountSkillCfgDB skill) => CellPair.Of(skill._skillBook).Id == book;

    /// <summary>That of its own lower level, a free one, or that of a lower skill; -1 when it would bring nothing.</summary>
    private static int PlaceFor(OwnMount mount, MountSkillCfgDB skill)
    {
        var known = mount.Skills.FindIndex(one => JsonDB.Get_MountSkillCfgDB(one)?._skillName == skill._skillName);
        if (known >= 0) return LevelOf(mount.Skills[known]) < skill._level ? known : -1;
        if (mount.Skills.Count < Places) return mount.Skills.Count;
        var lowest = mount.Skills.MinBy(LevelOf);
        return LevelOf(lowest) < skill._level ? mount.Skills.IndexOf(lowest) : -1;
    }

    private static int LevelOf(int skill) => JsonDB.Get_MountSkillCfgDB(skill)?._level ?? 0;

    private static MountBloodlineCfgDB? LineRow(OwnMount mount, int attribute)
    {
        if (attribute is < 1 or > OwnMount.Attributes) return null;
        return JsonDB.Get_MountBloodlineCfgDB(Parse.Number($"{attribute}{mount.Lines[attribute - 1].Quality}"));
    }

    [Answer("mount", 304)]
    private void TellBlood(Player player)
    {
        var mount = player.Keep<OwnMount>();
        player.Tell(new S_C_BloodlinePanel
        {
            nMainId = mount.Main, list = [.. Enumerable.Range(1, OwnMount.Attributes).Select(one => Line(mount, one))],
        });
    }

    /// <summary>Every request gets an answer: the client goes on by itself until one says that it did not work.</summary>
    [Answer("mount", 305)]
    private void RaiseBlood(Player player, C_S_Smelt ask)
    {
        var mount = player.Keep<OwnMount>();
        var works = player.Needs(Blood) && RaisesBlood(player, mount, ask);
        var isLine = LineRow(mount, ask.nAttrType) is not null;
        player.Tell(new S_C_SmeltResult { info = isLine ? Line(mount, ask.nAttrType) : null, nSucc = works ? 1 : 0 });
    }

    private static bool RaisesBlood(Player player, OwnMount mount, C_S_Smelt ask)
    {
        if (LineRow(mount, ask.nAttrType) is not { } row) return false;
        var line = mount.Lines[ask.nAttrType - 1];
        if (row._next_id == 0) return player.Refuse("MOUNTS_PUREST_BLOOD");
        if (line.Experience >= row._exp) return player.Refuse("MOUNTS_BREAK_FIRST");
        var material = Parse.Piles(row._upConsume).FirstOrDefault(pile => pile.Item == ask.nItemId);
        if (material.Item == 0 || !player.Pay([material], ask.nAutoBuy == 1)) return false;
        line.Experience = Math.Min(row._exp, line.Experience + RootExperience.GetValueOrDefault(material.Item));
        player.Did(Deed.Played, Blood);
        return true;
    }

    [Answer("mount", 306)]
    private void BreakThrough(Player player, C_S_BloodlineBreak ask)
    {
        var mount = player.Keep<OwnMount>();
        if (!player.Needs(Blood) || LineRow(mount, ask.nAttrType) is not { } row) return;
        var line = mount.Lines[ask.nAttrType - 1];
        if (row._next_id == 0) player.Refuse("MOUNTS_PUREST_BLOOD");
        else if (line.Experience < row._exp) player.Refuse("MOUNTS_RAISE_FIRST");
        else if (player.Pay(Parse.Piles(row._breakCosume), ask.nAutoBuy == 1))
        {
            (line.Quality, line.Experience) = (line.Quality + 1, 0);
            player.Renew();
            player.Did(Deed.Played, Blood);
            player.Did(Deed.Reached, Blood, line.Quality);
            player.Tell(new S_C_BloodlineBreakResult
            {
                info = Line(mount, ask.nAttrType), nCE = PowerOf(player), attrList = [.. Values(Strength(mount))],
            });
            if (mount.Main == ask.nAttrType) TellExtra(player, mount);
        }
    }

    [Answer("mount", 307)]
    private void ChooseMain(Player player, C_S_SetMainBloodline ask)
    {
        var mount = player.Keep<OwnMount>();
        if (!player.Needs(Blood) || LineRow(mount, ask.nAttrType) is not { } row) return;
        if (mount.Main == ask.nAttrType) player.Refuse("MOUNTS_IS_MAIN");
        else if (row._quality < 1) player.Refuse("MOUNTS_WAKE_FIRST");
        else if (player.Pay(Parse.Piles(row._setMainConsume)))
        {
            mount.Main = ask.nAttrType;
            player.Renew();
            player.Tell(new S_C_SetMainBloodlineResult
            {
                nMainId = mount.Main, nCE = PowerOf(player), attrList = [.. Values(Strength(mount))],
            });
            TellExtra(player, mount);
        }
    }

    private void TellExtra(Player player, OwnMount mount) => player.Tell(new S_C_ExtraConversionRate
    {
        nCE = PowerOf(player), extraConversionRateList = [.. Values(ExtraRates(player))], attrList = [.. Values(Strength(mount))],
    });
}
