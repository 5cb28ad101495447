/*
 * Counts the click sounds that taps, drags and a newly opened window cause on several screens. The
 * silent speaker hands what it plays to _heard; Clicks() counts the clicks in that list and
 * empties it, so two calls measure separate stretches of time. The overload with keys builds on
 * this and returns one count per tapped key, in the order given.
 */
using Xunit;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;
using Zanpari.Server;

namespace Zanpari.View.Tests;

public sealed class SilentTapTests : TrainerScreens
{
    private readonly List<string> _heard = [];

    [Fact]
    public void A_tap_that_does_nothing_makes_no_sound()
    {
        const int artifact = 3, skin = 1;
        Me.Give(new ThingArtifactParam(artifact, 1));
        Me.Edit(player => player.Get<TrainerSkinWardrobe>().items[skin] = new() { star_level = 5 });
        var page = OpenTrainer();
        ((Silence)Loop.Backend.Speaker).Heard = _heard.Add;

        Assert.Equal([1, 0], Clicks(page, "btn_hide", "btn_swipe"));
        Drag(page, "btn_swipe", 200, 0);
        Assert.Equal(0, Clicks());
        Drag(page, "btn_swipe", -200, 0);
        Assert.Equal((Detective, 1), (page.view_skin_id, Clicks()));
        Assert.Equal([1, 1], Clicks(page, "btn_ball", "btn_hide"));

        var star_up = Open<UITrainerSkinStarUpWindow>(new UITrainerSkinStarUpWindow.OpenParam(TrainerSkinComponent.Instance.GetItem(skin)));
        Assert.Equal([1, 1, 0, 0], Clicks(star_up, "btn_skill_cur_icon", "bg_btn", "bg_btn", "btn_skill_next_icon"));

        var detail = Open<UIArtifactDetailWindow>(new UIArtifactDetailWindow.OpenParam(artifact));
        Assert.Equal([0, 0, 1], Clicks(detail, "btn_level", "Button_Upgrade", "btn_star_level"));
        Assert.Equal([0, 0, 1], Clicks(detail, "btn_star_level", "Button_Upgrade", "btn_level"));

        // The repeated keys matter: the second tap on btn_face_frame is silent, while going back
        // to btn_face sounds again.
        Assert.Equal([0, 1, 0, 1], Clicks(Open<UIFaceChangeWindow>(), "btn_face", "btn_face_frame", "btn_face_frame", "btn_face"));

        CloseWindows();
        // Drops what was heard while the windows closed, so the 1 below comes from opening the
        // next window without a tap.
        Clicks();
        Finish(UI.Open<UIInviteGameCircleWindow>());
        Assert.Equal(1, Clicks());
    }

    private T Open<T>(IUIParam? param = null) where T : Entity
    {
        CloseWindows();
        var window = Finish(UI.Open<T>(param))!;
        Play(1);
        return window;
    }

    private int[] Clicks(Entity window, params string[] keys) => Array.ConvertAll(keys, key =>
    {
        // Empties the list first, or sounds from opening the window would count for this key.
        Clicks();
        Tap(window, key);
        Play(1);
        return Clicks();
    });

    /// <summary>How many there were since the last question.</summary>
    private int Clicks()
    {
        var clicks = _heard.Count(sound => sound == "event:/UI/click_btn");
        _heard.Clear();
        return clicks;
    }
}
