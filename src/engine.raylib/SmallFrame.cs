using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Lantern.Engine.Raylib;

/// <summary>The world, drawn smaller to be quick. It is stretched over the window, which also smooths its edges.</summary>
internal sealed class SmallFrame(RaylibDevice device) : IStandIn
{
    private static readonly VertexLayout Corners = new(new VertexField("corner", 2, VertexValue.Float));

    private readonly DrawCall[] sheet = new DrawCall[1];
    private RenderTarget? target;

    public void Use(int width, int height)
    {
        if (target?.Picture.Width != width || target.Picture.Height != height) Make(width, height);
        Rlgl.EnableFramebuffer(target!.Handle);
    }

    public void Show(int windowWidth, int windowHeight) => device.Draw(new View(), sheet);

    public void Release()
    {
        target?.Picture.Dispose();
        target?.Dispose();
        target = null;
    }

    private void Make(int width, int height)
    {
        Release();
        target = device.CreateTarget(width, height, depthOnly: false);
        if (sheet[0].Mesh is null) sheet[0] = MakeSheet();
        var values = sheet[0].Material.Values;
        values.Set("picture", target.Picture);
        values.Set("grain", new Vector4(1f / width, 1f / height, 0, 0));
    }

    /// <summary>One triangle that is larger than the window.</summary>
    private DrawCall MakeSheet()
    {
        ReadOnlySpan<float> corners = [0, 0, 2, 0, 0, 2];
        return new DrawCall
        {
            Mesh = device.CreateMesh(Corners, MemoryMarshal.AsBytes(corners), [0, 1, 2], changing: false),
            Count = 3,
            Material = new Material(Graphics.Shader("stretched")) { Faces = Faces.Both, DepthTest = DepthTest.Off, WritesDepth = false },
        };
    }
}
