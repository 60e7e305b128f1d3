using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>For scripts: parts of a talk one by one.</summary>
public sealed partial class NpcTalkPanelLogic
{
    private const float Patience = 10, Glance = 0.3f;

    private Routine? delayShowNPCTalk;

    /// <summary>Whose likeness is shown; 0 for nobody.</summary>
    public uint NpcId => data.objContent.ActiveSelf ? npcID : 0;

    public void SetTalkContent(string words) => data.labelTalkContent.Text = words;

    public void ResetInfoLabel() => data.labelNpcBottomName.Text = data.labelTalkContent.Text = "";

    public void ShowNpcCamera(uint id, InterGhost person, npcdefDB row) => ShowContent(id, person, row, row._t_name, row._t_word);

    public void HideNpcCamera() => data.HideNpcCamera();

    public void CondownClose(int seconds) => data.CondownClose(seconds);

    /// <summary>The button counts, and presses itself.</summary>
    public void AutoClickButton(int seconds)
    {
        var words = data.labelBtnText.Text;
        data.label_condown.Node.SetActive(false);
        Countdown.Start(data.labelBtnText, seconds, LogicOnButtonClick, left => $"{words} ({left})");
    }

    /// <summary>Waits until somebody can be seen, but not for ever.</summary>
    public void DelayShowNPCTalk(S_C_NPCProtoTalk talk)
    {
        delayShowNPCTalk?.Stop();
        delayShowNPCTalk = data.StartRoutine(WaitFor(talk));
    }

    public void DelayCheckNpc(Action? action) => data.After(0.5f, () => action?.Invoke());

    private IEnumerator WaitFor(S_C_NPCProtoTalk talk)
    {
        for (var waited = 0f; waited < Patience && !DisplayMap.mLayerMid?.find_object(talk.npcID); waited += Glance) yield return DelayWaitCache.Delay_03;
        OnS_C_NPCProtoTalk(talk);
    }
}
