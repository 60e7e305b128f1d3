using Raylib_cs;

namespace Lantern.Engine.Raylib;

public sealed unsafe partial class RaylibDevice
{
    private const int FloatType = 0x1406;
    private const int ByteType = 0x1401;

    /// <summary>Bound while buffers are filled: OpenGL holds indices only inside some array.</summary>
    private readonly uint scratchArray = Rlgl.LoadVertexArray();
    private readonly List<MeshEntry?> meshes = [null];
    private readonly Stack<int> freeMeshes = [];

    public MeshBuffer CreateMesh(VertexLayout layout, ReadOnlySpan<byte> vertices, ReadOnlySpan<uint> indices, bool changing)
    {
        if (!freeMeshes.TryPop(out var handle))
        {
            handle = meshes.Count;
            meshes.Add(null);
        }
        var entry = meshes[handle] = new MeshEntry(layout, changing);
        Rlgl.EnableVertexArray(scratchArray);
        currentArray = 0;
        entry.Fill(vertices, indices);
        return new MeshBuffer((uint)handle, layout, Forget) { IndexCount = indices.Length };
    }

    public void Update(MeshBuffer mesh, ReadOnlySpan<byte> vertices, ReadOnlySpan<uint> indices)
    {
        Rlgl.EnableVertexArray(scratchArray);
        currentArray = 0;
        meshes[(int)mesh.Handle]!.Fill(vertices, indices);
        mesh.IndexCount = indices.Length;
    }

    private void Unload(MeshBuffer mesh)
    {
        meshes[(int)mesh.Handle]!.Unload();
        meshes[(int)mesh.Handle] = null;
        freeMeshes.Push((int)mesh.Handle);
        currentArray = 0;
    }

    /// <summary>The buffers of a mesh, and for each shader that draws it an array that ties their fields together.</summary>
    private sealed class MeshEntry(VertexLayout layout, bool changing)
    {
        private readonly List<(uint Program, uint Array)> arrays = [];
        private uint vertices, indices;
        private int vertexRoom, indexRoom;

        public void Fill(ReadOnlySpan<byte> newVertices, ReadOnlySpan<uint> newIndices)
        {
            fixed (byte* data = newVertices) Fill(ref vertices, ref vertexRoom, data, newVertices.Length, triangles: false);
            fixed (uint* data = newIndices) Fill(ref indices, ref indexRoom, data, newIndices.Length * 4, triangles: true);
        }

        public uint ArrayFor(ShaderEntry shader)
        {
            foreach (var (program, array) in arrays)
            {
                if (program == shader.Program) return array;
            }
            var made = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(made);
            BindFields(shader, 0, divisor: 0);
            if (indices != 0) Rlgl.EnableVertexBufferElement(indices);
            arrays.Add((shader.Program, made));
            return made;
        }

        /// <summary>Points the fields of a shader at this buffer, from the given row on.</summary>
        public void BindFields(ShaderEntry shader, int firstRow, int divisor)
        {
            Rlgl.EnableVertexBuffer(vertices);
            var offset = firstRow * layout.Size;
            foreach (var field in layout.Fields)
            {
                var location = shader.FieldLocation(field.Name);
                if (location >= 0)
                {
                    var type = field.Value == VertexValue.Float ? FloatType : ByteType;
                    Rlgl.SetVertexAttribute((uint)location, field.Count, type, field.Value == VertexValue.UnitByte, layout.Size, offset);
                    Rlgl.EnableVertexAttribute((uint)location);
                    if (divisor > 0) Rlgl.SetVertexAttributeDivisor((uint)location, divisor);
                }
                offset += field.Count * (field.Value == VertexValue.Float ? 4 : 1);
            }
        }

        public void Unload()
        {
            ForgetArrays();
            if (vertices != 0) Rlgl.UnloadVertexBuffer(vertices);
            if (indices != 0) Rlgl.UnloadVertexBuffer(indices);
        }

        private void ForgetArrays()
        {
            foreach (var (_, array) in arrays) Rlgl.UnloadVertexArray(array);
            arrays.Clear();
        }

        private void Fill(ref uint buffer, ref int room, void* data, int size, bool triangles)
        {
            if (size == 0) return;
            if (buffer != 0 && size <= room)
            {
                if (triangles) Rlgl.UpdateVertexBufferElements(buffer, data, size, 0);
                else Rlgl.UpdateVertexBuffer(buffer, data, size, 0);
                return;
            }
            if (buffer != 0) Rlgl.UnloadVertexBuffer(buffer);
            ForgetArrays();
            room = changing ? Math.Max(size, room * 2) : size;
            void* first = room == size ? data : null;
            buffer = triangles
                ? Rlgl.LoadVertexBufferElement(first, room, changing)
                : Rlgl.LoadVertexBuffer(first, room, changing);
            if (first == null) Fill(ref buffer, ref room, data, size, triangles);
        }
    }
}
