using Lantern.Engine;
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

    private static readonly int StoryLayer = Layers.NumberOf("Story");
    private static readonly int Aside = Layers.NumberOf("Game");
    private static readonly int StoryCameraMask = Layers.Mask("Npc", "Story", "BodyShadow");

    private (int Seen, int Touched)? before;

    /// <summary>The player himself stands aside, as does whoever else acts in the scene: there is another who looks like him.</summary>
    private (Node Part, int Layer)[] aside = [];
    private bool listens;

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

    public void ShowStoryCamera()
    {
        Global.uiMsgReceive.OrNull()?.OnGameCameraShow(false);
        before ??= (Ui.Camera.CullMask, Ui.Camera.EventMask);
        Ui.Camera.CullMask = Ui.Camera.EventMask = 1 << StoryLayer;
        if (aside.Length > 0 || DisplayMap.mTarget is not { Destroyed: false } player) return;
        var cast = currentStoryObj.OrNull()?.Get<StoryActors>().OrNull()?.actors.Select(actor => actor.actorName).ToHashSet() ?? [];
        var doubles = (DisplayMap.mLayerMid?.mObjs ?? []).OfType<Player3D>().Where(other => other && cast.Contains($"{other.Record?.mCloth}"));
        aside = [.. doubles.Append(player).SelectMany(other => other.Node.GetAllBelow<Renderer>()).Select(part => (part.Node, part.Node.Layer)).Distinct()];
        foreach (var (part, _) in aside) part.Layer = Aside;
    }

    public void HideStoryCamera()
    {
        Global.uiMsgReceive.OrNull()?.OnGameCameraShow(true);
        if (before is { } usual) (Ui.Camera.CullMask, Ui.Camera.EventMask) = usual;
        before = null;
        foreach (var (part, layer) in aside)
        {
            if (part) part.Layer = layer;
        }
        aside = [];
    }

    private static void Show(string panel, object? param) => UIManager.GetInstance().Open(panel, param, callback: (made, _) =>
    {
        Layers.SetAll(made, StoryLayer);
        // The way out stays on top.
        if (panel != SkipPanel && UIManager.GetInstance().IsPanelDisplay(SkipPanel) && Scene.Find(SkipPanel) is { } skip)
        {
            UIManager.GetInstance().ChangeSpecificLayer(skip, UILayerType.Foreground);
        }
    });

    private void Follow(string shown, string over, string panel)
    {
        this.Listen<object?>(shown, param => Show(panel, param));
        this.Listen(over, () => UIManager.GetInstance().Close(panel));
    }
}
