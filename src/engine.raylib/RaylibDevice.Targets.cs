using Raylib_cs;

namespace Lantern.Engine.Raylib;

public sealed unsafe partial class RaylibDevice
{
    public RenderTarget CreateTarget(int width, int height, bool depthOnly)
    {
        var frame = Rlgl.LoadFramebuffer();
        uint picture;
        if (depthOnly)
        {
            picture = Rlgl.LoadTextureDepth(width, height, false);
            Attach(frame, picture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D);
        }
        else
        {
            picture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
            Rlgl.TextureParameters(picture, MagnifyFilter, (int)TextureFilters.Linear);
            Rlgl.TextureParameters(picture, MinifyFilter, (int)TextureFilters.Linear);
            Attach(frame, picture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D);
            var depth = Rlgl.LoadTextureDepth(width, height, true);
            Attach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer);
        }
        Rlgl.TextureParameters(picture, WrapAcross, ClampToEdge);
        Rlgl.TextureParameters(picture, WrapDown, ClampToEdge);
        if (!Rlgl.FramebufferComplete(frame))
        {
            throw new InvalidOperationException($"The graphics card refuses a {width} x {height} picture.");
        }
        Rlgl.DisableFramebuffer();
        textures[picture] = (width, height, PixelKind.Rgba, TextureUse.Smooth);
        Array.Fill(bound, 0u);
        return new RenderTarget(frame, new Texture(picture, width, height, Forget) { BottomUp = true }, Forget);
    }

    private static void Attach(uint frame, uint id, FramebufferAttachType part, FramebufferAttachTextureType kind) =>
        Rlgl.FramebufferAttach(frame, id, part, kind, 0);
}
