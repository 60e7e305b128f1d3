namespace Lantern;

/// <summary>One of the four answers. Its node is named by its number.</summary>
public sealed partial class AnswerSelectItemData : Component
{
    private const string Right = "img_duihao", Wrong = "img_cuowu1";

    public bool isSelect;

    /// <summary>From 0.</summary>
    public int questionIndex;

    public void SetData(int index, string desc)
    {
        (questionIndex, desc_lbl.Text) = (index, desc);
        index_spr.SpriteName = $"img_dt_zm{index + 1}";
    }

    public void SetSelect(bool select)
    {
        isSelect = select;
        selected_spr.Node.SetActive(select);
        unSelected_spr.Node.SetActive(!select);
    }

    public void SetResult(bool show, int right_id, bool right)
    {
        if (!show)
        {
            rightState_spr.Node.SetActive(false);
            return;
        }
        var isRight = right_id != 0 && right_id == questionIndex + 1;
        if (!isRight && !isSelect) return;
        rightState_spr.SpriteName = isRight || right ? Right : Wrong;
        rightState_spr.MakePixelPerfect();
        rightState_spr.Node.SetActive(true);
    }

    protected override void OnCreate() => bg_spr.Node.OnClick(Choose);

    private void Choose()
    {
        if (AnswerPanelData.selectAnswer)
        {
            LoggerHelper.Debug("The question is judged already.");
            return;
        }
        SetSelect(true);
        ToServer.AnswerQuestion.Answer(new() { select = Node.Name.QXToInt() });
    }
}
