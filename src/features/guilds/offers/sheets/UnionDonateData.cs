using DataLibrary;
using GuildDonate;
using Lantern.Engine;
using Lantern;

namespace Lantern
{
    /// <summary>An older page for donations. It only tells what happens to it; its logic, made by name, does the rest.</summary>
    public sealed partial class UnionDonateData : Component
    {
        private const string Prefix = "UnionDonate_";

        public void Gold_Click() => Post("Gold_Click");

        public void Diamond_Click() => Post("Diamond_Click");

        public void LevelUp_Click() => Post("LevelUp_Click");

        public void GoldDonate_Click() => Post("GoldDonate_Click");

        public void DiamondDonate_Click() => Post("DiamondDonate_Click");

        public void Item_Click(Node sender) => Post("Item_Click", sender);

        public void ItemDonate_Click() => Post("ItemDonate_Click");

        public void Close_Click() => Post("Close_Click");

        public void PlaySound() => Global.OpenCloseSound();

        protected override void OnCreate()
        {
            HotInterface.InitObject("LogicLibrary.UnionDonateLogic");
            Post("Awake", this);
        }

        protected override void OnDestroy() => Post("OnDestroy");

        private static void Post(string what, object? param = null) => MsgDispatch.SendMsg(Prefix + what, param, true);
    }
}

namespace LogicLibrary
{
    /// <summary>Donates through the hub of the guilds.</summary>
    public sealed class UnionDonateLogic
    {
        private const int Silver = 1, Gold = 2, Jade = 3;
        private const int Hall = 1;

        public UnionDonateLogic() => MsgDispatch.AddListener("UnionDonate_Awake", Awake);

        private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

        private void Awake(object? param)
        {
            MsgDispatch.RemoveListener("UnionDonate_Awake", Awake);
            if (param is not UnionDonateData page) return;
            page.Listen<Msg_S2C_GuildDonateInfo?>(GuildSystemViewData.Guild_DonateOpen, news => Show(page, news));
            page.Listen("UnionDonate_GoldDonate_Click", () => Hub.Send_GuildDonation(Gold));
            page.Listen("UnionDonate_DiamondDonate_Click", () => Hub.Send_GuildDonation(Jade));
            page.Listen("UnionDonate_ItemDonate_Click", () => Hub.Send_GuildDonation(Silver));
            page.Listen("UnionDonate_LevelUp_Click", () => Hub.Send_InteriorUpLv(Hall));
            page.Listen("UnionDonate_Close_Click", () => page.Node.SetActive(false));
            page.needGoldLabel.Text = $"{JsonDB.Get_Guild_upgradeDB(Gold)?._item_count}";
            page.needDiamondLabel.Text = $"{JsonDB.Get_Guild_upgradeDB(Jade)?._item_count}";
            if (JsonDB.Get_Guild_upgradeDB(Silver) is { } row) ItemCell.Show(page.needItemTran, row._item_id, row._item_count);
            Hub.Send_GuildDonationOpen();
        }

        /// <summary>How far the funds are for the next level of the hall.</summary>
        private static void Show(UnionDonateData page, Msg_S2C_GuildDonateInfo? news)
        {
            if (news is null) return;
            var price = JsonDB.Get_Guild_levelDB(news.nGuildLevel)?._upgrade_money ?? 0;
            page.mBar.FillAmount = price > 0 ? Math.Min(1f, (float)news.nGuildMoney / price) : 1;
            page.funds_lbl.Text = price > 0 ? $"{news.nGuildMoney} / {price}" : $"{news.nGuildMoney}";
        }
    }
}
