using LogicLibrary;

namespace Lantern;

/// <summary>A shortcut; what its word means is known to <see cref="QXQuickButtonHandlerLogic"/>.</summary>
public sealed partial class QXQuickButton : Component, ITouched
{
    public string function = "";

    /// <summary>The function behind the word, if any: a client that lacks it does not offer the shortcut.</summary>
    public int opens;

    public void OnClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg("QXQuickButton", function, true);
    }

    protected override void OnFirstFrame()
    {
        if (opens == 0) return;
        Node.SetActive(SystemOpenUtil.Exists(opens));
        RedDot.Follow(this, red_go, opens);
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
