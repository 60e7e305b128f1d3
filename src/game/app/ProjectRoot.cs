using Lantern.Engine;

namespace Lantern;

/// <summary>Where everything starts: makes the services and screens of the client, in their order, in one frame.</summary>
public sealed partial class ProjectRoot : Component
{
    public static ProjectRoot? instance;

    protected override void OnCreate() => instance = this;
}
