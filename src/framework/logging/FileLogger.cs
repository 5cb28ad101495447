/*
 * Keeps one file open from construction until Dispose and writes each message as a line at its
 * end.
 */
using System.Text;

namespace Zanpari.Framework;

/// <summary>Appends every line to one text file.</summary>
public sealed class FileLogger : ILog, IDisposable
{
    private readonly StreamWriter stream;

    public FileLogger(string path)
    {
        var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        // OpenOrCreate keeps the old content but starts at position 0, where new lines would
        // overwrite it.
        file.Seek(0, SeekOrigin.End);
        // AutoFlush passes each line on at once instead of holding it in the writer's buffer;
        // false leaves out the byte order mark.
        stream = new StreamWriter(file, new UTF8Encoding(false)) { AutoFlush = true };
    }

    public void Trace(string message) => stream.WriteLine(message);
    public void Info(string message) => stream.WriteLine(message);
    public void Debug(string message) => stream.WriteLine(message);
    public void Warning(string message) => stream.WriteLine(message);
    public void Error(string message) => stream.WriteLine(message);
    public void Fatal(string message, params object?[] args) => stream.WriteLine(string.Format(message, args));
    public void Dispose() => stream.Dispose();
}
