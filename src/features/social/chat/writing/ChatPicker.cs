namespace Lantern;

/// <summary>Faces and things to put into a line. Its cells post what they stand for to the panel that owns it.</summary>
public sealed partial class ChatPicker : Component
{
    private static readonly Func<int, bool>[] Filters =
        [_ => true, InterItemDef.IsEquip, InterItemDef.IsGemStone, type => !InterItemDef.IsEquip(type) && !InterItemDef.IsGemStone(type)];

    private static readonly string[] FilterNames = ["全部", "装备", "宝石", "其他"];

    public ChatOwner Owner { get; set; }

    public Action? PositionWanted { get; set; }

    public bool IsShown => Node.ActiveSelf;

    public void SmilePanel()
    {
        Node.SetActive(!IsShown);
        if (!IsShown) return;
        packet_go.SetActive(SystemOpenUtil.Exists(Functions.RedPackets));
        ChangeSmalieType("0");
    }

    public void CloseSmilePanel() => Node.SetActive(false);

    public void ChangeSmalieType(string type)
    {
        if (type == "2")
        {
            SystemOpenUtil.OpenPanel(Functions.RedPackets);
            // Whoever is refused writes on, but nobody does under the window.
            if (InputField.Focused is { } line) line.IsSelected = !SystemOpenUtil.CheckUIDOpen($"{Functions.RedPackets}");
        }
        if (type == "3") Global.Alert("Function_OpenTip", true);
        if (type is not ("0" or "1")) return;
        Light(Smile_Button_Effect, type.QXToInt());
        biaoQingPanelObj.SetActive(type == "0");
        mBeiBaoBg.SetActive(type == "1");
        if (type == "0") CreateBiaoQingItem();
        else ChangeBagItemType(0);
    }

    public void CreateBiaoQingItem()
    {
        ChatBiaoQingItemData.Fill(mBiaoQingItemParent, mBiaoQingItem, ChatBiaoQingItemData.All, Owner);
        CreatRecentlyUsedBiaoQing();
    }

    public void CreatRecentlyUsedBiaoQing() => ChatBiaoQingItemData.Fill(zuiJinBiaoQing_grid, mBiaoQingItem, ChatWriter.Recent, Owner);

    public void ChangeBagItemType(int filter)
    {
        LoggerHelper.Debug($"{(Owner == ChatOwner.Friends ? "" : "主界面聊天==")}切换背包物品类型=={FilterNames[filter]}");
        Light(Bag_Button_Effect, filter);
        CreateBag(filter);
        bag_sv.ResetPosition();
    }

    public void CreateBag(int filter)
    {
        var items = My.Session.BagItemDic.Values.Where(item => Filters[filter](item.mTypeID) && item.DB is not null).ToList();
        Rows.Fill<ChatBagItemData, InterItem>(mBagParent, mBagItem, items, (cell, item) => cell.Show(item, Owner));
        empty_go.SetActive(items.Count == 0);
    }

    protected override void OnCreate()
    {
        this.Listen("ChatBag_PageUp", () => bag_sv.Scroll(bag_sv.Panel.Area.Height));
        this.Listen("ChatBag_PageDown", () => bag_sv.Scroll(-bag_sv.Panel.Area.Height));
    }

    private void SendGPSPos() => PositionWanted?.Invoke();

    private static void Light(List<Node> marks, int chosen)
    {
        for (var i = 0; i < marks.Count; i++) marks[i].SetActive(i == chosen);
    }
}

/// <summary>The panels in which one writes.</summary>
public enum ChatOwner
{
    Panel,
    Horn,
    Friends,
}
