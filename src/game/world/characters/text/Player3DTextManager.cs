namespace Lantern;

/// <summary>Damage, healing and experience as texts that rise over a character.</summary>
public partial class Player3DTextManager
{
    public void Init(Player3D player) { }
    public void AddHPChangeText(long num) { }
    public void AddInjuryTextList(long num, uint attacker, bool die, int flags, int AttackerType) { }
    public void AddExpText(long num, int multiple, string prefix) { }
    public void AddPaneSkillFlyPicture(SkillBuffFlyPicture picture) { }
    public void AddCombatUISkillFlyPicture(SkillBuffFlyPicture picture) { }
}
