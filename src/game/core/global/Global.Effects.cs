using System.Numerics;

namespace Lantern;

/// <summary>Grey and shining widgets, and small motions.</summary>
public static partial class Global
{
    // How the widgets are drawn; scripts know these names.

    public const WidgetEffect uiImageMat = WidgetEffect.Grey;
    public const WidgetEffect uiTextMat = WidgetEffect.Grey;
    public const WidgetEffect uiSweepMat = WidgetEffect.Sweep;
    public const WidgetEffect uiTexSweepMat = WidgetEffect.Sweep;

    public static void SetGrey(Widget? widget, bool isGrey) => SetEffect(widget, uiImageMat, isGrey);

    /// <param name="isSetEffect">The label loses its outline or shadow while it is grey.</param>
    /// <param name="effect">What it gets back.</param>
    public static void SetGrey(Sprite? sprite, Label? label, bool isGrey, bool isSetEffect = false, TextEdge effect = TextEdge.None)
    {
        SetGrey(sprite, isGrey);
        SetGrey(label, isGrey);
        if (isSetEffect && label) label.EffectStyle = isGrey ? TextEdge.None : effect;
    }

    /// <summary>Everything at and below the node.</summary>
    public static void SetGreyRecursively(Node go, bool isGrey)
    {
        foreach (var widget in go.GetAllBelow<Widget>()) SetGrey(widget, isGrey);
    }

    /// <summary>A band of light that runs over the picture.</summary>
    public static void SetUISweepLight(Widget? widget, bool sweep) => SetEffect(widget, uiSweepMat, sweep);

    public static void SetUISweepLight(Sprite? sprite, TexturePicture? texture, bool sweep)
    {
        SetUISweepLight(sprite, sweep);
        SetUISweepLight(texture, sweep);
    }

    /// <summary>Lets the frame of a selection pulse.</summary>
    public static void AddSelectTween(Node go)
    {
        var tween = TweenAlpha.Begin(go, 0.7f, 0);
        tween.Style = TweenStyle.PingPong;
        tween.From = 0.3f;
        tween.To = 1;
    }

    /// <summary>Turns the arrow of a wheel some rounds and on to its end angle.</summary>
    public static void DoTurntableAnim(
        Node arrow_tf, float end_rat_z, int loop_count, float duration, bool clockwise, Action? callback = null)
    {
        const float Turn = 360;
        // From where it points, not from all the rounds that it has made so far.
        arrow_tf.LocalAngles = new Vector3(0, 0, arrow_tf.LocalAngles.Z % Turn);
        var z = clockwise ? -Turn * loop_count + end_rat_z - Turn : Turn * loop_count + end_rat_z;
        var motion = Motion.Turn(arrow_tf, new Vector3(0, 0, z), duration).With(Ease.OutSine);
        if (callback is not null) motion.Then(callback);
    }

    /// <summary>Scales what was drawn for a 16:9 screen until it covers this one.</summary>
    public static float ComputeAndSetUIScale(Node? targetTrans, bool isHeightPriority, int baseWidth = 1280, int baseHeight = 720)
    {
        if (!targetTrans) return 0;
        const float Usual = 16f / 9;
        var (width, height) = (Ui.Pixels.X, Ui.Pixels.Y);
        var scale = 1f;
        if (isHeightPriority && width / height < Usual) scale = height / (width / Ui.DesignWidth * Ui.DesignHeight);
        if (!isHeightPriority && width / height > Usual) scale = width / (height / baseHeight * baseWidth);
        targetTrans.LocalScale = new Vector3(scale);
        return scale;
    }

    /// <summary>Shakes a node on its place.</summary>
    public static void DoShake(Node go)
    {
        // A shake that still runs puts the node back first, or this one would end beside its place.
        Motion.Kill(go, complete: true);
        var place = go.LocalPosition;
        Motion.Value(go, 1, 0, 0.4f, rest => go.LocalPosition = place + new Vector3(MathF.Sin(rest * 40) * 8 * rest, 0, 0));
    }

    /// <summary>An effect over all panels, taken from its pool.</summary>
    public static UIEffectNode? ShowUIEffectPanel(
        string effect_name, float duration, float interval_time, float begin_delayTime, bool isScene, Action? callback = null)
    {
        if (uiMsgReceive && uiMsgReceive.uiEffectPanel)
        {
            UIManager.GetInstance().ChangeSpecificLayer(uiMsgReceive.uiEffectPanel, UILayerType.Foreground);
        }
        var effect = PoolManager.Instance().Spawn("UIEffectPool").OrNull()?.Get<UIEffectNode>();
        if (effect) effect.SetEffect(effect_name, duration, interval_time, begin_delayTime, isScene, callback);
        return effect;
    }

    /// <summary>An effect that stands in a panel, drawn over a picture.</summary>
    public static void LoadEffect(
        string effect_name, Sprite center_spr, Action<Node>? loadDoneAction = null, bool isUseShardedMat = true) =>
        UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
        {
            effectName = effect_name,
            uiCenterSprite = center_spr,
            parentTf = center_spr.Node,
            isUseShardedMat = isUseShardedMat,
            loadDoneAction = loadDoneAction,
        }, InterSource.StaticData.SourceLoderType.EFECT);

    private static void SetEffect(Widget? widget, WidgetEffect effect, bool on)
    {
        if (widget) widget.Effect = on ? effect : WidgetEffect.None;
    }
}
