namespace Lantern;

/// <summary>Links that players put into their lines.</summary>
public partial class XmlDataParse
{
    private const string ItemTip = "ItemTipsViewData_ShowTips";
    private const int ShownItem = 1;
    private const int ShownGeneral = 2;
    private const int PlainGodHoodExperience = 1000;

    /// <summary>A script sets this to bring up the buttons for the player in <see cref="NameStr"/>.</summary>
    public bool isShowName;
    public string NameStr = "";

    /// <summary>"local_goodsTips_TYPE_KEY": the key names what the server has told of that very piece.</summary>
    public void newShowItemTips(string[] linkData)
    {
        if (linkData is not [_, _, var number, .. var key] || JsonDB.Get_itemdefDB(number.QXToInt()) is not { } row) return;
        var type = row._item_id;
        var tip = new Dictionary<string, object> { ["typeid"] = type };
        switch (Session.OrNull()?.ChatShowDic.GetValueOrDefault(key.FirstOrDefault().QXToInt()) as CommonSpace.ChatItemInfo)
        {
            case { nType: ShownItem, tabItemInfo: { } piece } when piece.nItemID == type: tip["interitem"] = BuildInterItem(piece); break;
            case { nType: ShownGeneral, tabSlave: { } general }: tip["slave"] = BuildInterSlave(general); break;
        }
        if (InterItemDef.IsGodHood(type) && !InterItemDef.IsGodHoodMaterial(type))
        {
            var most = row._client_effect.Split('|')[0].Split(';') is [_, var given, ..] ? given.QXToInt() : PlainGodHoodExperience;
            (tip["level"], tip["curexp"], tip["maxexp"]) = (1, 0, most);
        }
        MsgDispatch.SendMsg(ItemTip, tip, true);
    }

    public static InterItem BuildInterItem(CommonSpace.ItemDespInfo info)
    {
        var item = new InterItem
        {
            mTypeID = info.nItemID, mPosition = info.nPos, mUpgradeCount = info.nUpGrade, mStrongPower = info.nUpPower,
            mStrongVitality = info.nUpVitality, mStrongDef = info.nUpDef,
        };
        item.SetWashing(
        [
            (info.nWashAdd1, info.nWashFlag1), (info.nWashAdd2, info.nWashFlag2), (info.nWashAdd3, info.nWashFlag3),
            (info.nWashAdd4, info.nWashFlag4), (info.nWashAdd5, info.nWashFlag5), (info.nWashAdd6, info.nWashFlag6),
        ]);
        return item;
    }

    /// <summary>What the general of a line can do; both records name it alike.</summary>
    public static InterSlave BuildInterSlave(CommonSpace.sSlaveInfo info)
    {
        var general = new InterSlave();
        foreach (var field in typeof(InterSlave).GetFields())
        {
            if (typeof(CommonSpace.sSlaveInfo).GetProperty(field.Name) is { } told && told.PropertyType == field.FieldType
                && told.GetValue(info) is { } value) field.SetValue(general, value);
        }
        general.skillList.AddRange(info.skillList.Select(Skill).Order(Comparer<InterSlaveSkill>.Create(SortSkill)));
        return general;

        static InterSlaveSkill Skill(CommonSpace.sSlaveSkillInfo told) =>
            new() { nSkillID = told.nSkillID, nSkillType = told.nSkillType, nNeedGrowth = told.nNeedGrowth };
    }

    /// <summary>Skills by their kind, then the places that are still empty, as they open.</summary>
    public static int SortSkill(InterSlaveSkill left, InterSlaveSkill right) => Key(left).CompareTo(Key(right));

    private static (bool Empty, int Place) Key(InterSlaveSkill skill) =>
        skill.nSkillID == 0 ? (true, skill.nNeedGrowth) : (false, skill.nSkillType);
}
