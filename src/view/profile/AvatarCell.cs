using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>What the cells of avatars and of frames have in common.</summary>
public abstract class AvatarCell : Entity
{
    [Ref("Head_Btn"), Click] public Empty4Raycast head_btn;
    [Ref] public Image img_face;
    [Ref] public Image img_frame;
    [Ref] public Image img_lock;
    [Ref] public Image img_reddot;
    [Ref] public Text txt_name;

    // The panel switches these.
    [Ref] public Image img_now;
    [Ref] public Image img_select;

    public AvatarChoice choice;

    internal void Show(AvatarChoice shown)
    {
        choice = shown;
        txt_name.Value = shown.name;
        img_lock.Node.Active = !shown.is_unlock;
        img_reddot.Node.Active = shown.can_unlock;
    }
}
