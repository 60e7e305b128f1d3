using Lantern;
using PushPanelNamespace;

namespace LogicLibrary;

/// <summary>
/// A trial was granted or has run out. New clothes and pets are celebrated by the panel for new things; VIP stays here for a
/// few seconds, and what has run out until the player has seen it.
/// </summary>
public sealed class PushModeLogic
{
    private const int Function = 993, SpiritPets = 1175, HousePets = 1319;
    private const int Fashion = 1, Vip = 2, Pet = 3;
    private const int Granted = 1;
    private const int Seconds = 10, Depth = 1200;
    private const float Tick = 0.1f;
    private const int ModelSystem = 3006, Standing = 4;

    /// <summary>The models without a row of their own.</summary>
    private const int UsualFashion = 65002, UsualPet = 35002;

    private readonly ListenerSet listeners;

    /// <summary>Chooses a sample for <see cref="Test"/>.</summary>
    public int TestType;
    public float ShowingTime;
    public PushModel? mPushParam;
    public Panel? mPanel;
    public PushModeData? Data;
    public UI3DModel? ui3DModel_Lc;
    public UI3DModel? ui3DModel_Sz;

    public PushModeLogic() => listeners = new()
    {
        { "PushMode_Awake", param => Awake((PushModeData)param!) },
        { "PushMode_QXUIInit", QXUIInit },
        { "PushMode_OnDestroy", OnDestroy },
        { "PushMode_GetBT_Click", GetBT_Click },
        { "PushMode_LostBT_Click", LostBT_Click },
        { "PushMode_Close_Click", Close_Click },
        { "Show_VipPanle", Show_VipPanle },
        { "Show_SzPanel", Show_SzPanel },
        { "Show_LcPanel", Show_LcPanel },
    };

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    public void Awake(PushModeData data)
    {
        if (Data) return;
        (Data, mPanel) = (data, data.Node.Get<Panel>());
        Reset();
        ui3DModel_Lc = UI3DModelMgr.Still(data.lcModTran);
        ui3DModel_Sz = UI3DModelMgr.Still(data.szModTran);
    }

    public void Reset()
    {
        foreach (var view in new[] { Data!.VipObj, Data.LostVipObj, Data.LostSzObj, Data.LostLcObj }) view.SetActive(false);
    }

    public void QXUIInit(object? param)
    {
        if (!Data) return;
        Data.After(1, () => mPanel!.Depth = Depth);
        if (param is not (null or PushModel)) return;
        mPushParam = param as PushModel;
        if (Guide.isGuiding) Data.StartRoutine(WaitForGuide());
        else ShowPanel();
    }

    public void ShowPanel()
    {
        mPanel!.Alpha = 1;
        ShowingTime = Seconds;
        SetData();
        if (mPushParam is { nType: Granted }) Data!.StartRoutine(CountDown());
    }

    public void SetData()
    {
        switch (mPushParam)
        {
            case { nType: Granted, nFunc: Vip }: Data!.VipObj.SetActive(true); break;
            case { nType: Granted, nFunc: Fashion }: Celebrate("TY_SZ"); break;
            case { nType: Granted, nFunc: Pet }: Celebrate("TY_LC"); break;
            case { nType: Granted }: break;
            case { nFunc: Fashion }:
                LoadSzMode(ModelOf("TY_SZ", UsualFashion));
                Data!.LostSzObj.SetActive(true);
                break;
            case { nFunc: Vip }: Data!.LostVipObj.SetActive(true); break;
            case { nFunc: Pet }:
                LoadLcMode(ModelOf("TY_LC", UsualPet));
                Data!.LostLcObj.SetActive(true);
                break;
        }
    }

    public void LoadSzMode(int model) => ui3DModel_Sz.OrNull()?.LoadClothModel(new PlayerSculptParam
    {
        clothID = model, systemUId = ModelSystem, centerSprite = Data!.szModTran.Get<Sprite>(),
        gender = My.Character.mGender, job = My.Character.mJob,
    });

    public void LoadLcMode(int model) => ui3DModel_Lc.OrNull()?.LoadOtherModel(new PlayerSculptParam
    {
        systemUId = ModelSystem, instanceID = model, _defaultAni = Standing, centerSprite = Data!.lcModTran.Get<Sprite>(),
    });

    public void Close()
    {
        SystemOpenUtil.ClosePanel(Function);
        if (TestType > 0) Data.OrNull()?.Node.Destroy();
    }

    public void HandleEvent()
    {
        if (mPushParam?.btEvent is { Length: > 0 } link) XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    public void GetBT_Click()
    {
        Close_Click();
        HandleEvent();
    }

    public void LostBT_Click() => GetBT_Click();

    public void Close_Click()
    {
        Global.OpenCloseSound();
        Close();
    }

    public void Show_VipPanle() => GoTo(Functions.Privileges);

    public void Show_SzPanel() => GoTo(Functions.Fashion);

    /// <summary>Where there are no spirit pets, a house pet takes the place of the one that has left.</summary>
    public void Show_LcPanel() => GoTo(SystemOpenUtil.Exists(SpiritPets) ? SpiritPets : HousePets);

    public void CreatEff(Sprite sprite) => Global.LoadEffect("effect_modelbuttom", sprite);

    /// <summary>Samples of each kind.</summary>
    public void Test()
    {
        PushModel? sample = TestType switch
        {
            11 => new()
            {
                nModelId = 36001, nFunc = Fashion, nType = 1, strTitlePic = "gongxijueban", strBtnPic = Global.GetTip("P_M_L_11013"),
            },
            12 => new()
            {
                nModelId = 36001, nFunc = Fashion, nType = 2, strTitlePic = "shizhuang1_guoqi", strBtnPic = Global.GetTip("S_H_C_goto_get"),
                btEvent = "event:local_1035_panel",
            },
            21 => new() { nFunc = Vip, nType = 1, strTitlePic = "gongxizhizun", strBtnPic = Global.GetTip("P_M_L_11014") },
            22 => new()
            {
                nFunc = Vip, nType = 2, strTitlePic = "vip1_guoqi", strBtnPic = Global.GetTip("E_go_to_recharge"),
                btEvent = "event:local_1108_panel",
            },
            _ => null,
        };
        if (sample is not null) QXUIInit(sample);
    }

    public void OnDestroy() => listeners.End();

    private static int ModelOf(string setting, int usual) =>
        JsonDB.Get_function_showDB(Global.GetGlobalConfig(setting).QXToInt())?._modelID ?? usual;

    private static void GoTo(int function)
    {
        SystemOpenUtil.OpenPanel(function);
        SystemOpenUtil.ClosePanel(Function);
    }

    private void Celebrate(string setting)
    {
        SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam
        {
            configID = Global.GetGlobalConfig(setting).QXToInt(), mFontText = Global.GetTip("P_M_L_11015"), countdownTime = Seconds,
        });
        Close();
    }

    private System.Collections.IEnumerator WaitForGuide()
    {
        (mPanel!.Alpha, ShowingTime) = (0, 0);
        while (Guide.isGuiding) yield return null;
        ShowPanel();
    }

    private System.Collections.IEnumerator CountDown()
    {
        while (ShowingTime > 0)
        {
            yield return Lantern.Engine.Wait.Seconds(Tick);
            ShowingTime = Math.Max(0, ShowingTime - Tick);
            Data!.VipDaojishi.Text = Global.GetTip("P_M_L_11016", (int)ShowingTime);
        }
        Close();
    }
}
