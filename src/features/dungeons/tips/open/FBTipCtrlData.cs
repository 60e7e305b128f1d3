namespace Lantern;

/// <summary>The panel at the left inside dungeons and battles. It holds the widgets; <c>FBTipCtrlLogic</c> drives them.</summary>
public sealed partial class FBTipCtrlData : QXBaseData
{
    public int spacingOfDespRewardObj = 22;
    public string btnSelectName = "", btnUnSelectBtnName = "";
    public Colour btnLabSelectColor, btnLabUnSelectColor;
    public float time;

    public DataCallLogic? LogicUpdate, LogicOnDestroy, LogicButton_Click, LogicButton1_Click, LogicButton2_Click, LogicArrow_Click;
    public DataCallLogic? LogicLabel_Click, LogicGWGCLabel_Click, LogicGWGCButton_Click;

    public Node playerTran => playerGrid.Node;

    public Node Button => ButtonBG.Node;

    public void Button_Click() => LogicButton_Click?.Invoke(null);

    public void Button1_Click() => LogicButton1_Click?.Invoke(null);

    public void Button2_Click() => LogicButton2_Click?.Invoke(null);

    public void Arrow_Click() => LogicArrow_Click?.Invoke(null);

    public void Label_Click(Node line) => LogicLabel_Click?.Invoke(line);

    public void GWGCLabel_Click(Node row) => LogicGWGCLabel_Click?.Invoke(row);

    public void GWGCButton_Click(Node button) => LogicGWGCButton_Click?.Invoke(button.Parent);

    public void DoHook() => HookController.instance.OrNull()?.Hook(true);

    // For scripts.

    public void TaskTagClick(Node go) { }

    public void TeamTagClick(Node go) { }

    protected override void OnCreate()
    {
        // The layout shows the left tab chosen.
        (btnSelectName, btnUnSelectBtnName) = (buttonSpr1.SpriteName!, buttonSpr2.SpriteName!);
        (btnLabSelectColor, btnLabUnSelectColor) = (Button1Font.Colour, Button2Font.Colour);
        LoadLogic("FBTipCtrlLogic");
        MsgDispatch.SendMsg("FBTipCtrl_Awake", this, true);
    }

    protected override void OnUpdate()
    {
        if ((time += Clock.Delta) < 1) return;
        time -= 1;
        LogicUpdate?.Invoke(null);
    }

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(null);
}
