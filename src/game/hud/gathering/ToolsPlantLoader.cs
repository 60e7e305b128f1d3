using System.Numerics;

namespace Lantern;

/// <summary>The button next to plants, and how far the player has got with gathering.</summary>
public sealed partial class ToolsPlantLoader : PlantFinder
{
    public bool mShowLoading;

    /// <summary>A wound ends it.</summary>
    public bool isSpecialCollect;

    /// <summary>Not on the way from one plant to the next: whoever turns aside there would keep the button.</summary>
    protected override bool IsGathering => mShowLoading;

    /// <summary>The server has begun to count.</summary>
    public void ShowLoadingProcess()
    {
        if (Player is not { AttackTarget: Player3D plant }) return;
        mShowLoading = true;
        (mPlantTime, mUpdateTime) = (plant.mMaxHp, 0);
        isSpecialCollect = plant.mMaxHp != 1;
        ShowButton(true);
        LoadEffect();
    }

    /// <summary>For scripts: something to see over the button.</summary>
    public void LoadEffect() { }

    public void SendCollectMsgToServer()
    {
        if (Player is not { AttackTarget: { } plant } player || Global.mInterClient is not { Destroyed: false } session) return;
        var direction = Player3DMoveUtil.GetDirection(
            player.GetTransformX(), player.GetTransformZ(), plant.GetTransformX(), plant.GetTransformZ());
        if (player.Direction != direction)
        {
            player.Turn8(direction);
            player.Direction = direction;
            session.Turn(direction);
        }
        session.CollectPlant(DisplayMap.mLastFindTargetID);
    }

    public void ClickCollectPlant()
    {
        if (Player is not { } player || mShowLoading) return;
        var id = Global.mGameMsgReceive.OrNull()?.NearPlantScrid ?? 0;
        if (Map?.Ghost(id) is not { } ghost || DisplayMap.mLayerMid?.find_object(id) is not { Destroyed: false } plant) return;
        DisplayMap.SetmAutoFightState(0);
        DisplayMap.mStartAutoFight = DisplayMap.mIsDoTask = false;
        (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = (ghost.mUniqueID, id);
        player.AttackTarget = plant;
        player.AutoGotoNavPosHasDis(plant.GetTransformX(), plant.GetTransformZ(), 0.02f);
    }

    public void StopLoading()
    {
        Global.mInterClient.OrNull()?.CancelCollectPlant();
        End();
    }

    /// <summary>It is over, whatever the reason.</summary>
    public void End()
    {
        (mShowLoading, mPlantTime, mUpdateTime) = (false, 0, 0);
        ShowShare(0);
        if (!isNear) ShowButton(false);
    }

    /// <summary>
    /// Its word may come before the bar is full: then he is done with this plant, too. Whoever has set out for somewhere else keeps
    /// his goal.
    /// </summary>
    internal void EndedByServer()
    {
        if (mShowLoading && Player is { IsWalking: false, mFinding: false }) Complete();
        else End();
    }

    public bool IsPlantDead() => Map?.Ghost(DisplayMap.mLastFindTargetID) is { mDead: 1 };

    public void OnMainCharacterHpChange(object? param)
    {
        if (param is not true || !mShowLoading || !isSpecialCollect) return;
        if (Global.GetMapID().Contains("dqz")) Global.Alert(Global.GetTip("CollectFlagTips"));
        StopLoading();
    }

    protected override void OnEnable()
    {
        MsgDispatch.AddListener(LocalMsgType.MAIN_CHARACTER_HP_CHANGE, OnMainCharacterHpChange);
        MsgDispatch.AddListener(LocalMsgType.NOTIFY_NEARBY_PLANT_STATUS, OnNotifyNearbyPlantStatus);
    }

    protected override void OnDisable()
    {
        MsgDispatch.RemoveListener(LocalMsgType.MAIN_CHARACTER_HP_CHANGE, OnMainCharacterHpChange);
        MsgDispatch.RemoveListener(LocalMsgType.NOTIFY_NEARBY_PLANT_STATUS, OnNotifyNearbyPlantStatus);
    }

    protected override void OnFirstFrame()
    {
        if (InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult) objContent.LocalPosition = new Vector3(-118, 38, 0);
    }

    protected override void OnUpdate()
    {
        if (!DisplayMap.mIsDoingTask && DisplayMap.DigDic is null) DisplayMap.mIsCollecting = false;
        Search();
        if (!mShowLoading) return;
        if (mUpdateTime >= mPlantTime) Complete();
        else if (IsPlantDead()) StopLoading();
        else
        {
            mUpdateTime += Clock.Delta;
            ShowShare(mUpdateTime / mPlantTime);
        }
    }

    protected override void Gather() => SendCollectMsgToServer();

    protected override void ShowButton(bool show) => objContent.SetActive(show);

    protected override void ShowShare(float share)
    {
        gather_go.SetActive(!mShowLoading);
        progress_go.SetActive(mShowLoading);
        spriteFg.FillAmount = share;
        labelPercent.Text = mShowLoading ? $"{Math.Min(100, (int)(share * 100))}%" : "";
    }

    private void Complete()
    {
        End();
        (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = ("", 0);
        DisplayMap.ResetLastFindData();
        if (Player is not { } player) return;
        player.AttackTarget = null;
        player.EndCollect();
    }
}
