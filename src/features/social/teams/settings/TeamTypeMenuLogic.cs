using Lantern;

namespace LogicLibrary;

public sealed class TeamTypeMenuLogic
{
    /// <summary>A couple's team keeps its target; the menu shows another.</summary>
    private const int Couple = 20;

    public TeamTypeMenuData TeamTypeMenu = null!;
    public int selectType = 1;

    public void Awake(TeamTypeMenuData host)
    {
        TeamTypeMenu = host;
        host.Listen<int>("TeamTypeMenu_QXUIInit", CreatMenus);
    }

    public void CreatMenus(int type)
    {
        if (type != Couple) selectType = type;
        TeamTypeMenu.selectId = selectType;
        TeamTypeMenu.Targets.Fill(TeamTargets<XuanzItemsView>.OfTable, selectType);
    }
}
