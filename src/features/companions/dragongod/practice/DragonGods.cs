using DragonGodTarget;

namespace Lantern.Practice;

/// <summary>The dragon gods reward deeds: tasks in chapters, a track over all of them, gifts for favour, and a pass.</summary>
public sealed class DragonGods : Service
{
    private const int Waiting = 0, Ready = 1, Claimed = 2, AllClaimed = 3;

    public override int Function => 1351;

    protected internal override void Greet(Player player)
    {
        var rows = JsonDB.DragonGodTargetDBDict.Values;
        // The first one who still has tasks for him, even if he must grow for it.
        var god = rows.FirstOrDefault(row => !Open(player, row) || Tasks(player, row).Any(task => task.nState != Claimed)) ?? rows.Last();
        var (path, tasks) = (PathOf(player, god._dragon_type), Open(player, god) ? Tasks(player, god) : []);
        var next = tasks.Find(task => task.nState == Ready) ?? tasks.Find(task => task.nState == Waiting);
        player.Tell(new S_C_SendLeftTaskInfo
        {
            nOpen = 1, nDragonTypeId = god._dragon_type, nChapter = path.Chapter,
            nChptFinTaskNum = tasks.Count(task => task.nState == Claimed), nTaskId = next?.nTaskId ?? 0,
        });
    }

    protected internal override void Levelled(Player player)
    {
        if (player.HasOpen(Function)) Greet(player);
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        var counts = OpenGods(player).SelectMany(god => ChapterOf(player, god)).Any(task => Goal.Read(task._extraParam).Counts(deed, of));
        if (counts) Greet(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = OpenGods(player).Count(god =>
            Tasks(player, god).Exists(task => task.nState == Ready) || Steps(player, god).Exists(step => step.nState == Ready)
            || Pass(player, god).list.Exists(level => CanClaim(PathOf(player, god._dragon_type), level.nState)));

    protected internal override void Furnish(Player player)
    {
        var (god, path) = (JsonDB.Get_DragonGodTargetDB(1)!, PathOf(player, 1));
        var rows = ChapterOf(player, god);
        // One task handed in, some that wait for it, and the others half done.
        foreach (var (i, task) in rows.Index()) path.Before[task._id] -= i < 3 ? task._maxNum : task._maxNum / 2;
        path.Tasks.Add(rows[0]._id);
        path.Experience += rows[0]._add_exp;
    }

    protected internal override void Paying(Player player, Payment payment)
    {
        if (SoldBy(payment) is not { } god) return;
        if (!player.HasOpen(Function) || !Open(player, god)) payment.Refusal = "WORLD_NOT_OPEN";
        else if (PathOf(player, god._dragon_type).HasHighPass) payment.Refusal = "DRAGONGOD_PASS_BOUGHT";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (SoldBy(payment) is not { } god) return;
        PathOf(player, god._dragon_type).HasHighPass = true;
        player.Alert(Starter.Say(payment.Receipt));
        Show(player);
    }

    private static DragonGodTargetDB? SoldBy(Payment payment) =>
        JsonDB.DragonGodTargetDBDict.Values.FirstOrDefault(
            god => JsonDB.Get_RechargeGradeDB(god._recharge_id)?._rechargeType == payment.Type);

    private static bool Open(Player player, DragonGodTargetDB god) => player.Level >= god._open_level;

    private static IEnumerable<DragonGodTargetDB> OpenGods(Player player) =>
        JsonDB.DragonGodTargetDBDict.Values.Where(god => Open(player, god));

    private static DragonGodTargetDB? Find(Player player, int type) =>
        JsonDB.Get_DragonGodTargetDB(type) is { } god && player.NeedsLevel(god._open_level) ? god : null;

    /// <summary>His path with a god begins when he is first asked for it.</summary>
    private static GodPath PathOf(Player player, int type)
    {
        var paths = player.Keep<GodPaths>().Of;
        if (paths.TryGetValue(type, out var path)) return path;
        path = new();
        if (JsonDB.Get_DragonGodTargetDB(type) is not { } god || !Open(player, god)) return path;
        paths[type] = path;
        BeginChapter(player, type, path);
        return path;
    }

    private static List<DragonGodTaskDB> RowsOf(int type, int chapter) =>
        [.. JsonDB.DragonGodTaskDBDict.Values.Where(task => task._dragon_type == type && task._chapter == chapter)];

    private static List<DragonGodTaskDB> ChapterOf(Player player, DragonGodTargetDB god) =>
        RowsOf(god._dragon_type, PathOf(player, god._dragon_type).Chapter);

    private static void BeginChapter(Player player, int type, GodPath path) => path.Before =
        RowsOf(type, path.Chapter).ToDictionary(task => task._id, task => Deeds.Total(player, Goal.Read(task._extraParam)));

    /// <summary>What was done before does not count, but whoever has reached something has reached it.</summary>
    private static long DoneFor(Player player, GodPath path, DragonGodTaskDB task)
    {
        var goal = Goal.Read(task._extraParam);
        var before = goal.Deed is Deed.Reached or Deed.Levelled ? 0 : path.Before.GetValueOrDefault(task._id);
        return Deeds.Total(player, goal) - before;
    }

    private static List<TaskDataNode> Tasks(Player player, DragonGodTargetDB god)
    {
        var path = PathOf(player, god._dragon_type);
        return
        [
            .. ChapterOf(player, god).Select(task =>
            {
                var isClaimed = path.Tasks.Contains(task._id);
                var progress = isClaimed ? task._maxNum : (int)Math.Clamp(DoneFor(player, path, task), 0, task._maxNum);
                // What is done for one who is still locked waits until he opens.
                var isReady = progress >= task._maxNum && Open(player, god);
                return new TaskDataNode
                {
                    nTaskId = task._id, nProgress = progress, nState = isClaimed ? Claimed : isReady ? Ready : Waiting,
                };
            }),
        ];
    }

    private static List<AwardNode> Steps(Player player, DragonGodTargetDB god)
    {
        var path = PathOf(player, god._dragon_type);
        return
        [
            .. god._exp_reward.Select((step, i) => new AwardNode
            {
                nId = i + 1, nState = path.Steps.Contains(i + 1) ? Claimed : path.Tasks.Count >= step._value_x ? Ready : Waiting,
            }),
        ];
    }

    private static BattlePassData Pass(Player player, DragonGodTargetDB god)
    {
        var path = PathOf(player, god._dragon_type);
        var rows = JsonDB.DragonGodBattlePassDBDict.Values
            .Where(row => row._dragon_type == god._dragon_type).OrderBy(row => row._level).ToList();
        var (level, left) = (0, path.Experience);
        while (rows[level]._exp > 0 && left >= rows[level]._exp) left -= rows[level++]._exp;
        return new()
        {
            nActHigh = path.HasHighPass ? 1 : 0, nLevel = level, nExp = left,
            list = [.. rows.Skip(1).Select(row => new BattlePassAwdNode { nId = row._id, nState = StateOf(row._level) })],
        };

        int StateOf(int step) =>
            step > level ? Waiting
            : path.High.Contains(step) ? AllClaimed
            : path.Free.Contains(step) ? Claimed
            : Ready;
    }

    /// <summary>What is for everybody, or what comes with the golden pass after that.</summary>
    private static bool CanClaim(GodPath path, int state) => state == Ready || state == Claimed && path.HasHighPass;

    private static GiftNode Gift(GodPath path, DragonGodGiftDB row) =>
        new() { nId = row._id, nCanBuyNum = row._can_buy - path.Gifts.GetValueOrDefault(row._id) };

    private static IEnumerable<Pile> Things(IEnumerable<DBVector3> awards) =>
        awards.Select(award => new Pile(award._value_x, award._value_y) { Bound = true });

    private static DragonGodTargerNode Tell(Player player, DragonGodTargetDB god)
    {
        var path = PathOf(player, god._dragon_type);
        // The gifts of one who is still locked would call for a visit.
        var gifts = JsonDB.DragonGodGiftDBDict.Values.Where(gift => gift._dragon_type == god._dragon_type && Open(player, god));
        return new()
        {
            nDragonTypeId = god._dragon_type, nFinTaskAllNum = path.Tasks.Count, nChapter = path.Chapter, battlePass = Pass(player, god),
            expRewardList = Steps(player, god), taskList = Tasks(player, god), giftList = [.. gifts.Select(gift => Gift(path, gift))],
        };
    }

    [Answer("DragonGodTarget", 100)]
    private void Show(Player player) =>
        player.Tell(new S_C_OpenDragonGodTargetPanel { list = [.. JsonDB.DragonGodTargetDBDict.Values.Select(god => Tell(player, god))] });

    [Answer("DragonGodTarget", 200)]
    private void ClaimStep(Player player, C_S_ReqGetExpReward ask)
    {
        if (Find(player, ask.nDragonTypeId) is not { } god || Steps(player, god).Find(each => each.nId == ask.nId) is not { } step) return;
        if (step.nState == Ready)
        {
            PathOf(player, god._dragon_type).Steps.Add(step.nId);
            var reward = god._exp_reward[step.nId - 1];
            player.Reward(new Pile(reward._value_y, reward._value_z) { Bound = true });
            step.nState = Claimed;
        }
        else Refuse(player, step.nState);
        player.Tell(new S_C_ReqGetExpReward { nDragonTypeId = god._dragon_type, nId = step.nId, nState = step.nState });
    }

    [Answer("DragonGodTarget", 300)]
    private void ClaimTask(Player player, C_S_ReqGetTaskReward ask)
    {
        if (JsonDB.Get_DragonGodTaskDB(ask.nTaskId) is not { } task || Find(player, task._dragon_type) is not { } god) return;
        var state = Tasks(player, god).Find(each => each.nTaskId == task._id)?.nState ?? Waiting;
        if (state != Ready)
        {
            Refuse(player, state);
            return;
        }
        var path = PathOf(player, god._dragon_type);
        path.Tasks.Add(task._id);
        path.Experience += task._add_exp;
        player.Reward(Things(task._awards));
        if (Tasks(player, god).TrueForAll(each => each.nState == Claimed) && RowsOf(god._dragon_type, path.Chapter + 1).Count > 0)
        {
            path.Chapter++;
            BeginChapter(player, god._dragon_type, path);
        }
        player.Tell(new S_C_ReqGetTaskReward { dragonNode = Tell(player, god) });
        Greet(player);
        player.Did(Deed.Played, Function);
    }

    [Answer("DragonGodTarget", 400)]
    private void Buy(Player player, C_S_ReqBuyGift ask)
    {
        if (JsonDB.Get_DragonGodGiftDB(ask.nId) is not { } gift || Find(player, gift._dragon_type) is not { } god) return;
        var path = PathOf(player, god._dragon_type);
        if (Gift(path, gift).nCanBuyNum < 1) player.Refuse("DRAGONGOD_SOLD_OUT");
        else if (player.Pay(Parse.Piles(gift._consume)))
        {
            path.Gifts[gift._id] = path.Gifts.GetValueOrDefault(gift._id) + 1;
            player.Reward(Things(gift._awards));
            player.Did(Deed.Bought, Function);
            player.Tell(new S_C_ReqBuyGift { singleGift = Gift(path, gift) });
        }
    }

    /// <summary>Takes all that the level has for him now.</summary>
    [Answer("DragonGodTarget", 500)]
    private void ClaimPass(Player player, C_S_ReqGetBattlePassRwd ask)
    {
        if (JsonDB.Get_DragonGodBattlePassDB(ask.nId) is not { } row || Find(player, row._dragon_type) is not { } god) return;
        if (Pass(player, god).list.Find(each => each.nId == row._id) is not { } level) return;
        var path = PathOf(player, god._dragon_type);
        if (CanClaim(path, level.nState))
        {
            if (level.nState == Ready)
            {
                path.Free.Add(row._level);
                player.Reward(Things(row._ordinary_reward));
            }
            if (path.HasHighPass)
            {
                path.High.Add(row._level);
                player.Reward(Things(row._high_reward));
            }
            level = Pass(player, god).list.Find(each => each.nId == row._id)!;
        }
        else Refuse(player, level.nState);
        player.Tell(new S_C_ReqGetBattlePassRwd { singleBattlePass = level });
    }

    private static void Refuse(Player player, int state) => player.Refuse(state == Waiting ? "DRAGONGOD_UNFINISHED" : "DRAGONGOD_CLAIMED");
}
