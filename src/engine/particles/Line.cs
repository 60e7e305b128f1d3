using System.Numerics;

namespace Lantern.Engine;

/// <summary>A bright line through points, always seen from its broad side: chains and tethers between two characters.</summary>
public sealed class Line : Renderer
{
    public Vector3[] Points = [];

    /// <summary>The points stand in the world and not below the node.</summary>
    public bool InWorld = true;

    public float Width = 0.1f;
    public Colour Colour = Colour.White;

    public void SetPoint(int number, Vector3 place) => Points[number] = place;

    public override Sphere Reach => InWorld ? Sphere.Around(Points) : Sphere.Around(Points).Moved(Node.WorldMatrix);

    protected internal override void Write(DrawList list)
    {
        if (Points.Length < 2 || CurrentMaterials.Length == 0) return;
        var first = list.Quads.Count;
        var (left, top, right, bottom) = EffectSheet.PlaceOf(EffectPicture.Beam);
        // The picture fades at its ends; the line must not.
        var middle = (top + bottom) / 2;
        var colour = Colour.ToBytes();
        for (var i = 1; i < Points.Length; i++)
        {
            Vector3 from = At(i - 1), to = At(i);
            var side = Directions.Across(Vector3.Normalize(to - from), Vector3.Cross(to - from, list.Eye - from)) * (Width / 2);
            var corners = list.Quads.Add();
            corners[0] = new EffectVertex(from - side, new Vector2(left, middle), colour);
            corners[1] = new EffectVertex(from + side, new Vector2(right, middle), colour);
            corners[2] = new EffectVertex(to + side, new Vector2(right, middle), colour);
            corners[3] = new EffectVertex(to - side, new Vector2(left, middle), colour);
        }
        list.AddQuads(first, CurrentMaterials[0], Node.Position, this);
    }

    private Vector3 At(int point) => InWorld ? Points[point] : Node.ToWorld(Points[point]);
}
