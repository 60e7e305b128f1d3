using GrabFlagWar;

namespace Lantern;

/// <summary>Somebody of a team in the flag war, on its flag.</summary>
public sealed partial class ZhanJiangMatchItemView : Component
{
    public const string bgName_1 = "img_zjpp_lanqi", bgName_2 = "img_zjpp_hongqi", bgName_3 = "img_zjpp_lvqi";

    public const int Blue = 1, Red = 2, Green = 3;

    public void InitInfoShow(int index, sSignUpPlayerInfo playerInfo)
    {
        bgIcon_spr.SpriteName = index switch { Red => bgName_2, Blue => bgName_1, _ => bgName_3 };
        bgIcon_spr.MakePixelPerfect();
        SetingCountryIcon(playerInfo.nCountry);
        name_lbl.Text = StringHelper.GetShortName(playerInfo.strName) ?? "";
        headIcon_spr.SpriteName = Global.GetPlayerHeadIconName(playerInfo.nHeadIcon, playerInfo.gender, playerInfo.nJob);
        conent_go.SetActive(true);
    }

    public void SetingCountryIcon(int countryIndex) => countryIcon_spr.SpriteName = Global.GetCountryIconName(countryIndex);

    public void PlaySound() => Global.OpenCloseSound();
}
