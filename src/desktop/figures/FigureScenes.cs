using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>What there is to see, by name.</summary>
internal static class FigureScenes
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
        ["cards"] = Cards,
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
                skillType = 1, buttontrigger = true, job = Own.mGhostJob, gender = Own.mGender, eff = new Eff { ownerID = Own.mParam }, angle = Own.GetAngleForServer(),
            });
            yield return 0.12f;
        }
    }

    /// <summary>What shows of them, and that it goes with them.</summary>
    private static IEnumerable<float> Blessings(FigureStrip strip)
    {
        foreach (var row in JsonDB.buff_msgDBDict.Values.Where(row => row._effect_prefab is { Length: > 0 }).OrderBy(row => row._id).ToArray())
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

    private static IEnumerable<float> OnPanel(FigureStrip strip)
    {
        strip.Panels = true;
        var panel = new Node("panel", Ui.Root) { Layer = Ui.Layer };
        panel.Add<Panel>();
        var picture = new Node("place", panel) { Layer = Ui.Layer, LocalPosition = new Vector3(0, -220, 0) }.Add<Sprite>();
        (picture.Atlas, picture.SpriteName, picture.Width, picture.Height) = (SpriteAtlas.Common, "strip", 300, 60);
        var model = UI3DModelMgr.Pool(picture.Node)!;
        foreach (var (job, gender, pose) in new[] { (100, 201, 0), (101, 200, 4), (102, 201, 2), (103, 200, 5) })
        {
            model.LoadClothModel(new PlayerSculptParam { clothID = -1, job = job, gender = gender, _defaultAni = pose, centerSprite = picture, lWeaponID = -1, pos = default });
            for (var i = 0; i < 3; i++) yield return 0.5f;
        }
    }

    private static IEnumerable<float> Ride(FigureStrip strip)
    {
        strip.Eye = new Vector3(3.8f, 2.4f, 4.6f);
        strip.Height = 1.3f;
        strip.Say("/level 5");
        Own.Record!.mPlayerSystem[Player3DLoadRenderComponent.Mount] = 36001;
        Own.Dress(Player3DLoadRenderComponent.Mount, 36001);
        for (var i = 0; i < 3; i++) yield return 0.2f;
        Own.MovePixel(Own.GetTransformX() + 6, Own.GetTransformZ() + 6);
        for (var i = 0; i < 6; i++) yield return 0.13f;
        Own.StopMove();
        Own.DownMount3D();
        for (var i = 0; i < 3; i++) yield return 0.2f;
    }

    private static IEnumerable<float> Sit(FigureStrip strip)
    {
        Own.BeginSitting();
        for (var i = 0; i < 6; i++) yield return 0.25f;
        Own.CanelSitting();
        for (var i = 0; i < 6; i++) yield return 0.15f;
    }

    private static IEnumerable<float> Swim(FigureStrip strip)
    {
        strip.Eye = new Vector3(3, 3, 4);
        strip.Say("/go mistfall 68 84", 4);
        Own.MovePixel(78, 82);
        for (var i = 0; i < 9; i++) yield return 0.35f;
        Own.StopMove();
        for (var i = 0; i < 3; i++) yield return 0.35f;
    }

    /// <summary>Over the lake in two bounds, and on to where he was going.</summary>
    private static IEnumerable<float> Leap(FigureStrip strip)
    {
        strip.Eye = new Vector3(-3, 3.5f, -7.5f);
        strip.Say("/go mistfall 63 92", 4);
        Own.MovePixel(66, 92);
        for (var i = 0; i < 24; i++) yield return 0.16f;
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
        strip.Shown = DisplayMap.mLayerMid!.mObjs.OfType<Player3D>().First(one => one.mObjectType == InterMsg.InterGhost.GHOST_TYPE_PLAYER);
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

    /// <summary>Wings and cloaks from behind, and who goes along; at rest and on the way.</summary>
    private static IEnumerable<float> Worn(FigureStrip strip)
    {
        strip.Eye = new Vector3(-1.8f, 2.4f, -4.4f);
        Own.Dress(Player3DLoadRenderComponent.HousePet, 35001);
        Own.Dress(Player3DLoadRenderComponent.Treasure, 39001);
        foreach (var (slot, id) in new[]
        {
            (Player3DLoadRenderComponent.Wing, 37001), (Player3DLoadRenderComponent.Wing, 37002), (Player3DLoadRenderComponent.Wing, 37003),
            (Player3DLoadRenderComponent.Cloak, 38001), (Player3DLoadRenderComponent.Cloak, 38002),
        })
        {
            Own.Dress(Player3DLoadRenderComponent.Wing, -1);
            Own.Dress(Player3DLoadRenderComponent.Cloak, -1);
            Own.Dress(slot, id);
            Own.StopMove();
            for (var i = 0; i < 2; i++)
            {
                Own.Turn3D(i * 180);
                yield return 0.9f;
            }
            Own.MovePixel(Own.GetTransformX(), Own.GetTransformZ() + 5);
            for (var i = 0; i < 4; i++) yield return 0.3f;
        }
    }

    /// <summary>Pictures of the effect sheet around him: one after another, a single one, and one that turns and grows.</summary>
    private static IEnumerable<float> Cards(FigureStrip strip)
    {
        Card(-1, 2, card =>
        {
            var pictures = card.Add<AnimationSpriteSheet>();
            (pictures.m_uvX, pictures.m_uvY, pictures.m_FPS) = (6, 4, 4);
        });
        Card(0, 2.2f, card =>
        {
            var picture = card.Add<UVTranslaterColor>();
            (picture._tileX, picture._tileY, picture._skipFrame, picture._vertexColor) = (6, 4, 20, new Colour(1, 0.8f, 0.3f));
        });
        Card(1, 2, card =>
        {
            var picture = card.Add<UVTranslater>();
            (picture._tileX, picture._tileY, picture._skipFrame) = (6, 4, 12);
            card.Add<EffectFunctionRotate>().toRotation = new Vector3(0, 0, 180);
            card.Add<EffectFunctionScale>().toScale = new Vector3(1.6f);
        });
        for (var i = 0; i < 6; i++) yield return 0.25f;
    }

    private static void Card(float right, float up, Action<Node> fill)
    {
        var node = new Node("card", Own.Node) { LocalPosition = new Vector3(right, up, 0), Layer = Own.Node.Layer };
        node.SetActive(false);
        node.Add<Card>().SharedMaterial = EffectMaterials.Light;
        fill(node);
        node.SetActive(true);
    }

    /// <summary>As if the server had said that somebody uses it.</summary>
    private static void ServerTold(this Player3D user, int skill) => user.Body!.AttackOrSkill(new UtilUseSkillParam
    {
        isReq = false, skillType = skill, job = user.mGhostJob, gender = user.mGender, eff = new Eff { ownerID = user.mParam, emptyX = user.GetTransformX(), emptyY = user.GetTransformZ() - 2 },
    }, null, (AniStateMachineEnum.AniStateSkillIndex)(skill % 100));
}
