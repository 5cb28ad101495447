namespace Zanpari.Model;

public static class NotifyConst
{
    public const int RECEIVE_BYTE_SIZE = 10240;
    public const int HEARTBEAT_INTERVAL_MILLSECONDS = 5000;

    // The first byte of a reply's body.
    public const byte REPLY_RESULT_FAIL = 0;
    public const byte REPLY_RESULT_SUCC = 1;
}
