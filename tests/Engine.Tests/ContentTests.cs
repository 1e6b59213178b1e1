namespace Engine.Tests;

public class ContentTests
{
    [Fact]
    public void Only_files_in_the_folder_are_content()
    {
        var outside = Path.Combine(AppContext.BaseDirectory, "Engine.Tests.runtimeconfig.json");
        Assert.True(File.Exists(outside));

        Assert.NotNull(Content.Read("sounds/Click_Btn.sound"));
        Assert.Null(Content.Read("sounds/None.sound"));
        Assert.Null(Content.Read("sounds/../../Engine.Tests.runtimeconfig.json"));
        Assert.Null(Content.Read(outside));
    }
}
