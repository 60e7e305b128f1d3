using System.Collections.Concurrent;
using Raylib_cs;
using Library = Raylib_cs.Raylib;

namespace Lantern.Engine.Raylib;

/// <summary>Draws into the window that is open, over rlgl; raylib's own batches are never used.</summary>
public sealed unsafe partial class RaylibDevice : IDevice
{
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swiftshader", "software", "basic render"];

    private readonly Gl gl = new();
    private readonly ConcurrentQueue<DeviceObject> forgotten = new();

    private readonly SampledFrame? sampled;
    private readonly SmallFrame small;

    /// <summary>The one that holds what the window has not been given yet.</summary>
    private IStandIn? standIn;

    /// <param name="samples">For each point of the window; 1 leaves edges as they are.</param>
    public RaylibDevice(int samples)
    {
        white = Rlgl.GetTextureIdDefault();
        sampled = samples > 1 ? new SampledFrame(gl, samples) : null;
        small = new SmallFrame(this);
        var renderer = gl.Renderer;
        IsSoftware = SoftwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>There is no graphics card: the processor draws.</summary>
    public bool IsSoftware { get; }

    public int Width => Library.GetRenderWidth();

    public int Height => Library.GetRenderHeight();

    public byte[] ReadPixels()
    {
        int width = Width, height = Height;
        Show();
        var pixels = Rlgl.ReadScreenPixels(width, height);
        var copy = new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray();
        Library.MemFree(pixels);
        return copy;
    }

    /// <summary>Puts what was drawn on the window.</summary>
    internal void Show()
    {
        var waiting = standIn;
        standIn = null;
        waiting?.Show(Width, Height);
    }

    /// <summary>Waits until everything is drawn; only measurements want that.</summary>
    public void Finish() => gl.Finish();

    public void ReleaseUnused()
    {
        while (forgotten.TryDequeue(out var thing))
        {
            switch (thing)
            {
                case Texture texture: Unload(texture); break;
                case MeshBuffer mesh: Unload(mesh); break;
                case Engine.Shader shader: Unload(shader); break;
                case RenderTarget target: Rlgl.UnloadFramebuffer(target.Handle); break;
            }
        }
    }

    public void Dispose()
    {
        sampled?.Release();
        small.Release();
        ReleaseUnused();
    }

    /// <summary>Called by whoever notices, also by the thread that collects garbage: the card is only touched later.</summary>
    private void Forget(DeviceObject thing) => forgotten.Enqueue(thing);
}
