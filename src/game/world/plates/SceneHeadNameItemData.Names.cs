using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>What everybody is called here.</summary>
public sealed partial class SceneHeadNameItemData
{
    /// <summary>Maps on which nobody's colour tells whose he is.</summary>
    private static readonly HashSet<string> mapNameColorWhite =
    [
        .. from map in new[] { "zysxzs", "zysxfs", "zysxgjs", "zysxss" }
           from part in Enumerable.Range(1, 10).Select(number => "1" + number).Append("2")
           select map + part,
        .. Enumerable.Range(1, 6).Select(number => "lxmk" + number),
        Maps.EmperorsTreasure,
    ];

    public void SetName(InterGhost? g, Player3D? obj)
    {
        if (g is null || !obj || g.mID != currentUserTempID || Me is not { } me) return;
        obj.mName = g.mName;
        var colour = SceneNameColour.Of("Default");
        switch (g.mType)
        {
            case InterGhost.GHOST_TYPE_NPC:
                colour = SceneNameColour.Of("Plant");
                UpdateName(g, NameOfNpc(g), colour, obj);
                break;
            case InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS:
                var standing = Standing.OfPlayer(g, me, SparesNation(), Global.mInterClient!.mWarState > 0);
                colour = SceneNameColour.Of(CheckForceNameColorWhite() ? "Default" : standing);
                UpdateName(g, g.mName, colour, obj);
                NameCompany(g, obj);
                break;
            case InterGhost.GHOST_TYPE_MONSTER:
                colour = SceneNameColour.Of(Global.NeedSetEnemyNameRedColorMaps() ? "SpecialRedColor" : Standing.OfMonster(g, me));
                // The flag of a city says there how often it was raided, too.
                if (g is { mNamePre.Length: > 0, flagParam: null })
                {
                    UpdateGuildName(g, StringHelper.GetShortName(g.mNamePre)!, SceneNameColour.Of("Guild"));
                }
                if (NameOfMonster(g, obj) is { } monster) UpdateName(g, monster, colour, obj);
                break;
            case InterGhost.GHOST_TYPE_SLAVE:
                colour = EquipUtil.GetEffectLabelColorInt(g.mPetQuality + 1);
                UpdateName(g, g.mName, colour, obj);
                if (Map!.Ghost((uint)g.mOwnerID) is not { } owner) break;
                UpdatePetOwnerName(g, StringHelper.GetShortName(owner.mName) + Global.GetTip("S_H_N_I_D_11691"));
                break;
            case InterGhost.GHOST_TYPE_NEUTRAL:
                colour = SceneNameColour.Of("Neutral");
                var lines = new[] { g.mNamePre, g.mName, g.mNamePro }.Where(line => line.Length > 0);
                UpdateName(g, WithoutNumbers(string.Join('\n', lines)), colour, obj);
                break;
            case InterGhost.GHOST_TYPE_PLANT:
                colour = SceneNameColour.Of(Standing.IsBoss(g) ? "BOSS" : "Plant");
                UpdateName(g, g.mName, colour, obj);
                break;
            case InterGhost.GHOST_TYPE_GHOST_ITEM: UpdateName(g, "", colour, obj); break;
        }
        g.mNameColor = colour;
        if (string.IsNullOrEmpty(obj.SpecialName)) return;
        UpdateName(g, obj.SpecialName, obj.SpecialNameColor == -1 ? colour : obj.SpecialNameColor, obj);
    }

    public static bool CheckForceNameColorWhite() => Map is { } map && mapNameColorWhite.Contains(map.mMap_ID);

    public static bool IsCompetitiveMap() => Map?.mMap_ID.Contains("jjc") == true;

    /// <summary>For scripts: the colour of a name by the stage of awakening.</summary>
    public static int GetJueXingNameColor(int level) => level switch
    {
        1 => 0xCBEBF4,
        2 => 0xDBD9C4,
        3 => 0xDBB49B,
        4 => 0xF5B753,
        5 => 0xFFFD2A,
        _ => 0xFFFFFF,
    };

    private static bool SparesNation() => Global.MapRow is { _canSelectSameCountry: 0 };

    /// <summary>Coins and the like say how many they are.</summary>
    private void NameThing(InterGhost ghost, DisplayPixesObject thing)
    {
        thing.mName = ghost.mName;
        if (JsonDB.Get_itemdefDB(ghost.mCloth) is not { } item) return;
        ghost.mNameColor = EquipUtil.GetEffectLabelColorInt(item._quality);
        var count = ghost.mCloth == Money.Gold ? StringHelper.GetShortNum(ghost.mNumber) + " " : "";
        UpdateName(ghost, count + ghost.mName, ghost.mNameColor, null);
    }

    /// <summary>The server may give "title|name"; otherwise the table has it.</summary>
    private static string NameOfNpc(InterGhost npc)
    {
        if (npc.mName.Replace("||", "|").Split('|') is [_, var name, ..]) return name;
        if (JsonDB.Get_npcdefDB(npc.mNpcDefId) is { } row) return row._t_name;
        LoggerHelper.Debug("npc配置表不包含:" + npc.mNpcDefId);
        return npc.mName;
    }

    /// <summary>With its level, unless its kind keeps that to itself; none when nobody knows the kind.</summary>
    private static string? NameOfMonster(InterGhost monster, Player3D figure)
    {
        var kind = JsonDB.Get_mondefDB(monster.mMonsterTypeID);
        var name = StringHelper.GetShortName(monster.mName) ?? "";
        if (!monster.IsHookMonster() && kind?._boss_type != MonsterKinds.Cart && !IsCompetitiveMap()) name = WithoutNumbers(name);
        if (!figure.ShowNameJointLv) return name;
        if (kind is null) return null;
        return kind._head_msg.QXToInt() switch
        {
            1 => "",
            2 => name,
            _ when Global.NeedHideMonsterLevel() || kind._boss_type is MonsterKinds.Cart or MonsterKinds.Unmeasured => name,
            _ when Global.GetRebornLevel(monster.mLevel) < 1 => $"Lv {monster.mLevel} {name}",
            _ => $"{Global.GetTotalLevelString(monster.mLevel, true, false, false)} {name}",
        };
    }

    private static string WithoutNumbers(string name) => Digits().Replace(name, "");

    [GeneratedRegex("[0-9]")]
    private static partial Regex Digits();
}
