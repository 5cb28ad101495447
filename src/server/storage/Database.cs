using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Zanpari.Server;

/// <summary>A file of the server can't be used. The message names it.</summary>
public sealed class StorageException(string message) : Exception(message);

/// <summary>
/// The one file of accounts. Statements are interpolated strings whose holes become parameters, so no value ever becomes SQL. A turn's
/// first statement begins its transaction.
/// </summary>
public sealed class Database : IDisposable
{
    private const int Version = 1;

    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _prepared = [];
    private bool _in_transaction;

    internal Database(string file, IEnumerable<string> schemas)
    {
        _connection = Connection(file, SqliteOpenMode.ReadWrite);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            Check(file);
            if (!File.Exists(file)) Make(file);
            _connection.Open();
            if (raw.sqlite3_db_readonly(_connection.Handle, "main") != 0) throw new IOException("It can only be read.");
            // With the log, a commit outlives the process without waiting for the disk.
            Ask(_connection, "PRAGMA synchronous = NORMAL");
            Ask(_connection, "PRAGMA journal_mode = WAL");
            // None of these may answer with a row: the provider would keep the failures of those behind it to itself.
            using var setup = new SqliteCommand($"""
                BEGIN IMMEDIATE; {string.Join(";\n", schemas.Where(schema => schema != ""))}; PRAGMA user_version = {Version}; COMMIT;
                """, _connection);
            setup.ExecuteNonQuery();
            Merge();
        }
        catch (Exception error) when (error is SqliteException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            _connection.Dispose();
            // Nobody is to delete a sound file because the disk is full.
            throw new StorageException(error is InvalidDataException || IsDamage(error)
                ? $"The database {file} is damaged, and was left as it is: {error.Message}"
                : $"The database {file} can't be opened. Is the disk full, or read-only? {error.Message}");
        }
    }

    /// <summary>Whether a statement has failed because the disk is full or can't be written.</summary>
    internal static bool IsDiskFault(Exception error) => error is SqliteException
    {
        SqliteErrorCode: raw.SQLITE_FULL or raw.SQLITE_IOERR or raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN,
    };

    /// <summary>Whether what is stored can't be read, which no later try will change.</summary>
    internal static bool IsDamage(Exception error) =>
        error is StorageException or SqliteException { SqliteErrorCode: raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB };

    /// <summary>Returns how many rows have changed.</summary>
    public int Run(FormattableString sql) => Prepare(sql).ExecuteNonQuery();

    public List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var row = Prepare(sql).ExecuteReader();
        var rows = new List<T>();
        while (row.Read()) rows.Add(read(row));
        return rows;
    }

    /// <summary>The first column of the first row; 0 if there is none.</summary>
    public long Number(FormattableString sql) => Prepare(sql).ExecuteScalar() as long? ?? 0;

    /// <summary>The first column of the first row; null if there is none.</summary>
    public string? Text(FormattableString sql) => Prepare(sql).ExecuteScalar() as string;

    /// <summary>
    /// One column of the row to which a unique index leads, or null. One flipped bit in an index hides a row, and whoever it belongs to would
    /// get a new account. No quick check notices that, so what isn't found is looked for in the table itself, and the indexes are made anew.
    /// </summary>
    public string? Find(string column, string table, FormattableString condition)
    {
        if (Text(Select("")) is { } found) return found;
        if (Text(Select("NOT INDEXED")) is not { } hidden) return null;
        Run(FormattableStringFactory.Create($"REINDEX {table}"));
        return hidden;

        FormattableString Select(string how) => FormattableStringFactory.Create(
            $"SELECT {column} FROM {table} {how} WHERE {condition.Format}", condition.GetArguments());
    }

    public void Dispose()
    {
        foreach (var command in _prepared.Values) command.Dispose();
        _connection.Dispose();
    }

    /// <summary>Moves what the log holds into the file: one damaged bit in the log loses all that was written after it.</summary>
    internal void Merge()
    {
        try
        {
            Ask(_connection, "PRAGMA wal_checkpoint(TRUNCATE)");
        }
        catch (SqliteException error) when (IsDiskFault(error))
        {
            // The log still holds everything, and whoever can't store more is told.
        }
    }

    internal void Commit()
    {
        if (_in_transaction) Command("COMMIT", 0).ExecuteNonQuery();
        _in_transaction = false;
    }

    internal void Rollback()
    {
        // After some failures, such as a full disk, SQLite has rolled back by itself.
        if (_in_transaction && raw.sqlite3_get_autocommit(_connection.Handle) == 0) Command("ROLLBACK", 0).ExecuteNonQuery();
        _in_transaction = false;
    }

    private SqliteCommand Prepare(FormattableString sql)
    {
        if (!_in_transaction) Command("BEGIN IMMEDIATE", 0).ExecuteNonQuery();
        _in_transaction = true;
        var command = Command(sql.Format, sql.ArgumentCount);
        for (var i = 0; i < sql.ArgumentCount; i++) command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }

    private SqliteCommand Command(string format, int count)
    {
        if (_prepared.TryGetValue(format, out var command)) return command;
        string[] names = [.. Enumerable.Range(0, count).Select(i => $"$p{i}")];
        command = new SqliteCommand(string.Format(format, names), _connection);
        foreach (var name in names) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        return _prepared[format] = command;
    }

    /// <summary>Through a connection that can't write, so that whoever mends the file finds it as it was.</summary>
    private static void Check(string file)
    {
        var (main, log) = (new FileInfo(file), new FileInfo(file + "-wal"));
        // SQLite would delete such a log. Another server may be making both just now: first the file, so that is looked at last.
        if (log is { Exists: true, Length: > 0 } && main is not { Exists: true, Length: > 0 })
            throw new InvalidDataException($"It is empty or missing, but {log.Name} may still hold the accounts.\n"
                + "Put back a copy of both files. To begin anew, move both away.");
        if (!main.Exists) return;
        // An earlier game, killed at its very first start, has left a journal. SQLite has to undo what that had begun.
        var unfinished = File.Exists(file + "-journal");
        if (main.Length == 0 && !unfinished)
            throw new InvalidDataException("It is empty.\nPut back a copy of it. If there is none, or you have never played, delete it.");

        using var reader = Connection(file, unfinished ? SqliteOpenMode.ReadWrite : SqliteOpenMode.ReadOnly);
        reader.Open();
        if (Ask(reader, "PRAGMA quick_check(1)") is string fault and not "ok") throw new InvalidDataException(fault);
        if (Ask(reader, "PRAGMA user_version") is > (long)Version)
            throw new StorageException($"A newer server has written the database {file}.");
    }

    /// <summary>It gets its name when it holds something: an empty one is damaged, and no first start that has failed.</summary>
    private static void Make(string file)
    {
        var unfinished = file + ".new";
        try
        {
            // Of servers that start at once only one makes it, as a move can replace a file that another is already using.
            using var claim = new FileStream(
                file + ".lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, 0, FileOptions.DeleteOnClose);
            if (File.Exists(file)) return;
            File.Delete(unfinished);
            using (var maker = Connection(unfinished, SqliteOpenMode.ReadWriteCreate))
            {
                maker.Open();
                Ask(maker, "PRAGMA journal_mode = WAL");
            }
            File.Move(unfinished, file);
        }
        catch (IOException) when (SpinWait.SpinUntil(() => File.Exists(file), TimeSpan.FromSeconds(10)))
        {
            // The other has made it.
        }
    }

    private static SqliteConnection Connection(string file, SqliteOpenMode mode) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false }.ToString());

    private static object? Ask(SqliteConnection connection, string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        return command.ExecuteScalar();
    }
}
