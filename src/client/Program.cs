/*
 * Runs the client from its command line to its exit code. The options are read and checked first;
 * then the content is prepared while the window opens, and the loop runs until something quits it.
 * GetReady and TakeShot are started before the loop and wait for the first page; they report back
 * through failure and the file at shot. The process returns 0 on success, 2 for a bad command
 * line, 3 for damaged content and 1 for other failures handled here.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.View;

// Tells who started the game that it can't run before its content is built or downloaded anew.
const int ContentDamaged = 3;

const string Help = """
    ./play [options]
      --profile NAME    plays as another player, with settings and a passport of his own
      --open NAME       signs in and opens that page or window with the real account
      --debug           the debug build, with its console; a server that it starts allows its commands
      --port N          plays with the server at this port of this machine instead of the user's own
      --ui NAME         opens one UI file alone, with samples, and again whenever a UI file is saved
      --elements        lists the elements of UI files with their attributes, and the theme's names
      --shot FILE       writes a picture of the game once its first page has opened, and ends
      --after SECONDS   waits this long before the picture
    Settings and accounts are kept in the user's application data, or in the folder that ZANPARI_DATA names.
    """;

string? shot = null, ui = null, open = null, profile = null, failure = null;
var after = 0.0;
ushort port = 0;
for (var i = 0; i < args.Length; i++)
{
    // Empty after the last argument, so an option that lacks its value fails its guard and ends in
    // the default case.
    var value = i + 1 < args.Length ? args[i + 1] : "";
    switch (args[i])
    {
        case "--ui" when value != "":
            ui = value;
            i++;
            break;
        case "--open" when value != "":
            open = value;
            i++;
            break;
        case "--profile" when value != "":
            // The name becomes a folder.
            if (!value.All(static letter => char.IsLetterOrDigit(letter) || letter is '-' or '_'))
            {
                Console.Error.WriteLine("A profile's name has only letters, digits, '-' and '_'.");
                return 2;
            }
            profile = value;
            i++;
            break;
        // Text, 0 or a number above 65535 fails the guard and is reported as a bad option.
        case "--port" when ushort.TryParse(value, out port) && port > 0:
            i++;
            break;
        case "--debug":
            Define.IsDevelopmentBuild = true;
            break;
        case "--shot" when value != "":
            shot = Path.GetFullPath(value);
            // An old picture has to go, because the file's existence at the end is the proof that
            // this run wrote one.
            if (File.Exists(shot)) File.Delete(shot);
            i++;
            break;
        // The invariant culture reads 1.5 alike on every machine, whatever its decimal sign.
        case "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out after) && after >= 0:
            i++;
            break;
        case "--help":
            Console.WriteLine(Help);
            return 0;
        default:
            Console.Error.WriteLine($"'{args[i]}' is no option, or lacks its value.\n{Help}");
            return 2;
    }
}

if (ui != null && Preview.Read(ui) == null)
{
    Console.Error.WriteLine($"There is no UI file {ui}.xml.");
    return 2;
}

try
{
    var folder = Device.DataFolder;
    // For the profile anna this is profiles/anna below the usual folder.
    if (profile != null) Device.DataFolder = Path.Combine(folder, "profiles", profile);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"The settings can't be stored: {error.Message}");
    return 1;
}

// Runs beside the creation of the window. GetResult below rethrows the task's own exception
// unwrapped, which lets the catch for AssetException match.
var preparation = Task.Run(Preparation.Run);
Window window;
try
{
    window = new Window("Zanpari");
    // The game hasn't begun yet, and this runs on threads of its own.
#pragma warning disable GAME001
    preparation.GetAwaiter().GetResult();
#pragma warning restore GAME001
}
catch (NoDisplayException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
catch (AssetException error)
{
    Console.Error.WriteLine(error.Message);
    return ContentDamaged;
}
Loop.Start(window);
using var preview = ui == null ? null : new Preview(ui);
if (port > 0) LocalServer.UsePort(port);
SDKSelfInit._Init();
// Null stands for the preview of a UI file, and GetReady chooses by it what to wait for, so it
// must be set before that call.
var start = ui == null ? FirstScene.Open() : null;
var ready = GetReady();
// Needs ready to be assigned already, since it awaits that task first.
if (shot != null) _ = TakeShot();
Loop.Run();
Stage.Clear();
window.Dispose();
if (Device.RestartAsked)
{
    // Whoever has started the game waits for this process, and keeps the server up so long. If he ends it, he means the game.
    using var next = Process.Start(Environment.ProcessPath!, args);
    // Passes a request to end on to the new process; the registration lasts until this one
    // returns.
    using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => next.Kill());
    next.WaitForExit();
    return next.ExitCode;
}
if (failure != null)
{
    Console.Error.WriteLine(failure);
    return 1;
}
if (shot == null || File.Exists(shot)) return 0;
Console.Error.WriteLine($"No picture could be written to {shot}: is its folder there?");
return 1;

async Task GetReady()
{
    // A preview has no first scene, so it counts as ready once there is something to draw.
    await Wait.Until(() => start == null ? Renderer.List.Vertices.Length > 0 : !start.is_busy);
    if (start == null || open == null) return;
    try
    {
        await DirectOpen.Run(open);
        // A window pops up; the picture is to show it at rest.
        await Wait.Seconds(0.5, clock: WaitClock.Real);
    }
    catch (Exception error)
    {
        // An InvalidOperationException without an inner one is told by its message alone; others
        // are printed whole, with their stack trace.
        failure = $"{open} can't be opened: {(error is InvalidOperationException { InnerException: null } ? error.Message : error)}";
        Loop.Quit();
    }
}

async Task TakeShot()
{
    await ready;
    // GetReady has already asked the loop to quit, so no picture is taken.
    if (failure != null) return;
    await Wait.Seconds(after, clock: WaitClock.Real);
    window.ShotFile = shot;
    Loop.Quit();
}
