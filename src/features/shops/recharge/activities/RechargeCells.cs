using LogicLibrary;

namespace Lantern;

/// <summary>An activity of the list. A long name runs through its window.</summary>
public sealed partial class RechargeActivityButton : Component
{
    private const int LongName = 7;
    private const float Pause = 1, Speed = 60, Margin = 6;

    public int btnId;
    public bool isLight;
    public RechargeActivityData? activityPanel;

    /// <param name="content">Its name, a stroke and its number.</param>
    public void newInit(string content, RechargeActivityData view)
    {
        var parts = RechargeActivityLogic.Pieces(content, '|');
        activityPanel = view;
        Init(parts.FirstOrDefault() ?? "", (parts.ElementAtOrDefault(1) ?? "").QXToInt());
    }

    public void Init(string name, int btnId)
    {
        (labelName.Text, this.btnId) = (name.Trim(), btnId);
        AdjustLabel();
    }

    public int GetId() => btnId;

    public void AdjustLabel()
    {
        StopRoutines();
        if (labelName.Text.Length > LongName) StartRoutine(DelayToMove());
    }

    public void SetButtonLight(bool isLight)
    {
        this.isLight = isLight;
        spriteBg.SpriteName = isLight ? "zianniu" : "zuoan_hei";
    }

    public void OnClick()
    {
        if (!isLight) activityPanel.OrNull()?.OnButtonClick(btnId);
    }

    private System.Collections.IEnumerator DelayToMove()
    {
        var half = panel.BaseClipRegion.Z / 2 - Margin;
        labelName.SetPivotInPlace(Pivot.Left);
        while (true)
        {
            labelName.Node.QXSetX(-half);
            yield return Wait.Seconds(Pause);
            while (labelName.Node.LocalPosition.X + labelName.Width > half)
            {
                labelName.Node.QXSetX(labelName.Node.LocalPosition.X - Speed * Clock.Delta);
                yield return null;
            }
            yield return Wait.Seconds(Pause);
        }
    }
}

/// <summary>What has to be spent, and what it brings.</summary>
public sealed partial class RechargeRow : Component
{
    /// <param name="content">The text, a star and the rewards.</param>
    public void Init(string content)
    {
        var parts = RechargeActivityLogic.Pieces(content, '*');
        labelText.Text = parts.FirstOrDefault() ?? "";
        HandleItemContent(parts.ElementAtOrDefault(1) ?? "");
    }

    public void HandleItemContent(string content)
    {
        var rewards = RechargeActivityLogic.Pieces(content, '|');
        Rows.Fill<RechargeItem, string>(itemPanel, itemResource, rewards, (item, text) => item.Init(text));
    }
}

/// <summary>One reward of a row.</summary>
public sealed class RechargeItem : RewardItem
{
    public string numberStr = "";

    /// <param name="content">The thing, an ampersand and how many.</param>
    public void Init(string content)
    {
        var parts = RechargeActivityLogic.Pieces(content, '&');
        numberStr = parts.ElementAtOrDefault(1) ?? "";
        HandleTypeId(parts.FirstOrDefault() ?? "");
    }

    public void HandleTypeId(string typeIdStr) => AutoSetData(typeIdStr.QXToInt(), numberStr);
}
