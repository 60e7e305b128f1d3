using Lantern.Engine;

namespace Lantern;

/// <summary>The effect of a skill in the scene.</summary>
public partial class SkillEffect3D : Component
{
    public static int sceneSkillEffectCount;

    public virtual void Init(Eff eff) { }

    public virtual void Play() { }

    public virtual void RecycleSelf() { }
}
