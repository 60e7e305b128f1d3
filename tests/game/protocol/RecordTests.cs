using System.ComponentModel;

namespace Lantern.Tests.Protocol;

public sealed class RecordTests
{
    public static TheoryData<ProtoRecord, string> Records => new()
    {
        { new CommonSpace.ItemNode { nItemID = 5 }, "0805" },
        { new CommonSpace.ItemNode { nItemID = 5, nCount = 0 }, "08051000" },
        { new PublicProtoSpace.OneInt(), "0800" },
        { new PublicProtoSpace.OneInt { nID = -1 }, "08FFFFFFFFFFFFFFFFFF01" },
        { new Mount.C_S_MountRename { sName = "" }, "0A00" },
        { new Mount.C_S_MountRename(), "" },
        { new task.Activitywindow(), "" },
        { new item.RefineData { refineIdList = [1, 2] }, "08010802" },
        { new Mount.S_C_MountData { mainBlooblineInfo = new() { nExp = 200 } }, "0800 1800 2000 2800 3000 3800 4000 7207 0800 1000 18C801" },
    };

    [Theory, MemberData(nameof(Records))]
    public void Records_have_these_bytes(ProtoRecord record, string hex)
    {
        var bytes = ModelSerializer.ToBytes(record);
        Assert.Equal(hex.Replace(" ", ""), Convert.ToHexString(bytes));
        var again = (ProtoRecord)Activator.CreateInstance(record.GetType())!;
        again.Read(new ProtoReader(bytes));
        Assert.Equal(bytes, ModelSerializer.ToBytes(again));
    }

    [Fact]
    public void Lists_are_read_packed_and_apart_and_written_apart()
    {
        var list = Read<item.RefineData>("0A03010203 0804 9A0101AA 0805");
        Assert.Equal([1, 2, 3, 4, 5], list.refineIdList);
        // The field that nobody knows comes last.
        Assert.Equal("08010802080308040805" + "9A0101AA", Convert.ToHexString(ModelSerializer.ToBytes(list)));
    }

    [Fact]
    public void Nested_records_merge_and_long_ones_keep_their_length()
    {
        var entry = Read<item.SingleItemData>("2204 0801 1002 2202 1003");
        Assert.Equal((1, 3), (entry.baseData!.durationMax, entry.baseData.duration));

        var many = new item.s_c_item_list_res();
        for (var i = 0; i < 300; i++) many.itemList.Add(new() { typeId = i, extData = new() { paramInfoList = { new() { kvList = { new() { value = new string('ü', 70) } } } } } });
        var read = ModelSerializer.FromBytes<item.s_c_item_list_res>(ModelSerializer.ToBytes(many));
        Assert.Equal((300, 299, 70), (read.itemList.Count, read.itemList[299].typeId, read.itemList[299].extData!.paramInfoList[0].kvList[0].value!.Length));

        // The length of one of them takes a second byte from 128 on, a third from 16384 on.
        foreach (var letters in Enumerable.Range(90, 50).Concat(Enumerable.Range(16_340, 50)))
        {
            var one = new item.SingleItemData { extData = new() { paramInfoList = { new() { kvList = { new() { value = new string('a', letters) } } } } } };
            var again = ModelSerializer.FromBytes<item.SingleItemData>(ModelSerializer.ToBytes(one));
            Assert.Equal(letters, again.extData!.paramInfoList[0].kvList[0].value!.Length);
        }
    }

    [Fact]
    public void Optional_fields_know_whether_they_are_there()
    {
        var activity = new GameActivity.NotifybtInfo();
        Assert.Equal((1, false), (activity.btLock, activity.btLockSpecified));
        activity.btLockSpecified = true;
        Assert.Equal((1, true), (activity.btLock, activity.btLockSpecified));
        activity.ResetbtLock();
        Assert.False(activity.ShouldSerializebtLock());
    }

    [Fact]
    public void Enumerations_take_only_their_members()
    {
        Assert.Equal(Country.CountryState.enStateSuper, Read<Country.ApplyNode>("1803").state);
        Assert.Throws<InvalidEnumArgumentException>(() => Read<Country.ApplyNode>("1804"));
        Assert.Throws<InvalidEnumArgumentException>(() => ModelSerializer.ToBytes(new Country.ApplyNode { state = (Country.CountryState)4 }));
    }

    [Theory]
    [InlineData("08")]
    [InlineData("08FFFFFFFFFFFFFFFFFFFFFF01")]
    [InlineData("0A05 01")]
    [InlineData("0AFFFFFFFF0F")]
    [InlineData("0A02 01FF")]
    [InlineData("0D00000000")]
    [InlineData("0D05")]
    [InlineData("00")]
    [InlineData("13")]
    public void Damaged_records_are_refused(string hex)
    {
        // The same field once as a list and once as a number.
        Assert.ThrowsAny<InvalidDataException>(() => Read<item.RefineData>(hex));
        Assert.ThrowsAny<InvalidDataException>(() => Read<CommonSpace.ItemNode>(hex));
    }

    [Fact]
    public void Another_record_may_travel_while_one_is_written_or_read()
    {
        var bytes = ModelSerializer.ToBytes(new Busy { Number = 300 });
        Assert.Equal("08AC0210AC02", Convert.ToHexString(bytes));
        Assert.Equal(600, ModelSerializer.FromBytes<Busy>(bytes).Number);
    }

    [Fact]
    public void Every_type_has_its_key()
    {
        var model = new ModelSerializer();
        Assert.Equal(
            [0, 1547, 1771, 1772, 1773, -1],
            new[] { typeof(task.Activitywindow), typeof(CommonSpace.ItemNode), typeof(FriendWndMsg.MSG_C2S_EnemyTrack), typeof(copy.MateState), typeof(Country.CountryState), typeof(string) }
                .Select(model.GetKeyImpl));

        var writer = new ProtoWriter();
        model.Serialize(1772, copy.MateState.enOnline, writer);
        model.Serialize(int.MaxValue, "nothing", writer);
        Assert.Equal("0802", Convert.ToHexString(writer.Written));
        Assert.Throws<InvalidCastException>(() => model.Serialize(1772, Country.CountryState.enStateStrong, writer));
        Assert.IsType<CommonSpace.ItemNode>(model.Deserialize(1547, null, new ProtoReader(Array.Empty<byte>())));
    }

    private static T Read<T>(string hex) where T : ProtoRecord, new() =>
        ModelSerializer.FromBytes<T>(Convert.FromHexString(hex.Replace(" ", "")));

    /// <summary>Writes its number twice and reads the sum; as a script may do, it deals with another record in between.</summary>
    private sealed class Busy : ProtoRecord
    {
        public int Number { get; set; }

        public override void Write(ProtoWriter writer)
        {
            writer.Int32(1 << 3, Number);
            ModelSerializer.ToBytes(new CommonSpace.ItemNode { nItemID = 5 });
            writer.Int32(2 << 3, Number);
        }

        public override void Read(ProtoReader reader)
        {
            while (reader.NextField() != 0)
            {
                Read<CommonSpace.ItemNode>("0805");
                Number += reader.Int32();
            }
        }
    }
}
