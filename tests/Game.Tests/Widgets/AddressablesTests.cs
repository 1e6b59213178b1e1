using Engine;

namespace Game.Tests;

public class AddressablesTests : EngineTest
{
    [Theory]
    [InlineData("weapon_kitchen", true)]
    [InlineData("big_rune_wall", true)]
    [InlineData("Lab_main_bg", true)]
    [InlineData("weapon_nobody", false)]
    [InlineData("", false)]
    public void A_picture_replaces_the_loading_panel_if_it_exists(string key, bool exists)
    {
        var (image, loading) = (new Node("image", Root) { Active = false }.Add<Image>(), new Node("loading", Root));
        Assert.Equal(exists, AddressablesUtility.InstantiateSpriteAsync(image, key, loading) != null);
        Assert.Equal((exists, exists, !exists), (image.Sprite != null, image.Node.Active, loading.Active));
        Assert.Empty(Problems);
    }
}
