using System.Numerics;

namespace Lantern;

/// <summary>Says for a moment what was drawn.</summary>
public sealed partial class GetJiMaoOrQiyunTipsView : CustomBehavior
{
    public override void Init(object? param)
    {
        tip_lbl.Text = param as string ?? "";
        move_go.LocalPosition = new Vector3(0, -70, 0);
        Motion.Move(move_go, new Vector3(0, 70, 0), 1).With(Ease.Linear).Then(() => UIManager.GetInstance().Close("getjimaoorqiyuntips"));
    }
}
