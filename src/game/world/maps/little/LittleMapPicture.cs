using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The ground around the player, seen from above, with whoever is near.</summary>
public sealed partial class LittleMapPicture : Component
{
    /// <summary>Metres from the left edge to the right one.</summary>
    private const float Seen = 56;
    private const float Period = 0.1f;
    private const int MostDots = 30;

    private readonly List<Sprite> dots = [];
    private string shown = "";
    private MapScale? scale;
    private float due;

    protected override void OnUpdate()
    {
        due -= Clock.Delta;
        if (due > 0) return;
        due = Period;
        Refresh();
    }

    public void Refresh()
    {
        var map = Global.GetMapID();
        if (map != shown) Load(map);
        if (scale is { } known && ground_tex.MainTexture is not null && DisplayMap.mTarget is { Destroyed: false } player) Show(known, player);
        else
        {
            player_spr.Node.SetActive(false);
            dots.ForEach(dot => dot.Node.SetActive(false));
        }
    }

    private void Show(MapScale known, Player3DMain player)
    {
        var size = new Vector2(ground_tex.Width, ground_tex.Height);
        // One unit of a picture of this size is one share of the whole.
        var share = Seen / (known.Ground.X + 2 * known.Margin.X);
        var window = new Vector2(share, share * size.Y / size.X);
        var at = ShareOf(known, player.GetTransformX(), player.GetTransformZ());
        var middle = Vector2.Clamp(at, window / 2, Vector2.One - window / 2);
        var corner = middle - window / 2;
        ground_tex.Uv = new Vector4(corner.X, corner.Y, corner.X + window.X, corner.Y + window.Y);
        player_spr.Node.SetActive(true);
        Put(player_spr, at);
        player_spr.Node.LocalAngles = new Vector3(0, 0, 180 - player.GetAngleForClient());
        ShowOthers();

        void Put(Sprite mark, Vector2 place)
        {
            var away = (place - middle) / window * size;
            mark.Node.LocalPosition = new Vector3(away.X, -away.Y, 0);
        }

        void ShowOthers()
        {
            var count = 0;
            foreach (var one in DisplayMap.mLayerMid?.mObjs ?? [])
            {
                if (count == MostDots) break;
                if (!one || one == player || one.isDie || Look(one.mObjectType) is not { } look) continue;
                var place = ShareOf(known, one.GetTransformX(), one.GetTransformZ());
                if (Vector2.Abs(place - middle) is var off && (off.X > window.X / 2 || off.Y > window.Y / 2)) continue;
                if (count == dots.Count) dots.Add(dot_spr.Node.Copy(dot_spr.Node.Parent!).Need<Sprite>());
                var dot = dots[count++];
                dot.Node.SetActive(true);
                dot.SpriteName = look;
                Put(dot, place);
            }
            for (var i = count; i < dots.Count; i++) dots[i].Node.SetActive(false);
        }
    }

    private static string? Look(int kind) => kind switch
    {
        InterGhost.GHOST_TYPE_NPC => "img_huang",
        InterGhost.GHOST_TYPE_MONSTER => "img_hong",
        InterGhost.GHOST_TYPE_PLAYER => "img_wf_lan",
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
        UITextureManager.Instance.ClearTexture(ground_tex);
        if (scale is null || JsonDB.Get_mapinfoDB(map) is not { _map_pic_name.Length: > 0 } row) return;
        UITextureManager.Instance.LoadTexture(new UITextureParam(ground_tex.Node) { texture = ground_tex, texturePath = AssetsManager.data_mmPath + row._map_pic_name }, true);
    }
}
