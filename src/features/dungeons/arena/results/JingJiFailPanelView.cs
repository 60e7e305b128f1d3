namespace Lantern;

public sealed partial class JingJiFailPanelView : DuelResultView
{
    public const string panelName = "jingjifailpanel";

    protected override string PanelName => panelName;

    protected override string Effect => "duijuejiesuan_fail_effect";

    protected override Label TimeLabel => time_lbl;
}
