namespace Zanpari.Server;

/// <summary>How long rooms, the queue and battles wait for their players, in seconds.</summary>
public sealed record CoopTimes(
    double match_delay = 1,
    double robot_after = 5,
    double room_offline = 15,
    double partner_ready = 20,
    double seat_kept = 300);
