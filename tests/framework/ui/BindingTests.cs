/*
 * Checks how a window's fields are filled from its asset, how texts in an asset follow the
 * language and how a tap finds its handler. The constructor replaces the source of UI files with a
 * small dictionary, and Dispose puts the old one back. BoundWindow declares the fields, and
 * BoundWindowSystem holds the handler that is matched by name.
 */
using Xunit;
using Zanpari.Engine;

namespace Zanpari.Framework.Tests;

public sealed class BindingTests : UIWorld
{
    private const string Asset = """
        <Window mask="false" wait="false">
          <Panel ref="body">
            <Text ref="text_title" text="提示"/>
            <Button ref="Btn-Ok" text="确定"/>
            <Toggler ref="btn_bell"/>
            <Tag ref="tag"/>
          </Panel>
        </Window>
        """;

    private readonly Func<string, string?> _source = UIFiles.Source;

    public BindingTests()
    {
        var files = new Dictionary<string, string>
        {
            ["BoundWindow"] = Asset,
            ["Tag"] = """<Template><Text ref="text_title" text="新"/></Template>""",
        };
        // What was read from the former source must go first, or a file of the same name could
        // still come from there.
        UIFiles.Clear();
        UIFiles.Source = files.GetValueOrDefault;
        Assets["BoundWindow"] = UIFiles.Get("BoundWindow");
    }

    public override void Dispose()
    {
        UIFiles.Clear();
        UIFiles.Source = _source;
        base.Dispose();
    }

    [Fact]
    public void A_windows_fields_get_the_controls_of_its_asset()
    {
        var window = Now(UI.Open<BoundWindow>());

        Assert.Equal("提示", window.title.Value);
        Assert.Same(window.title.Node.Parent, window.body);
        Assert.Equal("新", window.tag.GetRefComponent<Text>("text_title")!.Value);
        // Two fields may name the same ref: each gets the component of its own type from the one
        // node.
        Assert.Same(window.ok.Node.Get<Image>(), window.ok_face);
        Assert.Null(window.missing);
        // The ref exists, but its node has no Toggle, so the answer is null.
        Assert.Null(Base(window).binder!.GetRefComponent<Toggle>("text_title"));
    }

    [Fact]
    public void The_texts_of_a_file_follow_the_language()
    {
        var language = Game.Scene.AddComponent<LocalizeComponent, LocalizeComponentConfig>(new(
            SystemLanguage.English, SystemLanguage.English,
            (type, _) => Task.FromResult((ALocalizeCategory)Activator.CreateInstance(type)!),
            type => (ALocalizeCategory)Activator.CreateInstance(type)!));
        var asset = UIFiles.Read("Asset", """
            <Template>
              <Text text="hit"/>
              <Text text="×3"/>
              <ButtonEx text="hit" offText="missed"/>
            </Template>
            """).Copy(null);
        var (plain, count, own) = asset.GetAllBelow<Text>() is [var a, var b, var c] ? (a, b, c) : default;
        // "hit" is a known key and is translated; "×3" is none and stays as written.
        Assert.Equal(("Hit!", "×3", "Hit!"), (plain.Value, count.Value, own.Value));

        // This state shows offText. "missed" is no key, so the switch of language below leaves it
        // alone.
        asset.GetBelow<ButtonEx>()!.State = ButtonExState.InActiveClick;
        count.Value = "×4";
        Now(language.SwitchLanguage(SystemLanguage.ChineseSimplified));
        Assert.Equal(("命中", "missed"), (plain.Value, own.Value));

        // From the pool it comes with its first look, but in the language of now.
        asset.Restore();
        // Restore undoes the "×4" and the button's state, but "hit" comes back in Chinese.
        Assert.Equal(("命中", "×3", "命中"), (plain.Value, count.Value, own.Value));
    }

    [Fact]
    public void A_tap_calls_the_handler_of_its_key()
    {
        var window = Now(UI.Open<BoundWindow>());
        Click(window, "btn_bell");
        Frame();
        Click(window, "btn_bell");
        Assert.Equal(2, window.rung);
        // The handler's name is "OnClick" and the key, here the name of the field.
        Assert.Equal("OnClickbtn_bell", Base(window).all_binders[0].Method.Name);
    }
}

/// <summary>
/// Builds the Toggle for the asset's Toggler tag, which the field btn_bell needs.
/// </summary>
public sealed class TogglerElement : Element
{
    public override Component Build(Node node) => node.Add<Toggle>();
}

/// <summary>
/// A Ref without a name looks for the field's own name, so renaming body, tag or btn_bell here
/// means renaming it in the asset too.
/// </summary>
[UIAlias]
public sealed class BoundWindow : Entity
{
    [Ref("text_title")] public Text title;
    [Ref("Btn-Ok")] public Button ok;
    [Ref("Btn-Ok")] public Image ok_face;
    [Ref, Click] public Toggle btn_bell;
    [Ref] public Node body;
    [Ref] public ReferenceBinder tag;
    [Ref] public Image? missing;
    public int rung;
}

public static class BoundWindowSystem
{
    /// <summary>
    /// No code here calls it directly; the tap reaches it by its name, so it must keep in step with
    /// the field btn_bell.
    /// </summary>
    public static Task OnClickbtn_bell(this BoundWindow self)
    {
        self.rung++;
        return Task.CompletedTask;
    }
}
