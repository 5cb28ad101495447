/*
 * Plays twenty seconds of a small battle and checks that nothing fails and that nodes do not pile
 * up. The Skirmish constructor builds the board and starts async methods that nobody awaits; they
 * go on while the test ticks the loop. Fight picks a monster from _alive for its hero and throws
 * at it, Throw hurts it on arrival, and SendMonsters adds a monster each second. Monster.Hurt
 * takes the beaten out of _alive and counts them. The pieces hang under _field, whose child count
 * the test compares.
 */
using System.Numerics;
using Xunit;

namespace Zanpari.Engine.Tests;

public sealed class SkirmishTests
{
    /// <summary>With a folder in ZANPARI_SHOTS the fight is played in a window and leaves its pictures there.</summary>
    private static readonly string? ShotFolder = Environment.GetEnvironmentVariable("ZANPARI_SHOTS");

    [Fact]
    public void A_fight_goes_on_without_a_failure_and_leaves_nothing_behind()
    {
        using var window = ShotFolder == null ? null : new Window("Zanpari");
        Loop.Start(window ?? (IBackend)new NoWindow());
        var failures = new List<Exception>();
        var before = Loop.Failed;
        Loop.Failed = failures.Add;
        var fight = new Skirmish();
        var most = 0;
        for (var second = 1; second <= 20; second++)
        {
            // Without a window the right side is not evaluated either, so the missing folder does
            // no harm.
            window?.ShotFile = Path.Combine(ShotFolder!, $"skirmish-{second:00}.png");
            for (var i = 0; i < 60; i++) Loop.Tick(1 / 60.0);
            // Taken halfway, when the fight is in full swing. Had it 100 nodes then, 150 at the
            // end would already fail.
            if (second == 10) most = fight.Parts;
        }
        Loop.Failed = before;
        Assert.Empty(failures);
        // Damage is random, so the number of beaten monsters can only be held to a range.
        Assert.InRange(fight.Beaten, 5, 30);
        Assert.True(fight.Parts < most * 1.5, $"{most} nodes have become {fight.Parts}");
    }
}

/// <summary>Heroes on a field, and monsters that walk around it until they are beaten: all that battles are drawn with.</summary>
internal sealed class Skirmish
{
    private const string Board = """
        <Effect seconds="0" below="true">
          <Image style="page.day" size="720 1280"/>
          <Image style="board" size="668 748" move="0 100"/>
          <Creature icon="man-mage" size="90" move="0 -420"/>
        </Effect>
        """;

    /// <summary>
    /// The seconds decide when "Finish" comes, at which Show removes the effect.
    /// </summary>
    private const string Hit = """
        <Effect seconds="0.5"><Image style="light" size="150" color="#ffb13d" motion="vanish"/><Particles style="sparks"/></Effect>
        """;

    private const string Fire = """
        <Effect seconds="0.7"><Image style="light" size="230" color="#ff7a2a" motion="vanish"/><Particles style="flames"/></Effect>
        """;

    private const string Ice = """
        <Effect seconds="1.1"><Image style="light" size="200" color="#8fd8ff" motion="vanish"/><Particles style="frost"/></Effect>
        """;

    private const string End = """
        <Effect seconds="0.8"><Particles style="dust"/><Particles style="stars"/></Effect>
        """;

    /// <summary>
    /// Hurt finds the red strip by its place, as the second child of the first, so the order of Box
    /// and Image matters.
    /// </summary>
    private const string Bar = """
        <Effect><Box style="health" size="62 10"/><Image ref="left" style="bar.red" size="58 6" at="left" move="-29 0"/></Effect>
        """;

    /// <summary>
    /// X and Y are cells of the board; these lie in the rows 1 to 3, inside the path that the
    /// monsters walk.
    /// </summary>
    private static readonly (string Drawing, string Quality, string Effect, string Color, int X, int Y)[] Heroes =
    [
        ("fox", "green", Fire, "#ff8a2a", 1, 1), ("frog", "green", Hit, "#7bd88f", 1, 3), ("penguin", "blue", Ice, "#8fd8ff", 2, 2),
        ("owl", "blue", Hit, "#ffe08a", 3, 1), ("unicorn", "orange", Fire, "#ff8af0", 5, 2), ("wolf", "mythic", Ice, "#8fd8ff", 4, 3),
    ];

    private static readonly string[] Monsters = ["lady-beetle", "snail", "bat", "spider", "ghost", "bug", "ogre"];

    private readonly Node _field = new("field");
    private readonly List<Monster> _alive = [];
    private readonly Dictionary<string, Node> _effects = [];
    private int _spawned;

    public int Beaten { get; private set; }
    /// <summary>
    /// Counts only what hangs directly under the field: a monster is one, and its bar and creature
    /// are not counted.
    /// </summary>
    public int Parts => _field.ChildCount;

    public Skirmish()
    {
        _ = new Node("camera").Add<Camera>();
        Show(Board, Vector3.Zero);
        // The columns 0 and 7 and the rows 0, 4 and 8 are path, which frames the rows 1 to 3 and 5
        // to 7.
        for (var x = 0; x < 8; x++)
            for (var y = 0; y < 9; y++)
                AddTile(x, y, x is 0 or 7 || y is 0 or 4 or 8 ? "tile.path" : y < 4 ? "tile.own" : "tile.other");
        foreach (var hero in Heroes) _ = Fight(hero);
        _ = SendMonsters();
    }

    /// <summary>
    /// The middle of the 8 by 9 cells, (3.5, 4), comes to (0, 1), where the picture of the board
    /// lies, moved up by 100 pixels. Cells are 0.8 apart, so (0, 4) is at (-2.8, 1).
    /// </summary>
    private static Vector3 Cell(float x, float y) => new((x - 3.5f) * 0.8f, (y - 4) * 0.8f + 1, 0);

    private void AddTile(int x, int y, string style)
    {
        // Makes a chequered pattern: (1, 0) has an odd sum and becomes "tile.path.dark". Tiles of
        // "tile.other" all look alike.
        if ((x + y) % 2 == 1 && style != "tile.other") style += ".dark";
        new Node("tile", _field) { Position = Cell(x, y) }.Add<SpriteRenderer>(
            tile => (tile.Sprite, tile.Size, tile.SortingOrder) = (Theme.Sprite(style), new Vector2(0.78f), 2));
    }

    private async Task Fight((string Drawing, string Quality, string Effect, string Color, int X, int Y) hero)
    {
        var node = new Node(hero.Drawing, _field) { Position = Cell(hero.X, hero.Y) + new Vector3(0, -0.24f, 0) };
        // The ring has to be added before the creature, for the turning further down takes the
        // creature as Child(1).
        new Node("ring", node).Add<SpriteRenderer>(ring => (ring.Sprite, ring.SortingOrder) = (Theme.Sprite($"ring.{hero.Quality}"), 4));
        var player = Creature.Add(node, Pictures.Get(hero.Drawing));
        player.Flash = Color.Parse(hero.Color);
        player.Set("Spawn", 0);
        // Spreads the heroes out so that they do not strike in step: the first begins after 0.6
        // seconds, the sixth after 1.25.
        await Wait.Seconds(0.6 + Heroes.IndexOf(hero) * 0.13);
        while (true)
        {
            player.Set("Idle", 0);
            await Wait.Until(() => _alive.Count > 0);
            // MinBy gives null for an empty list. The wait above rules that out, as nothing else
            // runs between the two lines.
            var target = _alive.MinBy(monster => Vector3.Distance(monster.Node.Position, node.Position))!;
            // What looks to the left turns round for a target on the right.
            node.Child(1).LocalScale = new Vector3(target.Node.Position.X > node.Position.X ? -1 : 1, 1, 1);
            player.Set("Attack", 0);
            await Wait.Seconds(0.18);
            // Not awaited, so the hero goes on while the shot flies. He throws about every 0.88
            // seconds, 0.18 before and 0.7 after.
            _ = Throw(hero.Effect, Color.Parse(hero.Color), node.Position + new Vector3(0, 0.3f, 0), target);
            await Wait.Seconds(0.7);
        }
    }

    private async Task Throw(string effect, Color color, Vector3 from, Monster target)
    {
        var shot = new Node("shot", _field) { Position = from };
        shot.Add<Trail>(trail => (trail.Color, trail.SortingLayer, trail.SortingOrder) = (color, SortingLayer.Unit, 50));
        shot.Add<SpriteRenderer>(light =>
        {
            light.Sprite = Theme.Sprite("light");
            light.Size = new Vector2(0.5f);
            light.Color = color;
            light.SortingLayer = SortingLayer.Unit;
            light.SortingOrder = 51;
        });
        // The goal is fixed at the throw. The monster walks on by up to 0.2 units in the meantime
        // and is hurt all the same.
        await shot.MoveTo(target.Node.Position + new Vector3(0, 0.3f, 0), 0.22).Eased(Ease.Linear).Task;
        // The effect takes the place of the shot, so it has to come before Destroy.
        Show(effect, shot.Position);
        shot.Destroy();
        target.Hurt(Random.Shared.Next(80, 400));
    }

    private async Task SendMonsters()
    {
        while (true)
        {
            await Wait.Seconds(1);
            // Goes round the list, so every seventh monster is an ogre.
            var drawing = Monsters[_spawned++ % Monsters.Length];
            _alive.Add(new Monster(this, drawing, drawing == "ogre" ? 5000 : 1500));
        }
    }

    /// <summary>A short effect that removes itself.</summary>
    private Node Show(string file, Vector3 at)
    {
        // The text itself is the key: each effect is read once and then only copied.
        if (!_effects.TryGetValue(file, out var pattern)) _effects[file] = pattern = UIFiles.Read("Effect", file);
        var effect = pattern.Copy(_field);
        effect.Position = at;
        // The board stays for good, and a bar goes with its monster; the others remove themselves.
        if (file != Bar && file != Board) effect.Get<SpritePlayer>()!.On("Finish", effect.Destroy);
        return effect;
    }

    private sealed class Monster
    {
        private static readonly (int X, int Y)[] Corners = [(0, 4), (0, 0), (7, 0), (7, 4), (0, 4)];

        private readonly Skirmish _scene;
        private readonly SpritePlayer _player;
        private readonly Node _bar;
        private readonly float _most;
        private float _health;

        public Monster(Skirmish scene, string drawing, float health)
        {
            _scene = scene;
            _most = health;
            _health = health;
            Node = new Node(drawing, scene._field) { Position = Cell(0, 4) };
            _player = Creature.Add(Node, Pictures.Get(drawing));
            // Scales the creature alone and not the monster's node, or the bar would grow as well.
            if (health > 1000) Node.Child(0).LocalScale = new Vector3(1.5f);
            _bar = scene.Show(Bar, default);
            // Show has put the bar under the field. Here it moves to the monster, to be carried
            // along, and only then gets its place above the head.
            _bar.SetParent(Node, keepWorld: false);
            _bar.LocalPosition = new Vector3(0, health > 1000 ? 1.1f : 0.75f, 0);
            _ = Walk();
        }

        public Node Node { get; }

        public void Hurt(int damage)
        {
            // Several shots may be in the air when a monster falls. Without this, those that come
            // late would count it as beaten again and start Die a second time.
            if (_health <= 0) return;
            _health -= damage;
            _player.Set("Hurt", 0);
            // The strip shrinks with the share of health that is left: 1200 of 1500 gives 0.8. The
            // last hit may go below zero, which would turn the strip over.
            _bar.Child(0).Child(1).LocalScale = new Vector3(Math.Max(0, _health / _most), 1, 1);
            ShowNumber(damage);
            Sounds.Play("event:/skill/ingame_units_metal_hit");
            if (_health > 0) return;
            _scene._alive.Remove(this);
            _scene.Beaten++;
            _ = Die();
        }

        private async Task Walk()
        {
            _player.Set("Walk", 0);
            // One round takes about 20 seconds, 17.6 units at 0.9 a second. Who survives it stands
            // still at the last corner and remains a target.
            foreach (var (x, y) in Corners)
            {
                var to = Cell(x, y) + new Vector3(0, -0.24f, 0);
                await Node.MoveTo(to, Vector3.Distance(Node.Position, to) / 0.9).Eased(Ease.Linear).Task;
            }
        }

        private async Task Die()
        {
            // Stops the walk, or the dying monster would glide on.
            Tweens.Kill(Node);
            _bar.Destroy();
            _player.Set("Dead", 0);
            _scene.Show(End, Node.Position + new Vector3(0, 0.2f, 0));
            Sounds.Play("event:/battle/ingame_mob_death");
            // The node outlives the 0.18 seconds between choosing a target and throwing, so Throw
            // can still read the position of a monster that has just fallen.
            await Wait.Seconds(0.7);
            Node.Destroy();
        }

        private void ShowNumber(int damage)
        {
            // Damage runs from 80 to 399, so about one hit in four is critical.
            var isCritical = damage > 320;
            // Hangs under the field and not under the monster, so the number neither walks along
            // nor vanishes with it.
            var number = new Node("number", _scene._field)
            {
                Position = Node.Position + new Vector3(Random.Shared.NextSingle() * 0.4f - 0.2f, 0.9f, 0),
                LocalScale = new Vector3(Canvas.Unit),
            };
            number.Add<Text>(text =>
            {
                text.Value = isCritical ? $"暴击 {damage}" : $"{damage}";
                text.Style = Theme.Text(isCritical ? "number.crit" : "number.damage");
                text.Across = Align.Middle;
                text.Down = Align.Middle;
                text.SortingLayer = SortingLayer.Unit;
                text.SortingOrder = 200;
            });
            number.Add<Animator>(animator => animator.Controller = new AnimatorController().Add("Rise", Motions.Get("float-away")));
            _ = End();

            // Inside ShowNumber this name hides the effect text End that Die shows.
            async Task End()
            {
                await Wait.Seconds(0.9);
                number.Destroy();
            }
        }
    }
}
