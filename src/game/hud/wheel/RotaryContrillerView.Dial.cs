using System.Numerics;

namespace Lantern;

/// <summary>Pulling the wheel turns the other four skills to the front.</summary>
public sealed partial class RotaryContrillerView
{
    private const float EnoughToTurn = 45;
    private const float HalfTurn = 180;
    private const float TurnSeconds = 0.5f;

    private float dragStartRotZ;
    private float dragStartY;
    private bool isDragSkill;
    private bool isMovingSkill;

    /// <summary>The lower four are in front.</summary>
    private bool turned;

    public enum Dir
    {
        Left,
        Right,
    }

    /// <summary>On which side the stick is; the wheel takes the other.</summary>
    public static Dir JoyDir { get; set; }

    public void ChangeJoyDir()
    {
        if (InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult) return;
        JoyDir = JoyDir == Dir.Left ? Dir.Right : Dir.Left;
        OperationPanelData.Instance.OrNull()?.Reversal(JoyDir == Dir.Left);
    }

    public void OnDragStart()
    {
        if (isMovingSkill || isDragSkill || InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult) return;
        (isDragSkill, dragStartY, dragStartRotZ) = (true, Ui.Input.Pointer.Y, turned ? HalfTurn : 0);
        jobSkillUp.SetActive(true);
        jobSkillDown.SetActive(true);
    }

    /// <summary>One point of the screen is one degree; upwards it turns like a clock.</summary>
    public void DragDial()
    {
        if (isDragSkill) jobSkillTf.LocalAngles = new Vector3(0, 0, dragStartRotZ - (Ui.Input.Pointer.Y - dragStartY));
    }

    public void OnDragEnd()
    {
        if (!isDragSkill) return;
        isDragSkill = false;
        var pulled = Ui.Input.Pointer.Y - dragStartY;
        EndPos(dragStartRotZ - (Math.Abs(pulled) > EnoughToTurn ? HalfTurn * Math.Sign(pulled) : 0));
    }

    public void TurnDial()
    {
        if (isMovingSkill) return;
        jobSkillUp.SetActive(true);
        jobSkillDown.SetActive(true);
        EndPos((turned ? HalfTurn : 0) + HalfTurn);
    }

    public void BackLogin()
    {
        Motion.Kill(jobSkillTf);
        isDragSkill = false;
        zhadan_go.SetActive(false);
        foreach (var button in Buttons) button.BackLogin();
        Rest(0);
    }

    private void EndPos(float angle)
    {
        isMovingSkill = true;
        Motion.Turn(jobSkillTf, new Vector3(0, 0, angle), TurnSeconds).With(Ease.OutSine).Then(() => Rest(angle));
    }

    private void Rest(float angle)
    {
        isMovingSkill = false;
        turned = (int)MathF.Round(angle / HalfTurn) % 2 != 0;
        jobSkillTf.LocalAngles = new Vector3(0, 0, turned ? HalfTurn : 0);
        jobSkillUp.SetActive(!turned);
        jobSkillDown.SetActive(turned);
    }
}
