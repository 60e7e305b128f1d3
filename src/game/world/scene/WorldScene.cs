namespace Lantern;

/// <summary>The nodes that every map shares: camera, sun, places for people and things, and what these are copied from.</summary>
public static class WorldScene
{
    /// <summary>Everything but panels and the stage on which roles are made.</summary>
    private static readonly int Seen = Layers.Mask("Default", "Game", "Npc", "Map", "MapCollider", "BodyShadow", "Effect", "Footprint");

    /// <summary>Asleep until the start wakes it.</summary>
    public static Node Build()
    {
        var world = new Node("Game");
        world.SetActive(false);
        var scene = world.Add<GameMsgReceive>();
        world.Add<SkillCDManager>();
        world.Add<HookController>();
        world.Add<SkillEffect3DLoader>();
        world.Add<XmlDataParse>();
        world.Add<BodySounds>();
        scene.otherPlayerParent = new Node("Characters", world);
        scene.dropItemParent = new Node("Things", world);
        scene.otherPlayerPrefab = CharacterTemplate.Make<Player3D>("Character");
        scene.dropItemPrefab = Drop();
        scene.GameCamera = Eye(world);
        if (Resources.Has(Pools)) Resources.Load<Node>(Pools)!.Copy(world);
        AddPool(world, "SceneHeadNameItemPool", "sceneheadname");
        AddPool(world, "SceneHeadTalkItemPool", "sceneheadtalk");
        return world;
    }

    /// <summary>What hangs over heads is drawn, so its templates are panels.</summary>
    private static void AddPool(Node world, string name, string panel)
    {
        var pool = new Node(name, world).Add<ObjectPool>();
        (pool.PoolName, pool.prefabObjName, pool.mLimitCacheCount, pool.isEncrypt) = (name, panel, HeadsKept, false);
    }

    private const int HeadsKept = 40;
    private const string Pools = "GameController/Pools";

    private static Node Drop()
    {
        var node = Node.Template("Thing");
        var thing = node.Add<DisplayObjectItem>();
        (thing.objEffect3, thing.objEffect4, thing.objEffect5) = (Light("Purple"), Light("Orange"), Light("Red"));
        return node;

        Node Light(string name)
        {
            var light = Node.Template(name, node);
            light.SetActive(false);
            return light;
        }
    }

    private static Camera Eye(Node world)
    {
        var node = new Node("MainCamera", world) { Tag = "MainCamera" };
        var eye = node.Add<Camera>();
        (eye.CullingMask, eye.FieldOfView, eye.Enabled) = (Seen, 45, false);
        node.Add<CameraController>();
        node.Add<QXDragRota>();
        node.Add<CameraEffect>();
        node.Add<GreySight>().Enabled = false;
        Audio.Listener = node;
        var ground = node.Add<DisplayGround>();
        ground.mMapItem = new Node("Map", world);
        ground.mMapEffectParent = new Node("MapEffects", world);
        var sun = new Node("Sun", world).Add<SunShadow>();
        (sun.Viewer, sun.Enabled) = (eye, false);
        ground.Sun = sun;
        return eye;
    }
}
