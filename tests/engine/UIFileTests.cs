/*
 * Checks how UI markup becomes node trees, how faults in it are reported, and how trees are copied
 * and restored. Tests put markup into a dictionary that stands in for the source of UIFiles; Get
 * then builds a file by name and Copy makes an instance. That source is static, so the constructor
 * replaces it and Dispose puts the old one back, with the read files cleared both times. The
 * components and elements at the end give the markup something to build, refer to and record.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class UIFileTests : IDisposable
{
    private readonly Dictionary<string, string> _files = [];
    /// <summary>
    /// Field initialisers run before the constructor's body, so this holds the source as it was
    /// before the tests replaced it.
    /// </summary>
    private readonly Func<string, string?> _source = UIFiles.Source;

    public UIFileTests()
    {
        Loop.Start(new NoWindow());
        // Several tests use the name "Page" for different markup, so a file kept from an earlier
        // test would give the wrong tree.
        UIFiles.Clear();
        UIFiles.Source = name => _files.GetValueOrDefault(name);
    }

    public void Dispose()
    {
        UIFiles.Clear();
        UIFiles.Source = _source;
    }

    [Fact]
    public void Controls_stand_where_their_words_say()
    {
        _files["Page"] = """
            <Box size="720 1280">
              <Box ref="corner" at="bottom right" size="80" move="-10 20"/>
              <Box ref="body" fill="all 10 top 120"/>
              <Box ref="bar" at="top" fill="width" height="90"/>
              <Column ref="column" width="300" pad="20" gap="5">
                <Box ref="first" size="100 40"/>
                <Row ref="row" fill="width"><Box size="50"/><Box ref="rest" fill="width" height="30"/></Row>
                <Box ref="badge" at="top right" size="20"/>
              </Column>
            </Box>
            """;
        var page = UIFiles.Get("Page").Copy();

        // The page reaches from -360 to 360 and from -640 to 640, and a Box here is its lower left
        // corner and size. At the bottom right a square of 80 starts at (280, -640), which the
        // move shifts to (270, -620).
        Assert.Equal(new Box(270, -620, 80, 80), Place("corner"));
        Assert.Equal(new Box(-350, -630, 700, 1150), Place("body"));
        Assert.Equal(new Box(-360, 550, 720, 90), Place("bar"));
        // The column is as high as its content: pads of 20 twice, 40, a gap of 5 and the row's 50
        // make 135. The badge has an edge of its own, so it neither adds to the height nor keeps
        // to the pad.
        Assert.Equal(new Box(-150, -67.5f, 300, 135), Place("column"));
        Assert.Equal(new Box(-50, 7.5f, 100, 40), Place("column/first"));
        // The row is 260 wide within the pads, and the fixed box takes 50 of that, which leaves
        // 210.
        Assert.Equal(new Box(-80, -37.5f, 210, 30), Place("column/row/rest"));
        Assert.Equal(new Box(130, 47.5f, 20, 20), Place("column/badge"));

        Box Place(string path)
        {
            var node = page.Find(path)!;
            // Rect counts from the node's own position, so both are added to get a place on the
            // page.
            return new Box(new Vector2(node.Position.X, node.Position.Y) + node.Rect.Min, node.Size);
        }
    }

    [Fact]
    public void A_file_can_hold_another_and_each_keeps_its_own_keys()
    {
        _files["Cell"] = """<Keys size="90"><Probe ref="icon" figure="3"/></Keys>""";
        _files["List"] = """<Keys><Row ref="row"><Cell ref="first" move="0 4"/><Cell hidden="true"/></Row></Keys>""";

        var list = UIFiles.Get("List").Copy().Get<Keys>()!;
        var cell = Assert.IsType<Keys>(list.Controls["first"]);

        // The outer file knows the cell by the key "first" alone; "icon" stays with the cell's own
        // Keys.
        Assert.Equal(["row", "first"], list.Controls.Keys);
        Assert.Equal(new Vector2(90), cell.Node.Size);
        Assert.Same(list.Controls["row"].Node.Child(0), cell.Node);
        Assert.Same(cell.Node.Child(0).Get<Probe>(), cell.Controls["icon"]);
        // The figure was set before OnCreate ran, and both calls appear just once in the copy.
        Assert.Equal("created with 3, on, ", ((Probe)cell.Controls["icon"]).Log);
        Assert.False(list.Controls["row"].Node.Child(1).Active);
    }

    [Fact]
    public void Composed_controls_work_in_every_copy()
    {
        _files["Page"] = """
            <Box size="720 1280">
              <Scroll size="300 200"><Column><Box size="300 500"/></Column></Scroll>
              <Toggle><On><Box ref="sun"/></On><Off><Box ref="moon"/></Off></Toggle>
              <Bar max="40" value="10"><Twice/></Bar>
              <Input><Text ref="hint" text="说点什么"/></Input>
            </Box>
            """;
        // The first copy is made and destroyed so that the second shows whether anything still
        // hangs on it.
        UIFiles.Get("Page").Copy().DestroyNow();
        var page = UIFiles.Get("Page").Copy();
        var view = page.GetBelow<ScrollView>()!;
        var toggle = page.GetBelow<Toggle>()!;
        var bar = page.GetBelow<Slider>()!;

        Assert.Same(view.Node, view.Content!.Parent!.Parent);
        Assert.Equal((new Vector2(300, 500), Vector2.Zero), (view.Content.Size, view.Content.AnchoredPosition));
        toggle.IsOn = true;
        Assert.Equal((true, false), (page.Find("Toggle/On")!.Active, page.Find("Toggle/Off")!.Active));
        // Twice doubles 10 to 20, which is half of 40.
        Assert.Equal((0.5f, 170), (bar.Bar!.AnchorMax.X, bar.Bar.Size.X));

        var input = page.GetBelow<InputField>()!;
        Assert.Equal((372, 62), (input.Placeholder!.Size.X, input.Placeholder.Size.Y));
        input.Value = "你好";
        Assert.False(page.Find("Input/view/hint")!.Active);
    }

    [Fact]
    public void Every_fault_is_named_with_file_line_and_word()
    {
        _files["Bad"] = """
            <Keys>
              <Buton/>
              <Box widht="3" ref="a"/>
              <Row gap="wide" ref="a"/>
              <Column><Box fill="all 3"/></Column>
              <Worse/>
            </Keys>
            """;
        _files["Worse"] = "<Box at=\"to\"/>";
        _files["Broken"] = "<Box>\n<Row>\n</Box>";
        _files["Round"] = "<Box><Round/></Box>";

        // Reading goes on after a fault, so one exception lists all six in the order of the lines.
        // The fault within Worse is told with that file's name and line, not with those of the
        // file that holds it. Broken XML and a file that holds itself end in a single message.
        Assert.Collection(Assert.Throws<UIFileException>(() => UIFiles.Get("Bad")).Faults,
            fault => Assert.StartsWith("Bad.xml:2: there is no element 'Buton', but Button, ", fault),
            fault => Assert.StartsWith("Bad.xml:3: Box has no attribute 'widht', but at, fill, ", fault),
            fault => Assert.Equal("Bad.xml:4: gap=\"wide\" should be a number", fault),
            fault => Assert.Equal("Bad.xml:4: the key 'a' is there twice", fault),
            fault => Assert.StartsWith("Bad.xml:5: Box: in a row", fault),
            fault => Assert.StartsWith("Worse.xml:1: at=\"to\" should be an edge", fault));
        Assert.StartsWith("Broken.xml:3: ", Assert.Throws<UIFileException>(() => UIFiles.Get("Broken")).Message);
        Assert.Equal("Round.xml holds itself", Assert.Throws<UIFileException>(() => UIFiles.Get("Round")).Message);
        // Failed files leave no half-built nodes on the stage.
        Assert.Empty(Stage.TopNodes);
    }

    [Fact]
    public void A_copy_of_a_living_tree_keeps_its_state_and_refers_to_its_own_parts()
    {
        var tree = new Node("tree");
        var part = new Node("part", tree) { SizeDelta = new Vector2(30, 40), Angle = 90 };
        var outside = new Node("outside");
        var probe = tree.Add<Probe>();
        probe.Other = part;
        probe.Many = [part, outside];
        probe.Figure = 7;
        probe.Heard = () => { };
        probe.Field[0, 1] = part;
        probe.Cells[1, 0] = 5;
        part.Active = false;

        var copy = tree.Copy(outside).Get<Probe>()!;

        // References to nodes within the tree lead to their counterparts in the copy, while those
        // to nodes outside stay as they are, here the node that is also the copy's parent. Lists
        // and arrays are made anew, so the original keeps its own parts.
        Assert.Same(copy.Node.Child(0), copy.Other);
        Assert.Equal([copy.Node.Child(0), outside], copy.Many);
        Assert.Equal([part, outside], probe.Many);
        Assert.Equal((copy.Other, 5), (copy.Field[0, 1], copy.Cells[1, 0]));
        // Plain values are carried over, but delegates are dropped: a handler would otherwise act
        // for the original.
        Assert.Equal((7, null), (copy.Figure, copy.Heard));
        Assert.Equal((new Vector2(30, 40), false), (copy.Other!.Size, copy.Other.Active));
        Assert.Equal(90, copy.Other.Angle, 0.001f);
    }

    [Fact]
    public void A_restored_instance_is_what_its_file_says_whatever_code_did_to_it()
    {
        _files["Card"] = """
            <Keys size="100"><Probe ref="a" figure="2"/><Probe ref="b" figure="3" hidden="true"/><Box ref="c" size="10"/></Keys>
            """;
        var card = UIFiles.Get("Card").Copy();
        var (a, b) = (card.Child(0).Get<Probe>()!, card.Child(1).Get<Probe>()!);
        // The ids tell later whether the instance kept its objects or got new ones.
        var ids = (card.Id, a.Id, a.Node.Id);

        a.Figure = 9;
        a.Heard = () => { };
        a.Enabled = false;
        card.Child(2).DestroyNow();
        b.Node.Active = true;
        b.Node.MoveFirst();
        card.SizeDelta = new Vector2(5);
        card.LocalScale = Vector3.Zero;
        a.Node.Add<CanvasGroup>();
        var added = new Node("added", card);
        // Restoring has to undo each kind of change made above: values, handlers, order, size, an
        // added component, an added node and a destroyed one.
        card.Restore();

        Assert.Equal(ids, (card.Id, a.Id, card.Child(0).Id));
        Assert.Equal((2, null, true), (a.Figure, a.Heard, a.Enabled));
        Assert.Equal(["a", "b", "c"], card.Children.Select(child => child.Name));
        Assert.Equal((new Vector2(100), Vector3.One), (card.Size, card.LocalScale));
        Assert.Equal((false, true, null), (b.Node.Active, added.Destroyed, a.Node.Get<CanvasGroup>()));
        // The third box was destroyed and built again, so its key must lead to the new control.
        Assert.Same(card.Child(2).Get<Holder>(), card.Get<Keys>()!.Controls["c"]);
    }
}

/// <summary>Remembers what its node refers to and what happened to it.</summary>
public sealed class Probe : Component
{
    public Node? Other { get; set; }
    public List<Node> Many { get; set; } = [];
    /// <summary>
    /// Arrays of two dimensions, one of nodes and one of plain numbers, because copying has to
    /// redirect the first and merely repeat the second.
    /// </summary>
    public Node[,] Field = new Node[1, 2];
    public int[,] Cells = new int[2, 1];
    public int Figure { get; set; } = 1;
    public Action? Heard;
    public string Log = "";

    /// <summary>
    /// Writing the figure into the log shows whether it was set before creation; the default would
    /// read as 1.
    /// </summary>
    protected override void OnCreate() => Log += $"created with {Figure}, ";
    protected override void OnEnable() => Log += "on, ";
}

public sealed class ProbeElement : Element
{
    public int Figure { get; set; }

    /// <summary>
    /// The figure is set in the callback of Add so that OnCreate already sees it.
    /// </summary>
    public override Component Build(Node node) => node.Add<Probe>(probe => probe.Figure = Figure);
}

/// <summary>Doubles the value of the bar that it is in.</summary>
public sealed class TwiceElement : AbilityElement
{
    public override Component Build(Node node)
    {
        // Adds nothing of its own but works on the Slider of the same node, which must be there
        // with its value already set, since that is what gets doubled.
        var bar = node.Get<Slider>()!;
        bar.Value *= 2;
        return bar;
    }
}

public sealed class Keys : Component, IReferences
{
    public Dictionary<string, Component> Controls { get; set; } = [];

    /// <summary>
    /// A key given twice makes the dictionary throw.
    /// </summary>
    public void Add(string key, Component control) => Controls.Add(key, control);
    public void Complete() { }
}

public sealed class KeysElement : Element
{
    public override Component Build(Node node) => node.Add<Keys>();
}
