using System.Text.RegularExpressions;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Titles on the left, and what the chosen one says.</summary>
public partial class BullentinControllerLogic
{
    public BullentinControllerView bullentinController = null!;
    public List<BullentinData> mDataList = [];

    /// <summary>The notice on show; -1 before the first one.</summary>
    public int ShowIndex = -1;

    private readonly List<BullebtinItemView> cells = [];

    public void Bind(object? view) => bullentinController = (BullentinControllerView)view!;

    public void Init(object? param)
    {
        if (param is null)
        {
            bullentinController.Close();
            return;
        }
        mDataList = BusParam.Get<List<BullentinData>>(param, "content") ?? [];
        Rows.Fill(bullentinController.bullentinItem_grid, bullentinController.BullebtinItem_pref, mDataList, (cell, notice, index) =>
        {
            var item = cell.Get<BullebtinItemView>()!;
            item.SetData(notice, () => ShowDetail_Click(index));
            cells.Add(item);
        });
        bullentinController.bullentinItem_sv.ResetPosition();
        if (mDataList.Count > 0) ShowDetail_Click(0);
    }

    public void ShowDetail_Click(object? id)
    {
        if (id is not int index || index == ShowIndex) return;
        ShowIndex = index;
        bullentinController.title_lbl.Text = mDataList[index].Title;
        SetCotent(mDataList[index].Content);
        for (var i = 0; i < cells.Count; i++) cells[i].select_go.SetActive(i == index);
    }

    /// <summary>Notices are written for dark ground: their white is the ink of this paper.</summary>
    public void SetCotent(string content)
    {
        bullentinController.content_lbl.Text = White().Replace(content, "[3A2D1C]").Replace("[br]", "\n");
        bullentinController.content_sv.ResetPosition();
    }

    /// <summary>For scripts: any other text, and the one that the server keeps.</summary>
    public void SetOtherContent(object? text) => SetCotent(text is string { Length: > 0 } words ? words : Global.GetTip("B_C_L_10964"));

    public void GetBullebtinContent() => Global.netload.LoadWWWForm(
        $"{(config.useHttps ? "https" : "http")}://{NetworkHelper.GetBestIP()}/client/notice/getContent",
        new Dictionary<string, string> { ["func"] = "getNoticeContent", ["operating"] = "", ["platform"] = "", ["uid"] = "", ["extra"] = "" },
        (text, _) => SetOtherContent(text));

    public void ClickLabel()
    {
        var touched = bullentinController.content_lbl.GetUrlAtPosition(Touch.LastWorldPlace);
        if (touched is not null) XmlDataParse.mInstance.OrNull()?.ParseLinkText(touched, "", false, 0, false);
    }

    [GeneratedRegex(@"\[(DDDDDD|FFFFFF)\]", RegexOptions.IgnoreCase)]
    private static partial Regex White();
}
