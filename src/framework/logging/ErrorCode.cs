/*
 * Negative codes for network failures; as constants they are compiled into their users.
 */
namespace Zanpari.Framework;

public static class ErrorCode
{
    public const int NETWORK_NOT_CONNECT = -1;
    public const int NETWORK_TIMED_OUT = -2;
    public const int HTTP_STATUS_CODE = -3;
}
