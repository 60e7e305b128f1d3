using LogicLibrary;

namespace Lantern;

/// <summary>What somebody says at length, a person or a thing, and the quest that comes with it.</summary>
public sealed partial class DialogControllerData : CustomBehavior
{
    /// <summary>Texts that cannot be read are written into the log.</summary>
    public bool isEDITOR = true;

    private DialogControllerLogic Logic => GetLogic<DialogControllerLogic>()!;

    public override void Init(object? param) => StartInsertData(param as string ?? "");

    public void StartInsertData(string xml) => Logic.StartInsertData(xml);

    public void OnDescLabelClick() => Logic.OnDescLabelClick();

    public void GetTaskButton() => Logic.GetTaskButton();

    public void CleanData() => Logic.CleanData();

    public void CloseButtonClicked() => Logic.CloseButtonClicked();

    public void CloseDialog() => Logic.CloseDialog();

    public void onLinkClicked(Node? sender) => Logic.onLinkClicked(sender);

    public void BuyItem() => Logic.BuyItem();

    public void PlaySound() => Global.OpenCloseSound();

    public void ButtonSound() => Global.OpenCloseSound();

    /// <summary>High enough for what there is to say, and no higher.</summary>
    public void ShowTask(bool shown)
    {
        const int WithTask = 452, Words = 272;
        mTaskPanel.SetActive(shown);
        ground_spr.Height = shown ? WithTask : Words;
    }

    protected override void OnCreate()
    {
        LoadLogic(nameof(DialogControllerLogic));
        Logic.dialogController = this;
        this.Listen(LocalMsgType.UPDATEDIALOGUI, Logic.UpdateDialogUI);
    }
}
