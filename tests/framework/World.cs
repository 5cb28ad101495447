using System.Reflection;
using Xunit;
using Xunit.Sdk;
using Xunit.v3;

// The world is static: one test at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]

namespace Zanpari.Framework.Tests;

/// <summary>A fresh framework with this project's systems and handlers, a clock that the test turns and a log that it can read.</summary>
public abstract class World : IDisposable
{
    protected readonly TestLog Log = new();

    protected World()
    {
        Framework.Log.SetLog(Log);
        Game.EventSystem.Add(Assembly.GetExecutingAssembly());
    }

    public virtual void Dispose()
    {
        Game.Close();
        Framework.Log.SetLog(null);
    }
}

public sealed class TestLog : ILog
{
    public readonly List<string> Errors = [];
    public readonly List<string> Others = [];

    public void Trace(string message) => Others.Add(message);
    public void Info(string message) => Others.Add(message);
    public void Debug(string message) => Others.Add(message);
    public void Warning(string message) => Others.Add(message);
    public void Error(string message) => Errors.Add(message);
}
