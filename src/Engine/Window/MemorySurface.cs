using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Frames drawn by the processor, straight into the window's own memory.</summary>
internal sealed unsafe class MemorySurface : Surface
{
    private SKSurface? surface;
    private IntPtr pixels;
    private SKImageInfo shape;

    public MemorySurface(SDL_Window* window) : base(window)
    {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_SetWindowSurfaceVSync(window, 1);
    }

    public override void Show(Painter painter)
    {
        var memory = SDL_GetWindowSurface(Window);
        if (memory == null) return;
        var now = new SKImageInfo(memory->w, memory->h, SKColorType.Bgra8888, SKAlphaType.Opaque);
        if (surface == null || pixels != memory->pixels || shape != now)
        {
            surface?.Dispose();
            (pixels, shape) = (memory->pixels, now);
            surface = SKSurface.Create(now, pixels, memory->pitch);
        }
        surface.Canvas.Clear(SKColors.Black);
        painter.Draw(surface.Canvas, shape.Width, shape.Height);
        SDL_UpdateWindowSurface(Window);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        base.Dispose();
    }
}
