using static Lantern.DailyTaskType;
using static Lantern.JsonDB;

namespace Lantern;

/// <summary>What the daily page says of a step: each kind has a table of its own.</summary>
internal sealed record DailyDetail(string Name, string Target, string Description, IEnumerable<CommonAwardInfo> Rewards)
{
    public static DailyDetail? Of(DailyTaskType kind, int step) => kind switch
    {
        Guard => Get_taskGuarddefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        NormalCy => Get_tasknormalCydefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        EnemyCy => Get_taskenemyCydefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        Fhly => Get_taskfhlydefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        Qdtf => Get_taskqdtfdefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        Ctjq => Get_taskctjqdefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        Qyzz => Get_taskqyzzdefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        Gcld => Get_task_gcldDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        Yabiao => Get_task_EscortCarDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        // The guild's pig shares the number of the errands.
        Daily when InterTask.IsRaisePigTask(step / 100) =>
            Get_task_GuildRaisePigDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_word) : null,
        Daily => Get_taskDailyDefDB(step) is { } row ? new(row._t_name, row._t_shortdesp, row._t_word, Written(row)) : null,
        _ => null,
    };

    private static DailyDetail New(string name, int award, string target, string description) =>
        new(name, target, description, Global.ParseAwardMsg(award));

    /// <summary>The rewards of these quests are written out in the row.</summary>
    private static IEnumerable<CommonAwardInfo> Written(taskDailyDefDB row) =>
        TaskUtil.Rewards(row._t_award, row._dynamic_show).Select(award => new CommonAwardInfo { typeId = award.Item, num = award.Count });
}
