using System.Text;
using GamePCSDK;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>Portals that this edition belongs to none of, against web services that answer as theirs do.</summary>
public sealed class PortalTests : InTheWorld
{
    private const string Portal = "http://portal.test";

    private readonly NotedMachine machine;
    private readonly List<string> asked = [];
    private string answer = "";

    public PortalTests()
    {
        Application.Machine = machine = new NotedMachine(Application.Machine);
        World.Web.Add(Portal, call =>
        {
            asked.Add(call.Query);
            return new WebAnswer(200, Encoding.UTF8.GetBytes(answer));
        });
        (InterfaceSornsdk.reportUrl, InterfacePellsdk.loginUrl, InterfacePellsdk.payUrl) = (Portal + "/report?", Portal + "/login?", Portal + "/pay?");
        InterfaceSornsdk.argumentsDic["uid"] = "a&b";
    }

    [Fact]
    public void ReportsTellTheirPortalAlone()
    {
        var (role, server, name) = (Me.roleID, config.serverThisID, Base64.PercentEncode(Me.mName));
        InterfacePCsdk.PcSendSDKLogDot(PCSdkLogDotEnum.PcSornLoginGame, null);
        InterfacePCsdk.PCSdkType = PCSdkTypeEnum.PcSornSDk;
        InterfacePCsdk.PcSendSDKLogDot(PCSdkLogDotEnum.PcSornLoginGame, null);
        InterfacePCsdk.sdkInitSucceed = true;
        (int Kind, Dictionary<string, string> Given, string Query)[] cases =
        [
            (11, new() { ["type"] = "5", ["content"] = "hi", ["touid"] = "7", ["toname"] = "Su" }, $"push_type=chat&gkey=skabw&uid=a%26b&server_id={server}&name={name}&type=1&touid=7&toname=%53%75&content=%68%69&time="),
            (11, new() { ["type"] = "9" }, $"push_type=chat&gkey=skabw&uid=a%26b&server_id={server}&name={name}&type=9&touid=&toname=&content=&time="),
            (12, new() { ["gender"] = "201", ["job"] = "A" }, $"push_type=player&gkey=skabw&uid=a%26b&server_id={server}&playid={role}&level=1&name={name}&toptype=&topvalue=&gender=w&head=&marry=&job=%41&rank="),
            (13, new() { ["roleid"] = "9", ["rolename"] = "B" }, $"push_type=log&interface=create_role&gkey=skabw&uid=a%26b&server_id={server}&oldsid={role / 100000}&roleid=9&time="),
            (14, [], $"push_type=log&interface=login&gkey=skabw&uid=a%26b&server_id={server}&oldsid={role / 100000}&roleid={role}&time="),
            (15, [], $"push_type=log&interface=logout&gkey=skabw&uid=a%26b&server_id={server}&oldsid={role / 100000}&roleid={role}&time="),
        ];
        foreach (var each in cases) InterfacePCsdk.PcSendSDKLogDot((PCSdkLogDotEnum)each.Kind, each.Given);
        InterfacePCsdk.PcSendSDKLogDot((PCSdkLogDotEnum)16, null);
        Hands.Wait(0.3f);
        Assert.Equal(cases.Length, asked.Count);
        Assert.All(cases.Zip(asked), each => Assert.StartsWith(new Uri($"{Portal}?{each.First.Query}").Query[1..], each.Second));
    }

    [Fact]
    public void APortalMayRefuseALogin()
    {
        var heard = new List<bool>();
        InterfacePCsdk.OpenLogin(heard.Add);
        Assert.Equal([true], heard);
        InterfacePCsdk.PCSdkType = PCSdkTypeEnum.PcPellSDk;
        InterfacePellsdk.argumentsDic = new() { ["token"] = "x&y", ["name"] = "%26b" };
        string[] answers = ["""{"status":200,"data":{"uid":5}}""", """{"status":403,"message":"No"}""", """{"status":200}""", "<html>", ""];
        foreach (var each in answers)
        {
            answer = each;
            InterfacePCsdk.OpenLogin(heard.Add);
            Hands.Wait(0.3f);
        }
        Assert.Equal([true, true, false, false, false, false], heard);
        Assert.Equal("gkey=prum&token=x%26y&name=%26b", asked[0]);
        Assert.Equal(("5", "0", ""), (InterfacePellsdk.GetWebGameParamByKey("uid"), InterfacePellsdk.GetWebGameParamByKey("vip_level"), InterfacePellsdk.GetWebGameParamByKey("platform")));
    }

    [Fact]
    public void EachPaymentOpensItsOwnPage()
    {
        foreach (var money in (string[])["6", "much", "30"]) InterfacePellsdk.OpenPayPanel(new WebPellPayInfo { money = money, product_name = "60 Jade", uid = "5", serverid = "1", sign = "s" });
        Assert.Equal(((string[])["6", "30"]).Select(money => $"{Portal}/pay?gkey=prum&server_id=1&uid=5&money={money}&product_name=60%20Jade&ext=&callback_info=&sign=s"), machine.Notes);
    }

    [Fact]
    public void CrashesAreWrittenDownOnceWithTheUser()
    {
        foreach (var _ in (int[])[1, 2]) Log.Error(new InvalidOperationException("It broke."));
        var text = File.ReadAllText(CrashReporter.FileName);
        Assert.Single(text.Split('\n'), line => line.Contains("It broke."));
        Assert.Contains($"user {DisplayMap.mLoginName}", text);
    }
}
