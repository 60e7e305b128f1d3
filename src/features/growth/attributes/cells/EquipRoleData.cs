using Lantern;

namespace Lantern
{
    /// <summary>Lets a script hide a figure and what belongs to it, with the event <c>EquipRole_ShowMode</c>.</summary>
    public sealed partial class EquipRoleData : QXBaseData
    {
        public Node? NeedHideObj;
        public PubPlayerShowData? data;

        protected override void OnCreate()
        {
            LoadLogic("EquipRoleLogic");
            MsgDispatch.SendMsg("EquipRole_Awake", this, true);
        }

        protected override void OnDestroy() => MsgDispatch.SendMsg("EquipRole_OnDestroy", this, true);
    }
}

namespace LogicLibrary
{
    /// <summary>Serves the first <see cref="EquipRoleData"/> that wakes after it was made.</summary>
    public sealed class EquipRoleLogic
    {
        public EquipRoleData? EquipRole;

        public EquipRoleLogic()
        {
            MsgDispatch.AddListener("EquipRole_Awake", Awake);
            MsgDispatch.AddListener("EquipRole_ShowMode", ShowMode);
            MsgDispatch.AddListener("EquipRole_OnDestroy", OnDestroy);
        }

        private void Awake(object? view)
        {
            if (!EquipRole) EquipRole = view as EquipRoleData;
        }

        private void ShowMode(object? param)
        {
            if (!EquipRole || param is not bool show) return;
            EquipRole.NeedHideObj.OrNull()?.SetActive(show);
            EquipRole.data.OrNull()?.Node.SetActive(show);
        }

        private void OnDestroy(object? view)
        {
            if (!ReferenceEquals(view, EquipRole)) return;
            MsgDispatch.RemoveListener("EquipRole_Awake", Awake);
            MsgDispatch.RemoveListener("EquipRole_ShowMode", ShowMode);
            MsgDispatch.RemoveListener("EquipRole_OnDestroy", OnDestroy);
        }
    }
}
