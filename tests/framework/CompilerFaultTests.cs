/*
 * Feeds small pieces of game source through one source generator and four analyzers and compares
 * their messages with an expected list. Each row of the single test method holds a source text
 * followed by the messages it must give. The method puts the usings in front, compiles the text,
 * lets the generator extend the compilation with two UI files held in memory, and then runs the
 * analyzers over the result. The messages are compared as one ordered list, so a missing,
 * additional or misplaced one fails the row. Declarations that no message names matter too: they
 * pin what has to stay allowed.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;
using Xunit;
using Zanpari.Generators;

namespace Zanpari.Framework.Tests;

/// <summary>What would fail in the game without a word doesn't build.</summary>
public sealed class CompilerFaultTests
{
    /// <summary>
    /// The first string of a row binds to source and the rest to faults. Many rows set a near miss
    /// beside each fault. In the first, btn_ok is reported because its handler is async void, while
    /// a plain void handler and one that returns a Task both pass; the field 'close' is served by
    /// OnClickClose, so the handler is named after the ref and not after the field. In the second,
    /// OnClickRow takes a further parameter and is left alone. In the last, Pocket is checked
    /// although it has no [Section], for Purse holds it in a dictionary.
    /// </summary>
    [Theory]
    [InlineData("""
        [UIAlias]
        public sealed class UISmallWindow : Entity
        {
            [Ref, Click] public Button btn_ok;
            [Ref("Close"), Click] public Button close;
            [Ref, Click] public Button btn_help;
        }

        public static class UISmallWindowSystem
        {
            public static async void OnClickbtn_ok(this UISmallWindow self) { }
            public static void OnClickbtn_help(this UISmallWindow self) { }
            public static Task OnClickClose(this UISmallWindow self) => null;
        }
        """,
        "A click on UISmallWindow.btn_ok has no handler: write 'public static Task OnClickbtn_ok(this UISmallWindow self)' in UISmallWindowSystem")]
    [InlineData("""
        [UIAlias]
        public sealed class UISmallWindow : Entity
        {
            [Ref] public Button btn_ok;
            [Ref, Click] public Button btn_help;
        }

        public static class UISmallWindowSystem
        {
            public static void OnClickbtn_ok(this UISmallWindow self) { }
            public static void OnClickbtn_help(this UISmallWindow self) { }
            public static void OnClickRow(this UISmallWindow self, int row) { }
        }
        """,
        "UISmallWindowSystem.OnClickbtn_ok is never called: the field of 'btn_ok' needs [Ref, Click]")]
    [InlineData("""
        [UIAlias] public sealed class UISmallWindow : Entity { [Ref] public Text text_tilte; [Ref("Close")] public Button close; }
        """,
        "UISmallWindow.text_tilte stays empty: UISmallWindow.xml has no ref=\"text_tilte\"")]
    [InlineData("""
        [UIAlias("UISmallWindow")] public sealed class UISameWindow : Entity { [Ref("btn")] public Button ok; }
        [UIAlias] public sealed class UIBrokenWindow : Entity { [Ref] public Button btn_ok; }
        [UIAlias] public sealed class UINewWindow : Entity;
        """,
        "UISameWindow.ok stays empty: UISmallWindow.xml has no ref=\"btn\"", "UINewWindow needs a UI file: UINewWindow.xml")]
    [InlineData("""
        public sealed class UISmallWindow : Entity { [Ref] public Button btn_ok; }
        public sealed class UIBareWindow : Entity;
        public sealed partial class UIBareWindowLifeCycle : AUIBaseLifeCycle<UIBareWindow>;
        public abstract class UIPart : Entity { [Ref] public Button btn_ok; }
        """,
        "UISmallWindow is a window or template: write [UIAlias] above it, or nothing fills its fields",
        "UIBareWindow is a window or template: write [UIAlias] above it, or nothing fills its fields")]
    [InlineData("""
        public static class Waiting
        {
            public static int Read(Task<int> task) => task.Result;
            public static int ReadEnded(Task<int> task) => task.IsCompletedSuccessfully ? task.Result : 0;
            public static void Hold(Task task) { task.Wait(100); task.GetAwaiter().GetResult(); }
            public static void HoldAll(ValueTask<int> one, Task other) { one.AsTask().ConfigureAwait(false).GetAwaiter().GetResult(); Task.WaitAll(other); }
        }
        """,
        "Task.Result stops the game until the task has ended, which may be never: write 'await'",
        "Task.Wait stops the game until the task has ended, which may be never: write 'await'",
        "TaskAwaiter.GetResult stops the game until the task has ended, which may be never: write 'await'",
        "ConfiguredTaskAwaiter.GetResult stops the game until the task has ended, which may be never: write 'await'",
        "Task.WaitAll stops the game until the task has ended, which may be never: write 'await'")]
    [InlineData("""
        public static class Shelf
        {
            private static Task _last;
            private static Task Buy() => Task.CompletedTask;
            public static void OnClickBuy() => Buy();
            public static Task OnClickBuyToo() => Buy();
            public static void OnClickSell(Shop shop) { shop?.Sell(1); System.Action again = () => Buy(); }
            public static void OnClickHold() { _last = Buy(); Buy().ForgetLog(); }
        }

        public sealed class Shop { public ValueTask<int> Sell(int count) => new(count); }
        """,
        "Nobody waits for Buy, or hears of its failure: return or await its task, or write '.ForgetLog()' behind it if that is meant",
        "Nobody waits for Sell, or hears of its failure: return or await its task, or write '.ForgetLog()' behind it if that is meant",
        "Nobody waits for Buy, or hears of its failure: return or await its task, or write '.ForgetLog()' behind it if that is meant")]
    [InlineData("""
        public sealed class PushAttribute(int code) : BaseAttribute;
        [FoundBy(typeof(PushAttribute))] public interface IPush;
        public abstract class APush : IPush;
        [Push(1)] public sealed class FoundPush : APush;
        public sealed class LostPush : APush;
        """,
        "LostPush is never called: write [Push(…)] above it")]
    [InlineData("""
        [ProtoContract]
        public sealed class MsgStall
        {
            [ProtoMember(1)] public int price;
            public int discount;
            public string name { get; set; }
            public int Total => price - discount;
            [ProtoIgnore] public string shown;
            internal static int made;
        }
        """,
        "MsgStall.discount is never sent: write [ProtoMember(…)] above it, or [ProtoIgnore] if that is meant",
        "MsgStall.name is never sent: write [ProtoMember(…)] above it, or [ProtoIgnore] if that is meant")]
    [InlineData("""
        public sealed class SectionAttribute : System.Attribute;
        public sealed class JsonIgnoreAttribute : System.Attribute;

        [Section]
        public sealed class Purse
        {
            public int coins;
            public long Debt { get; private set; }
            public Dictionary<int, Pocket> pockets = [];
            public bool IsEmpty => coins == 0;
            [JsonIgnore] public readonly List<int> changed = [];
            private int _debt;
            public sealed record Coin(int value);
        }

        public sealed class Pocket
        {
            public readonly Purse.Coin[] coins = [];
            public List<int> Stamps { get; } = [];
            public string Colour { get; set; }
        }
        """,
        "Purse.Debt starts anew with every request: make it public and settable, or write [JsonIgnore] above it",
        "Purse._debt starts anew with every request: make it public and settable, or write [JsonIgnore] above it",
        "Pocket.coins starts anew with every request: make it public and settable, or write [JsonIgnore] above it",
        "Pocket.Stamps starts anew with every request: make it public and settable, or write [JsonIgnore] above it")]
    public async Task What_would_fail_silently_does_not_build(string source, params string[] faults)
    {
        // Holds what the rows have in common, so that a row consists of type declarations only.
        // The empty last line gives the row's text a line of its own behind the namespace.
        const string Usings = """
            using System.Collections.Generic; using System.Threading.Tasks; using ProtoBuf; using Zanpari.Engine; using Zanpari.Framework;
            namespace Game;

            """;
        // The rows can use Entity, [Ref] or [ProtoMember] because the assemblies loaded into the
        // test process become the references. An assembly made in memory has an empty Location and
        // no file to read, so it has to be left out.
        var references = AppDomain.CurrentDomain.GetAssemblies().Where(assembly => assembly.Location != "")
            .Select(assembly => MetadataReference.CreateFromFile(assembly.Location));
        // Only what the generator and the analyzers say is compared later. The compiler's own
        // diagnostics for a row are not part of the list.
        var compilation = CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(Usings + source)], references);

        // UISmallWindow.xml offers the refs btn_ok, btn_help and Close, so a field that asks for
        // text_tilte or btn is reported. UIBrokenWindow.xml breaks off inside an element: its
        // window must bring no message about btn_ok, and the generator has to survive text that is
        // not valid XML. UINewWindow has no entry here, which gives the message about a missing UI
        // file.
        CSharpGeneratorDriver.Create([new WindowGenerator().AsSourceGenerator()], [
            new UIFile("UISmallWindow", """<Window><Button ref="btn_ok"/><Button ref="btn_help"/><Close ref="Close"/></Window>"""),
            new UIFile("UIBrokenWindow", "<Window><Button")])
            .RunGeneratorsAndUpdateCompilation(compilation, out var whole, out var written);
        // The analyzers get 'whole', the compilation with the generated sources added, and not the
        // one built above. The generator's own messages are already in 'written'.
        var found = await whole.WithAnalyzers([new BlockingWaits(), new DroppedTasks(), new UnmarkedHandlers(), new LostValues()])
            .GetAnalyzerDiagnosticsAsync();

        // Generator messages come first, in the order they were reported. Analyzer results have no
        // dependable order between analyzers, so they are sorted by their place in the source: in
        // the Shelf row this gives Buy, Sell, Buy, the last from inside the lambda. A new row has
        // to list its faults in the same way.
        Assert.Equal(faults, written.Concat(found.OrderBy(fault => fault.Location.SourceSpan)).Select(fault => fault.GetMessage()));
    }

    /// <summary>
    /// An additional file that exists only in memory, so the generator can be given UI files
    /// without touching the disk.
    /// </summary>
    private sealed class UIFile(string name, string text) : AdditionalText
    {
        /// <summary>
        /// The folder is there to be dropped: the expected messages name UISmallWindow.xml without
        /// 'src/'.
        /// </summary>
        public override string Path => $"src/{name}.xml";

        public override SourceText GetText(CancellationToken cancel = default) => SourceText.From(text);
    }
}
