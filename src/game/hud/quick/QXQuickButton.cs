using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>A shortcut; what its word means is known to <see cref="QXQuickButtonHandlerLogic"/>.</summary>
public sealed partial class QXQuickButton : Component, ITouched
{
    public string function = "";

    public void OnClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg("QXQuickButton", function, true);
    }
}

/// <summary>Answers all shortcuts.</summary>
public sealed class QXQuickButtonHandlerData : QXBaseData
{
    protected override void OnCreate()
    {
        LoadLogic(nameof(QXQuickButtonHandlerLogic));
        this.Listen<object?>("QXQuickButton", word => CallMethodOneParam("OnQXQuickButton", word));
    }
}
