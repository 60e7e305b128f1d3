using Lantern;

namespace LogicLibrary;

public sealed class BuffIconLogic(BuffIconData data)
{
    public BuffManagerLogic? managerLogic;
    public InterStatus? ns;
    public buff_msgDB? def;

    /// <summary>The share of its time that is over.</summary>
    public float Passed => ns is { passive: not 1, dura: > 0 } ? 1 - (float)ns.nowDura / ns.dura : 0;

    public void Init(BuffManagerLogic manager, InterStatus status, buff_msgDB row)
    {
        (managerLogic, ns, def) = (manager, status, row);
        Icon.Set(data.spriteIcon, row._icon.ToString());
    }
}
