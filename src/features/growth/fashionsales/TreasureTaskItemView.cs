using FashionTreasure;

namespace Lantern;

/// <summary>A great event that pays ribbon points, and when it is.</summary>
public sealed partial class TreasureTaskItemView : Component
{
    /// <summary>The middle of the clip, from where the label hangs.</summary>
    private const float Middle = -98;

    public TaskStu? taskInfo;
    public FashionTreasureTaskPondDB? DB;
    public bigdealDB? bigDB;

    private TweenPosition tweenPosition => taskTime_lbl.Node.Get<TweenPosition>()!;

    public void InitData(TaskStu task, int depth)
    {
        taskInfo = task;
        DB = JsonDB.Get_FashionTreasureTaskPondDB(task.nId);
        bigDB = DB is null ? null : JsonDB.Get_bigdealDB(DB._bigEventId);
        InitPanel();
    }

    public void InitPanel()
    {
        name_lbl.Text = bigDB?._name ?? "";
        SetTimer();
        SetBg();
        MovePos();
    }

    /// <summary>Green as long as it still pays today.</summary>
    public void SetTimer()
    {
        var pays = taskInfo?.nState != 0;
        taskTime_lbl.Text = (pays ? "[5CDD29]" : "[E63030]") + bigDB?._time;
        taskTime_lbl.EffectColour = pays ? ColorFormatHelper.CreateColor(19, 46, 8, 255) : ColorFormatHelper.CreateColor(73, 4, 4, 255);
    }

    public void SetBg()
    {
        if (DB is null) return;
        taskBg_spr.SpriteName = DB._taskSprName;
        taskBg_spr.MakePixelPerfect();
    }

    /// <summary>A time that is too long for its place goes to and fro.</summary>
    public void MovePos()
    {
        var beyond = (taskTime_lbl.Width - lbl_sv.Node.Get<Panel>()!.ViewSize.X) * 0.5f;
        tweenPosition.Enabled = beyond > 0;
        if (beyond <= 0)
        {
            taskTime_lbl.Node.QXSetX(Middle);
            return;
        }
        (tweenPosition.From, tweenPosition.To) = (new(beyond + Middle, 0, 0), new(-beyond + Middle, 0, 0));
        tweenPosition.Style = TweenStyle.PingPong;
        tweenPosition.PlayForward();
    }

    public void ClickBg()
    {
        if (bigDB is null) return;
        if (My.Character.mLevel < bigDB._level)
        {
            Global.Alert(Global.GetTip("TIP_DAILYPANEL_LEVELTIP", Global.GetTotalLevelString(bigDB._level, true, false, false)));
            return;
        }
        var function = bigDB._panelID != 0 ? bigDB._panelID : bigDB._id switch { 48 => 222001, 37 => 131304, _ => 0 };
        if (function != 0) SystemOpenUtil.OpenPanel(function);
    }
}
