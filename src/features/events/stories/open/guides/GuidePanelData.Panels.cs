using LogicLibrary;

namespace Lantern;

/// <summary>Steps that open the panel of a function.</summary>
public sealed partial class GuidePanelData
{
    private const int FlowerSeconds = 20;

    /// <summary>For scripts: other functions with a parameter of their own.</summary>
    public void OpenPanelHook(guide_step_configDB row) => SystemOpenUtil.OpenPanel(row._guide_open_panel);

    private void GuideOpenPanel(guide_step_configDB row)
    {
        var function = row._guide_open_panel;
        if (!SystemOpenUtil.CheckSystemOpen(function))
        {
            Guide.BreakOff();
            return;
        }
        Guide.guideStepEnd = true;
        if (!Guide.CheckNextGuideStep()) Guide.Finish();
        var param = row._open_param;
        switch ((GuideManagerLogic.GuideIdentify)function)
        {
            case GuideManagerLogic.GuideIdentify.GuidePanelVipExpreience:
                var parts = param.Split('|', StringSplitOptions.RemoveEmptyEntries);
                if (parts.Length < 2) return;
                var offer = new PushPanelNamespace.PushModel { nFunc = parts[0].QXToInt(), nType = parts[1].QXToInt() };
                SystemOpenUtil.OpenPanel(function, offer);
                break;
            case GuideManagerLogic.GuideIdentify.GuideWorldBoss
                or GuideManagerLogic.GuideIdentify.GuideSecretBoss
                or GuideManagerLogic.GuideIdentify.GuidePanelGodSkillNotice:
                SystemOpenUtil.OpenPanel(function, param.QXToInt());
                break;
            case GuideManagerLogic.GuideIdentify.GuidePanelMarryPreview:
                SystemOpenUtil.OpenPanel(function);
                if (param != "1") return;
                var set = JsonDB.Get_global_configDB("FLOWER_EFFECT_DURATION");
                Global.ShowUIEffectPanel("flower_999_effect", set?._var.QXToInt() ?? FlowerSeconds, 0, 0, false);
                break;
            default:
                if (param.Length > 0) OpenPanelHook(row);
                else SystemOpenUtil.OpenPanel(function);
                break;
        }
    }
}
