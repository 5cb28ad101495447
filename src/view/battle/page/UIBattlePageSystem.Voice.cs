/*
 * Switches the player's microphone and speaker in the voice chat and shows the state of the
 * partner's microphone. Both clicks take the same path: JoinVoice, then Mute with one of the two
 * locks inverted, then ResumeMusic. An active lock means muted, and the next click works out its
 * change from the locks.
 */
using Zanpari.Engine;
using Zanpari.EventType;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Voice chat with the partner. The group is joined at the first use of either switch.</summary>
public static partial class UIBattlePageSystem
{
    public static Task InitVoice(this UIBattlePage self)
    {
        // Makes the next click join again.
        self.is_join = false;
        return Task.CompletedTask;
    }

    public static async Task OnClickmy_voice_tt(this UIBattlePage self)
    {
        if (!await self.JoinVoice()) return;
        await self.Mute(self.my_voice_mkf_lock.Active, !self.my_voice_tt_lock.Active);
        ResumeMusic();
    }

    public static async Task OnClickmy_voice_mkf(this UIBattlePage self)
    {
        if (!await self.JoinVoice()) return;
        // Mute has set the lock before it is sent, so the partner gets the new state, and nothing
        // if the change failed.
        if (await self.Mute(!self.my_voice_mkf_lock.Active, self.my_voice_tt_lock.Active) && self.other_playe_id != "")
            await WXPushCommand.SendOtherWXVoice(self.other_playe_id, self.my_voice_mkf_lock.Active);
        ResumeMusic();
    }

    public static void RefreshOtherVoice(this UIBattlePage self, bool state) => self.other_voice_mkf_lock.Active = state;

    /// <summary>
    /// Once joined, the call is skipped. A failed join leaves is_join false, and the next click
    /// tries again.
    /// </summary>
    private static async Task<bool> JoinVoice(this UIBattlePage self) =>
        self.is_join = self.is_join || await U8SDKManager.JoinVoIPChat(self.room_id, muteMicrophone: true, muteEarphone: true);

    // A microphone that is still open must never look muted.
    private static async Task<bool> Mute(this UIBattlePage self, bool microphone, bool speaker)
    {
        // On failure the locks stay as they are, so the next click asks for the same change.
        if (!await U8SDKManager.UpdateVoIPChatMuteConfig(microphone, speaker)) return false;
        self.my_voice_mkf_lock.Active = microphone;
        self.my_voice_tt_lock.Active = speaker;
        return true;
    }

    // The platform silences the game whenever the voice chat changes.
    private static void ResumeMusic()
    {
        // Rooms 1 and 2 also get their track started again; with another id, or no room, just the
        // mixer resumes.
        AudioComponent.MixerResume();
        if (Room.Instance?.room_id == 1) AudioComponent.PlayBgm(BgmType.quorrelan_ingame_default);
        if (Room.Instance?.room_id == 2) AudioComponent.PlayBgm(BgmType.bgm_quorrelan_ingame_hard);
    }
}

public sealed class WXVoiceChange_UIBattlePageListener : ABattleUIEvent<UIBattlePage, WXVoiceChangeEvent>
{
    protected override void Show(UIBattlePage ui, WXVoiceChangeEvent args) => ui.RefreshOtherVoice(args.state);
}

public sealed class SendChatMsg_UIBattlePageListener : ABattleUIEvent<UIBattlePage, ShowChatMsg>
{
    /// <summary>
    /// Without a RoomKeeper or its data the chain stops and the message is dropped.
    /// </summary>
    protected override void Show(UIBattlePage ui, ShowChatMsg args) =>
        RoomKeeper.Instance?.data?.ShowChatMsg(args.content, args.is_mirror).ForgetLog(nameof(UIBattlePage));
}
