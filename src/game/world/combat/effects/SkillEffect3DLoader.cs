namespace Lantern;

public static partial class SkillEffect3DLoader
{
    public static void GetSkill(string skillID, LoadCallback callBack, UtilUseSkillParam usp, bool DontDestroy) { }
}
