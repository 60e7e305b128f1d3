using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>The names by which scripts reach what the desk does.</summary>
public sealed partial class CustomerServicePanelView
{
    public static FriendPanelLogic GetPanelLogic() => ModelManager.Instance.Get<FriendPanelLogic>();

    public void ShowContent(object? param)
    {
        desk.ShowContent(param);
        // The button means another question now: only a tap that is on its way is still held.
        if (secondTap.Node.ActiveSelf) secondTap.Begin();
    }

    public void SendEmail_Click(object? param) => desk.SendEmail_Click(param);

    public void SeleteButton(object? param) => desk.SeleteButton(param);

    public void DeleteOrCuiButton(object? param) => desk.DeleteOrCuiButton(param);

    public void SeleteType(object? param) => desk.SeleteType(param);

    public IEnumerator LoadListData(string url) => desk.LoadListData(url);

    public void GetItemList(string result) => desk.GetItemList(result);

    public void CreateMessageItem(int index, EmailItemParam itemParam) => desk.CreateMessageItem(index, itemParam);

    public IEnumerator Reposition() => desk.Reposition();

    public void SendKefuContact() => desk.SendKefuContact();

    public IEnumerator GetContact(string url) => desk.GetContact(url);

    public void ChangeButton() => desk.ChangeButton();

    public void ChangeButtonName() => desk.ChangeButtonName();

    public void ShowLeftPanel() => desk.ShowLeftPanel();

    public IEnumerator LoadItemData(string data, string type, string title, string content) =>
        desk.LoadItemData(data, type, title, content);

    public IEnumerator LoadItemData(string url) => desk.LoadItemData(url);

    public void DeleteItem(string result) => desk.DeleteItem(result);

    public void CreateItem(string? result) => desk.CreateItem(result);

    public string GetTimeStamp(bool flag) => ServiceDesk.GetTimeStamp(flag);

    public string GetMD5(string source) => ServiceDesk.GetMD5(source);

    /// <summary>Fills the list with samples, to look at the layout.</summary>
    public void TestCreatMessageItem()
    {
        for (var id = 1; id <= 5; id++)
        {
            CreateMessageItem(id - 1, new EmailItemParam
            {
                id = $"{id}", title = $"Title {id}", content = $"Text {id}", type = 1, time = 150, status = 2, reply = $"Answer {id}",
            });
        }
    }
}
