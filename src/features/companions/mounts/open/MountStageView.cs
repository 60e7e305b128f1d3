using System.Numerics;

namespace Lantern;

/// <summary>A mount on its stage, with its name, its grade and the five things that it wears.</summary>
public abstract partial class MountStageView : Component
{
    protected const int OfMount = 2;
    private const int SuitDepth = 1000;
    private const int Presenting = 4;

    /// <summary>A little towards the player.</summary>
    private static readonly Vector3 Turned = new(0, 122, 0);

    public List<Sprite> bgList = [];
    public List<Sprite> defaultIconList = [];
    public List<Node> addList = [];
    public List<Node> betterList = [];
    public List<Node> equipRpList = [];

    /// <summary>The cell in each place that has had something.</summary>
    public readonly Dictionary<int, PubItemView> itemDic = [];
    public int showModelId;
    public UI3DModel? ui3DModel;

    /// <summary>The settings that say how models stand.</summary>
    protected abstract int SystemId { get; }

    /// <summary>Whose suits the buttons show.</summary>
    protected abstract object SuitOwner { get; }

    public void SetLv(int num)
    {
        gradeWord_lbl.Text = Global.GetTip("p_10181").Trim();
        grade_lbl.Text = num.ToString();
    }

    public void QualityClick() => UIManager.GetInstance().Open("qualitysuitpanel", SuitOwner, SuitDepth, suit_tf);

    public void StarClick() => UIManager.GetInstance().Open("hardensuitpanel", SuitOwner, SuitDepth, suit_tf);

    /// <summary>Puts something on; only the owner can.</summary>
    public virtual void DressEquip(Node go)
    {
    }

    public virtual void ClickEquipEmpty()
    {
    }

    protected void Show(int model)
    {
        if (model == 0 || !ui3DModel) return;
        showModelId = model;
        ui3DModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = SystemId, instanceID = model, centerSprite = model_spr,
            scale = 0.6f, _modelRotate = Turned, _defaultAni = Presenting,
        });
    }

    protected void Place(PubMountShowParam param)
    {
        if (param.pos == 0) (Node.LocalPosition, Node.LocalScale) = (Vector3.Zero, Vector3.One);
        CommonTexture.Change(scene_tex, param.scene);
    }

    /// <summary>How a worn piece is shown.</summary>
    protected static UtilItemParam Worn(InterItem piece) => new()
    {
        mItem = piece, mTypeID = piece.mTypeID, UIType = UtilPubItemUIType.HorseSystem, IsShowDressFlag = false, ShowHardenLvEffect = true,
    };

    /// <summary>What is worn in a place; the picture of the place is left to whoever knows whether something would fit.</summary>
    protected void ShowPiece(int slot, UtilItemParam? piece)
    {
        bgList[slot].SpriteName = piece is null ? "img_wupinlan1" : "img_wupinlan6";
        defaultIconList[slot].Node.SetActive(piece is null);
        if (piece is null) itemDic.GetValueOrDefault(slot).OrNull()?.Node.SetActive(false);
        else if (ItemCell.Show(bgList[slot].Node, piece) is { } cell) itemDic[slot] = cell;
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < EquipUtil.horseEquipPos.Length; i++)
        {
            Icon.Set(defaultIconList[i], Global.GetEquipPosDefaultSpriteName(EquipUtil.horseEquipPos[i]));
        }
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        ui3DModel.OrNull()?.SetRotateStatus(true);
    }
}
