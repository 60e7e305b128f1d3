using System.Text;
using System.Web;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Money, gift codes and messages between a player in the world, his channel and our web services.</summary>
public sealed class ChannelTests : InTheWorld
{
    private const string Services = "http://services.test";
    private const int Grade = 90001;

    private readonly NotedChannel channel = new(ChannelAgent.Channel);
    private readonly NotedMachine machine = new(Application.Machine);
    private readonly List<string> tips = [];
    private readonly List<string> asked = [];
    private string answer = "";

    public ChannelTests()
    {
        (ChannelAgent.Channel, Application.Machine) = (channel, machine);
        (config.webPay_Url, config.giftFetchUrl, config.giftFetchKey) = (Services + "/pay", Services + "/gift", "key");
        World.Web.Add(Services, call =>
        {
            asked.Add(call.Query);
            return new WebAnswer(200, Encoding.UTF8.GetBytes(answer));
        });
        MsgDispatch.AddListener(LocalMsgType.ADDTASKTIPS, tip => tips.Add(BusParam.Get<string>(tip, "msg")!));
        JsonDB.RechargeGradeDBDict[Grade] = new RechargeGradeDB { _productId = "jade", _rechargePrice = 6, _rechargeType = 4, _goodsName = "Jade" };
        var column = JsonDB.newJsonKeys["rechargePrice"] = JsonDB.newJsonKeys.Count;
        JsonDB.newJson["RechargeNewPriceDB"] = new() { ["6"] = new() { [column] = "690" }, ["7"] = new() { [column] = "700" } };
        Set("RECHARGE_PROPORTION", "10");
        Set("Money_Flag", "$");
    }

    private static GameSdkManager Account => GameSdkManager.instance;

    [Fact]
    public void TheChannelIsAskedForThePriceThatWasShown()
    {
        Assert.Equal(["$6.90", "$7", "$30"], ((int[])[6, 7, 30]).Select(Account.GetAmountShow));
        Account.SDK_Pay(Grade, "");
        var (user, details) = Assert.Single(channel.Payments);
        Assert.Equal(("Jade", "69Jade"), (user.ProductName, user.ProductDesc));
        Assert.Equal([$"1|lantern|4|{Account.GetUserID()}|6.9|{Me.roleID}|{TimerManager.GetCurrentTime()}", "jade", 6.9], details);

        Global.mInterClient!.mServerPayType = 100;
        Account.SDK_Pay(Grade, "");
        Hands.Wait(0.1f);
        Assert.Single(channel.Payments);
        Assert.Equal([Global.GetTip("G_S_M_10378")], tips);
    }

    [Fact]
    public void WhoHasCashPointsChoosesWhatHePaysWith()
    {
        Set("CashOpenFlag", "1");
        Me.mCashPoint = 100;
        Buy("Use soul jade");
        Assert.Contains(Hands.Words(Ui.Root), words => words.EndsWith("You have 100 soul jade. Give 6.9 of it in place of $6.90?"));
        Hands.Tap("Cancel");
        Assert.Empty(channel.Payments);
        Buy("Pay with money");
        Assert.Single(channel.Payments);
        Set("NotUseCashPoint", "3|4");
        Account.SDK_Pay(Grade, "");
        Assert.Equal(2, channel.Payments.Count);

        void Buy(string button)
        {
            Account.SDK_Pay(Grade, "");
            Hands.Wait(0.5f);
            Hands.Tap(button);
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void TheWebServiceSaysWhoTakesTheMoney()
    {
        GameHttpManager.instance.switch_listJson!["gamewp"] = true;
        (string Answer, int Payments, int Pages)[] cases =
        [
            ("""{"ret":0,"wptype":0}""", 1, 0),
            ("""{"ret":0,"wptype":1,"data":"https://pay.test/1"}""", 0, 1),
            ("""{"ret":3,"wptype":0}""", 0, 0),
            ("""{"ret":"error","wptype":0}""", 0, 0),
            ("<html>", 0, 0),
        ];
        Assert.All(cases, each =>
        {
            answer = each.Answer;
            channel.Payments.Clear();
            machine.Notes.Clear();
            Account.SDK_Pay(Grade, "");
            Hands.Wait(0.3f);
            Assert.Equal((each.Payments, each.Pages), (channel.Payments.Count, machine.Notes.Count));
        });
        var order = Encoding.UTF8.GetString(Convert.FromBase64String(HttpUtility.ParseQueryString(asked[0])["data"]!));
        Assert.StartsWith($"{{amount:6.9,uid:{Account.GetUserID()},roleid:{Me.roleID},serverid:1,cpoid:1|", order);
    }

    [Fact]
    public void AGiftCodeIsSignedAsTypedAndAlwaysAnswered()
    {
        (string Answer, string Tip)[] cases =
            [("""{"ret":0}""", "p_10201"), ("""{"ret":"6"}""", "p_10205"), ("""{"ret":"abc"}""", "p_10200"), ("[]", "p_10200"), ("", "p_10200")];
        foreach (var each in cases)
        {
            answer = each.Answer;
            Account.GetGiftBag("A&level=99");
            Hands.Wait(0.3f);
        }
        Assert.Equal(cases.Select(each => Global.GetTip(each.Tip)), tips);
        var query = HttpUtility.ParseQueryString(asked[0]);
        var signed = $"lantern1{Account.GetUserID()}{Me.roleID}1A&level=99{query["time"]}{Me.mName}key";
        Assert.Equal(("A&level=99", FileHelper.GetMD5HashHex(signed)), (query["card"], query["sign"]));
    }

    [Fact]
    public void ChannelAndServerGetTheirMessagesThrough()
    {
        foreach (var toast in (string[])["LOGIN_FAIL:Wrong word", "LOGIN_FAIL LOOUT_SUCCESS", "other"]) ChannelAgent.Answer.onCommonSToU("sdkToast", toast);
        Player.Tell(2009, 8, new Misc.Msg_S_C_Recharge_Callback_Param { param = "paid" });
        Hands.Wait(0.3f);
        Assert.Equal(["Wrong word", Global.GetTip("LOOUT_SUCCESS")], tips);
        Assert.Equal(["paid"], channel.Extras);
    }

    private static void Set(string key, string value) => JsonDB.global_configDBDict[key] = new global_configDB { _var = value };

    private sealed class NotedChannel(IChannel real) : IChannel
    {
        public List<(ChannelUserInfo User, object[] Details)> Payments { get; } = [];

        public List<object> Extras { get; } = [];

        public string Id => real.Id;

        public string InitUrl => real.InitUrl;

        public void Initialize() => real.Initialize();

        public void Login(ChannelUserInfo userInfo) => real.Login(userInfo);

        public void Logout(ChannelUserInfo userInfo) => real.Logout(userInfo);

        public string GetSdkInfo(string key) => real.GetSdkInfo(key);

        public void Pay(ChannelUserInfo userInfo, string order, string product, double amount) => Payments.Add((userInfo, [order, product, amount]));

        public void Tell(string what, ChannelUserInfo userInfo, params object[] details)
        {
            if (what == "extrascallback") Extras.Add(details[0]);
        }
    }
}
