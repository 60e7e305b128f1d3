namespace Lantern;

/// <summary>The face of both suit popups: the step that holds, and under it the next.</summary>
public sealed partial class SuitCard : Component
{
    private const float ArrowPace = 0.3f;
    private const float AtTheEnd = 0.99f;
    private const int Gap = 16;
    private const int FullHeight = 560;

    public void Clear(string owner)
    {
        owner_lbl.Text = owner;
        ShowStep(false, "", "");
        nextSuit_go.SetActive(false);
    }

    public void ShowStep(bool reached, string title, string text)
    {
        (suitName_lbl.Text, attrDesp_lbl.Text) = (title, text);
        light_go.SetActive(reached);
        Global.SetGrey(emblem_spr, !reached);
        Global.SetGrey(strip_spr, !reached);
    }

    public void ShowNext(string title, string text)
    {
        (nextSuitName_lbl.Text, nextAttrDesp_lbl.Text) = (title, text);
        nextSuit_go.SetActive(true);
    }

    /// <summary>The card is as high as what it has to say; more than its layout holds scrolls.</summary>
    public void Settle()
    {
        nextSuit_go.QXSetY(attrDesp_lbl.Node.LocalPosition.Y - attrDesp_lbl.Height - Gap);
        panel_sv.ResetPosition();
        var spare = (int)Math.Max(0, panel_sv.Panel.ViewSize.Y - panel_sv.Bounds.Height);
        ground_spr.Height = FullHeight - spare;
        card_tf.QXSetY(-spare / 2);
    }

    protected override void OnCreate() => Every(ArrowPace, ArrowPace, CheckArrow);

    private void CheckArrow() => arrow_go.SetActive(panel_sv.Bounds.Height > panel_sv.Panel.ViewSize.Y && panel_sbar.Value < AtTheEnd);
}
