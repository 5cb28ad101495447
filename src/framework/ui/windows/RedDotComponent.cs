using Zanpari.Engine;
using Zanpari.EventType;

namespace Zanpari.Framework;

/// <summary>
/// Knows which red dots are on. A dot has a type and an id; a change climbs to every dot of the types declared above its own,
/// so a tab shines while anything behind it does.
/// </summary>
public sealed class RedDotComponent : Entity
{
    private readonly DicSet<string, string> _parent = new();
    private readonly DicSet<string, string> _child = new();
    private readonly DicDic<string, string, RedDot> _red_dot_dic = [];

    /// <summary>The dot that each badge follows.</summary>
    private readonly Dictionary<Node, RedDot> _last_red_dot_go = [];

    /// <summary>There from the beginning, since the player's data switch dots without any screen too.</summary>
    public static RedDotComponent Instance { get; internal set; } = new();

    public sealed class RedDot(string type, string id)
    {
        public string type { get; } = type;
        public string id { get; } = id;

        /// <summary>The groups that make the dot show; none are all.</summary>
        public string[]? group { get; internal set; }

        /// <summary>By group, the dots that are on at or below this one. A group without any has no entry.</summary>
        public Dictionary<string, HashSet<RedDot>> active_group { get; } = [];

        public bool showed { get; internal set; }

        /// <summary>The badge that appears and disappears with the dot.</summary>
        public Node? go { get; internal set; }
    }

    /// <summary>Switches a dot on or off. It stays on while any of its groups is.</summary>
    public void Set(string type, bool value, string id = "", string group = "")
    {
        var dot = _GetOrCreateRedDot(type, id);
        _ChangeActiveGroup(dot, dot, value, group);
    }

    public bool GetState(string type, string id, string group) => _GetOrCreateRedDot(type, id).active_group.ContainsKey(group);

    /// <summary>Declares that dots of <paramref name="type"/> gather those of <paramref name="child_type"/>.</summary>
    public void Regist(string type, string child_type)
    {
        _GetOrCreateRedDot(type, "");
        _GetOrCreateRedDot(child_type, "");
        _parent.Add(child_type, type);
        _child.Add(type, child_type);
    }

    /// <summary>Forgets a type that only gathered others.</summary>
    public void Unregist(string type)
    {
        foreach (var child_type in _child[type]) _parent.Remove(child_type, type);
        _child.Remove(type);
        _red_dot_dic.Remove(type);
    }

    /// <summary>Lets a badge follow a dot from now on. The groups to watch are separated by "|"; the empty text watches all.</summary>
    public void RegistRedDotGameObject(string type, string id, string group, Node? go)
    {
        if (go is not { Destroyed: false }) return;
        UnregistRedDotGameObject(go);

        var dot = _GetOrCreateRedDot(type, id);
        dot.go = go;
        _UpdateGroup(dot, ParseGroup(group));
        go.Active = dot.showed;
        _last_red_dot_go[go] = dot;
    }

    public void UnregistRedDotGameObject(Node go)
    {
        if (!_last_red_dot_go.Remove(go, out var dot) || dot.go != go) return;
        dot.go = null;
        // Every copy of an asset may have had a dot of its own. The type's dot stays, since changes climb through it.
        if (dot is { id: not "", active_group.Count: 0 }) _red_dot_dic[dot.type].Remove(dot.id);
    }

    /// <summary>Lets a known dot watch other groups.</summary>
    public void UpdateGroup(string type, string id, string group) => _UpdateGroup(_GetRedDot(type, id), ParseGroup(group));

    /// <summary>Lets the dot that a badge follows watch other groups.</summary>
    public void UpdateGroup(Node go, string[]? group) => _UpdateGroup(_last_red_dot_go.GetValueOrDefault(go), group);

    public static string[]? ParseGroup(string? group) => string.IsNullOrEmpty(group) ? null : group.Split('|');

    private RedDot? _GetRedDot(string type, string id) => _red_dot_dic.TryGetValue(type, id, out var dot) ? dot : null;

    private RedDot _GetOrCreateRedDot(string type, string id)
    {
        var dot = _GetRedDot(type, id);
        if (dot == null) _red_dot_dic.Add(type, id, dot = new RedDot(type, id));

        // What was switched on below before this dot, or the tie between the types, was there.
        if (_child.GetDictionary().TryGetValue(type, out var child_types))
            foreach (var child_type in child_types)
                foreach (var child in _red_dot_dic[child_type].Values)
                    foreach (var (group, sources) in child.active_group)
                        Sources(dot, group).UnionWith(sources);
        return dot;
    }

    private static HashSet<RedDot> Sources(RedDot dot, string group)
    {
        if (!dot.active_group.TryGetValue(group, out var sources)) dot.active_group.Add(group, sources = []);
        return sources;
    }

    /// <summary>Ends where nothing changes, so types may have several ways up, or a ring.</summary>
    private void _ChangeActiveGroup(RedDot dot, RedDot source, bool value, string group)
    {
        if (value)
        {
            if (!Sources(dot, group).Add(source)) return;
        }
        else
        {
            if (!dot.active_group.TryGetValue(group, out var sources) || !sources.Remove(source)) return;
            if (sources.Count == 0) dot.active_group.Remove(group);
        }

        _CheckRedDotState(dot);
        if (_parent.GetDictionary().TryGetValue(dot.type, out var parent_types))
            foreach (var parent_type in parent_types)
                foreach (var parent in _red_dot_dic[parent_type].Values)
                    _ChangeActiveGroup(parent, source, value, group);
    }

    private static void _UpdateGroup(RedDot? dot, string[]? group)
    {
        if (dot == null) return;
        dot.group = group;
        _CheckRedDotState(dot);
    }

    private static void _CheckRedDotState(RedDot dot) => _SetRedDotState(
        dot, dot.group is not { Length: > 0 } ? dot.active_group.Count > 0 : Array.Exists(dot.group, dot.active_group.ContainsKey));

    private static void _SetRedDotState(RedDot dot, bool state)
    {
        if (dot.showed == state) return;
        dot.showed = state;
        if (dot.go is { Destroyed: false } go) go.Active = state;
    }
}

public sealed class RedDotComponentAwakeSystem : AwakeSystem<RedDotComponent>
{
    protected override void Awake(RedDotComponent self) => RedDotComponent.Instance = self;
}

public sealed class RedDotEventRunner : AEvent<RedDotEvent>
{
    protected override Task Run(RedDotEvent args)
    {
        RedDotComponent.Instance.Set(args.type, args.value, args.id ?? "", args.group ?? "");
        return Task.CompletedTask;
    }
}
