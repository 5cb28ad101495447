/*
 * Sends the artifact requests and hands the reply, or just the result code, back to the caller; no
 * component is updated here, so applying the result is up to whoever calls.
 */
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class ArtifactCommand
{
    public static Task<MsgArtifact?> RequestGet() => Fetch<MsgArtifact>(SERVER_API_ARTIFACT_GET);

    public static Task<MsgArtifactUnlock?> UpgradeStarLevel(int id) =>
        Fetch<MsgArtifactUnlock>(SERVER_API_ARTIFACT_UPGRADE_STAR_LEVEL, ("id", id));

    public static Task<MsgArtifactUnlock?> UpgradeLevel(int id) => Fetch<MsgArtifactUnlock>(SERVER_API_ARTIFACT_UPGRADE_LEVEL, ("id", id));

    public static Task<ResultCode> RemoveNew(int id) => Send(SERVER_API_ARTIFACT_REMOVE_NEW, ("id", id));

    /// <summary>
    /// The flag travels as a number: Dig(true, 10) sends ad=1 and count=10.
    /// </summary>
    public static Task<MsgArtifactDig?> Dig(bool is_ad, int count) =>
        Fetch<MsgArtifactDig>(SERVER_API_ARTIFACT_DIG, ("ad", is_ad ? 1 : 0), ("count", count));
}
