using LogicLibrary;
using WeekSignSpace;

namespace Lantern;

/// <summary>The tab for signing in: all seven days, the last one larger.</summary>
public sealed partial class QianDaoPanelView : Component
{
    public readonly Dictionary<int, SignInDayView> mObjs = [];

    public int nChoiceWeek { get; private set; }

    public int nSignWeek { get; private set; }

    public bool isInitBool { get; private set; }

    /// <summary>Whether any day can be signed.</summary>
    public bool HasRedPoint => Data.DayState.ContainsValue(SignInDays.Ready);

    private static QianDaoPanelViewDataLogic Data => ModelManager.Instance.Get<QianDaoPanelViewDataLogic>();

    // For scripts that draw more into a day.

    public enum TypeName { Sprite, Label, Object }

    public static T? UpdataView<T>(Node parent, string child, TypeName kind, string text, bool active) where T : Component
    {
        if (parent.Find(child) is not { } node) return null;
        if (text.Length > 0 && kind == TypeName.Label && node.Get<Label>() is { } label) label.Text = text;
        if (text.Length > 0 && kind == TypeName.Sprite && node.Get<Sprite>() is { } sprite) sprite.SpriteName = text;
        node.SetActive(active);
        return node.Get<T>();
    }

    public static void UpdataColor(Widget widget, int r, int g, int b) => widget.Colour = new(r / 255f, g / 255f, b / 255f, 1);

    protected override void OnCreate()
    {
        this.Listen<object?>(QianDaoPanelViewDataLogic.QianDaoPanelView_ShowView, ShowView);
        this.Listen<object?>(QianDaoPanelViewDataLogic.QianDaoPanelView_SetOneDay, SetOneDay);
        Data.InitReset();
    }

    protected override void OnEnable()
    {
        if (isInitBool) Data.UpdataMsg();
    }

    protected override void OnDisable() => isInitBool = true;

    private void ShowView(object? param)
    {
        var (week, states) = (BusParam.Get<WeekSignInfo>(param, "WeekSignInfo"), BusParam.Get<Dictionary<int, int>>(param, "StateInfo"));
        if (week is null || states is null)
        {
            LoggerHelper.Error("字典错误");
            return;
        }
        (nChoiceWeek, nSignWeek) = (week.nChoiceWeek, week.nSignWeek);
        foreach (var day in week.vecWeekInfo) states[day.nWeekIndex] = day.nState;
        var days = states.Keys.ToLookup(day => day < states.Count);
        Rows.Fill<SignInDayView, int>(grid_grid, item_go, days[true].Order(), (cell, day) => Draw(day, states[day], cell));
        foreach (var last in days[false]) Draw(last, states[last], week_go.Get<SignInDayView>()!);
        MsgDispatch.SendMsg(QianDaoPanelViewDataLogic.FuLiPanelView_ChangeQiaoDaoRed, HasRedPoint);
    }

    private void SetOneDay(object? param)
    {
        if (BusParam.Get<SignState>(param, "signState") is not { } day)
        {
            LoggerHelper.Error("信息解析错误");
            return;
        }
        if (mObjs.TryGetValue(day.nWeekIndex, out var cell)) Draw(day.nWeekIndex, day.nState, cell);
        MsgDispatch.SendMsg(QianDaoPanelViewDataLogic.FuLiPanelView_ChangeQiaoDaoRed, HasRedPoint);
    }

    private void Draw(int day, int state, SignInDayView cell)
    {
        if (SignInDays.Row(nChoiceWeek, day) is not { } row) return;
        mObjs[day] = cell;
        cell.Show(row, state, day == nSignWeek, Press);
        if (day >= Data.DayState.Count) ItemCell.Fill(weekGrid_grid, GiftList.Awards(row._reward).Skip(1));

        void Press() => SignInDays.Press(day, Data.DayState.GetValueOrDefault(day), () => Data.nNeedDiamond, Data.MakeSendMsg);
    }
}
