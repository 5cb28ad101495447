using ProtoBuf;

namespace Zanpari.Framework;

/// <summary>Marks what travels between client and server.</summary>
public interface IMessage;

public interface IRequest;
public interface IHttpRequest : IRequest;

public interface IResponse : IMessage
{
    int result_code { get; set; }
    string message { get; set; }
}

public interface IHttpResponse : IResponse;

/// <summary>A request that asks for nothing but the answer.</summary>
[ProtoContract]
public sealed class HttpRequest : IHttpRequest;

public static class IHttpRequestEx
{
    public static bool IsSuccess(this IHttpResponse? response) => response is { result_code: >= 0 };
}
