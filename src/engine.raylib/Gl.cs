/*
 * Calls OpenGL directly through function pointers, beside what the drawing code does through rlgl.
 * The constructor loads the system's OpenGL library and has Find look up each function by name, so
 * later calls cost no search. The methods are thin: they fill in fixed arguments and turn index
 * positions into byte offsets. They keep no record of OpenGL's state and work on whatever program,
 * vertex array, texture or frame is bound at that moment, so the caller must bind first.
 */
using System.Runtime.InteropServices;

namespace Lantern.Engine.Raylib;

/// <summary>The few calls of OpenGL that rlgl has no word for: 32-bit indices, matrices as .NET keeps them, depth alone.</summary>
internal sealed unsafe class Gl
{
    public const uint Triangles = 4;
    public const uint DepthBit = 0x100;
    public const uint ColourBit = 0x4000;
    public const uint Texture2D = 0x0DE1;
    public const uint SwizzleRed = 0x8E42;
    public const int One = 1;
    public const int Red = 0x1903;
    public const uint LessOrEqual = 0x0203;
    public const uint Greater = 0x0204;

    public const int SourceAlpha = 0x0302;
    public const int OneMinusSourceAlpha = 0x0303;

    public const uint ColourPoints = 0x8058;
    public const uint DepthPoints = 0x81A6;

    private const uint Renderbuffer = 0x8D41;
    /// <summary>
    /// Copy chooses between these by the widths alone: 1280 to 1280 takes points as they are, 960
    /// to 1280 blends neighbours.
    /// </summary>
    private const uint Nearest = 0x2600, Linear = 0x2601;
    private const uint RendererName = 0x1F01;
    private const uint UnsignedInt = 0x1405, UnsignedByte = 0x1401;
    private const uint Rgba = 0x1908;

    /// <summary>
    /// Each type lists the C parameters in order and the result last. Nothing checks them against
    /// the driver, so a wrong type or order here corrupts the call instead of failing to compile.
    /// The casts in the constructor must change along with them.
    /// </summary>
    private readonly delegate* unmanaged<uint, int, uint, nint, void> drawElements;
    private readonly delegate* unmanaged<uint, int, uint, nint, int, void> drawElementsInstanced;
    private readonly delegate* unmanaged<int, int, byte, float*, void> uniformMatrix4;
    private readonly delegate* unmanaged<uint, uint, int, void> texParameter;
    private readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> texImage;
    private readonly delegate* unmanaged<int, int, int, int, void> blendFuncSeparate;
    private readonly delegate* unmanaged<uint, void> depthFunc;
    private readonly delegate* unmanaged<uint, void> clear;
    private readonly delegate* unmanaged<int, uint*, void> genRenderbuffers, deleteRenderbuffers;
    private readonly delegate* unmanaged<uint, uint, void> bindRenderbuffer;
    private readonly delegate* unmanaged<uint, int, uint, int, int, void> renderbufferStorage;
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> blitFramebuffer;
    private readonly delegate* unmanaged<void> finish, flush;
    /// <summary>
    /// The text it returns belongs to the driver: Renderer copies it into a string and must not
    /// free it.
    /// </summary>
    private readonly delegate* unmanaged<uint, nint> getString;

    /// <summary>
    /// Needs a current OpenGL context on this thread, so the window has to be open first:
    /// wglGetProcAddress finds nothing without one. The library is not unloaded afterwards, since
    /// the pointers lead into it.
    /// </summary>
    public Gl()
    {
        var library = NativeLibrary.Load(
            OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
            : "libGL.so.1");
        drawElements = (delegate* unmanaged<uint, int, uint, nint, void>)Find(library, "glDrawElements");
        drawElementsInstanced = (delegate* unmanaged<uint, int, uint, nint, int, void>)Find(library, "glDrawElementsInstanced");
        uniformMatrix4 = (delegate* unmanaged<int, int, byte, float*, void>)Find(library, "glUniformMatrix4fv");
        texParameter = (delegate* unmanaged<uint, uint, int, void>)Find(library, "glTexParameteri");
        texImage = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find(library, "glTexImage2D");
        blendFuncSeparate = (delegate* unmanaged<int, int, int, int, void>)Find(library, "glBlendFuncSeparate");
        depthFunc = (delegate* unmanaged<uint, void>)Find(library, "glDepthFunc");
        genRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find(library, "glGenRenderbuffers");
        deleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find(library, "glDeleteRenderbuffers");
        bindRenderbuffer = (delegate* unmanaged<uint, uint, void>)Find(library, "glBindRenderbuffer");
        renderbufferStorage = (delegate* unmanaged<uint, int, uint, int, int, void>)Find(library, "glRenderbufferStorageMultisample");
        blitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find(library, "glBlitFramebuffer");
        clear = (delegate* unmanaged<uint, void>)Find(library, "glClear");
        finish = (delegate* unmanaged<void>)Find(library, "glFinish");
        flush = (delegate* unmanaged<void>)Find(library, "glFlush");
        getString = (delegate* unmanaged<uint, nint>)Find(library, "glGetString");
    }

    /// <summary>The name of the card, or of what stands in for one.</summary>
    public string Renderer => Marshal.PtrToStringUTF8(getString(RendererName)) ?? "";

    /// <summary>
    /// Counts in indices, while OpenGL wants the offset in bytes: an index has 4, so first = 6
    /// becomes 24. The indices come from the buffer that belongs to the bound vertex array.
    /// </summary>
    public void Draw(int first, int count) => drawElements(Triangles, count, UnsignedInt, first * 4);

    /// <summary>
    /// Here count is the indices of one copy, not of all together: 36 indices and 10 copies draw
    /// 120 triangles.
    /// </summary>
    public void Draw(int first, int count, int copies) => drawElementsInstanced(Triangles, count, UnsignedInt, first * 4, copies);

    /// <summary>Row after row in memory is what a shader reads as column after column: it multiplies from the left.</summary>
    public void SetMatrices(int location, void* first, int count) => uniformMatrix4(location, count, 0, (float*)first);

    /// <summary>
    /// Changes the texture bound in the active slot, and the setting stays with that texture after
    /// another is bound.
    /// </summary>
    public void SetTextureParameter(uint name, int value) => texParameter(Texture2D, name, value);

    /// <summary>Gives the texture that is bound its size and its points at once.</summary>
    public void SetTextureImage(int width, int height, void* points) =>
        texImage(Texture2D, 0, (int)ColourPoints, width, height, 0, Rgba, UnsignedByte, points);

    /// <summary>rlgl's own word for it ends the shader in use.</summary>
    public void SetBlend(int source, int onto, int sourceAlpha, int ontoAlpha) => blendFuncSeparate(source, onto, sourceAlpha, ontoAlpha);

    public void SetDepthFunc(uint test) => depthFunc(test);

    /// <summary>
    /// OpenGL clears only inside the scissor area and touches depth only while the depth mask is
    /// on, so both must be set right beforehand, as RaylibDevice.Begin does.
    /// </summary>
    public void Clear(uint bits) => clear(bits);

    /// <summary>Points with several samples each, which only another frame can be copied from.</summary>
    public uint CreateSampled(int width, int height, int samples, uint format)
    {
        // The storage goes to whichever buffer is bound, so binding comes before it; binding 0
        // afterwards keeps later calls from changing this buffer by mistake. The caller owns the
        // number returned and gives it back through DeleteSampled.
        uint buffer;
        genRenderbuffers(1, &buffer);
        bindRenderbuffer(Renderbuffer, buffer);
        renderbufferStorage(Renderbuffer, samples, format, width, height);
        bindRenderbuffer(Renderbuffer, 0);
        return buffer;
    }

    /// <summary>
    /// The parameter is a local copy on the stack, so its address can be taken without pinning.
    /// OpenGL ignores the number 0 here.
    /// </summary>
    public void DeleteSampled(uint buffer) => deleteRenderbuffers(1, &buffer);

    /// <summary>Copies the colours of the frame that is read to the one that is drawn into.</summary>
    public void Copy(int width, int height, int toWidth, int toHeight) =>
        blitFramebuffer(0, 0, width, height, 0, 0, toWidth, toHeight, ColourBit, width == toWidth ? Nearest : Linear);

    /// <summary>
    /// Sends the waiting commands on their way and returns at once, unlike Finish, which blocks
    /// until they are done.
    /// </summary>
    public void Flush() => flush();

    /// <summary>Waits until everything is drawn; only measurements want that.</summary>
    public void Finish() => finish();

    /// <summary>
    /// Looks among the library's own exports first, because wglGetProcAddress does not answer for
    /// the old functions that opengl32.dll exports itself. Where the library has no such export, as
    /// outside Windows, the address stays 0 and the search ends in the exception.
    /// </summary>
    private static nint Find(nint library, string name)
    {
        if (NativeLibrary.TryGetExport(library, name, out var address)) return address;
        // Windows hands out everything newer than 1.1 only through this door.
        if (NativeLibrary.TryGetExport(library, "wglGetProcAddress", out var door))
        {
            // The driver reads a C string, so the name is copied with a closing zero into
            // unmanaged memory, which must live until the call returns and is then freed here.
            var text = Marshal.StringToCoTaskMemUTF8(name);
            address = ((delegate* unmanaged<nint, nint>)door)(text);
            Marshal.FreeCoTaskMem(text);
        }
        // Thrown out of the constructor, so no Gl comes into being with a function missing.
        if (address == 0) throw new PlatformNotSupportedException($"The graphics driver has no {name}; OpenGL 3.3 is needed.");
        return address;
    }
}
