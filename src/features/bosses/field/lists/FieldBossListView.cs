using System.Collections;
using ServerInfoProto;

namespace Lantern;

/// <summary>
/// The bosses of the player's map and its ordinary monsters, in place of the quests. A tap leads to one; whoever comes for a certain
/// boss is led there.
/// </summary>
public abstract partial class FieldBossListView : CustomBehavior
{
    private const float BeforeTheWay = 1;
    private const int OrdinaryMonster = 0;

    public readonly List<FieldBossItemView> cacheItems = [];

    private Routine? waitClickItem;

    private IEnumerable<FieldBossItemView> Shown => cacheItems.Where(item => item.Node.ActiveSelf);

    public void HideSelectEffect() => selectEffect_spr.Node.SetActive(false);

    /// <summary>The ordinary monsters of the map, from a row on.</summary>
    public void ShowNormalMonster(int startIndex)
    {
        if (startIndex == 0) HideSelectEffect();
        var index = startIndex;
        foreach (var monster in JsonDB.handbook_seedeDBDict.Values.Where(row => row._type == OrdinaryMonster))
        {
            var places = monster._pos.Split(';').Select(place => place.Split('_')).Where(place => place.Length > 2)
                .TakeWhile(place => IsHere(place[0])).Select(place => $"{place[1]}_{place[2]}").ToArray();
            if (places.Length > 0) RowAt(index++).SetStaticInfo(monster._monid, monster._name, monster._lv, places, MonsterState());
        }
        HideFrom(index);
        itemsParent_grid.Reposition();
        if (startIndex == 0) scrollView_sv.ResetPosition();
    }

    /// <summary>The ordinary monsters follow the bosses.</summary>
    public void LuaCall() => ShowNormalMonster(Shown.Count());

    /// <summary>To the boss that the player chose in the notice of its return.</summary>
    public void AutoClickItem()
    {
        if (BossAttertionNoticeTipData.Instance is not { } notice) return;
        ref var wanted = ref Wanted(notice);
        var monster = wanted;
        var row = monster == 0 ? Usual : Shown.FirstOrDefault(item => item.Boss?.Monster == monster);
        if (!row) return;
        wanted = 0;
        waitClickItem?.Stop();
        if (Node.Active) waitClickItem = StartRoutine(WaitClickItem(row));
    }

    public IEnumerator WaitClickItem(FieldBossItemView row)
    {
        yield return Wait.Seconds(BeforeTheWay);
        OnClickLabel(row);
        scrollBar_sbar.Value = Global.GetScrollBarValue(itemsParent_grid, scrollView_sv, row.Node);
    }

    public void OnClickLabel(object? param)
    {
        if (param is not FieldBossItemView { Destroyed: false } row || !cacheItems.Contains(row)) return;
        selectEffect_spr.Node.SetParent(row.Node);
        (selectEffect_spr.Node.LocalPosition, selectEffect_spr.Node.LocalScale) = (default, new(1));
        selectEffect_spr.Node.SetActive(true);
        if (row.Link is { } link) XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    /// <summary>Where no notice has led here: nobody, or the first of the list.</summary>
    protected virtual FieldBossItemView? Usual => null;

    /// <summary>The monster whose notice the player followed; 0 for none.</summary>
    protected abstract ref int Wanted(BossAttertionNoticeTipData notice);

    /// <summary>What the rows of ordinary monsters say in place of a time.</summary>
    protected abstract string MonsterState();

    /// <summary>Maps of the same name in several nations are one here.</summary>
    protected virtual bool IsHere(string map) => map == Global.GetMapID()
        || JsonDB.CountryMapDBDict.Values.Select(row => row._sameNameDiffCountry.Split(';')).FirstOrDefault(maps => maps.Contains(map))
            ?.Contains(Global.GetMapID()) == true;

    /// <summary>One that has no row in its table is left out.</summary>
    protected void Fill(IEnumerable<FieldBoss?> bosses)
    {
        var index = 0;
        foreach (var boss in bosses.OfType<FieldBoss>()) RowAt(index++).SetInfo(boss);
        HideFrom(index);
        itemsParent_grid.Reposition();
    }

    /// <summary>All of them at first, later those that have changed.</summary>
    /// <param name="times">When they return, by their names.</param>
    protected void FillFar(SC_LeftBossWindow msg, Dictionary<string, DateTimeOffset> times)
    {
        var bosses = msg.LeftBossInfoList.ConvertAll(boss => FieldBoss.Of(boss,
            times.TryGetValue(boss.sBossName ?? "", out var back) ? (int)(back - Clock.Wall.GetUtcNow()).TotalSeconds : 0));
        if (cacheItems.Count == 0)
        {
            Fill(bosses);
            return;
        }
        foreach (var boss in bosses)
        {
            var row = cacheItems.Find(item => item.Boss is { Level: not null } known && known.Name == boss.Name);
            if (row) row.SetInfo(boss);
        }
    }

    private FieldBossItemView RowAt(int index)
    {
        if (index == cacheItems.Count) cacheItems.Add(Global.AddWidget<FieldBossItemView>(itemsParent_grid.Node, item_pref)!);
        cacheItems[index].Node.SetActive(true);
        return cacheItems[index];
    }

    private void HideFrom(int index)
    {
        foreach (var surplus in cacheItems.Skip(index)) surplus.Node.SetActive(false);
    }
}
