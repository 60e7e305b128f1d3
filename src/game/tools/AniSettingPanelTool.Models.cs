/*
 * Finds figures in the panels, shows their table values in the input fields and moves them to what
 * is typed there. The buttons that pick a figure go through Choose, which keeps it in
 * currentUI3DModel, and ModelUpdate works on that one. Fill looks up the rows in
 * systemModelSettingDic and copies one into the fields; nothing here writes to those rows.
 */
using System.Numerics;

namespace Lantern;

public sealed partial class AniSettingPanelTool
{
    private const string ModelFailure = "GetModelSettingTool-->";

    public InputField modelSystemidInput = null!;
    public InputField modelidInput = null!;
    public InputField modelscaleInput = null!;
    public InputField modelposxInput = null!;
    public InputField modelposyInput = null!;
    public InputField modelposzInput = null!;
    public InputField modelrotxInput = null!;
    public InputField modelrotyInput = null!;
    public InputField modelrotzInput = null!;

    public Label? modelLinkName;

    /// <summary>The figure that is being moved.</summary>
    public IPanelModel? currentUI3DModel;

    private static Node InterfaceRoot => UIMsgReceive.instance ? UIMsgReceive.instance.Node : Ui.Root;

    /// <summary>What the tables say of the typed system and model.</summary>
    [TestButton("读取模型")]
    public void GetModelSettingDataButton()
    {
        LoggerHelper.Debug("GetModelSettingDataButton");
        // The 0 is the fallback row of the system. Choose is not called, so a figure picked before
        // stays the one that ModelUpdate moves.
        Guard(ModelFailure, () => Fill(int.Parse(modelSystemidInput.Value), null, int.Parse(modelidInput.Value), 0));
    }

    /// <summary>Takes the first figure of the open panel.</summary>
    [TestButton("当前界面模型")]
    public void GetCurrentSystem() => Guard(ModelFailure, () =>
    {
        var panel = UIManager.GetInstance().GetCurrentUIGo();
        // When the panel has no figure, Choose has already cleared the earlier choice before this
        // returns.
        if (Choose((panel ? panel : InterfaceRoot).GetAllBelow<IPanelModel>().FirstOrDefault()) is not { } model) return;
        // Tries the figure's own id, then cloth, mount and halo, and last the default row 0. The
        // choice is dropped only when the system has no rows at all; a missing row keeps it.
        if (!Fill(model.SystemId, model, model.InstanceId, model.ClothId, model.MountId, model.HaloId, 0)) currentUI3DModel = null;
    });

    /// <summary>Takes the first figure of the typed system.</summary>
    [TestButton("系统模型")]
    public void GetCurrentSystemById() => Guard(ModelFailure, () =>
    {
        var system = int.Parse(modelSystemidInput.Value);
        // The result of Fill is not asked for, so the figure stays chosen and can be moved even
        // without table values.
        if (Choose(Find(model => model.SystemId == system)) is { } found) Fill(system, found, found.InstanceId, found.ClothId, 0);
    });

    /// <summary>Takes the figure of the typed system and model.</summary>
    [TestButton("关联模型")]
    public void SetUIModelLink()
    {
        var (system, id) = (int.Parse(modelSystemidInput.Value), int.Parse(modelidInput.Value));
        // The typed id may be that of the instance or of the cloth. Fill is not called, so the
        // typed place, angles and scale remain ready for ModelUpdate.
        var found = Choose(Find(model => model.SystemId == system && (model.InstanceId == id || model.ClothId == id)));
        if (found is not null && modelLinkName) modelLinkName.Text = found.ModelName;
    }

    /// <summary>Moves the figure to what was typed.</summary>
    [TestButton("更新模型")]
    public void ModelUpdate() => Guard(ModelFailure, () =>
    {
        if (currentUI3DModel is not { } model) return;
        // Place and scale can sit on different nodes, so each is checked by itself and one may be
        // missing.
        if (model.BaseNode is { Destroyed: false } place)
        {
            place.LocalAngles = Read(modelrotxInput, modelrotyInput, modelrotzInput);
            place.LocalPosition = Read(modelposxInput, modelposyInput, modelposzInput);
        }
        // The scale is typed in hundredths: 150 gives 1.5.
        if (model.ScaleNode is { Destroyed: false } scale) scale.QXSetScaleAll(modelscaleInput.Value.QXToFloat() / 100);
    });

    private static IPanelModel? Find(Predicate<IPanelModel> isMeant) => InterfaceRoot.GetAllBelow<IPanelModel>().Find(isMeant);

    private IPanelModel? Choose(IPanelModel? model)
    {
        // Emptied at every choice, so the name of an earlier figure does not stay beside a new
        // one; SetUIModelLink fills it afterwards.
        if (modelLinkName) modelLinkName.Text = "";
        return currentUI3DModel = model;
    }

    /// <summary>Shows the first row that one of the models has; false when the system has none at all.</summary>
    private bool Fill(int system, IPanelModel? model, params int[] ids)
    {
        if (!DisplayGround.systemModelSettingDic.TryGetValue(system, out var rows)) return false;
        // The order of the ids is their priority: for 5 and 0 the row 5 wins, and row 0 is taken
        // only when 5 is missing.
        if (ids.Select(rows.GetValueOrDefault).FirstOrDefault(row => row is not null) is not { } found)
        {
            Global.Alert($"{ModelFailure}系统id=={system}配置表没有找到默认模型数据id0也没有找到具体模型id{model?.InstanceId}或者{model?.ClothId}");
            // True although nothing was filled in, because the system itself is known; the fields
            // keep their old text.
            return true;
        }
        modelSystemidInput.Value = found._systemID.ToString();
        // The id of the row that was found, which can differ from the one asked for: a search for
        // 5 may leave 0 here.
        modelidInput.Value = found._modelID.ToString();
        modelscaleInput.Value = found._modelScale.ToString();
        Write(found._modelPos, modelposxInput, modelposyInput, modelposzInput);
        Write(found._modelRotate, modelrotxInput, modelrotyInput, modelrotzInput);
        return true;
    }

    private static Vector3 Read(InputField x, InputField y, InputField z) =>
        new(x.Value.QXToFloat(), y.Value.QXToFloat(), z.Value.QXToFloat());

    private static void Write(Vector3 value, InputField x, InputField y, InputField z)
    {
        x.Value = value.X.ToString();
        y.Value = value.Y.ToString();
        z.Value = value.Z.ToString();
    }
}
