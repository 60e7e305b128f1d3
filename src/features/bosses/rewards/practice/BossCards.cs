using BossPrivilege;

namespace Lantern.Practice;

/// <summary>Sells the cards that open the throne halls, one after the other. Each pays once at first, and then every day.</summary>
public sealed class BossCards : Service
{
    private const int Nothing = 0, Ready = 1, Claimed = 2;

    public override int Function => 1352;

    protected internal override void Greet(Player player) => Show(player);

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = JsonDB.BossPrivilegeDBDict.Values.Count(card => StateOf(player, card) == Ready);

    protected internal override void Furnish(Player player) => player.Keep<BossCard>().Active = 1;

    protected internal override void Paying(Player player, Payment payment)
    {
        if (SoldBy(payment) is not { } card) return;
        var active = player.Keep<BossCard>().Active;
        if (!player.HasOpen(Function)) payment.Refusal = "WORLD_NOT_OPEN";
        else if (card._id <= active) payment.Refusal = "BOSSCARD_OWNED";
        else if (card._id > active + 1) payment.Refusal = "BOSSCARD_ORDER";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (SoldBy(payment) is not { } card) return;
        player.Keep<BossCard>().Active = Math.Max(player.Keep<BossCard>().Active, card._id);
        player.Alert(Starter.Say(payment.Receipt));
        // The shown card first: a list replaces only what nobody looks at.
        player.Tell(new S_C_BossPrivilegeAward { singleData = Tell(player, card) });
        Show(player);
    }

    private static BossPrivilegeDB? SoldBy(Payment payment) => JsonDB.BossPrivilegeDBDict.Values.FirstOrDefault(
        card => JsonDB.Get_RechargeGradeDB(card._recharge_id)?._rechargeType == payment.Type);

    private static int StateOf(Player player, BossPrivilegeDB card) =>
        player.Keep<BossCard>().Active < card._id ? Nothing : player.Today<CardGifts>().ContainsKey(card._id) ? Claimed : Ready;

    private static BossPrivilegeNode Tell(Player player, BossPrivilegeDB card) => new()
    {
        nId = card._id, nRechargeState = player.Keep<BossCard>().Active >= card._id ? 1 : 0, nAwardState = StateOf(player, card),
    };

    private static IEnumerable<Pile> Things(IEnumerable<DBVector3> awards) =>
        awards.Select(award => new Pile(award._value_x, award._value_y) { Bound = true });

    [Answer("BossPrivilege", 100)]
    private void Show(Player player) => player.Tell(new S_C_BossPrivilegePanel
    {
        privilegeList = [.. JsonDB.BossPrivilegeDBDict.Values.OrderBy(card => card._id).Select(card => Tell(player, card))],
    });

    [Answer("BossPrivilege", 200)]
    private void Claim(Player player, C_S_BossPrivilegeAward ask)
    {
        if (JsonDB.Get_BossPrivilegeDB(ask.nId) is not { } card) return;
        if (StateOf(player, card) is not Ready and var state)
        {
            player.Refuse(state == Claimed ? "BOSSCARD_TOMORROW" : "BossPrivilege_Tips1");
            return;
        }
        player.Today<CardGifts>()[card._id] = 1;
        player.Reward(Things(card._daily_award));
        if (player.Keep<BossCard>().Welcomed.Add(card._id)) player.Reward(Things(card._active_award));
        player.Tell(new S_C_BossPrivilegeAward { singleData = Tell(player, card) });
    }

    /// <summary>The cards whose gift of today is taken.</summary>
    public sealed class CardGifts : Daily;
}
