using CampWar;
using Country;
using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>A war begins, and one can go there at once: a war of nations, of their camps, or of guilds for a city.</summary>
public sealed partial class WarStartPanelView : CustomBehavior
{
    public const string panelName = "warstartpanel";

    private const string NationWord = "img_gzks_bt", GuildWord = "img_bzks_bt";
    private const int FlagWidth = 128, FlagHeight = 164, BannerWidth = 110;

    public PanelType penelType;
    public s_c_country_war_start? NationInfo;
    public S_C_FightStartPanel? CampWarInfo;
    public S_C_DomainWarBeginPopWindow? DomainInfo;

    public enum PanelType
    {
        None,
        Nation,
        CampWar,
        DomainWar,
    }

    public override void Init(object? param)
    {
        switch (param)
        {
            case s_c_country_war_start war:
                (penelType, NationInfo) = (PanelType.Nation, war);
                ShowNations(war.atkCid, war.defCid);
                break;
            case S_C_FightStartPanel war:
                (penelType, CampWarInfo) = (PanelType.CampWar, war);
                ShowNations(war.nMyCountryId, war.nEnemyCountryId);
                break;
            case S_C_DomainWarBeginPopWindow war:
                (penelType, DomainInfo) = (PanelType.DomainWar, war);
                ShowGuilds(war.list);
                break;
        }
    }

    public void FlyClick()
    {
        switch (penelType)
        {
            case PanelType.Nation: ModelManager.Instance.Get<NationSystemPanelViewData>().Send_StartGotoWar(); break;
            case PanelType.CampWar: ModelManager.Instance.Get<CampSystemPanelViewData>().Send_CampWarEnterMap(); break;
            default: ModelManager.Instance.Get<BangPaiDuiZhanViewData>().Send_IntoDomainWar(); break;
        }
        CancelClick();
    }

    public void CancelClick() => UIManager.GetInstance().Close(panelName);

    public void MaskClick() => CancelClick();

    protected override void OnCreate()
    {
        base.OnCreate();
        UIManager.GetInstance().AddOtherPanelLayer(Node, false, 1000);
    }

    protected override void OnDestroy()
    {
        UIManager.GetInstance().RemoveOtherPanelLayer(Node);
        base.OnDestroy();
    }

    private static void ShowNation(Sprite flag, Label name, int nation)
    {
        flag.SpriteName = Global.GetNationSprName((UtilCountryType)nation);
        (flag.Width, flag.Height) = (FlagWidth, FlagHeight);
        name.Text = Nations.NameOf(nation);
    }

    private void ShowTitle(string word)
    {
        title_tex.SpriteName = word;
        title_tex.MakePixelPerfect();
    }

    private void ShowNations(int left, int right)
    {
        ShowTitle(NationWord);
        ShowNation(leftN_spr, left_lbl, left);
        ShowNation(rightN_spr, right_lbl, right);
        downTip_lbl.Text = Global.GetTip("P&W_S_P&3");
    }

    private void ShowGuilds(List<DomainWarBeginPopWindowNode> guilds)
    {
        ShowTitle(GuildWord);
        for (var i = 0; i < guilds.Count; i++)
        {
            var (flag, name, text) = i == 0 ? (leftN_spr, left_lbl, lFlag_lbl) : (rightN_spr, right_lbl, rFlag_lbl);
            name.Text = StringHelper.GetShortName(guilds[i].nGuildName) ?? "";
            if (JsonDB.Get_Guild_levelDB(guilds[i].nGuildLevel) is { } row) flag.SpriteName = row._flag;
            (flag.Width, flag.Height) = (BannerWidth, FlagHeight);
            text.Text = guilds[i].nGuildFlag ?? "";
        }
        downTip_lbl.Text = Global.GetTip("P&W_S_P&4");
    }
}
