using Zanpari.Builder;
using Zanpari.Framework;

// Builds the game's content into build/content, or into the folder given: 'dotnet run --project tools/builder [-- FOLDER]'.
// With '-- --listen FOLDER' it only writes the sounds, as files that every player plays.
// With '-- --elements' it lists what UI files can hold.
var faults = new List<string>();
try
{
    if (args is ["--listen", var waves])
    {
        Sounds.WriteWaves(waves);
        return 0;
    }
    if (args is ["--elements"])
    {
        foreach (var line in Zanpari.Engine.UIFiles.Describe()) Console.WriteLine(line);
        return 0;
    }
    var repository = Repository.Root;
    var folder = args.Length > 0 ? Path.GetFullPath(args[0]) : Path.Combine(repository, "build", "content");
    var package = new PackageWriter(folder, faults);
    Sounds.Add(package, Path.Combine(repository, "content", "sounds"));
    var npm = Npm.Fetch(repository);
    Notices.Write(npm, Path.Combine(Path.GetDirectoryName(folder)!, "licenses"));
    Sources.AddFonts(package, npm);
    Sources.AddPictures(package, npm, Path.Combine(repository, "content", "art"));
    Sources.AddTables(package);
    Sources.AddWindows(package, Path.Combine(repository, "src"));
    Sources.AddWords(package, Path.Combine(repository, "content", "words"));
    var settings = Path.Combine(repository, "content", "builtin");
    Sources.AddSettings(package, settings, "BuildIn");
    Sources.AddSettings(package, Path.Combine(repository, "content", "settings"));
    Console.WriteLine(package.Finish(Sources.Read<LocalResVersion>(settings).res_version));
    Windows.Check(folder, faults);
}
catch (BuildError error)
{
    faults.Add(error.Message);
}
catch (AggregateException errors) when (errors.InnerExceptions.All(error => error is BuildError))
{
    // Assets are made side by side.
    faults.AddRange(errors.InnerExceptions.Select(error => error.Message));
}
catch (Exception) when (faults.Count > 0)
{
    // What is wrong already can trip up a later step, whose faults then have to wait until that is mended.
}
// What is wrong in a template is wrong in every window that holds it.
foreach (var fault in faults.Distinct()) Console.Error.WriteLine(fault);
return faults.Count == 0 ? 0 : 1;
