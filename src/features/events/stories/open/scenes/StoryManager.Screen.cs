/*
 * Gives the screen to a scene and hands it back. Init ties the messages of the clips to panels, so
 * that a clip opens and closes its panel without knowing it. ShowStoryCamera narrows the UI camera
 * to the story layer and moves bodies in the way to another layer, and OnUpdate repeats that sweep
 * while the scene plays. HideStoryCamera undoes both from what the fields before and aside
 * remember, so it has to follow when a scene ends or is broken off.
 */
using System.Numerics;
using MarloEngine.Timeline;

namespace Lantern;

/// <summary>While a scene plays, only its cameras and its panels are seen and touched.</summary>
public sealed partial class StoryManager
{
    public const string STORY_SHOW_DIALOG = DialogClip.STORY_SHOW_DIALOG;
    public const string STORY_OVER_DIALOG = DialogClip.STORY_OVER_DIALOG;
    public const string STORY_SHOW_NARRATION = NarrationClip.STORY_SHOW_NARRATION;
    public const string STORY_OVER_NARRATION = NarrationClip.STORY_OVER_NARRATION;
    public const string STORY_SHOW_FADE = FadeInOutClip.STORY_SHOW_FADE;
    public const string STORY_OVER_FADE = FadeInOutClip.STORY_OVER_FADE;
    public const string STORY_SHOW_BOSS_PICTURE = BossPictureClip.STORY_SHOW_BOSS_PICTURE;
    public const string STORY_OVER_BOSS_PICTURE = BossPictureClip.STORY_OVER_BOSS_PICTURE;

    private const string SkipPanel = "storyskippanel";
    private const float ActorsRoom = 5;

    private static readonly int StoryLayer = Layers.NumberOf("Story");
    /// <summary>
    /// Not among the layers of StoryCameraMask.
    /// </summary>
    private static readonly int Aside = Layers.NumberOf("Game");
    private static readonly int StoryCameraMask = Layers.Mask("Npc", "Story", "BodyShadow");

    private (int Seen, int Touched)? before;

    /// <summary>What is hidden during a scene, with its layer.</summary>
    private readonly Dictionary<Node, int> aside = [];
    private float sinceLooking;
    private bool listens;

    /// <summary>
    /// May be called again: the flag keeps a second call from listening twice and opening each
    /// panel twice.
    /// </summary>
    public void Init()
    {
        if (listens) return;
        listens = true;
        Follow(STORY_SHOW_DIALOG, STORY_OVER_DIALOG, "storytalkpanel");
        Follow(STORY_SHOW_NARRATION, STORY_OVER_NARRATION, "storynarrationpanel");
        Follow(STORY_SHOW_FADE, STORY_OVER_FADE, "storyfadepanel");
        Follow(STORY_SHOW_BOSS_PICTURE, STORY_OVER_BOSS_PICTURE, "storybosspicturepanel");
    }

    public void ShowStorySkip() => Show(SkipPanel, null);

    public void OverStorySkip() => UIManager.GetInstance().Close(SkipPanel);

    /// <summary>
    /// PlayStory sets currentStoryObj first; otherwise the first sweep would find no cast.
    /// </summary>
    public void ShowStoryCamera()
    {
        Global.uiMsgReceive.OrNull()?.OnGameCameraShow(false);
        // Only the first call records the masks. A second one before HideStoryCamera would
        // otherwise take the story mask for the usual one.
        before ??= (Ui.Camera.CullMask, Ui.Camera.EventMask);
        Ui.Camera.CullMask = Ui.Camera.EventMask = 1 << StoryLayer;
        StepAside();
    }

    public void HideStoryCamera()
    {
        Global.uiMsgReceive.OrNull()?.OnGameCameraShow(true);
        // Null when no scene had the camera; then the masks stay as they are.
        if (before is { } usual) (Ui.Camera.CullMask, Ui.Camera.EventMask) = usual;
        before = null;
        foreach (var (part, layer) in aside)
        {
            // A part may have been destroyed during the scene.
            if (part) part.Layer = layer;
        }
        aside.Clear();
    }

    protected override void OnUpdate()
    {
        const float Pause = 0.3f;
        // Time adds up only while a scene plays. With frames of 0.125 from zero, the third one
        // (0.375) sweeps.
        if (!isPlaying || (sinceLooking += Clock.Delta) < Pause) return;
        sinceLooking = 0;
        StepAside();
    }

    /// <summary>
    /// The player and whoever else acts in the scene, for there is another who looks like him; and all who stand before the lens
    /// because they are too close to an actor. Some come only while it plays.
    /// </summary>
    private void StepAside()
    {
        var cast = currentStoryObj.OrNull()?.Get<StoryActors>().OrNull()?.actors.Select(actor => actor.actorName).ToHashSet() ?? [];
        foreach (var other in (DisplayMap.mLayerMid?.mObjs ?? []).OfType<Player3D>())
        {
            // Left alone is whoever is not the target, wears no cloth named in the cast and stands
            // 5 or more from each bound actor.
            if (!other || (other != DisplayMap.mTarget && !cast.Contains($"{other.Record?.mCloth}") && !CrowdsActors(other.Node))) continue;
            foreach (var part in other.Node.GetAllBelow<Renderer>().Select(part => part.Node))
            {
                // A part met again keeps its first recorded layer; recording it anew would make
                // Aside its usual one.
                if (aside.TryAdd(part, part.Layer)) part.Layer = Aside;
            }
        }
    }

    private bool CrowdsActors(Node other) =>
        storyBindingDict.Values.Any(actor => actor && Vector3.Distance(actor.Position, other.Position) < ActorsRoom);

    private static void Show(string panel, object? param) => UIManager.GetInstance().Open(panel, param, callback: SetStoryLayer);

    /// <summary>
    /// Runs once the panel is there. On another layer the narrowed UI camera would neither draw nor
    /// touch it.
    /// </summary>
    private static void SetStoryLayer(Node panel, object? param)
    {
        Layers.SetAll(panel, StoryLayer);
        // The way out stays on top.
        if (panel.Name != SkipPanel && UIManager.GetInstance().IsPanelDisplay(SkipPanel) && Scene.Find(SkipPanel) is { } skip)
        {
            // Needed whenever another panel opens while the skip panel is displayed.
            UIManager.GetInstance().ChangeSpecificLayer(skip, UILayerType.Foreground);
        }
    }

    private void Follow(string shown, string over, string panel)
    {
        this.Listen<object?>(shown, param => Show(panel, param));
        this.Listen(over, () => UIManager.GetInstance().Close(panel));
    }
}
