using FlowerSystem;
using LogicLibrary;

namespace Lantern;

/// <summary>
/// Flowers for somebody. A friend gets at once what the player has; whatever costs money or goes to a stranger is asked about, and
/// of many daisies how many he shall get.
/// </summary>
internal sealed record FlowerGift(flower_systemDB Flower, string Role, string Name, string Panel)
{
    private const int Daisies = 1;
    private const int Width = 550;

    /// <summary>With so many daisies the player chooses.</summary>
    public int Batch { get; init; } = 2;

    /// <summary>The captions of that choice, and how many each gives of those in the bag.</summary>
    public (string Left, Func<int, int> LeftCount, string Right, Func<int, int> RightCount) Choice { get; init; } =
        ("F_S_P_D_11378", held => held, "SongHua_UseOne", _ => 1);

    /// <summary>The tick box closes the panel below too.</summary>
    public bool TickCloses { get; init; }

    private static FlowerSystemPanelLogic Logic => ModelManager.Instance.Get<FlowerSystemPanelLogic>();

    private string FlowerText => My.Session.TryGetItemDesp(Flower._item_id)?._DB is { } row
        ? $"{EquipUtil.GetEffectLabelColor(row._quality)}{row._name}[-]"
        : Flower._name;

    public void Decide()
    {
        var isFriend = Logic.GetFriendStatus(Role.QXToInt64()) == FlowerLogic.Friend;
        if (isFriend && Flower._id == Daisies && Holds(Batch)) AskHowMany();
        else if (!Logic.isPopWindow || isFriend && Holds(1)) Give(1);
        else if (isFriend) Ask("TIP_FLOWER_BUY_FRIEND_ITEM", Price());
        else if (Holds(1)) Ask("TIP_FLOWER_BUY_NOT_FRIEND_ITEM", []);
        else Ask("TIP_FLOWER_BUY_NOT_FRIEND_NOT_ITEM", Price());
    }

    private bool Holds(int count) => CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(Flower._item_id, count, false, false);

    private object[] Price()
    {
        var (money, amount) = FlowerPrice.Of(Flower);
        return [amount, JsonDB.Get_itemdefDB(money)?._name ?? ""];
    }

    private void Give(int count)
    {
        UIManager.GetInstance().Close(Panel);
        FlowerSystemPanelView.lastRoleId = Role;
        ToServer.flower.GiveFlowers(new C_S_ClickGiveButton { nFlowerType = Flower._id, strTargetRoleId = Role, nNum = count });
    }

    private void AskHowMany()
    {
        var held = InterItemDef.GetItemNumInBag(Flower._item_id);
        if (held < 1) return;
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("TIP_FLOWER_BATCHUSEITEM", held, FlowerText), Width = Width,
            LButtonFont = Global.GetTip(Choice.Left), LBtnIconType = 1, LCallBack = () => Give(Choice.LeftCount(held)),
            RButtonFont = Global.GetTip(Choice.Right), RCallBack = () => Give(Choice.RightCount(held)),
        });
    }

    private void Ask(string question, object[] price) => Confirm.Show(new TipParam
    {
        Text = Global.GetTip(question, [.. price, FlowerText, StringHelper.GetShortName(Name) ?? ""]), Width = Width,
        GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
        RCallBack = () => Give(1),
        GCallBack = TickCloses ? _ => UIManager.GetInstance().Close(Panel) : null,
    }, ticked => Logic.isPopWindow = !ticked);
}
