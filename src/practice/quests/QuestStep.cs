namespace Lantern.Practice;

/// <summary>One state of a quest, whatever table it stands in.</summary>
/// <param name="Target">A kind of person, monster or plant, or a thing to hand over.</param>
/// <param name="Things">Rewards written out in the row.</param>
/// <param name="Preview">Rewards by their row of <c>common_front_award_show</c>.</param>
/// <param name="Pay">Experience and gold by level.</param>
public sealed record QuestStep(string Name, int Level, int Target, int Needed, string Things, int Preview, string Pay, string Word)
{
    /// <summary>The tables of the kinds have nearly the same columns; some write a number as a text.</summary>
    public static QuestStep Read(object row)
    {
        string Text(string column) => row.GetType().GetField(column)?.GetValue(row)?.ToString() ?? "";
        int Number(string column) => Parse.Number(Text(column));
        var award = Text("_t_award");
        var isPreview = !award.Contains(';');
        return new QuestStep(Text("_t_name"), Number("_t_needlevel"), Number("_t_target"), Number("_t_target_num"),
            isPreview ? "" : award, isPreview ? Parse.Number(award) : 0, Text("_dynamic_show"), Text("_t_word"));
    }
}
