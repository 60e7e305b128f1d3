using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>How the player's character comes back to life. It is all that can be used until then.</summary>
public sealed partial class FuHuoData : CustomBehavior
{
    public const string panelName = "fuhuopanel";
    public const string closeStr = "FuHuo_Close";

    private FuHuoLogic Logic => ModelManager.Instance.Get<FuHuoLogic>();

    public override void Init(object? param)
    {
        mObj.SetActive(true);
        Logic.QXUIInit();
    }

    /// <summary>Closing the panel is a choice too.</summary>
    public void Close() => Choose(Logic.BackCityRevival);

    public void ClosePanel(object? param) => Logic.Close();

    protected override void OnCreate()
    {
        Logic.InitData(this);
        this.Listen(closeStr, Logic.Close);
        this.Listen<int>(InterProtocol.cResConnetSta, state =>
        {
            if (state != ConnectionState.Connected) Logic.Close();
        });
    }

    protected override void OnFirstFrame()
    {
        fuHuo1_go.OnClick(() => Choose(Logic.BackCityRevival));
        fuHuo2_go.OnClick(() => Choose(Logic.NowRevival));
        fuHuo3_go.OnClick(() => Choose(Logic.ZhanShenRevival));
        down_go.OnClick(() => Choose(Logic.ChunGeFuTi));
    }

    private static void Choose(Action way)
    {
        Global.OpenCloseSound();
        way();
    }
}
