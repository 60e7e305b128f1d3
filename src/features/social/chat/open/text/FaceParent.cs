using System.Numerics;

namespace Lantern;

/// <summary>A grid of faces to choose from: each child that is named by a number shows the face with that number.</summary>
public sealed class FaceParent : Component
{
    private const float Side = 70;

    protected override void OnEnable()
    {
        foreach (var face in Node.Children.Where(face => int.TryParse(face.Name, out _)))
        {
            if (face.Get<Sprite>() is { } picture) (picture.Atlas, picture.SpriteName) = (LabelEmoticons.Atlas, face.Name);
            face.Need<TouchArea>().Size = new Vector2(Side);
        }
    }
}
