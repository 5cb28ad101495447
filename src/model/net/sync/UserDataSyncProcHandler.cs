using System.Reflection;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>Applies the account changes that the server pushes: every record goes to the handler of its class.</summary>
[ProcHandler(ProcDefination.UserDataSync)]
public sealed class UserDataSyncProcHandler : IProcHandler
{
    // Commits run in the order of the handlers' names, whichever module they come from.
    private readonly OrderedDictionary<Type, IUserDataSyncHandlerPlus> _dic = new(
        from type in EventSystem.Instance.GetTypes(typeof(UserDataSyncHandlerAttribute)).OrderBy(type => type.Name, StringComparer.Ordinal)
        select KeyValuePair.Create(
            type.GetCustomAttribute<UserDataSyncHandlerAttribute>()!.type, (IUserDataSyncHandlerPlus)Activator.CreateInstance(type)!));

    public Task Handle(NetData data)
    {
        foreach (var message in NetUtils.ReadMessages(data))
        {
            if (!_dic.TryGetValue(message.GetType(), out var handler))
                Log.Error("[UserDataSync] handler doesnt exist, type:" + message.GetType().Name);
            else if (message is not IMessageWithIndex { index: < 0 })
                handler.Handle(message);
        }
        foreach (var handler in _dic.Values)
        {
            try
            {
                handler.Commit();
            }
            catch (Exception e)
            {
                // One bad record must not hold back the money and items behind it.
                Log.Error(e);
            }
        }
        return Task.CompletedTask;
    }
}
