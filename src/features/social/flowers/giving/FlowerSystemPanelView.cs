using LogicLibrary;

namespace Lantern;

/// <summary>Chooses a flower and somebody to give it to.</summary>
public sealed partial class FlowerSystemPanelView : CustomBehavior
{
    public const string panelName = "flowersystempanelnew";

    private const int MenuWidth = 112, MenuRow = 25, MenuPad = 5, EmptyMenu = 30;

    /// <summary>Whom the last flowers were for; the answer does not say it.</summary>
    public static string lastRoleId = "";

    /// <summary>The friends, the closest first.</summary>
    public readonly List<FlowerMember> friendMemDict = [];

    /// <summary>Their rows, by role id.</summary>
    public readonly Dictionary<long, FlowerSyatemFriendItemView> flowerMemItemDict = [];
    public string selectNumInfo = "";
    public FlowerMember? curSelectData;
    public flower_systemDB? curSelectFlowerData;
    public bool openIsXiaLaMenu;

    private static FlowerSystemPanelLogic Logic => ModelManager.Instance.Get<FlowerSystemPanelLogic>();

    private bool IsChoosing => changeFriendPanel_go.ActiveSelf || xiaLaMenuKuang_go.Node.ActiveSelf;

    /// <param name="param">Whom the opener has in mind; without it the closest friend.</param>
    public override void Init(object? param)
    {
        CloseXiaLaMenu();
        CloseChangeFriendPanel();
        if (JsonDB.flower_systemDBDict.Values.FirstOrDefault() is { } first) RefreshItem(first._item_id);
        SetFriendMemsData();
        RefreshSelectFrientData(param is Ranking3DDetailData.OpenParam wish ? Wanted(wish) : friendMemDict.FirstOrDefault());
    }

    public void SetFriendMemsData()
    {
        var friends = My.Character.mFriends.Values.Where(friend => friend.title == FlowerLogic.Friend);
        friendMemDict.Clear();
        friendMemDict.AddRange(friends.Select(friend => new FlowerMember
        {
            intimacy = friend.intimacy, online = friend.online_state, title = friend.title,
            facade = new()
            {
                strRoleID = friend.ullRoleID.ToString(), strRoleName = friend.name, nGender = friend.gender, nJob = friend.job,
                nCE = friend.comat_effectiveness, nLevel = friend.level, nHeadId = friend.headIconID, nHeadBgId = friend.frameID,
                nCloth = friend.clothID, nWeapon = friend.weaponID, nWing = friend.wingID, nCountry = friend.countryId,
            },
        }));
        friendMemDict.Sort(Logic.SortFriendFunc);
    }

    public void ChangeFriendClick()
    {
        changeFriendPanel_go.SetActive(!changeFriendPanel_go.ActiveSelf);
        if (changeFriendPanel_go.ActiveSelf)
        {
            SetFriendMemsData();
            flowerMemItemDict.Clear();
            Rows.Fill<FlowerSyatemFriendItemView, FlowerMember>(
                fSyatemFriendItem_grid, FlowerSyatemFriendItem, friendMemDict, (row, member) =>
                {
                    row.SetData(member, friendScrollView_sv);
                    flowerMemItemDict[(member.facade.strRoleID ?? "").QXToInt64()] = row;
                });
            noFriends_lbl.Node.SetActive(friendMemDict.Count == 0);
            friendScrollView_sv.ResetPosition();
        }
        CloseXiaLaMenu();
    }

    /// <summary>Opens the kinds of flowers, or closes them.</summary>
    public void XiaLaMenuClick()
    {
        openIsXiaLaMenu = !openIsXiaLaMenu;
        xiaLaMenu_go.LocalAngles = new(0, 0, openIsXiaLaMenu ? 180 : 0);
        xiaLaMenuKuang_go.Node.SetActive(openIsXiaLaMenu);
        CloseChangeFriendPanel();
        if (!openIsXiaLaMenu) return;
        var kinds = JsonDB.flower_systemDBDict.Values;
        Rows.Fill<XiaLaMenuItemView, flower_systemDB>(xiaLaMenuItem_grid, XiaLaMenuItem, kinds, (row, kind) =>
        {
            row.SetData(kind);
            row.Mark(kind._name == selectNumInfo);
        });
        (xiaLaMenuKuang_go.Width, xiaLaMenuKuang_go.Height) = (MenuWidth, kinds.Count == 0 ? EmptyMenu : kinds.Count * MenuRow + MenuPad);
    }

    public void CloseXiaLaMenu()
    {
        openIsXiaLaMenu = false;
        xiaLaMenuKuang_go.Node.SetActive(false);
        xiaLaMenu_go.LocalAngles = default;
    }

    public void CloseChangeFriendPanel() => changeFriendPanel_go.SetActive(false);

    public void RefreshSelectFrientData(FlowerMember? member)
    {
        if (member is null) return;
        curSelectData = member;
        songFriendName_lbl.Text = StringHelper.GetShortName(member.facade.strRoleName) ?? "";
        var isFriend = Logic.GetFriendStatus((member.facade.strRoleID ?? "").QXToInt64()) == FlowerLogic.Friend;
        closeness_lbl.Text = isFriend ? Global.GetTip("FlowerSystem_Tip3", member.intimacy) : Global.GetTip("FLOWER_NO_FRIEND");
        var isFaceKnown = member.facade.nJob > 0;
        head.Node.SetActive(isFaceKnown);
        if (isFaceKnown) head.Show(member.facade.nHeadId, member.facade.nGender, member.facade.nJob, member.facade.nHeadBgId);
        else My.Session.InfoPlayer((member.facade.strRoleID ?? "").QXToInt64(), member.facade.strRoleName ?? "");
    }

    /// <summary>Chooses the flower that is this thing.</summary>
    public void RefreshItem(int item)
    {
        ItemCell.Show(item_tf, new UtilItemParam { mTypeID = item, mZipNum = 1, freshNum = true, ShowNumInBag = true });
        if (JsonDB.flower_systemDBDict.Values.FirstOrDefault(kind => kind._item_id == item) is not { } flower) return;
        curSelectFlowerData = flower;
        selectNumInfo = changeNum_lbl.Text = flower._name;
        words_lbl.Text = JsonDB.Get_itemdefDB(item)?._desp ?? "";
        var (money, amount) = FlowerPrice.Of(flower);
        PriceTag.Show(price_go, money, amount);
    }

    public void SongChuClick()
    {
        CloseXiaLaMenu();
        CloseChangeFriendPanel();
        if (curSelectFlowerData is null || curSelectData is null) Global.Alert(Global.GetTip("FlowerSystem_Tip1"));
        else MsgDispatch.SendMsg(FlowerLogic.CLICK_FLOWER_ITEM, this);
    }

    /// <summary>What is open over the panel closes first.</summary>
    public void CloseClick()
    {
        if (IsChoosing) BgKuangClick();
        else UIManager.GetInstance().Close(panelName);
    }

    public void BgKuangClick()
    {
        CloseXiaLaMenu();
        CloseChangeFriendPanel();
    }

    public void OnSongFlower()
    {
        if (curSelectFlowerData is null || curSelectData?.facade is not { strRoleID: { } role } receiver)
        {
            LoggerHelper.Debug("社交系统==送花数据==异常");
            return;
        }
        new FlowerGift(curSelectFlowerData, role, receiver.strRoleName ?? "", panelName).Decide();
    }

    protected override void OnCreate()
    {
        this.Listen("CloseXiaLaMenu", CloseXiaLaMenu);
        this.Listen("CloseChangeFriendPanel", CloseChangeFriendPanel);
        this.Listen<FlowerMember>("RefreshSelectFrientData", RefreshSelectFrientData);
        this.Listen<int>("RefreshItem", RefreshItem);
        this.Listen<FlowerSystemPanelView>(FlowerLogic.CLICK_FLOWER_ITEM, _ => OnSongFlower());
        this.Listen<cResInfoPlayer>(InterProtocol.cResInfoPlayer, ShowFace);
    }

    protected override void OnFirstFrame() => LoggerHelper.Debug("角色名称==" + My.Character.mName);

    /// <summary>Some openers know of a stranger only his name.</summary>
    private void ShowFace(cResInfoPlayer told)
    {
        if (curSelectData is not { facade: { nJob: 0 } face } member || face.strRoleID != $"{told.role_id}" || told.job == 0) return;
        (face.nGender, face.nJob) = (told.gender, told.job);
        (face.nHeadId, face.nHeadBgId) = (told.head_icon_id, told.head_background_id);
        RefreshSelectFrientData(member);
    }

    /// <summary>One of the friends, or a stranger as the opener describes him; none when it names nobody.</summary>
    private FlowerMember? Wanted(Ranking3DDetailData.OpenParam wish)
    {
        var told = wish.mainData.Count > 0 ? wish.mainData : new() { ["ullRoleID"] = wish.roleid, ["name"] = wish.playerName };
        if (told.GetValueOrDefault("ullRoleID") is not { } id) return null;
        return friendMemDict.Find(friend => friend.facade.strRoleID == id.ToString()) ?? new FlowerMember
        {
            facade = new()
            {
                strRoleID = id.ToString(), strRoleName = told.GetValueOrDefault("name")?.ToString() ?? "",
                nGender = Number("gender"), nJob = Number("job"), nHeadId = Number("head_icon"), nLevel = Number("level"),
                nHeadBgId = Number("head_bg_id"),
            },
        };

        int Number(string name) => $"{told.GetValueOrDefault(name)}".QXToInt();
    }
}
