using System.Reflection;

namespace Lantern;

/// <summary>Finds the steps of quests: every kind of quest has a table of its own, with nearly the same columns.</summary>
public static class TaskSteps
{
    private const string NoName = "D_G_10537";

    private static readonly FieldInfo[] Fields = typeof(TaskXDef).GetFields();

    /// <summary>Which quests, their rows by key, and where their reward stands if not under its own name.</summary>
    private static readonly (Func<int, bool> Has, Func<int, object?> Row, string? Award, string? Front)[] Kinds =
    [
        (InterTask.IsBranchTask, JsonDB.Get_taskbranchdefDB, null, null),
        (InterTask.IsDailyTask, JsonDB.Get_taskDailyDefDB, null, null),
        (InterTask.IsRewardTask, JsonDB.Get_taskrewarddefDB, null, null),
        (InterTask.IsGuildTask, JsonDB.Get_taskguilddefDB, null, null),
        (InterTask.IsBorderTask, JsonDB.Get_taskborderdefDB, null, null),
        (InterTask.IsRunBusinessTask, JsonDB.Get_taskRunBusinessDB, null, "_t_award_front"),
        (InterTask.IsShouHuBianJinTask, JsonDB.Get_taskGuarddefDB, null, null),
        (InterTask.IsWoXinChangDanTask, JsonDB.Get_tasknormalCydefDB, null, null),
        (InterTask.IsDGSL, JsonDB.Get_taskenemyCydefDB, null, null),
        (InterTask.IsFHLYL, JsonDB.Get_taskfhlydefDB, null, null),
        (InterTask.IsCTJQ, JsonDB.Get_taskctjqdefDB, null, null),
        (InterTask.IsQYZZ, JsonDB.Get_taskqyzzdefDB, null, null),
        (InterTask.GongChengLueDi, JsonDB.Get_task_gcldDB, null, null),
        (InterTask.IsQDTF, JsonDB.Get_taskqdtfdefDB, null, null),
        (InterTask.IsRaisePigTask, JsonDB.Get_task_GuildRaisePigDB, "_t_award_real", "_t_award"),
        (InterTask.IsYabiaoTask, JsonDB.Get_task_EscortCarDB, "_t_award_real", "_t_award"),
    ];

    /// <summary>Never none: a step that no table has only says that it isn't known.</summary>
    public static TaskXDef Of(int taskID, int taskState)
    {
        var main = InterTask.IsMainTask(taskID);
        var (known, key) = main ? (DisplayGround.task150DefDic, taskState) : (DisplayGround.taskXDefDic, taskID * 100 + taskState);
        if (known.TryGetValue(key, out var step)) return step;
        if ((main ? Story(key) : Make(taskID, taskState, key)) is { } made) return known[key] = made;
        LoggerHelper.Debug($"对话==NPC==任务ID=={key}==获取任务描述==111");
        return new TaskXDef { t_name = Global.GetTip(NoName) };
    }

    /// <summary>For scripts: steps of quests that are none of the client's kinds.</summary>
    public static TaskXDef? GetOtherTaskDef(int taskID, int taskState) => null;

    private static TaskXDef? Story(int step) => JsonDB.Get_task150defDB(step) is { } row ? Read(row, row._t_status) : null;

    private static TaskXDef? Make(int taskID, int taskState, int key)
    {
        var kind = Array.Find(Kinds, kind => kind.Has(taskID));
        if (kind.Row is null) return GetOtherTaskDef(taskID, taskState);
        if (Read(kind.Row(key), key, kind.Award, kind.Front) is not { } step) return null;
        if (InterTask.IsQDTF(taskID))
        {
            var nation = Global.mInterClient is { Destroyed: false } session ? session.mMainCharacter.mNation : 0;
            step.t_shortdesp = StringHelper.DearTaskDescCountryId(step.t_shortdesp, nation) ?? "";
        }
        return step;
    }

    /// <summary>Columns of the same name; a number that is a text there is read.</summary>
    private static TaskXDef? Read(object? row, int status, string? award = null, string? front = null)
    {
        if (row is null) return null;
        var step = new TaskXDef();
        foreach (var field in Fields)
        {
            var column = field.Name switch
            {
                nameof(TaskXDef.t_award) when award is not null => award,
                nameof(TaskXDef.t_reward_front) when front is not null => front,
                _ => "_" + field.Name,
            };
            var value = row.GetType().GetField(column)?.GetValue(row);
            if (field.FieldType == typeof(int) && value is string text) value = text.QXToInt();
            if (value?.GetType() == field.FieldType) field.SetValue(step, value);
        }
        step.t_status = status;
        return step;
    }
}
