using System.Numerics;
using DataLibrary;

namespace Lantern;

/// <summary>Teaches a mount skills: from a book, or by patience alone.</summary>
public sealed partial class MountSkillPanelView : MountPageView
{
    private const int HelpText = 212, Places = 5, RareQuality = 3;
    private const string Learnt = "zuoqi_jinenglingwu_effect";

    /// <summary>What learning from each book costs.</summary>
    public readonly Dictionary<int, string> SkillDBDic = [];
    public List<MountSkillItemView> skillList = [];

    /// <summary>0 learns without a book.</summary>
    public int skillBookId;

    private readonly EffectSet effects = new();

    protected override string Scene => "scene-stars";

    /// <summary>Books in the bag that the mount is old enough for.</summary>
    public static IEnumerable<itemdefDB> UsableBooks(Mount.S_C_MountData mount) =>
        from type in InterItemDef.GetMountSkillBook().Values.Select(item => item.mTypeID).Distinct()
        let row = JsonDB.Get_itemdefDB(type)
        where row is not null && row._need_level <= mount.nLevel && InterItemDef.GetItemNumInBag(type) > 0
        select row;

    public void BookClick() => OnClickAddBookBtn();

    public void OnClickAddBookBtn()
    {
        var books = MountInfo is { } mount ? UsableBooks(mount).ToList() : [];
        if (books.Count == 0)
        {
            Global.Alert(Global.GetTip("N_S_B_T"));
            return;
        }
        var list = new SkillBookDate
        {
            bookType = UtilBookType.MountSkill,
            titleName = Global.GetTip("Skill_MiJiPanelTil"),
            DownTip = Global.GetTip("Skill_SelectMiJi"),
            bgBtnCallBack = row => MsgDispatch.SendMsg(MountBasePanelViewData.MountSkill_ClickBookItem, row),
        };
        foreach (var book in books.Select(book => book._item_id).OrderByDescending(InterItemDef.GetItemNumInBag))
        {
            list.itemDic[book] = $"{book};{InterItemDef.GetItemNumInBag(book)}";
        }
        UIManager.GetInstance().Open(MountBasePanelViewData.SkillBookPupUp, list, 0, popup_tf);
    }

    public void LearmClick()
    {
        if (skillBookId == 0 && MountBasePanelViewData.IsShowSkillTip)
        {
            var question = new TipParam { Text = Global.GetTip("S_L_T"), RCallBack = Learn };
            Confirm.Show(question, ticked => MountBasePanelViewData.IsShowSkillTip = !ticked);
        }
        else Learn();

        void Learn() => logic.Send_SkillLearnBtn(skillBookId);
    }

    public void HelpClick() => Global.ShowHelp(HelpText);

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var row in JsonDB.MountSkillCfgDBDict.Values) SkillDBDic[CellPair.Of(row._skillBook).Id] = row._currency;
        this.Listen<Mount.S_C_LearnSkillResutl>(MountBasePanelViewData.MountSkillBook_LearmResult, ResultLearn);
        this.Listen<object?>(MountBasePanelViewData.MountSkill_ClickBookItem, row => ChooseBook(row as BookItemView));
        this.Listen<object?>(MountBasePanelViewData.MOUNST_INFO, _ => UpdateInfo());
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => SetRp());
        UpdateInfo();
    }

    protected override void OnDisable() => effects.HideAll();

    private void UpdateInfo()
    {
        ShowPower();
        if (MountInfo is not { } mount) return;
        SetRp();
        for (var i = 0; i < skillList.Count; i++) skillList[i].SetInfo(mount.skillList.ElementAtOrDefault(i), 0, false);
        SetLearnMoney();
    }

    /// <summary>A mount that knows five skills has a use only for rare books.</summary>
    private void SetRp() => bookRp_go.SetActive(MountInfo is { } mount
        && UsableBooks(mount).Any(book => mount.skillList.Count < Places || book._quality >= RareQuality));

    private void SetLearnMoney()
    {
        var cost = skillBookId > 0 ? SkillDBDic.GetValueOrDefault(skillBookId) : null;
        cost ??= JsonDB.Get_MountPublicCfgDB(1)?._comprehendComsume;
        if (CellPair.WholeOf(cost) is [var price, ..]) PriceTag.ShowCost(price_go, price.Id, price.Amount);
    }

    private void ChooseBook(BookItemView? row)
    {
        if (!row) return;
        skillBookId = row.itemId;
        SetLearnMoney();
        ItemCell.Show(book_tf, new UtilItemParam
        {
            mTypeID = skillBookId, mZipNum = 1, freshNum = true, BgClick = _ => OnClickAddBookBtn(),
            mLocalScale = new Vector3(1.2f), Anim2Scale = new Vector3(1.2f),
        });
        book_tf.SetActive(true);
        hint_lbl.Text = ItemName.Of(skillBookId);
        UIManager.GetInstance().Close(MountBasePanelViewData.SkillBookPupUp);
    }

    private void ResetBook()
    {
        skillBookId = 0;
        book_tf.SetActive(false);
        hint_lbl.Text = Global.GetTip("MOUNTS_CHOOSE_BOOK");
        SetLearnMoney();
    }

    private void ResultLearn(Mount.S_C_LearnSkillResutl result)
    {
        ResetBook();
        if (result.nResult == 0) return;
        UpdateInfo();
        effects.Play(Learnt + result.nPos, skillList.ElementAtOrDefault(result.nPos - 1).OrNull()?.effect_spr.Node);
    }
}
