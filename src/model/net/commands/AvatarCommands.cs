/*
 * Loads and changes the player's faces and face frames, and loads the counters that unlock them.
 * Replies are written into components, so a caller gets only a result code and reads the data
 * there. In all three classes CheckInitialize gives Once the component's initialize member and
 * GetAll as the load to run, while calling GetAll directly posts a request each time.
 */
using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class UserFaceCommand
{
    public static Task<ResultCode> CheckInitialize() =>
        Once(UserFaceComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgUserFaceAll>(SERVER_API_USER_FACE_GET_ALL).Then(reply => UserFaceComponent.Instance.UpdateAll(reply));

    /// <summary>
    /// The worn face is kept in UserComponent, not with the face list, and is taken from the reply
    /// rather than from face_id.
    /// </summary>
    public static Task<ResultCode> DressFace(int face_id) =>
        Post<MsgUserFace>(SERVER_API_USER_FACE_DRESS, ("face_id", face_id)).Then(reply => UserComponent.Instance.UpdateFace(reply.face));

    public static Task<ResultCode> ActiveFace(int face_id) =>
        Post<MsgUserFaceItem>(SERVER_API_USER_FACE_ACTIVE, ("face_id", face_id))
            .Then(reply => UserFaceComponent.Instance.UpdateFaceItem(reply, true));
}

public static class UserFaceFrameCommand
{
    public static Task<ResultCode> CheckInitialize() =>
        Once(UserFaceFrameComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgUserFaceFrameAll>(SERVER_API_USER_FACE_FRAME_GET_ALL).Then(reply => UserFaceFrameComponent.Instance.UpdateAll(reply));

    public static Task<ResultCode> DressFace(int frame_id) =>
        Post<MsgUserFaceFrame>(SERVER_API_USER_FACE_FRAME_DRESS, ("frame_id", frame_id))
            .Then(reply => UserComponent.Instance.UpdateFaceFrame(reply.cur_frame_id));

    /// <summary>
    /// Changes only this frame's entry in the list; wearing it takes a separate DressFace.
    /// </summary>
    public static Task<ResultCode> ActiveFace(int frame_id) =>
        Post<MsgUserFaceFrameItem>(SERVER_API_USER_FACE_FRAME_ACTIVE, ("frame_id", frame_id))
            .Then(reply => UserFaceFrameComponent.Instance.UpdateFrameItem(reply, true));
}

/// <summary>The counters that unlock faces and frames.</summary>
public static class UserOwnConditionCommand
{
    public static Task<ResultCode> CheckInitialize() =>
        Once(UserOwnConditionComponent.Instance.initialize, GetAll);

    public static Task<ResultCode> GetAll() =>
        Post<MsgOwnConditionAll>(SERVER_API_OWN_CONDITION_GET_ALL).Then(reply => UserOwnConditionComponent.Instance.UpdateAll(reply));
}
