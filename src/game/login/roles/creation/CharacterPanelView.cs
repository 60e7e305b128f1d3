using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Makes a new character: who it is, where it comes from, how it is called.</summary>
public sealed partial class CharacterPanelView : CustomBehavior
{
    protected override void OnCreate()
    {
        this.Listen<cResCreateCharacter>(InterProtocol.cResCreateCharacter, Process_CREATE_CHARACTER);
        this.Listen<object>("ChooseTheNation", ChooseTheNation);
        Global.LoadEffect("xuanzhegj_saoguang_effect", btnEff_spr);
        inputName.DefaultText = Global.GetTip("c_1");
        ShowJobs();
        ShowNations();
    }

    /// <summary>Not before the stage is made: what is in memory comes at once.</summary>
    protected override void OnFirstFrame() => stage.Load(Begin, ui_panel);

    private void Begin()
    {
        SelectNation(Global.RondomSelectCountry());
        if (selectTfDic.Count > 0) ChangePreJob(selectTfDic.Keys.ElementAt(Chance.Source.Next(selectTfDic.Count)));
    }
}
