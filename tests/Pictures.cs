using Engine;
using SkiaSharp;

/// <summary>Draws the tree as it stands into <c>artifacts/screens/</c>, for people to look at.</summary>
public static class Pictures
{
    private static readonly Painter Painter = new();
    private static readonly string Folder = Artifacts("screens");

    public static SKBitmap Take(int width = 1280, int height = 720)
    {
        Scenes.Root.Width = MathF.Round(720f * width / height);
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        // Pictures that are seen for the first time get their final sharpness after a few frames.
        for (var i = 0; i < 4; i++)
        {
            GameLoop.Frame(1 / 60.0);
            canvas.Clear(SKColors.Black);
            Painter.Draw(canvas, width, height);
        }
        return bitmap;
    }

    public static void Save(string name, int width = 1280, int height = 720)
    {
        using var bitmap = Take(width, height);
        var file = Path.Combine(Folder, name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>In a narrow (4:3), a normal and a wide (21:9) window.</summary>
    public static void SaveAllShapes(string name)
    {
        Save(name + " narrow", 960);
        Save(name);
        Save(name + " wide", 1680);
    }

    /// <summary>The folder for what tests make to be looked at or listened to.</summary>
    public static string Artifacts(string kind)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Gorvins.slnx"))) folder = folder.Parent;
        return Path.Combine(folder?.FullName ?? AppContext.BaseDirectory, "artifacts", kind);
    }
}
