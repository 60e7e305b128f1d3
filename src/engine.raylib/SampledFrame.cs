using Raylib_cs;

namespace Lantern.Engine.Raylib;

/// <summary>With several samples a point, for smooth edges also where the window itself has none.</summary>
internal sealed class SampledFrame(Gl gl, int samples) : IStandIn
{
    private const uint ReadFrame = 0x8CA8;
    private const uint DrawFrame = 0x8CA9;

    private int width, height;
    private uint frame, colours, depths;

    public void Use(int newWidth, int newHeight)
    {
        if (newWidth != width || newHeight != height) Make(newWidth, newHeight);
        Rlgl.EnableFramebuffer(frame);
    }

    /// <summary>Begins with what the window shows.</summary>
    public void TakeOver(int windowWidth, int windowHeight)
    {
        Use(windowWidth, windowHeight);
        Rlgl.BindFramebuffer(ReadFrame, 0);
        Rlgl.BindFramebuffer(DrawFrame, frame);
        gl.Copy(windowWidth, windowHeight, width, height);
        Rlgl.DisableFramebuffer();
    }

    public void Show(int windowWidth, int windowHeight)
    {
        Rlgl.BindFramebuffer(ReadFrame, frame);
        Rlgl.BindFramebuffer(DrawFrame, 0);
        gl.Copy(width, height, windowWidth, windowHeight);
        Rlgl.DisableFramebuffer();
    }

    public void Release()
    {
        if (frame == 0) return;
        Rlgl.UnloadFramebuffer(frame);
        gl.DeleteSampled(colours);
        frame = 0;
    }

    private void Make(int newWidth, int newHeight)
    {
        Release();
        (width, height) = (newWidth, newHeight);
        frame = Rlgl.LoadFramebuffer();
        colours = gl.CreateSampled(width, height, samples, Gl.ColourPoints);
        // The depths end with their frame.
        depths = gl.CreateSampled(width, height, samples, Gl.DepthPoints);
        Rlgl.FramebufferAttach(frame, colours, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(frame, depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (Rlgl.FramebufferComplete(frame)) return;
        throw new InvalidOperationException($"The graphics card draws no picture of {width} x {height} with {samples} samples.");
    }
}
