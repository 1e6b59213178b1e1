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
    public void A_picture_takes_the_place_of_the_loading_sign_if_there_is_one(string key, bool exists)
    {
        var (image, loading) = (new Node("image", Root) { Active = false }.Add<Image>(), new Node("loading", Root));
        Assert.Equal(exists, AddressablesUtility.InstantiateSpriteAsync(image, key, loading) != null);
        Assert.Equal((exists, exists, !exists), (image.Sprite != null, image.Node.Active, loading.Active));
        Assert.Empty(Problems);
    }
}
