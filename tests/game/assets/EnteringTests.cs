using InterMsg;
using InterSource;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class EnteringTests : IDisposable
{
    private readonly PackagedAssets assets = new();
    private readonly List<string> heard = [];

    public EnteringTests()
    {
        JsonDB.ani_dicDBDict.Clear();
        JsonDB.ani_dicDBDict[101201] = new ani_dicDB { _controller_name = "ani101201" };
        MsgDispatch.AddListener(LocalMsgType.ENTERGAME, _ => heard.Add("enter"));
        MsgDispatch.AddListener(LocalMsgType.UPDATE_LOAD_DEP_COMPLETE, _ => heard.Add("shared"));
    }

    public void Dispose()
    {
        Global.mInterClient = null;
        assets.Dispose();
    }

    [Fact]
    public void The_client_goes_on_without_shared_packages_and_controllers()
    {
        NetLoaderMaster.LoadABDependencyPreAsync();
        Assert.Equal(["shared"], heard);
        Global.mInterClient = new Node("session").Add<InterClient>();
        Global.mInterClient.mCharList = [new InterChar { roleId = 1, mJob = 100, mGender = 200 }, new InterChar { roleId = 2, mJob = 101, mGender = 201 }];
        new NetLoaderMaster { RoleId = 2 }.TheInit();
        PackagedAssets.Frames();
        Assert.Equal(["shared", "enter"], heard);
    }

    [Fact]
    public void A_damaged_shared_package_does_not_stop_the_start()
    {
        assets.AddPackage("shader_dependency", package => package.Add("a.bin", [1]))
            .AddPackage("common_dependency", package => package.Add("letters.fnt", "its picture is missing"));
        NetLoaderMaster.LoadABDependencyPreAsync();
        PackagedAssets.Frames();
        Assert.Equal(["shared"], heard);
    }

    [Fact]
    public void The_character_that_enters_is_loaded_not_the_first_of_the_list()
    {
        assets.AddPackage("ani101201", package => package.Add("a.bin", [1])).AddModel("610020002");
        Global.mInterClient = new Node("session").Add<InterClient>();
        Global.mInterClient.mCharList =
            [new InterChar { roleId = 1, mJob = 100, mGender = 200 }, new InterChar { roleId = 2, mJob = 101, mGender = 201, cloth = 61002, weapon = -2 }];
        new NetLoaderMaster { RoleId = 2 }.TheInit();
        PackagedAssets.Frames();
        Assert.Equal(["610020002", "ani101201"], assets.Read.Distinct());
    }
}
