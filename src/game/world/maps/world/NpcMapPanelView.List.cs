/*
 * Fills the list beside the map with the rows of one kind at a time. ShowTagButtons offers the
 * kinds that have rows and selects the first of them, SelectTag swaps the rows, and GotoFindTarget
 * answers the message of a tapped row by sending the player there. Row views are kept in
 * npcNameList and reused, while the highlight and the list of boss rows are rebuilt with each
 * fill. LoadNpcMap must have set curShowMapId and loaded the monsters before.
 */
using System.Numerics;
using DataLibrary;

namespace Lantern;

/// <summary>Whom and what one finds on the map, as a list.</summary>
public sealed partial class NpcMapPanelView
{
    private const int Monsters = 0;
    private const int People = 1;
    private const int WaysOut = 2;
    private const string ChosenTag = "btn_anniu_t";
    private const string OtherTag = "btn_anniu_t1";

    public int mCurTagType = -1;
    public int mDefaultTagType = -1;
    public NpcNameView? mLastClickNpcNameData;
    public readonly List<NpcNameView> npcNameList = [];

    /// <summary>Kinds that the map has; people before monsters before ways out.</summary>
    public void ShowTagButtons(string mapId)
    {
        // Entries are parted by "|" and hold a kind and a caption, as in "0;Wolves|1;Traders". An
        // entry without a caption is dropped, and its button keeps the text it has.
        var entries = (JsonDB.Get_mapinfoDB(mapId)?._map_tag ?? "").Split('|').Select(entry => entry.Split(';'));
        var names = entries.Where(entry => entry.Length > 1).ToLookup(entry => entry[0].QXToInt(), entry => entry[1]);
        mDefaultTagType = -1;
        foreach (var kind in (int[])[People, Monsters, WaysOut])
        {
            var tag = _mapTagBtns[kind];
            var any = RowsOf(kind).Any();
            tag.Node.SetActive(any);
            if (!any) continue;
            if (mDefaultTagType < 0) mDefaultTagType = kind;
            if (names[kind].FirstOrDefault() is { } name) tag._btnLabel.Text = name;
        }
        miniNpcTag_grid.Reposition();
        // Without this reset SelectTag would return early when the new map opens with the kind
        // shown before, and the old rows would stay.
        mCurTagType = -1;
        if (mDefaultTagType >= 0) SelectTag(_mapTagBtns[mDefaultTagType].Node);
        else FillRows([]);
    }

    public void SelectTag(Node tab)
    {
        if (tab.Get<NpcMapBtnItem>() is not { } chosen || chosen._index == mCurTagType) return;
        mCurTagType = chosen._index;
        foreach (var tag in _mapTagBtns) tag._btnSprite.SpriteName = tag == chosen ? ChosenTag : OtherTag;
        FillRows([.. RowsOf(mCurTagType)]);
        // UpdateMapBossInfo writes into the boss rows that FillRows has registered, so the rows
        // must stand before the states are asked for.
        if (mCurTagType == Monsters) ToServer.BossStateDis.StatesOfBossesOnMap();
        mDisplayNpcMap.ShowNPCPointType(mCurTagType);
    }

    public void GotoFindTarget(object? row)
    {
        if (row is not Node { Destroyed: false } node || node.Get<NpcNameView>() is not { } chosen) return;
        Highlight(chosen);
        DisplayMap.SetmAutoFightState(0);
        DisplayMap.mStartAutoFight = DisplayMap.mIsDoingTask = false;
        MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(LinkTo(curShowMapId, chosen.mX, chosen.mY, chosen.mDefID), "", false, 0, false);
        mDisplayNpcMap.ClickNPCItem(new Dictionary<string, object> { ["vector2"] = new Vector2(chosen.mX, chosen.mY) });
    }

    /// <summary>
    /// The invariant culture keeps a point in the numbers: map "1001", 12.5, 30 and 7 give
    /// "event:local_goto_1001_12.5_30_7_103", where some cultures would write "12,5".
    /// </summary>
    public static string LinkTo(string map, float x, float y, int whom) =>
        FormattableString.Invariant($"event:local_goto_{map}_{x}_{y}_{whom}_103");

    private IEnumerable<MapRow> RowsOf(int kind) => kind switch
    {
        People => DisplayObjectNpcMapViewData.PeopleOf(curShowMapId).Select(person => new MapRow
        {
            type = People, name = person.DDNpcName, posx = person.mX, posy = person.mY, defID = person.mNpcDefId,
        }),
        WaysOut => UtilGameHelper.GetMapConn(curShowMapId).Select(exit => new MapRow
        {
            type = WaysOut, name = exit.mDesMapName ?? "", posx = exit.mFromX, posy = exit.mFromY, level = exit.mNeedLevel,
        }),
        _ => Data.mMonsterList,
    };

    private void FillRows(List<MapRow> rows)
    {
        // Reused views would otherwise keep the mark of the row they showed last.
        Highlight(null);
        Data.mEliteMonsterNameDataList.Clear();
        // Running to the longer count covers both cases: 5 rows on 3 views add two copies, and 3
        // rows on 5 views hide the last two.
        for (var i = 0; i < Math.Max(rows.Count, npcNameList.Count); i++)
        {
            if (i == npcNameList.Count) npcNameList.Add(NpcName_pref.Copy(minNpc_grid.Node).Need<NpcNameView>());
            var row = npcNameList[i];
            row.Node.SetActive(i < rows.Count);
            if (i >= rows.Count) continue;
            row.InitData(rows[i]);
            if (rows[i].IsBoss) Data.mEliteMonsterNameDataList.Add(row);
            // When several rows match, the last one stays marked, since Highlight clears the
            // others.
            if (IsGoal(row)) Highlight(row);
        }
        minNpc_grid.Reposition();
        minNpc_sv.ResetPosition();
    }

    /// <summary>A kind of monsters may live in several places.</summary>
    private bool IsGoal(NpcNameView row) => curShowMapId == Here && DisplayMap.mLastFindTargetName == row.mDefID.ToString()
        && Vector2.Distance(new(row.mX, row.mY), new(DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY)) < 1;

    private void Highlight(NpcNameView? row)
    {
        mLastClickNpcNameData = row;
        foreach (var other in npcNameList) other.SetSelectState(other == row);
    }
}
