using KingKneel;
using Lantern;

namespace LogicLibrary;

/// <summary>Hands what the server says about the statue to its panel.</summary>
public sealed class GWDXTipPanelLogic : ModelBase
{
    public void RefreshPanelData(KingKneelInfo? news)
    {
        if (news is null) LoggerHelper.Debug("国王雕像==没有数据");
        else MsgDispatch.SendMsg(GWDXTipPanelView.refreshPanelInfo, news);
    }
}
