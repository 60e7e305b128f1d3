using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class ItemNoticeTests : MainScreen
{
    private const int Key = 4807;
    private const int Feather = 4801;
    private const int Buns = 10074;

    [Fact]
    public void The_latest_expiry_is_shown_for_ten_seconds_and_the_next_waits_for_it()
    {
        var notice = Ui.Root.GetBelow<LCExpireTipData>()!;
        Expire(1, Feather);
        Expire(2, Key);
        Hands.Wait(1.5f);
        Assert.Contains("Spirit Key", Words);
        Assert.Matches(@"^Details \([89]\)$", notice.ButtonFont.Text);

        Expire(1, Feather);
        Tap(notice.mQua.Node);
        Assert.Contains("Lets out a wing spirit", Words);
        Assert.Equal(2, notice.lcID);
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.CloseTips, null, true);
        Hands.Wait(10);
        Assert.Contains("Heron Feather", Words);

        Tap(notice.mObj.Find("close")!);
        Hands.Wait(1.5f);
        Assert.False(notice.mObj.Active);
    }

    [Fact]
    public void The_showcase_glows_for_what_it_knows_and_gives_up_on_a_name_after_ten_tries()
    {
        var showcase = Global.AddWidget<ShowPanel>(Ui.Root, Resources.Load<Node>("ItemPrefab/ShowPanel")!)!;
        showcase.SetEffect("No Such Thing");
        Hands.Wait(7);
        Assert.Equal((10, false), (showcase.mIndex, showcase.EffectSP.Node.Active));

        showcase.SetEffect("Spirit Key");
        var frames = new HashSet<string?>();
        for (var i = 0; i < 15; i++)
        {
            Hands.Wait(0.1f);
            frames.Add(showcase.EffectSP.SpriteName);
        }
        Assert.Superset(Enumerable.Range(0, 4).Select(frame => (string?)$"img_wupinlan5_{frame}").ToHashSet(), frames);

        foreach (var (type, mark) in new[] { (Key, showcase.Res_UnBinding), (20001, showcase.Res_Binding) })
        {
            showcase.SetBindingSprite(new InterItem { mTypeID = type, mItemFlags = (int)InterItemDef.ItemFlag.Use_Bind });
            Assert.Equal(mark, showcase.bdTexture.SpriteName);
        }
    }

    [Fact]
    public void What_has_a_time_limit_tells_it_and_is_gone_when_it_is_over()
    {
        Command($"/give {Buns} 2");
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["interitem"] = ItemUtil.GetItemInBag(Buns)! }, true);
        Assert.Contains("Expires in", Words);

        Player.World.Get<Days>().Skip(TimeSpan.FromMinutes(59));
        Hands.Wait(2);
        Assert.Equal(2, InterItemDef.GetItemNumInBag(Buns));
        Player.World.Get<Days>().Skip(TimeSpan.FromMinutes(1));
        Hands.Wait(2);
        Assert.Equal(0, InterItemDef.GetItemNumInBag(Buns));
    }

    private static void Expire(int pet, int card)
    {
        JsonDB.spirit_petDBDict[pet] = new() { _id = pet, _act_card_id = new(card, 1) };
        MsgDispatch.SendMsg(LCExpireTipData.Expired, ModelSerializer.ToBytes(new spiritPet.S_C_ExpireWindow { typeID = pet }), true);
    }
}
