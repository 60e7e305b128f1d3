using System.Numerics;
using Raylib_cs;

namespace Lantern.Engine.Raylib;

public sealed unsafe partial class RaylibDevice
{
    private const int CullFrontFaces = 0;
    private const int CullBackFaces = 1;
    private const int TrianglesAtOnce = 15_000;

    private readonly uint[] bound = new uint[16];
    /// <summary>
    /// The pass number tells UseShader whether a program already has this view's matrices. The
    /// count of triangles runs on from one pass to the next.
    /// </summary>
    private int pass, waitingTriangles;
    private uint currentProgram, currentArray;
    /// <summary>
    /// Null means unknown, so the first use in a pass sets the state whatever it is.
    /// </summary>
    private Material? currentMaterial;
    private Blend? currentBlend;
    private Faces? currentFaces;
    private DepthTest? currentDepth;
    private bool? currentDepthWrites;
    private ClipArea currentClip;

    public void Draw(in View view, ReadOnlySpan<DrawCall> calls)
    {
        if (KeepsCalls) Keep(view, calls);
        if (view.Target is null) ChooseStandIn(view);
        Begin(view);
        foreach (ref readonly var call in calls)
        {
            if (call.Count == 0) continue;
            var shader = ShaderFor(call, view.Shared);
            UseShader(shader, view);
            // Compared by reference: a material whose values change between two neighbouring calls
            // of one pass is not read again.
            if (!ReferenceEquals(currentMaterial, call.Material)) UseMaterial(shader, call.Material, view.Shared);
            UseClip(call.Clip, view);
            SetPlace(shader, call);
            DrawMesh(shader, call);
            if (IsSoftware) HandOver(call);
        }
        End(view);
    }

    /// <summary>The threads that paint points would wait until this one has placed all corners of the pass.</summary>
    private void HandOver(in DrawCall call)
    {
        // CopyCount may be 0 for a plain mesh, which still counts once. 3,000 indices in 20 copies
        // make 20,000 triangles, enough to flush.
        waitingTriangles += call.Count / 3 * Math.Max(1, call.CopyCount);
        if (waitingTriangles < TrianglesAtOnce) return;
        waitingTriangles = 0;
        gl.Flush();
    }

    private void Begin(in View view)
    {
        pass++;
        // Whoever drew before, a new pass trusts no state.
        currentProgram = currentArray = 0;
        currentMaterial = null;
        currentBlend = null;
        currentFaces = null;
        currentDepth = null;
        currentDepthWrites = null;
        currentClip = ClipArea.None;
        Array.Fill(bound, 0u);
        if (view.Target is { } target)
        {
            Rlgl.EnableFramebuffer(target.Handle);
            Rlgl.Viewport(0, 0, target.Picture.Width, target.Picture.Height);
        }
        else
        {
            UseWindow();
        }
        // Must come before the clear, which would otherwise spare what lies outside an old clip,
        // or leave the depth as it was.
        Rlgl.DisableScissorTest();
        Rlgl.EnableDepthMask();
        uint bits = 0;
        if (view.Clear is { } colour)
        {
            // Red sits in the lowest byte: 0xFF0080FF is red 255, green 128, blue 0, alpha 255.
            var bytes = colour.ToBytes();
            Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
            bits |= Gl.ColourBit;
        }
        if (view.ClearDepth) bits |= Gl.DepthBit;
        if (bits != 0) gl.Clear(bits);
    }

    /// <summary>What is meant for the window may go into a frame that stands in for it. The last one is shown first.</summary>
    private void ChooseStandIn(in View view)
    {
        var fineness = Fineness.Current;
        // What lies over a smooth figure follows it, so that the picture is handed over only once.
        var smooth = fineness.SmoothEdges || view.Smooth || !view.Scalable && standIn is SampledFrame;
        // Less than full scale wins over smooth edges, but only for a view that may be scaled.
        // Null means drawing straight into the window.
        IStandIn? wanted = view.Scalable && fineness.Scale < 1 ? small : smooth ? sampled : null;
        if (wanted == standIn) return;
        Show();
        standIn = wanted;
        if (!fineness.SmoothEdges && wanted is SampledFrame) sampled!.TakeOver(Width, Height);
    }

    private void UseWindow()
    {
        var scale = standIn == small ? Fineness.Current.Scale : 1;
        // At scale 0.75 a window of 1280 by 720 gets 960 by 540. The lower bound of 1 keeps a
        // window without size from asking for an empty frame.
        int width = Math.Max(1, (int)(Width * scale)), height = Math.Max(1, (int)(Height * scale));
        standIn?.Use(width, height);
        Rlgl.Viewport(0, 0, width, height);
    }

    private void End(in View view)
    {
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableFramebuffer();
        if (view.Target is null) return;
        Rlgl.Viewport(0, 0, Width, Height);
    }

    private void UseShader(ShaderEntry shader, in View view)
    {
        if (currentProgram != shader.Program)
        {
            Rlgl.EnableShader(shader.Program);
            currentProgram = shader.Program;
            // Uniforms belong to a program, so even the same material must be handed to the new
            // one.
            currentMaterial = null;
        }
        // A program keeps its uniforms while others are in use, so coming back to it within a pass
        // needs no second upload.
        if (shader.Pass == pass) return;
        shader.Pass = pass;
        SetMatrix(shader.Look, view.Look);
        SetMatrix(shader.Projection, view.Projection);
    }

    private void SetMatrix(int location, Matrix4x4 matrix)
    {
        // A negative location means that the shader has no such matrix.
        if (location >= 0) gl.SetMatrices(location, &matrix, 1);
    }

    private void SetPlace(ShaderEntry shader, in DrawCall call)
    {
        SetMatrix(shader.World, call.World);
        if (shader.Posed >= 0)
        {
            // Set for calls without bones too, or the program would keep the 1 from the last posed
            // figure.
            float posed = call.Bones is null ? 0 : 1;
            Rlgl.SetUniform(shader.Posed, &posed, (int)ShaderUniformDataType.Float, 1);
        }
        if (call.Bones is not { Length: > 0 } bones || shader.Bones < 0) return;
        fixed (Matrix4x4* first = bones) gl.SetMatrices(shader.Bones, first, bones.Length);
    }

    private void DrawMesh(ShaderEntry shader, in DrawCall call)
    {
        var mesh = meshes[(int)call.Mesh.Handle]!;
        var array = mesh.ArrayFor(shader);
        if (array != currentArray || call.Copies is not null)
        {
            Rlgl.EnableVertexArray(array);
            currentArray = array;
        }
        if (call.Copies is null)
        {
            gl.Draw(call.First, call.Count);
            return;
        }
        // Divisor 1 moves these fields on once a copy instead of once a corner, beginning at
        // FirstCopy.
        meshes[(int)call.Copies.Handle]!.BindFields(shader, call.FirstCopy, divisor: 1);
        gl.Draw(call.First, call.Count, call.CopyCount);
    }

    private void UseClip(ClipArea clip, in View view)
    {
        if (clip == currentClip) return;
        currentClip = clip;
        if (clip.IsNone)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        var height = view.Target is { } target ? target.Picture.Height : Height;
        Rlgl.EnableScissorTest();
        // Clips count from the top, OpenGL from the bottom: in a target 720 high, Y 100 and height
        // 50 give 570.
        Rlgl.Scissor(clip.X, height - clip.Y - clip.Height, clip.Width, clip.Height);
    }
}
