/*
 * Shows one general as a card and handles the tap on it. The page hands over a ShenJiangData
 * through Init, which fills the whole card; without an sSlaveInfo the general is still to be won,
 * and the card shows a mask and a bar of progress instead of power and stars. A tap either sends
 * CLICK_INFO_ITEM for the page to act on, asks the server to win him, or shows the tips of his
 * thing. News of level and awakening reach the card directly, the rest comes with the next Init.
 */
using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>A general on the roster. Whoever is still to be won shows how many of his things the player has.</summary>
public sealed partial class DeityShogunItemView : Component
{
    private const int FrameSize = 68;

    /// <summary>From this quality on something turns behind a general.</summary>
    private const int Shines = 6;

    private const string Awakened = "[EEC34E]";

    /// <summary>
    /// Quality counts from 1, so quality 1 takes the first picture; the same holds for the plates.
    /// </summary>
    private static readonly string[] Grounds =
    [
        "img_sj_kpzxcd_lv", "img_sj_kpzxcd_lan", "img_sj_kpzxcd_zi", "img_sj_kpzxcd_huang", "img_sj_kpzxcd_hong", "img_sj_kpzxcd_fen",
        "img_sj_kpzxcd_cai",
    ];

    private static readonly string[] Plates =
        ["img_sj_kpxxd_lv", "img_sj_kpxxd_lan", "img_sj_kpxxd_zi", "img_sj_kpxxd_huang", "img_sj_kpxxd_hong"];

    public List<Node> effectList = [];
    /// <summary>
    /// Null until Init; the methods that use it with an exclamation mark must not run earlier.
    /// </summary>
    public ShenJiangData? shenJiangData;

    /// <summary>The first row of each of his skills.</summary>
    public readonly Dictionary<int, pet_skillDB> itemSkill_dic = [];

    /// <summary>
    /// A quality outside the list, such as 0 or 8, gives an empty name instead of an exception.
    /// </summary>
    public static string GetBgType(int quality) => Grounds.ElementAtOrDefault(quality - 1) ?? "";

    public static string GetPowerBgType(int quality) => Plates.ElementAtOrDefault(quality - 1) ?? "";

    public static string GetItemQuality(int quality) => QualityLetter.InCorner(quality);

    public static string GetItemType(int type) => type switch
    {
        1 => "img_zjm_gjicon3",
        2 => "img_zjm_gjicon1",
        3 => "img_zjm_gjicon2",
        _ => "",
    };

    public void Init(ShenJiangData general)
    {
        // Set first, because SetItemBaseInfo and GetItemSkill read it.
        shenJiangData = general;
        SetItemBaseInfo(general.pet_baseDB, general.State);
        // Gathered once only: a card stays with one general, so his skills need no second search
        // when it is filled again.
        if (itemSkill_dic.Count == 0) GetItemSkill();
    }

    public void SetTrainLevel(int level) => StarLv_lbl.Text = level.ToString();

    public void ChangeItemBg(bool chosen) => itemBg_spr.SpriteName = chosen ? "img_tianshen_rwdd_01" : "img_tianshen_rwdd_02";

    public void ChangeRedPoint(bool shown) => redPoint_go.SetActive(shown);

    public void ClickItem()
    {
        // A tap before Init finds no data and does nothing.
        if (shenJiangData is not { pet_baseDB: { } row }) return;
        if (shenJiangData.sSlaveInfo is not null) MsgDispatch.SendMsg(ShenJiangSystemViewData.CLICK_INFO_ITEM, this);
        else if (row._act_way == GeneralRules.FromRoster) CheckUseItem();
        else if (row._act_way == GeneralRules.BySeal) Global.ShowItemTips(row._egg_id);
    }

    public void CheckUseItem()
    {
        var row = shenJiangData!.pet_baseDB;
        // Enough things send the request, otherwise their tips are shown. The card does not change
        // here; it waits for the page to fill it with what the server answers.
        if (CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(row._egg_id, row._cost_egg_num, true, false))
        {
            ToServer.slave.ActivateGeneral(new C_S_Slave_Active { slaveId = row._id });
        }
        else Global.ShowItemTips(row._egg_id);
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_ResSlaveUpLevelResult>(ShenJiangSystemViewData.UPDATE_LEVEL_DATA, told => Refresh(told.nSlaveID));
        this.Listen<s_c_slave_awake_data>(ShenJiangSystemViewData.UPDATE_JUEXING_DATA, told => Refresh(told.slaveId));
    }

    private void Refresh(int general)
    {
        // Cards hear the news of other generals as well, so each picks out its own.
        if (shenJiangData?.pet_baseDB._id != general) return;
        // The model may hold a new object by now; if it has none for him, the card keeps what it
        // had.
        shenJiangData = ModelManager.Instance.Get<ShenJiangSystemViewData>().ShenJiangDataDict.GetValueOrDefault(general) ?? shenJiangData;
        level_lbl.Text = $"Lv {shenJiangData.State.nLevel}";
        itemName_lbl.Text = shenJiangData.NameWithAwakening(Awakened);
    }

    private void SetItemBaseInfo(pet_baseDB row, sSlaveExtraData state)
    {
        var isWon = shenJiangData!.sSlaveInfo is not null;
        itemName_lbl.Text = shenJiangData.NameWithAwakening(Awakened);
        itemQuality_spr.SpriteName = GetItemQuality(row._quality);
        // At most one effect is on. Quality 5 gives -1 and none, quality 6 the first; beyond the
        // end the last is used, so with three effects quality 9 gives min(3, 2) = 2.
        for (var i = 0; i < effectList.Count; i++) effectList[i].SetActive(i == Math.Min(row._quality - Shines, effectList.Count - 1));
        EquipUtil.SetItemQua(itemQualityBg_spr, row._quality, FrameSize);
        SetIcon(row._big_iconID);
        itemBg_spr.SpriteName = GetBgType(row._quality);
        itemType_spr.SpriteName = GetItemType(row._race_type);
        itemPower_lbl.Text = isWon ? Global.GetTip("PetEmbattleSelectPanelLua_power", state.nCE) : "";
        level_lbl.Text = $"Lv {state.nLevel}";
        chuZhan_go.SetActive(state.nState == PubShenJIangPanelView.Out);
        Star_go.SetActive(isWon);
        SetTrainLevel(state.nStar);
        // There are fewer plates than grounds: quality 6 and above find none and take the last.
        powerBg_spr.SpriteName = GetPowerBgType(row._quality) is { Length: > 0 } plate ? plate : Plates[^1];
        powerBg_spr.Node.SetActive(isWon);
        mask_spr.Node.SetActive(!isWon);
        Progress_bar_go.SetActive(!isWon);
        if (!isWon) SetProgressBarInfo();
    }

    private void SetIcon(string name)
    {
        // The node's name remembers the picture, so filling the card again does not load the same
        // texture twice.
        if (icon_tex.Node.Name == name) return;
        icon_tex.Node.Name = name;
        UITextureManager.Instance.LoadTexture(
            new UITextureParam(icon_tex.Node) { texturePath = AssetsManager.data_GoodIconPath + name, texture = icon_tex }, true);
    }

    private void SetProgressBarInfo()
    {
        var row = shenJiangData!.pet_baseDB;
        var held = InterItemDef.GetItemNumInBag(row._egg_id);
        needNum_lbl.Text = $"{ColorFormatHelper.GetEnoughColorHex(held >= row._cost_egg_num, false)}{held}[-]/{row._cost_egg_num}";
        // Without the cast 3 of 10 would be divided as whole numbers and leave the bar at 0
        // instead of 0.3.
        Progress_bar_spr.FillAmount = (float)held / row._cost_egg_num;
    }

    private void GetItemSkill()
    {
        // The table has several rows for a skill; TryAdd keeps the one met first.
        foreach (var row in JsonDB.pet_skillDBDict.Values.Where(row => row._belong_pet_id == shenJiangData!.pet_baseDB._id))
        {
            itemSkill_dic.TryAdd(row._real_skill_id, row);
        }
    }
}
