/*
 * Answers each request of a graphics device without drawing: creating hands back objects with a
 * fresh handle, and pixels, vertices and shader sources are dropped. Draw only walks its calls and
 * adds to the counters, which grow until ResetCounts, so a count for one frame needs a reset
 * before it.
 */
namespace Lantern.Engine;

/// <summary>A device that draws nothing and counts everything: the game runs on it in tests.</summary>
public sealed class NullDevice(int width = 1280, int height = 720) : IDevice
{
    /// <summary>
    /// One counter serves textures, meshes, shaders and targets alike, and it is raised before use,
    /// so the first handle is 1. A target takes two: its own, then that of its texture.
    /// </summary>
    private uint lastHandle;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Since <see cref="ResetCounts"/>.</summary>
    public int DrawCalls { get; private set; }

    public int TextureChanges { get; private set; }

    public long Triangles { get; private set; }

    private Texture? lastTexture;

    public void ResetCounts()
    {
        DrawCalls = TextureChanges = 0;
        Triangles = 0;
        // Without this, a texture that was last before the reset would not count as a change after
        // it.
        lastTexture = null;
    }

    public Texture CreateTexture(int width, int height, PixelKind kind, ReadOnlySpan<byte> pixels, TextureUse use) =>
        new(++lastHandle, width, height, Forget);

    public void Update(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public MeshBuffer CreateMesh(VertexLayout layout, ReadOnlySpan<byte> vertices, ReadOnlySpan<uint> indices, bool changing) =>
        new(++lastHandle, layout, Forget) { IndexCount = indices.Length };

    public void Update(MeshBuffer mesh, ReadOnlySpan<byte> vertices, ReadOnlySpan<uint> indices) => mesh.IndexCount = indices.Length;

    public Shader CreateShader(string name, string vertexSource, string fragmentSource) => new(++lastHandle, name, Forget);

    public RenderTarget CreateTarget(int width, int height, bool depthOnly) =>
        new(++lastHandle, new Texture(++lastHandle, width, height, Forget), Forget);

    public void Draw(in View view, ReadOnlySpan<DrawCall> calls)
    {
        foreach (ref readonly var call in calls)
        {
            DrawCalls++;
            // Indices are divided first, so 7 of them make 2 triangles, and 10 copies make 20.
            // CopyCount matters only when Copies is set.
            Triangles += call.Count / 3 * (call.Copies is null ? 1 : call.CopyCount);
            var textures = call.Material.Values.Textures;
            for (var i = 0; i < textures.Count; i++)
            {
                var texture = textures[i].Value;
                // The last texture is remembered across calls: two calls that each use A and then
                // B count 4 changes, two that use only A count 1.
                if (ReferenceEquals(texture, lastTexture)) continue;
                lastTexture = texture;
                TextureChanges++;
            }
        }
    }

    public byte[] ReadPixels() => new byte[Width * Height * 4];

    public void ReleaseUnused() { }

    public void Dispose() { }

    private static void Forget(DeviceObject thing) { }
}
