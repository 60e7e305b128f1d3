/*
 * Checks the event bus behind MsgDispatch: order of delivery, changes to the listeners during one,
 * errors, memory, keys, parameters and the mouse events sent over it. Listeners write into the
 * heard list, and a test compares it with the expected order. A plain SendMsg is queued and needs
 * Scene.Frame, while one with true as its last argument delivers before it returns. Dispose clears
 * the scene after each test.
 */
using System.Runtime.CompilerServices;
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class EventBusTests : IDisposable
{
    private readonly List<string> heard = [];

    public void Dispose() => Scene.Clear();

    [Fact]
    public void Queued_events_wait_for_the_frame_and_arrive_in_it_with_all_that_follow_from_them()
    {
        MsgDispatch.AddListener("first", param =>
        {
            heard.Add("first " + param);
            MsgDispatch.SendMsg("second", 2);
        });
        MsgDispatch.AddListener("second", param => heard.Add("second " + param));
        MsgDispatch.AddListener("urgent", _ => heard.Add("urgent"));

        MsgDispatch.SendMsg("first", 1);
        // InsertMsg goes ahead of what is queued already, so urgent is heard before first. The
        // second event is sent during the delivery and still arrives in the same frame.
        MsgDispatch.instance!.InsertMsg("urgent", null);
        Assert.Empty(heard);
        Scene.Frame(0.02f);
        Assert.Equal(["urgent", "first 1", "second 2"], heard);
    }

    [Fact]
    public void Listeners_that_come_and_go_during_a_delivery_change_only_the_next_one()
    {
        void Late(object? param) => heard.Add("late");
        void Last(object? param) => heard.Add("last");
        void First(object? param)
        {
            heard.Add("first");
            MsgDispatch.RemoveListener(7, First);
            // Last is removed before its turn but still hears this delivery, and Late, added now,
            // does not. The second send reaches only Late, which gives first, last, late.
            MsgDispatch.RemoveListener(7, Last);
            MsgDispatch.AddListener(7, Late);
        }

        MsgDispatch.AddListener(7, First);
        MsgDispatch.AddListener(7, Last);
        MsgDispatch.SendMsg(7, null, true);
        Assert.Equal(["first", "last"], heard);
        MsgDispatch.SendMsg(7, null, true);
        Assert.Equal(["first", "last", "late"], heard);
    }

    [Fact]
    public void A_listener_may_post_its_own_event_again_and_leave()
    {
        void Once(object? param)
        {
            MsgDispatch.RemoveListener(7, Once);
            heard.Add("once " + param);
            // Sent from inside the delivery of 1, so the 2 is delivered in full before the other
            // listener gets the 1. Once has left by then and hears no 2: once 1, always 2, always
            // 1.
            if (param is 1) MsgDispatch.SendMsg(7, 2, true);
        }

        MsgDispatch.AddListener(7, Once);
        MsgDispatch.AddListener(7, param => heard.Add("always " + param));
        MsgDispatch.SendMsg(7, 1, true);
        Assert.Equal(["once 1", "always 2", "always 1"], heard);
    }

    [Fact]
    public void Errors_and_destroyed_targets_stop_nobody_else()
    {
        var gone = new Node("gone").Add<Ears>();
        gone.Heard = heard;
        var errors = new List<string>();
        EventSystem<EventId>.Logger = errors.Add;
        try
        {
            MsgDispatch.AddListener(7, _ => throw new InvalidOperationException("broken"));
            MsgDispatch.AddListener(7, gone.Hear);
            // Hear and this typed listener both belong to gone. With its node destroyed neither
            // may be called, though they were never removed, and the listener after them must
            // still be.
            gone.Listen<int>(7, number => heard.Add("typed " + number));
            MsgDispatch.AddListener(7, _ => heard.Add("fine"));
            gone.Node.DestroyNow();
            MsgDispatch.SendMsg(7, 1, true);
        }
        finally
        {
            // The logger is static, so it is taken off even when the test fails.
            EventSystem<EventId>.Logger = null;
        }
        Assert.Equal(["fine"], heard);
        Assert.StartsWith("broken\n", Assert.Single(errors));
    }

    [Fact]
    public void A_closed_panel_leaves_the_memory_though_it_listened_and_one_of_its_parts_is_held()
    {
        var (view, part) = OpenAndClose();
        // The frames come before the collection, so that the scene and the bus can let go of the
        // destroyed panel.
        for (var i = 0; i < 3; i++) Scene.Frame(1);
        GC.Collect();
        Assert.False(view.TryGetTarget(out _));
        // Also keeps part reachable past the collection, so the view must be freed although its
        // former child is still held.
        Assert.True(part.Destroyed);

        // Apart, so that nothing of it stays on the stack.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static (WeakReference<Component>, Component) OpenAndClose()
        {
            var view = new Node("panel").Add<Ears>();
            // Neither event is ever sent, so letting go of the listeners must not depend on a
            // later delivery.
            view.Listen("never sent", () => { });
            MsgDispatch.AddListener("never sent either", view.Hear);
            var part = new Node("button", view.Node).Add<Ears>();
            view.Node.Destroy();
            return (new(view), part);
        }
    }

    [Fact]
    public void Numbers_of_scripts_meet_those_of_the_client_but_texts_do_not()
    {
        MsgDispatch.AddListener(100001, _ => heard.Add("number"));
        MsgDispatch.AddListener("100001", _ => heard.Add("text"));
        // A long meets the int key of the same value, while the text 100001 is a key of its own. A
        // long beyond the range of int throws and is not cut down to some other event.
        MsgDispatch.SendMsg((object)100001L, null, true);
        Assert.Equal(["number"], heard);
        Assert.Throws<OverflowException>(() => MsgDispatch.SendMsg((object)long.MaxValue, null, true));
    }

    [Fact]
    public void Parameters_are_read_by_name_whatever_carries_them()
    {
        object map = new Dictionary<string, object?> { ["id"] = 5L };
        Assert.Equal(5, BusParam.Get<int>(map, "id"));
        Assert.Equal(5, BusParam.Get<int>(new Carrier { id = 5 }, "id"));
        // A bare value carries no names and is returned itself, whatever name is asked for.
        Assert.Equal(5, BusParam.Get<int>(5, "id"));
        Assert.Null(BusParam.Get(map, "other"));
        Assert.Null(BusParam.Get(new Carrier(), "other"));
    }

    [Fact]
    public void Mouse_buttons_are_told_from_press_to_release()
    {
        var hand = new HandInput();
        (Engine.Ui.Input, var before) = (hand, Engine.Ui.Input);
        new Node("mouse").Add<MouseEventDispatch>();
        MsgDispatch.AddListener(LocalMsgType.Mouse_Click, code => heard.Add(code!.ToString()!));
        hand.Touch(new(5, 5));
        Frame();
        Frame();
        hand.Release();
        hand.Press(Key.MouseRight);
        Frame();
        Scene.Frame(0.02f);
        Engine.Ui.Input = before;
        // The touch is told as 10 when it begins, 12 while it lasts and 11 when it ends. The right
        // button likewise starts with 20 and goes on with 22.
        Assert.Equal(["10", "12", "12", "11", "20", "22"], heard);

        void Frame()
        {
            Scene.Frame(0.02f);
            // Closes the frame for the input after the scene has read it, so that a new press
            // counts as new in one frame only.
            hand.EndFrame();
        }
    }

    [Fact]
    public void Events_leave_no_garbage() => Assert.Equal(0, new BusBenchmark().Measure().Bytes);

    private sealed class Carrier
    {
        /// <summary>
        /// BusParam finds it by this name, so renaming it breaks the test.
        /// </summary>
        public int id;
    }

    private sealed class Ears : Component
    {
        /// <summary>
        /// One test puts its own list here. The panel in the memory test keeps this one, so it has
        /// no tie to the test.
        /// </summary>
        public List<string> Heard = [];

        public void Hear(object? param) => Heard.Add("destroyed");
    }
}
