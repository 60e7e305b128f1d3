namespace Lantern;

/// <summary>The moment between the wish to be carried away and the journey, with the server asked before and after.</summary>
public sealed partial class FlyProgress : Component
{
    private const int ToCity = -100;
    private const int Cancelled = -1;

    public float nowTime;
    public float flyTime;
    public FlyParam? flyParam;

    public void Begin(FlyParam? param)
    {
        flyParam = param;
        if (param is null)
        {
            LoggerHelper.Error("FlyProgress---------------->>>flyParam is null!");
            return;
        }
        (flyTime, nowTime) = (param.flyTime, 0);
        spriteFg.FillAmount = 0;
        objContent.SetActive(flyTime != Cancelled);
    }

    public void OnAfterFlyCheckResult(bool allowed)
    {
        if (!allowed) Global.Alert(Global.GetTip("F_P_10539"));
        else if (flyParam is { } goal)
        {
            LoggerHelper.Debug("传送地图名称==111==" + goal.mapName);
            Global.mInterClient.OrNull()?.Fly(goal.mapName, goal.x, goal.y, goal.level, goal.npcID, goal.type);
        }
        else
        {
            LoggerHelper.Error("OnAfterFlyCheckResult----------------------->>>null!");
            return;
        }
        Global.UISlideIn();
    }

    protected override void OnCreate()
    {
        this.Listen<FlyParam?>(LocalMsgType.FLY_PROGRESS_BEGIN, Begin);
        this.Listen<bool>(LocalMsgType.FLY_AFTER_CHECK_RESULT, OnAfterFlyCheckResult);
    }

    protected override void OnUpdate()
    {
        if (!objContent.ActiveSelf) return;
        nowTime += Clock.Delta;
        if (flyTime > 0) spriteFg.FillAmount = nowTime / flyTime;
        if (nowTime < flyTime) return;
        objContent.SetActive(false);
        if (flyParam is null) return;
        if (flyParam.type == ToCity) ToServer.ClientOperThroughServer.FlyToMap(flyParam.mapName);
        else ToServer.ClientOperThroughServer.FinishFlight();
    }
}
