using DataLibrary;
using guildpack;

namespace Lantern;

/// <summary>The place of a building among the buttons.</summary>
public enum UtilGuildInternalAffairs
{
    Type_1 = 1,
    Type_2,
    Type_3,
    Type_4,
    Type_5,
    Type_6,
}

/// <summary>Raises the buildings of the guild.</summary>
public sealed partial class InternalAffairsPanelView : CustomBehavior
{
    private const int Hall = 1, WingRoom = 3, NeverBuilt = 4, MartialClub = 5, WineShop = 6;
    private const int Skills = 105802;

    /// <summary>The building that is shown.</summary>
    public int mType = Hall;

    /// <summary>In the order of their types.</summary>
    public S_C_InteriorPanel? info;

    private readonly EffectSet effects = new();

    private static bool isCanUp => GuildUtil.Rights is { _canInteriorUp: 1 };

    private int guildLv => LevelOf(Hall);

    /// <summary>Levels of all but the hall.</summary>
    private int lvSum => info?.list.Where(node => node.nType != Hall).Sum(node => node.nLevel) ?? 0;

    /// <param name="param">The building to begin with.</param>
    public override void Init(object? param)
    {
        if (param is int type) mType = type switch { NeverBuilt => WingRoom, >= Hall and <= WineShop => type, _ => Hall };
        ShowAll();
    }

    public void Result_OpenInfo(S_C_InteriorPanel? news)
    {
        if (news is null) return;
        var sorted = news.list.OrderBy(node => node.nType).ToArray();
        news.list.Clear();
        news.list.AddRange(sorted);
        info = news;
        ShowAll();
    }

    public void Result_UpLv(S_C_InteriorUpLevelResult? news)
    {
        if (info is null || news?.data is not { } raised) return;
        if (info.list.FindIndex(node => node.nType == raised.nType) is >= 0 and var place) info.list[place] = raised;
        if (raised.nType == Hall) MsgDispatch.SendMsg(GuildSystemViewData.Guild_LvUp, raised.nLevel, true);
        mType = raised.nType;
        LoadEff();
        Global.Alert("G_SuccTip", true);
        ShowAll();
    }

    public void ChangeType(int type)
    {
        LoggerHelper.Debug($"帮派内政=={info?.list.Count}==type-->{type}");
        mType = type;
        ShowAll();
    }

    public void LoadEff() => effects.Play("bangpai_neizhengshengji_effect", sign_spr.Node);

    public void GameMoneyChange()
    {
        money_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mGold, 0);
        guildMoney_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mGangMoney, 0);
        ShowAll();
    }

    public void OnClickUpBtn()
    {
        if (isCanUp) ModelManager.Instance.Get<GuildSystemViewData>().Send_InteriorUpLv(mType);
        else Global.Alert("OFFICE_E", true);
    }

    public void OnClickClose() => UIManager.GetInstance().Close("internalaffairspanel");

    protected override void OnCreate()
    {
        this.Listen<S_C_InteriorPanel?>(GuildSystemViewData.Guild_Interior, Result_OpenInfo);
        this.Listen<S_C_InteriorUpLevelResult?>(GuildSystemViewData.Guild_InteriorUpLv, Result_UpLv);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        ModelManager.Instance.Get<GuildSystemViewData>().Send_OpenInterior();
        GameMoneyChange();
    }

    /// <summary>The guild's funds, the officer's gold and the picture; none beyond the last row.</summary>
    private static (int Funds, int Gold, string Picture)? RowOf(InteriorNode node) => node.nType switch
    {
        1 when JsonDB.Get_Guild_levelDB(node.nLevel) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        2 when JsonDB.Get_GuildVaultDB(node.nLevel) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        3 when JsonDB.Get_GuildWingRoomDB(node.nLevel) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        5 when JsonDB.Get_GuildMartialClubDB(node.nLevel) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        6 when JsonDB.Get_GuildWineShopDB(node.nLevel) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        _ => null,
    };

    private static string SignOf(InteriorNode node) => node.nType switch { Hall => "ic_guild", 2 => "money-guild", 3 => "ic_wing", MartialClub => "ic_skill", _ => "ic_shop" };

    private static string NameOf(InteriorNode node) => Global.GetTip($"INTERIOR_B_{node.nType}", node.nLevel);

    private int LevelOf(int type) => info?.list.Find(node => node.nType == type)?.nLevel ?? 0;

    private bool CanRise(InteriorNode node) => isCanUp && node.nLevel < JsonDB.Guild_levelDBDict.Count && RowOf(node) is var (funds, gold, _)
        && (node.nType == Hall ? lvSum >= JsonDB.Get_Guild_levelDB(node.nLevel)!._needLevelSum : node.nLevel < guildLv)
        && My.Character.mGangMoney >= funds && My.Character.mGold >= gold;

    private void ShowAll()
    {
        if (info is null) return;
        Rows.Fill(btnParent_tf, btnItem_go, info.list, (button, node, _) =>
        {
            button.Name = $"{node.nType}";
            button.Find("name")!.Get<Label>()!.Text = NameOf(node);
            button.Find("note")!.Get<Label>()!.Text = Global.GetTip(node.nLevel >= JsonDB.Guild_levelDBDict.Count ? "P_U_H_P_8" : CanRise(node) ? "GUILD_CAN_RISE" : "GUILD_RISES_LATER");
            button.FindDeep("sign")!.Get<Sprite>()!.SpriteName = SignOf(node);
            button.Find("on")!.SetActive(node.nType == mType);
            button.Find("red")!.SetActive(CanRise(node));
            button.OnClick(OnClickBtn);
        });
        if (info.list.Find(node => node.nType == mType) is { } shown) ShowBuilding(shown);
    }

    private void ShowBuilding(InteriorNode node)
    {
        name_lbl.Text = NameOf(node);
        sign_spr.SpriteName = SignOf(node);
        Rows.Fill(tip_tf, tipItem_go, Global.GetTip($"INTERIOR_T_{node.nType}").Split('|'), (line, text, _) => line.Get<Label>()!.Text = text);
        upRp_go.SetActive(CanRise(node));
        skill_go.SetActive(node.nType == MartialClub);
        var highest = node.nLevel >= JsonDB.Guild_levelDBDict.Count;
        up_go.SetActive(!highest);
        askFor_lbl.Text = highest ? Global.GetTip("P_U_H_P_8")
            : node.nType == Hall ? Global.GetTip("INTERIOR_T", $"{lvSum}/{JsonDB.Get_Guild_levelDB(node.nLevel)?._needLevelSum}")
            : node.nLevel >= guildLv ? Global.GetTip("GUILD_HALL_FIRST") : "";
        var (funds, gold, picture) = RowOf(node) ?? (0, 0, "");
        if (picture.Length > 0) CommonTexture.Change(icon_tex, picture);
        price1_lbl.Text = $"{gold}";
        bar1_lbl.Text = funds > 0 ? $"{My.Character.mGangMoney}/{funds}" : "";
        bar1_spr.FillAmount = funds > 0 ? Math.Min(1f, (float)My.Character.mGangMoney / funds) : 0;
    }

    private void OnClickBtn(Node go)
    {
        Global.OpenCloseSound();
        ChangeType(go.Name.QXToInt());
    }

    private void UpClick()
    {
        Global.OpenCloseSound();
        OnClickUpBtn();
    }

    private void SkillClick()
    {
        Global.OpenCloseSound();
        SystemOpenUtil.OpenPanel(Skills);
    }

    private void CloseClick()
    {
        OnClickClose();
        Global.OpenCloseSound();
    }
}
