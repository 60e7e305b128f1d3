using Lantern.Engine;

namespace Lantern;

/// <summary>A part of a skill's effect that hangs on the body of whoever uses it.</summary>
public partial class SkillEffectBoneBase : Component
{
    public void ResetBone(bool remove) { }

    public void ToHide() { }
}
