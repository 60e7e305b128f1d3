/*
 * Scrolls the texture window of chosen materials on this node's renderer. OnCreate picks the
 * materials by the using flags, tints them and shows the starting offset; OnUpdate then moves
 * m_offset by the speed, and Show writes it to the materials. Flags, tint, layer and starting
 * offset are read only in OnCreate, while tiling and speed may change later.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Light that flows over surfaces. Whoever shares their materials shows the same.</summary>
public sealed class UVAnimationLiuGuang : Component
{
    /// <summary>Stops with the game's time.</summary>
    public bool pauseTimer;
    public Vector2 uvDefaultTiling = Vector2.One;
    public Vector2 uvDefaultOffset;
    public Vector2 uvOffsetSpeed;
    public Colour matDefaultColor = Colour.White;
    public string Layer = "";

    // Which of the renderer's materials

    public bool using1;
    public bool using2;
    public bool using3;
    public bool using4;
    public bool using5;
    public bool using6;
    public bool using7;
    public bool using8;
    public bool using9;
    public bool using10;

    private Material[] _mats = [];
    private Vector2 m_offset;

    protected override void OnCreate()
    {
        if (Node.Get<Renderer>() is not { } renderer)
        {
            Enabled = false;
            return;
        }
        bool[] used = [using1, using2, using3, using4, using5, using6, using7, using8, using9, using10];
        // Flag and material pair up by position, so using1 stands for index 0. From the eleventh
        // material on the lookup gives false and they are left out.
        _mats = [.. renderer.SharedMaterials.Where((_, i) => used.ElementAtOrDefault(i))];
        foreach (var material in _mats) material.Values.Set(Toon.Tint, matDefaultColor.ToVector());
        if (Layer.Length > 0) renderer.SortingLayer = Layer;
        m_offset = uvDefaultOffset;
        Show();
    }

    protected override void OnUpdate()
    {
        if (uvOffsetSpeed == Vector2.Zero) return;
        m_offset += uvOffsetSpeed * (pauseTimer ? Clock.Delta : Clock.RealDelta);
        // Keeps only the fraction, so the number stays small however long it runs: 0.75 plus 0.5
        // gives 0.25. The sign survives, so a negative speed runs from 0 down towards -1.
        m_offset = new Vector2(m_offset.X % 1, m_offset.Y % 1);
        Show();
    }

    private void Show()
    {
        foreach (var material in _mats) new SheetWindow(m_offset, uvDefaultTiling).Show(material);
    }
}
