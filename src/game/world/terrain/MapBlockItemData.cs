namespace Lantern
{
    /// <summary>A barrier across a way, named by its number. The server opens it. May be absent: few maps have need of one.</summary>
    public sealed class MapBlockItemData : QXBaseData
    {
        /// <summary>What one sees of it.</summary>
        public Node? m_animationBlock;

        // Filled by its logic

        public DataCallLogic? LogicOnDestroy;
        public DataCallLogic? LogicInitData;
        public DataCallLogic? LogicShowBlock;

        public void InitData(object? param) => LogicInitData?.Invoke(param);

        public void ShowBlock(object? param) => LogicShowBlock?.Invoke(param);

        protected override void OnCreate()
        {
            LoadLogic("MapBlockItemLogic");
            CallMethodOneParam("Bind", this);
            DisplayGround.mBlockList.Add(this);
        }

        protected override void OnDestroy()
        {
            DisplayGround.mBlockList.Remove(this);
            LogicOnDestroy?.Invoke(null);
        }
    }
}

namespace LogicLibrary
{
    /// <summary>Shows a barrier, as long as its way is wide.</summary>
    public class MapBlockItemLogic
    {
        private const float Length = 5;

        public Lantern.MapBlockItemData? m_data;

        public void Bind(object? param)
        {
            if (m_data || param is not Lantern.MapBlockItemData data) return;
            m_data = data;
            data.LogicOnDestroy = OnDestroy;
            data.LogicInitData = InitData;
            data.LogicShowBlock = ShowBlock;
        }

        public void InitData(object? width)
        {
            if (m_data.OrNull()?.m_animationBlock.OrNull() is { } block) block.LocalScale = new(1, 1, Convert.ToInt32(width) / Length);
        }

        public void ShowBlock(object? show) => m_data.OrNull()?.m_animationBlock.OrNull()?.SetActive(show is true);

        public void OnDestroy(object? param) => m_data = null;
    }
}
