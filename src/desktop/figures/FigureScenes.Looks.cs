using System.Numerics;
using Lantern.Engine;

namespace Lantern;

// What somebody wears, and how he is drawn.
internal static partial class FigureScenes
{
    /// <summary>Wings and cloaks from behind, and who goes along; at rest and on the way.</summary>
    private static IEnumerable<float> Worn(FigureStrip strip)
    {
        strip.Eye = new Vector3(-1.8f, 2.4f, -4.4f);
        Setting3DStatic.hideOtherAttendants = false;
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

    /// <summary>Halos, soul rings, god power, forged gear, dragon, soul bone and banner, each from two sides.</summary>
    private static IEnumerable<float> Auras(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(1.6f, 2.5f, 4.2f), 1.2f);
        Setting3DStatic.hideOtherAttendants = false;
        var looks = Own.mPlayer3DRenderComponent;
        Action<bool> Look(int system, int model) => on => strip.Say($"/wear {system} {(on ? model : 0)}");
        Action<bool>[] all =
        [
            Look(Player3DLoadRenderComponent.Halo, 34001),
            Look(Player3DLoadRenderComponent.Halo, 34002),
            Look(Player3DLoadRenderComponent.SoulRing, 34101),
            Look(Player3DLoadRenderComponent.GodPower, 34301),
            Look(Player3DLoadRenderComponent.EquipHarden, 34401),
            Look(Player3DLoadRenderComponent.RaisedDragon, 34501),
            on => looks.DressHunGu(on ? 34201 : 0),
            on => (on ? (Action<int>)Own.AddBuffEffect : Own.RemoveBuffEffect)(100015),
        ];
        foreach (var wear in all)
        {
            wear(true);
            for (var i = 0; i < 2; i++)
            {
                Own.Turn3D(180 + i * 130);
                yield return 1.5f;
            }
            wear(false);
        }
        yield return 0.5f;
    }

    /// <summary>With room for three others, for one, for none and for all: a light stands for who has no figure.</summary>
    private static IEnumerable<float> Hidden(FigureStrip strip)
    {
        strip.Eye = new Vector3(0, 3, 8);
        for (var i = 0; i < 4; i++)
        {
            var other = Guests.Player(i, Own.GetTransformX() - 2.1f + i * 1.4f, Own.GetTransformZ() + 1);
            other.Dress(Player3DLoadRenderComponent.Wing, 37001);
        }
        foreach (var room in new[] { 15, 3, 1, 0, 15 })
        {
            Setting3DStatic.showPlayerNumber = room;
            MsgDispatch.SendMsg(LocalMsgType.SETTING_PLAYER_ACTIVE);
            yield return 0.6f;
        }
    }

    /// <summary>By the sun, at low quality by a lamp of his own, and by the sun again.</summary>
    private static IEnumerable<float> Shadow(FigureStrip strip)
    {
        strip.Eye = new Vector3(1, 5, 6);
        var before = Setting3DStatic.mQualityLevel;
        foreach (var quality in new[] { 3, 1, before })
        {
            Setting3DStatic.mQualityLevel = quality;
            yield return 0.2f;
        }
    }

    /// <summary>In a grey world, one who keeps his colours for a while.</summary>
    private static IEnumerable<float> Spared(FigureStrip strip)
    {
        strip.Panels = true;
        CameraManager.MainCamera!.Node.Get<GreySight>()!.Enabled = true;
        yield return 0.2f;
        var again = Own.Node.Add<RenderAfterPostEffect>();
        again.StartRender(CameraManager.MainCamera);
        yield return 0.2f;
        again.EndRender();
        yield return 0.2f;
    }

    private static IEnumerable<float> OnPanel(FigureStrip strip)
    {
        var (picture, model) = Stage(strip);
        foreach (var (job, gender, pose) in new[] { (100, 201, 0), (101, 200, 4), (102, 201, 2), (103, 200, 5) })
        {
            model.LoadClothModel(new PlayerSculptParam
            {
                centerSprite = picture, pos = default, job = job, gender = gender, clothID = -1, lWeaponID = -1, _defaultAni = pose,
            });
            for (var i = 0; i < 3; i++) yield return 0.5f;
        }
    }

    /// <summary>On a panel with all that can be worn, on a horse and off it, turned by hand; then models that are nobody.</summary>
    private static IEnumerable<float> Showcase(FigureStrip strip)
    {
        var (picture, model) = Stage(strip);
        PlayerSculptParam Wish() => new()
        {
            centerSprite = picture, pos = default, scale = 0.75f, _modelRotate = new Vector3(-8, 150, 0),
            job = 101, gender = 201, clothID = -1,
        };
        Action<PlayerSculptParam>[] changes =
        [
            wish => (wish.wingID, wish.haloID) = (37002, 34002),
            wish => (wish.cloakId, wish.hunHuanId, wish.hunGuId) = (38001, 34101, 34201),
            wish => (wish.RaiseDragon, wish.hardenSuitEffectId) = (34501, 34401),
            wish => wish.mountID = 36001,
            wish => wish.lWeaponID = -1000,
        ];
        foreach (var change in changes)
        {
            var wish = Wish();
            change(wish);
            model.LoadClothModel(wish);
            yield return 1;
        }
        model.Turn(200);
        yield return 0.2f;
        foreach (var id in new[] { 36001, 37003, 35001, 31005, 50002 })
        {
            var wish = Wish();
            (wish.instanceID, wish.job) = (id, id == 50002 ? 103 : 0);
            model.LoadOtherModel(wish);
            yield return 1;
        }
        picture.Node.Add<RoleModeChangeData>();
        strip.Say("/wear 100 37001");
        yield return 1;
    }

    /// <summary>A picture to stand on, before a dark wall.</summary>
    private static (Sprite Picture, UI3DModel Model) Stage(FigureStrip strip)
    {
        strip.Panels = true;
        CameraManager.MainCamera!.CullingMask = 0;
        var panel = new Node("panel", Ui.Root) { Layer = Ui.Layer };
        panel.Add<Panel>().Depth = 100;
        var picture = new Node("place", panel) { Layer = Ui.Layer, LocalPosition = new Vector3(0, -220, 0) }.Add<Sprite>();
        (picture.Atlas, picture.SpriteName, picture.Width, picture.Height) = (SpriteAtlas.Common, "strip", 300, 60);
        return (picture, UI3DModelMgr.Pool(picture.Node)!);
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
}
