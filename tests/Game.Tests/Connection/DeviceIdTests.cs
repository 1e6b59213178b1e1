namespace Game.Tests;

public sealed class DeviceIdTests : IDisposable
{
    private readonly GameFiles files = new();

    public void Dispose() => files.Dispose();

    [Theory]
    [InlineData(null, true)]
    [InlineData("", true)]
    [InlineData("mine", true)]
    [InlineData("mine", false)]
    public void A_player_stays_who_he_is(string? written, bool readable)
    {
        var file = Path.Combine(files.Path, "device_id");
        if (written != null) File.WriteAllText(file, written);
        using (readable ? null : new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Equal(readable && written == "mine", DeviceId.Get() == "mine");
        Assert.Equal((DeviceId.Get(), written is { Length: > 0 }), (DeviceId.Get(), DeviceId.Get() == "mine"));
    }
}
