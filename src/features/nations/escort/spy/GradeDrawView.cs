using System.Collections;

namespace Lantern;

/// <summary>One of the six grades that a letter or a fortune can have.</summary>
public interface IGradeCell
{
    int Grade { get; }

    void Init(int grade);

    void IsShowSelect(bool shown);
}

/// <summary>
/// Six grades in a row. A light runs over them, from the present one upwards, and rests on the one that the server has drawn.
/// </summary>
public abstract class GradeDrawView<TCell> : CustomBehavior where TCell : Component, IGradeCell
{
    public const int Highest = 6;

    private const float Quick = 0.1f, Slow = 0.3f;

    private Routine? running;
    private bool isRunning;
    private double answerDue;

    /// <summary>In the order of their grades.</summary>
    public List<TCell> Cells { get; } = [];

    /// <summary>The present grade; none before the first draw.</summary>
    public TCell? curSelectItem { get; protected set; }

    /// <summary>While the light runs, or an answer may still come, nothing else can be drawn.</summary>
    protected bool IsFree => !isRunning && !IsWaiting;

    /// <summary>A draw was asked for. One that the server refuses has no answer.</summary>
    protected bool IsWaiting => Clock.RealNow < answerDue;

    /// <summary>Something was asked for, or this grade is neither on show nor where the light is running to.</summary>
    protected bool IsNews(int grade) => IsWaiting || grade != (isRunning ? rewardIndex : Current);

    protected int Current => curSelectItem.OrNull()?.Grade ?? 0;

    /// <summary>Where the light will rest.</summary>
    public int rewardIndex { get; private set; } = 1;

    /// <summary>The last state of the quest that is told here. Others are none of its business.</summary>
    public InterTask? interTask { get; private set; }

    /// <summary>The text that names a drawn grade.</summary>
    protected abstract string ResultTip { get; }

    protected abstract bool IsOwn(int quest);

    protected abstract void Keep(int grade);

    /// <summary>The server has changed the quest: a first answer, or another draw.</summary>
    protected abstract void Heard(int grade);

    protected override void OnCreate()
    {
        this.Listen<InterTask>(InterProtocol.cNotifyTaskChange, change =>
        {
            if (!IsOwn(change.mTaskID)) return;
            interTask = change;
            Heard(Math.Clamp(change.mParam_2, 0, Highest));
        });
        // Stepping away, using a skill or leaving the map ends it.
        this.Listen("Player3DMain_StopWork", StopWork);
    }

    /// <summary>Who waits for a draw does not stand about: the story must not take him away.</summary>
    protected override void OnUpdate() => XmlDataParse.mInstance.OrNull()?.SetmSec(0);

    protected abstract void StopWork();

    protected void BuildCells(Grid grid, Node template)
    {
        Cells.Clear();
        Rows.Fill<TCell, int>(grid, template, Enumerable.Range(1, Highest), (cell, grade) =>
        {
            cell.Init(grade);
            Cells.Add(cell);
        });
        interTask ??= My.Character.mTasks.Values.FirstOrDefault(task => IsOwn(task.mTaskID));
    }

    protected void Choose(int grade)
    {
        foreach (var cell in Cells) cell.IsShowSelect(cell.Grade == grade);
        curSelectItem = Cells.ElementAtOrDefault(grade - 1) ?? curSelectItem;
    }

    protected void Wait(float seconds = 3) => answerDue = Clock.RealNow + seconds;

    protected void StartDrawAni(int target)
    {
        if (Cells.Count == 0 || target < 1) return;
        (isRunning, answerDue, rewardIndex) = (true, 0, target);
        running?.Stop();
        running = StartRoutine(Run());
    }

    protected void StopDrawAni() => running?.Stop();

    /// <summary>White, green, blue, purple, orange and red, in their colours.</summary>
    protected static string NameOf(int grade) => grade switch
    {
        2 => "[45bc55]" + Global.GetTip("S_DH_25"),
        3 => "[448cbd]" + Global.GetTip("S_DH_26"),
        4 => "[6c44bd]" + Global.GetTip("S_DH_14"),
        5 => "[bd7e44]" + Global.GetTip("S_DH_22"),
        6 => "[bd4458]" + Global.GetTip("S_DH_28"),
        _ => Global.GetTip("S_DH_29"),
    };

    public void ChangeYunShiTxt(int grade) => UIManager.OpenPanel("getjimaoorqiyuntips", Global.GetTip(ResultTip, NameOf(grade)));

    private IEnumerator Run()
    {
        var from = Math.Max(1, Current);
        var grades = Highest - from + 1;
        // Few grades are walked through more slowly, or the end would come before one has looked.
        var slow = Slow * (rewardIndex - from) + (grades < 4 ? 2 : 1) * Slow * grades;
        var cursor = from;
        for (var left = Slow * grades - Quick + slow; left > 0;)
        {
            var step = left > slow + 0.001f ? Quick : Slow;
            left -= step;
            cursor = cursor == Highest ? from : cursor + 1;
            foreach (var cell in Cells) cell.IsShowSelect(cell.Grade == cursor);
            yield return step == Quick ? DelayWaitCache.Delay_01 : DelayWaitCache.Delay_03;
        }
        Choose(rewardIndex);
        Keep(rewardIndex);
        ChangeYunShiTxt(rewardIndex);
        isRunning = false;
    }
}
