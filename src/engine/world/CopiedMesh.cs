using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>
/// A model that stands in many places: trees, lanterns, walls. Each copy is culled and simplified by itself, all that are
/// left of one version are drawn at once.
/// </summary>
public sealed class CopiedMesh : Renderer
{
    /// <summary>From the finest to the simplest.</summary>
    public MeshData[] Versions = [];

    /// <summary>How far away each version serves, for a view of 45 degrees; with one for the last version too, it ends there.</summary>
    public float[] Distances = [];

    public Spot[] Spots = [];

    private const float NormalZoom = 1.207f;

    private readonly List<Batch> batches = [];
    private Sphere[] reaches = [];
    private Sphere reach;

    public override Sphere Reach
    {
        get
        {
            if (reaches.Length != Spots.Length) Measure();
            return reach;
        }
    }

    protected internal override void Write(DrawList list)
    {
        if (CurrentMaterials.Length == 0 || Spots.Length == 0) return;
        foreach (var batch in batches) batch.Rows.Clear();
        for (var i = 0; i < Spots.Length; i++)
        {
            if (!list.Frustum.Sees(reaches[i])) continue;
            var away = (Vector3.Distance(list.Eye, reaches[i].Centre) - reaches[i].Radius) * NormalZoom / list.Zoom;
            // Shadows are soft: a simpler shape will do.
            var version = list.Replacement is null ? 0 : 1;
            while (version < Distances.Length && away > Distances[version]) version++;
            if (version < Versions.Length) batches[version].Rows.Add(new SpotRow(Spots[i]));
            else if (Distances.Length < Versions.Length) batches[^1].Rows.Add(new SpotRow(Spots[i]));
        }
        for (var i = 0; i < Versions.Length; i++) Draw(list, Versions[i], batches[i], outlines: i == 0);
    }

    private void Draw(DrawList list, MeshData mesh, Batch batch, bool outlines)
    {
        if (batch.Rows.Count == 0) return;
        var rows = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(batch.Rows));
        var device = Graphics.Device;
        if (batch.Buffer is null || !ReferenceEquals(batch.Owner, device))
        {
            batch.Owner = device;
            batch.Buffer = device.CreateMesh(SpotRow.Layout, rows, [], changing: true);
        }
        else
        {
            device.Update(batch.Buffer, rows, []);
        }
        var call = new DrawCall { Mesh = mesh.Buffer, World = Matrix4x4.Identity, Copies = batch.Buffer, CopyCount = batch.Rows.Count };
        foreach (var material in CurrentMaterials)
        {
            Add(material);
            // Farther away a pen would be thinner than a pixel.
            if (list.Replacement is not null || !outlines) continue;
            foreach (var pass in material.Passes) Add(pass);
        }

        void Add(Material material)
        {
            (call.Material, call.Queue, call.Count) = (material, material.Queue, mesh.CountFor(material));
            if (call.Count > 0) list.Add(call, this);
        }
    }

    private void Measure()
    {
        reaches = new Sphere[Spots.Length];
        var shape = Versions.Length > 0 ? Versions[0].Reach : default;
        var ends = new Vector3[Spots.Length * 2];
        for (var i = 0; i < Spots.Length; i++)
        {
            var spot = Spots[i];
            var turn = Matrix4x4.CreateRotationY(spot.Turn * MathF.PI / 180);
            reaches[i] = new Sphere(spot.At + Vector3.Transform(shape.Centre, turn) * spot.Scale, shape.Radius * spot.Scale);
            (ends[i * 2], ends[i * 2 + 1]) = (reaches[i].Centre - new Vector3(reaches[i].Radius), reaches[i].Centre + new Vector3(reaches[i].Radius));
        }
        reach = Sphere.Around(ends);
        while (batches.Count < Versions.Length) batches.Add(new Batch());
    }

    private sealed class Batch
    {
        public readonly List<SpotRow> Rows = [];
        public MeshBuffer? Buffer;
        public IDevice? Owner;
    }
}
