using System.Numerics;
using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>What is to be done in the first seven days, and the pet that it earns.</summary>
public sealed partial class LittleMapLogic
{
    private const int MostSamples = 2;
    private const int SevenDayModel = 13310201;

    public readonly List<SevenDaySampleItemView> sevenDayItemViewList = [];
    public UI3DModel? sevenDayFunModel;
    public int curSevenDayFunModelId;

    public void CheckSevenDayFunData()
    {
        var tasks = ModelManager.Instance.Get<WonderfulActivityViewData>().sevenDayFunInfo?.taskList ?? [];
        littleMap.CheckShowSevenDayUI(tasks.Count > 0 && MiniTaskControllerData.Instance is { Destroyed: false, Node.Active: true });
        var shown = Math.Min(tasks.Count, MostSamples);
        while (sevenDayItemViewList.Count < shown)
        {
            var item = littleMap.SevenDaySampleItem_pref.Copy(littleMap.sevenDayFun_grid.Node);
            sevenDayItemViewList.Add(item.Need<SevenDaySampleItemView>());
        }
        foreach (var (i, item) in sevenDayItemViewList.Index())
        {
            item.Node.SetActive(i < shown);
            if (i < shown) item.InitData(tasks[i]);
        }
        littleMap.sevenDayFun_grid.Reposition();
    }

    /// <summary>For scripts. The table names a pet, its size in percent, its place and its turn.</summary>
    public void ShowSevenDayFunModel()
    {
        var numbers = Array.ConvertAll(JsonDB.Get_QiTianLePublicDB(1)?._model.Split(';') ?? [], number => number.QXToFloat());
        if (numbers.Length < 8 || JsonDB.Get_pet_baseDB((int)numbers[0]) is not { } pet || pet._modelID == curSevenDayFunModelId) return;
        if (!sevenDayFunModel) sevenDayFunModel = UI3DModelMgr.Pool(littleMap.sevenDayFunModel_spr.Node);
        if (!sevenDayFunModel || Global.mInterClient.OrNull()?.mMainCharacter is not { } me) return;
        curSevenDayFunModelId = pet._modelID;
        sevenDayFunModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = SevenDayModel,
            instanceID = pet._modelID,
            centerSprite = littleMap.sevenDayFunModel_spr,
            gender = me.mGender,
            job = me.mJob,
            scale = numbers[1] / 100,
            pos = new Vector3(numbers.AsSpan(2)),
            _modelRotate = new Vector3(numbers.AsSpan(5)),
        });
        sevenDayFunModel.SetRotateStatus(false);
    }
}
