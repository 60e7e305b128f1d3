/*
 * Settles size, place, turning and touch area of a figure before its model is loaded.
 * SetPanelDbInfo starts from the values of the wish, lets a row of systemModelSettingDic replace
 * them and puts the result on the base and scale nodes. Without a row, a ModelPlace on the node
 * decides through TakeRoom.
 */
using System.Numerics;

namespace Lantern;

// Where a figure stands in its panel. Rows of the table know better than the panel.
public partial class UI3DModel
{
    private const int NoPlace = 999;

    /// <summary>Number of the player's school, which some rows treat apart; -1 for none.</summary>
    private static int School => Global.mInterClient is { Destroyed: false, mMainCharacter.mJob: > 0 and var job } ? job % 100 : -1;

    public void SetPanelDbInfo(PlayerSculptParam param)
    {
        finalScale = param.scale;
        var (place, centre, size) = (param.pos, param._boxColliderPos, param._boxColliderSize);
        var system = DisplayGround.systemModelSettingDic.GetValueOrDefault(param.systemUId);
        // The row of the model itself comes first, then row 0 of the same system.
        var row = system?.GetValueOrDefault(param.instanceID) ?? system?.GetValueOrDefault(0);
        // Forgets the room of an earlier wish; FitIfDue does nothing without one.
        room = null;
        if (row is not null)
        {
            finalScale = GetModelScale(row) / 100;
            (place, centre, size) = (GetModelPos(row), row._boxColliderPos, row._boxColliderSize);
            (param._defaultAni, param._modelRotate) = (row._defaultAni, GetModelRotate(row));
            // Before SetRotateColliderPos below, because switching the turning on gives the touch
            // area its default size.
            SetRotateStatus(row._canRotate == 1);
        }
        if (modelScaleObj) modelScaleObj.LocalScale = new Vector3(finalScale);
        if (modelBaseObj) modelBaseObj.LocalPosition = place;
        SetRotateColliderPos(centre, size);
        // Comes last, as it replaces the scale and place set above.
        if (row is null && Node.Get<ModelPlace>() is { } own) TakeRoom(own);
    }

    /// <summary>
    /// The row holds per cent: 150 becomes 1.5 in SetPanelDbInfo. For job 203 the school is 3, so
    /// values[3] counts if the first entry isn't 0; a list of three entries is too short and
    /// _modelScale is used.
    /// </summary>
    public float GetModelScale(ui_model_settingDB row) => OfSchool(row._jobModelSpecialScale, first => first != 0) ?? row._modelScale;

    public Vector3 GetModelPos(ui_model_settingDB row) => OfSchool(row._jobModelSpecialPos, first => first.X != NoPlace) ?? row._modelPos;

    public Vector3 GetModelRotate(ui_model_settingDB row) =>
        OfSchool(row._jobModelSpecialRotate, first => first.X != NoPlace) ?? row._modelRotate;

    /// <summary>A list says by its first entry whether it counts.</summary>
    private static T? OfSchool<T>(T[]? values, Predicate<T> counts) where T : struct =>
        values is [var first, ..] && counts(first) && School is >= 0 and var school && school < values.Length ? values[school] : null;
}
