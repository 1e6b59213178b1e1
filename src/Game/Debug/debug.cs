namespace Game;

#pragma warning disable CS8981 // Layouts know it by this name.
/// <summary>Development: shows the size of the screen, and the width that a layout would need.</summary>
public class debug : Component
{
    public Label textObject = null!;

    protected override void OnStart() => testResolution();

    private void testResolution()
    {
        var (width, height) = ((int)Scenes.Root.Width, (int)Scenes.Root.Height);
        var need = height < width ? width / height * 720 : height / width * 1720;
        textObject.Text = $"need width: {need}\n current width: {width}\n current height: {height}";
    }
}
