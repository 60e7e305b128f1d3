using System.Numerics;

namespace Lantern;

/// <summary>Death, maps, and small buttons over the world.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>All of the interface, and what a dead player may still touch.</summary>
    private const int InterfaceMask = 1 << Ui.Layer;
    private const int RevivalMask = 1 << 12;

    public MapCrossNameShowView? mapCrossNameShow;
    public AutoActTipView? _AutoActTip;

    /// <summary>The hint at the flying shoes is due with the next road.</summary>
    public bool isShowFlyShoesTips;
    public string WhoKillMe = "";
    public bool IsDie;
    public Component? _GameCameraEffect;
    public CameraEffect? GameCameraEffect;
    public DisplayGround? _DisplayGround;
    public LittleMapData? littleMap;

    /// <summary>Gathers plants; part of the main screen.</summary>
    public ToolsPlantLoader? mPlantLoad;
    public LittleChatPanelData? littleChatPanel;
    public MainPanelIconNotify? mainPanelIconNotify;
    public RotaryContrillerView? Rotary;
    public bool isClickHandleCtrlMount;
    public bool mIsShoeLuckTenGou;
    public bool todayWillOpenGYGT;

    /// <summary>How long the flight to the other server has to wait.</summary>
    public Misc.s_c_flyUpRoad_cd? flyUpRodeData;

    public void OpenRevivalPanel(object? param)
    {
        UIManager.GetInstance().CloseAll();
        ShowDeath(true);
        UIManager.OpenPanel("fuhuopanel", WhoKillMe);
    }

    public void CloseRevivalPanel(object? param)
    {
        ShowDeath(false);
        WhoKillMe = "";
        UIManager.GetInstance().Close("fuhuopanel");
    }

    public void Process_MAP_LEAVE(object? param)
    {
        panelDic.Clear();
        isClickHandleCtrlMount = false;
    }

    public void Process_FB_COUNT_DOWN(object? param)
    {
        if (Global.IsInCrossServer() && littleMap) littleMap.SetLeaveServerBtnState(BusParam.Get<int>(param, "limittime") < 1);
    }

    /// <summary>Puts a skill on the wheel. A taken place is given away only when the event insists.</summary>
    public void AddRotary(object? param)
    {
        if (param is not Dictionary<string, int> wish || !Rotary) return;
        var place = wish["Button_Pos"];
        if (place < 0 || place >= Rotary.ButtonTrans.Count) return;
        var button = Rotary.ButtonTrans[place];
        if (wish["Cover"] == 1 || button.ButtonID == 0) button.SetButton(wish["Type_Id"], wish["Button_Type"], wish["IsShow"] == 1);
    }

    public void OnAddRotary(object? param) => AddRotary(param);

    public void processFlyShoeButton(object? param)
    {
        if (param is 0) FlyShoeButton.Instance.OrNull()?.HideFlyButton();
        if (param is not 1) return;
        if (!FlyShoeButton.Instance && Make<FlyShoeButton>("FlyShoe/FlyButton", Windows, new(224, -130, 0)) is { } made)
        {
            made.Node.LocalScale = new Vector3(1.2f, 1.2f, 1);
        }
        FlyShoeButton.Instance.OrNull()?.ShowFlyButton();
    }

    /// <summary>On one level the player learns of the flying shoes; the tables say on which, and for how long.</summary>
    public void Process_Level_Change(object? param)
    {
        var setting = Global.GetGlobalConfig("ShowFlyShoesTipsLevel").Split('|');
        if (setting.Length >= 2 && setting[0].QXToInt() == Character?.mLevel) isShowFlyShoesTips = true;
    }

    public void processBuyVIPPanel(object? param)
    {
        if (param is 0 && BuyVIPPanel.Instance) BuyVIPPanel.Instance.Node.Destroy();
        if (param is not (1 or 2)) return;
        if (!BuyVIPPanel.Instance)
        {
            BuyVIPPanel.Instance = Make<BuyVIPPanel>("GameController/Prefab/BuyVIPPanel/BuyVIP", Windows, new(0, 63, 0));
            if (!BuyVIPPanel.Instance) return;
            if (BuyVIPPanel.Instance.Node.Get<Panel>() is { } panel) panel.Depth = 120;
        }
        BuyVIPPanel.Instance.Node.SetActive(true);
        BuyVIPPanel.Instance.Init((int)param);
    }

    /// <summary>Counts the rest of the VIP time down; below 0 it is over.</summary>
    public void UpdateVIPTime()
    {
        if (VIPData.VIPTIME <= 0) return;
        VIPData.Recount();
        if (VIPData.VIPTIME <= 0) VIPData.VIPTIME--;
    }

    public void ShowMapCrossTips()
    {
        var talking = NpcTalkPanelView.Instance.OrNull()?.objContent.OrNull()?.Active == true;
        if (mapCrossNameShow)
        {
            if (talking) mapCrossNameShow.Node.QXSetY(0);
            mapCrossNameShow.Node.QXHideShow();
            return;
        }
        mapCrossNameShow = Make<MapCrossNameShowView>("Start/MapCrossNameShow", Windows);
        if (talking && mapCrossNameShow) mapCrossNameShow.Node.QXSetY(0);
    }

    public Node? GetMapCrossNameShow() => mapCrossNameShow.OrNull()?.Node;

    /// <summary>The world turns grey, and only the panel of revival can be touched.</summary>
    public void ShowDeath(bool dead)
    {
        IsDie = dead;
        if (_GameCameraEffect) _GameCameraEffect.Enabled = dead;
        Ui.Camera.EventMask = Ui.Camera.CullMask = dead ? RevivalMask : InterfaceMask;
    }
}
