using System.Numerics;

namespace Lantern;

/// <summary>Counts blows that killed, one soon after the other.</summary>
public sealed partial class ContinuousKillPanel : Component
{
    private const int Most = 999;
    private const int ALL_TIME = 2;

    // How the number and its mark jump: size at rest, after a jump, at its height; and seconds up and down

    public float smallX = 1;
    public float middleX = 1.3f;
    public float bigX = 2.5f;
    public float upX = 0.035f;
    public float downX = 0.025f;

    public int killCount;
    public float killTime;

    protected override void OnCreate()
    {
        objContent.SetActive(false);
        this.Listen(LocalMsgType.ADD_CONTINUOUS_KILL, OnAddContinuousKill);
        this.Listen<bool>(LocalMsgType.CONTINUOU_SKILL_PANEL, Node.SetActive);
    }

    protected override void OnUpdate()
    {
        if (killTime <= 0) return;
        killTime -= Clock.Delta;
        tranZhan.FillAmount = killTime / ALL_TIME;
        if (killTime > 0) return;
        objContent.SetActive(false);
        killCount = 0;
    }

    private void OnAddContinuousKill()
    {
        killCount = Math.Min(killCount + 1, Most);
        objContent.SetActive(true);
        labelCount.Text = killCount.ToString();
        killTime = ALL_TIME;
        Jump(labelCount.Node);
        Jump(tranZhan.Node);
    }

    private void Jump(Node node)
    {
        Motion.Kill(node);
        node.LocalScale = new Vector3(smallX);
        Motion.Scale(node, new Vector3(bigX), upX).Then(() => Motion.Scale(node, new Vector3(middleX), downX));
    }
}
