/*
 * Runs a battle with its scene and steps it by hand, so that tests can look at units and at the
 * nodes that show them. The constructor loads the configuration and adds the scene's components,
 * Start puts a new battle in place of the last, and Tick moves it on. Room, Me and Map read shared
 * instances, so they are of use only after Start.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Model.Tests;

namespace Zanpari.View.Tests;

/// <summary>A real battle in its scene, without the page over it.</summary>
public abstract class SceneWorld : Screens
{
    protected const int FirstChapter = 100001;

    /// <summary>A hero with so many stars knows all its skills.</summary>
    protected const int AllSkills = 12;

    protected SceneWorld()
    {
        Finish(ConfigLoader.Load(1));
        Game.Scene.AddComponent<NumericWatcherComponent>();
        Game.Scene.AddComponent<SpecialHeroDeadComponent>();
        Game.Scene.AddComponent<MainCameraComponent>();
        Game.Scene.AddComponent<UserSettingComponent>();
    }

    protected TestAdapter Adapter { get; } = new();

    protected static Room Room => Room.Instance;
    protected static Player Me => Room.dir_player_dic[Room.player_dir];
    protected static MapDataEdit Map => RoomKeeper.Instance.data;
    protected static int DungeonRoom => RoomConfigCategory.Instance.GetAll().Values.First(room => room.room_param_ref!.dungeon_id > 0).id;

    protected void Start(int room_id = FirstChapter, PlayerInfo? me = null, PlayerInfo? partner = null, uint seed = 7)
    {
        // A keeper from an earlier Start has to go first, so one test can start several battles.
        Leave();
        me ??= Accounts.Plain("Mia");
        var keeper = Game.Scene.AddComponent<RoomKeeper>();
        // The map must be loaded before ShowInfo and ToMapData use keeper.data.
        Finish(keeper.LoadData(RoomConfigCategory.Instance.Get(room_id)!.res_path));
        keeper.data.ShowInfo(me, partner);
        Finish(RoomFactory.CreateRoom(keeper, room_id, "test", seed, new(keeper.data.ToMapData(), me, partner, [], Adapter, "test")));
    }

    /// <summary>No wave ever comes: the test puts units on the field itself.</summary>
    protected void StartEmpty(int room_id = FirstChapter, PlayerInfo? partner = null)
    {
        Start(room_id, partner: partner);
        Room.GetComponent<BattleWaveComponent>().round_frame = int.MaxValue;
    }

    protected static void Leave() => Game.Scene.RemoveComponent<RoomKeeper>();

    /// <summary>
    /// Each step runs the logic, then the adapter, then a picture frame of 1 / FixUpdate seconds,
    /// so Tick(GameConst.FixUpdate) shows one second of battle.
    /// </summary>
    protected void Tick(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Game.FixUpdate();
            Adapter.Update();
            Frame(1.0 / GameConst.FixUpdate);
        }
    }

    protected static Unit AddHero(int id, Vector2Int? cell = null, int skin = 0, int star = 1) =>
        UnitFactory.CreateHero(new HeroInfo(id, star, skin, 1, false), Me, cell)!;

    /// <summary>
    /// The kind counts from 0 among the rows of that type, in table order; ElementAt throws when
    /// there are too few.
    /// </summary>
    protected static Unit AddMonster(MonsterType type = MonsterType.Normal, int level = 1, int kind = 0) => UnitFactory.CreateMonster(
        Me.dir, MonsterConfigCategory.Instance.GetAll().Values.Where(row => row.monster_type == type).ElementAt(kind).id, level, []);

    protected static Node? ModelOf(Unit unit) => unit.GetComponent<GameObjectComponent>()?.go;

    /// <summary>How many instances of a file are in the scene.</summary>
    protected static int Shown(string file) => Count(Global.root, node => node.Name == file);

    /// <summary>
    /// The node itself counts too: a match with two matching children gives 3.
    /// </summary>
    protected static int Count(Node node, Func<Node, bool> counts) =>
        (counts(node) ? 1 : 0) + node.Children.Sum(child => Count(child, counts));

    public override void Dispose()
    {
        // Errors are checked after the teardown, so that those it logs can be seen as well; three
        // are enough for a message.
        base.Dispose();
        AssertNoFaults(Logged.Errors.Take(3));
    }

    /// <summary>Steps like the offline adapter, and can pretend to replay.</summary>
    protected sealed class TestAdapter : BattleAdapterBase
    {
        public bool Reloading { get; set; }

        public override int GetFrame() => (int)(_room?.frame ?? 0);
        public override Task<bool> Ready() => Task.FromResult(true);
        public override bool IsReloadingFrame() => Reloading;

        public override void Update()
        {
            _HandleFrame();
            EventSystem.Instance.Load();
        }

        /// <summary>
        /// The command goes straight into the player's queue, so the task is already complete when
        /// it is returned.
        /// </summary>
        protected override Task<bool> _InputCommand(string uid, ICommand command) =>
            Task.FromResult(_AddCommandToPlayerQueue(uid, command));
        protected override void _OnFrame() { }
    }
}
