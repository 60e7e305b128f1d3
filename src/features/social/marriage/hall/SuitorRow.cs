using System.Globalization;
using CommonSpace;
using LogicLibrary;

namespace Lantern;

/// <summary>Somebody who is listed in the marriage hall, and what one can do with him.</summary>
public abstract class SuitorRow : Component
{
    public const int Friend = 100;

    /// <summary>In the record of a player over whom nobody stands.</summary>
    private const string Nobody = "0";

    protected abstract PlayerFacadeInfo? Person { get; }

    protected long RoleId => (Person?.strRoleID ?? "").QXToInt64();

    public static void GiveFlowers(long role, string name) =>
        SystemOpenUtil.OpenPanel(Functions.Flowers, new Ranking3DDetailData.OpenParam { roleid = role, playerName = name, rank = -1 });

    public static void OpenProposal(long role, string name) =>
        UIManager.OpenPanel("marryproposepanel", new MarryProposeParam { rollID = role, name = name });

    /// <summary>For the popup of a player and for the private chat.</summary>
    public static Dictionary<object, object> About(PlayerFacadeInfo person)
    {
        var role = (person.strRoleID ?? "").QXToInt64();
        return new()
        {
            ["title"] = My.Character.mFriends.GetValueOrDefault(role)?.title ?? 0, ["job"] = person.nJob, ["level"] = person.nLevel,
            ["name"] = person.strRoleName ?? "", ["ullRoleID"] = role, ["headIconID"] = person.nHeadId, ["gender"] = person.nGender,
            ["head_bg_id"] = person.nHeadBgId, ["countryId"] = person.nCountry,
        };
    }

    public static PlayerFacadeInfo FaceOf(InterGhost other) => new()
    {
        strRoleID = other.roleID.ToString(CultureInfo.InvariantCulture), strRoleName = other.mName,
        nLevel = other.mLevel, nJob = other.mGhostJob, nGender = other.mGhostGender, nCountry = other.mNation,
        nHeadId = other.GetAppearanceID(PlayerHead.IconLook), nHeadBgId = other.GetAppearanceID(PlayerHead.FrameLook),
    };

    public virtual void FlowerClick()
    {
        if (Person is { } person) GiveFlowers(RoleId, person.strRoleName ?? "");
    }

    public void AddFriendClick()
    {
        if (Person is not null) My.Session.FriendChange(RoleId, Friend);
    }

    public void ProposeClick()
    {
        if (Person is { } person) CheckProposal(person);
    }

    public void CheckProposal(PlayerFacadeInfo person)
    {
        var me = My.Character;
        var isCompatriot = person.nCountry == me.mNation;
        var status = me.GetMarriageStatus();
        if (status == MarrySystemLogic.Married) Global.Alert(isCompatriot ? "ALERT_MARRY_GET_MARRIED_ALREADY" : "NoJieHun", true);
        if (status is not (MarrySystemLogic.Single or MarrySystemLogic.Engaged or MarrySystemLogic.Divorced)) return;

        if (!isCompatriot) Global.Alert("NoJieHun", true);
        else if (person.nGender == me.mGender) Global.Alert("NoJieHun_2", true);
        else if (person.strParentRoleID != Nobody) Global.Alert("TIP_MARRYHALLPANELDATA_CANNOTPROPOSE", true);
        else OpenProposal(RoleId, person.strRoleName ?? "");
    }
}
