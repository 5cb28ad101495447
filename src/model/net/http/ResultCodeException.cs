namespace Zanpari.Model;

/// <summary>A refusal: the code and the text that the reply carries.</summary>
public sealed class ResultCodeException : Exception
{
    public ResultCodeException(ResultCode code, string error_message = "") : base(error_message) => HResult = (int)code;

    /// <summary>A fault of the server itself. The stack trace tells where it was raised.</summary>
    public ResultCodeException(string error_message) : this(ResultCode.ServerError, error_message) { }

    public ResultCode code => (ResultCode)HResult;
}

public static class ResultCodeExtensions
{
    public static int ToInt(this ResultCode code) => (int)code;

    /// <summary>The server has answered, if only to refuse. Without an answer it may have carried the request out all the same.</summary>
    public static bool IsAnswer(this ResultCode code) => code is not (ResultCode.ClientError or ResultCode.NetError);
}
