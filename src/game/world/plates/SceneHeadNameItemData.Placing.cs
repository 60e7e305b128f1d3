using System.Numerics;
using static Lantern.PlateLayout;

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

    private float checkTitleShowCountTime;
    private bool placedOverRider;

    /// <summary>His record may still name a mount that he has left.</summary>
    private bool Rides => player && (player.onMount || player.IsDoubleMountMode());

    private HeadRank Rank => currentObjectType switch
    {
        InterGhost.GHOST_TYPE_MAP_ITEM => HeadRank.Thing,
        InterGhost.GHOST_TYPE_THIS => HeadRank.Own,
        _ when player && DisplayMap.mTarget && DisplayMap.mTarget.AttackTarget == player => HeadRank.Target,
        _ when isShowHp || bossReliveId != 0 || npcTaskEffect_go.Active => HeadRank.Urgent,
        _ => HeadRank.Name,
    };

    public void UpdateSceneHeadPos()
    {
        if (Rides != placedOverRider && ig is not null) SetModelHeight(ig);
        Place.Rank = Rank;
        Place.Follow(followTarget, nameOffset);
        checkTitleShowCountTime += Clock.Delta;
        if (checkTitleShowCountTime >= Look) ShowByDistance();
    }

    public void SetModelHeight(InterGhost ghost)
    {
        if (ghost.mID != currentUserTempID) return;
        var height = currentObjectType == InterGhost.GHOST_TYPE_MAP_ITEM ? 80 : 180;
        // A dead boss is a stone, however tall he was.
        if (ghost.mNameHeight >= 1 && bossReliveId == 0) height = ghost.mNameHeight + 70;
        placedOverRider = Rides;
        if (IsPlayer && player)
        {
            var mount = Rides ? ghost.GetAppearanceID(Mount) : 0;
            if (mount == 0 && player.checkIdSwim) mount = ghost.mShipID;
            if (mount != 0)
            {
                height += DisplayGround.GetMountingY(mount, ghost.mGhostGender);
                height += DisplayGround.GetMountingNameY(mount, ghost.mGhostGender);
            }
        }
        nameOffset = new Vector3(0, height * Hundredth, 0);
    }

    /// <summary>The lines that show, one above the other.</summary>
    public void RecalculateHeadInfoRect()
    {
        Place.Shape = Stack(
        [
            new(followName_lbl.Node, SizeOf(followName_lbl)),
            new(hpProgress_sd, SizeOf(hpBack_spr)),
            new(name_go, ArrangeName()),
            new(otherName_go, SizeOf(guildName_lbl, bossDieTime_lbl, petOwnerName_lbl)),
            new(coupleName_npcTaskStatus_go, SizeOf(coupleName_lbl, npcTaskStatus_spr)),
            new(title_go, SizeOf(title_tex, title_lbl)),
            new(office_tex.Node, SizeOf(office_tex)),
            new(bossOwner_go, SizeOf(bossOwner_spr)),
            new(guildWarFaction_spr.Node, SizeOf(guildWarFaction_spr)),
            new(xinOryun_go, SizeOf(jiMaoXin_spr, qiYunSpr_spr)),
        ]);
    }

    /// <summary>The seal of the nation left of the name, the rank right of it, and a shadow behind it for bright ground.</summary>
    private Vector2 ArrangeName()
    {
        const float gap = 4;
        const int fringe = 14;
        Vector2 name = SizeOf(name_lbl), seal = SizeOf(camp_spr), rank = SizeOf(godPowerType_lbl);
        camp_spr.Node.LocalPosition = new Vector3(MathF.Round(-(name.X + seal.X) / 2 - gap), 0, 0);
        godPowerType_lbl.Node.LocalPosition = new Vector3(MathF.Round((name.X + rank.X) / 2 + gap), 0, 0);
        nameBack_spr.Node.SetActive(name.Y > 0);
        (nameBack_spr.Width, nameBack_spr.Height) = ((int)name.X + fringe, (int)name.Y + 2);
        return new Vector2(name.X + 2 * (MathF.Max(seal.X, rank.X) + gap), MathF.Max(name.Y, MathF.Max(seal.Y, rank.Y)));
    }

    private void ReadRanges()
    {
        var row = Global.MapRow;
        (titleX, nameX) = (First(row?._title_range), First(row?._name_range));

        static float First(string? range) => range?.Split('|') is { Length: >= 2 } parts ? parts[0].QXToFloat() : float.MaxValue;
    }

    /// <summary>
    /// From far away only the names of those can be read whom the player has selected, and of bosses; their bars only nearby.
    /// </summary>
    private void ShowByDistance()
    {
        checkTitleShowCountTime = 0;
        if (!followTarget || DisplayMap.mTarget is not { Destroyed: false } me) return;
        var place = followTarget.LocalPosition;
        var away = DisplayMap.CalPointDistance(place.X, place.Z, me.GetTransformX(), me.GetTransformZ());
        var inReach = away <= nameX || player && Global.MonsterIsPig(mUniqueID);
        var near = inReach || player && player.ShowName_Hp;
        foreach (var line in (ReadOnlySpan<Node>)[name_go, otherName_go, coupleName_npcTaskStatus_go, topWidget_go]) line.SetActive(near);
        followName_lbl.Node.SetActive(near && followName_lbl.Text.Length > 0);
        hpProgress_sd.SetActive(inReach && isShowHp);
        // A lent title is for its bearer's eyes alone.
        title_go.SetActive(isShowTitle && (IsOwn || away <= titleX && ig!.mUsedTitles[0] != LentTitle));
        office_tex.Node.SetActive(isShowOffice && away <= nameX);
        RecalculateHeadInfoRect();
    }
}
