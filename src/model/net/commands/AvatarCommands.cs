using static Zanpari.Model.ServerApi;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Model;

public static class UserFaceCommand
{
    // TODO(UserFaceComponent): load only once: Once(its initialize, GetAll, set it).
    public static Task<ResultCode> CheckInitialize() => GetAll();

    public static Task<ResultCode> GetAll() =>
        Post<MsgUserFaceAll>(SERVER_API_USER_FACE_GET_ALL)
            // TODO(UserFaceComponent): .Then(reply => Data<UserFaceComponent>().UpdateAll(reply))
            .Code();

    public static Task<ResultCode> DressFace(int face_id) =>
        Post<MsgUserFace>(SERVER_API_USER_FACE_DRESS, ("face_id", face_id))
            // TODO(UserComponent): .Then(reply => Data<UserComponent>().UpdateFace(reply.face))
            .Code();

    public static Task<ResultCode> ActiveFace(int face_id) =>
        Post<MsgUserFaceItem>(SERVER_API_USER_FACE_ACTIVE, ("face_id", face_id))
            // TODO(UserFaceComponent): .Then(reply => Data<UserFaceComponent>().UpdateFaceItem(reply, true))
            .Code();
}

public static class UserFaceFrameCommand
{
    // TODO(UserFaceFrameComponent): load only once: Once(its initialize, GetAll, set it).
    public static Task<ResultCode> CheckInitialize() => GetAll();

    public static Task<ResultCode> GetAll() =>
        Post<MsgUserFaceFrameAll>(SERVER_API_USER_FACE_FRAME_GET_ALL)
            // TODO(UserFaceFrameComponent): .Then(reply => Data<UserFaceFrameComponent>().UpdateAll(reply))
            .Code();

    public static Task<ResultCode> DressFace(int frame_id) =>
        Post<MsgUserFaceFrame>(SERVER_API_USER_FACE_FRAME_DRESS, ("frame_id", frame_id))
            // TODO(UserComponent): .Then(reply => Data<UserComponent>().UpdateFaceFrame(reply.cur_frame_id))
            .Code();

    public static Task<ResultCode> ActiveFace(int frame_id) =>
        Post<MsgUserFaceFrameItem>(SERVER_API_USER_FACE_FRAME_ACTIVE, ("frame_id", frame_id))
            // TODO(UserFaceFrameComponent): .Then(reply => Data<UserFaceFrameComponent>().UpdateFrameItem(reply, true))
            .Code();
}

/// <summary>The counters that unlock faces and frames.</summary>
public static class UserOwnConditionCommand
{
    // TODO(UserOwnConditionComponent): load only once: Once(its initialize, GetAll, set it).
    public static Task<ResultCode> CheckInitialize() => GetAll();

    public static Task<ResultCode> GetAll() =>
        Post<MsgOwnConditionAll>(SERVER_API_OWN_CONDITION_GET_ALL)
            // TODO(UserOwnConditionComponent): .Then(reply => Data<UserOwnConditionComponent>().UpdateAll(reply))
            .Code();
}
