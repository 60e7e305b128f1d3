using CardSystem;
using DataLibrary;

namespace Lantern;

/// <summary>A kind of journey: one card, sometimes free, or several.</summary>
public sealed partial class cardPlayItemView : Component
{
    public const int Single = 1, Several = 2;

    /// <summary>Where each kind leads, and whom one meets there.</summary>
    private static readonly (string Scene, string[] Faces)[] Sights =
    [
        ("scene-autumn", ["companion-33001", "companion-33003", "companion-33011"]),
        ("scene-hall", ["companion-33006", "companion-33014", "companion-33007"]),
    ];

    public List<TexturePicture> faces = [];
    public DrawOfferView single = null!;
    public DrawOfferView several = null!;

    public JhTrainInfo? Info;
    public card_jhTrainDB? DB;

    public bool IsFree => single.IsFree;

    public void SetInfo(JhTrainInfo info)
    {
        var isNew = Info?.tp != info.tp;
        (Info, DB) = (info, JsonDB.Get_card_jhTrainDB(info.tp));
        if (DB is null) LoggerHelper.Info("card_jhTrain不存在key   " + info.tp);
        else
        {
            Price(single, DB._single_cost_item, "P&C_T_P&2");
            Price(several, DB._mul_cost_item, "CARDS_TEN");
        }
        single.SetFree(info.remainFreeNum, info.remainFreeNum > 0 ? info.freeCD : 0);
        if (isNew) ShowSight();
    }

    protected override void OnCreate()
    {
        single.OnDraw(() => Go(Single));
        several.OnDraw(() => Go(Several));
    }

    private static void Price(DrawOfferView offer, string cost, string caption)
    {
        var (item, count) = CellPair.Of(cost);
        offer.SetPrice(Global.GetTip(caption), item, count);
    }

    private void Go(int kind) => ModelManager.Instance.Get<CardSystemViewData>().Send_CardTravelPlay(Info!.tp, kind);

    private void ShowSight()
    {
        title_lbl.Text = Global.GetTip($"CARDS_TRAVEL_{Info!.tp}");
        desc_lbl.Text = Global.GetTip($"CARDS_TRAVEL_SAYS_{Info.tp}");
        var (scene, people) = Sights[Math.Clamp(Info.tp - 1, 0, Sights.Length - 1)];
        CommonTexture.Change(scene_tex, scene);
        foreach (var (face, name) in faces.Zip(people))
        {
            UITextureManager.Instance.LoadTexture(
                new UITextureParam(face.Node) { texturePath = AssetsManager.data_GoodIconPath + name, texture = face }, true);
        }
    }
}
