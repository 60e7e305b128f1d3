using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// The line between the engine and a graphics library. The interface, the world and particles all write
/// <see cref="DrawCall"/>s; a device turns a sorted span of them into pixels.
/// </summary>
public interface IDevice : IDisposable
{
    /// <summary>Pixels of the window, or of the picture where there is none.</summary>
    int Width { get; }

    int Height { get; }

    Texture CreateTexture(int width, int height, PixelKind kind, ReadOnlySpan<byte> pixels, TextureUse use = TextureUse.Smooth);

    /// <summary>The image is the device's from now on: it may read it only when the texture is first drawn.</summary>
    Texture CreateTexture(Image image, TextureUse use) => CreateTexture(image.Width, image.Height, PixelKind.Rgba, image.Pixels, use);

    void Update(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    MeshBuffer CreateMesh(VertexLayout layout, ReadOnlySpan<byte> vertices, ReadOnlySpan<uint> indices, bool changing = false);

    /// <summary>New content for a changing mesh; it grows when it must.</summary>
    void Update(MeshBuffer mesh, ReadOnlySpan<byte> vertices, ReadOnlySpan<uint> indices);

    Shader CreateShader(string name, string vertexSource, string fragmentSource);

    RenderTarget CreateTarget(int width, int height, bool depthOnly = false);

    /// <summary>Draws in the order given. Sorting is the caller's.</summary>
    void Draw(in View view, ReadOnlySpan<DrawCall> calls);

    /// <summary>The finished picture as RGBA, top row first.</summary>
    byte[] ReadPixels();

    /// <summary>Gives back what nobody refers to any more; on the main thread.</summary>
    void ReleaseUnused();
}

public enum PixelKind
{
    Rgba,
    /// <summary>One byte a pixel, read as opacity.</summary>
    Alpha,
}

[Flags]
public enum TextureUse
{
    Sharp = 0,
    Smooth = 1,
    Repeat = 2,
    SmallerCopies = 4,
}

/// <summary>Something that lives on the graphics card; the device frees it when it is disposed or forgotten.</summary>
public abstract class DeviceObject(uint handle, Action<DeviceObject> release) : IDisposable
{
    ~DeviceObject() => release(this);

    public uint Handle { get; } = handle;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        release(this);
    }
}

public sealed class Texture(uint handle, int width, int height, Action<DeviceObject> release) : DeviceObject(handle, release)
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>For whoever wants to know what fills the memory.</summary>
    public string Name { get; set; } = "";

    /// <summary>Drawn by the device, so its first row is the lowest one; loaded pictures start at the top.</summary>
    public bool BottomUp { get; init; }
}

public sealed class MeshBuffer(uint handle, VertexLayout layout, Action<DeviceObject> release) : DeviceObject(handle, release)
{
    public VertexLayout Layout { get; } = layout;

    public int IndexCount { get; set; }
}

/// <summary>
/// GLSL 330. Whatever it declares is filled in by name: vertex fields, the <see cref="ShaderValues"/> of the pass and of
/// the material (each a <c>vec4</c>, <c>mat4</c> or <c>sampler2D</c>), and from the call itself <c>mat4 world</c>, <c>mat4 look</c>,
/// <c>mat4 projection</c>, <c>mat4 bones[]</c> and <c>float posed</c>, 1 when the call has bones.
/// Lines within <c>#ifdef WITH_name</c> are compiled in only for calls whose value of that name is above 0: a processor pays
/// for both sides of an <c>if</c>. <c>WITH_posed</c> stands for calls with bones.
/// A place on the screen is <c>projection * look * world * vec4(at, 1)</c>; front faces run clockwise there.
/// </summary>
public sealed class Shader(uint handle, string name, Action<DeviceObject> release) : DeviceObject(handle, release)
{
    public string Name { get; } = name;
}

public sealed class RenderTarget(uint handle, Texture picture, Action<DeviceObject> release) : DeviceObject(handle, release)
{
    public Texture Picture { get; } = picture;
}

/// <summary>One field of a vertex, found in the shader by its name.</summary>
public readonly record struct VertexField(string Name, int Count, VertexValue Value);

public enum VertexValue
{
    Float,
    /// <summary>Bytes that the shader sees as 0 to 1.</summary>
    UnitByte,
    /// <summary>Bytes that the shader sees as whole numbers, such as bone numbers.</summary>
    Byte,
}

public sealed class VertexLayout(params VertexField[] fields)
{
    public IReadOnlyList<VertexField> Fields { get; } = fields;

    public int Size { get; } = fields.Sum(field => field.Count * (field.Value == VertexValue.Float ? 4 : 1));
}

/// <summary>Where a pass looks from and what it draws into.</summary>
public struct View
{
    public Matrix4x4 Look;
    public Matrix4x4 Projection;
    /// <summary>None: the window.</summary>
    public RenderTarget? Target;
    public Colour? Clear;
    public bool ClearDepth;
    /// <summary>Values that every shader of the pass may read: light, fog, time.</summary>
    public ShaderValues? Shared;
    /// <summary>A pass of the world, which on the window may be drawn smaller (<see cref="Fineness.Scale"/>).</summary>
    public bool Scalable;
    /// <summary>Edges are smoothed on the window even where <see cref="Fineness.SmoothEdges"/> is off.</summary>
    public bool Smooth;
}

/// <summary>One range of a mesh with one material.</summary>
public struct DrawCall
{
    /// <summary>Coarse order: sky, ground, people, effects, then 3000 and the panel's depth.</summary>
    public int Queue;
    /// <summary>How far away it is, for the order inside the queue; 0 takes the distance of its place.</summary>
    public float Depth;
    public Material Material;
    public MeshBuffer Mesh;
    public int First;
    public int Count;
    public Matrix4x4 World;
    /// <summary>Poses of a skinned mesh; the array is read when the call is drawn.</summary>
    public Matrix4x4[]? Bones;
    /// <summary>
    /// Draws the range once for each of these rows: a mesh without triangles, whose fields advance by one row a copy.
    /// </summary>
    public MeshBuffer? Copies;
    public int FirstCopy;
    public int CopyCount;
    /// <summary>In pixels from the top left; an empty one clips nothing.</summary>
    public ClipArea Clip;
}

public readonly record struct ClipArea(int X, int Y, int Width, int Height)
{
    public static readonly ClipArea None;

    public bool IsNone => this == None;
}
