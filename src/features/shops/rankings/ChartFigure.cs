using System.Numerics;

namespace Lantern;

/// <summary>The figure of somebody in a chart, and the way to his details.</summary>
internal static class ChartFigure
{
    public const int Rankings = 1059;

    private const int Details = 1233, Near = 100, Far = 400;

    /// <param name="wingID">None: he is shown without wings.</param>
    public static PlayerSculptParam Dressed(
        Node place, int job, int gender, int clothID, int lWeaponID, int? wingID, int hardenEffectId, int cloakId)
    {
        var figure = new PlayerSculptParam
        {
            job = job, gender = gender, clothID = clothID, lWeaponID = lWeaponID, cloakId = cloakId,
            hardenSuitEffectId = hardenEffectId, centerSprite = place.Get<Sprite>(), systemUId = Rankings, pos = Vector3.UnitZ * Near,
        };
        figure.wingID = wingID ?? figure.wingID;
        return figure;
    }

    public static PlayerSculptParam Other(int modelID, Node place) =>
        new() { systemUId = Rankings, instanceID = modelID, centerSprite = place.Get<Sprite>(), pos = Vector3.UnitZ * Far };

    public static void LookAt((long Id, string Name) who, int rank, int type = 0) =>
        SystemOpenUtil.OpenPanel(Details, new Ranking3DDetailData.OpenParam
        {
            type = type, roleid = who.Id, playerName = who.Name, rank = rank,
        });
}
