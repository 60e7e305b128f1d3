/*
 * Turns finger movement into a wanted heading, tilt and distance. MoveCamera3D calls HandleInput
 * ahead of Orbit, except during a pulse, and Orbit then eases the view towards what was set here.
 * A finger is judged when it lands: only one that came down off the interface may turn the view
 * later. Until it strays, canClickPoint keeps its press a tap.
 */
using System.Numerics;

namespace Lantern;

/// <summary>One finger turns the view, two change its distance; with the stick held the second one turns.</summary>
public sealed partial class CameraController
{
    /// <summary>Hands tremble: a tap may wander by so many pixels.</summary>
    private const float TapTremble = 8;

    /// <summary>
    /// Whether a finger's press began off the interface, by finger id; an absent id counts as not
    /// permitted.
    /// </summary>
    private readonly Dictionary<int, bool> rotatePermissionDict = [];
    private Vector2 pressedAt;

    public int firstFingerID = -1;

    /// <summary>A tap may mean the world: it was no drag and no touch of the interface.</summary>
    public bool canClickPoint = true;

    public void HandleInput()
    {
        var fingers = Ui.Input.Fingers;
        if (fingers.Count == 1) TurnWithOne(fingers[0]);
        else if (fingers.Count == 2) HandleTwo(fingers[0], fingers[1]);
    }

    /// <summary>Positive is farther away.</summary>
    public void SetScaleDistance(float deltaDist) =>
        currentScaleDistance = Math.Clamp(currentScaleDistance + scaleSpeed * deltaDist, minScaleDistance, maxScaleDistance);

    public void SetRotateAngle(float deltaX, float deltaY)
    {
        // At a rotateSpeed of 0.25 a drag of 40 pixels adds 10 degrees. The remainder keeps its
        // sign, so the result lies between -360 and 360.
        targetAngleY = (targetAngleY + rotateSpeed * deltaX) % 360;
        if (!isLockYAxis)
        {
            // A pull beyond the bound leaves the tilt where it was.
            var tilt = targetAngleX - rotateSpeed * deltaY;
            if (tilt >= minDistanceAngle && tilt <= maxDistanceAngle) targetAngleX = tilt;
        }
        // Automatic turns and resets leave their own dampings behind; a turn by hand brings the
        // usual ones back.
        currentScaleDamping = scaleDamping;
        currentRotateDamping = rotateDamping;
    }

    public void SetRotatePermission(int fingerID, bool permission) => rotatePermissionDict[fingerID] = permission;

    public bool CheckRotatePermission(int fingerID) => rotatePermissionDict.GetValueOrDefault(fingerID);

    public void ResetRotatePermission() => rotatePermissionDict.Clear();

    private void TurnWithOne(Finger finger)
    {
        if (firstFingerID == -1) firstFingerID = finger.Id;
        switch (finger.Phase)
        {
            case FingerPhase.Down:
                pressedAt = finger.Place;
                PermitUnlessOnInterface(finger);
                canClickPoint = CheckRotatePermission(finger.Id);
                break;
            case FingerPhase.Moving when CheckRotatePermission(finger.Id):
                // Once the finger has strayed the flag stays false, so coming back to the start
                // does not make it a tap again.
                canClickPoint &= Vector2.Distance(pressedAt, finger.Place) <= TapTremble;
                if (!canClickPoint) SetRotateAngle(finger.Moved.X, finger.Moved.Y);
                break;
            case FingerPhase.Up:
                canClickPoint = true;
                firstFingerID = -1;
                ResetRotatePermission();
                break;
        }
    }

    private void HandleTwo(Finger first, Finger second)
    {
        canClickPoint = false;
        // When neither is the remembered finger, as when both land in one frame, the first counts
        // as the other.
        var other = first.Id == firstFingerID ? second : first;
        if (other.Phase == FingerPhase.Down) PermitUnlessOnInterface(other);
        if (!XmlDataParse.JoystickDown)
        {
            // Fingers that spread from 200 to 240 pixels give -40, which brings the lens nearer.
            var before = Vector2.Distance(first.Place - first.Moved, second.Place - second.Moved);
            SetScaleDistance(before - Vector2.Distance(first.Place, second.Place));
        }
        else if (other.Phase == FingerPhase.Moving && CheckRotatePermission(other.Id))
        {
            SetRotateAngle(other.Moved.X, other.Moved.Y);
        }
    }

    private void PermitUnlessOnInterface(Finger finger) => SetRotatePermission(finger.Id, Touch.Pick(finger.Place) is null);
}
