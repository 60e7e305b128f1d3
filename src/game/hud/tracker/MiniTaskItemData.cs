using LogicLibrary;

namespace Lantern;

/// <summary>One row of the list of quests; what it says and does is up to <see cref="MiniTaskItemLogic"/>.</summary>
public sealed partial class MiniTaskItemData : QXBaseData
{
    /// <summary>Plays on the mark of the row that is followed; empty for none.</summary>
    public string selectEffectName = "";

    private int textSize;

    public int Height => Node.Need<Widget>().Height;

    public void ResetTask(bool active) => CallMethodOneParam("LogicOnReset", active);

    public void OnItemClick() => CallMethodNoParam("LogicOnItemClick");

    public void FlyShoesClick() => CallMethodNoParam("LogicFlyShoesClick");

    public void OneKeyClick() => CallMethodNoParam("LogicOneKeyClick");

    public void OnHelpCLick() => CallMethodNoParam("LogicOnHelpClick");

    public void OnItemClickEndGuide()
    {
        if (ModelManager.Instance.Get<GuideManagerLogic>() is { isGuiding: true } guide) guide.BreakOff();
    }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>As high as its texts, which leave room for what stands at their ends.</summary>
    public void Fit()
    {
        const int Whole = 268, Time = 52, Button = 30, Margin = 4, Gap = 2, EndLine = 13;
        Break(taskName_lbl, Whole - (taskTimer_lbl.Text.Length > 0 ? Time : 0));
        Break(content_lbl, Whole - Button * (oneKey_go.ActiveSelf ? 2 : flyShoes_btn.ActiveSelf || help_go.ActiveSelf ? 1 : 0));
        var height = Node.Need<Widget>().Height = taskName_lbl.Height + Gap + content_lbl.Height + 2 * Margin;
        var top = height / 2f;
        effect_spr.Height = height;
        taskName_lbl.Node.QXSetY(top - Margin);
        content_lbl.Node.QXSetY(top - Margin - taskName_lbl.Height - Gap);
        taskTimer_lbl.Node.QXSetY(top - EndLine);
        flyShoes_btn.QXSetY(EndLine - top);
        oneKey_go.QXSetY(EndLine - top);
        help_go.QXSetY(EndLine - top);
    }

    protected override void OnCreate()
    {
        textSize = content_lbl.FontSize;
        Node.Need<MiniTaskItemScale>().tran = body_tf;
        LoadLogic(nameof(MiniTaskItemLogic));
        CallMethodOneParam("Awake", this);
    }

    protected override void OnFirstFrame()
    {
        if (selectEffectName.Length > 0) Global.LoadEffect(selectEffectName, effect_spr);
    }

    /// <summary>A text is one size smaller where that saves a line, and never smaller than that.</summary>
    private void Break(Label label, int width)
    {
        (label.Width, label.FontSize) = (width, textSize);
        var height = label.Height;
        label.FontSize--;
        if (height - label.Height < label.FontSize) label.FontSize++;
    }

    /// <summary>By a finger, and not by a guide or another feature.</summary>
    private void Tapped()
    {
        PlaySound();
        OnItemClickEndGuide();
        OnItemClick();
    }
}
