using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws nodes that are faded or lit as a whole.</summary>
public sealed partial class Painter
{
    private readonly SKPaint layerPaint = new();

    /// <summary>Begins a layer, which is faded and lit as a whole when it ends.</summary>
    private void BeginLayer(Node node, in Matrix3x2 own, float opacity, float light)
    {
        layerPaint.Color = SKColors.White.WithAlpha(Byte(opacity * Opacity));
        layerPaint.ColorFilter = Lights.Filter(light);
        if (light > 0)
        {
            // Just large enough for what is drawn, as larger ones are slower.
            Canvas.ResetMatrix();
            Canvas.SaveLayer(FindDrawnArea(node, own), layerPaint);
        }
        else
        {
            Canvas.SaveLayer(layerPaint);
        }
        parentEffects = HashCode.Combine(parentEffects, layerPaint.Color, light);
        Opacity = 1;
    }

    /// <summary>The area, in pixels, that covers a node and everything drawn below it.</summary>
    private SKRect FindDrawnArea(Node node, in Matrix3x2 own)
    {
        var area = Bounds(node, own, margin: 0);
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i].Draws && GetLook(components[i], own, out var reach) != 0)
                area.Union(reach);
        foreach (var child in node.DrawOrder)
            if (child.Active)
                area.Union(FindDrawnArea(child, child.LocalMatrix * own));
        return area;
    }
}
