namespace Lantern;

public sealed class FractureCaveTipsData
{
    public int tierNum;
    public string strLabel = "";
    public int nCountDown;
}

/// <summary>A floor deeper: what comes next. It goes by itself.</summary>
public sealed partial class FractureCaveTipsView : CustomBehavior
{
    public const string panelName = "fracturecavetips";

    private const int Floors = 6;

    public FractureCaveTipsData? info;

    public override void Init(object? param)
    {
        if (param is not FractureCaveTipsData data) return;
        info = data;
        var texts = (JsonDB.Get_lieximoku_configDB(1)?._up_label ?? "").Split('#');
        if (texts.Length >= Floors && texts.ElementAtOrDefault(data.tierNum - 1) is { } text) data.strLabel = text;
        tierNum_lbl.Text = data.tierNum.ToString();
        if (data.strLabel.Split('\n') is [_, var next, var again, var award, ..])
        {
            (nextTxt_lbl.Text, reUpTxt_lbl.Text, awardTips_lbl.Text) = (next, again, award);
        }
        StartRoutine(CountDown(data));
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    private System.Collections.IEnumerator CountDown(FractureCaveTipsData data)
    {
        for (; data.nCountDown >= 0; data.nCountDown--)
        {
            timer_lbl.Text = Global.GetTip("Click_Close_tips", data.nCountDown);
            yield return DelayWaitCache.Delay_1;
        }
        Close();
    }
}
