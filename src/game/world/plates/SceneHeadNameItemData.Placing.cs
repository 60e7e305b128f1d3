using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Where the plate is, and how much of it can be read from there.</summary>
public sealed partial class SceneHeadNameItemData
{
    private const float Look = 0.5f;
    private const float Hundredth = 0.01f;
    private const int Mount = 200;

    /// <summary>Above the ground that he stands on.</summary>
    public Vector3 nameOffset;

    /// <summary>How far away names and titles are read; the map says it.</summary>
    public float titleX = float.MaxValue;
    public float nameX = float.MaxValue;

    private float sinceLook;

    public void UpdateSceneHeadPos()
    {
        place!.Follow(followTarget, nameOffset);
        sinceLook += Clock.Delta;
        if (sinceLook < Look) return;
        sinceLook = 0;
        ShowByDistance();
    }

    public void SetModelHeight(InterGhost ghost)
    {
        var height = ghost.mNameHeight >= 1 ? ghost.mNameHeight + 70 : currentObjectType == InterGhost.GHOST_TYPE_MAP_ITEM ? 80 : 180;
        if (IsPlayer && player)
        {
            var mount = ghost.mPlayerSystem.GetValueOrDefault(Mount);
            if (mount == 0 && player.checkIdSwim) mount = ghost.mShipID;
            if (mount != 0) height += DisplayGround.GetMountingY(mount, ghost.mGhostGender) + DisplayGround.GetMountingNameY(mount, ghost.mGhostGender);
        }
        nameOffset = new Vector3(0, height * Hundredth, 0);
    }

    /// <summary>The lines that show, one above the other.</summary>
    public void RecalculateHeadInfoRect()
    {
        ArrangeName();
        PlateLayout.Stack(
        [
            new(followName_lbl.Node, Shows(followName_lbl), followName_lbl.Height),
            new(hpProgress_sd, hpProgress_sd.Active, 10),
            new(name_go, name_go.Active && (Shows(name_lbl) || Shows(camp_spr)), MathF.Max(name_lbl.Height, Shows(camp_spr) ? camp_spr.Height : 0)),
            new(otherName_go, Shows(guildName_lbl) || Shows(bossDieTime_lbl) || Shows(petOwnerName_lbl), guildName_lbl.FontSize + 2),
            new(coupleName_npcTaskStatus_go, Shows(coupleName_lbl) || Shows(npcTaskStatus_spr), Shows(npcTaskStatus_spr) ? npcTaskStatus_spr.Height : coupleName_lbl.Height),
            new(title_go, Shows(title_tex) || Shows(title_lbl), Shows(title_tex) ? title_tex.Height : title_lbl.Height),
            new(office_tex.Node, Shows(office_tex), office_tex.Height),
            new(guildWarFaction_spr.Node, Shows(guildWarFaction_spr), guildWarFaction_spr.Height),
            new(xinOryun_grid.Node, Shows(jiMaoXin_spr) || Shows(qiYunSpr_spr), 34),
            new(bossOwner_spr.Node, Shows(bossOwner_spr), bossOwner_spr.Height),
        ]);
        if (Shows(jiMaoXin_spr) || Shows(qiYunSpr_spr)) xinOryun_grid.Reposition();
    }

    private static bool Shows(Widget part) => part.Node.Active && part is not Label { Text.Length: 0 };

    /// <summary>The seal of the nation left of the name, the rank right of it.</summary>
    private void ArrangeName()
    {
        const float gap = 4;
        var half = name_lbl.Width / 2;
        camp_spr.Node.LocalPosition = new Vector3(MathF.Round(-half - camp_spr.Width / 2 - gap), 0, 0);
        godPowerType_lbl.Node.LocalPosition = new Vector3(MathF.Round(half + godPowerType_lbl.Width / 2 + gap), 0, 0);
    }

    private void ReadRanges()
    {
        var row = Map is { } map ? JsonDB.Get_mapinfoDB(map.mMap_ID) : null;
        (titleX, nameX) = (First(row?._title_range), First(row?._name_range));

        static float First(string? range) => range?.Split('|') is { Length: >= 2 } parts ? parts[0].QXToFloat() : float.MaxValue;
    }

    /// <summary>From far away only those can be read whom the player has selected.</summary>
    private void ShowByDistance()
    {
        if (!player || player.mIsMain || DisplayMap.mTarget is not { Destroyed: false } me) return;
        var away = DisplayMap.CalPointDistance(player.GetTransformX(), player.GetTransformZ(), me.GetTransformX(), me.GetTransformZ());
        var near = away <= nameX || player.ShowName_Hp || Global.MonsterIsPig(mUniqueID);
        foreach (var line in (ReadOnlySpan<Node>)[name_go, otherName_go, coupleName_npcTaskStatus_go]) line.SetActive(near);
        followName_lbl.Node.SetActive(near && followName_lbl.Text.Length > 0);
        hpProgress_sd.SetActive(near && lifeShows);
        title_go.SetActive(titleShows && away <= titleX);
        office_tex.Node.SetActive(officeShows && away <= nameX);
        RecalculateHeadInfoRect();
    }
}
