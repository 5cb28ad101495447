/*
 * Hands each message to the console as one line; calls with arguments reach these methods through
 * ILog's default overloads, which format the text first.
 */
using System.Text;

namespace Zanpari.Framework;

/// <summary>Writes to the console: errors and warnings to its error stream.</summary>
public sealed class ConsoleLogger : ILog
{
    public void Trace(string message) => Console.Out.WriteLine(message);
    public void Info(string message) => Console.Out.WriteLine(message);
    public void Debug(string message) => Console.Out.WriteLine(message);
    public void Warning(string message) => Console.Error.WriteLine(message);
    public void Error(string message) => Console.Error.WriteLine(message);
    /// <summary>
    /// Writes the exception's ToString, so type, message, stack and inner exceptions all appear.
    /// </summary>
    public void Error(Exception e) => Console.Error.WriteLine(e);
}
