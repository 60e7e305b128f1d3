namespace Lantern;

// Whoever has a cape of his own takes it off for as long as a cloak shows on his back.
public partial class Player3DAnimator
{
    /// <summary>Never drawn: it keeps the meshes that the body does not have just now. Only outfits with a cape have it.</summary>
    public MeshRenderer? otherShape;

    private Node? wornCloak;

    public bool IsCapeOff { get; private set; }

    public void WearCloak(Node? cloak) => wornCloak = cloak;

    private void FitCape()
    {
        if (otherShape is not { Destroyed: false } other || renders is not [MeshRenderer { Destroyed: false } body, ..]) return;
        if (IsCapeOff == (wornCloak && wornCloak.Active && wornCloak.Parent == wingPoint)) return;
        IsCapeOff = !IsCapeOff;
        (body.Mesh, other.Mesh) = (other.Mesh, body.Mesh);
        (body.FarMesh, other.FarMesh) = (other.FarMesh, body.FarMesh);
        (body.TinyMesh, other.TinyMesh) = (other.TinyMesh, body.TinyMesh);
    }
}
