/*
 * Keeps the monsters of the map on view and passes news about bosses to their rows.
 * LoadMonsterData refills mMonsterList, from which the panel builds its rows and registers those
 * of bosses in mEliteMonsterNameDataList. UpdateMapBossInfo finds these rows by name, so news that
 * comes before the list is filled changes no row.
 */
using System.Text.RegularExpressions;
using BossStateDis;
using Lantern;

namespace DataLibrary;

/// <summary>The monsters of the map that is looked at, and when its bosses come back.</summary>
public sealed partial class NpcMapViewData : ModelBase
{
    public const string SERVER_UPDATE_MAP_BOSS_INFO = "SERVER_UPDATE_MAP_BOSS_INFO";

    private const int Marked = 1;

    public readonly List<MapRow> mMonsterList = [];

    /// <summary>Rows of the list that show bosses.</summary>
    public readonly List<NpcNameView> mEliteMonsterNameDataList = [];

    public void LoadMonsterData(string mapId)
    {
        mMonsterList.Clear();
        foreach (var seed in JsonDB.handbook_seedeDBDict.Values.Where(seed => seed._map_show_type != 0))
        {
            foreach (var place in DisplayObjectNpcMapViewData.PlacesOf(seed, map => map == mapId))
            {
                mMonsterList.Add(new MapRow
                {
                    type = 0, level = seed._lv, name = seed._name, posx = place.X, posy = place.Y,
                    monsterType = seed._type, defID = seed._monid.QXToInt(), country = seed._country,
                });
            }
        }
    }

    public void UpdateMapBossInfo(MapBoss news)
    {
        foreach (var boss in news.listInfo)
        {
            // Every text contains the empty string, so a nameless boss would hit the first row.
            if (boss.strBossName.Length == 0) continue;
            var row = mEliteMonsterNameDataList.Find(row => row && row.name_lbl.Text.Contains(boss.strBossName));
            if (!row) continue;
            // In the marked state the name must hold brackets without a space inside: "Wolf
            // (North)" passes, "Wolf (Far North)" does not. In other states at least one second
            // must be left.
            var isMeant = boss.nReliveState == Marked ? NameMark().IsMatch(row.name_lbl.Text) : boss.nReliveTime >= 1;
            if (isMeant) row.SetRefreshTime(boss.nReliveTime);
        }
        MsgDispatch.SendMsg(SERVER_UPDATE_MAP_BOSS_INFO, news);
    }

    [GeneratedRegex(@"\(\S+\)")]
    private static partial Regex NameMark();
}
