using System.Collections;
using DataLibrary;
using FashionTreasure;
using static DataLibrary.FashionTreasurePanelViewData;

namespace Lantern;

/// <summary>A suit on show, the great events that pay ribbon points, and what these buy until the period ends.</summary>
public sealed partial class FashionTreasurePanelView : CustomBehavior
{
    private const int Models = 1353;
    private const int Cloth = 0, Weapon = 1, Wing = 2, Mount = 3, Other = 24, None = -1;

    /// <summary>So many goods fit without scrolling.</summary>
    private const int GoodsInView = 4;
    private const float FirstGoods = -238;

    /// <summary>Where the figure stands when there is no mount beside it, and when there is.</summary>
    private const float Alone = 0, BesideMount = -104;

    public S_C_PanelData? info;
    public FashionTreasureTaskDB? taskDB;
    public int suitId;

    private UI3DModel? ui3DModel;
    private UI3DModel? uiRoleModel;
    private Routine? co;

    private static FashionTreasurePanelViewData Data => ModelManager.Instance.Get<FashionTreasurePanelViewData>();

    /// <summary>What a model is, by the thousands of its id.</summary>
    public static int GetModelType(int id) => (id / 1000) switch
    {
        36 => Mount,
        37 => Wing,
        45 => Other,
        50 or 51 or 55 => Weapon,
        60 or 61 or 65 or 71 or 95 => Cloth,
        _ => None,
    };

    public void OpenInfo(S_C_PanelData? page)
    {
        if (page is null) return;
        (info, taskDB) = (page, JsonDB.Get_FashionTreasureTaskDB(page.key.QXToInt()));
        page.taskList.Sort((one, other) => one.nId.CompareTo(other.nId));
        if (taskDB is not null) ShowModel(taskDB._suitId);
        if (page.nRemainTime > 0)
        {
            co?.Stop();
            co = StartRoutine(CountDown());
        }
        if (taskDB is not null) ShowRoleModel(taskDB._suitId);
        Refresh();
    }

    /// <summary>What of the suit stands by itself: its mount.</summary>
    public void ShowModel(int suit)
    {
        suitId = suit;
        suitName_lbl.Text = JsonDB.Get_fashionsuitDB(suit)?._suit_name ?? "";
        var mount = Pieces(suit).LastOrDefault(model => GetModelType(model) == Mount, -2);
        model_spr.Node.SetActive(mount > 0);
        role_spr.Node.QXSetX(mount > 0 ? BesideMount : Alone);
        if (mount < 1) return;
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            instanceID = mount, systemUId = Models, centerSprite = model_spr, _modelRotate = new(0, 150, 0),
        });
    }

    /// <summary>The player in all that can be worn of it.</summary>
    public void ShowRoleModel(int suit)
    {
        if (JsonDB.Get_fashionsuitDB(suit) is not { } row) return;
        var me = My.Character;
        var figure = new PlayerSculptParam
        {
            job = me.mJob, gender = me.mGender, clothID = me.mCloth, haloID = row._halo_avata, systemUId = Models, centerSprite = role_spr,
        };
        foreach (var model in Pieces(suit))
        {
            switch (GetModelType(model))
            {
                case Cloth: figure.clothID = model; break;
                case Wing: figure.wingID = model; break;
                case Weapon: figure.lWeaponID = model; break;
            }
        }
        figure.instanceID = figure.clothID;
        uiRoleModel.OrNull()?.LoadClothModel(figure);
    }

    public void Refresh()
    {
        CreateTaskItem();
        CreatesuitItem();
        SetMoney();
    }

    public void CreateTaskItem()
    {
        if (info is null) return;
        Rows.Fill<TreasureTaskItemView, TaskStu>(task_grid, TaskItem_pref, info.taskList, (cell, task) => cell.InitData(task, 0));
    }

    public void CreatesuitItem()
    {
        if (info is null) return;
        var fits = info.goodsList.Count <= GoodsInView;
        goods_grid.Pivot = fits ? Pivot.Centre : Pivot.TopLeft;
        goods_grid.Node.QXSetX(fits ? 0 : FirstGoods);
        Rows.Fill<FashionTreasureSuitItemView, GoodsStu>(
            goods_grid, SuitItem_pref, info.goodsList, (cell, goods) => cell.InitData(goods, info.key.QXToInt()));
    }

    public void SetMoney()
    {
        if (JsonDB.Get_itemdefDB(UtilCurrencyItemID.FashionTreasureScore) is not null)
        {
            PriceTag.Show(money_spr, money_lbl, UtilCurrencyItemID.FashionTreasureScore, My.Character.FashionTreasureScore);
        }
    }

    public void BuyGoods(S_C_BuyGoodsSucc? bought)
    {
        if (bought?.goods is not { } told) return;
        foreach (var goods in info?.goodsList.Where(goods => goods.nGoodsId == told.nGoodsId) ?? []) goods.nCanBuyNum = told.nCanBuyNum;
    }

    public void SendNullMsg() => Data.Send_OpenPanel();

    public void MoneyChange(object? param) => SetMoney();

    public void CloseClick() => UIManager.GetInstance().Close("fashiontreasurepanel");

    public void HelpClick() => Global.ShowHelp(0);

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        uiRoleModel = UI3DModelMgr.Pool(role_spr.Node);
        this.Listen<S_C_PanelData>(FashionTreasurePanelViewData_S_C_PanelData, OpenInfo);
        this.Listen<S_C_BuyGoodsSucc>(FashionTreasurePanelViewData_S_C_BuyGoodsSucc, BuyGoods);
        this.Listen(FashionTreasurePanelViewData_NULL, SendNullMsg);
        this.Listen<object?>((int)InterProtocol.cNotifyGameMoneyChange, MoneyChange);
    }

    protected override void OnFirstFrame() => Data.Send_OpenPanel();

    /// <summary>The models of a suit's looks.</summary>
    private static IEnumerable<int> Pieces(int suit) =>
        from part in StringHelper.SplitString(JsonDB.Get_fashionsuitDB(suit)?._param ?? "", '|')
        let look = JsonDB.Get_fashionsystemDB(part.QXToInt())
        where look is not null
        select look._avata;

    /// <summary>A newer page is counted on from its own value.</summary>
    private IEnumerator CountDown()
    {
        while (info is { nRemainTime: > 0 })
        {
            time_lbl.Text = Global.GetTip("T_A_P_L_10213") + TimeFormatHelper.TimeToString(info.nRemainTime);
            yield return Wait.Seconds(1);
            info.nRemainTime--;
        }
        CloseClick();
    }
}
