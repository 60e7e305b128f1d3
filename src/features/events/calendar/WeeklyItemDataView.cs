using System.Globalization;

namespace Lantern;

/// <summary>A time of day, and what there is then on each day of the week.</summary>
public sealed partial class WeeklyItemDataView : Component
{
    private static readonly Colour Hours = new(204 / 255f, 100 / 255f, 117 / 255f), Events = new(161 / 255f, 145 / 255f, 131 / 255f);

    private const float AboveWords = 8;

    private int selfIndex;

    public huodongzhouDB? jsons { get; private set; }

    public int GetSelfIndex => selfIndex;

    public void SetData(huodongzhouDB json, int index)
    {
        (selfIndex, jsons) = (index, json);
        LoggerHelper.Debug($"日常==周历==selfIndex-->{index}==week-->{WeeklyPanelDataView.Today}");
        string[] cells = [json._time, json._week1, json._week2, json._week3, json._week4, json._week5, json._week6, json._week7];
        foreach (var (label, text) in iconUILabelList.Zip(cells)) label.Text = text;
        // Its number is that of the event.
        var icon = JsonDB.Get_bigdealDB(json._id)?._icon ?? "";
        Icon.Set(event_spr, icon);
        var usual = cells.Skip(1).FirstOrDefault(text => text.Length > 0) ?? "";
        event_lbl.Text = usual;
        foreach (var (day, picture) in dayIcons.Index())
        {
            var (text, differs) = (cells[day + 1], cells[day + 1] != usual);
            picture.Node.SetActive(text.Length > 0);
            Icon.Set(picture, icon);
            picture.Node.QXSetY(differs ? AboveWords : 0);
            iconUILabelList[day + 1].Node.SetActive(differs);
        }
        SettingSelectSpriteState(WeeklyPanelDataView.Today);
    }

    public void SettingSelectSpriteState(int week)
    {
        foreach (var (day, mark) in selectSprList.Index()) mark.Node.SetActive(day + 1 == week);
    }

    /// <summary>The muted colours of a printed table.</summary>
    public void SettingContentColor(int index) => iconUILabelList[index].Colour = index == 0 ? Hours : Events;

    /// <param name="strindex">The column that was pressed.</param>
    public void ShowDesp(string strindex)
    {
        PlaySound();
        if (!int.TryParse(strindex, NumberStyles.None, CultureInfo.InvariantCulture, out var column)) return;
        var helps = jsons?._despID.Split('#') ?? [];
        if (column < helps.Length) Global.ShowHelp(helps[column].QXToInt());
    }

    public void PlaySound() => Global.OpenCloseSound();
}
