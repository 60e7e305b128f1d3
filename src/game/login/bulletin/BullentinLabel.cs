/*
 * Makes links in a notice's text clickable. The component loads its logic, binds itself to it and
 * forwards each click; the logic looks up the link under the last touch and gives it to
 * XmlDataParse.
 */
namespace Lantern
{
    /// <summary>A stretch of a notice; its links can be followed.</summary>
    public sealed partial class BullentinLabel : QXBaseData
    {
        public Label mContent => Node.Need<Label>();

        protected override void OnCreate()
        {
            LoadLogic("BullentinLabelLogic");
            CallMethodOneParam("Bind", this);
            MsgDispatch.SendMsg("BullentinLabel_Awake", this);
            Node.OnClick(() => CallMethodNoParam("ClickLabel"));
        }
    }
}

namespace LogicLibrary
{
    public class BullentinLabelLogic
    {
        public Lantern.BullentinLabel mData = null!;

        public void Bind(object? label) => mData = (Lantern.BullentinLabel)label!;

        public void ClickLabel()
        {
            // A click beside the links finds none and ends here.
            if (mData.mContent.GetUrlAtPosition(Touch.LastWorldPlace) is not { } link) return;
            Lantern.XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
        }
    }
}
