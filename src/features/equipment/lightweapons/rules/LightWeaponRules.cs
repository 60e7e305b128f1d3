namespace Lantern;

/// <summary>Finds the rows of the light weapons, for the panels and the practice server alike.</summary>
internal static class LightWeaponRules
{
    private const int StepsOfAWeapon = 1000;

    /// <param name="step">Its tier; 0 while it is not active.</param>
    public static lightWeaponStepDB? Step(int weapon, int step) => JsonDB.Get_lightWeaponStepDB(weapon * StepsOfAWeapon + step);

    /// <param name="level">0 while it is not learned.</param>
    public static lightWeaponSkillDB? Skill(int buff, int level) =>
        JsonDB.lightWeaponSkillDBDict.Values.LastOrDefault(row => row._buff_id == buff && row._level == level);
}
