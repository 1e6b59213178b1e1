namespace Engine.Tests.Templates;

public class LayoutsTests : EngineTest
{
    private readonly Dictionary<string, string> files = new()
    {
        ["kit/palette"] = "<Palette><blue>#6C86C9 #3F4F93</blue></Palette>",
        ["kit/Big"] = """
            <Piece text="" icon="" color="blue">
              <Button height="64" with="Caption" text="{text}">
                <Node if="{icon}" name="Icon-{icon}" />
                <Box name="Back" fill="${color}" inset="0" />
                <Content />
              </Button>
            </Piece>
            """,
    };

    private readonly List<string> read = [];

    public LayoutsTests()
    {
        Layouts.Use(name =>
        {
            read.Add(name);
            return files.GetValueOrDefault(name);
        });
        Engine.Templates.ComponentTypes.Add(GetType().Assembly);
    }

    [Fact]
    public void A_screen_is_a_short_file_that_binds_its_component()
    {
        files["Shop"] = """
            <ShopScreen title="Hello" back="Buy/Back">
              <Big name="Buy" text="Buy" icon="coin" width="200" click="buy(3, this)" bind="buyButton" />
              <Big bind="tabs" name="One" click="choose" />
              <Big bind="tabs" name="Two" click="choose"><Node name="Badge" /></Big>
              <Node template="row" name="Row" />
            </ShopScreen>
            """;
        var screen = Layouts.Find("Shop")!.Create<ShopScreen>(Root)!;

        Assert.Empty(Problems);
        Assert.Equal("Hello", screen.title);
        Assert.Equal("Buy", screen.buyButton!.Node.Get<Caption>()!.Text);
        Assert.Equal(["One", "Two"], screen.tabs.Select(tab => tab.Name));
        Assert.Equal(2, screen.TabsSeenAtCreation);
        Assert.NotNull(screen.Node.Child("Buy/Icon-coin"));
        Assert.Null(screen.Node.Child("One/Icon-"));
        Assert.Same(screen.Node.Child("Buy/Back"), screen.back);
        Assert.NotNull(screen.Node.Child("Two/Badge"));

        screen.buyButton.Press();
        screen.tabs[1].Get<Button>()!.Press();
        Assert.Equal(["3 Buy", "Two"], screen.Heard);

        Assert.Null(screen.Node.Child("Row"));
        Assert.Equal("Row", screen.row!.Create(screen.Node).Name);
        Assert.Same(Layouts.Find("Shop"), Layouts.Find("Shop"));
        Assert.Same(Engine.Templates.Member.Find(typeof(Node), "x"), Engine.Templates.Member.Find(typeof(Node), "x"));
        Assert.Equal(read.Distinct(), read);
    }

    [Fact]
    public void A_window_higher_than_wide_uses_the_tall_attributes()
    {
        files["Parts"] = """
            <Row width="300" height="200" align="Stretch" even="true" tall.across="false">
              <Node name="Figure" width="50" grow="1" tall.width="auto" />
              <Node name="Panel" grow="2" tall.grow="3">
                <Node name="Sign" width="20" height="20" right="0" y="5" tall.left="0" tall.right="auto" tall.bottom="0" />
              </Node>
            </Row>
            """;
        var parts = Layouts.Find("Parts")!.Create(Root);
        var copy = parts.Copy();
        Assert.Equal("100x200 200x200", Sizes(parts));
        Scenes.Fit(960, 1000);
        Assert.Equal(("300x50 300x150", "300x50 300x150", (-140, -65)), (Sizes(parts), Sizes(copy), Place(copy)));
        Assert.Equal("300x50 300x150", Sizes(Layouts.Find("Parts")!.Create(Root)));
        Scenes.Fit(1280, 720);
        Assert.Equal(("100x200 200x200", "100x200 200x200", (90, 5)), (Sizes(parts), Sizes(copy), Place(copy)));
        Assert.Empty(Problems);

        static (float, float) Place(Node parts) => parts.Find("Sign") is { } sign ? (sign.X, sign.Y) : default;
        static string Sizes(Node parts) => string.Join(" ", parts.Children.Select(static part => $"{part.Width}x{part.Height}"));
    }

    [Theory]
    [InlineData("<ShopScreen>\n<Big tall.click='choose'/></ShopScreen>", "Bad(2): 'click' can't have another value in a tall window")]
    [InlineData("<ShopScreen>\n<Nothing/></ShopScreen>", "Bad(2): there is no component or kit piece 'Nothing'")]
    [InlineData("<ShopScreen>\n<Node bind='nobody'/></ShopScreen>", "Bad(2): no component at or above this element has a field 'nobody'")]
    [InlineData("<ShopScreen>\n<Big click='sell'/></ShopScreen>", "Bad(2): no component at or above this element has a method 'sell'")]
    [InlineData("<ShopScreen>\n<Node width='wide'/></ShopScreen>", "Bad(2): width: 'wide' is not a Single")]
    [InlineData("<ShopScreen>\n<Box fill=''/></ShopScreen>", "Bad(2): fill: '' is not a Fill")]
    [InlineData("<ShopScreen>\n<Node size='3'/></ShopScreen>", "Bad(2): nothing here has a 'size' (Node)")]
    [InlineData("<ShopScreen>\n<Node with='Animator' clips='none'/></ShopScreen>", "Bad(2): there are no clips \"none\"")]
    [InlineData("<ShopScreen back='Void'/>", "Bad(1): there is no node 'Void'")]
    [InlineData("<ShopScreen>\n<Node>", "Bad(2): ")]
    public void A_mistake_is_logged_once_with_its_line_and_the_rest_is_created(string text, string message)
    {
        files["Bad"] = text;
        var screen = Layouts.Find("Bad")?.Create<ShopScreen>(Root);

        Assert.StartsWith(message, Assert.Single(Problems));
        Assert.Equal(text.EndsWith("<Node>"), screen == null);
    }
}

public sealed class Caption : Component
{
    public string Text { get; set; } = "";
}

public sealed class ShopScreen : Component
{
    public string title = "";
    public Button? buyButton;
    public Node[] tabs = [];
    public Template? row;
    public Node? back;

    public List<string> Heard { get; } = [];

    public int TabsSeenAtCreation { get; private set; }

    protected override void OnCreate() => TabsSeenAtCreation = tabs.Length;

    private void buy(int count, Node sender) => Heard.Add($"{count} {sender.Name}");

    public void choose(Node sender) => Heard.Add(sender.Name);
}
