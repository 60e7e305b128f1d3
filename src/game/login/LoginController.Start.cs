using Lantern.Engine;

namespace Lantern;

public partial class LoginController : Component
{
    /// <summary>0 a new world, 1 on to another server, 2 back from there; -1 for none of them.</summary>
    public static int serverType = -1;

    public static readonly string[] bgNames = ["bg_01", "bg_02", "bg_03", "bg_04"];

    public ProgressUIPanel? progressUIPanel;
}
