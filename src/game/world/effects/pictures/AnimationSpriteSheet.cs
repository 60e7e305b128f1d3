/*
 * Picks the cell from the game clock each frame, so sheets with equal settings run in step.
 */
namespace Lantern;

/// <summary>Shows the pictures of a sheet one after another.</summary>
public sealed class AnimationSpriteSheet : Component
{
    public float m_FPS = 24;

    /// <summary>Columns and rows.</summary>
    public float m_uvX = 4;
    public float m_uvY = 2;

    private Renderer? m_renderComponent;

    protected override void OnFirstFrame() => m_renderComponent = Node.Get<Renderer>();

    protected override void OnUpdate()
    {
        var cells = (long)m_uvX * (long)m_uvY;
        if (cells < 1 || !m_renderComponent || m_renderComponent.Material is not { } own) return;
        // At 24 a second with 8 cells, 1.5 seconds give 36 % 8, cell 4.
        SheetWindow.Of(m_uvX, m_uvY, (int)((long)(Clock.Now * m_FPS) % cells)).Show(own);
    }
}
