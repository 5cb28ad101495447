/*
 * Calls the one handler filed under an argument type and a numeric key, directly on the caller's
 * stack, so an exception from the handler reaches the caller. The keyed methods make the same
 * three checks, in the order type, key, handler shape, and a number in the message tells which one
 * failed. The overloads without a key use key 0.
 */
namespace Zanpari.Framework;

public sealed partial class EventSystem
{
    public void Invoke<A>(A args) => Invoke(0, args);

    /// <summary>Calls the one handler of the argument record under the key.</summary>
    public void Invoke<A>(long type, A args)
    {
        if (!_all_invokers.TryGetDic(typeof(A), out var invokers))
            throw new InvalidOperationException($"Invoke error1: {type} {typeof(A).FullName}");
        if (!invokers.TryGetValue(type, out var handler))
            throw new InvalidOperationException($"Invoke error2: {type} {typeof(A).FullName}");
        if (handler is not AInvokeHandler<A> invoker)
            throw new InvalidOperationException($"Invoke error3, not AInvokeHandler: {type} {typeof(A).FullName}");
        invoker.Handle(args);
    }

    public T Invoke<A, T>(A args) => Invoke<A, T>(0, args);

    /// <summary>Calls the one handler of the argument record under the key and returns its result.</summary>
    public T Invoke<A, T>(long type, A args)
    {
        if (!_all_invokers.TryGetDic(typeof(A), out var invokers))
            throw new InvalidOperationException($"Invoke error4: {type} {typeof(A).FullName}");
        if (!invokers.TryGetValue(type, out var handler))
            throw new InvalidOperationException($"Invoke error5: {type} {typeof(A).FullName}");
        // A handler without a result reports the same Type as one with a result, so the right key
        // can still lead to an object that fails here.
        if (handler is not AInvokeHandler<A, T> invoker)
            throw new InvalidOperationException($"Invoke error6, not AInvokeHandler: {type} {typeof(A).FullName} {typeof(T).FullName} ");
        return invoker.Handle(args);
    }
}
