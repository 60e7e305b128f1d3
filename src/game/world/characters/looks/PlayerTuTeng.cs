using System.Numerics;

namespace Lantern;

/// <summary>Walks beside a character: hurries after him when he goes, and is simply there again when he has been carried away.</summary>
public partial class PlayerTuTeng : Component
{
    private const float Lost = 10;
    private const float Near = 0.8f;
    private const float Arrived = 1;

    public Player3D? player;
    public bool autoFly;

    /// <summary>How far to his side, and how high above the ground.</summary>
    public float offsetWidth = 2;
    public float offsetHeight;
    public float targetY;

    /// <summary>Too high or too low by so much, it is put right: slowly up to the second height, at once beyond it.</summary>
    public float threshod = 5;
    public float resetHeightValue = 1;

    /// <summary>Metres a second of a slow correction, and whether the last one went upwards.</summary>
    public float updownSpeed = 0.1f;
    public bool isUp = true;
    public Player3DAnimator? tutengAni;
    public bool isRun;
    public bool checkIdSwim;
    public float moveSpeed = 3;

    /// <summary>Its speed against its distance.</summary>
    private float hurry = 1;

    /// <summary>Where he was when it set out.</summary>
    private Vector2? goal;

    public float GetRealX() => Node.LocalPosition.X;

    public float GetRealZ() => Node.LocalPosition.Z;

    private Vector2 Place => new(GetRealX(), GetRealZ());

    public void SetPlayer(Player3D pl, int model_id)
    {
        (player, isRun) = (pl, false);
        tutengAni = Node.Get<Player3DAnimator>();
        if (Global.GetGlobalConfig("PetMoveSpeedRat") is { Length: > 0 } percent) hurry = percent.QXToInt() / 100f;
        if (model_id >= 1 && JsonDB.Get_pet_scene_heightDB(model_id) is { } row) offsetHeight = row._height / 100f;
    }

    public void AutoFly()
    {
        if (!player)
        {
            Node.Destroy();
            return;
        }
        InitPosition();
        autoFly = true;
    }

    /// <summary>His brother in the tree, so that it does not turn with him.</summary>
    public void InitPosition()
    {
        goal = null;
        Stand();
        Node.SetParent(player!.Node.Parent);
        PutAt(new Vector3(player.GetTransformX() + offsetWidth, 0, player.GetTransformZ()));
        LoggerHelper.Debug($"位置=={targetY}");
    }

    protected override void OnUpdate()
    {
        if (!player || !autoFly) return;
        AdjustPosition();
        MoveImpl();
        UpDown();
    }

    public void AdjustPosition()
    {
        var his = new Vector2(player!.GetTransformX(), player.GetTransformZ());
        var distance = Vector2.Distance(Place, his with { X = his.X + offsetWidth });
        if (distance > Lost) InitPosition();
        else if (distance > Near) (goal, moveSpeed) = (his, distance * hurry);
    }

    public void MoveImpl()
    {
        if (goal is not { } his) return;
        var end = his with { X = his.X + offsetWidth };
        var way = end - Place;
        var distance = way.Length();
        if (distance <= Arrived)
        {
            Stand();
            return;
        }
        if (!isRun && tutengAni) tutengAni.Run();
        isRun = true;
        var from = Node.LocalPosition;
        var step = way / distance * (Clock.RealDelta * moveSpeed);
        PutAt(new Vector3(from.X + step.X, 0, from.Z + step.Y));
        Node.QXSetEulerAnglesY(Player3DMoveUtil.GetAngle(new Vector3(end.X, 0, end.Y), from) - 180);
    }

    public void UpDown()
    {
        var (height, away) = (Node.LocalPosition.Y, MathF.Abs(Node.LocalPosition.Y - targetY));
        if (away < threshod) return;
        if (away > resetHeightValue)
        {
            Node.QXSetY(targetY);
            return;
        }
        isUp = height < targetY;
        var step = MathF.Min(away, updownSpeed * Clock.RealDelta);
        Node.QXSetY(isUp ? height + step : height - step);
    }

    private void Stand()
    {
        if (isRun && tutengAni) tutengAni.Stop();
        isRun = false;
    }

    private void PutAt(Vector3 place)
    {
        if (GameRecastManager._instance.Snap(place, ref checkIdSwim) is not { } ground) return;
        targetY = ground.Y + offsetHeight;
        Node.LocalPosition = ground with { Y = targetY };
    }
}
