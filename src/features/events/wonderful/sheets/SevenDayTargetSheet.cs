using System.Numerics;
using Lantern.Engine;

namespace Lantern;

public sealed partial class SevenDayTargetSheet : CustomBehavior
{
    public override void Init(object? param)
    {
        Node? template = null;
        var target = Global.AddWidget<SevenDayTargetData>(Node, UIMsgReceive.BuiltIn(ref template, "SevenDays/SevenDayTarget")!)!;
        target.Node.SetActive(true);
        (target.mTitleLabel.Text, target.mTimeLabel.Text, target.mProGressLabel.Text) = ("Seven Goals", "6 d 12 h", "40/100");
        target.mProGressSprite.FillAmount = 0.4f;
        Fill<SDTButtonData>(target.mLButtonPrefab, target.mLButtonTran, (day, i) => day.mLabel.Text = $"Day {i + 1}");
        Fill<SDTButtonData>(target.mTButtonPrefab, target.mTButtonTran, (tab, i) => tab.mLabel.Text = i == 0 ? "Gear" : "Trials");
        Fill<SDTButtonData>(target.mBoxPrefab, target.mBoxTran, (chest, i) =>
        {
            chest.mNumLabel!.Text = $"{(i + 1) * 50}";
            chest.Node.LocalPosition = new Vector3(i * 380, 0, 0);
        });
        Fill<SDTDragObjData>(target.mDragPrefab, target.mDragTran, (goal, i) =>
        {
            var times = (i + 1) * 5;
            (goal.Label1.Text, goal.Label2.Text) = ($"Strengthen gear {times} times", $"{i + 3}/{times}");
            goal.LQButtonFont.Text = "Claim";
            ItemCell.Fill(goal.mGrid, [new UtilItemParam { mTypeID = 1217, mZipNum = 5 }, new UtilItemParam { mTypeID = 3054 }]);
        });
    }

    private static void Fill<T>(Node template, Node list, Action<T, int> fill) where T : Component
    {
        for (var i = 0; i < 2; i++)
        {
            var part = Global.AddWidget<T>(list, template)!;
            part.Node.SetActive(true);
            fill(part, i);
        }
        if (list.Get<Grid>() is { } grid) grid.Reposition();
    }
}
