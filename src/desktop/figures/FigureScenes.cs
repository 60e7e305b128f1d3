using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>What there is to see, by name.</summary>
internal static partial class FigureScenes
{
    public static readonly SortedDictionary<string, Func<FigureStrip, IEnumerable<float>>> All = new()
    {
        ["walk"] = Walk,
        ["combo"] = Combo,
        ["blessings"] = Blessings,
        ["death"] = Death,
        ["skills"] = Skills,
        ["struck"] = Struck,
        ["panel"] = OnPanel,
        ["ride"] = Ride,
        ["sit"] = Sit,
        ["swim"] = Swim,
        ["leap"] = Leap,
        ["fight"] = Fight,
        ["others"] = Others,
        ["gather"] = Gather,
        ["worn"] = Worn,
        ["auras"] = Auras,
        ["boat"] = Boat,
        ["call"] = Call,
        ["pillion"] = Pillion,
        ["follow"] = Follow,
        ["fly"] = Fly,
        ["monsters"] = Monsters,
        ["tether"] = Tether,
        ["hidden"] = Hidden,
        ["shadow"] = Shadow,
        ["spared"] = Spared,
        ["showcase"] = Showcase,
        ["signs"] = Signs,
        ["cards"] = Cards,
        ["finery"] = Finery,
        ["throng"] = Throng,
        ["relics"] = Relics,
        ["stable"] = Stable,
        ["bosses"] = Bosses,
    };

    private static Player3DMain Own => FigureStrip.Own;

    /// <summary>Starts, turns and stops.</summary>
    private static IEnumerable<float> Walk(FigureStrip strip)
    {
        strip.Eye = new Vector3(0, 3, -6.5f);
        yield return 0.1f;
        Own.MovePixel(Own.GetTransformX() - 2, Own.GetTransformZ());
        for (var i = 0; i < 5; i++) yield return 0.1f;
        Own.MovePixel(Own.GetTransformX(), Own.GetTransformZ() + 1.6f);
        for (var i = 0; i < 6; i++) yield return 0.1f;
    }

    /// <summary>The button pressed again and again.</summary>
    private static IEnumerable<float> Combo(FigureStrip strip)
    {
        for (var i = 0; i < 18; i++)
        {
            Own.PlayerAttackAndSkill(new UtilUseSkillParam
            {
                skillType = 1, buttontrigger = true, job = Own.mGhostJob, gender = Own.mGender,
                eff = new Eff { ownerID = Own.mParam }, angle = Own.GetAngleForServer(),
            });
            yield return 0.12f;
        }
    }

    /// <summary>What shows of them, and that it goes with them.</summary>
    private static IEnumerable<float> Blessings(FigureStrip strip)
    {
        var seen = JsonDB.buff_msgDBDict.Values.Where(row => row._effect_prefab is { Length: > 0 });
        foreach (var row in seen.OrderBy(row => row._id).ToArray())
        {
            Own.AddBuffEffect(row._id);
            yield return 0.7f;
            Own.RemoveBuffEffect(row._id);
        }
        yield return 0.1f;
    }

    private static IEnumerable<float> Death(FigureStrip strip)
    {
        Own.Die();
        for (var i = 0; i < 6; i++) yield return 0.2f;
        Own.Relive();
        for (var i = 0; i < 6; i++) yield return 0.1f;
    }

    private static IEnumerable<float> Skills(FigureStrip strip)
    {
        strip.Eye = new Vector3(3.4f, 3, 6);
        foreach (var skill in new[] { 5, 7, 8, 9, 11, 12 })
        {
            Own.ServerTold(skill);
            for (var i = 0; i < 3; i++) yield return 0.28f;
            strip.Wait(1);
        }
    }

    private static IEnumerable<float> Struck(FigureStrip strip)
    {
        strip.Panels = true;
        foreach (var flags in new[] { 0, 2, 32, 0x20000 })
        {
            Own.Injury();
            Own.playerTextManager.AddInjuryTextList(137, 0, false, flags, 502);
            for (var i = 0; i < 3; i++) yield return 0.12f;
            strip.Wait(0.5f);
        }
        Own.playerTextManager.AddHPChangeText(50);
        Own.playerTextManager.AddExpText(1200, 1, "E");
        for (var i = 0; i < 3; i++) yield return 0.2f;
    }

    private static IEnumerable<float> Sit(FigureStrip strip)
    {
        Own.BeginSitting();
        for (var i = 0; i < 6; i++) yield return 0.25f;
        Own.CanelSitting();
        for (var i = 0; i < 6; i++) yield return 0.15f;
    }

    /// <summary>By himself, against wolves.</summary>
    private static IEnumerable<float> Fight(FigureStrip strip)
    {
        (strip.Panels, strip.Eye) = (true, new Vector3(3.4f, 4.2f, -6.4f));
        strip.Say("/go mistfall 52 34", 4);
        MsgDispatch.SendMsg("hook", true, true);
        for (var i = 0; i < 24; i++) yield return 0.35f;
    }

    /// <summary>Somebody else, as the server's messages lead him.</summary>
    private static IEnumerable<float> Others(FigureStrip strip)
    {
        strip.Eye = new Vector3(3, 3, 5.5f);
        strip.Shown = DisplayMap.mLayerMid!.mObjs.OfType<Player3D>().First(one => one.mObjectType == InterGhost.GHOST_TYPE_PLAYER);
        for (var i = 0; i < 600 && !strip.Shown.IsWalking; i++) strip.Wait(0.1f);
        for (var i = 0; i < 18; i++) yield return 0.15f;
    }

    private static IEnumerable<float> Gather(FigureStrip strip)
    {
        Own.BeginCollect();
        for (var i = 0; i < 4; i++) yield return 0.3f;
        Own.EndCollect();
        for (var i = 0; i < 2; i++) yield return 0.2f;
    }

    /// <summary>What their models bring along, and the ends of a boss and of one that bursts.</summary>
    private static IEnumerable<float> Monsters(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(5, 3.6f, 5), 1.1f);
        foreach (var (i, (kind, marks)) in new[] { (20001, 8), (20008, 0), (20009, 1) }.Index())
        {
            var monster = strip.Shown = Guests.Monster(i, kind, 60, 58, marks);
            var blow = new Eff { ownerID = monster.mParam, paramX = 60, paramY = 62 };
            strip.Wait(2.2f);
            monster.ServerAttack(blow);
            for (var k = 0; k < 3; k++) yield return k == 0 ? 0.36f : 0.15f;
            if (monster.IsBoss())
            {
                strip.Wait(1);
                monster.mPlayer3DRenderComponent.SetBossEffectShow(true);
                monster.ServerMagic(blow);
                for (var k = 0; k < 5; k++) yield return 0.28f;
            }
            monster.Injury();
            yield return 0.3f;
            monster.Die();
            for (var k = 0; k < 2; k++) yield return 0.4f;
            if (monster.IsBoss())
            {
                monster.mPlayer3DRenderComponent.ShowBossGravestone();
                yield return 1;
            }
            monster.Node.SetActive(false);
        }
    }

    /// <summary>Tied to whoever caught him, wherever that one goes.</summary>
    private static IEnumerable<float> Tether(FigureStrip strip)
    {
        strip.Eye = new Vector3(0, 3, 7);
        var catcher = Guests.Player(3, Own.GetTransformX() + 2, Own.GetTransformZ());
        strip.Wait(0.5f);
        var caught = new Status { id = 1106, dura = 9, from_id = (int)catcher.mParam };
        strip.OnServer.Tell(new cNotifyStatusChange { srcID = Own.mParam, status = caught });
        catcher.Walk(0, Own.GetTransformX() - 2, Own.GetTransformZ() - 3);
        for (var i = 0; i < 6; i++) yield return 0.6f;
    }

    /// <summary>Names of skills and blessings: one at the side of the screen, one beside him.</summary>
    private static IEnumerable<float> Signs(FigureStrip strip)
    {
        (strip.Panels, strip.Whole) = (true, true);
        JsonDB.skill_fly_pictureDBDict[900] = new() { _name = "Sword Heart", _lableColors = ["FFF2C0", "FFB040"] };
        Own.playerTextManager.AddPaneSkillFlyPicture(new SkillBuffFlyPicture { nTypeId = 900 });
        Own.playerTextManager.AddCombatUISkillFlyPicture(new SkillBuffFlyPicture { nTypeId = 900 });
        Own.playerTextManager.AddExpText(1200, 1, "E");
        Own.playerTextManager.AddHPChangeText(50);
        for (var i = 0; i < 4; i++) yield return 0.25f;
    }

    /// <summary>Onto the ground before him.</summary>
    private static void ServerTold(this Player3D user, int skill)
    {
        var use = user.Using(skill);
        (use.eff!.emptyX, use.eff.emptyY) = (user.GetTransformX(), user.GetTransformZ() - 2);
        user.Body!.AttackOrSkill(use, null, (AniStateMachineEnum.AniStateSkillIndex)(skill % 100));
    }
}
