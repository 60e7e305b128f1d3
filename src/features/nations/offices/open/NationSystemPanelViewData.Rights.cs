using Lantern;

namespace DataLibrary;

public sealed partial class NationSystemPanelViewData
{
    private const int EveryonesOffice = 1000;

    /// <summary>Row of the player's office; none while he holds no office.</summary>
    public static country_officeDB? officeDB;

    private static List<int>? nationIdShowList;

    private country_miscDB? miscDB;

    /// <summary>Nations that players can belong to.</summary>
    public static List<int> GetShowIdList() => nationIdShowList ??= [.. Nations.InPlay];

    public static bool GetNationIDShow(int nationId) => GetShowIdList().Contains(nationId);

    public country_miscDB? GetMiscDB() => miscDB ??= JsonDB.Get_country_miscDB(1);

    public bool IsCanEdit() => officeDB is { _notice_edit_ctl: 1 };

    public bool IsCanAppoint() => officeDB is { _appointment_ctl: 1 };

    public bool IsCanAppointbroadcast() => officeDB is { _appointment_broadcast: 1 };

    public bool IsCanTech() => officeDB is { _research_techSkill_ctl: 1 };

    public bool IsCanAlly() => officeDB is { _apply_ally_ctl: 1 };

    public bool IsCanUnAlly() => officeDB is { _unAlly_ctl: 1 };

    public bool IsCanWar() => officeDB is { _declareWar_ctl: 1 };

    public bool IsCanOpenCampWar() => officeDB is { _wampWarDeclare: 1 };

    public bool IsCanAddHp() => officeDB is { _war_addhp_ctl: 1 };

    public bool IsCanRedBag() => officeDB is { _red_packet_ctl: 1 };

    public bool IsCanGrabMicrophone() => officeDB is { } rights ? rights._toSpeak == 1 : My.Character.officeId == EveryonesOffice;

    /// <summary>Applications for an alliance have no button of their own.</summary>
    public bool IsShowApplyBtn() => false;
}
