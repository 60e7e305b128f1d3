/*
 * Brings blending, culling, depth, uniforms and textures in line with a material. UseMaterial
 * expects its shader to be in use already; a material's own values go before the shared ones of
 * the view. What is already set is skipped, by fields that Begin resets for each pass and by the
 * last vector kept with each shader entry, which outlives the pass as the program's uniforms do.
 */
using System.Numerics;
using Raylib_cs;

namespace Lantern.Engine.Raylib;

public sealed unsafe partial class RaylibDevice
{
    private void UseMaterial(ShaderEntry shader, Material material, ShaderValues? shared)
    {
        currentMaterial = material;
        UseBlend(material.Blend);
        UseFaces(material.Faces);
        UseDepth(material.DepthTest, material.WritesDepth);
        var own = material.Values;
        for (var i = 0; i < shader.Vectors.Length; i++)
        {
            // By reference, so that Known and Last are stored in the shader's array and not in a
            // copy.
            ref var value = ref shader.Vectors[i];
            if (!own.TryGet(value.Name, out Vector4 wanted)) shared?.TryGet(value.Name, out wanted);
            if (value.Known && value.Last == wanted) continue;
            value.Known = true;
            value.Last = wanted;
            Rlgl.SetUniform(value.Location, &wanted, (int)value.Type, 1);
        }
        foreach (ref var value in shader.Matrices.AsSpan())
        {
            // With no value on either side the program keeps the matrix it had.
            if (own.TryGet(value.Name, out Matrix4x4 wanted) || shared?.TryGet(value.Name, out wanted) == true)
            {
                SetMatrix(value.Location, wanted);
            }
        }
        foreach (ref var value in shader.Pictures.AsSpan())
        {
            Texture? wanted = null;
            if (!own.TryGet(value.Name, out wanted)) shared?.TryGet(value.Name, out wanted);
            // A picture found nowhere is replaced by the white texture, so the slot does not keep
            // the one from another material.
            BindTexture(value.Slot, wanted?.Handle ?? white);
        }
    }

    private void BindTexture(int slot, uint id)
    {
        if (bound[slot] == id) return;
        bound[slot] = id;
        Rlgl.ActiveTextureSlot(slot);
        Complete(id);
        Rlgl.EnableTexture(id);
    }

    private void UseBlend(Blend blend)
    {
        if (currentBlend == blend) return;
        currentBlend = blend;
        if (blend == Blend.None)
        {
            Rlgl.DisableColorBlend();
            return;
        }
        Rlgl.EnableColorBlend();
        var onto = blend == Blend.Add ? Gl.One : Gl.OneMinusSourceAlpha;
        // With alpha 0.25 the usual blend adds a quarter of the new colour to three quarters of
        // the old; Add keeps the old whole, and Light takes the new colour unweighted. Alpha has
        // its own source factor of one, so an opaque ground stays opaque: 0.25 + 0.75 = 1.
        gl.SetBlend(blend == Blend.Light ? Gl.One : Gl.SourceAlpha, onto, Gl.One, onto);
    }

    private void UseFaces(Faces faces)
    {
        if (currentFaces == faces) return;
        currentFaces = faces;
        if (faces == Faces.Both)
        {
            Rlgl.DisableBackfaceCulling();
            return;
        }
        Rlgl.EnableBackfaceCulling();
        // Ours run clockwise on the screen, which to OpenGL is the back.
        Rlgl.SetCullFace(faces == Faces.Front ? CullFrontFaces : CullBackFaces);
    }

    private void UseDepth(DepthTest test, bool writes)
    {
        if (currentDepth != test)
        {
            currentDepth = test;
            if (test == DepthTest.Off) Rlgl.DisableDepthTest();
            else Rlgl.EnableDepthTest();
            // Equal depth passes, so a second drawing of the same surface shows. With the test off
            // OpenGL writes no depth either, whatever the mask says.
            if (test != DepthTest.Off) gl.SetDepthFunc(test == DepthTest.Farther ? Gl.Greater : Gl.LessOrEqual);
        }
        if (currentDepthWrites == writes) return;
        currentDepthWrites = writes;
        if (writes) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();
    }
}
