using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Shows players' avatars and their frames. Of overlapping requests for one image the latest wins.</summary>
public static class UserFaceUtils
{
    /// <summary>
    /// A face is a web address or the icon of one of the game's avatars. It comes from other players, so anything else shows the default.
    /// A download isn't waited for.
    /// </summary>
    public static Task UpdateUserFace(Image? image, Entity? owner, string? face)
    {
        if (image is not { Destroyed: false } || owner == null) return Task.CompletedTask;
        var faces = UserFaceConfigCategory.Instance;
        if (face?.StartsWith("http", StringComparison.Ordinal) != true)
            return image.ShowAsync(owner, (faces.GetConfigByIcon(face) ?? faces.default_config)?.icon);
        ShowRemote(image, owner, face).ForgetLog("[UI]");
        return Task.CompletedTask;
    }

    public static Task UpdateUserFaceFrame(Image? image, Entity owner, int frame_id)
    {
        if (image is not { Destroyed: false }) return Task.CompletedTask;
        var frames = UserFaceFrameConfigCategory.Instance;
        return image.ShowAsync(owner, (frames.Get(frame_id) ?? frames.default_config)?.icon);
    }

    public static Task UpdateSelfFace(Image? image, Entity? owner) => UpdateUserFace(image, owner, SignedIn.user.face);

    public static Task UpdateSelfFaceFrame(Image? image, Entity owner) => UpdateUserFaceFrame(image, owner, SignedIn.user.face_frame_id);

    private static async Task ShowRemote(Image image, Entity owner, string address)
    {
        var version = ++image.Version;
        var picture = await U8SDKManager.LoadWeixinImage(address);
        if (image.Destroyed || image.Version != version || owner.IsDisposed) return;
        if (picture != null) image.Sprite = picture;
        else await UpdateUserFace(image, owner, "0");
    }
}
