using System.Collections.Concurrent;
using Raylib_cs;
using Library = Raylib_cs.Raylib;

namespace Lantern.Engine.Raylib;

/// <summary>Draws into the window that is open, over rlgl; raylib's own batches are never used.</summary>
public sealed unsafe partial class RaylibDevice : IDevice
{
    private readonly Gl gl = new();
    private readonly ConcurrentQueue<DeviceObject> forgotten = new();

    private readonly SampledFrame frame;

    /// <param name="samples">For each point of the window; 1 leaves edges as they are.</param>
    public RaylibDevice(int samples)
    {
        white = Rlgl.GetTextureIdDefault();
        frame = new SampledFrame(gl, samples);
    }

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
    internal void Show() => frame.Show();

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
        ReleaseUnused();
        frame.Release();
    }

    /// <summary>Called by whoever notices, also by the thread that collects garbage: the card is only touched later.</summary>
    private void Forget(DeviceObject thing) => forgotten.Enqueue(thing);
}
