using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Art;

/// <summary>
/// Rotates images for frames that are drawn by the processor, several times as fast as the drawing library. While a frame is
/// recorded, each image gets its place in a buffer. Then the images are rotated into the buffer, and the frame copies them from
/// there.
/// </summary>
internal sealed unsafe partial class ImageRotator : IDisposable
{
    /// <summary>Size of the buffer, in frames. Images that don't fit in are rotated by the drawing library.</summary>
    private const int BufferFrames = 3;

    /// <summary>Pixels that a thread rotates in one go.</summary>
    private const int MaxTaskPixels = 1 << 14;

    private static readonly SKSamplingOptions PixelOnPixel = new(SKFilterMode.Nearest);
    private static ImageRotator? current;

    private readonly int bufferSize;
    private readonly uint* pixels;
    private readonly SKPixmap pixmap = new();
    private readonly List<Task> tasks = [];
    private SKCanvas? canvas;
    private int used;
    private int startedTasks, finishedTasks;

    public ImageRotator(SKImageInfo frame)
    {
        bufferSize = frame.Width * frame.Height * BufferFrames;
        pixels = (uint*)NativeMemory.Alloc((nuint)bufferSize, sizeof(uint));
    }

    /// <summary>Starts a frame. From now on, images drawn on this canvas are rotated here.</summary>
    public void Begin(SKCanvas canvas)
    {
        current = this;
        this.canvas = canvas;
        used = startedTasks = finishedTasks = 0;
        tasks.Clear();
    }

    /// <summary>Rotates the images, together with all other threads that call this. Returns when all images are done.</summary>
    /// <param name="changed">The parts of the frame that will be drawn; null for all of it.</param>
    public void RotateAll(SKRegion? changed)
    {
        int number;
        while ((number = Interlocked.Increment(ref startedTasks)) <= tasks.Count)
        {
            var task = tasks[number - 1];
            if (changed == null || changed.Intersects(task.Area))
                Rotate(task);
            Interlocked.Increment(ref finishedTasks);
        }

        var wait = new SpinWait();
        while (Volatile.Read(ref finishedTasks) < tasks.Count)
            wait.SpinOnce(-1);
    }

    public void Dispose()
    {
        if (current == this)
            current = null;
        pixmap.Dispose();
        NativeMemory.Free(pixels);
    }

    /// <param name="matrix">Transforms the image's pixels to those of the canvas.</param>
    /// <returns>False if the canvas has to rotate the image itself.</returns>
    public static bool Draw(SKCanvas canvas, in Raster.Piece piece, in SKMatrix matrix, SKPaint? paint) =>
        current is { } rotator && rotator.canvas == canvas && piece.Pixels != 0 && rotator.TryAdd(piece, matrix, paint);

    private bool TryAdd(in Raster.Piece piece, in SKMatrix matrix, SKPaint? paint)
    {
        if (Math.Max(piece.Width, piece.Height) > Sampler.MaxImageSide)
            return false;

        var whole = matrix.MapRect(SKRect.Create(piece.Width, piece.Height));
        var visible = SKRectI.Ceiling(SKRect.Intersect(whole, canvas!.DeviceClipBounds), outwards: true);
        if (visible.Width <= 0 || visible.Height <= 0)
            return true;
        if (!matrix.TryInvert(out var inverse) || used + visible.Width * visible.Height > bufferSize)
            return false;

        Draw(visible, pixels + used, paint);
        var rows = Math.Max(1, MaxTaskPixels / visible.Width);
        for (var y = visible.Top; y < visible.Bottom; y += rows)
        {
            var part = new SKRectI(visible.Left, y, visible.Right, Math.Min(y + rows, visible.Bottom));
            tasks.Add(new Task(piece, inverse, part, used));
            used += part.Width * part.Height;
        }
        return true;
    }

    /// <summary>Records on the canvas that the buffer's pixels are copied to an area.</summary>
    private void Draw(SKRectI area, uint* pixels, SKPaint? paint)
    {
        pixmap.Reset(new SKImageInfo(area.Width, area.Height), (IntPtr)pixels, area.Width * sizeof(uint));
        var image = NewImage(pixmap.Handle, 0, 0);
        var matrix = canvas!.TotalMatrix;
        canvas.ResetMatrix();
        fixed (SKSamplingOptions* sampling = &PixelOnPixel)
            DrawImage(canvas.Handle, image, area.Left, area.Top, sampling, paint?.Handle ?? 0);
        canvas.SetMatrix(matrix);
        Unref(image);
    }

    private void Rotate(in Task task)
    {
        // Positions refer to the middle of a pixel, in the image as well as on the canvas.
        var (visible, inverse) = (task.Area, task.Inverse);
        var start = inverse.MapPoint(visible.Left + 0.5f, visible.Top + 0.5f) - new SKPoint(0.5f, 0.5f);
        for (var row = 0; row < visible.Height; row++)
        {
            var target = new Span<uint>(pixels + task.Start + row * visible.Width, visible.Width);
            var x = start.X + inverse.SkewX * row;
            var y = start.Y + inverse.ScaleY * row;
            Sampler.Fill(target, task.Piece, x, y, stepX: inverse.ScaleX, stepY: inverse.SkewY);
        }
    }

    // The drawing library's own class for images would create new objects in each frame.
    [LibraryImport("libSkiaSharp", EntryPoint = "sk_image_new_raster")]
    private static partial IntPtr NewImage(IntPtr pixels, IntPtr release, IntPtr context);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_image")]
    private static partial void DrawImage(
        IntPtr canvas, IntPtr image, float x, float y, SKSamplingOptions* sampling, IntPtr paint);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_image_unref")]
    private static partial void Unref(IntPtr image);

    /// <param name="Inverse">From the canvas to the image.</param>
    /// <param name="Start">Index of its first pixel in the buffer.</param>
    private readonly record struct Task(Raster.Piece Piece, SKMatrix Inverse, SKRectI Area, int Start);
}
