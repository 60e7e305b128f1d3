using Lantern;

namespace LogicLibrary;

/// <summary>Fills a guard of the fortress. Each serves the one that it was made with.</summary>
public sealed class InterRoleItemLogic
{
    private const int Fortress = 1191, Man = 200;

    public UI3DModel? ui3DModel;
    public bool isShowShuXing;

    private readonly HostMessages<InterRoleItemData> host;

    public InterRoleItemLogic()
    {
        host = new(nameof(InterRoleItemData), Awake);
        host.Hear("GetJsonData", GetJsonData);
        host.Hear("ShowShuXing", ShowShuXing);
        host.Hear("Buy", Buy);
    }

    public InterRoleItemData? DataClass => host.Host;

    public void Awake(InterRoleItemData item) => ui3DModel = UI3DModelMgr.Still(item.modeParent);

    public void GetJsonData(object? param)
    {
        if (BusParam.Get(param, "json") is not cross_play_guardDB row) return;
        var (item, level, exp) = (DataClass!, BusParam.Get<int>(param, "level"), BusParam.Get<int>(param, "exp"));
        item.mIndex = row._index.ToString();
        ui3DModel.OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            job = row._job_id, gender = Man, clothID = row._cloth_id, lWeaponID = row._weapon_id, wingID = row._wing_id,
            systemUId = Fortress, scale = 0.5f, centerSprite = item.modeParent.Get<Sprite>(),
        });
        item.mName.Text = $"{Global.WithUnit(level, "G_10437")}  {row._name}";
        item.Button_label.Text = Global.GetTip(row._lv != 0 ? "I_R_upgrade" : "I_R_I_L_10965");
        item.mPower.Text = row._fighting_power.ToString();
        item.mExp.Text = row._exp != 0 ? $"{exp}/{row._exp}" : Global.GetTip("E_max_lv");
        item.mSlider.FillAmount = row._exp != 0 ? (float)exp / row._exp : 1;
    }

    /// <summary>What it can do takes the place of the figure, and back.</summary>
    public void ShowShuXing(object? item)
    {
        isShowShuXing = !isShowShuXing;
        DataClass!.mShuXingPanel.SetActive(isShowShuXing);
        DataClass.mRole.SetActive(!isShowShuXing);
        DataClass.di.SetActive(!isShowShuXing);
    }

    public void Buy(object? item) =>
        ToServer.cross_play.RaiseGuard(new() { iIndex = DataClass!.mIndex.QXToInt() });
}
