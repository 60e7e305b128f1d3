/*
 * Builds the title panel and keeps its data in step with the server. OnCreate subscribes to the
 * messages, then OnFirstFrame fills mTitleDates from the configuration and asks for the states.
 * Receive_TitlePanelData merges the answer, sorts the lists, clears the old entries and starts
 * CreatTitles, which makes the new ones over several frames. Later news of one title arrives in
 * Receive_UpTitleData. The lists and entries share the same TitleDate objects, so a changed state
 * is seen through all of them.
 */
using System.Collections;
using LogicLibrary;
using TitleSystem;
using static LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The titles: the player's own and six groups on the left, the chosen one over his figure, the sum of all on the right.</summary>
public sealed partial class TitleData : CustomBehavior
{
    /// <summary>
    /// Groups counts the player's own group, index 0, and the six kinds, 1 to 6.
    /// </summary>
    private const int Groups = 7, Mine = 0;

    /// <summary>Entries made in one frame; twice as many for a great collector.</summary>
    private const int Slice = 6, LargeSlice = 12;

    /// <summary>
    /// By title id, holding just the titles that IsListed lets through.
    /// </summary>
    public readonly Dictionary<int, TitleDate> mTitleDates = [];
    public List<TitleDate> mTitleDate = [];
    public List<TitleDate> mMyTitleList = [];
    /// <summary>
    /// The entries of the six kinds; those of the player's own group are not in it.
    /// </summary>
    public readonly List<TitleObjData> AllTitleObjList = [];
    public RoleModeChangeData? mModelPanel;
    public PubPowerData? mPubPowerData;
    /// <summary>
    /// True once CreatTitles has come to its end; CheckShow waits for it.
    /// </summary>
    public bool hasCreateAll;

    private readonly List<TitleObjData>[] entries = [.. Enumerable.Range(0, Groups).Select(_ => new List<TitleObjData>())];
    private Routine? creating;

    public List<TitleObjData> mMyTitleObjList => entries[Mine];
    public List<TitleObjData> TableTitle_1 => entries[1];
    public List<TitleObjData> TableTitle_2 => entries[2];
    public List<TitleObjData> TableTitle_3 => entries[3];
    public List<TitleObjData> TableTitle_4 => entries[4];
    public List<TitleObjData> TableTitle_5 => entries[5];
    public List<TitleObjData> TableTitle_6 => entries[6];

    public void Click_Close() => UIManager.GetInstance().Close("titlepanel");

    public void Receive_TitlePanelData(titlestate answer)
    {
        foreach (var info in answer.statelist)
        {
            // The answer may name titles that are not listed for this character; they are passed
            // over.
            if (!mTitleDates.TryGetValue(info.id, out var title)) continue;
            title.Take(info);
            // Worked out after Take, as it depends on the new state.
            title.t_paixu = title.state2paixu();
        }
        // What can be activated comes first (2), then what is owned (1), then the rest (0); equal
        // ones go by id.
        mTitleDate = [.. mTitleDates.Values.OrderByDescending(title => title.t_paixu).ThenBy(title => title._DB._t_id)];
        mMyTitleList = [.. mTitleDate.Where(title => title.IsOwned)];
        mMyTitleList.Sort(WornFirst);
        ShowCount();
        ClearEntries();
        creating = StartRoutine(CreatTitles());
    }

    public void Receive_UpTitleData(titleInfo info)
    {
        // Just the chosen title is handled here. Entries of other titles hear the same message and
        // refresh themselves.
        if (curSelectTitle is not { } title || title._DB._t_id != info.id) return;
        title.Take(info);
        // Repeated news must not put a title into the list twice.
        if (!mMyTitleList.Contains(title))
        {
            mMyTitleList.Add(title);
            AddEntry(Mine, title);
        }
        mMyTitleList.Sort(WornFirst);
        // Titles and entries are sorted by the same rule, and the nodes then take the same order
        // for the grid.
        mMyTitleObjList.Sort((one, other) => WornFirst(one.mDate!, other.mDate!));
        foreach (var (place, entry) in mMyTitleObjList.Index()) entry.Node.SiblingIndex = place;
        titleParentsTransform[Mine].Reposition();
        ShowCount();
        // Chooses the same title again, so that picture, values and button show its new state.
        Click_Title(curSelectTitleObj.OrNull()?.Choice);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(TitleObjData.Clicked, Click_Title);
        this.Listen<titlestate>(TitleLogic.titlePanel_Data, Receive_TitlePanelData);
        this.Listen<titleInfo>(TitleLogic.upTitle_Data, Receive_UpTitleData);
        this.Listen<labelRedPoint>(TitleLogic.leftRedPoint_Data, Receive_UpLeftRedPointData);
        this.Listen(InterProtocol.cNotifyTitleSysAttributeChange, Receive_TitleSysAttributeChange);
        // The view takes its place by what it holds first.
        m_Tabel.Reposition();
        if (mModelPanel) mModelPanel.systemPanelUID = Functions.Titles;
        mPubPowerData = Global.AddWidget<PubPowerData>(powerTrans, Go_Power);
        mPubPowerData!.Node.SetActive(true);
        ShowTitleTex(My.Character.mUsedTitles[0]);
    }

    protected override void OnFirstFrame()
    {
        InitDefault();
        // Has to be filled before the server answers, because Receive_TitlePanelData updates known
        // ids and adds none.
        foreach (var row in JsonDB.titleDBDict.Values.Where(IsListed)) mTitleDates[row._t_id] = new TitleDate(row);
        Receive_TitleSysAttributeChange();
        ToServer.title.AllTitles();
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(TitleBtn)) return;
        guide.AddGuideAllBtnDic((int)TitleActiveBtn, sprite_UseButton.Node, Click_OperationBtn, true);
        guide.AddGuideAllBtnDic((int)TitleClose, closeBtn_go, Click_Close, true);
        guide.DoNextGuideStep();
    }

    /// <summary>
    /// A 0 in job, sex or country means no restriction.
    /// </summary>
    private static bool IsListed(titleDB row) => row._t_display != 0 && (row._job == 0 || row._job == My.Character.mJob)
        && (row._t_sex == 0 || row._t_sex == My.Character.mGender) && (row._t_country == 0 || row._t_country == My.Character.mNation);

    /// <summary>
    /// Higher state first, then lower id; the states are swapped between the two sides to turn
    /// their order round. Worn title 9 against owned title 4 compares (2, 9) with (3, 4), so the
    /// worn one leads.
    /// </summary>
    private static int WornFirst(TitleDate one, TitleDate other) =>
        (other.t_state, one._DB._t_id).CompareTo((one.t_state, other._DB._t_id));

    private void ShowCount() =>
        (label_MyTitle.Text, label_TitleNum.Text) = (Global.GetTip("T_P_3"), $"({mMyTitleList.Count}/{mTitleDates.Count})");

    /// <summary>A second list takes the place of the first.</summary>
    private void ClearEntries()
    {
        // Both routines stop before the nodes are destroyed, or they would go on adding to the
        // lists and switching on dead entries.
        creating?.Stop();
        showing?.Stop();
        foreach (var entry in entries.SelectMany(group => group)) entry.Node.DestroyNow();
        foreach (var group in entries) group.Clear();
        AllTitleObjList.Clear();
        // Comes after the lists are cleared, so Fold resets the arrow and mark without touching
        // destroyed nodes.
        foreach (var group in Enumerable.Range(0, Groups).Where(group => leftTitlesMark[group])) Fold(group);
        hasCreateAll = false;
    }

    private IEnumerator CreatTitles()
    {
        // A copy, because Receive_UpTitleData can add to the list while this routine waits between
        // frames.
        var own = mMyTitleList.ToArray();
        var slice = own.Length > LargeSlice ? LargeSlice : Slice;
        var mine = own.Select((title, index) => (Group: (int?)Mine, title, index)).ToArray();
        var all = mTitleDate.Select((title, index) => (Group: (int?)null, title, index));
        // The first 12 of the player's own come first, then all titles by kind, then the rest of
        // his own. An owned title thus gets two entries.
        foreach (var (group, title, index) in mine.Take(LargeSlice).Concat(all).Concat(mine.Skip(LargeSlice)))
        {
            if (group == Mine) AddEntry(Mine, title);
            else if (title._DB._t_label_type is > Mine and < Groups) AllTitleObjList.Add(AddEntry(title._DB._t_label_type, title));
            else LoggerHelper.Error("!!! 配置表无该称号id");
            // The index starts again with each run of titles. With a slice of 6, the routine
            // pauses after indices 6, 12, 18 and so on.
            if (index > 0 && index % slice == 0) yield return null;
        }
        hasCreateAll = true;
    }

    private TitleObjData AddEntry(int group, TitleDate title)
    {
        var entry = Global.AddWidget<TitleObjData>(titleParentsTransform[group].Node, TitleObj)!;
        // It begins to listen when it is first switched on, and must hear of its title while its group is folded.
        entry.Node.SetActive(true);
        entry.InitDate(title);
        // Stays off until ShowItems switches on its group.
        entry.Node.SetActive(false);
        entries[group].Add(entry);
        return entry;
    }
}
