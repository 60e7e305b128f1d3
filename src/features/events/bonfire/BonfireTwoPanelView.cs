using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>A wine that he drinks, cup by cup, or that waits until he goes on.</summary>
public sealed partial class BonfireTwoPanelView : CustomBehavior
{
    public const string panelName = "bonfiretwopanel";

    private const int Paused = 0, Drinks = 1;

    /// <summary>Each frame fills as much, however long it takes.</summary>
    private const float Sip = 0.017f;

    public BarData? panelData;
    public int panelType;
    public int LoopNum = 50;
    public float time = 3;
    public float counttime;
    public Routine? coroutineTmp;

    /// <summary>A jug that waits, not one that he drinks.</summary>
    public override bool StandsAside => panelType == Paused;

    private static DuiJiuDangGeViewData Hub => ModelManager.Instance.Get<DuiJiuDangGeViewData>();

    public override void Init(object? param)
    {
        panelData = param as BarData;
        if (panelData is null) return;
        panelType = panelData.panelType;
        SetData(panelData);
    }

    public void ClickItem()
    {
        if (panelType != Paused || panelData is null) return;
        BonfireAndDuiJiuLogic.BeginDrinking();
        Hub.Send_Drink(panelData.barType);
        UIManager.GetInstance().Close(panelName);
    }

    /// <summary>A skill or a step breaks it off.</summary>
    public void StopPanel()
    {
        if (panelType != Drinks) return;
        coroutineTmp?.Stop();
        Hub.Send_CancelDrink();
        DisplayMap.mTarget.OrNull()?.mPlayer3DRenderComponent.OrNull()?.Drink(false);
        UIManager.GetInstance().Close(panelName);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        UIManager.GetInstance().Keepers.Add(Stays);
        ClickItem_go.OnClick(ClickItem);
        this.Listen("Player3DMain_StopWork", StopPanel);
        // It would lie on the words; the fire offers it again.
        this.Listen(LocalMsgType.ON_NPC_TALK_SHOW, Close);
        this.Listen(LocalMsgType.ResetGameData, Close);
    }

    protected override void OnEnable() => BonfireAndDuiJiuLogic.panelTwo = this;

    /// <summary>A key that opens a window closes all panels, and without this one nobody would fill his cup again.</summary>
    private static bool Stays(string panel) =>
        panel == panelName && BonfireAndDuiJiuLogic.panelTwo is { Destroyed: false, panelType: Drinks };

    private static void Close() => UIManager.GetInstance().Close(panelName);

    private void SetData(BarData data)
    {
        jinDutiao_go.SetActive(panelType == Drinks);
        jiXu_go.SetActive(panelType == Paused);
        if (panelType == Paused)
        {
            BonfireAndDuiJiuLogic.index = data.barType - BonfireAndDuiJiuLogic.BeforeFirstWine;
            liquorBg_spr.SpriteName = BonfireAndDuiJiuLogic.GetQualityBg(BonfireAndDuiJiuLogic.index);
            BonfireAndDuiJiuLogic.ShowWine(liquorIcon_spr, data.barType);
        }
        else if (panelType == Drinks)
        {
            LoopNum = data.barNum;
            coroutineTmp?.Stop();
            coroutineTmp = StartRoutine(DrinkCups());
        }
    }

    private System.Collections.IEnumerator DrinkCups()
    {
        counttime = 0;
        ShowCups();
        while (LoopNum > 0)
        {
            counttime += Sip;
            if (counttime < time)
            {
                preValue_spr.FillAmount = 1 - (time - counttime) / time;
            }
            else
            {
                counttime = 0;
                LoopNum--;
                ShowCups();
                Hub.Send_DrinkAddExp();
            }
            yield return null;
        }
    }

    private void ShowCups() => heJiuNum1_lbl.Text = Global.GetTip("HEJIU_1", LoopNum);
}
