using System.Globalization;
using Country;
using DataLibrary;

namespace Lantern;

/// <summary>Two sides before they meet: one of them can be cheered for, with silver or with jade.</summary>
public sealed partial class warLikePanelView : CustomBehavior
{
    public const string panelName = "warlikepanel";

    private const int Silver = 1, Gold = 2, JadeTab = 2;
    private const int ChoiceWidth = 756, ChoiceHeight = 515, PriceWidth = 654, PriceHeight = 420;
    private const string NationWar = "1", GuildWar = "2", Escort = "3", CampWar = "4";

    /// <summary>What the player gave each side already.</summary>
    public readonly Dictionary<string, PlayerLikeInfo> likeInfo = [];

    public string mType = NationWar;
    public string lNameId = "", rNameId = "";
    public int lNode, rNode, likeR;
    public bool isLeft;
    public string likeName = "";
    public WarAdvanceGiveALikeDB? DB;

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    public override void Init(object? param)
    {
        ShowChoice();
        allyL_spr.Node.SetActive(false);
        allyR_spr.Node.SetActive(false);
        switch (param)
        {
            case WarAnnounce war: ShowNations(NationWar, war.attackCountryId, war.defenseCountryId, war.likeInfo, war.warTime); break;
            case EscortPrincessStu war: ShowNations(Escort, war.attackCountryId, war.defenseCountryId, war.likeInfo, war.startTime); break;
            case CampWarStu war: ShowNations(CampWar, war.attackCountryId, war.defenseCountryId, war.likeInfo, war.startTime); break;
            case GuildDomainWarAdvance war: ShowGuilds(war); break;
        }
        Hub.Send_LikeRatio(mType, lNameId, rNameId);
    }

    public void SetBg(int width, int height) => PopupFrame.Show(bg_tf, Global.GetTip("WARINFOTIP"), OnClickClose, width, height);

    public void SetNation(Sprite flag, int nation) => flag.SpriteName = Global.GetNationSprName((UtilCountryType)nation);

    public void SetGuild(Sprite flag, int level) =>
        flag.SpriteName = (JsonDB.Get_Guild_levelDB(level) ?? JsonDB.Get_Guild_levelDB(1))?._flag ?? flag.SpriteName;

    public void SetRatioUI(List<advance_like_ratio_node> list)
    {
        var left = list.FindLastIndex(side => side.sId == lNameId);
        if (left >= 0) (lNode, rNode) = (list[left].nRatio, list[^(left + 1)].nRatio);
        if (likeName.Length > 0) likeR = isLeft ? lNode : rNode;
        leftR_lbl.Text = Global.GetTip("SUPPORT_R", lNode / 100 + "%");
        rightR_lbl.Text = Global.GetTip("SUPPORT_R", rNode / 100 + "%");
    }

    public void LeftClick() => Choose(true);

    public void RightClick() => Choose(false);

    public void OnClickLike()
    {
        SetLikeUI();
        SetBg(PriceWidth, PriceHeight);
        likePrice_go.SetActive(true);
        like_go.SetActive(false);
    }

    public void SetLikeUI()
    {
        DB = JsonDB.Get_WarAdvanceGiveALikeDB(mType.QXToInt());
        if (DB is not null)
        {
            (price_lbl.Text, price2_lbl.Text) = (DB._SilverConsume.ToString(), DB._GoldConsume.ToString());
            CreateItem(item1_tf, DB._SilverAwards);
            SetGlodAward(likeR);
        }
        var given = likeInfo.GetValueOrDefault(likeName);
        item1Num_lbl.Text = given is null ? "" : Global.GetTip("LIKE_1", given.nSilverFlag);
        item2Num_lbl.Text = given is null ? "" : Global.GetTip("LIKE_2", given.nGlodFlag);
        ShowLeft();
    }

    /// <summary>One of each kind, for whichever side.</summary>
    private void ShowLeft()
    {
        Global.SetGreyRecursively(buy1_go, likeInfo.Values.Any(like => like.nSilverFlag > 0));
        Global.SetGreyRecursively(buy2_go, likeInfo.Values.Any(like => like.nGlodFlag > 0));
    }

    /// <summary>Back to the two sides.</summary>
    public void MaskClick()
    {
        Global.OpenCloseSound();
        ShowChoice();
    }

    public void CreateItem(Node parent, string text)
    {
        var thing = CellPair.Of(text).Id;
        if (thing > 0) ItemCell.Show(parent, new UtilItemParam { mTypeID = thing });
    }

    /// <summary>The more support a side has, the less a like for it brings.</summary>
    public void SetGlodAward(int ratio)
    {
        if (DB is not null) CreateItem(item2_tf, WarTerms.GoldenPrize(DB, ratio));
    }

    public void Buy1Click()
    {
        Global.OpenCloseSound();
        Hub.Send_Like(mType, likeName, Silver);
    }

    public void Buy2Click()
    {
        Global.OpenCloseSound();
        var price = DB?._GoldConsume ?? 0;
        Confirm.Ask(Global.GetTip("S_LIKE_TIP", price), () =>
        {
            if (My.Character.mDiamondBind >= price || My.Character.mDiamond >= price) Hub.Send_Like(mType, likeName, Gold);
            else Confirm.Ask(Global.GetTip("TIP_HEADICONBUY_NOTENUTH1"), () => SystemOpenUtil.OpenPanel(Functions.Recharge, JadeTab));
        });
    }

    public void ResultLikeRatioInfo(s_c_advance_like_ratio? news)
    {
        if (news is not null) SetRatioUI(news.list);
    }

    public void ResultLikeSucc(s_c_advance_do_like_succ? news)
    {
        if (news is null) return;
        if (news.sId == likeName && news.nType == mType)
        {
            SetRatioUI(news.list);
            if (news.nLikeType == Silver) item1Num_lbl.Text = Global.GetTip("LIKE_1", news.nLikeFlag);
            else item2Num_lbl.Text = Global.GetTip("LIKE_2", news.nLikeFlag);
            ShowLeft();
            Global.Alert("LIKE_SUCC", true);
        }
        SetGlodAward(likeR);
    }

    /// <summary>For scripts.</summary>
    public void SetLookOrLike(bool isCanLike)
    {
        foreach (var side in new[] { left_go, right_go })
        {
            Global.SetGreyRecursively(side, !isCanLike);
            side.OnClick(() => { });
        }
    }

    public void OnClickClose() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<s_c_advance_like_ratio?>(NationSystemPanelViewData.Nation_LikeRatio, ResultLikeRatioInfo);
        this.Listen<s_c_advance_do_like_succ?>(NationSystemPanelViewData.Nation_LikeSucc, ResultLikeSucc);
    }

    private void ShowChoice()
    {
        SetBg(ChoiceWidth, ChoiceHeight);
        likePrice_go.SetActive(false);
        like_go.SetActive(true);
    }

    private void Choose(bool left)
    {
        Global.OpenCloseSound();
        (isLeft, likeR, likeName) = left ? (true, lNode, lNameId) : (false, rNode, rNameId);
        side_lbl.Text = left ? lName_lbl.Text : rName_lbl.Text;
        OnClickLike();
    }

    private void Remember(string type, List<PlayerLikeInfo> likes)
    {
        mType = type;
        foreach (var like in likes) likeInfo[like.sId ?? ""] = like;
    }

    private void ShowNations(string type, int attacker, int defender, List<PlayerLikeInfo> likes, int time)
    {
        Remember(type, likes);
        SetNation(left_spr, attacker);
        SetNation(right_spr, defender);
        (lName_lbl.Text, rName_lbl.Text) = (Nations.NameOf(attacker), Nations.NameOf(defender));
        (lNameId, rNameId) = (attacker.ToString(), defender.ToString());
        var (own, ally) = (My.Character.mNation, My.Character.mAllyNation);
        if (own == attacker) Join(allyL_spr, ally);
        else if (ally == attacker) Join(allyL_spr, own);
        else if (own == defender) Join(allyR_spr, ally);
        else if (ally == defender) Join(allyR_spr, own);
        if (time <= 0) return;
        // An escort has an hour of its own.
        var hour = $"{TimeFormatHelper.GetDateTimeFrom1970Ticks(time):yyyy/MM/dd  HH:mm}";
        time_lbl.Text = type == Escort ? hour : WarTimes.Of(time);
    }

    private void Join(Sprite flag, int nation)
    {
        flag.Node.SetActive(nation > 0);
        if (nation > 0) SetNation(flag, nation);
    }

    private void ShowGuilds(GuildDomainWarAdvance war)
    {
        Remember(GuildWar, war.likeInfo);
        var (one, other) = war.sWarringGuild switch
        {
            [var only] => string.IsNullOrEmpty(war.sBelongName) ? (only, null) : (null, only),
            [var first, var second, ..] => (second, first),
            _ => ((GuildDataNode?)null, (GuildDataNode?)null),
        };
        lNameId = ShowGuild(one, left_spr, lName_lbl, leftFlag_lbl);
        rNameId = ShowGuild(other, right_spr, rName_lbl, rightFlag_lbl);
        if (war.warTime <= 0) return;
        var start = TimeFormatHelper.GetDateTimeFrom1970Ticks(war.warTime);
        time_lbl.Text = start.ToString(Global.GetTip("ChineseTime_1"), CultureInfo.InvariantCulture);
    }

    private string ShowGuild(GuildDataNode? guild, Sprite flag, Label name, Label text)
    {
        SetGuild(flag, guild?.nGuildLevel ?? 1);
        if (guild is null)
        {
            name.Text = text.Text = Global.GetTip("NONE_TEXT");
            return "";
        }
        (name.Text, text.Text) = (StringHelper.GetShortName(guild.sGuildName) ?? "", guild.sGuildFlag ?? "");
        return guild.sGuildName ?? "";
    }
}
