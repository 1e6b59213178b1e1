using Engine;
using Engine.Art;
using SkiaSharp;

/// <summary>Draws the tree as it stands into <c>artifacts/screens/</c>, for people to look at.</summary>
public static class Pictures
{
    private static readonly Painter Painter = new();
    private static readonly string Folder = Artifacts("screens");

    /// <summary>So many pictures may wait in memory, a few megabytes each.</summary>
    private static readonly SemaphoreSlim Unsaved = new(8);

    public static SKBitmap Take(int width = 1280, int height = 720)
    {
        Scenes.Fit(width, height);
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        // Pictures that are seen for the first time get their final sharpness after a few frames. No time passes in them, so
        // that a test does the same with and without its pictures.
        for (var i = 0; i < 4 || Rasters.HasWaiting; i++)
        {
            GameLoop.Frame(0);
            canvas.Clear(SKColors.Black);
            Painter.Draw(canvas, width, height);
        }
        return bitmap;
    }

    /// <summary>Packing takes longer than drawing, so others do it; the tests' process ends when they are done.</summary>
    public static void Save(string name, int width = 1280, int height = 720)
    {
        var bitmap = Take(width, height);
        Unsaved.Wait();
        new Thread(() =>
        {
            using (bitmap)
            using (var pixels = bitmap.PeekPixels())
                // Packed lightly: people look at them once.
                Keep(Path.Combine(Folder, name + ".png"), file => pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1)));
            Unsaved.Release();
        }).Start();
    }

    /// <summary>In windows of all shapes: half a screen, 4:3, 16:9, 21:9 and 32:9.</summary>
    public static void SaveAllShapes(string name)
    {
        Save(name + " half", 960, 1000);
        Save(name + " narrow", 960);
        Save(name + " wide", 1680);
        Save(name + " widest", 2560);
        Save(name);
    }

    /// <summary>The folder for what tests make to be looked at or listened to.</summary>
    public static string Artifacts(string kind)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Gorvins.slnx"))) folder = folder.Parent;
        return Path.Combine(folder?.FullName ?? AppContext.BaseDirectory, "artifacts", kind);
    }

    /// <summary>
    /// Writes a file to be looked at or listened to. Others may be writing the same one, and no test is about the disk: if it
    /// refuses, there is none.
    /// </summary>
    public static void Keep(string file, Action<Stream> write) => Disk.IgnoreErrors(() =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = $"{file}.{Guid.NewGuid():N}";
        try
        {
            using (var stream = File.Create(unfinished)) write(stream);
            Disk.Replace(unfinished, file);
        }
        finally
        {
            File.Delete(unfinished);
        }
    });
}
