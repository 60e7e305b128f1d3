namespace Lantern;

/// <summary>A figure that stands in a panel: what it is made of and where it can be moved.</summary>
public interface IPanelModel
{
    /// <summary>The system whose settings place it.</summary>
    int SystemId { get; }

    int InstanceId { get; }

    int ClothId { get; }

    int MountId { get; }

    int HaloId { get; }

    string ModelName { get; }

    /// <summary>Turned and moved.</summary>
    Node? BaseNode { get; }

    Node? ScaleNode { get; }
}
