using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>The experience that waits for a player who was away, to be claimed once for nothing or twice for a price.</summary>
public sealed partial class OfflineData : CustomBehavior
{
    private OffLineLogic Logic => GetLogic<OffLineLogic>()!;

    public void Close()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close(Node.Name);
    }

    public void OnSingleExpClick() => Logic.Claim("1");

    public void OnDoubleExpClick() => Logic.Claim("2");

    protected override void OnCreate()
    {
        LoadLogic(nameof(OffLineLogic));
        Logic.Bind(this);
    }

    protected override void OnEnable() => Logic.OnEnable();

    protected override void OnDisable() => Logic.OnDisable();

    protected override void OnFirstFrame()
    {
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("O_H_P_D_11582"), bg_tf, Close, PubBgPrefabType.BgType1, 842, 560);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
        Logic.Start();
    }
}
