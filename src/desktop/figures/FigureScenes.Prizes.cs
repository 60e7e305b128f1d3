using System.Numerics;
using Slot = Lantern.Player3DLoadRenderComponent;

namespace Lantern;

// The models of the wider world, as the game puts them together.
internal static partial class FigureScenes
{
    /// <summary>Outfits were made for one school's body; here all four wear them, with weapons, wings and auras.</summary>
    private static IEnumerable<float> Finery(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(0.8f, 2.6f, 5.4f), 1.2f);
        Setting3DStatic.hideOtherAttendants = false;
        (int Outfit, int Weapon, int Slot, int Model)[] looks =
        [
            (61101, 55002, Slot.SoulRing, 34103), (61102, 55001, Slot.Wing, 37005), (61103, 51003, Slot.Wing, 37004),
            (61104, 51002, Slot.RaisedDragon, 34513), (61103, 51001, Slot.GodPower, 34303), (61105, 51001, Slot.HousePet, 35003),
            (61103, 51001, Slot.Cloak, 38002),
        ];
        foreach (var (i, look) in looks.Index())
        {
            var wearer = strip.Shown = Guests.Player(i, Own.GetTransformX() + 4, Own.GetTransformZ());
            strip.Wait(0.5f);
            wearer.Dress(Slot.Cloth, look.Outfit);
            wearer.Dress(Slot.Weapon, look.Weapon);
            wearer.Dress(look.Slot, look.Model);
            wearer.Turn3D(180);
            yield return 1.5f;
            wearer.ServerTold(5);
            yield return 0.3f;
            strip.Wait(1);
            wearer.Walk(0, wearer.GetTransformX() + 3, wearer.GetTransformZ() + 3);
            yield return 0.5f;
            wearer.Node.SetActive(false);
        }
    }

    /// <summary>Those behind the first ten are drawn in their simplest version.</summary>
    private static IEnumerable<float> Throng(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(0, 3.6f, 8), 1.2f);
        (Setting3DStatic.hideOtherAttendants, Setting3DStatic.showPlayerNumber) = (false, int.MaxValue);
        var guests = Enumerable.Range(0, 15)
            .Select(i => Guests.Player(i, Own.GetTransformX() + (i % 3 - 1) * 2.2f, Own.GetTransformZ() + (i / 3 - 2.5f) * 2)).ToList();
        strip.Wait(0.5f);
        foreach (var (i, guest) in guests.Index()) Guests.Adorn(guest, i);
        yield return 3;
        yield return 0.5f;
        foreach (var guest in guests) guest.Node.SetActive(false);
    }

    private static IEnumerable<float> Stable(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(5.6f, 3.6f, 3.4f), 1.4f);
        strip.Say("/level 5", 2);
        foreach (var (i, mount) in new[] { 36002, 36003, 36004, 36005, 36401, 33105 }.Index())
        {
            if (mount > 36000) strip.Say($"/wear 200 {mount}");
            else
            {
                JsonDB.EscortCarCfgDBDict[900] = new() { _model = mount };
                Own.DownMount3D();
                Own.Dress(Slot.Cloth, mount);
            }
            yield return 1.2f;
            Own.MovePixel(Own.GetTransformX(), Own.GetTransformZ() + (i % 2 == 0 ? 5 : -5));
            yield return 0.45f;
            strip.Wait(1);
        }
    }

    /// <summary>What is made for panels.</summary>
    private static IEnumerable<float> Relics(FigureStrip strip)
    {
        var (picture, model) = Stage(strip);
        foreach (var id in new[] { 40111, 34521, 34522, 34603, 34702, 34803, 39003, 39103, 39204, 39306, 33008, 35004 })
        {
            model.LoadOtherModel(new PlayerSculptParam { instanceID = id, centerSprite = picture, pos = default, scale = 0.75f });
            yield return 1.5f;
        }
    }

    /// <summary>Each strikes and falls.</summary>
    private static IEnumerable<float> Bosses(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(4.6f, 4.4f, 5.6f), 1.4f);
        foreach (var (i, body) in Enumerable.Range(31101, 13).Concat([33003, 33014]).Index())
        {
            var boss = strip.Shown = Guests.Monster(i, 20001, 60, 58);
            strip.Wait(1);
            boss.Dress(Slot.Cloth, body);
            strip.Wait(1.2f);
            boss.ServerAttack(new Eff { ownerID = boss.mParam, paramX = 60, paramY = 62 });
            yield return 0.36f;
            boss.Die();
            yield return 1.1f;
            boss.Node.SetActive(false);
        }
    }
}
