/*
 * Plays the account calls against a running test server: signing in, tokens, names, faces, gift
 * codes, the count of days and the development commands. ServerRules supplies Server and Me, the
 * player of the passport "me". Post returns the reply of a call that works, and Try returns the
 * result code, which is how refusals are checked. Tests that copy, damage or search the database
 * file work around Server.Stop and Start, so the order of those calls matters. A test that
 * provokes a logged error expects exactly one in Server.Errors and then clears the list.
 */
using System.Text;
using Microsoft.Data.Sqlite;
using static Zanpari.Model.ServerCommon;

namespace Zanpari.Server.Tests;

public sealed class AccountTests : ServerRules
{
    private static GlobalConfig Global => GlobalConfigCategory.Single;

    [Fact]
    public void A_first_login_makes_a_character_that_is_still_there_after_a_restart()
    {
        var login = Me.Login;
        var user = Me.Login.user!;
        Assert.True(login.new_create_user);
        Assert.Equal((12, 1, 1, Server.Now), (user.uid.Length, user.level, user.login_days, user.create_time));
        Assert.InRange(StringLength.Caculate(user.name), 1, 15);
        Assert.Equal(UserFaceConfigCategory.Instance.default_config!.icon, user.face);
        // Power starts full, and while it is full there is no start time of recovery, hence the 0.
        Assert.Equal((Global.max_power, 0), (login.power!.count, login.power.recover_start_time));
        // The initial things may hold more than heroes, so OfType picks the heroes out. Their
        // order in the configuration must be kept in the login.
        Assert.Equal(Global.initial_thing.OfType<ThingHeroParam>().Select(hero => hero.cfg_id),
            login.hero_list.Select(hero => hero.config_id));
        Assert.Empty(Me.Link.Codes);

        // The gift changes the character after its creation, so the restart has to bring back
        // later changes too, not just the first state.
        Me.Give(Gold(7));
        var gold = Me.Count(MoneyType.Gold);
        Server.Restart();
        var again = Server.SignIn("me").Login;
        Assert.Equal((false, user.uid, user.name), (again.new_create_user, again.user!.uid, again.user.name));
        Assert.Equal(gold, again.money.Single(money => money.type == MoneyType.Gold).count);
    }

    [Fact]
    public void A_passport_has_a_character_on_each_entry_and_remembers_the_last()
    {
        // The same passport on entry 2 gets a second character with its own uid, and entry 2
        // becomes the last one.
        var second = Server.SignIn(Me.Passport.passport, entry_id: 2);
        var list = Me.Post<MsgPassportSignInResult>(SERVER_API_GET_SERVER_LIST, new { passport = "me" });
        Assert.Equal([(1, Me.Uid), (2, second.Uid)], list.visitied_entiry_list.Select(visit => (visit.entry_id, visit.uid)));
        Assert.Equal(2, list.passport!.last_entry_id);

        Assert.Equal(1, Me.Post<int>(SERVER_API_SWITCH_SERVER, new { passport = "me", entry_id = 1 }));
        // Entry 3 is refused, and the sign-in below still reports 1, so a failed switch leaves the
        // remembered entry alone.
        Assert.Equal(ResultCode.InvalidParam, Me.Try(SERVER_API_SWITCH_SERVER, new { passport = "me", entry_id = 3 }));
        Assert.Equal(1, Me.Post<MsgPassportSignInResult>(SERVER_API_PASSPORT_SIGN_IN, new { passport = "me" }).passport!.last_entry_id);
        Me.Connect();
    }

    /// <summary>No quick check of the database notices it.</summary>
    [Theory, InlineData("passports"), InlineData("characters")]
    public void One_flipped_bit_in_any_index_of_accounts_costs_nobody_his_character(string table)
    {
        // A second account, so that the indexes hold more than the one entry.
        Server.SignIn("another");
        Me.Set(Gold(7));
        // Each index page must contain at least one of these texts, or First below throws. An
        // index on another column needs its value added here.
        string[] keys = [Me.Passport.pid!, Me.Uid, Me.Login.user!.name, "me"];
        Server.Stop();
        // The server is stopped before the file is read or written. This copy stays undamaged and
        // is the base of each round.
        var whole = File.ReadAllBytes(Server.Settings.DatabaseFile);
        // The pages are looked up once, before the first damaged file is written, so the query
        // reads a whole database.
        foreach (var page in PagesOfIndexes(table))
        {
            // A fresh copy per index keeps the damage from adding up. It also brings the gold back
            // to 7 for each round.
            var damaged = whole.ToArray();
            var key = keys.Select(Encoding.UTF8.GetBytes).First(key => damaged.AsSpan(page).IndexOf(key) >= 0);
            // Flips the lowest bit of the first byte of the key inside the index page. The row in
            // the table keeps the right text, so index and table now disagree.
            damaged.AsSpan(page)[damaged.AsSpan(page).IndexOf(key)] ^= 1;
            File.WriteAllBytes(Server.Settings.DatabaseFile, damaged);
            // The second login shows that the account still works after another stop and start,
            // and that what was given in between was stored: gold is 7 at first, then 7 + 1 = 8.
            for (var logins = 0; logins < 2; logins++)
            {
                Server.Start();
                var again = Server.SignIn("me");
                Assert.Equal((false, Me.Uid, 7 + logins), (again.Login.new_create_user, again.Uid, again.Count(MoneyType.Gold)));
                again.Give(Gold(1));
                Server.Stop();
            }
        }

        // Gives the byte range of the root page of each index of the table. That covers the whole
        // index as long as it fits on one page, as it does with two accounts.
        List<Range> PagesOfIndexes(string table)
        {
            // Without pooling, disposing the connection really closes the file, which is
            // overwritten right afterwards.
            using var file = new SqliteConnection($"Data Source={Server.Settings.DatabaseFile};Pooling=False;Mode=ReadOnly");
            file.Open();
            using var command = new SqliteCommand(
                "SELECT (rootpage - 1) * page_size, page_size FROM sqlite_schema, pragma_page_size WHERE type = 'index' AND tbl_name = $table",
                file);
            command.Parameters.AddWithValue("$table", table);
            using var row = command.ExecuteReader();
            var pages = new List<Range>();
            while (row.Read()) pages.Add(row.GetInt32(0)..(row.GetInt32(0) + row.GetInt32(1)));
            return pages;
        }
    }

    [Fact]
    public void What_is_a_minute_old_doesnt_need_the_log()
    {
        Me.Set(Gold(7));
        // After 60 seconds the change must have reached the main file. The copy is made while the
        // server runs and leaves the log behind, as a backup of that one file would.
        Server.Play(60);
        var file = Server.Settings.DatabaseFile;
        File.Copy(file, file + ".copy");
        Server.Stop();
        // Stopping may still write to the main file, so the copy taken earlier replaces it.
        // Otherwise the test would pass thanks to the stop.
        File.Move(file + ".copy", file, overwrite: true);
        Server.Start();
        Assert.Equal((Me.Uid, 7), (Server.SignIn("me").Uid, Me.Count(MoneyType.Gold)));
    }

    [Theory, InlineData("x"), InlineData("""{"tickets":7}""")]
    public void A_damaged_character_is_no_passing_fault(string document)
    {
        var uid = Me.Uid;
        // The first document isn't JSON at all, and the second is valid JSON that still can't be
        // read as a character. The holes stand without quotes, so Run has to bind them as values.
        Server.Game.Run(call => call.Db.Run($"UPDATE characters SET document = {document} WHERE uid = {uid}"));
        // Answer is called directly because the text after the code matters here: a reply begins
        // with the code as a 7-bit encoded integer, and a failure goes on with a string.
        var reply = new BinaryReader(new MemoryStream(Server.Game.Answer(SERVER_API_TICKET_LOAD, ScriptedPlayer.Fields(new { uid }))));
        Assert.Equal((ResultCode.DbError, "server/damaged"), ((ResultCode)reply.Read7BitEncodedInt(), reply.ReadString()));
        Assert.Single(Server.Errors);
        Server.Errors.Clear();
    }

    [Fact]
    public void A_full_disk_is_named()
    {
        // SQLite doesn't set this limit below the present size of the database. Asking for 1 page
        // therefore freezes the file at its size, and the next page it needs fails as on a full
        // disk.
        Server.Game.Run(call => call.Db.Number($"PRAGMA max_page_count = 1"));
        var code = ResultCode.Success;
        var text = "";
        // The first new passports may still fit into free space on existing pages, so they are
        // added until one fails. The bound ends the loop if the limit has no effect, and then the
        // assertion below fails with Success.
        for (var i = 0; code == ResultCode.Success && i < 10_000; i++)
        {
            var form = new Dictionary<string, string> { ["passport"] = $"{i}" };
            var reply = new BinaryReader(new MemoryStream(Server.Game.Answer(SERVER_API_PASSPORT_SIGN_IN, form)));
            code = (ResultCode)reply.Read7BitEncodedInt();
            if (code != ResultCode.Success) text = reply.ReadString();
        }
        Assert.Equal((ResultCode.DbError, "server/disk"), (code, text));
        Assert.Single(Server.Errors);
        Server.Errors.Clear();
    }

    [Fact]
    public void Another_passports_token_opens_nothing_and_no_token_is_stored()
    {
        var other = Server.SignIn("other").Passport;
        Assert.Equal(ResultCode.InvalidToken, Me.Try(SERVER_API_USER_LOGIN, new { Me.Passport.pid, other.token, entry_id = 1 }));
        // The strings go out as pid, uid and token. The first claim joins my pid and uid to a
        // foreign token. The second has a pid and token that belong together, but my uid, so the
        // uid must be checked against the passport as well.
        foreach (var claim in new string[][] { [Me.Passport.pid, Me.Uid, other.token], [other.pid, Me.Uid, other.token] })
            Assert.False(new ScriptedLink(Server).Call(NotifyProc.NOTIFY_NODE_CLIENT_VERIFY,
                call => Array.ForEach(claim, call.writeString)).readBool());

        Server.Stop();
        var stored = File.ReadAllText(Server.Settings.DatabaseFile);
        // Finding the pid shows that stored text can be seen in the raw file. Without this the
        // missing token below would prove little.
        Assert.Contains(other.pid, stored);
        Assert.DoesNotContain(other.token, stored);
    }

    [Fact]
    public void Each_day_is_counted_once_and_begins_at_five()
    {
        Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
        // 16:59 and one more minute make 17 hours, which lead from noon to five in the morning.
        // One minute before that a new login still counts as the first day.
        Server.Skip(hours: 16, minutes: 59);
        Assert.Equal(1, Server.SignIn("me").Login.user!.login_days);
        Server.Skip(minutes: 1);
        Me.Post(SERVER_API_MISSION_CHECK_LOGIN);
        // The check during play counts the new day without a login, and the login right after it
        // must not count it again.
        Assert.Equal((2, 2), (Me.Get<Profile>().login_days, Me.Read(player => player.Day)));
        Assert.Equal(2, Server.SignIn("me").Login.user!.login_days);
        // Five days pass with a single login. login_days counts days on which the player came, 2 +
        // 1 = 3, while Day follows the calendar, 2 + 5 = 7.
        Server.Skip(days: 5);
        Assert.Equal((3, 7), (Server.SignIn("me").Login.user!.login_days, Me.Read(player => player.Day)));
    }

    [Fact]
    public void The_first_rename_is_free_and_a_name_that_is_turned_down_costs_nothing()
    {
        Server.SignIn("other").Post(SERVER_API_USER_CHANGE_NAME, new { name = "Bob" });
        var gold = Me.Count(MoneyType.Gold);
        // The order matters: the first entry uses up the free rename, so random_times is 1 from
        // then on, and it stays 1 when a name is turned down. These refusals come as msg_error in
        // a successful reply, not as a result code.
        foreach (var (name, fault) in new[]
        {
            ("Ann", ""), ("Ann", "NameUnChanged"), ("Bob", "NameExisted"), ("大笨 蛋", "NameLawless"), ("<b>Ann", "NameLawless"),
                ("A\nn", "NameLawless"),
        })
        {
            var reply = Me.Post<MsgUserReName>(SERVER_API_USER_CHANGE_NAME, new { name });
            Assert.Equal((fault, 1, gold), (reply.msg_error, reply.random_times, Me.Count(MoneyType.Gold)));
        }
        // A wrong length, unlike the faults above, fails with a result code. A single blank falls
        // under it too.
        Assert.Equal(ResultCode.NameLengthLawless, Me.Try(SERVER_API_USER_CHANGE_NAME, new { name = "八个汉字实在太长" }));
        Assert.Equal(ResultCode.NameLengthLawless, Me.Try(SERVER_API_USER_CHANGE_NAME, new { name = " " }));

        // Quotes and dashes are allowed in a name, so it must reach the database as a value and
        // not as part of a command. This is the second rename that works, and the first that costs
        // gold.
        Me.Post(SERVER_API_USER_CHANGE_NAME, new { name = "'; DROP--" });
        Assert.Equal(gold - Global.account_rename_cost.GetCount(), Me.Link.Synced<MsgUserMoney>().Single().count);
        // Pays away all the gold. Gold(0) just names the kind of thing to count.
        Me.Edit(player => player.Pay(Gold(player.Count(Gold(0)))));
        Assert.Equal(ResultCode.MoneyNotEnough, Me.Try(SERVER_API_USER_CHANGE_NAME, new { name = "Cat" }));
        // The rename that couldn't be paid didn't reserve the name: another player still gets it,
        // with a free first rename.
        Assert.Equal("", Server.SignIn("third").Post<MsgUserReName>(SERVER_API_USER_CHANGE_NAME, new { name = "Cat" }).msg_error);
    }

    [Theory]
    [InlineData("https://pictures.example/a.png", ResultCode.Success)]
    [InlineData("http://pictures.example/a.png", ResultCode.InvalidParam)]
    [InlineData("file:///etc/passwd", ResultCode.InvalidParam)]
    [InlineData("fox", ResultCode.InvalidParam)]
    public void A_platforms_picture_needs_a_secure_address(string face_id, ResultCode expected) =>
        Assert.Equal(expected, Me.Try(SERVER_API_USER_CHANGE_FACE_ID, new { face_id }));

    [Fact]
    public void Guides_are_a_set_and_a_gift_code_works_once()
    {
        // Guide 3 is sent twice but kept once, at the place where it first came.
        foreach (var guide_id in new[] { 3, 8, 3 }) Me.Post(SERVER_API_ADD_GUIDE, new { guide_id });
        Assert.Equal("3|8", Server.SignIn("me").Login.guide_info!.complete_guides);

        Me.Connect();
        // The codes come from the settings file, which is read again while the server runs.
        File.WriteAllText(Path.Combine(Server.Settings.DataFolder, "settings.json"),
            """{ "gift_codes": { "Hello": "ThingMoneyParam:Gold:5" } }""");
        Server.Settings.ReadFile();
        Me.Post(SERVER_API_GIFT_CODE_EXCHANGE, new { gift_code_id = "hello" });
        Assert.Equal([(ReasonId.GIFT_CODE, "ThingMoneyParam:2:5")], Me.Rewards);
        // Case and blanks at the end don't make another code: "hello" and "HELLO " both mean the
        // "Hello" of the settings, so the second try finds it used.
        Assert.Equal(ResultCode.GIFT_CODE_USED, Me.Try(SERVER_API_GIFT_CODE_EXCHANGE, new { gift_code_id = "HELLO " }));
        Assert.Equal(ResultCode.GIFT_CODE_INVALID, Me.Try(SERVER_API_GIFT_CODE_EXCHANGE, new { gift_code_id = "bye" }));
    }

    [Fact]
    public void A_card_shows_the_four_best_heroes()
    {
        var other = Server.SignIn("other");
        other.Edit(player =>
        {
            // Rarity counts before stars, and stars before levels.
            var heroes = player.Get<HeroCollection>().heroes;
            heroes[3007].star = 2;
            heroes[4003].star = 1;
            heroes[4002].level = 5;
        });
        var card = Me.Post<MsgProvideData>(SERVER_API_CHECK_USER_BASIC_INFO, new { check_uid = other.Uid });
        Assert.Equal(other.Login.user!.name, card.basic_data!.user_name);
        Assert.NotNull(card.battle_record_data);
        // 3007 has the most stars of the heroes changed above and is still missing, because its
        // rarity is lower. Among the 4000s one star puts 4003 before 4002 with its level 5, and
        // the unchanged 4001 comes last.
        Assert.Equal([5016, 4003, 4002, 4001], card.hero_data!.best_hero_list.Select(hero => hero.config_id));
        Assert.Equal(ResultCode.UserNotExist, Me.Try(SERVER_API_CHECK_USER_BASIC_INFO, new { check_uid = "1" }));
    }

    [Fact]
    public void A_face_and_a_frame_unlock_when_their_counter_is_reached()
    {
        // The face is one that counts the stars of all heroes, a condition the test can meet by
        // editing a hero. The frame may have any condition, since it is given as a thing further
        // down.
        var face = UserFaceConfigCategory.Instance.GetAll().Values.First(row =>
            row.condition_id_ref!.condition_type == OwnConditionType.HeroTotalStar);
        var frame = UserFaceFrameConfigCategory.Instance.GetAll().Values.First(row =>
            row.condition_id_ref!.condition_type != OwnConditionType.None);
        Assert.Equal(OwnConditionConfigCategory.Instance.GetAll().Count,
            Me.Post<MsgOwnConditionAll>(SERVER_API_OWN_CONDITION_GET_ALL).condtions_list.Count);
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_USER_FACE_ACTIVE, new { face.face_id }));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_USER_FACE_DRESS, new { face.face_id }));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_USER_FACE_FRAME_ACTIVE, new { frame_id = frame.face_frame_id }));
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_USER_FACE_FRAME_DRESS, new { frame_id = frame.face_frame_id }));

        // One hero gets all the stars that the face needs. The synced record must show just this
        // number, so the other heroes add none.
        Me.Edit(player => player.Get<HeroCollection>().heroes[1001].star = (int)face.condition_count);
        Assert.Equal([(face.condition_id, face.condition_count)],
            Me.Link.Synced<MsgOwnCondition>().Select(record => (record.condition_id, record.own_count)));
        Assert.True(Me.Post<MsgUserFaceItem>(SERVER_API_USER_FACE_ACTIVE, new { face.face_id }).is_unlock);
        Assert.Equal(face.icon, Me.Post<MsgUserFace>(SERVER_API_USER_FACE_DRESS, new { face.face_id }).face);
        Assert.Contains(Me.Post<MsgUserFaceAll>(SERVER_API_USER_FACE_GET_ALL).items, item => item.face_id == face.face_id);

        // Receiving the frame as a thing unlocks it: it can be worn at once, without the call that
        // activates it.
        Me.Give(new ThingUserFaceFrameParam(frame.face_frame_id, 1));
        Me.Post(SERVER_API_USER_FACE_FRAME_DRESS, new { frame_id = frame.face_frame_id });
        var user = Server.SignIn("me").Login.user!;
        Assert.Equal((face.icon, frame.face_frame_id), (user.face, user.face_frame_id));
    }

    [Fact]
    public void Development_commands_need_the_setting_and_the_moved_clock_outlives_a_restart()
    {
        var start = Server.Now;
        var coins = Me.Count(MoneyType.Coin);
        Assert.True(Me.Post<bool>(SERVER_API_DEV, new { command = "money 1 999" }));
        Assert.Equal(coins + 999, Me.Link.Synced<MsgUserMoney>().Single().count);
        Assert.Empty(Me.Rewards);
        // Each is refused as a whole: empty or unknown commands, a missing or zero amount, a money
        // type 0, an unknown hero or thing, a negative amount and a shift of the clock that is too
        // long.
        foreach (var command in new[] { "", "sudo", "money 1", "money 1 0", "money 0 5", "hero 7 1", "thing Nothing:1",
            "thing ThingPowerParam:-5", "server_time_add 99999 0 0" })
            Assert.Equal(ResultCode.InvalidParam, Me.Try(SERVER_API_DEV, new { command }));

        Me.Post(SERVER_API_DEV, new { command = "server_time_add 1 2 3" });
        // The numbers are days, hours and minutes: 1 day, 2 hours and 3 minutes less 2 hours leave
        // a day and 180 seconds. The shift has to be stored to survive the restart.
        Me.Post(SERVER_API_DEV, new { command = "server_time_reduce 0 2 0" });
        Server.Restart();
        Assert.Equal(start + Clock.Day + 180, Server.Now);

        Server.Settings.Dev = false;
        Assert.Equal(ResultCode.Reject, Me.Try(SERVER_API_DEV, new { command = "money 1 999" }));
    }

    [Fact]
    public void The_console_can_fill_the_rank_lists_and_move_the_ladder()
    {
        var adventure = AdventureConfigCategory.Instance.Get(1)!;
        var floor = CooperationRankConfigCategory.Instance.min_score;
        // The two changes of the ladder add up to 300 - 100 = 200 above the lowest score, while
        // the highest score stays at 300 above it.
        foreach (var command in new[] { "adventure_rank_add 1 80 3165464", "standalone_rank_add 100004 10 77",
            "cooperation_rank_score_change 300", "cooperation_rank_score_change -100" })
            Me.Post(SERVER_API_DEV, new { command });

        // The command names the adventure by its id, but the list is asked for by the id of its
        // room.
        var battle = Me.Post<MsgBattleRankInfo>(SERVER_API_RANK_GET, new { adventure.room_cfg_id }).rank_list.Single();
        var chapter = Me.Post<MsgStandaloneRankInfo>(SERVER_API_STANDALONE_RANK).rank_list.Single();
        var ladder = Me.Post<MsgUserCooperationRankInfo>(SERVER_API_COOPERATION_RANK_PULL);
        Assert.Equal((Me.Uid, 80, 3165464), (battle.user1!.uid, battle.wave, battle.score));
        Assert.Equal((100004, 10, 77), (chapter.cfg_id, chapter.passed_wave, chapter.score));
        Assert.Equal((floor + 200, floor + 300), (ladder.score, ladder.highest_score));
        Assert.Equal(ResultCode.InvalidParam, Me.Try(SERVER_API_DEV, new { command = "standalone_rank_add 7 1 1" }));
    }
}
