/*
 * Drives a card that lists suggested functions, sizes itself to them and hides after a while.
 * InitData fills the rows and starts the countdown; a tapped row sends its id as a message, which
 * OnClickItem receives, closing the card before it opens the panel or uses a map. The button below
 * depends on PushType instead, which is read from ChangeStrongerLogic on each use.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>What would make the player stronger now; a tap goes there. Below stands what the server suggests.</summary>
public sealed partial class BecomeStrongData : Component
{
    /// <summary>
    /// Links BecomeStrongItem.OnClick to the listener set up in OnCreate; the row needs no
    /// reference to the card.
    /// </summary>
    public const string ClickItem = "BecomeStrongLogic_ClickItem";

    /// <summary>No function: this entry uses a <see cref="TreasureMap"/>.</summary>
    public const int UseMap = 1;
    public const int TreasureMap = 1456;

    /// <summary>Half an entry tells that the list goes on.</summary>
    private const float MostInSight = 5.5f;
    private const int AroundList = 100;
    private const int HuntTab = 2, HuntDepth = 2000;

    /// <summary>The equipment of mounts, wings and auras opens on its first page.</summary>
    private static readonly int[] OpenOnFirstPage = [1241, 1244, 1247, 1250, 1259, 1262, 1265];

    /// <summary>The player wants the button that opens this.</summary>
    public bool m_ifShow = true;
    public float m_autoHideTime = 10;

    /// <summary>
    /// Null when there is no suggestion; SetBtnName and OnClickStrengthen both handle that.
    /// </summary>
    private static int? PushType => ModelManager.Instance.Get<ChangeStrongerLogic>().GetStrongerBtn()?.nType;

    public static bool CanAddItem(int id) => id != Functions.BecomeStronger;

    public void InitData(Dictionary<int, string> entries)
    {
        var shown = entries.Where(entry => CanAddItem(entry.Key)).ToList();
        Rows.Fill<BecomeStrongItem, KeyValuePair<int, string>>(
            m_itemGrid, m_becomeStrongItem, shown, (cell, entry) => cell.SetName(entry.Key, entry.Value));
        // The card grows upwards with its list, until that scrolls.
        var list = (int)(Math.Min(shown.Count, MostInSight) * m_itemGrid.CellHeight);
        // With cells 60 high, 3 entries give 180 + 100 = 280, and 10 entries stop at 330 + 100 =
        // 430.
        ground_spr.Height = list + AroundList;
        list_go.QXSetY(list);
        // The tick means "do not show", hence the negation here and in ClickGouXuan.
        m_gou.Node.SetActive(!m_ifShow);
        SetBtnName();
        ResetPosition();
        StartCountTime();
    }

    /// <summary>For scripts.</summary>
    public void AddChangeStrongBtn()
    {
        var cell = Global.AddWidget<BecomeStrongItem>(m_itemGrid.Node, m_becomeStrongItem)!;
        cell.Node.SetActive(true);
        // This row carries the very id that CanAddItem keeps out of InitData.
        cell.SetName(Functions.BecomeStronger, Global.GetTip("D_C_L_10787"));
        m_itemGrid.Reposition();
    }

    public void SetBtnName()
    {
        // Without a suggestion or a matching row the label keeps its text.
        if (PushType is { } type && JsonDB.Get_StrongerButtonOrderOfPushDB(type) is { } row) DownBtnName_lbl.Text = row._showText;
    }

    public void StartCountTime()
    {
        // An earlier countdown has to end first, or it would close a refilled card too soon.
        StopRoutines();
        StartRoutine(Close());
    }

    public System.Collections.IEnumerator Close()
    {
        yield return Wait.RealSeconds(m_autoHideTime);
        CloseSelf();
    }

    public void CloseSelf() => Node.SetActive(false);

    public void ResetPosition() => m_scrollView.ResetPosition();

    public void OnClickItem(int id)
    {
        CloseSelf();
        if (id != UseMap) SystemOpenUtil.OpenPanel(id, OpenOnFirstPage.Contains(id) ? 1 : null);
        else if (My.Session.BagItemDic.Values.FirstOrDefault(item => item.mTypeID == TreasureMap) is { } map)
        {
            // Uses one map from the first slot found; without a map the card just closes.
            My.Session.BagUseItem(map.mPosition, TreasureMap, 1, 0, 0);
        }
    }

    public void OnClickStrengthen()
    {
        Global.PlayTabSound();
        switch (PushType)
        {
            case 1: Go(Functions.FirstBuy); break;
            case 2 or 3: Go(Functions.MonthCards); break;
            case 4: Go(Functions.LifetimeCard); break;
            case 5: Go(Functions.BossHunt, HuntTab, HuntDepth); break;
            // The condition covers both 6 and null. When no case matches, the card stays open,
            // since only Go closes it.
            case 6 or null when SystemOpenUtil.CheckUIDOpen($"{Functions.BecomeStronger}"): Go(Functions.BecomeStronger); break;
        }
    }

    public void ClickGouXuan()
    {
        m_ifShow = !m_ifShow;
        m_gou.Node.SetActive(!m_ifShow);
        // Sent after the flip, so listeners get the new value.
        MsgDispatch.SendMsg(LocalMsgType.SET_BECOME_STRONG_BUTTON_ACTIVE, m_ifShow);
    }

    protected override void OnCreate() => this.Listen<int>(ClickItem, OnClickItem);

    protected override void OnDestroy() => MsgDispatch.SendMsg("BecomeStrongLogic_OnDestroy", null, true);

    private void Go(int function, object? param = null, int depth = 0)
    {
        CloseSelf();
        SystemOpenUtil.OpenPanel(function, param, model_z: depth);
    }
}

public sealed partial class BecomeStrongItem : Component
{
    public int m_uid;

    public void SetName(int uid, string btnName) => (m_uid, m_btnNameLab.Text) = (uid, btnName);

    public void OnClick() => MsgDispatch.SendMsg(BecomeStrongData.ClickItem, m_uid);
}
