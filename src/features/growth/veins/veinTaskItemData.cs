namespace Lantern;

/// <summary>One of the two conditions of a locked step.</summary>
public sealed partial class veinTaskItemData : Component
{
    private const string DoneColour = "[367B3A]";

    /// <param name="type">The key of its text.</param>
    public void SetInfo(int need, int have, string type)
    {
        var done = have >= need;
        name_lbl.Text = Brown(Global.GetTip(type, need));
        Global.SetGreyRecursively(bg_spr.Node, !done);
        state_lbl.Text = done ? $"{DoneColour}【{Global.GetTip("UIM_R_10507")}】"
            : Brown($"【{Global.GetTip("CommercialTaskTotalItem_btn_state_notDone")}】");
    }

    private static string Brown(string text) => ColorFormatHelper.ChangeSingleUIColor(text, UtilUIColor.Brown_Light);
}
