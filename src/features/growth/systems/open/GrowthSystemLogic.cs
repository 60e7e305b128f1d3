using funcsystem;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// Hears the answers of a growth system and hands them on to its pages. The events begin with the name of the class that
/// derives from this: <c>PifengSystemLogic_SYSTEM_DATE</c>.
/// </summary>
public abstract class GrowthSystemLogic : ModelBase
{
    /// <summary>What the system gave when it last said so.</summary>
    public readonly Dictionary<int, long> attriDict = [];

    public virtual void UpdateSystemDate(funcsystem.funcsystem? data) => Post("SYSTEM_DATE", data);

    public void UpdateMedicalInfo(SysMedicalInfo? pills) => Post("UPDATE_MEDICAL_INFO", pills);

    public void OnMedicalResult(SysMedicalResult? result) => Post("MEDICAL_RESULT", result);

    public void UpdateAutoStatus() => Post("AUTO_JJ_STATUS");

    public void UpdateAvatar(SysAvatar? look) => Post("AVATAR", look);

    public void UpdateTime() => Post("UPDATE_TIME");

    public void UpdateRightDate(SystemAttNtfy? notice)
    {
        attriDict.Clear();
        foreach (var entry in notice?.SystemAttr.Take(notice.Size) ?? []) attriDict.TryAdd(entry.attribeCode, entry.attribeValue);
        Post("RIGHT_DATE", notice);
    }

    protected void Post(string what, object? record = null) => MsgDispatch.SendMsg($"{GetType().Name}_{what}", record);
}
