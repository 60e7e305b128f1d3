using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>A veteran in the world, for whom one panel after the other is opened, and what the client complains of meanwhile.</summary>
public abstract class PanelRounds : IDisposable
{
    /// <summary>How the client complains of a picture, model or effect that is missing: the tests' delivery has none.</summary>
    private static readonly string[] Missing =
        ["全世界找不到该资源", "UI特效出错", "找不到特效资源", "找不到图片资源", "加载图片出错", "LoadCreateModel Error", "LoadABDependencyPre", "预加载依赖图集错误"];

    private readonly Delivery delivery = new();

    protected PanelRounds()
    {
        Log.Output = null;
        Enter();
        Log.Written += Note;
    }

    public static TheoryData<string> Areas => [.. PanelAreas.Panels.Select(area => area.Key)];

    protected SortedSet<string> Errors { get; } = [];

    private protected AloneWorld World { get; private set; } = null!;

    private protected PanelPreview Preview { get; private set; } = null!;

    private protected Hands Hands { get; private set; } = null!;

    /// <summary>Named in the complaints.</summary>
    protected string Doing { get; set; } = "";

    protected Action? Opened { get; set; }

    protected Action<BinaryMessage>? Asked { get; set; }

    public void Dispose()
    {
        Log.Written -= Note;
        Preview.Dispose();
        delivery.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Not what stands in the scene for good, nor what comes before the world.</summary>
    protected static string[] Panels(string area) =>
        [.. PanelAreas.Panels[area].Where(name => !UIManager.GetInstance().IsPanelDisplay(name))];

    protected void Open(string panel, float seconds = 1.5f)
    {
        if (!Preview.HasCharacter) EnterAnew();
        Doing = panel;
        UIManager.GetInstance().CloseAll();
        Confirm.Close();
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.CloseTips, null, true);
        if (panel.Length > 0 && Preview.Open(panel)) Opened?.Invoke();
        Hands.Wait(seconds);
    }

    protected virtual void Complain(string text) => Errors.Add($"{Doing}: {text}");

    /// <summary>Nothing is left of what was done before.</summary>
    protected void EnterAnew()
    {
        Preview.Dispose();
        Enter();
    }

    private void Enter()
    {
        World = delivery.Start();
        World.Server.Heard += request => Asked?.Invoke(request);
        (Preview, Hands) = (new PanelPreview("veteran", World), new Hands(World));
        Assert.True(Preview.HasCharacter);
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error && !Missing.Any(text.Contains)) Complain(text.Split("[ERROR]: ")[^1]);
    }
}
