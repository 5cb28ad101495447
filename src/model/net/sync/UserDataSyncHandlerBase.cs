using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Collects the records of one push.</summary>
[FoundBy(typeof(UserDataSyncHandlerAttribute))]
public interface IUserDataSyncHandler
{
    void Handle(IMessage message);
}

/// <summary>Applies what has been collected.</summary>
public interface IUserDataSyncHandlerPlus : IUserDataSyncHandler
{
    void Commit();
}

/// <summary>The message class whose records the handler takes.</summary>
public sealed class UserDataSyncHandlerAttribute(Type type) : BaseAttribute
{
    public readonly Type type = type;
}

/// <summary>Applies all records of one kind in a push as one batch.</summary>
public abstract class UserDataSyncHandlerBase<T> : IUserDataSyncHandlerPlus where T : class, IMessage
{
    private readonly List<T> _list = [];

    public void Handle(IMessage message) => _list.Add((T)message);

    public void Commit()
    {
        if (_list.Count == 0) return;
        try
        {
            Commit(_list);
        }
        finally
        {
            // A batch that has failed must not be applied again: eggs would count twice.
            _list.Clear();
        }
    }

    /// <summary>The list is never empty, and is reused afterwards.</summary>
    protected abstract void Commit(List<T> msg_list);
}
