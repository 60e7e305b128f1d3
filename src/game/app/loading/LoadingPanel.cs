namespace Lantern;

/// <summary>What the player sees from the start to the login: version, progress of the update, a moving bar.</summary>
public sealed partial class LoadingPanel : CustomBehavior
{
    // Captions of entering a world; there as soon as the tables are.
    public static string? CREATE_WORLD_TEXT;
    public static string? CROSS_SERVER_TEXT;
    public static string? RETURN_SERVER_TEXT;

    private EndlessBar? valueTo;
    private int loadingType;
    private float tranProgressW;

    /// <summary>One of the tips for waiting players.</summary>
    public static string GetLoaingDes()
    {
        var tips = (JsonDB.Get_global_configDB("TIPS_RANDOM_LOADING")?._var ?? "").Split('|');
        return tips[Chance.Source.Next(tips.Length)];
    }

    public static string? GetEnterGameWord() => LoginController.serverType switch
    {
        0 => CREATE_WORLD_TEXT,
        1 => CROSS_SERVER_TEXT,
        2 => RETURN_SERVER_TEXT,
        _ => "",
    };

    /// <summary>0 for the check of updates, anything else for entering the game.</summary>
    public override void Init(object? param)
    {
        loadingType = Convert.ToInt32(param);
        if (loadingType != 0) return;
        SetLableText();
        ShowProgressUI();
    }

    public void SetLableText() => ProgressTextAutoPoint.SetText(AssetsManager.instance.GetPreLoadConfigConfig("Get_Version_Info"));

    public void UpdateLoadingTip(object? param)
    {
        ProgressTextAutoPoint.SetText(param as string);
        ShowProgressUI();
        if (GameHttpManager.instance.UpdateShare is not { } share)
        {
            valueTo?.Play();
            return;
        }
        // Beside real sizes the bar tells the truth too.
        valueTo?.Stop();
        valueTo?.Show(share);
    }

    public void ShowProgressUI()
    {
        if (_instance.Active) return;
        if (loadingType == 0) labelProgress.Text = "";
        else ProgressTextAutoPoint.SetText(GetEnterGameWord());
        _instance.SetActive(GameHttpManager.instance.CheckIsOpenLoadingProgress());
        PlayAni();
    }

    public void HideProgressUI()
    {
        if (!_instance.Active) return;
        _instance.SetActive(false);
        valueTo?.Stop();
    }

    /// <summary>-1 starts the bar anew; 0 would look like a stop and is shown as 1.</summary>
    public void UpdateProgress(object? param)
    {
        var progress = Convert.ToInt32(param);
        labelProgress.Text = progress switch
        {
            -1 => "",
            0 => "1",
            _ => progress.ToString(),
        };
        if (progress == -1) valueTo?.Restart();
    }

    public void UpdateProgressText(object? param)
    {
        ProgressTextAutoPoint.Node.SetActive(param is not null);
        ProgressTextAutoPoint.SetText(param as string);
    }

    public bool ActiveSelf() => _instance && _instance.ActiveSelf;

    public void PlayAni() => valueTo?.Play();

    public void OnUpdateValue(object? param) => valueTo?.Show(Convert.ToSingle(param));

    protected override void OnCreate()
    {
        tranProgressW = progressSprite.Width;
        valueTo = new EndlessBar(progressSprite, progressEffect, tranProgressW);
        MsgDispatch.AddListener(LocalMsgType.UPDATE_LOADING_TIP, UpdateLoadingTip);
        Global.ComputeAndSetUIScale(progressTran, false, 1280, 720);
    }

    protected override void OnDestroy()
    {
        valueTo?.Stop();
        MsgDispatch.RemoveListener(LocalMsgType.UPDATE_LOADING_TIP, UpdateLoadingTip);
    }
}
