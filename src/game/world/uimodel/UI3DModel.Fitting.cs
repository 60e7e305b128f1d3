using System.Numerics;

namespace Lantern;

// On a <model> of a layout a figure finds its own size and place, unless a row of the settings has them.
public partial class UI3DModel
{
    /// <summary>What has just arrived takes its pose in the next frame.</summary>
    private const int FramesToPose = 2;

    /// <summary>Light has no outline: for it a room is so high, and it begins so far above the lower edge.</summary>
    private const float MetresOfLight = 2.6f;
    private const float LevelOfLight = 0.3f;

    private ModelPlace? room;
    private int fitsLeft;

    private void TakeRoom(ModelPlace place)
    {
        var area = place.Node.Need<Widget>().Area;
        room = place;
        finalScale = area.Height / MetresOfLight / UnitsPerMetre;
        if (modelScaleObj) modelScaleObj.LocalScale = new Vector3(finalScale);
        var origin = new Vector2(area.Centre.X, area.Bottom + area.Height * LevelOfLight);
        if (modelBaseObj) modelBaseObj.LocalPosition = new Vector3(origin, modelBaseObj.LocalPosition.Z);
        if (DragRotaCollider) DragRotaCollider.FitWidget();
    }

    private void FitSoon() => fitsLeft = FramesToPose;

    private void FitIfDue()
    {
        if (fitsLeft == 0 || !room || !modelBaseObj || !modelScaleObj) return;
        fitsLeft--;
        finalScale *= room.Fit(modelBaseObj);
        // The base keeps the units of the interface, and the size stays where the settings would put it.
        (modelBaseObj.LocalScale, modelScaleObj.LocalScale) = (new Vector3(UnitsPerMetre), new Vector3(finalScale));
        SetEffectScale(finalScale);
        foreach (var part in parts)
        {
            if (part) SetEffectScale(part);
        }
    }
}
