/*
 * Keeps the audio component created last in a static field; its virtual methods do nothing until a
 * subclass overrides them.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Music and sounds of the game.</summary>
public partial class AudioManager : Component
{
    public static AudioManager? instance;

    public virtual void InitUserConfig() { }

    public virtual void ReduceLoginMusic() { }

    public virtual void StopSound(string name) { }

    protected override void OnCreate() => instance = this;
}
