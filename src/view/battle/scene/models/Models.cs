using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>What a drawing is shown as. Each role has a file: "RoleShot.xml".</summary>
public enum ModelRole
{
    /// <summary>A hero or a monster.</summary>
    Unit,
    Shot,
    Area,
    RoadCell,
    Beam,

    /// <summary>Fades by itself within a second.</summary>
    Hit,

    /// <summary>A hit at the feet, which stays under its unit: the dust that every blow kicks up would hide the hero.</summary>
    Underfoot,

    /// <summary>Stays on a unit until its owner ends: a buff, a stun.</summary>
    Lasting,

    /// <summary>Tells which skill a hero is casting.</summary>
    Cast,
}

/// <summary>
/// Turns the name of a drawing into a model. Tables name drawings, and the same one serves several roles: "fire" is a shot, a buff and a
/// burning road. A name that is a UI file is loaded as it is.
/// </summary>
public static class Models
{
    private static readonly string[] Files = [.. Enum.GetNames<ModelRole>().Select(role => "Role" + role)];

    /// <summary>The model lives as long as its owner. Returns null when the group is full or the owner has gone.</summary>
    public static async ValueTask<Node?> InstantiateModel(
        this Entity? owner, ModelRole role, string name, Node? parent, ResGroupType group, bool stay_world_space = false,
        bool position_to_zero = true, Action<float>? progress = null) =>
        Dress(await owner.Instantiate(FileOf(role, name), parent, group, stay_world_space, position_to_zero, progress), name);

    /// <summary>The same for a model that goes by itself after so many fixed steps.</summary>
    public static async ValueTask<Node?> InstantiateModel(
        this Entity? owner, ModelRole role, string name, Node? parent, ResGroupType group, int dispose_after) =>
        Dress(await owner.Instantiate(FileOf(role, name), parent, group, dispose_after), name);

    /// <summary>
    /// Gives a unit's model another drawing, if that needs no other file. What hangs on the model stays, like the sign of a skill.
    /// </summary>
    public static bool Redraw(Node? model, string name)
    {
        if (model?.Name != FileOf(ModelRole.Unit, name)) return false;
        Dress(model, name);
        return true;
    }

    private static bool IsFile(string name) => Assets.Manifest.Find(name) is { Kind: AssetKind.UI };

    private static string FileOf(ModelRole role, string name) => IsFile(name) ? name : Files[(int)role];

    private static Node? Dress(Node? model, string name)
    {
        if (model == null || IsFile(name)) return model;
        if (model.Get<UnitPropertyBinder>() is { } unit) unit.animator.Sprite = Pictures.Get(name);
        else Takes.Dress(model, Pictures.Get(name), Look.Of(name));
        return model;
    }
}
