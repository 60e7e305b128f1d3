using Lantern.Engine;

namespace Lantern;

/// <summary>Where a boss is about to strike.</summary>
public partial class bossbigskilleffectData : Component
{
    public void InitSize(object? size) { }
}
