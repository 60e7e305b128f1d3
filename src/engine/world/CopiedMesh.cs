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

    /// <summary>Farther away a pen would be thinner than a pixel.</summary>
    private const float OutlineDistance = 16;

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
        foreach (var batch in batches)
        {
            batch.Shown.Clear();
            batch.Nearest = float.MaxValue;
        }
        var share = Fineness.Current.Reach;
        for (var i = 0; i < Spots.Length; i++)
        {
            if (!list.Sees(reaches[i])) continue;
            var distance = Vector3.Distance(list.Eye, reaches[i].Centre);
            var away = (distance - reaches[i].Radius) * NormalZoom / list.Zoom;
            // Shadows are soft: a simpler shape will do.
            var version = list.Replacement is null ? 0 : 1;
            // Simpler sooner, but gone no sooner.
            while (version < Distances.Length && away > Distances[version] * (version + 1 < Versions.Length ? share : 1)) version++;
            if (version >= Versions.Length && Distances.Length >= Versions.Length) continue;
            var batch = batches[Math.Min(version, Versions.Length - 1)];
            batch.Nearest = MathF.Min(batch.Nearest, distance);
            batch.Shown.Add((away, i));
        }
        for (var i = 0; i < Versions.Length; i++) Draw(list, Versions[i], batches[i], hasOutlines: i == 0);
    }

    private void Draw(DrawList list, MeshData mesh, Batch batch, bool hasOutlines)
    {
        if (batch.Shown.Count == 0) return;
        // From near to far, since what is hidden is not painted; so those with an outline stand first.
        batch.Shown.Sort(static (a, b) => a.Away.CompareTo(b.Away));
        batch.Rows.Clear();
        var outlined = 0;
        foreach (var (away, spot) in batch.Shown)
        {
            batch.Rows.Add(new SpotRow(Spots[spot]));
            if (hasOutlines && away <= OutlineDistance) outlined++;
        }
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
        var call = new DrawCall
        {
            Mesh = mesh.Buffer,
            World = Matrix4x4.Identity,
            Depth = batch.Nearest,
            Copies = batch.Buffer,
            CopyCount = batch.Rows.Count,
        };
        foreach (var material in CurrentMaterials)
        {
            Add(material);
            if (list.Replacement is not null || outlined == 0) continue;
            call.CopyCount = outlined;
            foreach (var pass in material.Passes) Add(pass);
            call.CopyCount = batch.Rows.Count;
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
            (ends[i * 2], ends[i * 2 + 1]) = (reaches[i].Centre - new Vector3(reaches[i].Radius),
                reaches[i].Centre + new Vector3(reaches[i].Radius));
        }
        reach = Sphere.Around(ends);
        while (batches.Count < Versions.Length) batches.Add(new Batch());
    }

    private sealed class Batch
    {
        public readonly List<(float Away, int Spot)> Shown = [];
        public readonly List<SpotRow> Rows = [];
        public float Nearest;
        public MeshBuffer? Buffer;
        public IDevice? Owner;
    }
}
