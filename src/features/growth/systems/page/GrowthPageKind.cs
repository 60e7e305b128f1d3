namespace Lantern;

/// <summary>What one growth system has of its own on the page that all four share.</summary>
/// <param name="System">Its number among skills, pills and gear.</param>
/// <param name="Notices">Its number in the server's notices, and when gear is put on.</param>
/// <param name="Events">The logic whose events it hears.</param>
/// <param name="Gear">The function of its gear; the two after it strengthen that and make suits.</param>
/// <param name="Source">Where its gear is to be had, as an entry of <c>SYSTEM_EQUIP_JUMP_UI_ID</c>.</param>
/// <param name="PillGrade">The entry of <c>Zhizi_open</c> that says from which grade on it takes pills.</param>
/// <param name="KeepsMaterials">A notice that names no materials leaves their point as it was; else there are none.</param>
/// <param name="KeepsPills">The same for pills.</param>
public sealed record GrowthPageKind(
    int System, int Notices, string Events,
    int Gear, int[] Places, Predicate<int> InGearBag, UtilPubItemUIType Cell, int Source,
    int PillGrade, int Help,
    bool KeepsMaterials = false, bool KeepsPills = false);
