using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>Two guilds are about to fight; one can go there or not.</summary>
public sealed partial class FactionDuelPanelView : CustomBehavior
{
    public const string panelName = "factionduelpanel";

    public S_C_DomainWarBeginPopWindow? guildData;

    public override void Init(object? param)
    {
        if (param is not S_C_DomainWarBeginPopWindow war) return;
        guildData = war;
        foreach (var (i, side) in war.list.Index())
        {
            var (name, cloth) = (StringHelper.GetShortName(side.nGuildName) ?? "", JsonDB.Get_Guild_levelDB(side.nGuildLevel)?._flag ?? "");
            if (i == 0) SetData(name, cloth);
            else SetEnemyData(name, cloth);
            (i == 0 ? mFlag_lbl : enemyFlag_lbl).Text = side.nGuildFlag ?? "";
        }
    }

    public void SetData(string _name1, string _iconname1) => Show(mFactionName_lbl, mFactionIcon_spr, _name1, _iconname1);

    public void SetEnemyData(string _name2, string _iconname2) => Show(enemyFactionName_lbl, enemyIcon_spr, _name2, _iconname2);

    public void TpBtnClick()
    {
        ModelManager.Instance.Get<BangPaiDuiZhanViewData>().Send_IntoDomainWar();
        UnTpBtnClick();
    }

    public void UnTpBtnClick() => UIManager.GetInstance().Close(panelName);

    private static void Show(Label label, Sprite emblem, string name, string cloth)
    {
        label.Text = name;
        if (cloth.Length > 0) emblem.SpriteName = cloth;
    }
}
