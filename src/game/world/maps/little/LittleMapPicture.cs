using System.Numerics;

namespace Lantern;

/// <summary>The ground around the player, seen from above, with whoever is near.</summary>
public sealed partial class LittleMapPicture : Component
{
    /// <summary>Metres from the left edge to the right one.</summary>
    private const float Seen = 56;

    private string shown = "";
    private MapScale? scale;
    private List<InterMapConn> exits = [];

    /// <summary>When everybody has moved.</summary>
    protected override void OnLateUpdate()
    {
        var map = Global.GetMapID();
        if (map != shown) Load(map);
        var used = 0;
        var hasPicture = ground_tex.MainTexture is not null;
        if (hasPicture && scale is { } known && DisplayMap.mTarget is { Destroyed: false } player) used = Show(known, player);
        else player_tf.SetActive(false);
        for (var i = used; i < dots.Count; i++) dots[i].Node.SetActive(false);
    }

    /// <summary>Answers how many dots it needed.</summary>
    private int Show(MapScale known, Player3DMain player)
    {
        var size = new Vector2(ground_tex.Width, ground_tex.Height);
        var window = size / size.X * Seen / (known.Ground + 2 * known.Margin);
        var at = ShareOf(known, player.GetTransformX(), player.GetTransformZ());
        var middle = Vector2.Min(Vector2.Max(at, window / 2), Vector2.One - window / 2);
        var corner = middle - window / 2;
        ground_tex.Uv = new Vector4(corner.X, corner.Y, corner.X + window.X, corner.Y + window.Y);
        player_tf.SetActive(true);
        player_tf.LocalPosition = PlaceOf(at);
        player_tf.LocalAngles = new Vector3(0, 0, 180 - player.GetAngleForClient());
        var count = 0;
        foreach (var exit in exits) Dot(exit.mFromX, exit.mFromY, "img_dt_csd", 18);
        if (DisplayMap.mLayerMid is not { } layer) return count;
        foreach (var one in layer.mObjs)
        {
            if (!one || one == player || one.isDie) continue;
            if (Look(one.mObjectType) is { } look) Dot(one.GetTransformX(), one.GetTransformZ(), look, 10);
        }
        return count;

        Vector3 PlaceOf(Vector2 share) => new((share - middle) / window * size * new Vector2(1, -1), 0);

        void Dot(float x, float z, string look, int width)
        {
            var place = PlaceOf(ShareOf(known, x, z));
            if (count == dots.Count || MathF.Abs(place.X) > (size.X - width) / 2 || MathF.Abs(place.Y) > (size.Y - width) / 2) return;
            var dot = dots[count++];
            dot.Node.SetActive(true);
            (dot.SpriteName, dot.Width, dot.Height, dot.Node.LocalPosition) = (look, width, width, place);
        }
    }

    private static string? Look(int kind) => kind switch
    {
        InterGhost.GHOST_TYPE_NPC => "img_huang",
        InterGhost.GHOST_TYPE_MONSTER => "img_hong",
        InterGhost.GHOST_TYPE_PLAYER => "img_lu",
        _ => null,
    };

    /// <summary>0 to 1 from the upper left corner.</summary>
    private static Vector2 ShareOf(MapScale scale, float x, float z)
    {
        var place = scale.ToPicture(Vector2.One, x, z);
        return place with { Y = -place.Y };
    }

    private void Load(string map)
    {
        shown = map;
        scale = MapScale.Of(map);
        exits = UtilGameHelper.GetMapConn(map);
        UITextureManager.Instance.ClearTexture(ground_tex);
        if (scale is null || JsonDB.Get_mapinfoDB(map) is not { _map_pic_name.Length: > 0 } row) return;
        var path = AssetsManager.data_mmPath + row._map_pic_name;
        UITextureManager.Instance.LoadTexture(new UITextureParam(ground_tex.Node) { texture = ground_tex, texturePath = path }, true);
    }
}
