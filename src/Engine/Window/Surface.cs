using System.Runtime.InteropServices;
using Engine.Art;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Where a window's frames are drawn: on the graphics card through OpenGL.</summary>
internal sealed unsafe class Surface : IDisposable
{
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* gl;
    private readonly GRContext context;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    public Surface(SDL_Window* window)
    {
        this.window = window;
        gl = SDL_GL_CreateContext(window);
        if (gl == null) throw new PlatformNotSupportedException($"no OpenGL 3.3: {SDL_GetError()}");
        SDL_GL_SetSwapInterval(1);

        // Asked for functions of EGL on a desktop context, some drivers answer with ones that crash.
        using var functions = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        context = GRContext.CreateGl(functions) ?? throw new PlatformNotSupportedException("the graphics driver can't be used for drawing");
        Rasters.Card = context;
    }

    /// <summary>In pixels.</summary>
    public (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    public static void SetAttributes()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
    }

    public void Show(Painter painter)
    {
        var (width, height) = Size;
        if (surface == null || target!.Width != width || target.Height != height) Open(width, height);
        surface!.Canvas.Clear(SKColors.Black);
        painter.Draw(surface.Canvas, width, height);
        context.Flush();
        SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        Rasters.Card = null;
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(gl);
    }

    private void Open(int width, int height)
    {
        const uint rgba8 = 0x8058;
        surface?.Dispose();
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new PlatformNotSupportedException("the window's surface can't be drawn on");
    }
}
