namespace Lantern.Practice;

// Calls for aid: a line in the chat, and whoever follows its link brings the goods.
public sealed partial class TradeErrands
{
    private const int Pause = 59;
    private const int AnswerAfter = 6000, CallAfter = 4000;
    private const int CallsEvery = 600;

    /// <summary>What a helper gets for his trouble, on top of the price of the goods.</summary>
    private static readonly Pile[] Thanks = [new(Money.Silver, 300)];

    private long nextCall;

    [Answer("TaskRunBusiness", 101)]
    private void AskForAid(Player player, TaskRunBusiness.C_S_ReqAid ask)
    {
        var (id, now, calls) = (ask.nTaskId / 100, (int)World.Time.ToUnixTimeSeconds(), player.Keep<AidCalls>());
        if (Delivery(player, id) is not var (_, goods)) return;
        if (calls.On(World.Time).Count >= Terms._runBusinessAidCnt) player.Refuse("TIP_TASKRUNBUSINESS_SEEKHELPMAX");
        else if (now - calls.Last <= Pause) player.Refuse("TIP_TASKRUNBUSINESS_SEEKHELPTIMETIP");
        else
        {
            calls.On(World.Time)[id] = 1;
            calls.Last = now;
            var link = $"event:req_taskRunBusiness_{player.Role.Id}_{id}";
            World.Get<Chat>().ToWorld(player, Starter.Say("TRADE_CALL", goods.Count, NameOf(goods.Item), link));
            if (!player.IsCompany) World.After(AnswerAfter, () => SendHelper(player, id));
        }
        player.Tell(new TaskRunBusiness.S_C_RefreshReqAidData { nHelpCnt = calls.On(World.Time).Count, nLastHelpTm = calls.Last });
        Show(player);
    }

    [Answer("TaskRunBusiness", 102)]
    private void Aid(Player player, TaskRunBusiness.C_S_HelpingOthers ask)
    {
        if (Asker(player, ask) is not { } asker || Delivery(asker, ask.nTaskId) is not var (quest, goods))
        {
            Answer(player, ask, Starter.Say("TRADE_CALL_OVER"));
            return;
        }
        if (!player.Has(goods))
        {
            Answer(player, ask, Starter.Say("TRADE_LACKS_GOODS", goods.Count, NameOf(goods.Item)));
            return;
        }
        if (!player.Pay(goods)) return;
        Complete(quest);
        Tell(asker, ask.nTaskId, quest);
        asker.Alert(Starter.Say("TRADE_HELPED_BY", player.Role.Name));
        Show(asker);
        player.Reward(Thanks);
        player.Alert(Starter.Say("TRADE_HELPED", asker.Role.Name));
        Answer(player, ask, "");
    }

    /// <summary>Somebody else who has called for this errand today.</summary>
    private Player? Asker(Player player, TaskRunBusiness.C_S_HelpingOthers ask)
    {
        if (!long.TryParse(ask.strRoleId, out var role) || role == player.Role.Id) return null;
        var asker = World.Reach(role);
        return asker?.Keep<AidCalls>().On(World.Time).ContainsKey(ask.nTaskId) == true ? asker : null;
    }

    private static void Answer(Player player, TaskRunBusiness.C_S_HelpingOthers ask, string failure) =>
        player.Tell(new TaskRunBusiness.S_C_AidConfirmPanel
        {
            nFlag = failure.Length == 0 ? 1 : 0, strFailDes = failure, nTaskId = ask.nTaskId, strRoleId = ask.strRoleId,
        });

    private static string NameOf(int item) => JsonDB.Get_itemdefDB(item)?._name ?? "";

    /// <summary>Nobody calls in vain: one of the company brings what is missing, unless somebody was faster.</summary>
    private void SendHelper(Player player, int id)
    {
        if (Delivery(player, id) is not var (_, goods) || Helper(player) is not { } helper) return;
        helper.Reward(goods);
        World.Get<Company>().Act(helper, "TaskRunBusiness", 102,
            new TaskRunBusiness.C_S_HelpingOthers { strRoleId = player.Role.Id.ToString(), nTaskId = id, nFlag = 1 });
    }

    /// <summary>Now and then one of the company lacks something, when a trader is there to read it.</summary>
    private void CallOfTheCompany(Player reader)
    {
        if (World.Now < nextCall || Helper(reader) is not { } caller) return;
        nextCall = World.Now + CallsEvery * 1000L;
        World.After(CallAfter, () =>
        {
            if (Draw(caller, Ids.Where(id => KindOf(id) == Deliveries)) is not { } id) return;
            caller.Role.Quests[id] = Begin(caller, id);
            caller.Keep<AidCalls>().Last = 0;
            World.Get<Company>().Act(caller, "TaskRunBusiness", 101, new TaskRunBusiness.C_S_ReqAid { nTaskId = id * 100 + Running });
        });
    }

    private Player? Helper(Player player) => World.Get<Company>().With("aide").Where(aide => aide.HasOpen(Function))
        .OrderByDescending(aide => aide.Role.Nation == player.Role.Nation).FirstOrDefault();

    /// <summary>The errands for which he has called today, and when he did so last.</summary>
    public sealed class AidCalls : Daily
    {
        public int Last { get; set; }
    }
}
