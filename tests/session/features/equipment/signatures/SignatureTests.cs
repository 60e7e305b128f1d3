using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class SignatureTests : WithAHelmet
{
    private const int CraneWeapon = 3101, CraneHelm = 3102, TigerHelm = 3112;

    private static EquipSignaturePanelView Signing => Seen<EquipSignaturePanelView>();

    [Fact]
    public void Two_cards_begin_a_suit_and_a_replacement_names_what_is_lost()
    {
        var effects = new List<string>();
        UIEffectManager.Fetch = (name, _) => effects.Add(name);
        Give((CraneWeapon, 1), (CraneHelm, 1));
        Open(EquipFunction.Signature, UtilEquipPos.Weapon);
        Sign(CraneWeapon);
        Assert.Contains("zhuangbei_qianmingchenggong_effect", effects);
        Press(Signing.list.At(Helmet)!.itemClick_go);
        Assert.True(Signing.noSoulItemData_go.ActiveSelf);
        Sign(TigerHelm);
        Assert.Contains(Global.GetTip("NONE_CARD_TIP"), Words);
        Sign(CraneHelm);
        Assert.EndsWith("Crane (2/8)", Signing.list.At(UtilEquipPos.Weapon)!.level_lbl.Text);
        Sight.Is("""
            [Training Blade] | Training Blade | Crane Helm Card
            Crane (2/8) | What it gives
            Life | 20
            [Crested Helm] | (row-on) | Crested Helm
            Crane (2/8)
            [Crane Helm Card] | Crane (2/8)
            (2) Life | 30
            (4) Armour | 1
            (8) Attack | 2-2
            Power 4 | Cards of one suit give more
            [Tiger Helm Card] | [Crane Helm Card]
            (grey) | (grey) | (stamp-signed)
            Tiger Helm Card | Crane Helm Card
            Tier 2 | Tier 1
            """, Signing);
        Assert.Equal((20 + 20 + 30, 0), (Granted<Signatures>(Trait.Life), Player.Count(CraneHelm)));

        // Of two cards the chosen one goes, although it is the free one.
        Give((TigerHelm, 1));
        Player.Reward(new Pile(TigerHelm, 1) { Bound = true });
        Hands.Wait(0.5f);
        Press(AllShown<EquipSoulItemView>().First(cell => cell.SoulId == TigerHelm).itemClick_go);
        Press(Signing.signClick_go);
        Assert.Matches(@"Sign \S*Tiger Helm Card.* 800 silver\? \S*Crane Helm Card\S* will be lost", Words);
        JsonDB.Get_EquipSignatureDB(TigerHelm)!._succRate = 10_000;
        Press(Global.GetTip("Sure"));
        Assert.Equal((TigerHelm, 0), (SignatureSuit.Signed[Helmet].nSoulId, Player.Count(CraneHelm)));
        Assert.True(Player.Role.Items.Values.Single(item => item.Type == TigerHelm).Bound);
        Assert.EndsWith("Crane (1/8)", Signing.list.At(UtilEquipPos.Weapon)!.level_lbl.Text);

        // Whoever signs from the tip of a card is asked too, and may think better of it.
        Give((CraneHelm, 1));
        var card = ItemUtil.GetItemInBag(CraneHelm)!;
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["interitem"] = card }, true);
        Press(Global.GetTip("P&N_I_T&10"));
        Assert.Matches(@"Tiger Helm Card\S* will be lost", Words);
        Press("Cancel");
        Assert.Equal((TigerHelm, 1), (SignatureSuit.Signed[Helmet].nSoulId, Player.Count(CraneHelm)));
    }

    [Fact]
    public void Every_step_of_a_suit_counts_that_was_reached()
    {
        foreach (var type in new[] { 50020, 60020, 80020 }) Wear(type);
        foreach (var card in JsonDB.EquipSignatureDBDict.Values.Where(card => card._suitId == 1))
        {
            Fittings.At(Player, card._eqpDressPos).Soul = card._SoulId;
        }
        // Of the eight cards those on worn pieces count.
        Assert.Equal((5 * 20 + 30, 1), (Granted<Signatures>(Trait.Life), Granted<Signatures>(Trait.Armour)));
    }

    [Fact]
    public void A_failure_takes_only_the_silver_and_a_success_outlasts_the_login()
    {
        Give((Money.Silver, 100_000), (TigerHelm, 1), (CraneWeapon, 1));
        AssertRefused("SIGNATURE_OTHER_PLACE", () => Ask(CraneWeapon));
        AssertRefused("NONE_CARD_TIP", () => Ask(CraneHelm));
        JsonDB.Get_itemdefDB(CraneWeapon)!._need_level = 99;
        ToServer.EquipSystem.SignEquipmentWithSoulCard(new() { nSoulCardId = CraneWeapon, nPos = UtilEquipPos.Weapon });
        Hands.Wait(0.5f);
        Assert.Equal((0, 1), (Fittings.At(Player, UtilEquipPos.Weapon).Soul, Player.Count(CraneWeapon)));
        var (silver, tries) = (Player.Count(Money.Silver), 0);
        for (var failed = false; !failed || Fittings.At(Player, Helmet).Soul == 0; tries++)
        {
            Assert.True(tries < 100);
            Fittings.At(Player, Helmet).Soul = 0;
            if (Player.Count(TigerHelm) == 0) Give((TigerHelm, 1));
            Ask(TigerHelm);
            Hands.Wait(0.2f);
            var signed = Fittings.At(Player, Helmet).Soul == TigerHelm;
            Assert.Equal(signed ? 0 : 1, Player.Count(TigerHelm));
            failed |= !signed;
        }
        Assert.Equal(silver - 800 * tries, Player.Count(Money.Silver));
        Give((TigerHelm, 1));
        AssertRefused("P&E_S_P&11", () => Ask(TigerHelm)); // it is signed there already
        SignatureSuit.Signed.Clear();
        LogInAgain();
        Assert.Equal(TigerHelm, SignatureSuit.Signed[Helmet].nSoulId);

        static void Ask(int card) => ToServer.EquipSystem.SignEquipmentWithSoulCard(new() { nSoulCardId = card, nPos = Helmet });
    }

    private void Sign(int card)
    {
        Press(AllShown<EquipSoulItemView>().Single(cell => cell.SoulId == card).itemClick_go);
        Assert.Equal(card, Assert.Single(AllShown<EquipSoulItemView>(), cell => cell.chosen_go.Active).SoulId);
        Assert.Equal(Player.Count(card) > 0, !Sight.Of(Signing.signClick_go).Contains("(grey)"));
        Press(Signing.signClick_go);
    }
}
