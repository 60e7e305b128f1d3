using GameActivity;

namespace Lantern;

/// <summary>One day of the plan of seven days. The name of its button is the number of the row.</summary>
public sealed partial class InvestItemData : Component
{
    private const int Activity = 20132;

    private NotifyItemInfo? thing;

    public void SetData(NotifyRewardInfo info, int index)
    {
        bg_btn.Name = info.changeInfo!.nSubID.ToString();
        thing = info.rewardList.FirstOrDefault();
        var words = info.despText.Split(',');
        (name_lbl.Text, money_lbl.Text) = (words[0], words.ElementAtOrDefault(1) ?? "");
        RefreshState(info.changeInfo);
        // It comes from the day before, so none where a row begins.
        arrow_go.SetActive(index is 1 or 2 or 3 or 5 or 6);
    }

    public void RefreshState(NotifyActivityChange change)
    {
        var claimed = change.nState == Investing.Claimed;
        if (thing is not null)
        {
            // What can be claimed is claimed wherever it is tapped, else the thing tells what it is.
            var item = Investing.Item(thing);
            item.CanClick = change.nState != Investing.Ready;
            ItemCell.Show(awardItem_tf, item);
        }
        Global.SetGreyRecursively(bg_btn, claimed);
        end_go.SetActive(claimed);
        bg_btn.Need<TouchArea>().Enabled = !claimed;
        redPoint_go.SetActive(change.nState == Investing.Ready);
    }

    public void BgClick() => ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = Activity, nSubID = bg_btn.Name.QXToInt() });

    public void PlaySound() => Global.OpenCloseSound();
}
