/*
 * Draws a room's lobby and sends the requests behind its buttons. Open replaces the former room
 * window, then Show sets the room's ids and feeds each member through OnMemberChange, the path
 * that later changes take too. The members dictionary says who is in and who is ready, and
 * _RefreshBtn derives the owner's buttons from it. The close, exit and dissolve buttons all lead
 * to _Close. CheckMembership settles the cases where only the server knows whether the player is
 * still in.
 */
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class UIRoomWindowSystem
{
    private const int SecondsBetweenPosts = 5;

    /// <summary>Shows the room that a create or join request has returned; after a failed one, nothing.</summary>
    public static async Task Open(MsgRoomInfo? info)
    {
        if (info == null) return;
        // The server has taken the player out of his former room.
        await UIComponent.Instance.CloseOne(nameof(UIRoomWindow));
        // The room may end while its window opens.
        await UIComponent.Instance.Open<UIRoomWindow>(new UIRoomWindow.OpenParam(info)).OrCancelled();
    }

    public static async Task Show(this UIRoomWindow self, MsgRoomInfo info)
    {
        self.room_id = $"{info.room_id}";
        self.adventure_cfg_id = info.adventure_cfg_id;
        self.owner_uid = info.owner_uid;
        // The ids are stored before this exit, so even with an unknown adventure _Close can name
        // the room that it leaves.
        if (AdventureUtil.Find(info.adventure_cfg_id) is not var (_, room)) return;
        AdventureComponent.Instance.SetSelectTarget(info.adventure_cfg_id);
        self.difficulty_text.Value = room.desc;
        self.room_id_text.Value = self.room_id;
        // One comparison sets both the flag and the button. The owner sees dissolve, a guest sees
        // prepare and exit.
        self.btn_dissolve.Node.Active = self.im_owner = info.owner_uid == SignedIn.user.uid;
        self.btn_prepare.Node.Active = self.btn_exit.Node.Active = !self.im_owner;
        self.btn_prepared.Node.Active = self.share_tips.Active = self.condition_list.Active = false;
        // Only the mini-game has a platform to share to.
        self.btn_share.Node.Active = Define.IsWebGL;

        self.members.Clear();
        // Empties the guest's slot first, because the loop draws only those who are present. If
        // the owner is alone, nothing else would clear a former guest.
        await self._ShowInvitePlayer(null);
        // The members go in one by one, and the buttons are refreshed after each. Once the last is
        // in, they fit the whole list.
        foreach (var member in info.member_list) await self.OnMemberChange(member);
    }

    public static Task OnMemberChange(this UIRoomWindow self, MsgRoomMember member)
    {
        // The indexer adds a newcomer and overwrites a known member, so both cases need the same
        // call. It has to come before _RefreshBtn, which reads the count and the ready flags from
        // here.
        self.members[member.user!.uid] = member;
        self._RefreshBtn();
        return self.ShowMember(member);
    }

    public static Task OnMemberLeave(this UIRoomWindow self, string uid)
    {
        self.members.Remove(uid);
        // The room ends with its owner, so his leaving closes the window. Any other uid is taken
        // for the guest's and empties that slot.
        if (uid == self.owner_uid) return UIComponent.Instance.CloseWhenSettled(self.ui);
        self._RefreshBtn();
        return self._ShowInvitePlayer(null);
    }

    /// <summary>
    /// The server takes a player out of his room who is away for too long, and a restart ends all rooms. No push can tell him, so the
    /// window asks once the link is back.
    /// </summary>
    public static void CheckMembership(this UIRoomWindow self) => self.ui.Latest(nameof(CheckMembership), async token =>
    {
        await Wait.Until(NotifyComponent.Instance.IsConnected, token);
        var is_member = await RoomCommand.IsMember(self.room_id, self.im_owner, self.select_level, self.btn_prepared.Node.Active);
        // A cancelled check no longer counts, so its late answer must not close the window.
        if (!is_member && !token.IsCancellationRequested) await UIComponent.Instance.Close(self.ui);
    }).ForgetLog("[UI]");

    public static void UpdateLastMsg(this UIRoomWindow self) => LastChatLine.Show(self.txt_channel, self.txt_message);

    public static async Task RefreshCondition(this UIRoomWindow self)
    {
        var levels = LevelConfigCategory.Instance.GetAll().Keys.ToList();
        var items = await self.ui.ReplaceTpls<RoomConditionItemUITpl>(self.content_condition, new IUIParam?[levels.Count]);
        self.condition_dic.Clear();
        // Zip pairs by position, so the items have to come back in the order of the levels. The
        // array above holds one null parameter for each level only to set how many are made.
        foreach (var (level, item) in levels.Zip(items))
        {
            self.condition_dic[level] = item;
            // For a player of level 30, the item for 30 is open and the one for 31 is locked. A
            // tap on an item reaches SelectLevel through the callback.
            item.RefreshInfo(level, is_lock: level > SignedIn.user.level, is_select: false, self.SelectLevel);
        }
        // Has to follow the loop, since it sets the tick on the items in condition_dic. Unlike
        // SelectLevel, it sends nothing to the server.
        self.ShowCondition(0);
    }

    public static Task OnClickBtn_Close(this UIRoomWindow self)
    {
        AudioComponent.Play(SoundType.click_btn);
        return self._Close();
    }

    public static Task OnClickBtn_LittleClose(this UIRoomWindow self) => self._Close();

    public static Task OnClickbtn_Exit(this UIRoomWindow self) => self._Close();

    public static Task OnClickbtn_Dissolve(this UIRoomWindow self) => self._Close();

    public static Task OnClickbtn_Prepare(this UIRoomWindow self) => self.Prepare(true);

    public static Task OnClickbtn_Prepared(this UIRoomWindow self) => self.Prepare(false);

    /// <summary>The battle itself follows from a push to both members, which may come after the reply.</summary>
    public static async Task OnClickbtn_start(this UIRoomWindow self)
    {
        // The count is checked first because _AllPrepared is true for an owner who is alone.
        if (self.members.Count < 2) UIUtils.AutoAlert("人数不足".Text());
        else if (!self._AllPrepared()) UIUtils.AutoAlert("玩家没有准备".Text());
        else if (await RoomCommand.Start(self.room_id) && !self.IsDisposed) self.OnRoomStart();
    }

    /// <summary>The room has ended with it. Another tap, while the battle is still loading, would only be refused.</summary>
    public static void OnRoomStart(this UIRoomWindow self) => self.btn_start.Interactable = self.btn_prepared.Interactable = false;

    public static async Task OnClickbtn_invite(this UIRoomWindow self)
    {
        // The list is made once, and only who is online can be ticked in it.
        await FriendComponent.Instance.GetFriendAllInfoRequest();
        await UIComponent.Instance.Open<UIRoomInviteWindow>(new UIRoomInviteWindow.OpenParam(int.Parse(self.room_id)));
    }

    public static async Task OnClickbtn_Recruit(this UIRoomWindow self)
    {
        // With a post at second 100, a tap at 104 is turned down and one at 105 goes through.
        if (TimeUtil.Now() - self.last_time < SecondsBetweenPosts)
        {
            TooSoon();
            return;
        }
        // Set before sending, so that a second tap is turned down while the first message is still
        // on its way. A post that fails starts the pause as well.
        self.last_time = TimeUtil.Now();
        // SendMessage is given no channel here, so the current one has to be set before it.
        ChatComponent.Instance.SetCurrentChatType(ChatChannelType.Recruit);
        // The type goes in as a number, directly followed by the fields. Adventure 7, room 1234
        // and level 20 give "7|1234|20" after it.
        var post = $"{(int)ChatContentType.RECRUIT}{self.adventure_cfg_id}|{self.room_id}|{self.select_level}";
        if (await ChatComponent.Instance.SendMessage(post, TooSoon)) UIUtils.AutoAlert("发布成功".Text());

        static void TooSoon() => UIUtils.AutoAlert("请勿频繁发布".Text());
    }

    public static Task OnClickBtn_Message(this UIRoomWindow self) => UIChatHelper.OpenLastChannel();

    public static void OnClickbtn_copy(this UIRoomWindow self) => U8SDKManager.SetClipboardData(self.room_id);

    public static void OnClickbtn_share(this UIRoomWindow self) => self.share_tips.Active = true;

    public static void OnClickBtn_Share_Close(this UIRoomWindow self) => self.share_tips.Active = false;

    public static Task OnClickbtn_weixin(this UIRoomWindow self)
    {
        var settings = PartnerConfig.instance.mini_game;
        return U8SDKManager.ShareOpen(self.owner_uid, self.room_id, "点击一起冲关挑战吧".Text(), settings.share_image_url, settings.share_image_id);
    }

    public static void OnClickbtn_condition(this UIRoomWindow self) => self.condition_list.Active = true;

    public static void OnClickBtn_condition_Close(this UIRoomWindow self) => self.condition_list.Active = false;

    public static Task OnClickbtn_unlimit(this UIRoomWindow self) => self.SelectLevel(0);

    private static Task ShowMember(this UIRoomWindow self, MsgRoomMember member) =>
        member.user!.uid == self.owner_uid ? self._ShowMainPlayer(member) : self._ShowInvitePlayer(member);

    private static Task _ShowMainPlayer(this UIRoomWindow self, MsgRoomMember member) =>
        ShowSlot(member, self.text_name_main, self.head_tpl_main, self.cooperation_rank_main);

    private static Task _ShowInvitePlayer(this UIRoomWindow self, MsgRoomMember? member)
    {
        self.empty_invite.Active = member == null;
        self.trainer_invite.Active = member != null;
        if (member == null)
        {
            // The next guest must not wear this one's face while his own is loading.
            self.head_tpl_invite.img_head.Show(self, "");
            return Task.CompletedTask;
        }
        self.ShowPrepared(member.prepared);
        return ShowSlot(member, self.text_name_invite, self.head_tpl_invite, self.cooperation_rank_invite);
    }

    /// <summary>
    /// Name and rank are set at once, and the returned task is the refresh of the head. The member
    /// must have a user.
    /// </summary>
    private static Task ShowSlot(MsgRoomMember member, Text name, UIHeadIconTpl head, UICooperationRankItemTpl badge)
    {
        var user = member.user!;
        name.Value = user.name.Literal();
        badge.UpdateView(member.cooperation_rank_score);
        return head.Refresh(new(user.face, user.face_frame_id, user.level));
    }

    private static void ShowPrepared(this UIRoomWindow self, bool prepared)
    {
        self.text_prepare.Value = prepared ? "已准备".Text() : "未准备".Text();
        self.img_prepared.Active = prepared;
    }

    /// <summary>
    /// The owner passes whatever his own flag says, since only the guest declares himself ready.
    /// Alone in the room he passes too, so callers look at the number of members as well.
    /// </summary>
    private static bool _AllPrepared(this UIRoomWindow self) => self.members.All(pair => pair.Key == self.owner_uid || pair.Value.prepared);

    private static void _RefreshBtn(this UIRoomWindow self)
    {
        // Two members fill a room. An owner alone sees recruit and the invite conditions, an owner
        // with a guest sees start, and a guest sees none of these.
        var is_full = self.members.Count > 1;
        self.btn_recruit.Node.Active = self.invite_condition.Active = self.im_owner && !is_full;
        self.btn_start.Node.Active = self.im_owner && is_full;
        self.btn_start.Interactable = self._AllPrepared();
    }

    private static async Task Prepare(this UIRoomWindow self, bool prepared)
    {
        // The order matters: the owner sends no request, a refused request changes nothing, and
        // IsDisposed is read last because the window may close while the reply is on its way.
        if (self.im_owner || !await RoomCommand.Prepare(self.room_id, prepared) || self.IsDisposed) return;
        // Keeps the player's own entry in step with what the server has accepted. He must be in
        // members already, since the lookup throws on a missing uid.
        self.members[SignedIn.user.uid].prepared = prepared;
        self.ShowPrepared(prepared);
        self.btn_prepared.Node.Active = prepared;
        self.btn_prepare.Node.Active = !prepared;
    }

    private static Task SelectLevel(this UIRoomWindow self, int level)
    {
        // The choice is shown before the server is told, so the list closes without waiting for
        // the reply.
        self.ShowCondition(level);
        self.condition_list.Active = false;
        return RoomCommand.SetCondition(self.room_id, level);
    }

    private static void ShowCondition(this UIRoomWindow self, int level)
    {
        self.select_level = level;
        self.select_unlimit.Active = level == 0;
        self.text_condition.Value = level == 0 ? "无限制".Text() : new LocalizeKey("{0}级以上").Format(level);
        // Goes through all the items, so the former level loses its tick as the new one gets it.
        foreach (var (own_level, item) in self.condition_dic) item.RefreshSelect(own_level == level);
    }

    /// <summary>
    /// Leaving is the same request for both. The owner's ends the room. Without an answer the window stays for as long as the player is
    /// a member: a prepared guest pays for the battle that the owner starts.
    /// </summary>
    private static async Task _Close(this UIRoomWindow self)
    {
        // An answer closes the window even if it is a refusal. Only when none comes does
        // CheckMembership take over, which waits for the link and closes the window if the player
        // is no longer a member.
        if (!(await RoomCommand.Leave(self.room_id)).IsAnswer()) self.CheckMembership();
        else await UIComponent.Instance.Close(self.ui);
    }
}
