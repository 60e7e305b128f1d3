using Lantern;

namespace LogicLibrary;

/// <summary>Begins with a text, keeps it short, and hands over what came of it.</summary>
public sealed class InputNoticeLogic
{
    private const string Panel = "unioneditnotice";
    private const int GuildNotice = 1;
    private const int FreeText = 2;

    public InputNoticeView? InputNotice;
    public InitParam? initParam;
    public string mUnionName = "";
    public string defaultInput = Global.GetTip("I_N_L_11078");

    /// <summary>In letters.</summary>
    public int maxInputNum = 50;

    private InputField Field => InputNotice!.mInput;

    public void Awake(object? view)
    {
        InputNotice = (InputNoticeView)view!;
        PopupFrame.Show(InputNotice.mBG, Global.GetTip("I_N_L_11079"), Close_Click);
    }

    public void QXUIinit(object? param) => initParam = param as InitParam ?? new InitParam { type = GuildNotice };

    public void Start()
    {
        if (initParam is { type: FreeText })
        {
            if (initParam.maxNum > 0) maxInputNum = initParam.maxNum;
            Begin(initParam.defaultText ?? "", initParam.defaultText ?? "");
        }
        else if (initParam is { type: GuildNotice })
        {
            mUnionName = Global.mInterClient.OrNull()?.mMainCharacter.mGuildName ?? "";
            Begin(Global.mInterClient.OrNull()?.mGuildList.GetValueOrDefault(mUnionName)?.mNotice ?? "", defaultInput);
        }
    }

    public void OnChange()
    {
        if (Field.Value.Length > maxInputNum)
        {
            Field.Value = Field.Value[..maxInputNum];
            Global.Alert(Global.GetTip("I_N_L_11080", maxInputNum));
        }
        ShowCount();
    }

    public void Face_Click()
    {
        Global.OpenCloseSound();
        LoggerHelper.Debug("暂无表情功能!");
    }

    /// <summary>An emptied field is an answer too.</summary>
    public void Sure_Click()
    {
        Global.OpenCloseSound();
        var text = Field.Value;
        if (initParam is { type: FreeText }) initParam.saveCallBack?.Invoke(true, text);
        else if (initParam is { type: GuildNotice } && mUnionName.Length > 0)
        {
            Global.mInterClient.OrNull()?.SetGuildInfo(mUnionName, "", text);
            ToServer.guild.FullDataOfOwnGuild();
        }
        Close();
    }

    public void Cancel_Click()
    {
        Global.OpenCloseSound();
        var text = Field.Value;
        Close();
        initParam?.saveCallBack?.Invoke(false, text);
    }

    public void Close_Click()
    {
        initParam?.saveCallBack?.Invoke(false, Field.Value);
        Close();
    }

    public void Close() => UIManager.GetInstance().Close(Panel);

    private void Begin(string text, string placeholder)
    {
        Field.SelectAllTextOnFocus = text.Length == 0;
        Field.DefaultText = placeholder;
        Field.Value = text;
        ShowCount();
    }

    private void ShowCount() => InputNotice!.FontNumLabel.Text = $"{Field.Value.Length}/{maxInputNum}";

    /// <summary>What the panel is opened with.</summary>
    public sealed class InitParam
    {
        /// <summary>1: the guild's notice; 2: any text, for the callback.</summary>
        public int type;
        public string? defaultText;
        public int maxNum = 50;

        /// <summary>Told whether the player agreed, and the text.</summary>
        public Action<bool, string>? saveCallBack;
    }
}
