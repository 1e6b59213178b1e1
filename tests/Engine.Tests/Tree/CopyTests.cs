using Engine.Templates;

namespace Engine.Tests.Tree;

public class CopyTests : EngineTest
{
    [Fact]
    public void A_copy_works_independently_of_the_original()
    {
        Layouts.Use(name => name == "Cell" ? """
            <Cell x="30" price="7">
              <Button name="Buy" bind="buyButton" click="buy" width="80" />
              <Toggle name="Switch" changed="turn" />
              <Node bind="stars" name="One" /><Node bind="stars" name="Two" />
            </Cell>
            """ : null);
        ComponentTypes.Add(GetType().Assembly);
        var shop = new Node("shop", Root);
        var outside = new Node("outside", Root);
        var cell = Layouts.Find("Cell")!.Create<Cell>(shop)!;
        cell.outside = outside;
        cell.price = 8;
        cell.Node.Child<Toggle>("Switch")!.IsOn = true;
        var clicks = 0;
        cell.buyButton!.Click.Add(() => clicks++);
        var copy = cell.Node.Copy(Root).Get<Cell>()!;

        Assert.Equal((30, 8, 1), (copy.Node.X, copy.price, copy.Created));
        Assert.True(copy.Node.Child<Toggle>("Switch")!.IsOn);
        Assert.Equal((1, 0), (cell.Turned, copy.Turned));
        Assert.Same(copy.Node.Child("Buy"), copy.buyButton!.Node);
        Assert.Equal(copy.Node.Children.Skip(2), copy.stars);
        Assert.Same(outside, copy.outside);
        Assert.Equal(2, cell.stars.Count);

        copy.buyButton.Press();
        Assert.Equal((0, 8, 0), (cell.Sold, copy.Sold, clicks));
        copy.Node.Destroy();
        cell.buyButton.Press();
        Assert.Equal((8, 1), (cell.Sold, clicks));
    }
}

public sealed class Cell : Component
{
    public int price;
    public Button? buyButton;
    public List<Node> stars = [];
    public Node? outside;

    public int Created { get; private set; }

    public int Sold { get; private set; }

    public int Turned { get; private set; }

    public void buy() => Sold += price;

    public void turn(bool on) => Turned++;

    protected override void OnCreate() => Created++;
}
