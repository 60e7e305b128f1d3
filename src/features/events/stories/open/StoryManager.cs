using Lantern.Engine;

namespace Lantern;

/// <summary>What the world asks of the player of story scenes. No scene has one yet, so <see cref="instance"/> stays none.</summary>
public partial class StoryManager : Component
{
    public static StoryManager? instance;

    public void Init() { }

    public bool TryPlayStory() => false;

    public bool IsPlayStorying() => false;

    public void Dispose() { }
}
