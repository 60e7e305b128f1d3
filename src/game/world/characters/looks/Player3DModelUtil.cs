using System.Numerics;

namespace Lantern;

/// <summary>Hangs what is worn where it belongs on a body. Where there is no body, it waits out of sight.</summary>
public static partial class Player3DModelUtil
{
    private const float DragonScale = 0.7f;
    private const float DragonHeight = 1;

    // On the body of a panel's figure

    public static void SetWeapon(Node? part, Node? clothModel, int mGhostJob) => SetWeapon(part, Body(clothModel), mGhostJob);

    public static void SetWing(Node? part, Node? clothModel, int mGhostJob) => SetWing(part, Player(clothModel, mGhostJob), mGhostJob);

    public static void SetCloak(Node? part, Node? clothModel, int mGhostJob) => SetCloak(part, Player(clothModel, mGhostJob), mGhostJob);

    public static void SetHunHuan(Node? part, Node? clothModel, int mGhostJob) =>
        SetHunHuan(part, Player(clothModel, mGhostJob), mGhostJob);

    public static void SetHunGu(Node? part, Node? clothModel, int mGhostJob) => SetHunGu(part, Player(clothModel, mGhostJob), mGhostJob);

    public static void SetRaiseDragon(Node? part, Node? clothModel, int mGhostJob) =>
        SetRaiseDragon(part, Player(clothModel, mGhostJob), mGhostJob);

    public static void SetMount(Node? part, Node? clothModel, int mGhostJob) => SetMount(part, Player(clothModel, mGhostJob), mGhostJob);

    public static void SetMagicCircle(Node? part, Node? clothModel, int mGhostJob) => SetMagicCircle(part, Body(clothModel), mGhostJob);

    public static void SetFootprint(Node? part, Node? clothModel, int mGhostJob) => SetMagicCircle(part, clothModel, mGhostJob);

    public static void SetHardenSuitEffect(Node? part, Node? clothModel, int mGhostJob)
    {
        var body = Body(clothModel);
        Hang(part, body, body ? body.waistPoint : null);
    }

    // On a character in the scene

    public static void SetWeapon(Node? part, Player3DAnimator? playerAnimator, int mGhostJob)
    {
        if (part && playerAnimator && part.Get<Player3DWeapon>() is { } weapon)
        {
            weapon.SetHand(playerAnimator.weaponLPoint, playerAnimator.weaponRPoint, playerAnimator.centerPoint);
        }
        Hang(part, playerAnimator);
    }

    public static void SetWing(Node? part, Player3DAnimator? playerAnimator, int mGhostJob) =>
        Hang(part, playerAnimator, playerAnimator ? playerAnimator.wingPoint : null);

    public static void SetCloak(Node? part, Player3DAnimator? playerAnimator, int mGhostJob)
    {
        SetWing(part, playerAnimator, mGhostJob);
        if (playerAnimator) playerAnimator.WearCloak(part);
    }

    public static void SetHunHuan(Node? part, Player3DAnimator? playerAnimator, int mGhostJob)
    {
        if (Hang(part, playerAnimator, playerAnimator ? playerAnimator.waistPoint : null)) SetHunHuanPos(part!);
    }

    public static void SetHunGu(Node? part, Player3DAnimator? playerAnimator, int mGhostJob)
    {
        if (Hang(part, playerAnimator, playerAnimator ? playerAnimator.waistPoint : null)) SetHunGuPos(part!);
    }

    public static void SetHardenSuitModel(Node? part, Player3DAnimator? playerAnimator, int mGhostJob) => Hang(part, playerAnimator);

    public static void SetMagicCircle(Node? part, Player3DAnimator? playerAnimator, int mGhostJob) => Hang(part, playerAnimator);

    public static void SetFootprint(Node? part, Player3DAnimator? playerAnimator, int mGhostJob) => Hang(part, playerAnimator);

    public static void SetRaiseDragon(Node? part, Player3DAnimator? playerAnimator, int mGhostJob)
    {
        if (!Hang(part, playerAnimator)) return;
        if (part!.ChildCount > 0) part.Children[0].QXSetScaleAll(DragonScale).QXSetY(DragonHeight);
        SetRaiseDragonPos(part);
    }

    /// <summary>Rider and mount stand side by side below the same node, and look the same way.</summary>
    public static void SetMount(Node? part, Player3DAnimator? playerAnimator, int mGhostJob)
    {
        if (!playerAnimator || mGhostJob == 0) part.QXHide();
        else if (part)
        {
            part.SetParent(playerAnimator.Node.Parent);
            part.QXReset();
            part.LocalAngles = new Vector3(0, playerAnimator.Node.LocalAngles.Y, 0);
            part.QXShow();
            playerAnimator.UpMount();
        }
    }

    public static void SetLeapTrailEffect(Node? effect, Player3DAnimator? playerAnimator)
    {
        if (!playerAnimator) effect.QXHide();
        else if (effect && effect.Get<Player3DHandPointBase>() is { } pieces)
        {
            pieces.SetHand(playerAnimator.weaponLPoint, playerAnimator.weaponRPoint, playerAnimator.centerPoint);
            effect.QXReset();
        }
    }

    public static void SetSwimRunEffect(Node? effect, Player3DAnimator? playerAnimator) => SetLeapTrailEffect(effect, playerAnimator);

    // For scripts: finer places

    public static void SetHunHuanPos(Node part) { }

    public static void SetHunGuPos(Node part) { }

    public static void SetRaiseDragonPos(Node part) { }

    private static Player3DAnimator? Body(Node? model) => model ? model.Get<Player3DAnimator>() : null;

    /// <summary>Only players wear such things.</summary>
    private static Player3DAnimator? Player(Node? model, int job) => job == 0 ? null : Body(model);

    private static bool Hang(Node? part, Player3DAnimator? body, Node? place = null)
    {
        if (!part) return false;
        if (!body)
        {
            part.QXHide();
            return false;
        }
        part.SetParent(place ? place : body.Node);
        part.QXReset();
        part.QXShow();
        return true;
    }
}
