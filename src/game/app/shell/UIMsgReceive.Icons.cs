/*
 * Keeps the session's tables of icons, opening effects and red points in step with the server and
 * tells the main screen what to redraw. ListIcons registers the handlers; they write through
 * StoreIcon, SetPoint or AddServerOpenEffectDic and then send a local message. Icons form a tree:
 * those without an entry lie in mSubIcons behind the icon HDUID, the others in iconEnterIdDic
 * under the icon that leads to them. StoreIcon refuses whatever would close a circle, because
 * LeadsTo walks that tree by recursion.
 */
namespace Lantern;

/// <summary>Icons of the main screen: new ones, effects, and the red points on them.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>
    /// Sent in place of an icon's id after a whole list of points has been stored.
    /// </summary>
    private const int AllPoints = -1;

    /// <summary>0: the gift behind an icon has not been taken yet.</summary>
    public int dawanjiaGetAwardState;
    public int weiduanGetAwardState;

    /// <summary>
    /// Presumes that the client exists; code that may run without one uses Character, which can be
    /// null.
    /// </summary>
    private static InterClient Session => Global.mInterClient!;

    /// <summary>A function that has just opened shows it; its icon may lie behind another.</summary>
    public void AddServerOpenEffectDic(int iconid)
    {
        // Functions that are still closed to the player get no effect.
        if (!SystemOpenUtil.CheckUIDOpen(iconid.ToString())) return;
        Session.serverOpenEffectDic[iconid] = 1;
        // An icon at position 0 among the sub-icons also marks the icon HDUID in front of them.
        if (Session.mSubIcons.GetValueOrDefault(iconid) is { nPos: 0 }) Session.serverOpenEffectDic[Session.HDUID] = 1;
    }

    private static void SetPoint(int id, int count, int changed)
    {
        Session.mRedPointDic[id] = count;
        MsgDispatch.SendMsg(changed, id, true);
    }

    private static void StoreIcon(GameActivity.IconPic? icon)
    {
        if (icon is null) return;
        // No entry, "" and "0" all mean that the icon lies directly behind HDUID.
        var entry = icon.nEnterIconID ?? "";
        var isFree = entry is "" or "0";
        var group = isFree ? Session.HDUID : entry.QXToInt();
        // Must come before storing. If 7 already lies behind 5 and news puts 5 behind 7, the walk
        // from 5 reaches 7 and the icon is refused; stored, it would make LeadsTo recurse without
        // end.
        if (LeadsTo(icon.nID, group))
        {
            LoggerHelper.Warning($"The icon {icon.nID} cannot lie behind itself.");
            return;
        }
        if (isFree)
        {
            Session.mSubIcons[icon.nID] = icon;
            return;
        }
        if (!Session.iconEnterIdDic.TryGetValue(group, out var icons)) Session.iconEnterIdDic[group] = icons = [];
        // News of an icon already in this group replaces the old entry.
        icons[icon.nID] = icon;
    }

    /// <summary>Whoever asks what there is behind an icon looks behind those that he finds there too.</summary>
    private static bool LeadsTo(int icon, int group) => icon == group || IconsBehind(icon).Any(inner => LeadsTo(inner, group));

    private static IEnumerable<int> IconsBehind(int icon) =>
        icon == Session.HDUID ? Session.mSubIcons.Keys : Session.iconEnterIdDic.GetValueOrDefault(icon)?.Keys ?? Enumerable.Empty<int>();

    private void ListIcons()
    {
        On<IconOpen.IconBlink>(37, 2, blink =>
        {
            // This message brings the full set, so old effects go first; the next one, with a
            // single icon, only adds.
            Session.serverOpenEffectDic.Clear();
            foreach (var icon in blink.tabIconid) AddServerOpenEffectDic(icon.nIconid);
            MsgDispatch.SendMsg(LocalMsgType.ICON_OPEN_EFFECT, null, true);
        });
        On<IconOpen.IconBlinkID>(37, 3, icon =>
        {
            AddServerOpenEffectDic(icon.nIconid);
            MsgDispatch.SendMsg(LocalMsgType.ICON_OPEN_EFFECT, null, true);
        });
        On<GameActivity.NotifyActivitybt>(61, 1, points =>
        {
            // Each point is announced by itself, and AllPoints follows once the whole list is
            // stored.
            foreach (var point in points.btList) SetPoint(point.btID, point.nRedPoint, LocalMsgType.FRESH_RED_POINT);
            MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT, AllPoints, true);
        });
        On<GameActivity.NotifySingleIcon>(61, 7, news =>
        {
            StoreIcon(news.Freshicon);
            MsgDispatch.SendMsg(LocalMsgType.FRESH_SUB_ICON, null, true);
        });
        On<GameActivity.NotifySingleIcon>(61, 8, news =>
        {
            if (news.Freshicon is { } icon) ZhuanPanDic[icon.nID] = icon.nPic ?? "";
        });
        On<GameActivity.NotifyIconPic>(61, 11, news =>
        {
            foreach (var icon in news.iconList) StoreIcon(icon);
            MsgDispatch.SendMsg(LocalMsgType.FRESH_SUB_ICON, null, true);
        });
        On<GameActivity.NotifybtInfo>(61, 12, point => SetPoint(point.btID, point.nRedPoint, LocalMsgType.FRESH_RED_POINT));
        On<RedPoint.RedPointMsg>(999, 1, points =>
        {
            // Points of this list are announced with another message than the single one below,
            // though both land in the same table.
            foreach (var point in points.pointlist) SetPoint(point.windowid, point.redpointnum, LocalMsgType.HUODONG_RED_POINT);
            MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT, AllPoints, true);
        });
        On<RedPoint.RedPointInfo>(999, 2, point => SetPoint(point.windowid, point.redpointnum, LocalMsgType.FRESH_RED_POINT));
        On<Misc.S_C_WeiDuanDengLuState>(2009, 29, gift =>
        {
            weiduanGetAwardState = gift.nState;
            LeftTopControllerView.Instance.OrNull()?.CheckWeidunOpen();
        });
        On<Misc.S_C_DaWanJiaState>(2009, 30, gift => dawanjiaGetAwardState = gift.nState);
        On<GameActivity2.S_C_WantFindMatePlayerSmallIcon>(2018, 58, icon =>
            MsgDispatch.SendMsg(LocalMsgType.SHOW_SINGLE_BTN, icon.nFlag, true));
    }
}
