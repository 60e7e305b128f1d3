/*
 * Fills the notice window from the list that Init receives. SetGongGaoPrefab builds one cell for
 * each notice and opens the first; a click on a cell comes back through the view to
 * ShowDetail_Click, which swaps title and text and marks the cell. mPrefabs runs parallel to
 * mDataList, so one index serves both.
 */
using System.Text.RegularExpressions;
using Lantern;

namespace LogicLibrary;

/// <summary>Titles on the left, and what the chosen one says.</summary>
public partial class BullentinControllerLogic
{
    private const string Ink = "[927A71]";

    public BullentinControllerView bullentinController = null!;
    public List<BullentinData> mDataList = [];

    /// <summary>The notice on show; -1 before the first one.</summary>
    public int ShowIndex = -1;

    public readonly List<BullebtinItemView> mPrefabs = [];

    public void Bind(object? view) => bullentinController = (BullentinControllerView)view!;

    public void Init(object? param)
    {
        if (param is null)
        {
            bullentinController.Close();
            return;
        }
        mDataList = BusParam.Get<List<BullentinData>>(param, "content") ?? [];
        SetGongGaoPrefab();
    }

    public void SetGongGaoPrefab()
    {
        // This also sets ShowIndex to -1, without which ShowDetail_Click(0) would take a new
        // list's first notice for the one already shown and return.
        DestroyPrefabs();
        Rows.Fill(bullentinController.bullentinItem_grid, bullentinController.BullebtinItem_pref, mDataList, (cell, notice, index) =>
        {
            // Indexing right after adding relies on an emptied list and on cells arriving in order
            // from 0.
            mPrefabs.Add(cell.Need<BullebtinItemView>());
            mPrefabs[index].SetData(bullentinController, notice, index);
        });
        bullentinController.bullentinItem_sv.ResetPosition();
        ShowDetail_Click(0);
    }

    public void DestroyPrefabs()
    {
        foreach (var cell in mPrefabs) cell.Node.DestroyNow();
        mPrefabs.Clear();
        ShowIndex = -1;
    }

    public void ShowDetail_Click(object? id)
    {
        // With an empty list, index 0 already equals the count, so title and text stay untouched.
        if (id is not int index || index == ShowIndex || index >= mDataList.Count) return;
        ShowIndex = index;
        bullentinController.title_lbl.Text = mDataList[index].Title;
        SetCotent(mDataList[index].Content);
        foreach (var (i, cell) in mPrefabs.Index())
        {
            cell.select_go.SetActive(i == index);
            cell.name_lbl.Colour = i == index ? bullentinController.selectColor : bullentinController.unSelectColor;
        }
    }

    /// <summary>Notices are written for dark ground: their white is the ink of this paper.</summary>
    public void SetCotent(string content)
    {
        // Stops a paged text still being laid out and removes its pages; SetContentLabels had
        // hidden the single label, so it is switched on again.
        DestroyLabels();
        bullentinController.content_lbl.Node.SetActive(true);
        // "[ffffff]Hi[br]" becomes "[927A71][927A71]Hi" and a line break.
        bullentinController.content_lbl.Text = Ink + BullebtinItemView.TipStringHander(White().Replace(content, Ink));
        bullentinController.content_sv.ResetPosition();
    }

    [GeneratedRegex(@"\[(DDDDDD|FFFFFF)\]", RegexOptions.IgnoreCase)]
    private static partial Regex White();
}
