using System.Collections;

namespace Lantern.Practice;

/// <summary>Bounties: ten rings a day, from the page that bears their name.</summary>
public sealed class Bounties : RingQuests
{
    public override int Function => Functions.Bounties;

    protected internal override int Kind => 3;

    protected override int[] AlsoPlayed => [1011];

    protected override int Page => 3;

    protected override IDictionary Rows => JsonDB.taskrewarddefDBDict;

    protected override RingPrices Prices { get; } = Read(JsonDB.Get_taskpublicdefDB(1)!);

    private static RingPrices Read(taskpublicdefDB row) => new(row._rewardring, new Pile(row._rewardFinishMonyId, row._rewardprice),
        Parse.Piles(row._rewardRefreshTask).First(), Parse.Piles(row._doubExp).First());
}
