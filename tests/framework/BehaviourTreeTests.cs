/*
 * Checks what each kind of behaviour node makes of its children's results. A test builds a small
 * tree, calls Next and has Finish bring the run to its result. Scripted leaves take their results
 * from a string and write each letter to the shared `_ran`, which therefore shows which leaves ran
 * and in what order. Where timing matters, WaitNodes delay a branch and Play moves time on, to
 * show that a stopped branch stays stopped.
 */
using Xunit;
using Zanpari.Framework.Behaviour;
using static Zanpari.Framework.Behaviour.Node;
using static Zanpari.Framework.Behaviour.ParallelNode;

namespace Zanpari.Framework.Tests;

public sealed class BehaviourTreeTests : World
{
    private readonly List<char> _ran = [];

    /// <summary>
    /// Each letter of `children` is a leaf with that one result, and `ran` lists the leaves that
    /// were reached. "FRS" with "FR" means that the selector passed over the failure and stopped at
    /// the running child; the random selector tries one child, so "FFF" runs a single "F".
    /// </summary>
    [Theory]
    [InlineData(typeof(SelectorNode), "FRS", State.Running, "FR")]
    [InlineData(typeof(SelectorNode), "", State.Failure, "")]
    [InlineData(typeof(InterruptSelectorNode), "FSF", State.Success, "FS")]
    [InlineData(typeof(SequencerNode), "SFS", State.Failure, "SF")]
    [InlineData(typeof(SequencerNode), "SS", State.Success, "SS")]
    [InlineData(typeof(RandomSelectorNode), "FFF", State.Failure, "F")]
    [InlineData(typeof(InverterNode), "F", State.Success, "F")]
    [InlineData(typeof(InverterNode), "R", State.Running, "R")]
    [InlineData(typeof(FailureNode), "S", State.Failure, "S")]
    [InlineData(typeof(SucceedNode), "F", State.Success, "F")]
    [InlineData(typeof(RootNode), "", State.Success, "")]
    public void A_node_makes_its_result_of_its_childrens(Type kind, string children, State result, string ran)
    {
        var node = (Node)Activator.CreateInstance(kind)!;
        foreach (var child in children) node.AddChild(Leaf($"{child}"));
        Assert.Equal((result, ran), (Finish(node.Next()), string.Concat(_ran)));
    }

    /// <summary>
    /// A failing `prev` ends the run before the node itself, so just "F" is written. A running one
    /// lets it through, and the failure of `post` comes too late to change the result.
    /// </summary>
    [Theory]
    [InlineData("F", State.Failure, "F")]
    [InlineData("R", State.Success, "RSF")]
    public void The_node_before_can_fail_a_node_and_the_one_after_cannot(string prev, State result, string ran)
    {
        var node = Leaf("S");
        (node.prev, node.post) = (Leaf(prev), Leaf("F"));
        Assert.Equal((result, ran), (Finish(node.Next()), string.Concat(_ran)));
    }

    /// <summary>
    /// The leaf has a fourth result, "S", which must stay unused once the third run has failed.
    /// </summary>
    [Fact]
    public void A_repeat_ends_with_the_first_failure() =>
        Assert.Equal((State.Failure, "SSF"), (Finish(new RepeatNode { child = Leaf("SSFS") }.Next()), string.Concat(_ran)));

    [Fact]
    public void The_first_parallel_child_to_finish_decides_and_the_others_stop()
    {
        var slow = new SequencerNode { children = [new WaitNode { duration_ms = 900 }, Leaf("F")] };
        Assert.Equal(State.Success, Finish(new ParallelNode { children = [slow, new WaitNode { duration_ms = 100 }] }.Next()));
        // Moves time past the 900 ms wait: had the slow branch not been stopped, its leaf would
        // now write "F".
        Play(2);
        Assert.Empty(_ran);
    }

    /// <summary>
    /// With both modes at All, success needs two successes and failure two failures. One of each
    /// satisfies neither, and the node throws instead of choosing.
    /// </summary>
    [Fact]
    public void Parallel_children_that_decide_together_must_agree()
    {
        Assert.Equal((State.Success, State.Failure), (Finish(Run("S", "S")), Finish(Run("F", "F"))));
        Assert.Throws<InvalidOperationException>(() => Finish(Run("S", "F")));

        Task<State> Run(string first, string second) =>
            new ParallelNode { _fail_mode = ParallelMode.All, _succeed_mode = ParallelMode.All, children = [Leaf(first), Leaf(second)] }
                .Next();
    }

    /// <summary>
    /// The node's default limit lies between the two waits. Playing on past the longer one shows
    /// that the aborted sequence does not reach its leaf afterwards.
    /// </summary>
    [Theory]
    [InlineData(500, State.Success, "S")]
    [InlineData(1500, State.Failure, "")]
    public void A_timeout_aborts_a_slow_child(int child_ms, State result, string ran)
    {
        var run = new TimeoutNode { child = new SequencerNode { children = [new WaitNode { duration_ms = child_ms }, Leaf("S")] } }.Next();
        Play(2);
        Assert.Equal((result, ran), (Finish(run), string.Concat(_ran)));
    }

    [Theory]
    [InlineData(0, State.Success)]
    [InlineData(1, State.Failure)]
    public void The_chance_is_that_of_failure(float chance, State result) =>
        Assert.Equal(result, Finish(new RandomFailureNode { chanceOfFailure = chance }.Next()));

    /// <summary>
    /// The list holds nodes in mixed order, two of them not reachable from the root, and
    /// `leaf.post` is not in the list at all. The copy must keep the order and still give each node
    /// one counterpart.
    /// </summary>
    [Fact]
    public void A_copy_has_nodes_of_its_own_and_keeps_loose_branches_whole()
    {
        var leaf = new LogNode { post = new LogNode() };
        var loose_leaf = new BreakpointNode();
        var root = new RootNode { child = leaf };
        var loose = new SequencerNode { children = [loose_leaf] };
        var tree = new BehaviourTree { root = root, nodes = [loose_leaf, root, loose, leaf] };

        var copy = tree.DeepClone();
        copy.Bind(new Context());
        Assert.Equal(State.Success, Finish(copy.Update()));

        Assert.Equal(tree.nodes.Select(node => node.guid), copy.nodes.Select(node => node.guid));
        // The loose branch refers to the very node in the copied list, not to a second copy of it.
        Assert.Same(copy.nodes[0], Assert.Single(((SequencerNode)copy.nodes[2]).children));
        Assert.NotSame(leaf.post, copy.nodes[3].post);
        // Bind reaches what hangs on the root, here the nodes at 1 and 3; the loose branch keeps
        // off the shared blackboard.
        Assert.Equal([false, true, false, true], copy.nodes.Select(node => node.blackboard == copy.blackboard));
        // Running the copy has left the originals in their first state and without a context.
        Assert.All(tree.nodes, node => Assert.Equal((State.Running, null), (node.state, node.context)));
    }

    private Scripted Leaf(string results) => new(results, _ran);

    /// <summary>Yields Success, Failure or Running by the initials given, one a run, and writes each down.</summary>
    private sealed class Scripted(string results, List<char> ran) : ActionNode
    {
        private int _runs;

        /// <summary>
        /// Completes at once, without needing a frame. A run beyond the end of the string throws,
        /// so a leaf that is run too often fails its test.
        /// </summary>
        protected override Task<State> _OnNext()
        {
            ran.Add(results[_runs++]);
            return Task.FromResult(ran[^1] switch { 'S' => State.Success, 'F' => State.Failure, _ => State.Running });
        }
    }
}
