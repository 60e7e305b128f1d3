using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class RedPointTests : IDisposable
{
    private readonly InterClient session;

    public RedPointTests()
    {
        Scene.Clear();
        session = Global.mInterClient = new Node("session").Add<InterClient>();
        session.mMainCharacter = new InterCharacter { mLevel = 50, mGold = 100 };
        var tables = new TableReader();
        void Add(string table, string text) => tables.Add(table, new CsvFile(table, text));
        Add("client_redPoint_config", "key,id,value,type\n1,500,501|502,0\n2,502,503|504,1\n");
        Add("Activitywindow", "key,id,RedUid\n120,120,700\n420,420,701\n");
        Add("itemdef", "key,item_id,phase,quality,sub_type,need_param,need_level,refine_price\n"
            + "30001,30001,2,3\n40,40,0,0,34,2,10,90\n41,41,0,0,34,2,10,900\n220001,220001\n");
        JsonDB.Init(tables.Asset);
        AssetsManager.FinishParseJsonDB = true;
    }

    public void Dispose()
    {
        AssetsManager.FinishParseJsonDB = false;
        Scene.Clear();
    }

    /// <summary>What the server counts, and which numbers are lit by it.</summary>
    [Theory]
    [InlineData(504, 1, new[] { 504, 502, 500 })]
    [InlineData(501, 1, new[] { 501, 500 })]
    [InlineData(500, 2, new[] { 500 })]
    [InlineData(504, -1, new int[0])]
    [InlineData(700, 1, new[] { 700, 1093 })]
    [InlineData(701, 1, new[] { 701 })]
    [InlineData(1126, 1, new int[0])]
    [InlineData(1047, 1, new int[0])]
    [InlineData(801, 1, new[] { 801, 800 })]
    public void A_number_stands_for_others(int counted, int count, int[] lit)
    {
        session.iconEnterIdDic[800] = new() { [801] = new() { nID = 801 } };
        session.mRedPointDic[counted] = count;
        int[] all = [801, 800, 504, 503, 502, 501, 500, 700, 701, 1093, 1126, 1047];
        Assert.Equal(lit, all.Where(RedPointTipsData.HasRedPoint));
    }

    [Fact]
    public void Gear_of_the_mount_waits_for_an_empty_place_and_for_a_lesser_piece()
    {
        const int MountGear = 1235, Reins = 220001;
        session.serverSystemOpenDic[MountGear] = 1;
        ModelManager.Instance.Get<DataLibrary.MountBasePanelViewData>().mountInfo = new();
        session.BagItemDic[0] = new InterItem { mTypeID = Reins, mComat_effectiveness = 7 };
        Assert.True(RedPointTipsData.HasRedPoint(MountGear));
        var worn = session.mMainCharacter.mItems[InterItemDef.GetHorseEquipPosition(Reins)] = new InterItem { mComat_effectiveness = 7 };
        Assert.False(RedPointTipsData.HasRedPoint(MountGear));
        worn.mComat_effectiveness = 6;
        Assert.True(RedPointTipsData.HasRedPoint(MountGear));
    }

    [Fact]
    public void Three_pieces_of_a_grade_can_be_merged()
    {
        ModelManager.Instance.Get<LogicLibrary.MaterialSystemLogic>().mergeType_Condition[200] = [231];
        for (var place = 0; place < 3; place++)
        {
            Assert.False(RedPointTipsData.HasRedPoint(1301));
            session.BagItemDic[place] = new InterItem { mTypeID = 30001, mZipNum = 1, mExcellentStar = 1, mPosition = place };
        }
        Assert.True(RedPointTipsData.HasRedPoint(1301));
    }

    [Theory]
    [InlineData(UtilEquipPos.Weapon, 40, true)]
    [InlineData(UtilEquipPos.Weapon, 41, false)]
    [InlineData(UtilEquipPos.Cloth, 40, false)]
    public void A_piece_is_refined_with_its_own_material_and_enough_money(int worn, int material, bool lit)
    {
        session.serverSystemOpenDic[1202] = 1;
        session.mMainCharacter.mItems[worn] = new InterItem { mTypeID = 30001, mPosition = worn };
        session.BagItemDic[0] = new InterItem { mTypeID = material, mZipNum = 1 };
        Assert.Equal(lit, RedPointTipsData.HasRedPoint(1202));
    }
}
