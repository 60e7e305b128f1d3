namespace Lantern;

/// <summary>The end of a quiz, for the result screen. Awards of the week make it the settlement of a week.</summary>
internal sealed record QuizSettlement(string OtherTip, string DownTip, List<int> Rewards)
{
    private const int Results = 992;

    public static QuizSettlement Of(AnswerQuestion.AwardInfo awards) => Of(
        [.. awards.listDAward.Select(award => (award.nItemId, award.nNum))],
        [.. awards.listSAward.Select(award => (award.nItemId, award.nNum))],
        awards.nRank, awards.strRankCondition);

    public static QuizSettlement Of(QuanMinDaTiSpace.AwardInfo awards) => Of(
        [.. awards.listDAward.Select(award => (award.nItemId, award.nNum))],
        [.. awards.listSAward.Select(award => (award.nItemId, award.nNum))],
        awards.nRank, awards.strRankCondition);

    public void Show(int seconds, params (string Key, object Value)[] more)
    {
        var shown = more.ToDictionary(entry => entry.Key, entry => entry.Value);
        (shown["time"], shown["rewards"]) = (seconds, Rewards);
        if (OtherTip.Length > 0) shown["otherTip"] = OtherTip;
        if (DownTip.Length > 0) shown["downTip"] = DownTip;
        SystemOpenUtil.OpenPanel(Results, shown);
    }

    private static QuizSettlement Of((int Item, int Count)[] day, (int Item, int Count)[] week, int rank, string? note)
    {
        var result = week.Length > 0 ? Global.GetTip("TIP_QUESTION_WEEK_RANK", rank) : note ?? "";
        List<int> rewards = [.. day.Concat(week).SelectMany(award => new[] { award.Item, award.Count })];
        return new(result, Global.GetTip("TIP_QUESTION_WEEK_AWARD_SEND"), rewards);
    }
}
