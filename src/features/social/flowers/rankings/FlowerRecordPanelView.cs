using System.Text;
using FlowerSystem;
using LogicLibrary;

namespace Lantern;

/// <summary>Whose flowers brought somebody into the rankings, or whom he gave them to.</summary>
public sealed partial class FlowerRecordPanelView : Component
{
    private static readonly string[] ReceivedWords = ["Guardian_5", "Guardian_10", "Guardian_11"];
    private static readonly string[] GivenWords = ["Guardian_6", "Guardian_12", "Guardian_13"];

    public int panelType;
    public int recordType = 1;
    public ChartRow? dic;
    public readonly List<RecordItemView> recordLists = [];

    internal static string NothingYet(int panelType) =>
        Global.GetTip(panelType == FlowerPanelView.Received ? "Ranking_FlowerTip_1" : "Ranking_FlowerTip_2");

    public void Init(ChartRow row, int panelType, int recordType)
    {
        (dic, this.panelType, this.recordType) = (row, panelType, recordType);
        var received = panelType == FlowerPanelView.Received;
        var words = received ? ReceivedWords : GivenWords;
        if (words.ElementAtOrDefault(recordType - 1) is { } whose)
        {
            recordName_lbl.Text = Global.GetTip(whose, StringHelper.GetShortName(row.DDName) ?? "");
        }
        nameRecord_lbl.Text = Global.GetTip("P&F_P&21");
        numRecord_lbl.Text = Global.GetTip(received ? "Guardian_7" : "Guardian_8");
        // The row tells of others; of himself a player learns it from the server.
        if (row.DDRoleID != My.Character.roleID) Fill(Read(row));
        else ToServer.flower.GivenAndReceivedFlowers(new C_S_SendAndRecevieRecord { nType = panelType + 1, nSubType = recordType });
    }

    public void ClosePanel() => Node.SetActive(false);

    public void ReRecordInfo(S_C_SendAndRecevieRecord? record)
    {
        if (record is null || record.nType != panelType + 1 || record.nSubType != recordType) return;
        Fill([.. record.list.Select(line => (line.sName ?? "", line.nNum, line.nCountry))]);
    }

    public void SettingNoneTip(string text, bool show)
    {
        none_lbl.Text = text;
        noTipTf.SetActive(show);
    }

    protected override void OnCreate() =>
        this.Listen<S_C_SendAndRecevieRecord?>(Ranking3DPanelLogic.Ranking3DPanelLogic_Flower_JiLuPanel, ReRecordInfo);

    /// <summary>"name;count;nation", joined by "|".</summary>
    private static List<(string Name, int Count, int Nation)> Read(ChartRow row)
    {
        if (row.DDSzParam is not [{ Length: > 0 } text, ..]) return [];
        var lines = Encoding.UTF8.GetString(text).Split('|').Select(line => line.Split(';'));
        return [.. lines.Select(parts => (parts[0], Number(parts, at: 1, missing: 0), Number(parts, at: 2, missing: 1)))];

        static int Number(string[] parts, int at, int missing) =>
            int.TryParse(parts.ElementAtOrDefault(at), out var number) ? number : missing;
    }

    private void Fill(List<(string Name, int Count, int Nation)> lines)
    {
        while (recordLists.Count < lines.Count) recordLists.Add(Global.AddWidget<RecordItemView>(recordGrid_grid.Node, recordItem_pre)!);
        foreach (var (i, cell) in recordLists.Index())
        {
            cell.Node.SetActive(i < lines.Count);
            if (i < lines.Count) cell.Init(lines[i].Name, lines[i].Count, lines[i].Nation, recordsv_sv, i + 1);
        }
        SettingNoneTip(NothingYet(panelType), lines.Count == 0);
        recordGrid_grid.Reposition();
        recordsv_sv.ResetPosition();
    }
}
