using LogicLibrary;

namespace Lantern;

/// <summary>Wing looks.</summary>
public sealed partial class FashionChiBangPanelView : FashionTab
{
    public const string refreshItemClickState_ChiBang = "refreItemClickState_ChiBang";

    /// <summary>The model of the look to choose when the tab opens; the wings' own page sets it. -1 for none.</summary>
    public static int wingId = -1;

    protected override int Part => FashionSystemPanelLogic.fashionWingIndex;

    public void ShowMode(int avata)
    {
        if (avata != 0) MsgDispatch.SendMsg(FashionChangeWing.FashionChangeWingMode, avata);
    }

    protected override void OnCreate()
    {
        if (wingId > 0 && JsonDB.fashionsystemDBDict.Values.FirstOrDefault(look => look._avata == wingId) is { } look) selectId = look._id;
        base.OnCreate();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        wingId = -1;
    }

    protected override void Preview(fashionsystemDB row) => ShowMode(row._avata);
}
