using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Who acts in a scene; lies on its root.</summary>
public sealed class StoryActors : Component
{
    [Copied] public List<ActorData> actors = [];
}

[Serializable]
public sealed class ActorData
{
    /// <summary>The track that leads him. With "character" in it he is the player, with "wing" the player's wings.</summary>
    public string trackName = "";

    public string actorName = "";
    public Vector3 actorPos;
    public Vector3 actorRot;
    public Vector3 actorScale = Vector3.One;
}

/// <summary>Puts one thing of a scene into the hand of another, as soon as both are there.</summary>
public sealed class AttachTransform : Component
{
    private const int Attempts = 10;
    private const float Pause = 0.3f;

    public string selfName = "";
    public Node? self;
    public string followTargetName = "";
    public Node? followTarget;
    public Vector3 rotateOffset;

    public void SetParent()
    {
        if (!Node.Parent) return;
        (self, followTarget) = (Node.Parent.FindDeep(selfName), Node.Parent.FindDeep(followTargetName));
        if (self && followTarget) Attach();
        else StartRoutine(Search());
    }

    protected override void OnLateUpdate()
    {
        if (self && followTarget) self.PlaceLocally(Vector3.Zero, rotateOffset, Vector3.One);
    }

    private IEnumerator Search()
    {
        yield return null;
        for (var left = Attempts; ; left--)
        {
            followTarget = Node.Parent.OrNull()?.FindDeep(followTargetName);
            if (followTarget || left == 0) break;
            yield return Wait.Seconds(Pause);
        }
        if (self && followTarget) Attach();
    }

    private void Attach() => self!.SetParent(followTarget);
}
