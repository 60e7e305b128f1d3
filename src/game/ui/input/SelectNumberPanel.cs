/*
 * Create copies the window under a node, fills it and hands back the panel. OnAdd, OnCut and
 * OnValueChange all end in Choose, which limits the number and has Refresh write it to text and
 * slider. OnEnter tells the callback and closes; OnClose alone tells nobody.
 */
namespace Lantern;

/// <summary>A small window in which a slider chooses how many.</summary>
public sealed partial class SelectNumberPanel : Component
{
    public int nowNumber;
    public int maxNumber;
    public OnEnterCallBack? CALLBACK;

    public delegate void OnEnterCallBack(int number);

    /// <param name="icon">Name of the thing's picture.</param>
    public static SelectNumberPanel Create(
        Node panelResource, string title, string descption, int maxNumber, int nowNumber, string icon, int quality, Node tran,
        OnEnterCallBack callBack)
    {
        var panel = Global.AddWidget<SelectNumberPanel>(tran, panelResource)!;
        panel.Node.QXShow();
        (panel.title.Text, panel.descption.Text) = (title, descption);
        (panel.nowNumber, panel.maxNumber, panel.CALLBACK) = (nowNumber, maxNumber, callBack);
        Icon.Set(panel.itemIcon, icon);
        panel.itemEffect.SpriteName = EquipUtil.GetQualityBgSprName(quality);
        // One step for each number from 0 on: a maximum of 4 gives 5 steps, 0.25 apart.
        panel.slider.NumberOfSteps = maxNumber + 1;
        panel.Refresh();
        return panel;
    }

    public void OnAdd() => Choose(nowNumber + 1);

    public void OnCut() => Choose(nowNumber - 1);

    public void OnValueChange() => Choose((int)MathF.Round(slider.Value * maxNumber));

    public void OnEnter()
    {
        if (nowNumber == 0) return;
        CALLBACK?.Invoke(nowNumber);
        OnClose();
    }

    public void OnClose() => Node.Destroy();

    private void Choose(int number)
    {
        // At least 1, but 0 when maxNumber is 0, since Math.Clamp throws if the lower bound is
        // above the upper.
        nowNumber = Math.Clamp(number, Math.Min(1, maxNumber), maxNumber);
        // Also when it stays: the slider may have been drawn to 0.
        Refresh();
    }

    private void Refresh()
    {
        number.Text = nowNumber.ToString();
        if (maxNumber > 0) slider.Value = (float)nowNumber / maxNumber;
    }
}
