namespace Lantern;

/// <summary>Links that players put into their lines.</summary>
public partial class XmlDataParse
{
    private const int ShownItem = 1;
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
        var shown = Session.OrNull()?.ChatShowDic.GetValueOrDefault(key.FirstOrDefault().QXToInt());
        if (shown is CommonSpace.ChatItemInfo { nType: ShownItem, tabItemInfo: { } piece } && piece.nItemID == type)
        {
            tip["interitem"] = BuildInterItem(piece);
        }
        if (InterItemDef.IsGodHood(type) && !InterItemDef.IsGodHoodMaterial(type))
        {
            var most = row._client_effect.Split('|')[0].Split(';') is [_, var given, ..] ? given.QXToInt() : PlainGodHoodExperience;
            (tip["level"], tip["curexp"], tip["maxexp"]) = (1, 0, most);
        }
        MsgDispatch.SendMsg("ItemTipsViewData_ShowTips", tip, true);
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
}
