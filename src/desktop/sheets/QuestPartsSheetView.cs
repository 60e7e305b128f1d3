/*
 * Places copies of quest blocks in their slots and fills them with sample text, without any real
 * quest behind them. Put makes the blocks from the Quests folder; the growth help comes from
 * another folder and is copied by hand. It is started last, with a list of entries that each join
 * a caption to a function id.
 */
using Lantern.Engine;
using TaskInfo;

namespace Lantern;

/// <summary>What scripts put beside quests, and the ways to grow that come when the story waits.</summary>
public sealed partial class QuestPartsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        Put(hand_tf, "TaskTipsHand");
        Put(trace_tf, "TaskTrace");
        Put(notice_tf, "TaskAnimation");
        foreach (var (place, name) in ((Node, string)[])[(chosen_tf, "Herbs for the Clinic"), (plain_tf, "Hats for the Winter")])
        {
            var row = Put(place, "Task").Get<Quests.Task>()!;
            row.mNameLabel.Text = name;
            // Only the first of the two rows is selected, so the chosen and the plain look stand
            // side by side.
            if (place == chosen_tf) row.SelectThis();
        }
        var bar = Put(bar_tf, "renwulan").Get<renwulanView>()!;
        (bar.taskType_lbl.Text, bar.taskName_lbl.Text, bar.accomplishNum_lbl.Text) = ("Bounty", "Wolves at the mill", "3/10");
        (bar.activeValue_lbl.Text, bar.onKeyWanChen_lbl.Text) = ("+20", "Finish all");

        var help = Resources.Load<Node>("Start/TaskHelp")!.Copy(help_tf);
        help.SetActive(true);
        var ways = new Taskfunclist();
        (string Name, int Function)[] entries =
        [
            ("Bounty quests", Functions.Bounties), ("Guild quests", Functions.GuildQuests), ("Boxes", Functions.Bag),
            ("Forge", Functions.Forge),
        ];
        ways.funclist.AddRange(entries.Select(entry => new Taskfuncinfo { strname = entry.Name, nfuncid = entry.Function }));
        help.Get<TaskHelpView>()!.Init(ways);
    }

    /// <summary>
    /// Switches the copy on, so a block stored inactive shows too, and answers it for further
    /// filling.
    /// </summary>
    private static Node Put(Node place, string block)
    {
        var made = Resources.Load<Node>("Quests/" + block)!.Copy(place);
        made.SetActive(true);
        return made;
    }
}
