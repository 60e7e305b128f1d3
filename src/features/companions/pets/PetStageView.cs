namespace Lantern;

/// <summary>The chosen house pet: its figure, stars and power, what activates it, and the button for its state.</summary>
public sealed partial class PetStageView : Component
{
    /// <summary>Four legs look best from the side.</summary>
    internal const float Turn = 212;

    private const int Models = 1319;
    private const int StarsInARow = 5;
    private const string NoStar = "img_xingyinying";

    /// <summary>Each full row of stars begins anew in the next colour.</summary>
    private static readonly string[] StarColours = ["img_xing1", "img_xingzise", "img_xingchengse", "img_xinghongse"];

    private UI3DModel? ui3DModel;

    public int showModelId;

    public static void ShowStars(Node row, int stars)
    {
        var colour = StarColours[Math.Clamp((stars - 1) / StarsInARow, 0, StarColours.Length - 1)];
        foreach (var (i, star) in row.Children.Index())
        {
            star.Get<Sprite>()!.SpriteName = stars % StarsInARow == 0 || i < stars % StarsInARow ? colour : NoStar;
        }
    }

    public void Show(UtilPetParam pet)
    {
        name_lbl.Text = pet.db?._name ?? "";
        ShowModel(pet.db?._m_id ?? 0);
        ShowStars(star_tf, pet.starNum);
        base_go.SetActive(!pet.IsOwned);
        if (pet.IsOwned) return;
        ItemCell.Show(icon_tf, pet.activeItemId);
        SetBar(pet);
    }

    public void ShowModel(int model)
    {
        if (model == 0 || model == showModelId) return;
        showModelId = model;
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = Models, instanceID = model, scale = 1, centerSprite = model_tf.Get<Sprite>(), _modelRotate = new(0, Turn, 0),
        });
    }

    /// <summary>How much the player has of what activates it.</summary>
    public void SetBar(UtilPetParam pet)
    {
        var have = InterItemDef.GetItemNumInBag(pet.activeItemId);
        numBar_lbl.Text = $"{have}/{pet.needNum}";
        numBar_spr.FillAmount = pet.needNum > 0 ? (float)have / pet.needNum : 1;
    }

    public void ShowButton(UtilPetParam pet, bool haveFight)
    {
        var asleep = !pet.IsOwned && pet.IsActive == 0;
        mBtn_lbl.Text = Global.GetTip(!pet.IsOwned ? "L_C_S_P_7" : pet.IsInBattle ? "BTN_TYPE_8" : "BTN_TYPE_7");
        Global.SetGrey(mBtn_go.Get<Sprite>(), mBtn_lbl, asleep);
        mBtnRp_go.SetActive(pet.IsOwned ? !pet.IsInBattle && !haveFight : !asleep);
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_tf);
        ui3DModel.OrNull()?.SetRotateStatus(true);
    }
}
