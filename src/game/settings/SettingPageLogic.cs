using Lantern;

namespace LogicLibrary;

/// <summary>What all pages of the settings have: a figure to look at, and two ways out of the game.</summary>
public abstract class SettingPageLogic
{
    private const int SettingsFunction = 1155;

    private UI3DModel? model;

    /// <summary>A model that the tables name; none by default.</summary>
    public void ShowMode(Sprite place)
    {
        var avata = Global.GetGlobalConfig("SettingPanel_ModelID").QXToInt();
        if (avata == 0) return;
        if (!model)
        {
            model = UI3DModelMgr.Pool(place.Node);
            if (!model) return;
            model.SetRotateStatus(true);
        }
        model.LoadOtherModel(new PlayerSculptParam { systemUId = SettingsFunction, instanceID = avata, centerSprite = place });
    }

    public void LogicOnReturnCharacter()
    {
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        DisplayMap.mIsAutoLogin = false;
    }

    public void LogicOnSwitchAccount()
    {
        Forget();
        MsgDispatch.SendMsg(LocalMsgType.BACKLOGIN, true, true);
        DisplayMap.mIsAutoLogin = false;
        MsgDispatch.SendMsg("Recieve_SwitchAccount", true, true);
    }

    /// <summary>Nothing of what was said goes to the next account.</summary>
    protected virtual void Forget()
    {
        MsgDispatch.SendMsg("ChangeAccountHide_ChatHorn");
        Global.DeleteSocialMessage();
    }
}
