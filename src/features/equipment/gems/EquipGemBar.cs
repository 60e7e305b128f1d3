namespace Lantern;

/// <summary>The gems of one worn place as four small pictures, the player's own or those of somebody he looks at.</summary>
public sealed partial class EquipGemBar : Component
{
    private const int Myself = -10;

    public int position;
    public bool isOtherPlayer;

    private int targetID = Myself;

    public sealed record GetDespParam(TexturePicture? texture, Sprite? spriteEffect);

    public static string GetEffect(int quality) =>
        quality switch { 1 => "Blue3", 2 => "Purple3", 3 => "Yellow3", 4 => "Orange3", 5 => "Red3", _ => "" };

    public static void SetItemEffect(Sprite sprite, int quality)
    {
        (sprite.Atlas, sprite.SpriteName) = (UIMsgReceive.ItemEffects, GetEffect(quality));
        sprite.Node.SetActive(GetEffect(quality).Length > 0);
    }

    public void SetTargetID(int targetID)
    {
        this.targetID = targetID;
        Init(position);
    }

    public void Init(int position)
    {
        ClearData();
        var gems = targetID == Myself ? EquipUtil.GetEquipGemInfo(position) : EquipUtil.GetEquipGemInfo(position, targetID);
        foreach (var (gem, texture, effect) in gems.mGemItemIdList.Zip(textures, spriteEffects))
        {
            EquipUtil.GetDesp(gem, OnGetDesp, new GetDespParam(texture, effect));
        }
    }

    public void ClearData()
    {
        spriteEffects.ForEach(sprite => sprite.Node.SetActive(false));
        textures.ForEach(texture => texture.Node.SetActive(false));
    }

    public void OnGetDesp(InterItemDef itemDef, object? param)
    {
        if (itemDef.DB is not { } gem || param is not GetDespParam(var texture, var effect)) return;
        if (effect) SetItemEffect(effect, gem._quality);
        if (!texture) return;
        texture.Node.SetActive(true);
        var path = AssetsManager.data_GoodIconPath + gem._icon_id;
        UITextureManager.Instance.LoadTexture(new(Node) { texture = texture, texturePath = path }, true);
    }

    protected override void OnCreate() => ClearData();

    protected override void OnFirstFrame()
    {
        if (!isOtherPlayer) Init(position);
    }
}
