using LogicLibrary;

namespace Lantern;

/// <summary>How the player's character comes back to life. It is all that can be used until then.</summary>
public sealed partial class FuHuoData : CustomBehavior
{
    public const string panelName = "fuhuopanel";
    public const string closeStr = "FuHuo_Close";

    public FuHuoLogic fuHuoLogic => ModelManager.Instance.Get<FuHuoLogic>();

    public override void Init(object? param)
    {
        // A script tells of the lost line, and nobody can rise without one.
        if (CommTipData.leaveLineIs) return;
        mObj.SetActive(true);
        fuHuoLogic.QXUIInit();
    }

    /// <summary>Closing the panel is a choice too.</summary>
    public void Close() => Choose(fuHuoLogic.BackCityRevival);

    public void ClosePanel(object? param) => fuHuoLogic.Close();

    /// <summary>The button bears the number of a function as its name. It opens in town: nothing else can be seen before.</summary>
    public void Function_Click(Node sender) => Choose(() =>
    {
        SystemOpenUtil.enterOpenUIID = sender.Name.QXToInt();
        fuHuoLogic.BackCityRevival();
    });

    protected override void OnCreate()
    {
        fuHuoLogic.InitData(this);
        UIManager.GetInstance().Keepers.Add(Stays);
        this.Listen(closeStr, fuHuoLogic.Close);
        this.Listen<int>(InterProtocol.cResConnetSta, state =>
        {
            if (state != ConnectionState.Connected) fuHuoLogic.Close();
        });
    }

    protected override void OnFirstFrame()
    {
        fuHuo1_go.OnClick(() => Choose(fuHuoLogic.BackCityRevival));
        fuHuo2_go.OnClick(() => Choose(fuHuoLogic.NowRevival));
        fuHuo3_go.OnClick(() => Choose(fuHuoLogic.ZhanShenRevival));
        down_go.OnClick(() => Choose(fuHuoLogic.ChunGeFuTi));
    }

    /// <summary>A call to a dungeon or the end of a trial closes all panels, and without this one he could never rise.</summary>
    private static bool Stays(string panel) => panel == panelName && UIMsgReceive.instance is { Destroyed: false, IsDie: true };

    private static void Choose(Action way)
    {
        Global.OpenCloseSound();
        way();
    }
}
