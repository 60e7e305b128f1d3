namespace Lantern;

/// <summary>Draws how precious the letter is that a spy carries.</summary>
public sealed partial class JiMaoXinChangePanelView : CustomBehavior
{
    public const string UPDATE_JIMAOXIN_DATA = "JiMaoXinChangePanel_Data";

    /// <summary>None while it is closed.</summary>
    public static JiMaoXinChangePanelView? JiMaoXin;
}

/// <summary>Draws how much luck a seer brings home.</summary>
public sealed partial class YunShiPanelView : CustomBehavior
{
    public const string UPDATE_QIYUN_DATA = "YunShiPanel_data";

    /// <summary>None while it is closed.</summary>
    public static YunShiPanelView? mYunShiPanel;

    public static int taskId;
}
