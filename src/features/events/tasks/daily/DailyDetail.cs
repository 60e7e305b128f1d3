namespace Lantern;

/// <summary>What the daily page says of a step: each kind has a table of its own.</summary>
internal sealed record DailyDetail(string Name, string Target, string Description, IEnumerable<CommonAwardInfo> Rewards)
{
    public static DailyDetail? Of(DailyTaskType kind, int step) => kind switch
    {
        DailyTaskType.Guard => JsonDB.Get_taskGuarddefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        DailyTaskType.NormalCy => JsonDB.Get_tasknormalCydefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        DailyTaskType.EnemyCy => JsonDB.Get_taskenemyCydefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        DailyTaskType.Fhly => JsonDB.Get_taskfhlydefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        DailyTaskType.Qdtf => JsonDB.Get_taskqdtfdefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        DailyTaskType.Ctjq => JsonDB.Get_taskctjqdefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        DailyTaskType.Qyzz => JsonDB.Get_taskqyzzdefDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        DailyTaskType.Gcld => JsonDB.Get_task_gcldDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, "") : null,
        DailyTaskType.Yabiao => JsonDB.Get_task_EscortCarDB(step) is { } row ? New(row._t_name, row._t_award, row._t_shortdesp, row._t_longdesp) : null,
        // Its rewards are written out in the row.
        DailyTaskType.Daily => JsonDB.Get_taskDailyDefDB(step) is { } row
            ? new(row._t_name, row._t_shortdesp, row._t_word,
                TaskUtil.Rewards(row._t_award, row._dynamic_show).Select(award => new CommonAwardInfo { typeId = award.Item, num = award.Count })) : null,
        _ => null,
    };

    private static DailyDetail New(string name, int award, string target, string description) => new(name, target, description, Global.ParseAwardMsg(award));
}
