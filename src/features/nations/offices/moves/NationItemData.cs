using Country;
using DataLibrary;

namespace Lantern;

/// <summary>A nation to choose from. One that is not in play is grey and locked.</summary>
public sealed partial class NationItemData : CustomBehavior
{
    public const string Clicked = "NationClickBg";

    public ChangeCountryNode Info = new();
    public bool isLock;

    public CountryState Type => Info.state;

    public void SetInfo(ChangeCountryNode info)
    {
        Info = info;
        isLock = !NationSystemPanelViewData.GetNationIDShow(info.cid);
        if (isLock) info.state = CountryState.enStateNone;
        var own = info.cid == My.Character.mNation;
        flag_spr.SpriteName = $"nation-flag-{info.cid}";
        name_lbl.Text = Nations.NameOf(info.cid);
        tipLbl.Text = info.guildName is { Length: > 0 } guild ? StringHelper.GetShortName(guild) ?? "" : Global.GetTip("NONE_GUILD_NAME");
        mNationTag.SetActive(own);
        SetType();
        Global.SetGreyRecursively(Node, isLock);
        if (own) OnClickBgBtn();
    }

    public ChangeCountryNode GetInfo() => Info;

    public bool GetLock() => isLock;

    public void SelectBg() => selectGo.SetActive(true);

    public void UnSelectBg() => selectGo.SetActive(false);

    public void OnClickBgBtn()
    {
        MsgDispatch.SendMsg(Clicked, this);
        Global.OpenCloseSound();
    }

    private void SetType()
    {
        typeSpr.Node.SetActive(Type != CountryState.enStateNone);
        if (Type != CountryState.enStateNone) typeSpr.SpriteName = Global.GetNationState(Type);
    }
}
