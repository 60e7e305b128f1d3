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
    private const int NeverBuilt = 4;
    private const int Skills = 105802;

    /// <summary>The building that is shown.</summary>
    public int mType = BuildingRules.Hall;

    /// <summary>In the order of their types.</summary>
    public S_C_InteriorPanel? info;

    private readonly EffectSet effects = new();

    private static bool isCanUp => GuildUtil.Rights is { _canInteriorUp: 1 };

    private int guildLv => info?.list.Find(IsHall)?.nLevel ?? 0;

    /// <summary>Levels of all but the hall.</summary>
    private int lvSum => info?.list.Where(node => !IsHall(node)).Sum(node => node.nLevel) ?? 0;

    /// <param name="param">The building to begin with.</param>
    public override void Init(object? param)
    {
        if (param is int type)
        {
            mType = type switch
            {
                NeverBuilt => BuildingRules.WingRoom,
                >= BuildingRules.Hall and <= BuildingRules.WineShop => type,
                _ => BuildingRules.Hall,
            };
        }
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
        if (IsHall(raised)) MsgDispatch.SendMsg(GuildSystemViewData.Guild_LvUp, raised.nLevel, true);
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

    private static bool IsHall(InteriorNode node) => node.nType == BuildingRules.Hall;

    private static string SignOf(InteriorNode node) => node.nType switch
    {
        BuildingRules.Hall => "ic_guild",
        BuildingRules.Vault => "money-guild",
        BuildingRules.WingRoom => "ic_wing",
        BuildingRules.MartialClub => "ic_skill",
        _ => "ic_shop",
    };

    private static string NameOf(InteriorNode node) => Global.GetTip($"INTERIOR_B_{node.nType}", node.nLevel);

    /// <summary>The hall waits for the levels of all others, and they for the hall.</summary>
    private bool CanRise(InteriorNode node)
    {
        if (!isCanUp || BuildingRules.IsHighest(node.nLevel)) return false;
        if (BuildingRules.At(node.nType, node.nLevel) is not var (funds, gold, _)) return false;
        if (My.Character.mGangMoney < funds || My.Character.mGold < gold) return false;
        return IsHall(node) ? lvSum >= JsonDB.Get_Guild_levelDB(node.nLevel)!._needLevelSum : node.nLevel < guildLv;
    }

    /// <summary>What other buildings have to reach first; empty when only the price is left.</summary>
    private string ConditionOf(InteriorNode node)
    {
        if (BuildingRules.IsHighest(node.nLevel)) return Global.GetTip("P_U_H_P_8");
        if (IsHall(node)) return Global.GetTip("INTERIOR_T", $"{lvSum}/{JsonDB.Get_Guild_levelDB(node.nLevel)?._needLevelSum}");
        return node.nLevel >= guildLv ? Global.GetTip("GUILD_HALL_FIRST") : "";
    }

    private string NoteOf(InteriorNode node)
    {
        if (BuildingRules.IsHighest(node.nLevel)) return Global.GetTip("P_U_H_P_8");
        return Global.GetTip(CanRise(node) ? "GUILD_CAN_RISE" : "GUILD_RISES_LATER");
    }

    private void ShowAll()
    {
        if (info is null) return;
        Rows.Fill(btnParent_tf, btnItem_go, info.list, (button, node, _) =>
        {
            button.Name = $"{node.nType}";
            button.Part("name").Get<Label>()!.Text = NameOf(node);
            button.Part("note").Get<Label>()!.Text = NoteOf(node);
            button.FindDeep("sign")!.Get<Sprite>()!.SpriteName = SignOf(node);
            button.Part("on").SetActive(node.nType == mType);
            button.Part("red").SetActive(CanRise(node));
            button.OnClick(OnClickBtn);
        });
        if (info.list.Find(node => node.nType == mType) is { } shown) ShowBuilding(shown);
    }

    private void ShowBuilding(InteriorNode node)
    {
        name_lbl.Text = NameOf(node);
        sign_spr.SpriteName = SignOf(node);
        var gains = Global.GetTip($"INTERIOR_T_{node.nType}").Split('|');
        Rows.Fill(tip_tf, tipItem_go, gains, (line, text, _) => line.Get<Label>()!.Text = text);
        skill_go.SetActive(node.nType == BuildingRules.MartialClub);
        askFor_lbl.Text = ConditionOf(node);
        rise_go.SetActive(!BuildingRules.IsHighest(node.nLevel));
        upRp_go.SetActive(CanRise(node));
        // It can still be pressed: the server says what is missing.
        Global.SetGreyRecursively(up_go, !CanRise(node));
        ShowPrice(node);
    }

    private void ShowPrice(InteriorNode node)
    {
        var (funds, gold, painting) = BuildingRules.At(node.nType, node.nLevel) ?? (0, 0, "");
        if (painting.Length > 0) CommonTexture.Change(icon_tex, painting);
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
