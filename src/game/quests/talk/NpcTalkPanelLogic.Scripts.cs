using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>For scripts: parts of a talk one by one.</summary>
public sealed partial class NpcTalkPanelLogic
{
    private const float Patience = 10, Glance = 0.3f;

    private Routine? delayShowNPCTalk;
    private Countdown? autoClickButton;

    /// <summary>Whose likeness is shown; 0 for nobody.</summary>
    public uint NpcId { get; private set; }

    public void SetTalkContent(string words) => data.labelTalkContent.Text = words;

    public void ResetInfoLabel() => data.labelNpcBottomName.Text = data.labelTalkContent.Text = "";

    public void ShowNpcCamera(uint id, InterGhost person, npcdefDB row) => ShowCloseUp(id, person, row, row._t_name);

    public void HideNpcCamera()
    {
        NpcId = 0;
        data.HideNpcCamera();
    }

    public void CondownClose(int seconds) => data.CondownClose(seconds);

    /// <summary>The button counts, and presses itself.</summary>
    public void AutoClickButton(int seconds)
    {
        var words = data.labelBtnText.Text;
        data.label_condown.Node.SetActive(false);
        autoClickButton = Countdown.Start(data.labelBtnText, seconds, LogicOnButtonClick, left => $"{words} ({left})");
    }

    /// <summary>Waits until somebody can be seen, but not for ever.</summary>
    public void DelayShowNPCTalk(S_C_NPCProtoTalk talk)
    {
        delayShowNPCTalk?.Stop();
        delayShowNPCTalk = data.StartRoutine(WaitFor(talk));
    }

    public void DelayCheckNpc(Action? action) => data.After(0.5f, () => action?.Invoke());

    /// <summary>Nobody whom he was waiting for is here any more.</summary>
    private void LeavePlace()
    {
        delayShowNPCTalk?.Stop();
        CloseNpcTalk();
    }

    private IEnumerator WaitFor(S_C_NPCProtoTalk talk)
    {
        for (var waited = 0f; waited < Patience; waited += Glance)
        {
            if (DisplayMap.mLayerMid?.find_object(talk.npcID)) break;
            yield return DelayWaitCache.Delay_03;
        }
        OnS_C_NPCProtoTalk(talk);
    }
}
