/*
 * Runs the text commands of the debug console on the caller's account, if the settings allow them.
 * Run takes the first word as the command's name and lets the handler fetch its arguments by
 * position from the words after it. The commands here build the things to give and pass them to
 * Give, which checks the counts first.
 */
namespace Zanpari.Server;

/// <summary>The debug console's requests, and those of its commands that only give things.</summary>
public static class DevCommands
{
    [Endpoint(ServerCommon.SERVER_API_DEV)]
    public static bool Run(Player player, string command)
    {
        if (!player.Call.Server.Settings.Dev) throw Refuse.Because("server/no_dev");
        var words = command.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A blank command has no first word; the empty default keeps the lookup from getting null,
        // which would throw.
        var handler = Handler.DevCommands.GetValueOrDefault(words.FirstOrDefault("")) ?? throw Refuse.Invalid();
        // Skips the name: in "x 7 3", place 0 is "7" and place 1 is "3". A missing argument comes
        // out as null.
        handler.Invoke(player.Call, (_, place) => words.ElementAtOrDefault(place + 1));
        return true;
    }

    [DevCommand(GMCode.thing)]
    public static void Thing(Player player, string things)
    {
        List<ThingParam> parsed;
        try
        {
            parsed = ThingParamUtil.ParseFromListString(things);
        }
        catch (FormatException)
        {
            throw Refuse.Invalid();
        }
        Give(player, [.. parsed]);
    }

    [DevCommand(GMCode.money)]
    public static void Money(Player player, MoneyType type, long count) => Give(player, new ThingMoneyParam(type, count));

    [DevCommand(GMCode.goods)]
    public static void Goods(Player player, int id, long count) => Give(player, new ThingGoodsParam(id, count));

    [DevCommand(GMCode.hero)]
    public static void Hero(Player player, int id, long count) => Give(player, new ThingHeroParam(id, count));

    [DevCommand(GMCode.artifact)]
    public static void Artifact(Player player, int id, long count) => Give(player, new ThingArtifactParam(id, count));

    [DevCommand(GMCode.heroskin)]
    public static void HeroSkin(Player player, int id) => Give(player, new ThingHeroSkinParam(id));

    [DevCommand(GMCode.userface)]
    public static void Face(Player player, int id) => Give(player, new ThingUserFaceParam(id, 1));

    [DevCommand(GMCode.userfaceframe)]
    public static void Frame(Player player, int id) => Give(player, new ThingUserFaceFrameParam(id, 1));

    [DevCommand(GMCode.add_egg)]
    public static void Egg(Player player, int id, long count) => Give(player, new ThingHatchEggParam(id, count));

    /// <summary>
    /// One count of 0 or less refuses the whole list, so 5 of one thing and 0 of another give
    /// nothing.
    /// </summary>
    private static void Give(Player player, params ThingParam[] things) =>
        player.Give(things.All(thing => thing.GetCount() > 0) ? things : throw Refuse.Invalid());
}
