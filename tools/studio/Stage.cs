/*
 * Opens a hidden window with a camera, a floor and fixed light, and turns what stands in the scene
 * into pixels or a file. Callers add nodes, let time pass with Wait, aim with Look, and then call
 * Picture or Save, neither of which moves time on. The scene is static and shared, so nodes stay
 * until they are destroyed or the stage is disposed of.
 */
using System.Numerics;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern.Studio;

/// <summary>A quiet floor with light on it, where models stand to be looked at.</summary>
public sealed class Stage : IDisposable
{
    private static readonly Atmosphere Air = new()
    {
        SkyTop = Colour.Parse("C9D2D4"), SkyLow = Colour.Parse("DAD8CE"), Fog = Colour.Parse("DAD8CE"), FogGlow = Colour.Parse("F2E6CF"),
        FogRange = new Vector4(20, 50, 1, 0), Sun = new Vector3(-0.45f, 0.7f, 0.75f),
    };

    private readonly GameWindow window;

    public Stage(int width = 1280, int height = 720, int ground = 0xC9C6BA)
    {
        window = new GameWindow(new WindowOptions("studio", width, height, Hidden: true));
        Graphics.Device = window.Device;
        Air.Apply(WorldDrawing.Shared);
        Camera = new Node("camera").Add<Camera>();
        Camera.Clear = Air.Fog;
        var floor = new Forge.MeshBuilder();
        // Reaches 60 each way, beyond the 50 of the fog range, and the camera clears to the fog's
        // colour, so the edge does not show.
        floor.Quad(new(-60, 0, 60), new(60, 0, 60), new(60, 0, -60), new(-60, 0, -60), Forge.Paint.Of(ground, 0));
        Floor = new Node("floor");
        var renderer = Floor.Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterials) = (floor.ToMesh(), [Toon.Plain]);
    }

    public Camera Camera { get; }

    public Node Floor { get; }

    public void Look(Vector3 from, Vector3 at, float fieldOfView)
    {
        Camera.FieldOfView = fieldOfView;
        var way = Vector3.Normalize(at - from);
        Camera.Node.Position = from;
        // Pitch and yaw in degrees. Looking from (0, 0, 6) at the origin gives a yaw of 180, and
        // looking down gives a positive pitch. From and at must differ, or there is no direction
        // to normalise.
        Camera.Node.LocalAngles = new Vector3(-MathF.Asin(way.Y), MathF.Atan2(way.X, way.Z), 0) * (180 / MathF.PI);
    }

    /// <summary>Lets game time pass in even frames, without drawing.</summary>
    public static void Wait(float seconds)
    {
        // The last frame takes only the rest: 0.07 seconds are four full frames and one of about
        // 0.003. Zero or less plays none.
        for (var left = seconds; left > 0; left -= 1 / 60f) Scene.Frame(MathF.Min(left, 1 / 60f));
    }

    public void Save(string file)
    {
        File.WriteAllBytes(file, new Image(window.Device.Width, window.Device.Height, Picture()).ToPng());
        Console.WriteLine(file);
    }

    public byte[] Picture()
    {
        byte[] pixels = [];
        // The pixels must be read inside the callback, after the drawing; they come as four bytes
        // each.
        window.Show(_ =>
        {
            WorldDrawing.Draw(window.Device);
            pixels = window.Device.ReadPixels();
        });
        return pixels;
    }

    public void Dispose()
    {
        // The scene would outlive the stage, so it is emptied while the window is still open.
        Scene.Clear();
        window.Dispose();
    }
}
