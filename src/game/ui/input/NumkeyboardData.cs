using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>Ten keys for a number, beside the control that wants it. Its news come as events.</summary>
public sealed partial class NumkeyboardData : CustomBehavior
{
    public const int defaultLocalPosX = 0;
    public const int defaultLocalPosY = 0;

    private static readonly string[] Names = ["Zero", "One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine"];

    public override void Init(object? param) => CallMethodOneParam("QXUIInit", param);

    public void Digit(string digit) => CallMethodNoParam(Names[digit.QXToInt()] + "_Click");

    public void Delet_Click() => CallMethodNoParam("Delet_Click");

    public void Enter_Click() => CallMethodNoParam("Enter_Click");

    /// <summary>The control may stand at the very edge.</summary>
    public void StayOnScreen()
    {
        var area = Areas.Of(bg_spr.Node, Ui.Camera.Node);
        var room = Vector2.Max(Vector2.Zero, (Ui.Size - area.Size) / 2);
        Node.Position += new Vector3(Vector2.Clamp(area.Centre, -room, room) - area.Centre, 0);
    }

    protected override void OnCreate()
    {
        LoadLogic("NumkeyboardLogic");
        CallMethodOneParam("Awake", this);
    }
}
