/*
 * Changes one parameter of the bound node's animator for as long as a clip lasts. OnBegin clears
 * the done mark, the first OnFrame that finds an animator does the work once, and OnEnd restores
 * what preValue kept. Bool, float and integer all travel as one float between ValueOf, preValue
 * and Set; a trigger takes a path of its own and leaves nothing to restore.
 */
using System.Globalization;
using Lantern;

namespace MarloEngine.Timeline;

public enum AnimationControllerType
{
    Trigger,
    Bool,
    Float,
    Integer,
}

/// <summary>Its clips lead the animator of whoever it is bound to.</summary>
[Serializable]
public sealed class AnimatorControlTrack : TimelineTrack;

/// <summary>Sets one value of an animator while it lasts, and puts the old one back.</summary>
public sealed class AnimationClipPlayable : ClipBehaviour
{
    public AnimationControllerType type;
    public string variableName = "";
    public string value = "";
    public Animator? animator;

    /// <summary>Has done its work in this playing.</summary>
    public bool isUpdate;

    /// <summary>
    /// Null means that there is nothing to put back: a trigger, a value that could not be read, or
    /// a clip that has not acted.
    /// </summary>
    private float? preValue;

    protected override void OnBegin() => isUpdate = false;

    protected override void OnFrame(Node? bound)
    {
        // As long as no node or animator is found the mark stays unset, so the next frame tries
        // again.
        if (isUpdate || !bound) return;
        animator = bound.Get<Animator>();
        if (!animator) return;
        // Set before the value is read, so that a bad value warns once in a playing and not in
        // every frame.
        isUpdate = true;
        if (type == AnimationControllerType.Trigger)
        {
            // A trigger is named by value; variableName plays no part here.
            animator.SetTrigger(value);
            return;
        }
        if (ValueOf(value) is not { } wanted)
        {
            LoggerHelper.Warning($"A story sets {variableName} to '{value}', which is no {type}");
            return;
        }
        // Must be read before Set overwrites it.
        preValue = type switch
        {
            AnimationControllerType.Bool => animator.GetBool(variableName) ? 1 : 0,
            AnimationControllerType.Float => animator.GetFloat(variableName),
            _ => animator.GetInteger(variableName),
        };
        Set(wanted);
    }

    protected override void OnEnd()
    {
        // The animator may have gone before the clip ends.
        if (animator && preValue is { } before) Set(before);
        preValue = null;
    }

    private void Set(float number)
    {
        switch (type)
        {
            case AnimationControllerType.Bool: animator!.SetBool(variableName, number != 0); break;
            case AnimationControllerType.Float: animator!.SetFloat(variableName, number); break;
            default: animator!.SetInteger(variableName, (int)number); break;
        }
    }

    /// <summary>
    /// Null for text that does not fit the type: a Bool takes "true" but not "1". Numbers are read
    /// with a point in every locale, and an Integer given as "2.7" passes here and becomes 2 in
    /// Set.
    /// </summary>
    private float? ValueOf(string text) => type == AnimationControllerType.Bool
        ? bool.TryParse(text, out var on) ? on ? 1 : 0 : null
        : float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}
