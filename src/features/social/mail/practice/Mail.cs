namespace Lantern.Practice;

/// <summary>Shows a character the letters that wait for him, and hands over what they hold.</summary>
public sealed class Mail : Service
{
    private const int All = -1;
    private const int Unread = 0, Read = 1, Taken = 2;
    private const int WithThings = 1;
    private const int Success = 100;

    public override int Function => Functions.Mail;

    /// <summary>The welcome: a letter that teaches taking, and one of words alone.</summary>
    protected internal override void Opened(Player player, int function)
    {
        if (function != Function || player.IsCompany) return;
        var post = World.Get<Letters>();
        post.Send(player.Role, Starter.Say("MAIL_HOUSE_TITLE"), Starter.Say("MAIL_HOUSE_TEXT", player.Role.Name));
        post.Send(player.Role, Starter.Say("MAIL_WELCOME_TITLE"), Starter.Say("MAIL_WELCOME_TEXT", player.Role.Name), Welcome());
    }

    protected internal override void Received(Player player, Letter letter) =>
        player.Tell(new cNotifyNewMail { index = letter.Id, strTitle = letter.Title, content_type = KindOf(letter) });

    [Answer]
    private void List(Player player, cReqMail ask) => player.Tell(new cResMail
    {
        mails =
        [
            .. Letters.Of(player.Role).AsEnumerable().Reverse().Select(letter => new cResMail.Mail
            {
                index = letter.Id, istate = StateOf(letter), mailtime = letter.Sent, content_type = KindOf(letter),
            }),
        ],
    });

    [Answer]
    private void Title(Player player, cReqMailTitle ask)
    {
        if (Find(player, ask.index) is not { } letter) return;
        player.Tell(new cResMailTitle { index = letter.Id, istate = StateOf(letter), strTitle = letter.Title });
    }

    [Answer]
    private void Open(Player player, cReqMailData ask)
    {
        if (Find(player, ask.index) is not { } letter) return;
        letter.IsRead = true;
        player.Tell(new cResMailData
        {
            strContent = letter.Text, index = letter.Id, istate = StateOf(letter), recivetime = letter.Sent,
            items =
            [
                .. letter.Things.Select(thing => new cResMailData.Item
                {
                    type_id = thing.Type, num = thing.Count, flag = thing.Bound ? 1 : 0,
                }),
            ],
        });
        foreach (var (place, thing) in letter.Things.Index()) Describe(player, letter.Id, place, thing);
    }

    [Answer]
    private void Take(Player player, cReqMailItem ask)
    {
        var waiting = Letters.Of(player.Role).Where(letter => letter.Waits && ask.index is All || letter.Id == ask.index).ToArray();
        if (waiting.Length == 0 || !Array.Exists(waiting, letter => letter.Waits))
        {
            player.Refuse("MAIL_NOTHING");
            return;
        }
        var bags = World.Get<Bags>();
        var fits = Array.FindAll(waiting, letter => bags.HasRoom(player, letter.Things) && World.Get<Letters>().Collect(player, letter));
        // One word for all that stay.
        if (fits.Length < waiting.Length) Bags.RefuseFull(player);
        if (fits.Length == 0) return;
        foreach (var letter in fits) player.Tell(new cResMailItem { index = letter.Id, openstate = Success, mailnewstate = Taken });
        player.Tell(new cNotifyEmailChangePack
        {
            mails = [.. fits.Select(letter => new cNotifyEmailChangePack.Mail { index = letter.Id, state = Taken })],
        });
    }

    /// <summary>Among all letters those stay that are unread or still hold something.</summary>
    [Answer]
    private void Delete(Player player, C_S_Delete_Mail ask)
    {
        var letters = Letters.Of(player.Role);
        var done = letters.Where(letter => ask.index == All ? !letter.Waits && StateOf(letter) != Unread : letter.Id == ask.index);
        int[] deleted = [.. done.Select(letter => letter.Id)];
        letters.RemoveAll(letter => deleted.Contains(letter.Id));
        if (deleted.Length > 0) player.Tell(new cNotifyDeleteMessages { index = deleted });
        else if (ask.index == All) player.Refuse("MAIL_ALL_WAIT");
    }

    private static Letter? Find(Player player, int id) => Letters.Of(player.Role).Find(letter => letter.Id == id);

    private static int KindOf(Letter letter) => letter.Things.Count > 0 ? WithThings : 0;

    private static int StateOf(Letter letter) => letter.IsTaken ? Taken : letter.IsRead ? Read : Unread;

    /// <summary>What its feature tells of a piece in the bag belongs to its tip in the letter too.</summary>
    private static void Describe(Player player, int letter, int place, Item thing)
    {
        var entry = Bags.Entry(player, thing, place);
        if (entry.extData is { } more)
        {
            player.Tell(new S_C_EmailItem_CommonInfo_Ntfy
            {
                mailIndex = letter, subItemIndex = place, itemTypeId = thing.Type,
                groups =
                [
                    .. more.paramInfoList.Select(group => new S_C_EmailItem_CommonInfo_Ntfy.Group
                    {
                        type = group.key,
                        values =
                        [
                            .. group.kvList.Select(pair => new S_C_EmailItem_CommonInfo_Ntfy.Group.Value
                            {
                                key = pair.subKey, value = pair.value ?? "",
                            }),
                        ],
                    }),
                ],
            });
        }
        if (entry.extAttr is { } values)
        {
            player.Tell(new S_C_EmailItem_AttrInfo_Ntfy
            {
                mailIndex = letter, subItemIndex = place, itemTypeId = thing.Type,
                groups =
                [
                    .. values.attrInfoList.Select(group => new S_C_EmailItem_AttrInfo_Ntfy.Group
                    {
                        type = group.key,
                        values = [.. group.kvList.Select(pair => new LongAttribute { attrId = pair.subKey, value = pair.value })],
                    }),
                ],
            });
        }
    }

    private IEnumerable<Pile> Welcome() =>
        Starter.Rows("welcome.csv").Select(row => new Pile(row.Whole("item"), row.Whole("count")) { Bound = true });
}
