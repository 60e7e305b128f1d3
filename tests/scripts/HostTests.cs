/*
 * Runs Lua scripts inside the engine through LuaBehaviour and NewLuaManager, and checks when their
 * functions are called and what they leave behind. Scripts answer by sending the message "line",
 * which the constructor collects in lines, so the order of the calls can be compared. The third
 * argument, true, delivers a message at once, without waiting for a frame. Nodes are switched off
 * until their script is set, because Awake runs when they are switched on.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Lantern.Engine;

namespace Lantern.Tests.Scripts;

public sealed class HostTests : IDisposable
{
    private readonly List<string> lines = [];

    public HostTests()
    {
        Log.Output = null;
        MsgDispatch.AddListener("line", line => lines.Add((string)line!));
    }

    public void Dispose() => Scene.Clear();

    [Fact]
    public void A_scripted_component_lives_like_any_other()
    {
        var node = new Node("panel");
        node.SetActive(false);
        var child = new Node("title", node);
        var behaviour = node.Add<LuaBehaviour>();
        // The script sees the child as a variable with the name given here, which is how Awake can
        // use title.
        behaviour.gameObjects = [new StringToSceneObject { name = "title", gameObject = child }];
        behaviour.luaAsset = Script("""
            local function say(text) MsgDispatch.SendMsg("line", text, true) end
            function Awake() say("awake " .. this.Name .. " " .. title.Name) end
            function OnEnable() say("enabled") end
            function Start() say("start") end
            function Update() say("update") end
            function Init(param) say("init " .. param) end
            function OnDisable() say("disabled") end
            function OnDestroy() say("gone") end
            """);
        node.SetActive(true);
        // Init comes after Awake and OnEnable but before Start, which waits for the first frame. A
        // panel can therefore rely on its parameter in Start.
        behaviour.Init(5);
        Scene.Frame(0.02f);
        node.DestroyNow();
        Assert.Equal(["awake panel title", "enabled", "init 5", "start", "update", "disabled", "gone"], lines);
    }

    [Fact]
    public void A_closed_panel_is_not_kept_alive_by_the_handlers_of_its_script()
    {
        var panel = OpenAndClose();
        Scene.Frame(0.02f);
        // Script and client hold each other: the handler keeps this, and the node keeps the
        // handler. One collector can let go only of what the other has released, so it may take
        // several rounds, with frames in between for the host.
        for (var round = 0; round < 5; round++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            Scene.Frame(0.02f);
        }
        Assert.False(panel.IsAlive);

        // Without this the call might be merged into the test, and a leftover local variable could
        // keep the node alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference OpenAndClose()
        {
            var node = new Node("panel");
            node.SetActive(false);
            _ = new Node("ok_go", node);
            node.Add<LuaBehaviour>().luaAsset = Script("function Awake() TouchEvents.Of(ok_go).Clicked = function() print(this.Name) end end");
            node.SetActive(true);
            node.DestroyNow();
            return new WeakReference(node);
        }
    }

    [Fact]
    public void Two_scripts_on_one_node_hear_only_their_own_events()
    {
        var node = new Node("panel");
        node.SetActive(false);
        foreach (var name in new[] { "one", "two" })
        {
            // Both scripts define a global Update. If they shared their globals, the second would
            // replace the first, and one name would be heard twice.
            node.Add<LuaBehaviour>().luaAsset = Script($"function Update() MsgDispatch.SendMsg('line', '{name}', true) end");
        }
        node.SetActive(true);
        Scene.Frame(0.02f);
        Assert.Equal(["one", "two"], lines);
    }

    [Fact]
    public void The_next_patch_first_cleans_up_after_the_last()
    {
        var host = NewLuaManager.Instance;
        host.PatchScript("function OnDestroy() MsgDispatch.SendMsg('line', 'one ends', true) end", "one");
        host.PatchScript("MsgDispatch.SendMsg('line', 'two starts', true)", "two");
        // The second patch has no OnDestroy. The one of the first patch must not be called again
        // in its place, or "one ends" would appear twice.
        host.PatchScript("MsgDispatch.SendMsg('line', 'three starts', true)", "three");
        Assert.Equal(["one ends", "two starts", "three starts"], lines);
    }

    [Fact]
    public void When_the_host_goes_every_scripted_object_hears_it_once()
    {
        var node = new Node("panel");
        node.SetActive(false);
        node.Add<LuaBehaviour>().luaAsset = Script("""
            function OnDisable() MsgDispatch.SendMsg("line", "disabled", true) end
            function OnDestroy() MsgDispatch.SendMsg("line", "gone", true) end
            """);
        node.SetActive(true);
        // The host goes first and has to tell the script while Lua still runs. Destroying the node
        // afterwards must neither repeat the calls nor reach into the closed environment.
        NewLuaManager.Instance.Node.DestroyNow();
        node.DestroyNow();
        Assert.Equal(["disabled", "gone"], lines);
    }

    [Fact]
    public void A_script_brings_a_logic_class()
    {
        // The key is the full name of the class, and its value is a function that makes the
        // object. InitObject finds it by that name, and CallMethod passes the object as self
        // before the other arguments.
        NewLuaManager.Instance.PatchScript("""
            classes["LogicLibrary.LanternLogic"] = function()
                return { Light = function(self, who) MsgDispatch.SendMsg("line", "lit by " .. who, true) end }
            end
            """, "patch");
        HotInterface.CallMethod(HotInterface.InitObject("LogicLibrary.LanternLogic"), "LanternLogic", "Light", "Ping");
        Assert.Equal(["lit by Ping"], lines);
    }

    [Fact]
    public void Scripts_exchange_records_that_the_client_does_not_know()
    {
        // message Lamp { string name = 1; repeated int64 oil = 2; } in the group t
        byte[] definition =
        [
            0x0A, 0x2C, 0x12, 0x01, (byte)'t', 0x22, 0x27, 0x0A, 0x04, .. "Lamp"u8,
            0x12, 0x0C, 0x0A, 0x04, .. "name"u8, 0x18, 0x01, 0x20, 0x01, 0x28, 0x09,
            0x12, 0x11, 0x0A, 0x03, .. "oil"u8, 0x18, 0x02, 0x20, 0x03, 0x28, 0x03, 0x4A, 0x04, .. "none"u8,
        ];
        // The definition has to be registered before a script encodes or decodes t.Lamp, since the
        // client has no class for it.
        NewLuaManager.Instance.RegisterProtobuf(definition);
        NewLuaManager.Instance.PatchScript("""
            local records = require "protobuf.c"
            local bytes = records.encode("t.Lamp", { name = "灯", oil = { 1, 300 } })
            local lamp = records.decode("t.Lamp", bytes)
            MsgDispatch.SendMsg("line", lamp.name .. lamp.oil[1] .. lamp.oil[2] .. #bytes, true)
            """, "patch");
        // The name, 1 and 300 are followed by the length, 10: the sign takes 3 bytes in UTF-8 and
        // 2 for tag and length, and the two numbers take 5 more.
        Assert.Equal(["灯130010"], lines);
    }

    private static TextAsset Script(string text) => new("script", Encoding.UTF8.GetBytes(text));
}
