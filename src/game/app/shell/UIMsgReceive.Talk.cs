using System.Collections;
using System.Reflection;

namespace Lantern;

/// <summary>What people and the server say through windows of talk.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>Where an accepted invitation to fight leads.</summary>
    public string PkLeftEvent = "";
    public int PKSeed;

    public void NpcTalkWindow(object? param)
    {
        var talk = BusParam.Get<int>(param, "talkid");
        var text = BusParam.Get(param, "msg") as string ?? "";
        switch (BusParam.Get<int>(param, "windowid"))
        {
            case 1: UIManager.OpenPanel("dungeonspanel", param); break;
            // An open one takes what is told of the fire by itself.
            case 3 when !UIManager.GetInstance().IsPanelDisplay("toastpanel"): UIManager.OpenPanel("toastpanel", param); break;
            case 61 when talk == 10: UIManager.GetInstance().Close("fbstatistics"); break;
            case 61 when talk == 0: ShowStatistics(text); break;
            case 63: MsgDispatch.SendMsg("RecommendFriendData", param, true); break;
            case 69 when talk == 0:
                Make<BuyPlugs>("GameController/Prefab/BuyVIPPanel/BuyPanel", Windows).OrNull()?.SetID(text);
                break;
            case 2000: WhoKillMe = text; break;
        }
    }

    public void CheckPLAYERTalk(object? param)
    {
        foreach (var text in TextsOf(param).Where(text => text.Contains("far_npc") && text.Contains('{')))
        {
            ShowFarTalk(text);
        }
        var invitation = BusParam.Get(param, "msg") as string ?? "";
        if (HDTSData.RecPKHDTS && Character?.mLevel > 1 && invitation.Contains(EventMark))
        {
            PKSeed = BusParam.Get<int>(param, "seed");
            ShowInvitation(StringHelper.SplitString(invitation.Replace(EventMark, ""), '#'));
        }
    }

    public void OnPKConfirmResult() => XmlDataParse.mInstance.OrNull()?.ParseLinkText(PkLeftEvent, "", false, PKSeed, false);

    /// <summary>Shops that someone carries with him open on the main screen.</summary>
    public void OpenNpcShop(object? param, string name, bool open)
    {
        if (param is not null && !isSell(param)) isPortable(param);
    }

    public bool isSell(object? shopDic) => XmlDataParse.mInstance.OrNull()?.mIsSell == true;

    public bool isPortable(object? shopDic)
    {
        if (BusParam.Get(shopDic, "msg") is not "bagshop") return false;
        MsgDispatch.SendMsg(LocalMsgType.PORTABLE_INIT_BUT);
        return true;
    }

    public string ChangeByStateAndNpcID(string name, object? shopDic)
    {
        if (DisplayMap.mMallState != 1) return name;
        var seller = BusParam.Get(shopDic, "srcid")?.ToString() ?? "";
        return Global.mInterClient.OrNull()?.mMap.mGhosts.GetValueOrDefault(seller)?.mName ?? Global.GetTip("UIM_R_10513");
    }

    private static IEnumerable<string> TextsOf(object? talk) => talk switch
    {
        null => [],
        string text => [text],
        IDictionary map => map.Values.Cast<object?>().Select(value => value?.ToString() ?? ""),
        _ => talk.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => field.GetValue(talk)?.ToString() ?? ""),
    };

    /// <summary><c>"far_npc:name_number"{...}</c>: somebody who isn't near speaks.</summary>
    private static void ShowFarTalk(string text)
    {
        var start = text.IndexOf('{');
        var head = string.Concat(text[..start].Where(letter => letter is not (' ' or '\n' or '\r' or '\t')));
        if (head.Length < 2 || head[1..^1].Split(':') is not [_, var who, ..] || who.Split('_') is not [var name, var number, ..])
        {
            LoggerHelper.Error("Nobody says: " + text);
            return;
        }
        XmlDataParse.mInstance.OrNull()?.GetTalkData(name, text[start..], number.QXToInt());
    }

    private static void ShowStatistics(string text)
    {
        UIManager.GetInstance().Close(UIManager.WindowName);
        if (DisplayMap.mTarget) DisplayMap.mTarget.StopAutoMove();
        DisplayMap.mIsDoTask = DisplayMap.mIsDoingTask = DisplayMap.mIsCrossAuto = false;
        DisplayMap.SetmAutoFightState(0);
        XmlDataParse.BeginPickUp = true;
        UIManager.OpenPanel("fbstatistics", text);
    }

    private void ShowInvitation(string[] parts)
    {
        if (parts.Length < 5) return;
        PkLeftEvent = parts[3];
        if (DisplayMap.mTarget is { Destroyed: false, isDie: false }) UIManager.GetInstance().CloseAll();
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Title = parts[0],
            Text = parts[1],
            LButtonFont = parts[2],
            RButtonFont = parts[4],
            RCallBack = OnPKConfirmResult,
        });
    }
}
