/*
 * Shows the current meal, with its reward, its hours and a button to claim it. The data stay in
 * StorylineManager, which stores each meal message before it sends STORYLINE_REFRESH_MEAL; this
 * panel reads them again on every refresh and keeps no copy. RefreshUI runs when the panel is
 * enabled and at each such message, then hands the row to ShowReward and ShowState. Without a meal
 * the panel closes itself.
 */
using Misc;

namespace Lantern;

/// <summary>The meal of the hour: more challenges, or things.</summary>
public sealed partial class StorylineStrengthPanel : Component
{
    private const string PanelName = "storylinestrengthpanel";
    /// <summary>
    /// Values of the meal's state as the server sends them.
    /// </summary>
    private const int Over = 0, Claimable = 1, Claimed = 2;
    /// <summary>
    /// Values of _award_type: Strength shows a picture, Things a grid of items.
    /// </summary>
    private const int Strength = 1, Things = 2;

    private static Msg_S_C_Send_Meal? Meal => StorylineManager.GetMeal();

    /// <summary>Looked up each time, for the next meal may come while this is open.</summary>
    private static meal_configDB? config => JsonDB.Get_meal_configDB(Meal?.index ?? 0);

    /// <summary>
    /// Empties texts and rewards, so that nothing from the layout shows before the first refresh.
    /// </summary>
    public void Reset()
    {
        tipsLabel.Text = btnName.Text = "";
        strengthTypeTex.Node.SetActive(false);
        itemGrid.Node.SetActive(false);
    }

    /// <summary>
    /// The parameter can be ignored, as the manager has already stored the same meal.
    /// </summary>
    public void OnRefreshData(object? param) => RefreshUI();

    public void RefreshUI()
    {
        if (Meal is not { } meal)
        {
            LoggerHelper.Debug("活动结束");
            OnClickClose();
            return;
        }
        if (meal.state == Over)
        {
            Global.Alert(Global.GetTip("StorylineStrengthPanel_timeOver_tips"));
            OnClickClose();
        }
        if (config is not { } row)
        {
            LoggerHelper.Error("后端Misc.proto的talkid = 10 传过来的index在meal_config找不到，index：" + meal.index);
            return;
        }
        titleSpr.SpriteName = row._titleSprName;
        // The flag is cleared before the alert, so that the next refresh or opening does not
        // announce the same reward again.
        if (meal.getAwardRes == 1 && row._award_type == Strength)
        {
            StorylineManager.SetMealGetReward();
            Global.Alert(Global.GetTip("StorylineStrengthPanel_getMeal_tips", row._award));
        }
        ShowReward(row);
        ShowState(meal, row);
    }

    public void OnClickGet()
    {
        Global.PlayTabSound();
        // A meal can end or be claimed while the panel is open, so the state is read at the click
        // and not taken from the look of the button.
        if (Meal is not { } meal) OnClickClose();
        else if (meal.state == Claimed) Global.Alert(NextMeal(meal));
        else if (meal.state == Claimable) StorylineProxy.RequestGetMeal();
        else
        {
            Global.Alert(Global.GetTip("StorylineStrengthPanel_timeOver_tips"));
            OnClickClose();
        }
    }

    public void OnClickClose() => UIManager.GetInstance().Close(PanelName);

    protected override void OnCreate()
    {
        Reset();
        this.Listen<object?>(StorylineMsg.STORYLINE_REFRESH_MEAL, OnRefreshData);
    }

    protected override void OnEnable() => RefreshUI();

    private static string NextMeal(Msg_S_C_Send_Meal meal)
    {
        // Meals are numbered from 1, so the count is also the last index: of 3 meals, index 3 gets
        // the closing text, and index 1 gets the hours of meal 2.
        if (meal.index >= JsonDB.meal_configDBDict.Count) return Global.GetTip("StorylineStrengthPanel_last_tips");
        return JsonDB.Get_meal_configDB(meal.index + 1) is { } next
            ? Global.GetTip("StorylineStrengthPanel_hasGet_tips", next._begin_tm, next._end_tm) : "";
    }

    private void ShowReward(meal_configDB row)
    {
        // An unknown type leaves picture and grid as they are.
        if (row._award_type is not (Strength or Things)) return;
        strengthTypeTex.Node.SetActive(row._award_type == Strength);
        itemGrid.Node.SetActive(row._award_type == Things);
        // The award text of things is read together with the level of the player; what cannot be
        // read goes to the error log.
        if (row._award_type == Strength) CommonTexture.Change(strengthTypeTex, row._typePictureName);
        else ItemCell.Fill(itemGrid, MealAwards.Read(row._award, My.Character.mLevel, text => LoggerHelper.Error(text))
            .Select(thing => new CommonAwardInfo { typeId = thing.Item, num = thing.Count }));
    }

    private void ShowState(Msg_S_C_Send_Meal meal, meal_configDB row)
    {
        tipsLabel.Text = meal.state switch
        {
            Claimed => NextMeal(meal),
            Claimable => Global.GetTip("StorylineStrengthPanel_canGet_tips", row._begin_tm, row._end_tm),
            _ => "",
        };
        // Other states leave the button as it is.
        if (meal.state is not (Claimed or Claimable)) return;
        // Grey only marks the claimed meal; OnClickGet still answers a click there with the hours
        // of the next one.
        Global.SetGrey(btnGet, btnName, meal.state == Claimed);
        btnName.Text = Global.GetTip(meal.state == Claimed ? "B_X_I_1" : "B_X_I_2");
    }
}
